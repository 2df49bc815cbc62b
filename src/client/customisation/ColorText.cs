namespace Quenmark.Zuvan;

/// <summary>
/// Colours as they travel in a character's properties. Other players choose them, so reading never throws: what is not well
/// formed is left out.
/// </summary>
public static class ColorText
{
    /// <summary>The colours of an armour part, in the order in which they are written.</summary>
    static readonly string[] armourProperties =
    [
        "_Color_Primary", "_Color_Secondary", "_Color_Tertiary",
        "_Color_Leather_Primary", "_Color_Leather_Secondary", "_Color_Leather_Tertiary",
        "_Color_Metal_Primary", "_Color_Metal_Secondary", "_Color_Metal_Dark",
    ];

    /// <summary>As in "255,204,174,255".</summary>
    public static string Write(Color32 color) => $"{color.R},{color.G},{color.B},{color.A}";

    public static Color32? Read(string text) =>
        text.Split(',') is [var red, var green, var blue, var alpha, ..]
        && byte.TryParse(red, out byte r) && byte.TryParse(green, out byte g)
        && byte.TryParse(blue, out byte b) && byte.TryParse(alpha, out byte a)
            ? new Color32(r, g, b, a)
            : null;

    /// <summary>As in "_Color_Primary:62,107,158,255@_Color_Secondary:…"; none for a material without armour colours.</summary>
    public static string? WriteArmour(Material material)
    {
        string text = string.Concat(armourProperties.Where(material.Has).Select(name =>
            $"{(name == armourProperties[0] ? "" : "@")}{name}:{Write(material.GetColor(name))}"));
        return text == "" ? null : text;
    }

    /// <summary>Only armour colours count: through the main colour, a player could make themselves invisible.</summary>
    public static IEnumerable<(string Property, Color32 Color)> ReadArmour(string text)
    {
        foreach (string entry in text.Split('@'))
        {
            if (entry.Split(':') is [var name, var channels, ..] && armourProperties.Contains(name)
                && Read(channels) is { } color)
                yield return (name, color);
        }
    }
}
