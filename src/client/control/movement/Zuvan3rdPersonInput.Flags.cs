/*
 * Holds the player's movement as a set in which a flag is on while it is present.
 * HandleImmediateKeys rewrites the directions each time it runs, and Acceleration turns the set
 * into the frame's request. Flags go on through Set, which drops the opposite flag where one is
 * given; SetByHand adds that moving by hand ends auto-run.
 */
namespace Zuvan;

// The movement flags, and the operations that set them.
public sealed partial class Zuvan3rdPersonInput
{
    readonly HashSet<MoveEnum> movement = [];

    public enum MoveEnum
    {
        Left,
        Right,
        Forward,
        Back,
        StrafeLeft,
        StrafeRight,
        Up,
        Down,
        AutoRun,
    }

    public bool autoRun => Has(MoveEnum.AutoRun);

    public bool Has(MoveEnum flag) => movement.Contains(flag);

    public void MoveForward(bool status) => SetByHand(MoveEnum.Forward, status, MoveEnum.Back);

    /// <summary>Nobody walks backwards: the stick turns the player round.</summary>
    public void MoveBackward(bool status) => Set(MoveEnum.Back, false);

    public void TurnLeft(bool status) => Set(MoveEnum.Left, status, MoveEnum.Right);

    public void TurnRight(bool status) => Set(MoveEnum.Right, status, MoveEnum.Left);

    public void StrafeLeft(bool status) => Set(MoveEnum.StrafeLeft, status);

    public void StrafeRight(bool status) => Set(MoveEnum.StrafeRight, status);

    public void MoveUp(bool status) => SetByHand(MoveEnum.Up, status, MoveEnum.Down);

    public void MoveDown(bool status) => SetByHand(MoveEnum.Down, status, MoveEnum.Up);

    public void ToggleAutorun() => Set(MoveEnum.AutoRun, !autoRun);

    public void ForceStopAllMovement()
    {
        EndAutoRun();
        ReleaseDirections();
    }

    /// <summary>Switches auto-run off, and its buttons with it.</summary>
    public void EndAutoRun()
    {
        // Remove is true only if auto-run was on, so repeated calls leave the buttons alone.
        if (movement.Remove(MoveEnum.AutoRun))
            Dornwix.InputControllerExtension.Instance?.UpdateAutoRun();
    }

    void ReleaseDirections()
    {
        MoveForward(false);
        MoveBackward(false);
        StrafeLeft(false);
        StrafeRight(false);
        TurnLeft(false);
        TurnRight(false);
    }

    void SetByHand(MoveEnum flag, bool status, MoveEnum opposite)
    {
        Set(flag, status, opposite);
        // A release must not end auto-run: ReleaseDirections passes false through here while a
        // blocked player is still auto-running.
        if (status)
            EndAutoRun();
    }

    void Set(MoveEnum flag, bool status, MoveEnum? opposite = null)
    {
        // A false status leaves the opposite alone: TurnLeft(true), then TurnRight(false), keeps
        // Left. With both true, the later call wins.
        if (!status)
        {
            movement.Remove(flag);
            return;
        }

        movement.Add(flag);
        if (opposite is { } other)
            movement.Remove(other);
    }
}
