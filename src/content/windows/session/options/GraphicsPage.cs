/*
 * Builds the graphics page of the options: display, detail and effects, in one scrolling column.
 * Each control is stored in a field of UIGraphicSettings, and its change calls a method of that
 * same page. The new value is not passed along, so those methods have to look elsewhere for it,
 * and the fields filled here give them the controls.
 */
using static Vorlesk.Content.Kit;

namespace Vorlesk.Content;

public static class GraphicsPage
{
    const float CaptionWidth = 150;

    /// <summary>
    /// The page object exists before its sections are built, because they bind its methods and fill
    /// its fields.
    /// </summary>
    public static SceneObject Build() => Bound<UIGraphicSettings>(page =>
        Scroll(Column(Display(page), Detail(page), Effects(page)).Gap(Theme.WindowPadding)).Translated());

    /// <summary>
    /// The full screen box has no handler of its own, so ticking it calls nothing here. The Apply
    /// button calls ChangeResolution, the same method that runs when another resolution is chosen.
    /// </summary>
    static SceneObject Display(UIGraphicSettings page) => Section("Display",
        Pair(
            Choice("Resolution", page.ChangeResolution).Into(out page.resolutionSelect),
            Row(CheckBox("Full screen").Into(out page.fullscreenToggle), Spacer(), Button("Apply", page.ChangeResolution))),
        Pair(
            Switch("Vertical sync", page.ChangeSync).Into(out page.verticalSyncToggle),
            Switch("Show frame rate", page.ChangeFps).Into(out page.fpsToggle)));

    /// <summary>
    /// Anti-aliasing sits among the detail choices but reports to ChangeEffects, like most switches
    /// of the effects section.
    /// </summary>
    static SceneObject Detail(UIGraphicSettings page) => Section("Detail",
        Pair(Choice("Quality", page.ChangeQuality).Into(out page.qualitySelect),
            Choice("Shadows", page.ChangeShadows).Into(out page.shadowsDropdown)),
        Pair(Choice("Model detail", page.ChangeLodbias).Into(out page.lodBiasDropdown),
            Choice("Shadow distance", page.ChangeShadowsDist).Into(out page.shadowDistanceDropdown)),
        Pair(Choice("Textures", page.ChangeTexture).Into(out page.masterTextureLimitDropdown),
            Choice("Shadow resolution", page.ChangeShadowsRez).Into(out page.shadowResolutionDropdown)),
        Pair(Choice("Particles", page.ChangeBudget).Into(out page.particleRaycastBudgetDropdown),
            Choice("Anti-aliasing", page.ChangeEffects).Into(out page.antialiasingDropdown)),
        Switches(
            Switch("Grass and trees", page.ChangeGrass).Into(out page.grassToggle),
            Switch("Snow", page.ChangeSnow).Into(out page.snowToggle),
            Switch("Soft particles", page.ChangeSoftParticels).Into(out page.softParticlesToggle)));

    /// <summary>
    /// Post-processing has its own method, while the other switches share ChangeEffects. That call
    /// does not say which switch was flipped, so a new effect needs its own field on the page as
    /// well as a line here.
    /// </summary>
    static SceneObject Effects(UIGraphicSettings page) => Section("Effects", Switches(
        CheckBox("Post-processing", page.ChangePostProcessing).Into(out page.postProcessingToggle),
        Switch("Ambient occlusion", page.ChangeEffects).Into(out page.ambiertOcclusionsToggle),
        Switch("Contact shadows", page.ChangeEffects).Into(out page.screenSpaceToggle),
        Switch("Volumetric fog", page.ChangeEffects).Into(out page.volumetricFogToggle),
        Switch("Volumetric light", page.ChangeEffects).Into(out page.volumetricCameraToggle),
        Switch("Depth of field", page.ChangeEffects).Into(out page.depthOfFieldToggle),
        Switch("Bloom", page.ChangeEffects).Into(out page.bloomToggle),
        Switch("Vignette", page.ChangeEffects).Into(out page.vignetteToggle),
        Switch("Chromatic aberration", page.ChangeEffects).Into(out page.chromaticAberrationToggle),
        Switch("Motion blur", page.ChangeEffects).Into(out page.motionBlurToggle),
        Switch("Auto exposure", page.ChangeEffects).Into(out page.autoExposureToggle),
        Switch("Colour grading", page.ChangeEffects).Into(out page.colorGradingToggle),
        Switch("Dithering", page.ChangeEffects).Into(out page.ditheringToggle),
        Switch("Reflections", page.ChangeEffects).Into(out page.screenSpaceReflectionsToggle)));

    static SceneObject Pair(SceneObject left, SceneObject right) => EvenRow(left, right).Gap(16);

    static SceneObject Switches(params Elements switches) => Grid(3, switches).Gap(0);

    /// <summary>
    /// Drops the chosen entry and only tells that something changed.
    /// </summary>
    static SceneObject Choice(string caption, Action changed) => FormRow(caption, Dropdown(null, _ => changed()), CaptionWidth);

    /// <summary>
    /// Drops the new state too, so one method without parameters can serve many switches.
    /// </summary>
    static SceneObject Switch(string caption, Action changed) => CheckBox(caption, _ => changed());
}
