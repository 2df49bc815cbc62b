/*
 * Checks when routines resume, what ends them and which clock their waits follow. The tests start
 * a routine, step the game and compare the trace. A check with trace.Was also uses up the entries,
 * so the next one lists just what came after it.
 */
namespace Zuvan.Engine.Tests;

public sealed class RoutineTests : GameTest
{
    readonly Trace trace = new();

    [Fact]
    public void ARoutineRunsToItsFirstWaitAtOnceAndThenBetweenUpdatesAndLateUpdates()
    {
        Probe probe = trace.Probed("a").Spawn().Require<Probe>();
        trace.Clear();

        probe.StartRoutine(Steps(Wait.Frame, Wait.Seconds(0), Wait.EndOfFrame));
        trace.Was("0");
        Step(3);
        // The frame wait and the zero-second wait each end in the next frame, between update and
        // late update. The end-of-frame wait begins during the second frame, yet ends only after
        // the late update of the third.
        trace.Was("a.start a.update 1 a.late a.update 2 a.late a.update a.late 3");
    }

    [Fact]
    public void RepeatedWorkGoesOnAfterARoundThatFails()
    {
        Probe probe = trace.Probed("a").Spawn().Require<Probe>();
        int rounds = 0;

        // The first round runs at once, so rounds fall at 0, 1, 2 and 3 seconds and 3.5 seconds
        // hold four. The second one throws.
        probe.StartRoutine(Routine.Every(1, () => ArgumentOutOfRangeException.ThrowIfEqual(++rounds, 2)));
        StepSeconds(3.5f);

        Assert.Equal(4, rounds);
        Logged.ExpectError(nameof(rounds));
    }

    [Theory]
    [InlineData("handle")]
    [InlineData("all")]
    [InlineData("deactivate")]
    [InlineData("destroy")]
    public void ARoutineStoppedFromInsideRunsOnlyToItsNextWait(string how)
    {
        Idle owner = Spawn<Idle>();
        Routine? routine = null;
        routine = owner.StartRoutine(StopsItself());
        // This routine has another owner, so it must go on: it writes 0 at once and 1 after the
        // other has stopped.
        Spawn<Idle>().StartRoutine(Steps(Wait.Frame));

        Step(3);

        trace.Was("0 stopped 1");
        Assert.True(routine.IsDone);

        IEnumerator<Wait> StopsItself()
        {
            yield return Wait.Frame;
            Action stop = how switch
            {
                "handle" => routine!.Stop,
                "all" => owner.StopRoutines,
                "deactivate" => () =>
                {
                    owner.Owner.Active = false;
                    owner.Owner.Active = true;
                }
                ,
                _ => owner.DestroyNow,
            };
            stop();
            trace.Add("stopped");
            yield return Wait.Frame;
            trace.Add("too far");
        }
    }

    [Fact]
    public void AWaitCanBeReusedAndOnlyRealTimePassesWhileTheGameIsPaused()
    {
        Wait second = Wait.Seconds(1);
        Spawn<Idle>(idle => idle.Enabled = false).StartRoutine(Steps(second, second, Wait.RealSeconds(1), second));

        StepSeconds(1.5f);
        trace.Was("0 1");
        StepSeconds(0.7f);
        trace.Was("2");
        Clock.Scale = 0;
        // The real second runs out, but the last wait counts game time, which stands still, so no
        // 4 appears.
        StepSeconds(5);
        trace.Was("3");
    }

    IEnumerator<Wait> Steps(params Wait[] waits)
    {
        trace.Add("0");
        for (int i = 0; i < waits.Length; i++)
        {
            yield return waits[i];
            trace.Add($"{i + 1}");
        }
    }

    sealed class Idle : Component;
}
