namespace Zuvan.Engine;

/// <summary>
/// Light from far away that shines along its object's +Z and casts the shadows. The last one enabled is in force.
/// </summary>
public sealed class Sun : Staged<Sun>
{
    public static Sun? Current => Latest;

    public Color Color { get; set; } = new(1, 0.84f, 0.56f);
    public float Intensity { get; set; } = 0.75f;

    /// <summary>How much of this light a shadow takes away, in 0..1.</summary>
    public float ShadowStrength { get; set; } = 1;
}

/// <summary>A lamp, a fire or a flash. It casts no shadows, and is worked out for each vertex.</summary>
public sealed class PointLight : Staged<PointLight>
{
    public Color Color { get; set; } = new(1, 0.72f, 0.38f);
    public float Intensity { get; set; } = 1.5f;

    /// <summary>Metres at which it has faded to nothing.</summary>
    public float Range { get; set; } = 10;
}
