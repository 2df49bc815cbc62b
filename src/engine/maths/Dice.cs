namespace Zuvan.Engine;

/// <summary>The game's random numbers, for the main thread. Not for secrets.</summary>
public static class Dice
{
    static readonly GameLocal<Random> source = new(() => new Random());

    /// <summary>In 0..1.</summary>
    public static float Fraction => source.Value.NextSingle();

    public static Vector3 OnSphere
    {
        get
        {
            float y = Range(-1f, 1f), radius = MathF.Sqrt(1 - y * y);
            var (sin, cos) = MathF.SinCos(Fraction * MathF.Tau);
            return new(cos * radius, y, sin * radius);
        }
    }

    public static Vector3 InSphere => OnSphere * MathF.Cbrt(Fraction);

    public static void Seed(int seed) => source.Value = new Random(seed);

    /// <summary>The top is excluded; an empty range gives <paramref name="min"/>.</summary>
    public static int Range(int min, int top) => top <= min ? min : source.Value.Next(min, top);

    public static float Range(float min, float max) => min + (max - min) * Fraction;

    public static T Pick<T>(IReadOnlyList<T> choices) => choices[Range(0, choices.Count)];
}
