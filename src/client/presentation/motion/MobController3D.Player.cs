namespace Zuvan;

// The player's own step, and the locks and forced moves that take it out of the player's hands.
public abstract partial class MobController3D
{
    const float ShortestLock = 0.1f;

    /// <summary>The input is ignored. Only then do skill moves and dodges choose the direction.</summary>
    public bool noMove;

    /// <summary>The lock is one that neither an animation event nor the end of a timed lock may lift.</summary>
    public bool forceNoMove;

    /// <summary>When a timed lock ends; 0 without one.</summary>
    public float noMoveTime;
    public bool skillMove;
    public float skillMoveSpeed;
    public bool dodgeMove;
    public float dodgeMoveSpeed;
    public Vector3 dodgeOrientation;

    /// <summary>The effects that began the dodge and the skill move, and alone may end them. The two can overlap.</summary>
    long dodgeCoordId = -1, skillCoordId = -1;

    public override Vector3 MovePlayer()
    {
        if (ClientAPI.GetInputController() is not { } input || ClientAPI.GetPlayerObject() is not { } player)
            return Vector3.Zero;
        Vector3 asked = input.GetPlayerMovement();
        Vector3 direction = noMove ? ForcedDirection(player) : asked;
        UpdateSwimming();
        ApplyJumping();
        CheckGroundDistance();

        Vector3 velocity = direction.Normalized * (dodgeMove ? dodgeMoveSpeed : skillMove ? skillMoveSpeed : runSpeed);
        float rise = Rise(ownSpeed: velocity.Y);
        player.SetDirection(velocity, Carrier.Position, Clock.Now);
        player.Orientation = Heading;
        return (velocity * Clock.Delta + TakeCorrection(velocity)) with { Y = rise };
    }

    /// <summary>Locks for so long, after any timed lock that is running.</summary>
    public void NoMove(float seconds)
    {
        if (seconds >= ShortestLock)
        {
            noMove = true;
            noMoveTime = (noMoveTime > 0 ? noMoveTime : Clock.Now) + seconds;
        }
    }

    /// <summary>Locks until told otherwise.</summary>
    public void NoMove(bool locked)
    {
        noMove = locked;
        forceNoMove = locked;
        noMoveTime = 0;
    }

    public void SkillMove(float speed)
    {
        skillMove = speed != 0;
        skillMoveSpeed = speed;
    }

    /// <param name="order">A speed and an effect's id, joined by "_". Speed 0 ends that effect's move.</param>
    public void SkillMove(string order)
    {
        var (speed, effect) = ReadOrder(order);
        if (speed != 0)
            skillCoordId = effect;
        if (effect == skillCoordId)
            SkillMove(speed);
    }

    /// <inheritdoc cref="SkillMove(string)"/>
    public void DodgeMove(string order)
    {
        var (speed, effect) = ReadOrder(order);
        if (speed > 0)
        {
            dodgeMove = true;
            dodgeMoveSpeed = speed;
            dodgeCoordId = effect;
            dodgeOrientation = DodgeDirection();
        }
        else if (effect == dodgeCoordId)
        {
            dodgeMove = false;
            dodgeMoveSpeed = 0;
        }
    }

    static (float Speed, long Effect) ReadOrder(string order) => order.Split('_') is [var speed, var effect]
        ? (float.Parse(speed), long.Parse(effect))
        : throw new FormatException($"\"{order}\" is not a speed and an effect's id.");

    Vector3 PlayerStep()
    {
        if (!LiesDead && ClientAPI.GetPlayerObject()?.CanMove() == true)
            return MovePlayer();
        SkillMove(0);

        // The input controller does its own work of the frame when it is asked.
        ClientAPI.GetInputController()?.GetPlayerMovement();
        return Vector3.Up * (IsAboveWater ? Fall() : 0);
    }

    Vector3 ForcedDirection(ZuvanPlayer player)
    {
        if (skillMove)
            return player.Orientation * Vector3.Forward;
        if (!dodgeMove)
            return Vector3.Zero;
        Carrier.Rotation = Quaternion.Looking(dodgeOrientation);
        return dodgeOrientation;
    }

    Vector3 DodgeDirection()
    {
        if (ClientAPI.GetInputController()?.GetPlayerMovement() is { IsNearZero: false } asked)
            return asked;
        ZuvanSettings? settings = ZuvanSettings.Instance;
        Vector3? cameraForward =
            Camera.Main is { } camera ? Quaternion.Euler(0, camera.Owner.Angles.Y, 0) * Vector3.Forward : null;
        Vector3? byCamera = settings?.GetGeneralSettings().dodgeDirection switch
        {
            DodgeDirectionEnum.CameraForward => cameraForward,
            DodgeDirectionEnum.CameraBackward => -cameraForward,
            _ => null,
        };

        // A double tap has set the direction already.
        return byCamera ?? (settings?.GetKeySettings().dodgeDoubleTap == true ? dodgeOrientation : Heading * Vector3.Forward);
    }
}
