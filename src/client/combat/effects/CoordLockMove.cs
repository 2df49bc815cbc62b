namespace Zuvan;

/// <summary>
/// Roots a character for a while, and can carry the player through a skill move, a dodge or a jump. It never removes its
/// object: another effect of the template must.
/// </summary>
public sealed class CoordLockMove : DelayedEffect
{
    const string SkillMove = nameof(MobController3D.SkillMove), DodgeMove = nameof(MobController3D.DodgeMove);

    /// <summary>Seconds of the lock.</summary>
    public float lockMove = 1;
    public bool moveCharacter, dodgeCharacter;
    public float moveSpeed;

    /// <summary>Seconds of the move or dodge.</summary>
    public float duringTime;
    public float activationMoveDelay;
    public bool jumpCharacter;
    public float activationJumpDelay;

    /// <summary>The skill move goes at the player's "movement_speed" instead of <see cref="moveSpeed"/>.</summary>
    public bool moveserverSpeed;

    /// <summary>The dodge does.</summary>
    public bool serverSpeed;
    public bool interruptCanTerminateCoordEffect = true;

    /// <summary>The lock lasts until another effect, with <see cref="toggleState"/> off, lifts it.</summary>
    public bool coordIsToggle;
    public bool toggleState;

    [Transient]
    ZuvanObjectNode? node;
    float activeMoveTime, activationMoveTime, activationJumpTime;

    /// <summary>The character's object, if it is the player's. Everyone else is moved by the server.</summary>
    SceneObject? PlayersBody => node is not null && node == ClientAPI.GetPlayerObject() ? node.GameObject : null;

    public override void CancelCoordEffect()
    {
        if (!interruptCanTerminateCoordEffect)
            return;
        Stop();
        Owner.Destroy();
    }

    // The lock takes no start delay; the move and the jump have their own.
    protected override void Begin(Props props)
    {
        LogExecuting(Owner.Name);
        node = Character;
        ReadCastingMod(props);
        Run();
    }

    protected override void Run()
    {
        Lock();
        if ((moveCharacter || dodgeCharacter) && activationMoveDelay == 0)
            Move();
        else if (moveCharacter || dodgeCharacter)
            activationMoveTime = Clock.Now + Scaled(activationMoveDelay);

        if (jumpCharacter && activationJumpDelay == 0)
            Jump();
        else if (jumpCharacter)
            activationJumpTime = Clock.Now + Scaled(activationJumpDelay);
    }

    protected override void OnUpdate()
    {
        if (IsDue(ref activationMoveTime))
        {
            if (!coordIsToggle || toggleState)
                Move();
            else
                Stop();
        }

        if (!coordIsToggle && IsDue(ref activeMoveTime))
            Stop();
        if (IsDue(ref activationJumpTime))
            Jump();
    }

    protected override void OnDestroy()
    {
        if (!coordIsToggle)
            Stop();
    }

    void Lock()
    {
        if (coordIsToggle && node?.MobController is { } controller)
        {
            controller.LockMove(node.Oid, lockMove, toggleState);
            return;
        }

        node?.GameObject?.Send("NoMove", lockMove);
        if (PlayersBody is not null)
            Camera.Main?.Owner.Send("NoMove", lockMove);
    }

    void Move()
    {
        activeMoveTime = Clock.Now + duringTime;
        if (PlayersBody is not { } body)
            return;
        float speed = (dodgeCharacter ? serverSpeed : moveserverSpeed) ? node!.Properties.Int("movement_speed", 0) : moveSpeed;
        body.Send(dodgeCharacter ? DodgeMove : SkillMove, Order(speed));
        if (!dodgeCharacter)
            body.Send(SkillMove, speed);
    }

    void Stop()
    {
        activeMoveTime = 0;
        if (dodgeCharacter)
            PlayersBody?.Send(DodgeMove, Order(0));
        else
            PlayersBody?.Send(SkillMove, 0f);
    }

    void Jump()
    {
        if (casterOid?.ToLong() == ClientAPI.GetPlayerOid())
            PlayersBody?.Send("StartJump");
    }

    string Order(float speed) => $"{speed}_{id}";
}
