namespace Zuvan;

public static class ColorTypeConverter
{
    /// <summary>"#RRGGBB", with each part rounded down.</summary>
    public static string ToRGBHex(Color c) => $"#{ToByte(c.R):X2}{ToByte(c.G):X2}{ToByte(c.B):X2}";

    static byte ToByte(float part) => (byte)(Maths.Clamp01(part) * 255);
}
