namespace Zuvan.Engine;

/// <summary>A gradient from the horizon up, with a disc where the sunlight comes from.</summary>
[Shared]
public sealed record Sky(Color Top, Color Horizon)
{
    public static Sky Day { get; } = new(Color.Hex(0x4F8FD0), Color.Hex(0xCFE0E8));

    public static Sky Night { get; } = new(Color.Hex(0x080E24), Color.Hex(0x26334F))
    {
        Disc = Color.Hex(0xE4ECFA),
        Glow = Color.Hex(0x8FA6D8, 0.3f),
        DiscSize = 3.5f,
        Stars = 1,
        Sunlight = new(0.24f, 0.34f, 0.66f),
    };

    public Color Disc { get; init; } = Color.Hex(0xFFFBEA);

    /// <summary>The haze around the disc; its alpha is its strength.</summary>
    public Color Glow { get; init; } = Color.Hex(0xFFE6B8, 0.75f);

    /// <summary>Across, in degrees.</summary>
    public float DiscSize { get; init; } = 5;

    /// <summary>How bright the stars are, in 0..1.</summary>
    public float Stars { get; init; }

    /// <summary>Multiplies the sun's colour, so that changing the sky alone turns sunlight into moonlight.</summary>
    public Color Sunlight { get; init; } = Color.White;
}

/// <summary>A scene's sky, fog and ambient light. The last one enabled is in force.</summary>
public sealed class Atmosphere : Staged<Atmosphere>
{
    static readonly GameLocal<Atmosphere> fallback = new(() => new());

    /// <summary>In a scene without one, a clear day.</summary>
    public static Atmosphere Current => Latest ?? fallback.Value;

    public Sky Sky { get; set; } = Sky.Day;

    /// <summary>The light on a face that looks up out of the shade. Faces that look down get less of it, and warmer.</summary>
    public Color Ambient { get; set; } = new(0.58f, 0.63f, 0.76f);

    public bool Fog { get; set; } = true;
    public Color FogColor { get; set; } = Sky.Day.Horizon;

    /// <summary>Metres from the camera at which the fog begins.</summary>
    public float FogStart { get; set; } = 30;

    /// <summary>Metres from the camera at which the fog hides everything.</summary>
    public float FogEnd { get; set; } = 520;
}
