/*
 * Builds the figure, clips and cue list that the animation tests share. Slide makes a clip whose X
 * offset tells its time and weight, X reads that offset back from a bone, and the recorder on the
 * figure collects the clip's events as text in Cues.
 */
namespace Zuvan.Engine.Tests;

/// <summary>A figure of three bones, and clips that are easy to read off it.</summary>
public abstract class AnimationTest : GameTest
{
    protected AnimationTest()
    {
        Figure =
            new SceneObject("Figure").With(new SceneObject("Leg"), new SceneObject("Spine").With(new SceneObject("Arm"))).Spawn();
        Cues = Figure.Add<CueRecorder>().Heard;
        // An eighth of a second is exact in binary, so eight steps make exactly one second and
        // tests can compare without tolerance.
        Host.FrameSeconds = 0.125f;
    }

    protected SceneObject Figure { get; }

    protected List<string> Cues { get; }

    /// <summary>A second of moving the leg and the arm along X.</summary>
    protected static MotionClip Slide(string name, float from, float to, bool loops = false, params float[] cues)
    {
        // The figure has no Tail, so every clip made here also shows that a track without a bone
        // does no harm.
        var keys = new Keys<Vector3>((0, Vector3.Right * from), (1, Vector3.Right * to));
        return new()
        {
            Name = name,
            Length = 1,
            Loops = loops,
            FromRest = true,
            Bones = [new("Leg", keys), new("Arm", keys), new("Tail", keys)],
            Events = [.. cues.Select(time => new ClipEvent(time, nameof(CueRecorder.Cue), $"{name} {time}"))],
        };
    }

    /// <summary>
    /// The bone must exist; an unknown name throws here.
    /// </summary>
    protected float X(string bone) => Figure.FindInTree(bone)!.LocalPosition.X;

    sealed class CueRecorder : Component
    {
        public List<string> Heard { get; } = [];

        public void Cue(string text) => Heard.Add(text);
    }
}
