namespace Zuvan;

/// <summary>The least that an input controller must do. Placed in a scene, it keeps the player and the camera still.</summary>
public sealed class ExampleInputController : ZuvanInputController
{
    public override Vector3 GetPlayerMovement() => Vector3.Zero;

    public override void RunCameraUpdate()
    {
    }

    protected override void OnStart() => ClientAPI.InputControllerActivated(this);
}
