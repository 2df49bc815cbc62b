using Dornwix;

namespace Zuvan;

/// <summary>The controller of a model with an animator: after each frame's moves it tells the animator what goes on.</summary>
public sealed partial class ZuvanMecanimMobController3D : MobController3D
{
    const float SettlingSeconds = 2;
    const float SettledGroundDistance = 0.07f;
    const float LeastMovingSpeed = 0.1f;

    /// <summary>Holds the object still once it has come to stand on the ground.</summary>
    public bool characterNoMove;

    /// <summary>The animator's switches for the kinds of weapon that are wielded.</summary>
    string[] weapontypes = [];
    float startDelay;
    bool shop;
    Animator? animator;

    /// <summary>It has started a mount, and not stopped it since.</summary>
    public bool Mounted { get; private set; }

    Animator? Animator => animator = animator.OrNone ?? Owner.GetInChildren<Animator>();

    /// <summary>The heading of a motion to one who faces forwards, in steps of 45 degrees; left is positive.</summary>
    public static float DirectionOf(Vector3 forward, Vector3 motion, bool isMoving)
    {
        motion = motion.Normalized;
        double ahead = Vector3.Dot(forward, motion), right = forward.Z * motion.X - forward.X * motion.Z;
        if (!isMoving)
            return ahead < -0.4 ? 180 : 0;
        if (Math.Abs(right) <= 0.28)
            return ahead < -0.3 ? 180 : 0;
        return -Math.Sign(right) * (ahead > 0.3 ? 45 : ahead < -0.3 ? 135 : 90);
    }

    public override void ObjectNodeReady()
    {
        base.ObjectNodeReady();
        Follow("weaponType", HandleWeaponType);
        Follow("playerShop", HandlePlayerShop);
        Follow("effects", HandleEffects);
    }

    public override void StartMount(string mountPrefab)
    {
        base.StartMount(mountPrefab);
        Mounted = true;
        ReportMounted();
    }

    public override void StopMount()
    {
        Animator?.SetBool(mountAnim, false);
        Animator?.SetBool(MountParameter, false);
        base.StopMount();
        Mounted = false;
        ReportMounted();
    }

    /// <summary>An animation event: 0 holds the player, anything else lets go.</summary>
    public void CanRun(int i)
    {
        if (!isPlayer || ClientAPI.InCharacterScene || Camera.Main is not { } camera)
            return;
        noMove = i == 0 || (noMove && forceNoMove);
        if (i != 0)
            camera.Owner.Send("NoRotate", false);
    }

    /// <summary>An animation event like <see cref="CanRun"/>, which keeps the player from turning too.</summary>
    public void CanRotate(int i)
    {
        CanRun(i);
        if (i == 0 && isPlayer && !ClientAPI.InCharacterScene)
            Camera.Main?.Owner.Send("NoRotate", true);
    }

    protected override void OnStart() => startDelay = Clock.Now + SettlingSeconds;

    protected override void OnUpdate()
    {
        if (ClientAPI.InCharacterScene)
            return;
        if (isPlayer && (Input.Modifiers & Modifiers.Control) != 0 && Hotkeys.WasPressed(Key.G))
            InputControllerExtension.Instance?.ToggleMount();
        if (!characterNoMove || groundDistance > SettledGroundDistance || Clock.Now <= startDelay)
            DoMovement();
    }

    protected override void OnLateUpdate()
    {
        base.OnLateUpdate();
        if (Controller is not { } mover)
            return;
        if (Animator is not { } model)
        {
            ZuvanLogger.LogWarning("Not found Animator component on the this GameObject or on the child", Owner);
            return;
        }

        model.SetBool("Dead", LiesDead);
        if (LiesDead)
        {
            model.SetBool(SecondSpecialAttack, false);
            model.SetBool(Attack, false);
        }
        else
        {
            ShowMotion(model, mover.Velocity);
            ShowState(model);
            ApplyOverrides(model);
        }

        RenewLock();
        if (InputControllerExtension.Instance?.Mounted != Mounted)
            ReportMounted();
    }

    void ReportMounted()
    {
        if (isPlayer)
            InputControllerExtension.Instance?.ToggleMounted(Mounted);
    }

    void ShowMotion(Animator model, Vector3 velocity)
    {
        float speed = velocity.Length();
        model.SetInt("MovementState", movementState);
        model.SetFloat("Speed", pathInterpolator?.Speed ?? Mount?.Get<ZuvanMount>()?.speed ?? speed);
        model.SetFloat("Speed2D", pathInterpolator?.Speed ?? velocity.Flat.Length());
        model.SetFloat("GroundDistance", groundDistance);
        model.SetFloat("Direction", DirectionOf(Owner.Forward, movement, speed > LeastMovingSpeed && rotatingDirection == 0));
        model.SetFloat("RotatingDirection", rotatingDirection);
        model.SetBool("Jump", jumping);

        // It is only ever cleared here; a graph that needs it must set it back.
        if (!IsGrounded())
            model.SetBool("IsGrounded", false);
    }

    void ShowState(Animator model)
    {
        model.SetBool(mountAnim, Mount is not null);
        model.SetBool("playerShop", shop);
        model.SetBool("Combat", inCombat);
        ShowWeapons(true);
    }

    void ShowWeapons(bool wielded)
    {
        foreach (string kind in weapontypes)
            Animator?.SetBool(kind, wielded);
    }

    void HandleWeaponType()
    {
        ShowWeapons(false);
        weapontypes = [.. TextsOf("weaponType")];
        ShowWeapons(true);
    }

    void HandlePlayerShop()
    {
        shop = Node!.CheckBooleanProperty("playerShop");
        Animator?.SetBool("playerShop", shop);
    }

    IEnumerable<string> TextsOf(string property) => Node!.Properties.GetValueOrDefault(property) switch
    {
        string one => [one],
        IEnumerable<object?> several => several.OfType<string>(),
        _ => [],
    };
}
