/*
 * Moves a mob along straight legs between the server's points. Recalculate prepares a path: it
 * sets the speed from how far the mob is from the second point, and puts the mob's own position in
 * place of the first. Interpolate then finds the leg that covers the elapsed time. Both also turn
 * the mob's node, so asking for a position has a side effect.
 */
namespace Zuvan;

/// <summary>
/// Straight segments from where the mob stands, faster when it lags behind the server and slower when it is ahead.
/// </summary>
public sealed class PathLinear : ZuvanPathInterpolator
{
    const float ResyncDistance = 15;
    const float SlowestRatio = 0.75f;
    const float FastestRatio = 2.1f;

    /// <summary>Nearer to a point than this, the way to it is too unsteady to face.</summary>
    const float LeastFacingDistance = 0.1f;

    readonly ZuvanMobNode node;

    /// <summary>The leg last walked and when it began, so that a frame need not measure all those before it.</summary>
    (int Index, float Start) lastLeg;

    public PathLinear(long oid, ZuvanMobNode node, long startTime, float speed, string terrainString, List<Vector3> path)
        : base(oid, startTime, speed, terrainString, path)
    {
        this.node = node;
        // The node must be set before this call, which reads its position.
        Recalculate(startTime, speed, terrainString);
    }

    /// <summary>The speed that the server sent.</summary>
    public float OrgSpeed { get; private set; }

    /// <summary>The mob's distance to the end of the first segment over that segment's length, before it is clamped.</summary>
    public float Ratio { get; private set; } = 1;

    public override void Recalculate(long startTime, float speed, string terrainString)
    {
        OrgSpeed = speed;
        lastLeg = (1, 0);
        if (ZuvanLogger.isLogDebug)
            ZuvanLogger.LogDebugMessage(Describe(startTime));
        if (ClientAPI.IsDebuggedMob(Oid))
            Log.Info(Describe(startTime));

        // The order counts: the ratio depends on the position that resynchronising may change, and
        // on the first point before StartAtMob overwrites it. With a first segment of 10, a mob 12
        // away gets 1.2 times the speed, and one 5 away gets 0.75 rather than 0.5.
        Resynchronise();
        Ratio = CatchUpRatio();
        Speed = speed * Math.Clamp(Ratio, SlowestRatio, FastestRatio);
        StartAtMob();
        Face(Path[1]);

        float length = 0;
        for (int k = 1; k < Path.Count; k++)
            length += Vector3.Distance(Path[k - 1], Path[k]);
        // At zero speed this is infinite or not a number, which the setter turns into 0, so
        // Interpolate returns null.
        TotalTime = length / Speed;
        if (ZuvanLogger.isLogDebug)
            ZuvanLogger.LogDebugMessage($"{Describe(startTime)} totalTime={TotalTime}");
    }

    public override PathLocAndDir? Interpolate(float systemTime)
    {
        if (Elapsed(systemTime) is not { } t)
            return null;
        (int first, float covered) = t > lastLeg.Start ? lastLeg : (1, 0);
        for (int k = first; k < Path.Count; k++)
        {
            Vector3 leg = Path[k] - Path[k - 1];
            float duration = leg.Length() / Speed;
            if (t <= covered + duration)
            {
                // The next query starts from this leg, unless its time is no later than the leg's
                // start; then it searches from the first.
                lastLeg = (k, covered);
                Face(Path[k]);
                // With legs of 4 and 6 at speed 2, a time of 3 lies 1 second into the second leg's
                // 3, a third of the way. A leg of no length counts as finished, which avoids
                // dividing by zero.
                float fraction = duration > 0 ? (t - covered) / duration : 1;
                return new(Path[k - 1] + leg * fraction, leg.Normalized * Speed, LengthLeft(t));
            }

            covered += duration;
        }

        // Rounding can leave the summed durations just short of TotalTime, so a time may fall past
        // the last leg.
        return new(Path[^1], Vector3.Zero, 0);
    }

    public bool IsAboveTerrain(Vector3 position, LayerMask groundLayers) =>
        Physics.CastRay(new Ray(position, Vector3.Down), out _, Physics.Unlimited, groundLayers);

    public override string ToString() => $"[PathLinear oid = {Oid}; speed = {Speed}; path = {StringPath()}]";

    void Resynchronise()
    {
        if (Path.Count == 0 || !node.WorldManager.Client.ResyncMobs || (Path[0] - node.Position).Flat.Length() <= ResyncDistance)
            return;
        if (ZuvanLogger.isLogDebug)
            ZuvanLogger.LogDebugMessage($"PathLinear: moving {Oid} from {node.Position} to the start of its path, {Path[0]}");
        // Only the horizontal position jumps; the mob keeps its height, which the distance above
        // ignores too.
        node.Position = Path[0] with { Y = node.Position.Y };
    }

    float CatchUpRatio()
    {
        if (Path.Count < 2)
            return 1;
        if (ClientAPI.Instance is { test: true })
            Path[0] = node.Position;
        float pathDistance = Vector3.Distance(Path[0], Path[1]);
        return pathDistance > 0 ? Vector3.Distance(node.PendingPosition ?? node.Position, Path[1]) / pathDistance : 1;
    }

    void StartAtMob()
    {
        // An empty path becomes the mob's position twice, and a single point becomes a segment
        // from the mob to it, so Path[1] exists afterwards.
        while (Path.Count < 2)
            Path.Insert(0, node.Position);
        Path[0] = node.Position;
    }

    void Face(Vector3 point)
    {
        if (node.GameObject is { } body && (point - body.Position).Flat is var way && way.Length() > LeastFacingDistance)
            node.SetOrientation(Quaternion.Looking(way));
    }

    string Describe(long startTime) =>
        $"PathLinear: node pos={node.Position} oid={Oid} speed={OrgSpeed} terrainString={TerrainString} path={StringPath()} "
        + $"startTime={startTime}";
}
