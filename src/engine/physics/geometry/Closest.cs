namespace Zuvan.Engine;

/// <summary>Nearest points between segments and simple shapes.</summary>
static class Closest
{
    const float Tiny = 1e-12f;

    public static Vector3 OnSegment(Vector3 from, Vector3 to, Vector3 point)
    {
        Vector3 along = to - from;
        return from + along * Maths.Clamp01(Vector3.Dot(point - from, along) / MathF.Max(along.LengthSquared(), Tiny));
    }

    public static (Vector3 OnFirst, Vector3 OnSecond) BetweenSegments(
        Vector3 from, Vector3 to, Vector3 otherFrom, Vector3 otherTo)
    {
        // Start where the endless lines pass each other, then let each segment's ends have their say.
        Vector3 first = to - from, second = otherTo - otherFrom, across = Vector3.Cross(first, second);
        float skew = across.LengthSquared();
        float share = skew > Tiny ? Maths.Clamp01(Vector3.Dot(Vector3.Cross(otherFrom - from, second), across) / skew) : 0;
        Vector3 onSecond = OnSegment(otherFrom, otherTo, from + first * share);
        return (OnSegment(from, to, onSecond), onSecond);
    }

    /// <summary>The point of a segment that is nearest to a box around the origin.</summary>
    public static Vector3 ToBox(Vector3 from, Vector3 to, Vector3 half)
    {
        // The slope of the squared distance rises along the segment, and is linear between the planes of the faces.
        Vector3 along = to - from;
        float low = 0, high = 1, slopeLow = Slope(0), slopeHigh = Slope(1);
        if (slopeLow >= 0)
            return from;
        if (slopeHigh <= 0)
            return to;
        for (int face = 0; face < 6; face++)
        {
            int axis = face / 2;
            float crossing = ((face % 2 == 0 ? half[axis] : -half[axis]) - from[axis]) / along[axis];
            if (!(crossing > low && crossing < high))
                continue;
            float slope = Slope(crossing);
            if (slope < 0)
            {
                low = crossing;
                slopeLow = slope;
            }
            else
            {
                high = crossing;
                slopeHigh = slope;
            }
        }

        return from + along * (low + (high - low) * slopeLow / (slopeLow - slopeHigh));

        float Slope(float share)
        {
            Vector3 point = from + along * share;
            return Vector3.Dot(point - Vector3.Clamp(point, -half, half), along);
        }
    }
}
