namespace Zuvan.Engine;

/// <summary>How much work a picture may take. Every value reads back exactly as it was set.</summary>
public sealed record QualitySettings
{
    public ShadowQuality Shadows { get; set; } = ShadowQuality.Soft;
    public ShadowResolution ShadowResolution { get; set; } = ShadowResolution.Medium;

    /// <summary>Metres from the camera.</summary>
    public float ShadowDistance { get; set; } = 50;

    /// <summary>Screen refreshes that each frame waits for; 0 not to wait.</summary>
    public int VerticalSync { get; set; } = 1;

    /// <summary>Multiplies every distance at which things lose detail.</summary>
    public float LodBias { get; set; } = 0.7f;

    /// <summary>How many times the size of mipmapped textures is halved.</summary>
    public int TextureLimit { get; set; }

    public Anisotropy Anisotropy { get; set; }

    /// <summary>How many of the nearest point lights shine.</summary>
    public int PointLights { get; set; } = 6;

    /// <summary>The most bones that move one vertex; 0 for all that the mesh has.</summary>
    public int SkinWeights { get; set; } = 2;

    /// <summary>Samples a pixel, which smooth the edges; 1 for none.</summary>
    public int Multisampling { get; set; } = 1;

    /// <summary>Particles turn towards the camera's position, rather than lying in the plane of the screen.</summary>
    public bool BillboardsFaceCamera { get; set; }

    // The renderer has nothing that these four control. They are kept for the settings page.
    public int ShadowCascades { get; set; } = 1;
    public int ParticleRaycastBudget { get; set; } = 64;
    public bool SoftParticles { get; set; }
    public bool ReflectionProbes { get; set; }
}

public enum ShadowQuality
{
    Off,
    Hard,
    Soft,
}

public enum ShadowResolution
{
    Low,
    Medium,
    High,
    VeryHigh,
}

public enum Anisotropy
{
    Off,
    On,
    Forced,
}
