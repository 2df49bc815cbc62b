/*
 * Keeps, for each game, a level number and a settings object that may be edited in place. The
 * settings begin as a copy of one row of a shared table, and choosing a level swaps in a fresh
 * copy. Creating a game's state also schedules a step in the layout phase that passes vertical
 * sync on to the screen; the other values are left for readers of `Current`.
 */
namespace Zuvan.Engine;

/// <summary>The game's quality levels, and the settings in force.</summary>
public static class Quality
{
    const int Medium = 2;

    /// <summary>
    /// Ordered from least to most work, in step with `LevelNames`. A row states only what differs
    /// from the initial values in `QualitySettings`, so the bare third row is exactly those, and
    /// changing one there also changes each row that leaves it out.
    /// </summary>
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
            ShadowResolution = ShadowResolution.High, ShadowDistance = 100, LodBias = 1.5f, Anisotropy = Anisotropy.Forced,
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

    /// <summary>The best, unless the processor has to draw.</summary>
    public static int DefaultLevel => Game.Current.Platform.HasGraphicsCard ? levels.Length - 1 : Medium;

    /// <summary>Change its values freely: they act from the next frame.</summary>
    public static QualitySettings Current => state.Value.Settings;

    /// <summary>Setting it clamps, and replaces <see cref="Current"/> with that level's defaults.</summary>
    public static int Level
    {
        get => state.Value.Level;
        // Setting 9 stores level 5 with its defaults. Setting the level already in force still
        // discards edits, and a settings object fetched earlier no longer counts.
        set => state.Value = (Clamped(value), DefaultsOf(value));
    }

    /// <summary>
    /// The empty `with` copies the row; without it, editing `Current` would alter the table for
    /// every game.
    /// </summary>
    public static QualitySettings DefaultsOf(int level) => levels[Clamped(level)] with { };

    static (int, QualitySettings) Begin()
    {
        Game.Current.Schedule(FramePhase.Layout, TellScreen);
        return (DefaultLevel, DefaultsOf(DefaultLevel));
    }

    static void TellScreen()
    {
        // A negative setting is compared as 0, so it causes no write while the screen is already
        // at 0.
        if (Screen.VerticalSync != Math.Max(Current.VerticalSync, 0))
            Screen.VerticalSync = Current.VerticalSync;
    }

    static int Clamped(int level) => Math.Clamp(level, 0, levels.Length - 1);
}
