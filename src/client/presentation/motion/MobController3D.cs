namespace Zuvan;

/// <summary>
/// Moves one world object: a mob by what the server says of it, the player by the input. Derived controllers call
/// <see cref="DoMovement"/> in every frame, and add the animation.
/// </summary>
public abstract partial class MobController3D : ZuvanMobController
{
    const string TargetableLayer = "Targetable";

    /// <summary>The "state" in which a dead player may walk.</summary>
    const string SpiritState = "spirit";

    public bool inCombat;
    public bool dead;
    public string? state = "";

    /// <summary>The server holds the object still.</summary>
    public bool wnomove;

    /// <summary>The server's "movement_state", whatever the water says.</summary>
    public int mstate;
    public float waterHeight = float.MinValue;
    public float moveSpeed;
    public bool movingBack;

    public bool Walking { get; set; }

    /// <summary>Dead, and no spirit either.</summary>
    protected bool LiesDead => dead && state != SpiritState;

    [field: Transient]
    protected ZuvanObjectNode? Node { get; private set; }

    public override void ObjectNodeReady()
    {
        base.ObjectNodeReady();
        Node = Get<ZuvanNode>()?.Node;
        if (Node is null)
            return;
        oid = Node.Oid;
        moveSpeed = runSpeed;

        // Before the player's mount can copy the template's layer.
        if (isPlayer)
            Owner.Layer = Layers.IgnoreRaycast;

        Follow("combatstate", HandleCombatState);
        this.Watch(Node, "aggressive", RenewRing);
        Follow("world.nomove", HandleNoMove);
        Follow("deadstate", HandleDeadState);
        Follow("state", HandleState);
        Array.ForEach(remains, property => this.Watch(Node, property, LieDownOrGetUp));
        Follow("movement_state", MovementStateHandler);
        Follow("waterHeight", HandleWaterHeight);
        Follow("mount", HandleMount);

        Carrier.Position += Vector3.Up * (ClientAPI.Instance?.spawnMobAdditionalY ?? 0);
        MobCollisions.PassThroughMobs(Owner);
        ZuvanEventSystem.DispatchEvent(ClientEvents.MobControllerAdded, $"{oid}");
    }

    public override void PlayAnimation(string animationName, float length, string modSpeedParam, float modSpeed)
    {
    }

    public override void PlayMeleeAttackAnimation(string attackType, string result)
    {
    }

    public override void PlayMeleeRecoilAnimation(string result)
    {
    }

    public void TkCombat(bool fighting) => inCombat = fighting;

    public void MovingBack(bool backwards) => movingBack = backwards;

    public void SetWalk(bool walk) => Walking = walk;

    public float GetSpeed() => moveSpeed;

    public bool IsMovingBackwards() => movingBack;

    public static bool IsMoving() => MathF.Abs(Input.Axis("Vertical")) + MathF.Abs(Input.Axis("Horizontal")) > 0.5f;

    /// <summary>Hears the changes of a property, and takes the value that it has already.</summary>
    protected void Follow(string property, Action handler)
    {
        this.Watch(Node, property, handler);
        if (Node?.PropertyExists(property) == true)
            handler();
    }

    protected override void OnLateUpdate()
    {
        if (isPlayer)
            ClientAPI.GetInputController()?.RunCameraUpdate();
        if (noMoveTime != 0 && Clock.Now > noMoveTime)
        {
            noMove = forceNoMove;
            noMoveTime = 0;
        }

        if (Controller is { } mover)
            TestSpeed = mover.Velocity.Flat.Length();
    }

    protected override void OnDestroy()
    {
        if (Node is not null)
            ZuvanEventSystem.DispatchEvent(ClientEvents.MobControllerRemoved, $"{oid}");
        Mount?.Destroy();
    }

    void HandleDeadState()
    {
        dead = Node!.Properties.Bool("deadstate", dead);
        if (dead)
            target = ZuvanWorldManager.NoTarget;

        // The living player stays out of rays' way, and on the layer that named regions listen for.
        int layer = dead ? Layers.UI : isPlayer ? Layers.IgnoreRaycast : Layers.Named(TargetableLayer);
        if (layer >= 0)
            Owner.Layer = layer;
        LieDownOrGetUp();
    }

    void HandleState()
    {
        state = Node!.Properties.String("state", null);
        LieDownOrGetUp();
    }

    void HandleCombatState() => inCombat = Node!.Properties.Bool("combatstate", inCombat);

    void HandleNoMove() => wnomove = Node!.Properties.Bool("world.nomove", wnomove);

    void HandleWaterHeight()
    {
        ZuvanLogger.LogDebugMessage("Got waterheight");
        waterHeight = Node!.Properties.Float("waterHeight", waterHeight);
    }

    void MovementStateHandler()
    {
        ZuvanLogger.LogDebugMessage("Got movementstate");
        if (Node!.Properties.TryGet("movement_state", out int told))
        {
            mstate = told;
            movementState = isPlayer && IsBelowWater ? MovementSwimming : told;
        }
    }
}
