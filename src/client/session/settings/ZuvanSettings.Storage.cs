/*
 * Loads, saves and applies the player's settings, using the file or the preferences as saveInFile
 * decides. Load fills settings, pushes them to the engine through applySettings and then raises
 * SettingsLoaded, so listeners run after the values are applied. Save writes without applying.
 */
namespace Zuvan;

public sealed partial class ZuvanSettings
{
    /// <summary>The settings are kept in a file of their own, rather than as preference keys.</summary>
    public bool saveInFile = true;

    public void Load()
    {
        // With no file yet, the current settings are written out as the first one; a failed read
        // returns null and keeps them.
        if (!saveInFile)
            SettingsPreferences.Read(settings);
        else if (!File.Exists(SettingsFile.Location))
            Save();
        else
            settings = SettingsFile.Read(settings.keySettings) ?? settings;

        applySettings();
        ZuvanEventSystem.DispatchEvent(ClientEvents.SettingsLoaded);
    }

    public void Save()
    {
        settings.credential.ProtectPassword();
        if (saveInFile)
            SettingsFile.Write(settings);
        else
            SettingsPreferences.Write(settings);
    }

    /// <summary>Writes all that the settings pages change, so that a crash cannot lose it.</summary>
    public void SaveWithPreferences()
    {
        // In file mode Save does not flush Preferences, yet ChosenScreen keeps the resolution
        // there without a flush of its own.
        Save();
        Preferences.Flush();
    }

    public void applySettings()
    {
        if (masterMixer is not null)
            settings.audioSettings.ApplyTo(masterMixer);
        // The level comes first, so that the custom values are laid over it.
        Quality.Level = settings.videoSettings.quality;
        if (settings.videoSettings.customSettings)
            ApplyCustom(settings.videoSettings, Quality.Current);
        ApplyCamEffect();
    }

    public void ApplyCamEffect()
    {
        foreach (Terrain terrain in Terrain.All)
            terrain.FoliageDensity = settings.videoSettings.detailObjectDensity;
    }

    static void ApplyCustom(ZuvanVideoSettings video, QualitySettings quality)
    {
        // An index outside the steps keeps the present value: shadowDistance 2 gives 150, while -1
        // or 5 changes nothing.
        quality.Shadows = QualitySteps.Shadows.StepOr(video.shadows, quality.Shadows);
        quality.ShadowDistance = QualitySteps.ShadowDistances.StepOr(video.shadowDistance, quality.ShadowDistance);
        quality.ShadowResolution = QualitySteps.ShadowResolutions.StepOr(video.shadowResolution, quality.ShadowResolution);
        quality.VerticalSync = video.verticalSync;
        quality.LodBias = QualitySteps.LodBiases.StepOr(video.lodBias, quality.LodBias);
        quality.ParticleRaycastBudget =
            QualitySteps.ParticleBudgetsAtLoad.StepOr(video.particleRaycastBudget, quality.ParticleRaycastBudget);
        // The two scales run in opposite directions: 3 gives 0, and 1 gives 2.
        quality.TextureLimit = QualitySteps.FullTextures - video.masterTextureLimit;
        quality.SoftParticles = video.softParticles;
    }
}
