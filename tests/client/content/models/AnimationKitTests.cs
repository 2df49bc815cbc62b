/*
 * Checks that keyed poses become a seamless mirrored clip, and that ordered conditions become a
 * state graph. The first test reads the finished clip's tracks at chosen seconds. The second
 * spawns an animator on the graph and walks it through a story in which each row builds on the
 * flags and clip time left by the rows before.
 */
using Vorlesk.Content;

namespace Zuvan.Tests;

public sealed class AnimationKitTests : GameTest
{
    [Fact]
    public void HalfAWalkIsMirroredIntoASeamlessLoopThatNeverOvershoots()
    {
        // Keys and events are placed by share of the clip's length: 0.1 of two seconds is 0.2 s,
        // and its mirrored twin comes half a length later, at 1.2 s.
        MotionClip walk = ClipBuilder.Loop("Walk", 2)
            .Stance(("ArmL", 0, 0, -10))
            .Key(0, ("LegL", 40), ("Hips", 0, 10, 0))
            .Key(0.25f, ("LegL", 38), BonePose.Shift("Hips", x: 0.1f))
            .Event(0.1f, "Step")
            .Mirror();

        Assert.Equal((40, 0), (Angles("LegL", 0).X, Angles("LegR", 0).X));
        Assert.Equal((0, 40), (Angles("LegL", 1).X, Angles("LegR", 1).X));
        Assert.Equal((350, 350), (Angles("Hips", 1).Y, Angles("ArmL", 1).Z));
        Assert.Equal(-0.1f, Track("Hips").Position!.At(1.5f).X, 1e-4f);
        Assert.Equal(Angles("LegL", 0), Angles("LegL", 2));
        Assert.All(Enumerable.Range(0, 100), i => Assert.InRange(Angles("LegL", i / 50f).X, 0, 40));
        Assert.Equal([0.2f, 1.2f], walk.Events.Select(cue => cue.Time));

        BoneTrack Track(string bone) => walk.Bones.Single(track => track.Bone == bone);

        // Angles read as 0 to 360, so -10 shows as 350 and a dip below zero would fall outside the
        // 0 to 40 range.
        Vector3 Angles(string bone, float time) => Vector3.Round(Track(bone).Rotation!.At(time).Angles);
    }

    [Fact]
    public void AStrikePlaysOutOnceAndYieldsOnlyToEarlierLines()
    {
        // Bite outlasts its flag: 0.6 s after it began it still plays, and by 1.2 s it has given
        // way to Snarl.
        AnimatorGraph graph = new GraphBuilder("Wolf")
            .State(ClipBuilder.Loop("Idle", 1))
            .While(When.On("Dead"), ClipBuilder.Once("Death", 1))
            .Once(When.On("Attack"), ClipBuilder.Once("Bite", 1)).Speed("castingMod")
            .While(When.On("Combat"), ClipBuilder.Loop("Snarl", 1));
        Animator wolf = Spawn<Animator>(animator => animator.Graph = graph);
        (string Flag, bool On, float Seconds, string Then)[] story =
        [
            ("Combat", true, 0.1f, "Snarl"), ("Attack", true, 0.1f, "Bite"), ("Attack", false, 0.5f, "Bite"),
            ("Attack", false, 0.6f, "Snarl"), ("Attack", true, 3, "Bite"), ("Dead", true, 3, "Death"),
            ("Attack", false, 0, "Death"), ("Combat", false, 0, "Death"), ("Dead", false, 0.1f, "Idle"),
        ];

        foreach (var (flag, on, seconds, then) in story)
        {
            wolf.SetBool(flag, on);
            StepSeconds(seconds);
            Assert.Equal(then, wolf.StateName());
        }
    }
}
