namespace Zuvan;

public sealed partial class UIGraphicSettings
{
    static readonly string[] fourSteps = ["Low", "Medium", "High", "VeryHigh"];
    static readonly string[] fiveSteps = ["VeryLow", .. fourSteps];
    static readonly string[] sixSteps = [.. fiveSteps, "UltraHigh"];

    public Dropdown qualitySelect = null!;
    public Dropdown shadowsDropdown = null!, shadowResolutionDropdown = null!, shadowDistanceDropdown = null!;
    public Dropdown lodBiasDropdown = null!, particleRaycastBudgetDropdown = null!, masterTextureLimitDropdown = null!;
    public Toggle verticalSyncToggle = null!;
    public Toggle softParticlesToggle = null!;

    /// <summary>The option after the last level.</summary>
    static int CustomOption => Quality.LevelNames.Count;

    public void ChangeQuality()
    {
        int level = qualitySelect.Value;
        Video.customSettings = level == CustomOption;
        if (Video.customSettings)
            return;
        Quality.Level = Video.quality = level;
        ZuvanSettings.Required.GetDefaultQuality(level).ApplyTo(Quality.Current);
        updParam();
    }

    public void ChangeShadows() =>
        Customise(shadowsDropdown, index => Quality.Current.Shadows = QualitySteps.Shadows[Video.shadows = index]);

    public void ChangeShadowsDist() => Customise(shadowDistanceDropdown, index =>
        Quality.Current.ShadowDistance = QualitySteps.ShadowDistances[Video.shadowDistance = index]);

    public void ChangeShadowsRez() => Customise(shadowResolutionDropdown, index =>
        Quality.Current.ShadowResolution = QualitySteps.ShadowResolutions[Video.shadowResolution = index]);

    public void ChangeSync() =>
        Customise(verticalSyncToggle, on => Quality.Current.VerticalSync = Video.verticalSync = on ? 1 : 0);

    public void ChangeLodbias() =>
        Customise(lodBiasDropdown, index => Quality.Current.LodBias = QualitySteps.LodBiases[Video.lodBias = index]);

    public void ChangeBudget() => Customise(particleRaycastBudgetDropdown, index =>
        Quality.Current.ParticleRaycastBudget = QualitySteps.ParticleBudgets[Video.particleRaycastBudget = index]);

    public void ChangeTexture() => Customise(masterTextureLimitDropdown, index =>
        Quality.Current.TextureLimit = QualitySteps.FullTextures - (Video.masterTextureLimit = index));

    public void ChangeSoftParticels() =>
        Customise(softParticlesToggle, on => Quality.Current.SoftParticles = Video.softParticles = on);

    /// <summary>A value that is none of a table's steps leaves the stored index as it is.</summary>
    static void Record(QualitySettings quality, ZuvanVideoSettings video)
    {
        video.shadows = (int)quality.Shadows;
        video.shadowDistance = QualitySteps.ShadowDistances.IndexOr(quality.ShadowDistance, video.shadowDistance);
        video.shadowResolution = (int)quality.ShadowResolution;
        video.verticalSync = quality.VerticalSync;
        video.lodBias = QualitySteps.LodBiases.IndexOr(quality.LodBias, video.lodBias);
        video.particleRaycastBudget =
            QualitySteps.ParticleBudgets.IndexOr(quality.ParticleRaycastBudget, video.particleRaycastBudget);
        video.masterTextureLimit = QualitySteps.FullTextures - quality.TextureLimit;
        video.softParticles = quality.SoftParticles;
    }

    void Customise<T>(ValueControl<T>? control, Action<T> apply)
        where T : struct, IEquatable<T>
    {
        if (control is null)
            return;
        qualitySelect.SetSilently(CustomOption);
        Video.customSettings = true;
        apply(control.Value);
    }

    void ShowQuality()
    {
        ZuvanVideoSettings video = Video;
        Fill(qualitySelect, video.customSettings ? CustomOption : Quality.Level, [.. Quality.LevelNames, "Custom"]);
        if (!video.customSettings)
            Record(Quality.Current, video);
        Fill(shadowsDropdown, video.shadows, "Disable", "HardOnly", "All");
        Fill(shadowDistanceDropdown, video.shadowDistance, fiveSteps);
        Fill(shadowResolutionDropdown, video.shadowResolution, fourSteps);
        Fill(lodBiasDropdown, video.lodBias, sixSteps);
        Fill(particleRaycastBudgetDropdown, video.particleRaycastBudget, sixSteps);
        Fill(masterTextureLimitDropdown, video.masterTextureLimit, fourSteps);
        verticalSyncToggle.SetSilently(video.verticalSync == 1);
        softParticlesToggle.SetSilently(video.softParticles);
    }
}
