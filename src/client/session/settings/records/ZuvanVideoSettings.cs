namespace Zuvan;

public sealed class ZuvanVideoSettings
{
    public bool fps;
    public bool snow = true;
    public bool grass = true;
    public int quality = 5;

    /// <summary>The values from here to <see cref="softParticles"/> override the quality level.</summary>
    public bool customSettings;

    // Indices into the tables of QualitySteps. The defaults 150 and 4096 are no index, and so change nothing.
    public int shadows = 2;
    public int shadowDistance = 150;
    public int shadowResolution = 1;
    public int verticalSync = 1;
    public int lodBias = 2;
    public int particleRaycastBudget = 4096;
    public int masterTextureLimit;
    public bool softParticles = true;

    // These are only stored: nothing applies them to the picture.
    public bool amplifyOcclusionEffect = true;
    public bool seScreenSpaceShadows = true;
    public bool volumetricFog = true;
    public bool hxVolumetricCamera = true;
    public int antialiasing;
    public bool depthOfField = true;
    public bool vignette = true;
    public bool chromaticAberration = true;
    public bool motionBlur = true;
    public bool bloom = true;
    public bool screenSpaceReflections = true;
    public bool dithering = true;
    public bool colorGrading = true;
    public bool autoExposure = true;
    public bool ambientOcclusion = true;
    public bool depthBlur = true;

    /// <summary>The share of the terrain's foliage that is drawn, from 0 to 1.</summary>
    public float detailObjectDensity = 1;
}
