namespace Zuvan;

public static class ColorTypeConverter
{
    /// <summary>"#RRGGBB", with each part rounded down.</summary>
    public static string ToRGBHex(Color c) => $"#{ToByte(c.R):X2}{ToByte(c.G):X2}{ToByte(c.B):X2}";

    /// <summary>Rounded down, where <see cref="Color32"/> rounds to the nearest.</summary>
    public static byte ToByte(float part) => (byte)(Maths.Clamp01(part) * byte.MaxValue);
}
