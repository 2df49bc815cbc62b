using Dornwix;

namespace Zuvan;

/// <summary>
/// Walks the player to a clicked place or object, and after the target when auto-attack is on. It sits beside the third-person
/// input, which asks it in every frame. Clicks choose and use objects even while click-to-move is off.
/// </summary>
public sealed partial class ClickToMoveInputControllerNew : Component
{
    const float NearEnough = 1;
    const float RangedDistance = 20;

    /// <summary>A target this far beyond the weapon's reach has got away, and the player pauses.</summary>
    const float EscapeDistance = 3, EscapePause = 3;

    public Zuvan3rdPersonInput? zuvan3rdPersonInput;
    public ClickGoal goal = new();

    /// <summary>The object that the player has got to, until the pause before using it is over.</summary>
    SceneObject? reached;

    /// <summary>The object used since it was chosen. A chase gets to it anew in every frame, but uses it once.</summary>
    SceneObject? used;

    /// <summary>The controlled object.</summary>
    public SceneObject? target => zuvan3rdPersonInput?.Target;

    static bool AutoAttackIsOn => InputControllerExtension.Instance is { AutoAttack: true };

    static SceneObject? CurrentTarget => ClientAPI.GetTargetObject()?.GameObject;

    /// <summary>Whom auto-attack runs after: only a target that a click would start a fight with.</summary>
    static SceneObject? Chased =>
        AutoAttackIsOn && CurrentTarget?.Get<ZuvanNode>() is { } foe && !foe.IsPeaceful ? foe.Owner : null;

    public static float GetDistanceToMob(SceneObject mob) => ClickToMoveTargetableObject.StopDistanceOf(mob);

    public Vector3 GetPlayerMovement(bool clickToMove)
    {
        if (target is not { } walker || Joystick.Axes != Vector2.Zero)
        {
            ComboController.Instance?.EndAutoAttack();
            reached = null;
            return Vector3.Zero;
        }

        ReviewDestination(walker);
        if (ClickWalking.IsAimingAtArea)
            return Vector3.Zero;
        HandleClick();

        // After the click, which would otherwise turn the body.
        goal.arrival |= ClickWalking.IsFallen(walker);
        if (goal.arrival || !clickToMove)
            return Vector3.Zero;
        zuvan3rdPersonInput?.EndAutoRun();
        return moveToPosition();
    }

    public void Reset()
    {
        goal.clickedTarget = null;
        goal.arrival = true;
    }

    public Vector3 moveToPosition()
    {
        if (target is not { } walker)
            return Vector3.Zero;
        if (goal.clickedTarget is null && Chased is { } chased)
        {
            goal.clickedTarget = chased;
            goal.distanceToStopAt = GetDistanceToMob(chased);
        }

        if (goal.clickedTarget is { } followed)
            ClickWalking.Face(walker, goal.position = followed.Position);
        else
            ComboController.Instance?.EndAutoAttack();

        // Who runs at a foe means the fight, and not what lies there after it, nor the last one's body.
        if (FoeOf(goal.clickedTarget) is not null)
            (used, reached) = (goal.clickedTarget, null);

        if (ClickWalking.HeadFor(walker, goal.position, GetAutoAttackDistance()) is { } direction)
            return direction;
        reached = goal.clickedTarget;
        if (reached is not null)
            ActivateTarget(reached);
        return Vector3.Zero;
    }

    /// <summary>How near to stop. The clicked target is dropped while it is within reach, so the current one stands in.</summary>
    public float GetAutoAttackDistance() =>
        AutoAttackIsOn && FoeOf(goal.clickedTarget ?? CurrentTarget) is not null && MainHand.Item is { subType: "Bow" or "Staff" }
            ? RangedDistance
            : goal.distanceToStopAt;

    public void ActivateTarget(SceneObject tempTarget)
    {
        if (tempTarget.Get<ClickToMoveTargetableObject>() is null)
            return;
        Use(tempTarget);
        if (FoeOf(tempTarget) is { } foe)
            ComboController.Instance?.AutoAttack(foe);
    }

    protected override void OnStart()
    {
        zuvan3rdPersonInput ??= Get<Zuvan3rdPersonInput>();
        goal.position = ClientAPI.GetPlayerObject()?.Position ?? default;
        Reset();
        Input.RawPress.Add(this, NotePress);
        this.Listen(ClientEvents.PlayerTeleported, OnTeleported);
    }

    protected override void OnUpdate()
    {
        goal.marker.Expire();
        if (reached.OrNone is { } waiting)
            Use(waiting);
    }

    /// <summary>Not the dead, to whom an archer walks up to loot them.</summary>
    static ZuvanNode? FoeOf(SceneObject? body) =>
        body?.Get<ZuvanNode>() is { } node && ClickWalking.TargetTypeOf(node) < 0 && !node.Is("deadstate") ? node : null;

    void Use(SceneObject thing)
    {
        if (thing != used && goal.activation.Activate(thing, talks: true))
        {
            used = thing;
            reached = null;
        }
    }

    /// <summary>The player stays there. A small correction is blended in, and the walk goes on.</summary>
    void OnTeleported(string[] teleport)
    {
        if (!LoadingScreen.IsFartherThan(ZuvanMobNode.GreatestBlend, teleport))
            return;
        zuvan3rdPersonInput?.EndAutoRun();

        // Auto-attack would run back to it.
        if (AutoAttackIsOn)
            ClientAPI.ClearTarget();
        reached = null;
        Reset();
    }

    void ReviewDestination(SceneObject walker)
    {
        float distance = Vector3.Distance(goal.position, walker.Position);
        if (CurrentTarget is null)
        {
            goal.arrival |= distance < NearEnough;
        }
        else if (AutoAttackIsOn)
        {
            goal.arrival &= Chased is null;
            ComboController? combo = ComboController.Instance;

            // Choosing another target is not the last one's getting away.
            if (combo?.IsAutoAttacking(CurrentTarget) != true)
                combo?.EndAutoAttack();
            else if (distance - GetAutoAttackDistance() > EscapeDistance)
                LetGo(combo);
        }

        if (goal.arrival)
            goal.position = walker.Position;
    }

    static void LetGo(ComboController combo)
    {
        Camera.Main?.Owner.Send("NoMove", EscapePause);
        ClientAPI.GetPlayerObject()?.GameObject?.Send("NoMove", EscapePause);
        combo.EndAutoAttack();
    }
}
