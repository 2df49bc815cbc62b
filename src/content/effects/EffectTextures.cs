namespace Vorlesk.Content;

/// <summary>White shapes for particles, trails and decals to tint.</summary>
public static class EffectTextures
{
    /// <summary>A bright core in a soft halo.</summary>
    public static Texture Glow { get; } = Shape(nameof(Glow), 64, p => MathF.Pow(Maths.Ease(1 - p.Length()), 1.5f));

    /// <summary>A lumpy cloud.</summary>
    public static Texture Puff { get; } = Shape(nameof(Puff), 64, p =>
    {
        float angle = MathF.Atan2(p.Y, p.X), edge = 0.84f + 0.09f * MathF.Sin(5 * angle) + 0.06f * MathF.Sin(3 * angle + 1);
        return Maths.Ease((edge - p.Length()) / 0.6f);
    });

    /// <summary>A four-pointed twinkle.</summary>
    public static Texture Star { get; } = Shape(nameof(Star), 64, p =>
        Maths.Ease((1 - MathF.Sqrt(MathF.Abs(p.X)) - MathF.Sqrt(MathF.Abs(p.Y))) * 4 + 0.3f) * Maths.Ease(3 - 3 * p.Length()));

    /// <summary>A thin circle that glows inwards.</summary>
    public static Texture Ring { get; } = Shape(nameof(Ring), 128, p =>
    {
        float radius = p.Length(), line = Maths.Ease((0.055f - MathF.Abs(radius - 0.92f)) / 0.03f);
        return MathF.Max(line, radius < 0.92f ? 0.4f * Maths.Ease((radius - 0.45f) / 0.55f) : 0);
    });

    /// <summary>Soft at its upper and lower edge: for trails and beams.</summary>
    public static Texture Band { get; } = Shape(nameof(Band), 32, p => Maths.Ease(1 - MathF.Abs(p.Y)));

    /// <summary>The wake of a blade: half a circle that is broadest near the top, and trails off clockwise.</summary>
    public static Texture Crescent { get; } = Shape(nameof(Crescent), 128, p =>
    {
        float behind = Maths.Wrap(MathF.Atan2(p.X, -p.Y) + 0.5f, MathF.Tau) / MathF.PI;
        float strength = Maths.Ease(behind * 5) * Maths.Ease((1 - behind) * 1.3f), radius = p.Length();
        return strength * Maths.Ease((0.97f - radius) / 0.04f) * Maths.Ease(1 - (0.93f - radius) / (0.02f + 0.36f * strength));
    });

    /// <param name="alphaAt">Is given points from (-1, -1) to (1, 1).</param>
    static Texture Shape(string name, int size, Func<Vector2, float> alphaAt)
    {
        var texture = Texture.Paint(size, size, uv => Color.White.WithAlpha(alphaAt(uv * 2 - Vector2.One)));
        texture.Name = name;
        return texture;
    }
}
