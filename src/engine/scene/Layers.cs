namespace Zuvan.Engine;

/// <summary>
/// The 32 layers that scene objects are sorted into. A layer number is not a mask: see <see cref="LayerMask"/>.
/// </summary>
public static class Layers
{
    /// <summary>Walkable ground, and the layer of a new object.</summary>
    public const int Default = 0;
    public const int IgnoreRaycast = 2;
    public const int Water = 4;
    public const int UI = 5;

    /// <summary>The handles of editing tools, which only a cast that names this layer finds.</summary>
    public const int Markers = 13;

    // 31 stays unused, so that a mask is never negative by accident.
    const int Usable = 31;

    static readonly GameLocal<Dictionary<string, int>> byName = new(() => new()
    {
        ["Default"] = Default,
        ["Ignore Raycast"] = IgnoreRaycast,
        ["Water"] = Water,
        ["UI"] = UI,
    });

    public static void Define(int layer, string name) => byName.Value[name] = Checked(layer);

    /// <summary>The layer's number, or -1 when no layer has that name.</summary>
    public static int Named(string? name) => name is not null && byName.Value.TryGetValue(name, out int layer) ? layer : -1;

    internal static int Checked(int layer) =>
        layer is >= 0 and < Usable ? layer : throw new ArgumentOutOfRangeException(nameof(layer), layer, "Layers are 0 to 30.");
}

/// <summary>A set of layers, one bit each.</summary>
public readonly record struct LayerMask(int Bits)
{
    public static LayerMask All => new(-1);

    /// <summary>What casts hit unless told otherwise: all but "Ignore Raycast" and the markers.</summary>
    public static LayerMask Castable => new(~(1 << Layers.IgnoreRaycast | 1 << Layers.Markers));

    public static LayerMask Of(params ReadOnlySpan<int> layers)
    {
        int bits = 0;
        foreach (int layer in layers)
            bits |= layer < 0 ? 0 : 1 << layer;
        return new(bits);
    }

    public bool Contains(int layer) => (Bits & (1 << layer)) != 0;

    public static LayerMask operator |(LayerMask a, LayerMask b) => new(a.Bits | b.Bits);

    public static LayerMask operator &(LayerMask a, LayerMask b) => new(a.Bits & b.Bits);

    public static LayerMask operator ~(LayerMask mask) => new(~mask.Bits);
}
