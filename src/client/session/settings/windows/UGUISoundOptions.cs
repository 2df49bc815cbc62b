/*
 * Ties two sliders to the sound system's volumes, showing each as a percentage. A volume setter
 * changes the sound system first, then Store refreshes the labels from it and saves at once.
 */
namespace Zuvan;

/// <summary>A panel for the two volumes of the <see cref="SoundSystem"/>, which run from 0 to 1 and bypass the mixer.</summary>
public sealed class UGUISoundOptions : ZuvanWindow
{
    public Slider mobSoundSlider = null!, musicSlider = null!;
    public Label mobSoundLevelText = null!, musicLevelText = null!;

    protected override WindowTraits Traits => WindowTraits.None;

    public override void Toggle() => Owner.Active = !Owner.Active;

    public void SetMobSoundVolume(float volume)
    {
        SoundSystem.SoundEffectVolume = volume;
        Store();
    }

    public void SetMusicVolume(float volume)
    {
        SoundSystem.MusicVolume = volume;
        Store();
    }

    protected override void OnStart()
    {
        Hide();
        titleBar?.SetOnPanelClose(Hide);
        // Must come before the sliders and labels are filled, as they read the loaded values.
        SoundSystem.LoadSoundSettings();
        // Set silently, so that filling the sliders does not pass for a change by the player.
        mobSoundSlider.SetSilently(SoundSystem.SoundEffectVolume);
        musicSlider.SetSilently(SoundSystem.MusicVolume);
        ShowVolumes();
    }

    void Store()
    {
        ShowVolumes();
        SoundSystem.SaveSoundSettings();
    }

    void ShowVolumes()
    {
        // Not rounded: 0.5 reads "50%", but a value between whole percentages shows its decimals.
        mobSoundLevelText.Text = $"{SoundSystem.SoundEffectVolume * 100}%";
        musicLevelText.Text = $"{SoundSystem.MusicVolume * 100}%";
    }
}
