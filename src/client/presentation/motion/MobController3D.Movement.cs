namespace Zuvan;

// The step of each frame, for the player and for mobs alike.
public abstract partial class MobController3D
{
    /// <summary>The player turns to a target only while a frame's step is shorter than this.</summary>
    const float StandingStep = 0.2f;
    const float FacingTolerance = 1;

    /// <summary>In the name of a mob that never turns to its target.</summary>
    const string UnturningMark = "Crystal";

    /// <summary>This frame's displacement.</summary>
    public Vector3 movement;
    public MoverContacts collisionFlags;

    Vector3 lastmovement;
    bool surroundingsChanged;

    /// <summary>Where the last move ended. Anywhere else, its contacts say nothing.</summary>
    Vector3 movedTo;

    [Transient]
    Mover? ownMover;

    /// <summary>Metres a second over the ground, in the last frame.</summary>
    public float TestSpeed { get; private set; }

    public Vector3 Movement => movement;

    public float RotatingDirection => rotatingDirection;

    public float MobYaw
    {
        get => Owner.Angles.Y;
        set => Owner.Angles = Owner.Angles with { Y = value };
    }

    /// <summary>What performs the moves: the mount's mover while riding.</summary>
    public Mover? Controller => Mount?.Get<Mover>() ?? OwnMover;

    protected Mover? OwnMover => ownMover = ownMover.OrNone ?? Get<Mover>();

    SceneObject Carrier => Mount ?? Owner;

    Quaternion Heading => Quaternion.Euler(0, Carrier.Angles.Y, 0);

    public void DoMovement()
    {
        if (ClientAPI.InCharacterScene)
            return;
        KeepSeat();
        Mover? mover = Controller;
        if (ZuvanClient.Instance?.WorldManager is { SceneLoaded: false })
        {
            // There is no ground to stand on yet.
            mover?.Enabled = false;
            return;
        }

        if (Carrier.Position != movedTo)
            collisionFlags = MoverContacts.None;
        movement = isPlayer ? PlayerStep() : MobStep();
        if (mover is null)
            return;
        Move(mover);
        FaceTarget();
    }

    /// <summary>A figure that stands still does not look at what is around it, so it has to be told when that changes.</summary>
    public void FindFooting() => surroundingsChanged = true;

    void Move(Mover mover)
    {
        mover.Enabled = true;
        if (surroundingsChanged || !movement.IsNearZero || !lastmovement.IsNearZero || !mover.Velocity.IsNearZero)
        {
            mover.FollowsGround = !IsAfloat && !airborne;
            collisionFlags = mover.Move(movement);
            lastmovement = movement;
            surroundingsChanged = false;
        }

        movedTo = Carrier.Position;
        EndJumpOnContact();
    }

    void FaceTarget()
    {
        if (movement.X != 0 || movement.Z != 0 || NodeToFace() is not { GameObject: { } body } faced
            || Node is not ZuvanMobNode own || !own.CanTurn())
            return;
        SceneObject carrier = Carrier;
        Vector3 way = ((faced.MobController?.Mount ?? body).Position - carrier.Position).Flat;
        var wanted = Quaternion.Looking(way);
        if (way.IsNearZero || wanted.AngleTo(carrier.Rotation) <= FacingTolerance)
            return;
        if (carrier != Owner)
            carrier.Rotation = wanted;
        else if (isPlayer || !Owner.Name.Contains(UnturningMark))
            own.SetOrientation(wanted);
    }

    ZuvanObjectNode? NodeToFace()
    {
        if (!isPlayer)
            return target == ZuvanWorldManager.NoTarget || dead ? null : ClientAPI.GetObjectNode(target);
        bool turns = ClientAPI.GetInputController() is { TurnsPlayerToTarget: true };
        return turns && inCombat && movement.Length() < StandingStep ? ClientAPI.GetTargetObject() : null;
    }
}
