namespace Zuvan.Engine;

/// <summary>Counts what a game has made ready for drawing. Each is needed once, and can make the frame that needs it long.</summary>
public record struct Preparations
{
    static readonly GameLocal<Preparations> soFar = new();

    public static ref Preparations SoFar => ref soFar.Value;

    /// <summary>Linked shader programs.</summary>
    public int Shaders { get; set; }

    /// <summary>Meshes sent to the card.</summary>
    public int Meshes { get; set; }

    /// <summary>Parts of textures sent to the card.</summary>
    public int Textures { get; set; }

    public long TextureBytes { get; set; }

    /// <summary>Glyphs and sprites rasterised for the interface.</summary>
    public int Pictures { get; set; }
}
