namespace Zuvan;

/// <summary>A Catmull-Rom curve through the points, at the server's speed.</summary>
public sealed class PathSpline : ZuvanPathInterpolator
{
    /// <summary>How far ahead, as a fraction of the segment, the direction is taken.</summary>
    const float DirectionTimeOffset = 0.01f;

    /// <summary>When the path reaches each of its points.</summary>
    float[] timeVector = [];

    public PathSpline(long oid, long startTime, float speed, string terrainString, List<Vector3> path)
        : base(oid, startTime, speed, terrainString, path) => Recalculate(startTime, speed, terrainString);

    public override void Recalculate(long startTime, float speed, string terrainString)
    {
        if (Path.Count > 0)
        {
            // Every segment needs a point before it and two after its start.
            Path.Insert(0, Path[0]);
            Path.AddRange(Path[^1], Path[^1]);
        }

        timeVector = new float[Path.Count];
        for (int k = 1; k < Path.Count; k++)
            timeVector[k] = timeVector[k - 1] + Vector3.Distance(Path[k - 1], Path[k]) / Speed;
        TotalTime = timeVector.LastOrDefault();
    }

    public override PathLocAndDir? Interpolate(float systemTime)
    {
        if (Elapsed(systemTime) is not { } t)
            return null;
        int segment = 1;
        while (timeVector[segment + 1] <= t)
            segment++;

        float fraction = (t - timeVector[segment]) / (timeVector[segment + 1] - timeVector[segment]);
        Vector3 location = EvalPoint(segment, fraction);
        Vector3 direction = (EvalPoint(segment, fraction + DirectionTimeOffset) - location).Flat.Normalized;
        return new(ZeroYIfOnTerrain(location, segment), direction * Speed, LengthLeft(t));
    }

    public override string ToString() =>
        $"[PathSpline oid = {Oid}; speed = {Speed}; timeVector = {string.Join(", ", timeVector)}; path = {StringPath()}]";

    Vector3 EvalPoint(int segment, float f)
    {
        float f2 = f * f, f3 = f2 * f;
        return 0.5f * ((-f3 + 2 * f2 - f) * Path[segment - 1]
            + (3 * f3 - 5 * f2 + 2) * Path[segment]
            + (-3 * f3 + 4 * f2 + f) * Path[segment + 1]
            + (f3 - f2) * Path[segment + 2]);
    }
}
