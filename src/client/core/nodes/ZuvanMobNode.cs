namespace Zuvan;

/// <summary>Not the server's numbering of "movement_state", which <see cref="ZuvanMobController"/> has.</summary>
public enum MovementState
{
    NORMAL = 1,
    FLYING = 2,
    SWIMMING = 3,
}

/// <summary>The node of something that moves by itself. Other players count as <see cref="ObjectNodeType.Npc"/> too.</summary>
public class ZuvanMobNode : ZuvanObjectNode
{
    /// <summary>The server knows the ground only roughly, so a smaller difference in height is not a correction.</summary>
    const float HeightTolerance = 5;

    // The player's corrections within this range are blended in; smaller and larger ones are made at once.
    const float LeastBlend = 0.1f;
    internal const float GreatestBlend = 5;
    const float BlendSeconds = 1;

    static readonly GameLocal<bool> moveAlongPaths = new(() => true);

    long lastDirTimestamp = -1;

    public ZuvanMobNode(long oid, string name, ZuvanWorldManager worldManager)
        : this(oid, name, ObjectNodeType.Npc, worldManager) => Targetable = true;

    protected ZuvanMobNode(long oid, string name, ObjectNodeType objType, ZuvanWorldManager worldManager)
        : base(oid, name, objType, worldManager)
    {
    }

    /// <summary>Controllers walk their objects along a path, rather than placing them on it.</summary>
    public static ref bool useMoveMobNodeForPathInterpolator => ref moveAlongPaths.Value;

    public Signal<ZuvanMobNode> DirectionChange { get; } = new();

    public Vector3 LastPosition { get; private set; }

    public float FallingSpeed { get; set; }

    public bool IsFalling { get; set; }

    public MovementState MovementState => MovementState.NORMAL;

    /// <summary>An object's id, or -1.</summary>
    public long Facing { get; set; } = -1;

    public bool PositionalSoundEmitter { get; set; }

    /// <summary>The last velocity applied.</summary>
    public Vector3 LastDirection
    {
        get;
        set
        {
            if (!value.Near(field))
            {
                field = value;
                DirectionChange.Raise(this);
            }

            if (this is not ZuvanPlayer)
                MobController?.lastDirection = field;
        }
    }

    /// <summary>A velocity.</summary>
    public virtual Vector3 Direction
    {
        get => LastDirection;
        set
        {
            lastDirTimestamp = ZuvanTimeTool.CurrentTime;
            Log.Info($"Set dir timestamp to : {lastDirTimestamp}");
            LastPosition = Position;
            LastDirection = value;
        }
    }

    public ZuvanPathInterpolator? Interpolator
    {
        get;
        set
        {
            field = value;
            MobController?.pathInterpolator = value;
        }
    }

    public bool CanMove() => !CheckBooleanProperty("world.nomove");

    public bool CanTurn() => !CheckBooleanProperty("world.noturn");

    public void StartJump() => MobController?.LastJumpButtonTime = Clock.Now;

    public void UpdateControllerDirection(Vector3 desiredDisplacement) =>
        MobController?.desiredDisplacement = desiredDisplacement;

    public void UpdateMobNodePosition(Vector3 position) => Position = LastPosition = position;

    public override void SetDirLoc(long timestamp, Vector3 dir, Vector3 pos)
    {
        if (ZuvanLogger.isLogDebug)
            ZuvanLogger.LogDebugMessage($"SetDirLoc: dir for node Oid={Oid} Name={Name} dir= {dir} dl={dir.Length()}");
        if (timestamp <= lastDirTimestamp)
        {
            ZuvanLogger.LogDebugMessage($"Ignoring dirloc,since timestamps are too close {timestamp}, {lastDirTimestamp}.");
            return;
        }

        lastDirTimestamp = timestamp;
        LastDirection = dir;
        if (MathF.Abs(pos.Y - Position.Y) < HeightTolerance)
            pos.Y = Position.Y;

        Vector3 offset = pos - Position;
        if (MobController is { } controller && (!controller.isPlayer || offset.Length() is >= LeastBlend and <= GreatestBlend))
        {
            controller.syncOffset = offset;
            controller.syncOffsetExpiration = Clock.Now + BlendSeconds;
            controller.restingPlace = dir.IsNearZero ? pos : null;
        }
        else
        {
            MobController?.syncOffset = Vector3.Zero;
            SetLoc(timestamp, pos);
        }

        LastPosition = pos;
    }

    /// <summary>The server does not repeat to a new model where the mob is walking, nor whom it faces.</summary>
    protected override void Bind(SceneObject body)
    {
        ZuvanPathInterpolator? path = MobController?.pathInterpolator;
        base.Bind(body);
        MobController?.pathInterpolator = path;
        if (Properties.TryGet<OID>("facing", out var foe))
            MobController?.target = foe.ToLong();
    }

    public override void Tick(float timeSinceLastFrame)
    {
        if (GameObject is not null)
            base.Tick(timeSinceLastFrame);
        else if (ZuvanLogger.isLogDebug)
            ZuvanLogger.LogDebugMessage($"MobNode.Tick gameObject is null: {Oid}:{Oid:x16}");
    }
}
