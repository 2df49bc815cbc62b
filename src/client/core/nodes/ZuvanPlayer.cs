namespace Zuvan;

/// <summary>The player's movement since it was last sent.</summary>
record struct DirUpdate(bool Dirty, float Timestamp, Vector3 Direction, Vector3 Position);

record struct OrientationUpdate(bool Dirty, Quaternion Orientation);

/// <summary>The player's own node. The client moves it, and it records what the server has not heard yet.</summary>
public sealed class ZuvanPlayer : ZuvanMobNode
{
    internal DirUpdate dirUpdate;
    internal OrientationUpdate orientUpdate = new(false, Quaternion.Identity);
    internal long updateCount;

    // Game time.
    internal float lastDirSent;
    internal float lastOrientSent;

    // Real time.
    internal float lastUpdateSent = Clock.Real;
    internal float lastUpdateMovmentSent = float.NegativeInfinity;

    Vector3 direction;

    public ZuvanPlayer(long oid, string name, ZuvanWorldManager worldManager)
        : base(oid, name, ObjectNodeType.User, worldManager) => ZuvanLogger.LogInfoMessage("Created player object");

    public ZuvanInputController? InputController { get; set; }

    public override Vector3 Direction
    {
        get => direction;
        set
        {
            if (!value.Near(direction))
                SetDirection(value, Position, ZuvanTimeTool.CurrentTime);
        }
    }

    public override Quaternion Orientation
    {
        get => base.Orientation;
        set
        {
            if (!value.Near(orientUpdate.Orientation))
                orientUpdate = new(true, value);
            base.Orientation = value;
        }
    }

    public override SceneObject? Parent
    {
        get => base.Parent;
        set
        {
            base.Parent = value;

            // A scene load would otherwise take the mount, and its rider with it.
            value?.KeepAcrossScenes();
            AimCamera();
        }
    }

    /// <summary>The mob controller's report of each movement step.</summary>
    public void SetDirection(Vector3 dir, Vector3 pos, float now)
    {
        if (!dir.Near(direction) || !pos.Near(dirUpdate.Position))
            dirUpdate = new(true, now, dir, pos);
        DirectionChange.Raise(this);
        direction = dir;
    }

    /// <summary>The server's correction, which is not sent back to it as a change.</summary>
    public override void SetDirLoc(long timestamp, Vector3 dir, Vector3 pos)
    {
        base.SetDirLoc(timestamp, dir, pos);
        dirUpdate = dirUpdate with { Dirty = false, Direction = dir, Position = pos };
    }

    protected override void Bind(SceneObject body)
    {
        AimCamera();
        body.KeepAcrossScenes();
        base.Bind(body);
        if (PropertyExists("movement_speed"))
            MobController?.runSpeed = Properties.Int("movement_speed");
    }

    void AimCamera() => WorldManager.ActiveInputController?.Target = GetControllingTransform();
}
