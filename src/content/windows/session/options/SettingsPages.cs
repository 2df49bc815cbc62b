/*
 * Builds the general and the sound page of the options. Each creates its behaviour first, then
 * stores the controls in its fields and ties sliders and buttons to its methods. Setting gives the
 * captions one width, so that the controls line up.
 */
using static Vorlesk.Content.Kit;

namespace Vorlesk.Content;

public static class SettingsPages
{
    const float CaptionWidth = 200;
    const float SectionGap = 20;

    /// <summary>In decibels. Going lower would only waste the slider's length.</summary>
    const float Inaudible = -60;

    /// <summary>
    /// The check boxes and the loot list have no handler here; the behaviour only gets them through
    /// its fields.
    /// </summary>
    public static SceneObject General() => Bound<UIGeneralSettings>(page => Column(
        Section("Camera",
            Setting("Mouse sensitivity", Slider(0.005f, 0.1f, page.SetSensitivityMouse).Into(out page.sensitivityMouse)),
            Setting("Zoom speed", ZoomSlider(page)),
            CheckBox("Invert mouse").Into(out page.invertMouse)),
        Section("Loot",
            Setting("Auto-loot from quality", Dropdown().Width(220).Into(out page.autoLootQualitySelect))),
        Section("Interface",
            CheckBox("Show titles").Into(out page.showTitle),
            Row(Button("Reset windows", page.ResetWindows)))).Gap(SectionGap).Translated());

    public static SceneObject Sounds() => Bound<UIMusicSettings>(page =>
    {
        // The behaviour gets the game's current mixer, the one whose levels its sliders are meant
        // to set.
        page.masterMixer = GameMixer.Current.Mixer;
        return Section("Volume",
            Volume("Master", page.SetMasterLev).Into(out page.masterVol),
            Divider(),
            Volume("Music", page.SetMusicLev).Into(out page.musicVol),
            Volume("Effects", page.SetSfxLev).Into(out page.sfxVol),
            Volume("Interface", page.SetUiLev).Into(out page.uiVol),
            Volume("Ambience", page.SetAmbientLev).Into(out page.ambientVol),
            Volume("Footsteps", page.SetFootstepsLev).Into(out page.footstepsVol)).Gap(SectionGap).Translated();
    });

    static SceneObject Setting(string caption, SceneObject control) => FormRow(caption, control, CaptionWidth);

    /// <summary>
    /// The slider works in decibels: 0 leaves the sound at full level, and -60 is a thousandth of
    /// its amplitude.
    /// </summary>
    static SceneObject Volume(string caption, Action<float> changed) => Setting(caption, Slider(Inaudible, 0, changed));

    // The setting is negative, and the further from zero the faster, so its lowest value is at the right.
    static SceneObject ZoomSlider(UIGeneralSettings page) =>
        Slider(-3, -0.2f, page.SetSensitivityWheelMouse).Into(out page.sensitivityWheelMouse)
            .Set<Slider>(slider => slider.Reversed = true);
}
