namespace Zuvan.Engine;

/// <summary>Values at rising times, joined by straight lines and level past the ends.</summary>
public sealed class Keys<T>
    where T : struct
{
    readonly float[] times;
    readonly T[] values;

    public Keys(params IEnumerable<(float Time, T Value)> keys)
    {
        (float Time, T Value)[] ordered = [.. keys.OrderBy(key => key.Time)];
        if (ordered.Length == 0 || !ordered.All(key => float.IsFinite(key.Time)))
            throw new ArgumentException("A track needs at least one key, and a time for each.", nameof(keys));
        times = Array.ConvertAll(ordered, key => key.Time);
        values = Array.ConvertAll(ordered, key => key.Value);
    }

    /// <summary>Each value holds until the next.</summary>
    public bool Stepped { get; init; }

    /// <summary>The keys on either side of a time, and how far it lies from the first to the second.</summary>
    internal float Around(float time, out T before, out T after)
    {
        int last = times.Length - 1;
        if (time <= times[0] || time >= times[last])
        {
            before = after = values[time >= times[last] ? last : 0];
            return 0;
        }

        // Keys are mostly evenly spaced, which makes this guess right.
        int at = Math.Min((int)((time - times[0]) / (times[last] - times[0]) * last), last - 1);
        while (times[at] > time)
            at--;
        while (times[at + 1] <= time)
            at++;
        before = values[at];
        after = values[at + 1];
        return Stepped ? 0 : (time - times[at]) / (times[at + 1] - times[at]);
    }
}

public static class KeySampling
{
    public static Vector3 At(this Keys<Vector3> keys, float time)
    {
        float share = keys.Around(time, out Vector3 before, out Vector3 after);
        return Vector3.Lerp(before, after, share);
    }

    public static Quaternion At(this Keys<Quaternion> keys, float time)
    {
        // Over a small turn a straight blend cannot be told from the even one, and costs far less.
        const float SmallTurn = 0.98f;
        float share = keys.Around(time, out Quaternion before, out Quaternion after);
        return Quaternion.Dot(before, after) > SmallTurn
            ? Quaternion.Lerp(before, after, share)
            : Quaternion.Slerp(before, after, share);
    }
}
