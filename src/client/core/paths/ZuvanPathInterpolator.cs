namespace Zuvan;

/// <summary>Where a path has got to. The direction is a velocity.</summary>
public readonly record struct PathLocAndDir(Vector3 Location, Vector3 Direction, float LengthLeft)
{
    public override string ToString() => $"[PathLocAndDir loc {Location} dir {Direction} lengthLeft {LengthLeft}]";
}

/// <summary>A path that the server sent for a mob. It keeps the caller's list of points, and changes it.</summary>
[Shared]
public abstract class ZuvanPathInterpolator
{
    /// <summary>Seconds that the path took to get here.</summary>
    float delay;

    protected ZuvanPathInterpolator(long oid, long startTime, float speed, string terrainString, List<Vector3> path)
    {
        Oid = oid;
        Speed = speed;
        TerrainString = terrainString;
        Path = path;
        Restart(startTime);
    }

    public long Oid { get; }

    /// <summary>Units a second.</summary>
    public float Speed { get; protected set; }

    /// <summary>One mark for each point; "T" is a point on the terrain.</summary>
    public string TerrainString { get; private set; }

    /// <summary>The game time at which the path starts.</summary>
    public float StartTime { get; private set; }

    /// <summary>The server's start time in seconds. It plays no part in the timing.</summary>
    public float StartTimeUsed { get; private set; }

    /// <summary>Seconds. A path without speed would never end, so it takes none and is over at once.</summary>
    public float TotalTime
    {
        get;
        protected set => field = float.IsFinite(value) && value > 0 ? value : 0;
    }

    public Vector3 End => Path[^1];

    protected List<Vector3> Path { get; private set; }

    /// <summary>The state of the path at a game time, or none once it is over.</summary>
    public abstract PathLocAndDir? Interpolate(float systemTime);

    /// <summary>What a mob heads for. It set off only when the path got here, so it has as long to reach the end after that.</summary>
    public PathLocAndDir? Lead(float systemTime) => Interpolate(systemTime)
        ?? (TotalTime > 0 && systemTime < StartTime + TotalTime + delay ? new(End, Vector3.Zero, 0) : null);

    public abstract void Recalculate(long startTime, float speed, string terrainString);

    /// <summary>Starts over on a new path.</summary>
    public void Apply(long startTime, float speed, string terrainString, List<Vector3> path)
    {
        Speed = speed;
        TerrainString = terrainString;
        Path = path;
        Restart(startTime);
        Recalculate(startTime, speed, terrainString);
    }

    /// <summary>Flattens a vector when the segment from that point begins or ends on the terrain.</summary>
    public Vector3 ZeroYIfOnTerrain(Vector3 loc, int pointIndex) =>
        IsOnTerrain(pointIndex) || IsOnTerrain(pointIndex + 1) ? loc.Flat : loc;

    public string StringPath() => string.Join(", ", Path.Select((point, index) => $"#{index}: {point}"));

    /// <summary>Seconds into the path, or none once it is over.</summary>
    protected float? Elapsed(float systemTime) => MathF.Max(systemTime - StartTime, 0) is var t && t < TotalTime ? t : null;

    protected float LengthLeft(float elapsed) => Speed * (TotalTime - elapsed);

    bool IsOnTerrain(int pointIndex) => (uint)pointIndex < TerrainString.Length && TerrainString[pointIndex] == 'T';

    // The path began on the server one trip before it arrived here.
    void Restart(long serverStartTime)
    {
        StartTimeUsed = serverStartTime / 1000f;
        delay = NetworkAPI.GetLag();
        StartTime = Clock.Now - delay;
    }
}
