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
