namespace Vorlesk.Content;

/// <summary>The game's layers beyond the engine's own. Layer 0 holds only what can be walked on.</summary>
public static class GameLayers
{
    /// <summary>Houses and walls: they block the way and hide names, but nobody is set down on them.</summary>
    public const int Scenery = 8;

    /// <summary>The unseen walls around a world.</summary>
    public const int Boundary = 9;

    public const int Targetable = 10;

    /// <summary>
    /// Trunks, rocks, fences and stalls: they block the way, but hide no plates. Rocks and stalls hide the names of prompts.
    /// </summary>
    public const int Props = 12;

    public static void Define()
    {
        Layers.Define(Scenery, "Scenery");
        Layers.Define(Props, "Props");
        Layers.Define(Boundary, "Boundary");
        Layers.Define(Targetable, "Targetable");
    }
}
