namespace Zuvan.Engine;

/// <summary>Named colours of the whole game, which materials follow through <see cref="Material.GlobalTint"/>.</summary>
public static class GlobalColors
{
    static readonly GameLocal<Dictionary<string, Color>> colors = new(() => []);

    /// <summary>White until it is set.</summary>
    public static Color Get(string name) => colors.Value.GetValueOrDefault(name, Color.White);

    public static void Set(string name, Color color) => colors.Value[name] = color;
}
