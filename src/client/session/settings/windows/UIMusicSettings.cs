namespace Zuvan;

/// <summary>The page with the mixer's six volumes, in decibels.</summary>
public sealed class UIMusicSettings : Component
{
    const float SettlingSeconds = 0.3f;

    public Mixer? masterMixer;
    public Slider masterVol = null!, musicVol = null!, sfxVol = null!;
    public Slider uiVol = null!, ambientVol = null!, footstepsVol = null!;

    /// <summary>Until this game time, the sliders are still being set and their changes are ignored.</summary>
    float startTimer;

    static ZuvanAudioSettings Levels => ZuvanSettings.Required.GetAudioSettings();

    public void SetMasterLev(float v) => Change(ref Levels.masterLevel, v);

    public void SetMusicLev(float v) => Change(ref Levels.musicLevel, v);

    public void SetSfxLev(float v) => Change(ref Levels.sfxLevel, v);

    public void SetUiLev(float v) => Change(ref Levels.uiLevel, v);

    public void SetAmbientLev(float v) => Change(ref Levels.ambientLevel, v);

    public void SetFootstepsLev(float v) => Change(ref Levels.footstepsLevel, v);

    protected override void OnEnable()
    {
        startTimer = Clock.Now + SettlingSeconds;
        TellMixer();
        masterVol.Value = Levels.masterLevel;
        musicVol.Value = Levels.musicLevel;
        sfxVol.Value = Levels.sfxLevel;
        uiVol.Value = Levels.uiLevel;
        ambientVol.Value = Levels.ambientLevel;
        footstepsVol.Value = Levels.footstepsLevel;
    }

    void Change(ref float level, float decibels)
    {
        if (Clock.Now < startTimer)
            return;
        level = decibels;
        TellMixer();
    }

    void TellMixer()
    {
        if (masterMixer is not null)
            Levels.ApplyTo(masterMixer);
    }
}
