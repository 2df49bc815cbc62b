using Dornwix;

namespace Zuvan;

/// <summary>
/// The plain attack. One command starts the combo on the server when Space, the attack button or auto-attack takes hold, and the
/// same command ends it when they let go.
/// </summary>
public sealed class ComboController : Component
{
    const string ComboState = "Combo";
    const float HoldSeconds = 0.1f;
    const int NoAbility = -1;

    public bool MouseDown, SpaceDown;

    public int weaponAbility = 12, handsAbility = 13, mountAbility = 14;
    public int daggerAbility = 68, mountDaggerAbility = 149;
    public int bowAbility = 77, mountBowAbility = 78;
    public int staffAbility = 127, mountStaffAbility = 128;
    public int lastComboAbility = NoAbility;

    public float activationCooldown = 0.35f;

    /// <summary>Seconds before the server's word on a shot is read.</summary>
    public float serverDelay = 0.5f;

    /// <summary>A combo is playing, as far as the client knows.</summary>
    public bool abilityActivated;
    public bool autoAttack;

    /// <summary>The hidden icon of the buff that keeps a combo going, as the effects panel last saw it.</summary>
    public UGUIEffect? comboEffect;

    readonly Queue<float> checksDue = [];
    float lastActivationTime, lastCommandTime;
    bool stopComboProcessed;
    ZuvanNode? nextAutoAttackTarget, autoAttackTarget;
    ZuvanMecanimMobController3D? zuvanMecanimMobController3D;
    Animator? animator;

    public static ComboController? Instance => Singleton<ComboController>.Instance;

    bool AwaitsAnswer => Clock.Now < lastCommandTime + NetworkAPI.MostSecondsToAnswer;

    public void OnPointerDown() => MouseDown = true;

    public void OnPointerUp() => MouseDown = false;

    public void OnSpaceDown() => SpaceDown = true;

    public void OnSpaceUp() => SpaceDown = false;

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
        if (lastComboAbility == NoAbility)
            return false;
        lastCommandTime = Clock.Now;
        NetworkAPI.SendTargetedCommand(ClientAPI.GetTargetOid(), $"/ability2 {lastComboAbility}");
        return true;
    }

    /// <summary>Reads the server's word after <see cref="serverDelay"/>. Many such checks are under way at once.</summary>
    public void CheckServerForAbilityActivation() => checksDue.Enqueue(Clock.Now + serverDelay);

    /// <summary>Also brings the player's animation and movement lock into line with the answer.</summary>
    public bool IsAbilityActivatedOnServer()
    {
        if (ClientAPI.GetPlayerObject() is not { } player)
            return false;
        if (!zuvanMecanimMobController3D.Alive || !animator.Alive)
        {
            zuvanMecanimMobController3D = player.GameObject?.Get<ZuvanMecanimMobController3D>();
            animator = player.GameObject?.GetInChildren<Animator>();
        }

        if (!player.Properties.TryGet("isPlayingCombo", out bool playing))
            return false;

        // Once let go it is over for the player, whatever the server has yet to hear.
        playing &= !(stopComboProcessed && AwaitsAnswer);
        if (animator?.GetBool(ComboState) == !playing)
            zuvanMecanimMobController3D?.PlayAnimation(ComboState, HoldSeconds, "castingMod", 1, isToggle: true, playing);
        zuvanMecanimMobController3D?.LockMove(player.Oid, HoldSeconds, playing);
        return playing;
    }

    protected override void OnCreate() => Singleton<ComboController>.Instance = this;

    protected override void OnUpdate()
    {
        SpaceDown = Hotkeys.IsHeld(Key.Space);
        if (autoAttack)
            FollowAutoAttackTarget();

        bool held = SpaceDown || MouseDown || autoAttack;
        bool ready = Clock.Now > lastActivationTime + activationCooldown;
        if (held && ready && !abilityActivated && (!ClientAPI.UIHasFocus() || autoAttackTarget.Alive))
            StartCombo();
        else if (!held && ready && abilityActivated && !stopComboProcessed)
            StopCombo();
        if (!abilityActivated || ready)
            CheckServerForAbilityActivation();
    }

    protected override void OnLateUpdate()
    {
        while (checksDue.TryPeek(out float due) && due <= Clock.Now)
        {
            checksDue.Dequeue();
            bool playing = IsAbilityActivatedOnServer();

            // This may be the word from before the command that starts the combo, which would have the command repeated.
            if (!playing && abilityActivated && AwaitsAnswer)
                continue;
            abilityActivated = playing;
            stopComboProcessed &= !playing;
        }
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
        PlayCombo();
        abilityActivated = true;
        stopComboProcessed = false;
        lastActivationTime = Clock.Now;
    }

    void StopCombo()
    {
        comboEffect.OrNone?.RemoveEffect();
        PlayCombo();
        abilityActivated = false;
        stopComboProcessed = true;

        // The server would take a command that follows at once for this one's repetition.
        lastActivationTime = Clock.Now;
    }
}
