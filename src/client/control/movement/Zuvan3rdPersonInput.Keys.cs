namespace Zuvan;

// From keys and the stick to a heading and an acceleration.
public sealed partial class Zuvan3rdPersonInput
{
    const float StrafeShare = 0.5f;
    const float BlockingDistance = 2;

    /// <summary>Directions whose cosine is below this count as opposite.</summary>
    const float Opposite = -0.99f;

    /// <summary>What stops the player from walking straight ahead.</summary>
    public LayerMask colliderDistanceLayer;
    public float rotationSpeed = 15;

    /// <summary>The last direction steered in; zero before the first.</summary>
    public Vector3 moveDirection;

    /// <summary>This frame's request, in the player's own axes.</summary>
    public Vector3 playerAccel;

    /// <summary>The look button is held, or a finger is on the world.</summary>
    public bool rightButtonDown;

    bool lookButtonHeld;

    bool KeysAreTaken => keyChange || ClientAPI.UIHasFocus();

    public void HandleImmediateKeys()
    {
        if (IsControllable && !KeysAreTaken)
            ReadDirections();
        else
            ReleaseDirections();
        ReadLookButton();

        ZuvanPlayer? player = ClientAPI.GetPlayerObject();

        // Or whoever rises again would run off.
        if (player is { IsFallen: true })
            EndAutoRun();
        playerAccel = player?.CanMove() == true && !player.IsFallen ? Acceleration() : Vector3.Zero;
        if (player?.GameObject is not { } body || !IsBlocked(body))
            return;

        // Auto-run stays on, and carries on once the way is free.
        UpdatePlayerRotation();
        playerAccel = Vector3.Zero;
        ReleaseDirections();
    }

    public void UpdatePlayerRotation()
    {
        ComboController.Instance?.EndAutoAttack();
        if (noRotate || ClientAPI.GetPlayerObject() is { IsFallen: true })
            return;

        Vector2 stick = Joystick.Axes;
        Vector3 ahead = (Camera.Main?.Owner ?? Owner).Forward.Flat.Normalized, right = new(ahead.Z, 0, -ahead.X);
        Vector3 wanted = ahead * (autoRun ? 1 : stick.Y) + right * stick.X;
        if (!wanted.IsNearZero)
        {
            // A blend towards the exact opposite only shortens the direction, and normalising would undo that.
            bool reverses = Vector3.Dot(moveDirection, wanted.Normalized) < Opposite;
            moveDirection = moveDirection.LerpTo(wanted, reverses ? 1 : rotationSpeed * 5 * Clock.Delta).Normalized;
        }

        if (moveDirection != Vector3.Zero)
            Target?.Rotation = Quaternion.Looking(moveDirection);
    }

    bool IsBlocked(SceneObject body) => !LoadingScreen.sceneReady
        || Physics.CastRay(new Ray(body.Position, body.Forward), out _, BlockingDistance, colliderDistanceLayer);

    void DefineAxes()
    {
        Input.DefineAxis(Joystick.Vertical, () => KeyAxis(Hotkeys.Bindings?.moveBackward, Hotkeys.Bindings?.moveForward));
        Input.DefineAxis(Joystick.Horizontal, () => KeyAxis(Hotkeys.Bindings?.turnLeft, Hotkeys.Bindings?.turnRight));
    }

    float KeyAxis(ZuvanKeyDefinition? negative, ZuvanKeyDefinition? positive) =>
        KeysAreTaken ? 0 : (positive is { IsHeld: true } ? 1 : 0) - (negative is { IsHeld: true } ? 1 : 0);

    void ReadDirections()
    {
        ZuvanKeySettings? keys = Hotkeys.Bindings;
        bool steered = Joystick.Axes != Vector2.Zero;
        MoveForward(keys is { moveForward.IsHeld: true });
        MoveForward(steered);
        if (steered || autoRun)
            UpdatePlayerRotation();
        TurnLeft(keys is { turnLeft.IsHeld: true });
        TurnRight(keys is { turnRight.IsHeld: true });
    }

    void ReadLookButton()
    {
        if (!keyChange)
        {
            lookButtonHeld |= Input.WasPressed(Key.Mouse1) && !mouseOverUI;
            lookButtonHeld &= Input.IsHeld(Key.Mouse1) && !Input.WasReleased(Key.Mouse1);
        }

        rightButtonDown = lookButtonHeld || IsLookingByTouch;
    }

    Vector3 Acceleration() => new(
        (Has(MoveEnum.StrafeRight) ? StrafeShare : 0) - (Has(MoveEnum.StrafeLeft) ? StrafeShare : 0),
        0,
        (Has(MoveEnum.Forward) || autoRun ? 1 : 0) - (Has(MoveEnum.Back) ? 1 : 0));
}
