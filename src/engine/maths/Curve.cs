namespace Zuvan.Engine;

/// <summary>A smooth line through keys, level past its ends. Slopes are in value per unit of time.</summary>
[Shared]
public sealed class Curve(params IEnumerable<Curve.Key> keys)
{
    readonly Key[] keys = [.. keys.OrderBy(key => key.Time)];

    public readonly record struct Key(float Time, float Value, float SlopeIn = 0, float SlopeOut = 0);

    public static Curve Constant(float value) => new(new Key(0, value));

    /// <summary>Straight lines between the points, which come in order of time.</summary>
    public static Curve Linear(params (float Time, float Value)[] points)
    {
        return new(points.Select((point, i) => new Key(point.Time, point.Value, Slope(i - 1), Slope(i))));

        float Slope(int i) => i < 0 || i + 1 >= points.Length || points[i + 1].Time == points[i].Time
            ? 0
            : (points[i + 1].Value - points[i].Value) / (points[i + 1].Time - points[i].Time);
    }

    /// <summary>Eases in and out of every point.</summary>
    public static Curve Eased(params (float Time, float Value)[] points) => new(points.Select(p => new Key(p.Time, p.Value)));

    public float At(float time)
    {
        if (keys.Length == 0)
            return 0;
        if (!(time > keys[0].Time))
            return keys[0].Value;
        if (time >= keys[^1].Time)
            return keys[^1].Value;

        int next = 1;
        while (keys[next].Time <= time)
            next++;
        Key a = keys[next - 1], b = keys[next];
        float span = b.Time - a.Time, t = (time - a.Time) / span, rest = 1 - t;
        return a.Value + (b.Value - a.Value) * t * t * (3 - 2 * t) + span * t * rest * (a.SlopeOut * rest - b.SlopeIn * t);
    }
}
