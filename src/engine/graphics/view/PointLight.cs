namespace Zuvan.Engine;

/// <summary>A lamp, a fire or a flash. It casts no shadows, and is worked out for each vertex.</summary>
public sealed class PointLight : Staged<PointLight>
{
    public Color Color { get; set; } = new(1, 0.72f, 0.38f);
    public float Intensity { get; set; } = 1.5f;

    /// <summary>Metres at which it has faded to nothing.</summary>
    public float Range { get; set; } = 10;
}
