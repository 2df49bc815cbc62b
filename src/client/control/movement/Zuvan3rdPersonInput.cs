namespace Zuvan;

/// <summary>
/// The input controller of the world, on the main camera. The player always walks forwards, and is steered relative to the
/// camera.
/// </summary>
public sealed partial class Zuvan3rdPersonInput : FollowCamera
{
    const float ShortestLock = 0.1f;

    public ClickToMoveInputControllerNew clickToMoveInputControllerNew = null!;
    public bool clickToMove;

    /// <summary>The mob controller is what holds the player still; here a lock only ends auto-run.</summary>
    public bool noMove, forceNoMove;

    /// <summary>When a timed lock ends; 0 without one.</summary>
    public float noMoveTime;
    public bool noRotate;

    /// <summary>The key-binding page is waiting for a key.</summary>
    bool keyChange;
    bool mouseOverUI;

    public static Zuvan3rdPersonInput? Instance => Singleton<Zuvan3rdPersonInput>.Instance;

    public bool IsControllable { get; set; } = true;

    public bool IsMovingBack => playerAccel.Z < -0.2f;

    public float PlayerYaw
    {
        get => Target?.Angles.Y ?? 0;
        set => Target?.Angles = Target.Angles with { Y = value };
    }

    public override Vector3 GetPlayerMovement()
    {
        mouseOverUI = ZuvanCursor.PointerIsOverUI;
        HandleImmediateKeys();
        if (Hotkeys.IsHeld(Key.Space))
            ComboController.Instance?.OnSpaceDown();
        else
            ComboController.Instance?.OnSpaceUp();
        ZuvanPlayer? player = ClientAPI.GetPlayerObject();
        player?.GameObject?.Send("MovingBack", IsMovingBack);

        Vector3 clicked = clickToMoveInputControllerNew.GetPlayerMovement(clickToMove);
        if (clickToMove && playerAccel.IsNearZero && !clicked.IsNearZero)
            return clicked;
        clickToMoveInputControllerNew.Reset();
        return (player?.Orientation ?? Quaternion.Identity) * playerAccel;
    }

    /// <summary>Locks until told otherwise.</summary>
    public void NoMove(bool locked)
    {
        noMove = locked;
        forceNoMove = locked;
        noMoveTime = 0;
        if (locked)
            EndAutoRun();
    }

    /// <summary>Locks for so long, after any timed lock that is running.</summary>
    public void NoMove(float seconds)
    {
        if (seconds < ShortestLock)
            return;
        noMove = true;
        noMoveTime = Math.Max(noMoveTime, Clock.Now) + seconds;
        EndAutoRun();
    }

    public void NoRotate(bool locked)
    {
        noRotate = locked;
        if (locked)
            EndAutoRun();
    }

    protected override void OnCreate() => Singleton<Zuvan3rdPersonInput>.Instance = this;

    protected override void OnStart()
    {
        ClientAPI.InputControllerActivated(this);
        DefineAxes();
        this.Listen(ClientEvents.MouseSensitive, ReadSensitivities);
        this.Listen(ClientEvents.ChangeKey, arguments => keyChange = arguments is ["T", ..]);
        ReadSensitivities();
        SetUpCamera();
        CameraTargeting targeting = Owner.GetOrAdd<CameraTargeting>();
        targeting.thirdPersonInput = this;
        targeting.Initiate();
    }

    protected override void OnUpdate()
    {
        if (noMoveTime != 0 && Clock.Now > noMoveTime)
        {
            noMove = forceNoMove;
            noMoveTime = 0;
        }

        if (Target is not null)
            UpdateCamera();
    }

    protected override void OnFocus(bool focused)
    {
        if (!focused)
            ReleaseDirections();
    }

    protected override void OnQuit() => ForceStopAllMovement();
}
