namespace Zuvan;

/// <summary>The clips by which a model without an animator gets about, and how fast they may play. Any may be missing.</summary>
public sealed class GaitClips
{
    const float LeastMovingSpeedSquared = 0.1f;

    public MotionClip? idleAnimation, walkAnimation, runAnimation, jumpPoseAnimation, swimIdleAnimation, swimAnimation;
    public float walkMaxAnimationSpeed = 0.75f;

    /// <summary>For swimming too.</summary>
    public float runMaxAnimationSpeed = 1;
    public float jumpAnimationSpeed = 1.15f;
    public float landAnimationSpeed = 1;

    /// <summary>Metres a second above which it runs.</summary>
    public float runThreshold = 2.5f;

    public static bool IsMoving(float speed) => speed * speed > LeastMovingSpeedSquared;

    /// <summary>The pose is taken on the way up, and played backwards on the way down.</summary>
    public void Jump(ClipPlayer player, bool pastApex) =>
        Play(player, jumpPoseAnimation, pastApex ? -landAnimationSpeed : jumpAnimationSpeed, loops: false);

    /// <summary>False when the model stands on land, and its clip is the caller's to choose.</summary>
    public bool Move(ClipPlayer player, float speed, int movementState)
    {
        bool swims = movementState == ZuvanMobController.MovementSwimming;
        if (!IsMoving(speed))
        {
            player.Loop(swims ? swimIdleAnimation : null);
            return swims;
        }

        if (swims || speed > runThreshold)
            Play(player, swims ? swimAnimation : runAnimation, MathF.Min(speed, runMaxAnimationSpeed));
        else
            Play(player, walkAnimation, MathF.Min(speed, walkMaxAnimationSpeed));
        return true;
    }

    static void Play(ClipPlayer player, MotionClip? clip, float speed, bool loops = true)
    {
        if (clip is null)
            return;
        player.SetLoops(clip, loops);
        player.SetSpeed(clip, speed);
        player.CrossFade(clip);
    }
}
