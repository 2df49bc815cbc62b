using Dornwix;

namespace Vorlesk.Content;

/// <summary>How a panel of the options window comes and goes: it fades, and grows the last bit into its place.</summary>
static class PanelMotion
{
    /// <summary>The name of the animator's child that moves.</summary>
    public const string Target = "Moving part";

    const float Seconds = 0.12f;

    static readonly AnimatedValue takesPointer =
        AnimatedValue.Of<CanvasGroup>(group => group.BlocksPointer ? 1 : 0, (group, on) => group.BlocksPointer = on > 0.5f);

    public static AnimatorGraph Graph { get; } = new GraphBuilder("Panel")
        .State(Pose("Closed", presence: 0, scale: 0.97f))
        .While(When.On(UGUIGameOptions.OpenParameter), Pose("Open", presence: 1, scale: 1)).Fade(Seconds, fadeOut: 0);

    static MotionClip Pose(string name, float presence, float scale) => new()
    {
        Name = name,
        Length = Seconds,
        Bones = [new(Target, Scale: new((0, new Vector3(scale))))],
        Values =
        [
            new(Target, AnimatedValue.Alpha, Curve.Constant(presence)),
            new(Target, takesPointer, Curve.Constant(presence)),
        ],
    };
}
