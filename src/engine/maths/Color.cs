/*
 * A colour as four floats, with conversions to and from hex text and HSV, and arithmetic done on
 * all four channels as a Vector4. Channels are not clamped here, so scaling can take them outside
 * 0..1. Hex passes through the bytes of Color32 both ways.
 */
using System.Globalization;

namespace Zuvan.Engine;

/// <summary>An sRGB colour with straight alpha, channels in 0..1.</summary>
public readonly record struct Color(float R, float G, float B, float A = 1)
{
    public static Color White => new(1, 1, 1);
    public static Color Black => new(0, 0, 0);
    public static Color Grey => new(0.5f, 0.5f, 0.5f);
    public static Color Red => new(1, 0, 0);
    public static Color Green => new(0, 1, 0);
    public static Color Blue => new(0, 0, 1);
    public static Color Yellow => new(1, 1, 0);
    public static Color Cyan => new(0, 1, 1);
    public static Color Magenta => new(1, 0, 1);
    /// <summary>
    /// The default value skips the constructor, so A is 0 here and not its usual 1.
    /// </summary>
    public static Color Clear => default;

    public Vector4 Vector => new(R, G, B, A);

    /// <summary>From <c>0xRRGGBB</c>.</summary>
    public static Color Hex(uint rgb, float alpha = 1) =>
        (Color)new Color32((byte)(rgb >> 16), (byte)(rgb >> 8), (byte)rgb) with { A = alpha };

    /// <summary>Reads "RRGGBB" or "RRGGBBAA", with or without a leading "#".</summary>
    public static bool TryParse(ReadOnlySpan<char> text, out Color color)
    {
        color = default;
        text = text.StartsWith('#') ? text[1..] : text;
        // The length is checked first, so short forms such as "FFF" fail, and the hex style admits
        // neither signs nor spaces.
        if (text.Length is not (6 or 8) || !uint.TryParse(text, NumberStyles.AllowHexSpecifier, null, out uint value))
            return false;
        // With eight digits the low byte is alpha: "FF000080" gives red with 128 / 255, about 0.5.
        color = text.Length == 6 ? Hex(value) : Hex(value >> 8, (byte)value / 255f);
        return true;
    }

    /// <summary>Hue, saturation and value, each in 0..1.</summary>
    public static Color FromHsv(float hue, float saturation, float value)
    {
        return new(Channel(5), Channel(3), Channel(1));

        float Channel(float offset)
        {
            // The offsets set the channels apart around six sectors. For hue 0, red has k = 5 and
            // keeps the full value, while green (3) and blue (1) drop to value * (1 - saturation).
            float k = Maths.Wrap(offset + hue * 6, 6);
            return value * (1 - saturation * Maths.Clamp01(MathF.Min(k, 4 - k)));
        }
    }

    public (float Hue, float Saturation, float Value) ToHsv()
    {
        float max = MathF.Max(R, MathF.Max(G, B));
        float range = max - MathF.Min(R, MathF.Min(G, B));
        // Greys have no hue, and stopping here also avoids dividing by zero.
        if (range <= 0)
            return (0, 0, max);
        // Red sits at sector 0, green at 2 and blue at 4. Magenta gives -1, which wraps to a hue
        // of 5/6.
        float sector = max == R ? (G - B) / range : max == G ? 2 + (B - R) / range : 4 + (R - G) / range;
        return (Maths.Wrap(sector / 6, 1), range / max, max);
    }

    /// <summary>"RRGGBB", or "RRGGBBAA".</summary>
    public string ToHex(bool withAlpha = false)
    {
        var (r, g, b, a) = (Color32)this;
        return withAlpha ? $"{r:X2}{g:X2}{b:X2}{a:X2}" : $"{r:X2}{g:X2}{b:X2}";
    }

    public Color WithAlpha(float alpha) => this with { A = alpha };

    /// <summary>Darker below 1, brighter above; alpha stays.</summary>
    public Color Shaded(float factor) => new(R * factor, G * factor, B * factor, A);

    public Color LerpTo(Color to, float t) => From(Vector4.Lerp(Vector, to.Vector, Maths.Clamp01(t)));

    public static Color operator *(Color a, Color b) => From(a.Vector * b.Vector);

    /// <summary>
    /// Scales alpha too, unlike Shaded.
    /// </summary>
    public static Color operator *(Color color, float factor) => From(color.Vector * factor);

    static Color From(Vector4 v) => new(v.X, v.Y, v.Z, v.W);
}
