/*
 * Checks how queued input is spread over frames. Tests queue events on Host.Input, and each Step
 * takes only as many as a frame can show without hiding one, leaving the rest for later frames.
 * Input is then read as game code would read it.
 */
namespace Zuvan.Engine.Tests;

public sealed class InputTests : GameTest
{
    [Fact]
    public void EveryTapIsAPressAndAReleaseHoweverManyComeInOneFrame()
    {
        int raw = 0, presses = 0, releases = 0;
        Input.RawPress.Add(_ => raw++);
        for (int i = 0; i < 5; i++)
            Host.Input.Tap(Key.E);

        // WasPressed can report just one press per frame, so five taps need at least five frames;
        // ten leave room for the releases.
        for (int i = 0; i < 10; i++)
        {
            Step();
            presses += Input.WasPressed(Key.E) ? 1 : 0;
            releases += Input.WasReleased(Key.E) ? 1 : 0;
        }

        Assert.Equal((5, 5, 5, false), (raw, presses, releases, Input.IsHeld(Key.E)));
    }

    [Theory]
    [InlineData(Key.Return, Key.H)]
    [InlineData(Key.Escape, Key.H)]
    [InlineData(Key.H, Key.Mouse0)]
    public void AKeyIsSeenByItselfBeforeThePressThatMayBeForAnotherField(Key first, Key next)
    {
        Host.Input.Tap(first);
        Host.Input.Tap(next);

        Step();
        Assert.Equal((true, false), (Input.WasPressed(first), Input.WasPressed(next)));
        Step();
        Assert.True(Input.WasPressed(next));
    }

    [Fact]
    public void AClickIsSeenWhereItHappenedThoughThePointerMovedOn()
    {
        Host.Input.MovePointer(new(10, 20));
        Host.Input.Tap(Key.Mouse0);
        Host.Input.MovePointer(new(40, 10));
        Host.Input.Scroll(2);

        Step();
        Assert.Equal((true, new Vector2(10, 20)), (Input.WasPressed(Key.Mouse0), Input.Pointer));
        Step();
        // The move and the scroll waited for the frame after the click. A move of (30, -10) reads
        // as (3, -1) and a scroll of 2 as 0.2, so both are scaled by a tenth.
        Assert.Equal((3, -1, 0.2f), (Input.Axis("Mouse X"), Input.Axis("Mouse Y"), Input.Axis("Mouse ScrollWheel")));
        Step();
        Assert.Equal(0, Input.Axis("Mouse X"));
    }

    [Theory]
    [InlineData(0.4f, 0, 0, true)]
    [InlineData(0.6f, 0, 0, false)]
    [InlineData(0.1f, 4, -4, true)]
    [InlineData(0.1f, 4, 4, false)]
    [InlineData(0.1f, 20, -20, false)]
    public void AClickIsShortAndNoDragEvenOfALockedPointer(float seconds, float motion, float nextMotion, bool isClick)
    {
        // Motion before the press, here 50, must not count towards a drag.
        Host.Input.MovePointer(new(10, 10), new(50, 0));
        Host.Input.Press(Key.Mouse1);
        Step();
        Host.Input.MovePointer(new(10, 10), new(motion, 0));
        // The pointer stays at (10, 10) as when locked, so only motion can reveal a drag. What
        // counts is the farthest point reached: 4 and back is a click, 4 + 4 = 8 is not, and
        // neither is 20 and back, though it ends where it began.
        Host.Input.MovePointer(new(10, 10), new(nextMotion, 0));
        Host.StepSeconds(seconds);
        Host.Input.Release(Key.Mouse1);
        Step();
        Assert.Equal(isClick, Input.WasClicked(Key.Mouse1));
        Step();
        Assert.False(Input.WasClicked(Key.Mouse1));
    }

    [Fact]
    public void LosingTheFocusReleasesKeysAndIsAnnouncedAndFramesGoOn()
    {
        var trace = new Trace();
        trace.Probed("a").Spawn();
        Host.Input.Press(Key.W);
        Step();
        trace.Clear();

        Host.Input.SetFocus(false);
        Step();

        Assert.Equal((false, true), (Input.IsHeld(Key.W), Input.WasReleased(Key.W)));
        trace.Was("a.blur a.update a.late");
    }

    [Fact]
    public void OnlyTheFirstFingerActsAsTheMouse()
    {
        Host.Input.Touch(0, TouchPhase.Began, new(5, 5));
        Host.Input.Touch(1, TouchPhase.Began, new(9, 9));
        // The second finger lifts before any frame has run, yet its beginning is shown first and
        // its end a frame later, with the movement of 3 between them.
        Host.Input.Touch(1, TouchPhase.Ended, new(9, 12));

        Step();
        Assert.Equal([TouchPhase.Began, TouchPhase.Began], Input.Touches.ToArray().Select(touch => touch.Phase));
        Step();
        Assert.Equal(
            [new(0, TouchPhase.Resting, new(5, 5), default), new(1, TouchPhase.Ended, new(9, 12), new(0, 3))],
            Input.Touches.ToArray());
        Assert.Equal((true, new Vector2(5, 5)), (Input.IsHeld(Key.Mouse0), Input.Pointer));
    }
}
