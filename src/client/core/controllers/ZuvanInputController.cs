namespace Zuvan;

/// <summary>Turns the player's input into movement, and drives the camera.</summary>
public abstract class ZuvanInputController : Component
{
    public bool InputControllerActive { get; set; }

    /// <summary>What the camera follows: the player's object, or the mount that carries it.</summary>
    public SceneObject? Target
    {
        get => field.OrNone;
        set;
    }

    /// <summary>Something else holds the camera.</summary>
    public bool CameraGrabbed { get; set; }

    /// <summary>The wheel is needed for something other than zooming.</summary>
    public bool MouseWheelDisabled { get; set; }

    /// <summary>The zoomed camera is wanted.</summary>
    public bool ZoomActive { get; set; }

    /// <summary>A player who stands still in combat turns to face the target.</summary>
    public virtual bool TurnsPlayerToTarget => false;

    /// <summary>The movement that the player asks for in this frame.</summary>
    public abstract Vector3 GetPlayerMovement();

    public abstract void RunCameraUpdate();
}
