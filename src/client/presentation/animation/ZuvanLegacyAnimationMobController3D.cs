/*
 * Moves the object each frame and then keeps its ClipPlayer on one clip. ChooseClip goes by rank:
 * death, mount, jump, the gaits, and last Stand. Requests from other code play nothing themselves;
 * they fill a single slot, a clip and its expiry, which only Stand reads. The currentAnim property
 * feeds that same slot through HandleCurrentAnim.
 */
namespace Zuvan;

/// <summary>The controller of a model with named clips: in every frame it picks the one clip that fits.</summary>
public sealed class ZuvanLegacyAnimationMobController3D : MobController3D
{
    const string CurrentAnim = "currentAnim";
    const string NoAnimation = "null";
    const float AttackSeconds = 1;
    const float RecoilSeconds = 0.5f;

    public GaitClips gaits = new();
    public MotionClip? unarmedAttackedAnimation, specialAttack, deathAnimation, mountAnimation, waveAnimation;

    ClipPlayer? clipPlayer;

    /// <summary>Shown while the object stands still.</summary>
    MotionClip? overrideAnimation;
    /// <summary>
    /// Compared with Clock.Now, and only in Stand, so a clip can outlast this moment while the
    /// object moves, jumps or rides.
    /// </summary>
    float overrideAnimationExpires;

    public override void ObjectNodeReady()
    {
        base.ObjectNodeReady();
        Follow(CurrentAnim, HandleCurrentAnim);
    }

    public override void PlayAnimation(
        string animationName, float length, string modSpeedParam, float modSpeed, bool isToggle, bool toggleState)
    {
        // The expiry is renewed even for a name not listed below, which leaves the slot's clip in
        // place: an unlisted request of 3 seconds at clock 10 keeps a wave until 13.
        overrideAnimationExpires = Clock.Now + length;
        overrideAnimation = animationName switch
        {
            "attack_normal" or "Attack" => unarmedAttackedAnimation,
            "Waving" => waveAnimation,
            "special_attack" => specialAttack,
            _ => overrideAnimation,
        };
    }

    public override void PlayMeleeAttackAnimation(string attackType, string result)
    {
        overrideAnimation = unarmedAttackedAnimation;
        overrideAnimationExpires = Clock.Now + AttackSeconds;
    }

    /// <summary>
    /// Chooses no clip; it only makes whatever the slot holds end half a second from now.
    /// </summary>
    public override void PlayMeleeRecoilAnimation(string result) => overrideAnimationExpires = Clock.Now + RecoilSeconds;

    public override void LockMove(long oid, float duration, bool toggleState) =>
        Log.Error($"Was Run function LockMove on Legacy Controller oid:{oid} duration: {duration}");

    public override void PlayAnimationInt(string animationName, int value, float length, int valueAfter) =>
        Refuse(nameof(PlayAnimationInt), animationName);

    public override void PlayAnimationTrigger(string animationName, string modSpeedParam, float modSpeed) =>
        Refuse(nameof(PlayAnimationTrigger), animationName);

    public override void PlayAnimationFloat(string animationName, float value, float length, float valueAfter) =>
        Refuse(nameof(PlayAnimationFloat), animationName);

    protected override void OnUpdate()
    {
        // Looked up again whenever none is alive. DoMovement comes before the test, so the object
        // moves even without a player of clips.
        clipPlayer = clipPlayer.OrNone ?? Owner.GetInChildren<ClipPlayer>();
        DoMovement();
        if (clipPlayer is null || Controller is not { } mover)
            return;
        float speed = mover.Velocity.Length();
        ChooseClip(clipPlayer, speed);
        if (isPlayer && GaitClips.IsMoving(speed) &&
            Node?.Properties.String(CurrentAnim, NoAnimation) is not (null or NoAnimation))
            NetworkAPI.SendTargetedCommand(oid, $"/setStringProperty {CurrentAnim} {NoAnimation}");
    }

    static void Refuse(string operation, string parameter) =>
        Log.Error($"Was Run function {operation} on Legacy Controller :{parameter}");

    void ChooseClip(ClipPlayer player, float speed)
    {
        // Without a mount clip a rider falls through to the jump and the gaits.
        if (LiesDead)
            player.CrossFade(deathAnimation);
        else if (Mount is not null && mountAnimation is not null)
            player.CrossFade(mountAnimation);
        else if (jumping)
            gaits.Jump(player, jumpingReachedApex);
        else if (!gaits.Move(player, speed, movementState))
            Stand(player);
    }

    void Stand(ClipPlayer player)
    {
        if (overrideAnimation is null)
            player.Loop(gaits.idleAnimation);
        else
            player.CrossFade(overrideAnimation);
        // Tested after playing, so a request gets at least one frame: an attack asked for at 10
        // while running shows once on stopping at 12, then idle follows.
        if (Clock.Now > overrideAnimationExpires)
            overrideAnimation = null;
    }

    void HandleCurrentAnim()
    {
        // A named clip is held with no practical end, until the property changes. Otherwise -1
        // lies in the past, and Stand empties the slot.
        if (Node!.Properties.String(CurrentAnim, null) is { } name and not NoAnimation)
            PlayAnimation(name, float.MaxValue, "", 1);
        else
            overrideAnimationExpires = -1;
    }
}
