/*
 * Moves a character's weapons between hand and rest slots and switches their trail by messages to
 * the character's object. Begin finds the character and sets the lifetime, Run moves the weapons
 * and starts the trail, and OnUpdate hides the trail when its time comes. Cancelling and
 * destruction hide it as well, so it does not outlive the effect.
 */
namespace Zuvan;

/// <summary>Draws or sheathes a character's weapons, and shows their trail.</summary>
public sealed class CoordGetWeapon : DelayedEffect
{
    const string NoSlot = "None";

    /// <summary>Seconds until the weapons go back to where they belong.</summary>
    public float restTime = 5;
    public bool showTrail;

    /// <summary>Hides the trail <see cref="hideTime"/> after the start.</summary>
    public bool hideTrail;
    public float hideTime;

    /// <summary>Leaves the trail alone altogether.</summary>
    public bool noTrail;
    public bool lookAtTarget;
    public bool interruptCanTerminateCoordEffect = true;
    public string mainSlotMoveToRest = "";
    public bool moveAllWeaponSlotToRest;
    public string slotMoveFromRestToMain = "";

    [Transient]
    ZuvanObjectNode? node;
    float hideTrialTime;

    public override void CancelCoordEffect()
    {
        if (!interruptCanTerminateCoordEffect)
            return;
        SendToTrail(nameof(ZuvanMobAppearance.HideTrail));
        // Repeats the draw with zero seconds in place of restTime. With noTrail set, this is
        // skipped too.
        if (!noTrail && IsSlot(slotMoveFromRestToMain))
            node?.Appearance?.GetWeapon(slotMoveFromRestToMain, 0);
        Owner.Destroy();
    }

    protected override void Begin(Props props)
    {
        // Must precede the base call, since Run and the trail messages depend on it.
        node = Character;
        base.Begin(props);
        // Counted from now, so the start delay is added: a duration of 2 after a delay of 0.5
        // removes the object at 2.5 seconds. A duration of 0 or less sets no removal here.
        if (destroyWhenFinished && duration > 0)
            Owner.Destroy(duration + StartDelay);
    }

    protected override void Run()
    {
        if (lookAtTarget)
            CasterNode?.Face(TargetNode?.Carrier);
        if (node?.Appearance is { } appearance)
            MoveWeapons(appearance);
        if (showTrail)
            SendToTrail(nameof(ZuvanMobAppearance.ShowTrail));
        if (hideTrail)
            hideTrialTime = Clock.Now + hideTime;
    }

    protected override void OnUpdate()
    {
        base.OnUpdate();
        if (IsDue(ref hideTrialTime))
            SendToTrail(nameof(ZuvanMobAppearance.HideTrail));
    }

    protected override void OnDestroy() => SendToTrail(nameof(ZuvanMobAppearance.HideTrail));

    static bool IsSlot(string name) => name is not ("" or NoSlot);

    /// <summary>
    /// Sheathing comes before drawing, so a weapon drawn by the same effect is not put away again.
    /// </summary>
    void MoveWeapons(ZuvanMobAppearance appearance)
    {
        if (moveAllWeaponSlotToRest)
            appearance.WeaponToRest();
        if (IsSlot(mainSlotMoveToRest))
            appearance.WeaponToRest(mainSlotMoveToRest, restTime);
        if (IsSlot(slotMoveFromRestToMain))
            appearance.GetWeapon(slotMoveFromRestToMain, restTime);
    }

    void SendToTrail(string message)
    {
        if (!noTrail)
            node?.GameObject?.Send(message);
    }
}
