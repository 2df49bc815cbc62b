using Dornwix;

namespace Zuvan;

/// <summary>
/// The plain attack. One command starts the combo on the server when Space, the attack button or auto-attack takes hold, and the
/// same command ends it when they let go.
/// </summary>
public sealed class ComboController : Component
{
    const string ComboState = "Combo";
    const string PlayingProperty = "isPlayingCombo";
    const float HoldSeconds = 0.1f;

    /// <summary>After that, a packet that got lost has been sent again and has arrived.</summary>
    const float SecondsToRepeat = 2;
    const int NoAbility = -1;

    public bool MouseDown, SpaceDown;

    public int weaponAbility = 12, handsAbility = 13, mountAbility = 14;
    public int daggerAbility = 68, mountDaggerAbility = 149;
    public int bowAbility = 77, mountBowAbility = 78;
    public int staffAbility = 127, mountStaffAbility = 128;
    public int lastComboAbility = NoAbility;

    public float activationCooldown = 0.35f;

    /// <summary>The longest way to the server or back, in seconds. A shot without an answer after both counts as refused.</summary>
    public float serverDelay = 0.5f;

    /// <summary>A combo is playing, as far as the client knows.</summary>
    public bool abilityActivated;
    public bool autoAttack;

    /// <summary>The hidden icon of the buff that keeps a combo going, as the effects panel last saw it.</summary>
    public UGUIEffect? comboEffect;

    float lastActivationTime, pressedAt;
    bool isUnanswered, wasPressed, holdsHeading;

    /// <summary>Whom the combo is for, as far as the client knows. The server learns of another only from the next command.</summary>
    long comboTarget;

    ZuvanNode? nextAutoAttackTarget, autoAttackTarget;
    ZuvanMecanimMobController3D? zuvanMecanimMobController3D;
    Animator? animator;

    public static ComboController? Instance => Singleton<ComboController>.Instance;

    /// <summary>A tap counts for as long as the pause between two shots, so that tapping on is like holding.</summary>
    bool IsWanted => SpaceDown || MouseDown || autoAttack || Clock.Now < pressedAt + activationCooldown;

    bool AwaitsAnswer => isUnanswered
        && Clock.Now < lastActivationTime + 2 * serverDelay + (WaitsForRepeat ? SecondsToRepeat : 0);

    /// <summary>
    /// Another shot would undo what a late answer is about to tell of. So whoever just holds on waits for that too, and only who
    /// presses again does not. Some servers never answer.
    /// </summary>
    bool WaitsForRepeat =>
        pressedAt <= lastActivationTime && ClientAPI.GetPlayerObject()?.PropertyExists(PlayingProperty) == true;

    public void OnPointerDown() => MouseDown = true;

    public void OnPointerUp() => MouseDown = false;

    public void OnSpaceDown() => SpaceDown = true;

    public void OnSpaceUp() => SpaceDown = false;

    /// <summary>
    /// The server has turned the player to whoever is struck. For as long as the combo lasts, a key that is still held must not turn
    /// them away again.
    /// </summary>
    public void OnTurned()
    {
        if (abilityActivated)
            HoldHeading(true);
    }

    /// <summary>
    /// A cast or a blow has found the player a target, whom the server strikes already. So the combo goes on for them, since
    /// another shot would break it off.
    /// </summary>
    public void OnTargetFound(long found) => comboTarget = found;

    /// <summary>None ends it. A new target is attacked from the second call on.</summary>
    public void AutoAttack(ZuvanNode? target)
    {
        if (target.OrNone is not { } foe)
        {
            autoAttack = false;
            autoAttackTarget = null;
            nextAutoAttackTarget = null;
        }
        else if (InputControllerExtension.Instance is { AutoAttack: true } && foe.CheckBooleanProperty("attackable"))
        {
            autoAttack = true;
            nextAutoAttackTarget = foe;
        }
    }

    public bool IsAutoAttacking(SceneObject? body) => autoAttack && (nextAutoAttackTarget ?? autoAttackTarget)?.Owner == body;

    public void EndAutoAttack()
    {
        if (autoAttack)
            AutoAttack(null);
    }

    public int GetAvailableAbility()
    {
        bool mounted = ClientAPI.GetPlayerObject() is { } player
            && player.Properties.GetValueOrDefault("mount") is string { Length: > 0 }
            && player.GameObject?.Get<ZuvanMobAppearance>()?.GetWeaponObjectModel() is not null;
        if (MainHand.Item is not { itemType: "Weapon" } weapon)
            return mounted ? mountAbility : handsAbility;
        return weapon.subType switch
        {
            "Dagger" => mounted ? mountDaggerAbility : daggerAbility,
            "Bow" => mounted ? mountBowAbility : bowAbility,
            "Staff" => mounted ? mountStaffAbility : staffAbility,
            _ => mounted ? mountAbility : weaponAbility,
        };
    }

    public bool PlayCombo()
    {
        lastActivationTime = Clock.Now;
        isUnanswered = true;
        if (lastComboAbility == NoAbility)
            return false;
        NetworkAPI.SendTargetedCommand(ClientAPI.GetTargetOid(), $"/ability2 {lastComboAbility}");
        return true;
    }

    /// <summary>
    /// Follows the server's word, unless that may be from before the last shot. The same command begins and ends a combo, so it must
    /// not go out on an old word.
    /// </summary>
    public void CheckServerForAbilityActivation()
    {
        if (ClientAPI.GetPlayerObject()?.CheckBooleanProperty(PlayingProperty) == abilityActivated)
            isUnanswered = false;
        if (!AwaitsAnswer)
            abilityActivated = IsAbilityActivatedOnServer();
    }

    /// <summary>Also brings the player's animation and movement lock into line with the answer.</summary>
    public bool IsAbilityActivatedOnServer()
    {
        if (ClientAPI.GetPlayerObject() is not { } player || !player.Properties.TryGet(PlayingProperty, out bool playing))
        {
            HoldHeading(false);
            return false;
        }

        if (!zuvanMecanimMobController3D.Alive || !animator.Alive)
        {
            zuvanMecanimMobController3D = player.GameObject?.Get<ZuvanMecanimMobController3D>();
            animator = player.GameObject?.GetInChildren<Animator>();
        }

        // Once let go it is over for the player, whatever the server has yet to hear.
        bool shown = playing && IsWanted;
        if (animator?.GetBool(ComboState) == !shown)
            zuvanMecanimMobController3D?.PlayAnimation(ComboState, HoldSeconds, "castingMod", 1, isToggle: true, shown);
        zuvanMecanimMobController3D?.LockMove(player.Oid, HoldSeconds, shown);
        if (!shown)
            HoldHeading(false);
        return playing;
    }

    protected override void OnCreate() => Singleton<ComboController>.Instance = this;

    protected override void OnUpdate()
    {
        SpaceDown = Hotkeys.IsHeld(Key.Space);
        if (autoAttack)
            FollowAutoAttackTarget();
        NotePress();
        CheckServerForAbilityActivation();
        if (AwaitsAnswer || Clock.Now <= lastActivationTime + activationCooldown)
            return;
        if (abilityActivated && (!IsWanted || HasSwitchedTarget()))
            StopCombo();
        else if (!abilityActivated && IsWanted && (!ClientAPI.UIHasFocus() || autoAttackTarget.Alive))
            StartCombo();
    }

    /// <summary>A press counts from its shot on, or from the answer to the last one if it had to wait for that.</summary>
    void NotePress()
    {
        bool isPressed = SpaceDown || MouseDown;
        bool isWaiting = AwaitsAnswer && pressedAt > lastActivationTime;
        if (isWaiting || (isPressed && !wasPressed))
            pressedAt = Clock.Now;
        wasPressed = isPressed;
    }

    void HoldHeading(bool held)
    {
        if (held != holdsHeading)
            Owner.Send("NoRotate", holdsHeading = held);
    }

    /// <summary>A target that has fallen leaves none, which is no other.</summary>
    bool HasSwitchedTarget()
    {
        long chosen = ClientAPI.GetTargetOid();
        return chosen != comboTarget && chosen != ZuvanWorldManager.NoTarget;
    }

    void FollowAutoAttackTarget()
    {
        if (autoAttackTarget.OrNone?.CheckBooleanProperty("deadstate") == true || zuvanMecanimMobController3D is { dead: true })
            AutoAttack(null);
        if (nextAutoAttackTarget.Alive && nextAutoAttackTarget != autoAttackTarget)
        {
            autoAttackTarget = nextAutoAttackTarget;
            nextAutoAttackTarget = null;
            autoAttack = false;
        }
    }

    void StartCombo()
    {
        lastComboAbility = GetAvailableAbility();
        comboTarget = ClientAPI.GetTargetOid();
        abilityActivated = true;
        pressedAt = Clock.Now;
        PlayCombo();
    }

    void StopCombo()
    {
        comboEffect.OrNone?.RemoveEffect();
        abilityActivated = false;
        PlayCombo();
    }
}
