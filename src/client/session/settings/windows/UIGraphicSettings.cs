namespace Zuvan;

/// <summary>The graphics page. It changes the video settings in place, and most of them act at once.</summary>
public sealed partial class UIGraphicSettings : Component
{
    const string PostProcessingPreference = "postprocessing";

    public Dropdown resolutionSelect = null!;
    public Toggle fullscreenToggle = null!, fpsToggle = null!, snowToggle = null!, grassToggle = null!;
    public Toggle postProcessingToggle = null!;

    /// <summary>With none, the scene's own.</summary>
    public PostProcessing? postProcessing;

    public Dropdown antialiasingDropdown = null!;
    public Toggle ambiertOcclusionsToggle = null!, screenSpaceToggle = null!, volumetricFogToggle = null!;
    public Toggle volumetricCameraToggle = null!;
    public Toggle depthOfFieldToggle = null!, bloomToggle = null!, vignetteToggle = null!, chromaticAberrationToggle = null!;
    public Toggle motionBlurToggle = null!;
    public Toggle autoExposureToggle = null!, colorGradingToggle = null!, ditheringToggle = null!;
    public Toggle screenSpaceReflectionsToggle = null!;

    List<Resolution> resolutions = [];

    delegate void EffectExchange(Toggle toggle, ref bool setting);

    static ZuvanVideoSettings Video => ZuvanSettings.Required.GetVideoSettings();

    public void updateResolutions()
    {
        resolutions = [.. Screen.Modes.Distinct()];
        resolutionSelect.Options = [.. resolutions.Select(size => $"{size.Width}x{size.Height}")];
        ShowResolution();
    }

    public void updParam()
    {
        fpsToggle.SetSilently(Video.fps);
        snowToggle.SetSilently(Video.snow);
        DistanceChecker.Instance?.UpdateSnow(Video.snow);
        grassToggle.SetSilently(Video.grass);
        ApplyGrass();
        fullscreenToggle.SetSilently(Screen.IsFullScreen);
        ShowResolution();
        ShowQuality();
        Fill(antialiasingDropdown, Video.antialiasing, "None", "Fast Approximate", "Subpixel Morphological", "Temporal");
        ExchangeEffects(static (toggle, ref setting) => toggle.SetSilently(setting));
    }

    public void ChangeResolution()
    {
        if (resolutionSelect.Value < resolutions.Count)
            ChosenScreen.Choose(resolutions[resolutionSelect.Value], fullscreenToggle.Value);
    }

    public void ChangeFps() => Video.fps = fpsToggle.Value;

    public void ChangeSnow()
    {
        Video.snow = snowToggle.Value;
        DistanceChecker.Instance?.UpdateSnow(Video.snow);
    }

    public void ChangeGrass()
    {
        Video.grass = grassToggle.Value;
        ApplyGrass();
    }

    public void ChangeEffects()
    {
        ExchangeEffects(static (toggle, ref setting) => setting = toggle.Value);
        Video.antialiasing = antialiasingDropdown.Value;
        ZuvanSettings.Required.ApplyCamEffect();
    }

    public void ChangePostProcessing(bool value)
    {
        postProcessing.OrNone?.Enabled = value;
        Preferences.SetInt(PostProcessingPreference, value ? 1 : 0);
    }

    protected override void OnEnable()
    {
        updateResolutions();
        updParam();
    }

    protected override void OnStart()
    {
        updateResolutions();
        updParam();
        bool on = Preferences.GetInt(PostProcessingPreference, 1) != 0;
        postProcessing ??= Scenes.Find<PostProcessing>();
        postProcessing?.Enabled = on;
        postProcessingToggle.SetSilently(on);
    }

    static void Fill(Dropdown? dropdown, int chosen, params IEnumerable<string> options)
    {
        dropdown?.Options = [.. options.Select(option => option.Translate())];
        dropdown?.SetSilently(chosen);
    }

    static void ApplyGrass()
    {
        foreach (Terrain terrain in Terrain.All)
            terrain.DrawsTreesAndFoliage = Video.grass;
    }

    void ShowResolution()
    {
        int current = resolutions.IndexOf(new(Screen.Width, Screen.Height));
        resolutionSelect.SetSilently(Math.Max(current, 0));
    }

    void ExchangeEffects(EffectExchange exchange)
    {
        ZuvanVideoSettings video = Video;
        Pair(ambiertOcclusionsToggle, ref video.ambientOcclusion);
        Pair(screenSpaceToggle, ref video.seScreenSpaceShadows);
        Pair(volumetricFogToggle, ref video.volumetricFog);
        Pair(volumetricCameraToggle, ref video.hxVolumetricCamera);
        Pair(depthOfFieldToggle, ref video.depthOfField);
        Pair(bloomToggle, ref video.bloom);
        Pair(vignetteToggle, ref video.vignette);
        Pair(chromaticAberrationToggle, ref video.chromaticAberration);
        Pair(motionBlurToggle, ref video.motionBlur);
        Pair(autoExposureToggle, ref video.autoExposure);
        Pair(colorGradingToggle, ref video.colorGrading);
        Pair(ditheringToggle, ref video.dithering);
        Pair(screenSpaceReflectionsToggle, ref video.screenSpaceReflections);

        void Pair(Toggle? toggle, ref bool setting)
        {
            if (toggle is not null)
                exchange(toggle, ref setting);
        }
    }
}
