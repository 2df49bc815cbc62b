namespace Zuvan.Engine;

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

/// <summary>The game's quality levels, and the settings in force.</summary>
public static class Quality
{
    public const int DefaultLevel = 2;

    static readonly QualitySettings[] levels =
    [
        new()
        {
            Shadows = ShadowQuality.Off, ShadowResolution = ShadowResolution.Low, VerticalSync = 0, LodBias = 0.3f,
            TextureLimit = 1, PointLights = 2, SkinWeights = 1, ParticleRaycastBudget = 4,
        },
        new()
        {
            Shadows = ShadowQuality.Hard, ShadowResolution = ShadowResolution.Low, LodBias = 0.4f, PointLights = 4,
            ParticleRaycastBudget = 16,
        },
        new(),
        new()
        {
            ShadowResolution = ShadowResolution.High, ShadowDistance = 100, LodBias = 1, Anisotropy = Anisotropy.On,
            PointLights = 8, SkinWeights = 4, Multisampling = 4, BillboardsFaceCamera = true, ParticleRaycastBudget = 256,
        },
        new()
        {
            ShadowResolution = ShadowResolution.High, ShadowDistance = 150, LodBias = 1.5f, Anisotropy = Anisotropy.Forced,
            PointLights = 8, SkinWeights = 4, Multisampling = 4, BillboardsFaceCamera = true, ParticleRaycastBudget = 1024,
            SoftParticles = true,
        },
        new()
        {
            ShadowResolution = ShadowResolution.VeryHigh, ShadowDistance = 150, LodBias = 2, Anisotropy = Anisotropy.Forced,
            PointLights = 8, SkinWeights = 4, Multisampling = 4, BillboardsFaceCamera = true, ParticleRaycastBudget = 4096,
            SoftParticles = true,
        },
    ];

    static readonly GameLocal<(int Level, QualitySettings Settings)> state = new(Begin);

    public static IReadOnlyList<string> LevelNames { get; } = ["Very Low", "Low", "Medium", "High", "Very High", "Ultra"];

    /// <summary>Change its values freely: they act from the next frame.</summary>
    public static QualitySettings Current => state.Value.Settings;

    /// <summary>Setting it clamps, and replaces <see cref="Current"/> with that level's defaults.</summary>
    public static int Level
    {
        get => state.Value.Level;
        set => state.Value = (Clamped(value), DefaultsOf(value));
    }

    public static QualitySettings DefaultsOf(int level) => levels[Clamped(level)] with { };

    static (int, QualitySettings) Begin()
    {
        Game.Current.Schedule(FramePhase.Layout, TellScreen);
        return (DefaultLevel, DefaultsOf(DefaultLevel));
    }

    static void TellScreen()
    {
        if (Screen.VerticalSync != Math.Max(Current.VerticalSync, 0))
            Screen.VerticalSync = Current.VerticalSync;
    }

    static int Clamped(int level) => Math.Clamp(level, 0, levels.Length - 1);
}
