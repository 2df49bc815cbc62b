namespace Vorlesk.Content;

/// <summary>Irregularity that is the same on every run. All values lie in -1..1.</summary>
public static class Noise
{
    /// <summary>Unrelated values for points a millimetre or more apart.</summary>
    public static float At(Vector3 point) =>
        Hash(Maths.RoundToInt(point.X * 1000), Maths.RoundToInt(point.Y * 1000), Maths.RoundToInt(point.Z * 1000));

    /// <summary>Gentle swells, about <paramref name="wavelength"/> from one to the next.</summary>
    public static float Rolling(Vector2 point, float wavelength, int seed = 0)
    {
        Vector2 p = point / wavelength;
        int x = Maths.FloorToInt(p.X), y = Maths.FloorToInt(p.Y);
        float across = Maths.Ease(p.X - x);
        return Maths.Lerp(
            Maths.Lerp(Hash(x, y, seed), Hash(x + 1, y, seed), across),
            Maths.Lerp(Hash(x, y + 1, seed), Hash(x + 1, y + 1, seed), across),
            Maths.Ease(p.Y - y));
    }

    static float Hash(int x, int y, int z)
    {
        uint h = (uint)x * 0x8DA6B343 ^ (uint)y * 0xD8163841 ^ (uint)z * 0xCB1AB31F;
        h = (h ^ h >> 15) * 0x2C1B3C6D;
        h = (h ^ h >> 12) * 0x297A2D39;
        return (h ^ h >> 15) / (float)uint.MaxValue * 2 - 1;
    }
}
