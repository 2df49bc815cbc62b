namespace Zuvan;

/// <summary>The page with the mixer's six volumes, in decibels.</summary>
public sealed class UIMusicSettings : Component
{
    public Mixer? masterMixer;
    public Slider masterVol = null!, musicVol = null!, sfxVol = null!;
    public Slider uiVol = null!, ambientVol = null!, footstepsVol = null!;

    static ZuvanAudioSettings Levels => ZuvanSettings.Required.GetAudioSettings();

    public void SetMasterLev(float v) => Change(ref Levels.masterLevel, v);

    public void SetMusicLev(float v) => Change(ref Levels.musicLevel, v);

    public void SetSfxLev(float v) => Change(ref Levels.sfxLevel, v);

    public void SetUiLev(float v) => Change(ref Levels.uiLevel, v);

    public void SetAmbientLev(float v) => Change(ref Levels.ambientLevel, v);

    public void SetFootstepsLev(float v) => Change(ref Levels.footstepsLevel, v);

    protected override void OnEnable()
    {
        TellMixer();
        masterVol.SetSilently(Levels.masterLevel);
        musicVol.SetSilently(Levels.musicLevel);
        sfxVol.SetSilently(Levels.sfxLevel);
        uiVol.SetSilently(Levels.uiLevel);
        ambientVol.SetSilently(Levels.ambientLevel);
        footstepsVol.SetSilently(Levels.footstepsLevel);
    }

    void Change(ref float level, float decibels)
    {
        level = decibels;
        TellMixer();
    }

    void TellMixer()
    {
        if (masterMixer is not null)
            Levels.ApplyTo(masterMixer);
    }
}
