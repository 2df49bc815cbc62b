namespace Zuvan;

// Animations and locks that other code asks for. Each kind has one slot, which a later request takes over.
public sealed partial class ZuvanMecanimMobController3D
{
    const string Attack = "Attack", SecondSpecialAttack = "SpecialAttack2", Wound = "Wound", Combo = "Combo";
    const float AttackSeconds = 1;
    const float RecoilSeconds = 0.5f;

    /// <summary>The effect that another player has for as long as their combo lasts.</summary>
    const int ComboEffect = 22;

    /// <summary>A switch of the animator, or a name that stands for one; empty for none.</summary>
    string overrideAnimationName = "";
    float overrideAnimationExpires;

    /// <summary>The value to write once and leave, when the request is a toggle.</summary>
    bool? overrideToggleState;
    PendingReset? intReset, floatReset;

    bool overrideLockMoveToggle, overrideCameraLockMoveToggle;
    float overrideLockMoveDuration = 0.1f;
    float lockRunsOut;

    /// <summary>None without a list of effects.</summary>
    bool? hasComboEffect;

    public override void PlayAnimation(
        string animationName, float length, string modSpeedParam, float modSpeed, bool isToggle, bool toggleState)
    {
        Animator?.SetFloat(modSpeedParam, modSpeed);
        bool isOtherPending = overrideAnimationName != "" && overrideAnimationName != animationName;
        if (isOtherPending && isToggle)
        {
            // The slot stays with the other request, which would otherwise never be carried out or released.
            Animator?.SetBool(animationName, toggleState);
            return;
        }

        if (isOtherPending)
            ZuvanLogger.LogDebugMessage("clearing old animation");
        Override(animationName, length, isToggle ? toggleState : null);
    }

    public override void PlayAnimationInt(string animationName, int value, float length, int valueAfter) =>
        intReset = SetFor(animationName, value, length, valueAfter) ?? intReset;

    public override void PlayAnimationFloat(string animationName, float value, float length, float valueAfter) =>
        floatReset = SetFor(animationName, value, length, valueAfter) ?? floatReset;

    public override void PlayAnimationTrigger(string animationName, string modSpeedParam, float modSpeed)
    {
        Animator?.SetFloat(modSpeedParam, modSpeed);
        Animator?.Fire(animationName);
    }

    public override void PlayMeleeAttackAnimation(string attackType, string result) => Override(
        attackType is "normal" or "special" or "special2" ? $"attack_{attackType}" : overrideAnimationName, AttackSeconds);

    public override void PlayMeleeRecoilAnimation(string result) => Override("wound", RecoilSeconds);

    public override void LockMove(long oid, float duration, bool toggleState)
    {
        if (oid == ClientAPI.GetPlayerOid())
            overrideCameraLockMoveToggle = toggleState;
        overrideLockMoveToggle = toggleState;
        overrideLockMoveDuration = duration;
    }

    static string ParameterOf(string request) => request switch
    {
        "waving" => "Waving",
        "mining" => "Mining",
        "wound" => Wound,
        "attack_normal" => Attack,
        "attack_special" => "SpecialAttack",
        "attack_special2" => SecondSpecialAttack,
        _ => request,
    };

    static void ResetWhenDue(Animator model, ref PendingReset? pending)
    {
        if (pending is not { } reset || Clock.Now <= reset.Due)
            return;
        model.SetFloat(reset.Parameter, reset.Value);
        pending = null;
    }

    void Override(string request, float seconds, bool? toggleState = null)
    {
        // Nothing else would ever release the switch that was being held.
        if (overrideAnimationName != request && toggleState is null)
            Animator?.SetBool(ParameterOf(overrideAnimationName), false);
        overrideAnimationName = request;
        overrideAnimationExpires = Clock.Now + seconds;
        overrideToggleState = toggleState;
    }

    PendingReset? SetFor(string parameter, float value, float seconds, float valueAfter)
    {
        if (Animator is not { } model || string.IsNullOrEmpty(parameter))
            return null;
        model.SetFloat(parameter, value);
        return new(parameter, Clock.Now + seconds, valueAfter);
    }

    void ApplyOverrides(Animator model)
    {
        if (!string.IsNullOrEmpty(overrideAnimationName))
            HoldOverride(model);
        ResetWhenDue(model, ref intReset);
        ResetWhenDue(model, ref floatReset);
        if (hasComboEffect is { } inCombo && !isPlayer && inCombo != model.GetBool(Combo) &&
            Node!.CheckBooleanProperty("isPlayer"))
            PlayAnimation(Combo, length: 0.1f, "castingMod", modSpeed: 1, isToggle: true, inCombo);
    }

    void HoldOverride(Animator model)
    {
        string parameter = ParameterOf(overrideAnimationName);
        bool active = Clock.Now <= overrideAnimationExpires;
        bool? toggle = parameter == overrideAnimationName ? overrideToggleState : null;
        if (active && overrideAnimationName is "attack_normal" or "attack_special2")
        {
            model.SetBool(Wound, false);
            model.SetBool(parameter == Attack ? SecondSpecialAttack : Attack, false);
        }

        model.SetBool(parameter, toggle ?? active);
        if (toggle is not null || !active)
        {
            overrideAnimationName = "";
            overrideToggleState = null;
        }
    }

    // Locks add up, so the next is sent only when the last has run out.
    void RenewLock()
    {
        if (!(overrideLockMoveToggle || overrideCameraLockMoveToggle) || Clock.Now <= lockRunsOut)
            return;
        lockRunsOut = Clock.Now + overrideLockMoveDuration;
        if (overrideLockMoveToggle)
            Owner.Send("NoMove", overrideLockMoveDuration);
        if (overrideCameraLockMoveToggle)
            Camera.Main?.Owner.Send("NoMove", overrideLockMoveDuration);
    }

    // Each entry begins with the effect's id.
    void HandleEffects() =>
        hasComboEffect = TextsOf("effects").Any(effect => int.TryParse(effect.Split(',')[0], out int id) && id == ComboEffect);

    readonly record struct PendingReset(string Parameter, float Due, float Value);
}
