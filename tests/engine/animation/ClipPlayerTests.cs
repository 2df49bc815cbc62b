/*
 * Plays clips by name or directly on a ClipPlayer, without a graph, and reads the effect from
 * bones and cues. The cases cover repeated requests, reversal, extreme speed and one player below
 * another.
 */
namespace Zuvan.Engine.Tests;

public sealed class ClipPlayerTests : AnimationTest
{
    [Fact]
    public void AClipAskedForEveryFrameFadesInOnceAndStartsAgainOnlyAfterAPause()
    {
        ClipPlayer player =
            Figure.Add(new ClipPlayer { DefaultClip = Slide("Idle", 0, 0), Clips = [Slide("Wave", 8, 8, cues: 0.5f)] });
        Step();

        List<float> shown = [];
        for (int i = 0; i < 20; i++)
        {
            // Asked for on each frame, the clip neither restarts its fade (4 is halfway, then 8)
            // nor begins again after its end, although 20 steps are 2.5 seconds. The unknown name
            // is ignored.
            player.CrossFade("Wave", 0.25f);
            player.CrossFade("No such");
            Step();
            shown.Add(X("Arm"));
        }

        Assert.Equal([4, 8, 8], shown[..3]);
        Assert.Single(Cues);
        Assert.False(player.IsPlaying);

        // One frame without a request is the pause that lets the clip start anew.
        Step();
        player.Play("Wave");
        Step(8);
        Assert.Equal(2, Cues.Count);
    }

    [Fact]
    public void AClampedClipTurnsBackFromItsEnd()
    {
        MotionClip jump = Slide("Jump", 0, 8, loops: true);
        ClipPlayer player = Figure.Add<ClipPlayer>();
        Step();
        // The clip was made as a loop; the player's setting overrides that.
        player.SetLoops(jump, false);
        player.Play(jump);

        Step(12);
        Assert.Equal(8, X("Leg"));
        // The time stopped at 1 and did not run on to 1.5. One step at -2 goes back by 0.25, and
        // 0.75 of 8 is 6.
        player.SetSpeed(jump, -2);
        Step();
        Assert.Equal(6, X("Leg"));
    }

    [Fact]
    public void NoSpeedMakesALoopSendEventsWithoutEnd()
    {
        // At this speed a step spans far more rounds than could be gone through one by one, so the
        // events sent per step have to be bounded.
        Figure.Add(new ClipPlayer { Speed = 1e30f }).Play(Slide("Run", 0, 8, loops: true, cues: 0.5f));
        Step(2);
        Assert.InRange(Cues.Count, 1, 1000);
    }

    [Fact]
    public void AMountDoesNotMoveItsRidersBones()
    {
        var horse = SceneObject.Create("Horse");
        // The rider's own player is what keeps the horse's clip away from the Leg below it.
        Figure.Add<ClipPlayer>();
        Figure.SetParent(horse);

        horse.Add<ClipPlayer>().Play(Slide("Trot", 8, 8));
        Step();

        Assert.Equal(0, X("Leg"));
    }
}
