/*
 * Defines the animator graphs for the spinner, the transaction's sign and the toast, and builds
 * their clips in code. The clips address the moving child by the name in Target, so a scene object
 * has to bear that name to be animated. Triggers fired by the components change the state, and the
 * first state is where a graph starts.
 */
namespace Vorlesk.Content;

/// <summary>The little animations of the wallet's windows.</summary>
static class Web3Motion
{
    /// <summary>The name of the animator's child that moves.</summary>
    public const string Target = "Moving part";

    public static AnimatorGraph Spin { get; } = new GraphBuilder("Spin").State(Turning);

    /// <summary>A transaction's sign turns while the chain works, and swells once when it has decided.</summary>
    public static AnimatorGraph Outcome { get; } = new GraphBuilder("Outcome")
        .State(Swelling("Still", 1)).FromAny(When.Fired(TransactionProcess.ExitTrigger))
        .State(Turning).FromAny(When.Fired(TransactionProcess.ProgressTrigger))
        .State(Swelling("Decided", 1.35f)).FromAny(When.Fired(TransactionProcess.CompleteTrigger));

    /// <summary>
    /// The toast fades in over 0.15 seconds, stays until 5.5 and is gone at 6. The clip ends at
    /// zero alpha, so no way back to Gone is needed.
    /// </summary>
    public static AnimatorGraph Toast { get; } = new GraphBuilder("Toast")
        .State(Fading("Gone", 1, Curve.Constant(0)))
        .State(Fading("Shown", 6, Curve.Linear((0, 0), (0.15f, 1), (5.5f, 1), (6, 0))))
        .FromAny(When.Fired(Zuvan.Toast.ShowTrigger)).Fade(0);

    /// <summary>
    /// Five keys, a quarter turn apart, run from 0 to -360 degrees. With keys at the ends only,
    /// both rotations would be the same and nothing would turn.
    /// </summary>
    static MotionClip Turning => new()
    {
        Name = "Turning",
        Length = 1,
        Loops = true,
        Bones = [new(Target, Rotation: new(Enumerable.Range(0, 5).Select(i => (i / 4f, Quaternion.Euler(0, 0, -90 * i)))))],
    };

    /// <summary>
    /// The single rotation key sets the sign upright again after Turning. With a largest scale of 1
    /// the clip stands still, and with 1.35 it swells and shrinks back within 0.4 seconds.
    /// </summary>
    static MotionClip Swelling(string name, float largest) => new()
    {
        Name = name,
        Length = 0.4f,
        Bones =
        [
            new(Target,
                Rotation: new((0, Quaternion.Identity)),
                Scale: new((0, Vector3.One), (0.2f, new(largest)), (0.4f, Vector3.One))),
        ],
    };

    static MotionClip Fading(string name, float seconds, Curve alpha) =>
        new() { Name = name, Length = seconds, Values = [new(Target, AnimatedValue.Alpha, alpha)] };
}
