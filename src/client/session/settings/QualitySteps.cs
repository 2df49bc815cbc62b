namespace Zuvan;

/// <summary>The engine values behind the indices of <see cref="ZuvanVideoSettings"/>.</summary>
static class QualitySteps
{
    /// <summary>The texture quality at which nothing is halved.</summary>
    public const int FullTextures = 3;

    public static readonly ShadowQuality[] Shadows = Enum.GetValues<ShadowQuality>();
    public static readonly float[] ShadowDistances = [50, 100, 150, 300, 500];
    public static readonly ShadowResolution[] ShadowResolutions = Enum.GetValues<ShadowResolution>();
    public static readonly float[] LodBiases = [0.3f, 0.4f, 0.7f, 1, 1.5f, 2];
    public static readonly int[] ParticleBudgets = [4, 16, 64, 256, 1024, 4096];

    /// <summary>The top step is lower when stored settings are applied than when it is picked.</summary>
    public static readonly int[] ParticleBudgetsAtLoad = [4, 16, 64, 256, 1024, 2048];

    extension<T>(T[] steps)
    {
        public T StepOr(int index, T fallback) => (uint)index < steps.Length ? steps[index] : fallback;

        public int IndexOr(T value, int fallback) => Array.IndexOf(steps, value) is >= 0 and var index ? index : fallback;
    }
}
