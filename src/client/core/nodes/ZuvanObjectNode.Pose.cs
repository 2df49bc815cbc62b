namespace Zuvan;

public partial class ZuvanObjectNode
{
    /// <summary>Where the node is turning to; none when it is not turning.</summary>
    Quaternion? turningTo;
    float turnTime;

    public Signal<ZuvanObjectNode> PositionChange { get; } = new();

    public Signal<ZuvanObjectNode> OrientationChange { get; } = new();

    public long LastLocTimestamp { get; private set; } = -1;

    /// <summary>The game time of the server's last word on where the player is.</summary>
    public float LastCorrection { get; internal set; }

    /// <summary>Where an object with a mover is being put, for the few frames that this takes.</summary>
    public Vector3? PendingPosition { get; private set; }

    public Vector3 Position
    {
        get => GetControllingTransform()?.Position ?? Vector3.Zero;
        set
        {
            if (GetControllingTransform() is not { } body || body.Position.Near(value))
                return;
            if (Parent is null)
                Place(body, value);
            else
                body.Position = value;
            PositionChange.Raise(this);
        }
    }

    public virtual Quaternion Orientation
    {
        get => GetControllingTransform()?.Rotation ?? Quaternion.Identity;
        set
        {
            if (GetControllingTransform() is not { } body || body.Rotation.Near(value))
                return;
            body.Rotation = value;
            OrientationChange.Raise(this);
        }
    }

    /// <summary>The capsule that walks for this node: its mount's, or its own.</summary>
    internal Mover? Mover => (MobController?.Mount ?? GameObject)?.Get<Mover>();

    /// <summary>The server's location and velocity.</summary>
    public virtual void SetDirLoc(long timestamp, Vector3 dir, Vector3 pos) => SetLoc(timestamp, pos);

    public void SetLoc(long timestamp, Vector3 loc)
    {
        if (timestamp <= LastLocTimestamp)
        {
            Log.Error($"timestamp <= lastLocTimestamp {timestamp} {LastLocTimestamp} \n{Environment.StackTrace}");
            return;
        }

        LastLocTimestamp = timestamp;
        Position = loc;
    }

    /// <summary>Starts a smooth turn, which only <see cref="Tick"/> carries out.</summary>
    public void SetOrientation(Quaternion orient)
    {
        turningTo = orient;
        turnTime = 0;
    }

    public virtual void Tick(float timeSinceLastFrame)
    {
        if (turningTo is not { } goal)
            return;
        float rate = WorldManager.Client.smoothRotation;
        if (Orientation != goal)
            Orientation = Quaternion.Lerp(Orientation, goal, rate * timeSinceLastFrame);
        turnTime += timeSinceLastFrame / rate;
        if (turnTime > 1)
            turningTo = null;
    }

    public virtual void LateTick(float timeSinceLastFrame)
    {
    }

    void Place(SceneObject body, Vector3 position)
    {
        if (ZuvanLogger.isLogDebug)
            ZuvanLogger.LogDebugMessage($"Set Position for {Name} from {body.Position} to {position}\n{Environment.StackTrace}");
        body.Position = position;
        if (body.Get<Mover>() is null)
            return;
        PendingPosition = position;
        WorldManager.Client.StartRoutine(ChangePos(position));
    }

    // The mover rests for two frames, so that a step already under way cannot carry the object off again.
    IEnumerator<Wait> ChangePos(Vector3 position)
    {
        if (ZuvanLogger.isLogDebug)
            ZuvanLogger.LogDebugMessage($"ChangePos for {Name} from {Position} to {position}");
        Mover? mover = Mover;
        mover?.Enabled = false;
        yield return Wait.Frame;

        mover.OrNone?.Owner.Position = position;
        yield return Wait.Frame;

        mover.OrNone?.Enabled = true;
        ZuvanLogger.LogDebugMessage($"ChangePos for {Name} reached {Position}");
        PendingPosition = null;
    }
}
