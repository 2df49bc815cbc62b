/*
 * Makes the motion clips of one beast, each built when first asked for and kept after that. Key
 * and event times are shares of the clip's length, and the poses name bones that all beasts have
 * in common. Both is given the right legs alone and serves both sides. The clips also raise the
 * events for sounds and blows, so an event's share must move with its pose: Attack enables the hit
 * at 0.5, where the lunge reaches furthest.
 */
using static Vorlesk.Content.Beast;
using static Vorlesk.Content.BonePose;

namespace Vorlesk.Content;

/// <summary>How a beast moves. Taller ones take slower strides and have further to fall.</summary>
public sealed class BeastClips(Beast beast)
{
    /// <summary>
    /// Strides last longer by the square root of this: Walk takes about 1.08 seconds for the horse
    /// at 1.05 and 0.83 for the wolf at 0.62. Death lowers the body by height less 0.2, so that it
    /// ends 0.2 above the ground whatever the beast.
    /// </summary>
    readonly float height = beast.Height;

    // A horse has sounds of its own for its fore and hind hooves.
    readonly string foreStep = beast == Beast.Horse ? "PlaySoundStep1" : "PlayFootstep";
    /// <summary>
    /// The test is by reference, so a horse from HorseOf would get the plain footstep in its own
    /// Clips. Coloured mounts keep their hoof sounds because their animator graph uses the clips of
    /// Beast.Horse.
    /// </summary>
    readonly string hindStep = beast == Beast.Horse ? "PlaySoundStep2" : "PlayFootstep";

    /// <summary>
    /// Whole numbers of cycles let the loop close without a jump. The neck lags behind the body,
    /// and the tail's three cycles keep it out of step with them.
    /// </summary>
    public MotionClip Idle => field ??= ClipBuilder.Loop("Idle", 4)
        .Sway(Shift(Body, y: 0.012f * height), cycles: 2).Sway((Neck, 3), cycles: 2, lag: 0.2f).Sway((Head, 0, 10, 0))
            .Sway((Tail, 0, 18, 0), cycles: 3);

    /// <summary>Diagonal legs move together.</summary>
    public MotionClip Walk => field ??= ClipBuilder.Loop("Walk", 1.05f * MathF.Sqrt(height))
        .Key(0, Shift(Body, y: -0.04f * height), (ForeL, -24), (HindR, -22), (ForeR, 22), (HindL, 22))
        .Key(0.25f, (ForeR, -16), (ForeShinR, 55), (HindL, -20), (HindShinL, 42))
        .Sway((Neck, 3), cycles: 2).Sway((Tail, 0, 12, 0)).Event(0, foreStep).Mirror();

    /// <summary>A gallop: stretched out, landing on the forelegs, gathered, pushing off.</summary>
    public MotionClip Run => field ??= ClipBuilder.Loop("Run", 0.6f * MathF.Sqrt(height)).Stance((Neck, 12), (Tail, 32))
        .Key(0, [Shift(Body, y: 0.08f * height), (Body, -3),
            .. Both((ForeR, -58), (ForeShinR, 12), (HindR, 48), (HindShinR, 18))])
        .Key(0.25f, [Shift(Body, y: -0.03f * height), (Body, 6), .. Both((ForeR, -2), (HindR, 0), (HindShinR, 65))])
        .Key(0.5f, [(Body, 1), .. Both((ForeR, 38), (ForeShinR, 45), (HindR, -48), (HindShinR, 25))])
        .Key(0.75f, [(Body, -7), .. Both((ForeR, -32), (ForeShinR, 85), (HindR, 10))])
        .Sway((ForeL, 12)).Sway((HindR, 12)).Sway((Neck, 5)).Event(0.2f, foreStep).Event(0.68f, hindStep);

    /// <summary>
    /// The only key is at the end, so the legs are still tucking up until 0.3 seconds.
    /// </summary>
    public MotionClip Jump => field ??= ClipBuilder.Once("Jump", 0.3f).Event(0, "PlaySound", "jump")
        .Key(1, [(Body, -12), (Tail, 30), .. Both((ForeR, -62), (ForeShinR, 95), (HindR, 45), (HindShinR, 15))]);

    /// <summary>Draws back, then lunges head first.</summary>
    public MotionClip Attack => field ??= ClipBuilder.Once("Attack", 0.8f)
        .Key(0.32f, [Shift(Body, y: -0.1f * height, z: -0.18f), (Body, 5), (Neck, 18), (Tail, 35),
            .. Both((ForeR, -30), (HindR, -32), (HindShinR, 25))])
        .Key(0.5f, [Shift(Body, y: 0.1f * height, z: 0.45f), (Body, -12), (Neck, 8), (Head, -24),
            .. Both((ForeR, -55), (ForeShinR, 30), (HindR, 45))])
        .Key(0.68f, [Shift(Body, z: 0.3f), (Body, 4), (Head, 14, 14, 0), .. Both((ForeR, -8), (HindR, 24))])
        .Event(0.4f, "PlayNormalCombo").Event(0.5f, "EnableHit");

    /// <summary>
    /// The recoil is deepest at a quarter of 0.4 seconds, or 0.1. Its 0.13 backwards is not scaled
    /// by height, so small and tall beasts are pushed equally far.
    /// </summary>
    public MotionClip Flinch => field ??= ClipBuilder.Once("Flinch", 0.4f)
        .Key(0.25f, [Shift(Body, z: -0.13f), (Body, -4, 0, 7), (Neck, -20, 18, 0), (Tail, -25),
            .. Both((ForeR, -12), (HindR, -10))]);

    /// <summary>Ends lying on its side.</summary>
    public MotionClip Death => field ??= ClipBuilder.Once("Death", 0.9f)
        .Key(0.25f, (Body, -12), (Neck, -28), (ForeR, -30), (ForeShinR, 50))
        .Key(0.7f, [Shift(Body, x: -0.1f, y: 0.22f - height), (Body, 0, 0, 92), .. Both((ForeR, -15), (HindR, 12))])
        .Key(1, [Shift(Body, x: -0.1f, y: 0.2f - height), (Body, 0, 0, 86), (Neck, 24), .. Both((ForeShinR, 35), (HindShinR, 28)),
            (ForeR, -28), (HindR, 20)]);
}
