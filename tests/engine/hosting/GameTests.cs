/*
 * Checks what a running game guarantees across threads, frames and restarts: number formatting,
 * per-game static state, thread checks, awaits and the order of teardown. Tests restart the game
 * to see what is lost or called, and use OnAnotherThread to run work off the main thread while
 * that thread waits.
 */
using System.Globalization;

namespace Zuvan.Engine.Tests;

public sealed class GameTests : GameTest
{
    static readonly GameLocal<int> counter = new();

    [Fact]
    public void NumbersHaveAPointOnEveryThreadUnderACommaLocale()
    {
        Host.Dispose();
        CultureInfo.CurrentCulture =
            new CultureInfo("de-DE") { NumberFormat = { NumberDecimalSeparator = ",", NumberGroupSeparator = "." } };
        // Proves that the comma culture is in force before the restart, without which the later
        // checks would show nothing.
        Assert.Equal("1,5", $"{1.5f}");
        RestartGame();

        Assert.Equal("1.5 2.25", Format());
        Assert.Equal("1.5 2.25", OnAnotherThread(Format));

        // Parsing is checked too: with a point as group separator, "2.25" would read as 225.
        static string Format() => $"{1.5f} {float.Parse("2.25")}";
    }

    [Fact]
    public void StaticStateFollowsItsGameToOtherThreadsAndGoesWithIt()
    {
        counter.Value = 7;
        Assert.Equal(7, OnAnotherThread(() => counter.Value));

        RestartGame();
        Assert.Equal(0, counter.Value);
    }

    [Fact]
    public void ObjectsRefuseOtherThreads()
    {
        SceneObject live = SceneObject.Create("Live");

        // The exception is recorded inside the other thread, since one that escaped would end the
        // process. If nothing is thrown the message is null and the assertion fails.
        Assert.All(
            new Action[] { () => live.Position = Vector3.One, () => live.Destroy(), () => SceneObject.Create("Stray") },
            misuse => Assert.Contains("main thread", OnAnotherThread(() => Record.Exception(misuse))?.Message));
    }

    [Fact]
    public void AnAwaitResumesOnTheMainThreadInALaterFrameAndMayNeverResume()
    {
        Awaiter answered = Spawn<Awaiter>();
        // This one is never answered, so its await is still pending when the game ends.
        Spawn<Awaiter>();

        OnAnotherThread(answered.answer.TrySetResult);
        Assert.False(answered.resumedOnMainThread);
        Step();
        Assert.True(answered.resumedOnMainThread);
    }

    [Fact]
    public void QuittingTellsEveryoneAndThenTearsDownTheSceneBeforeWhatPersists()
    {
        var trace = new Trace();
        trace.Probed("kept").Spawn().KeepAcrossScenes();
        trace.Probed("scene").Spawn();
        trace.Clear();

        RestartGame();

        trace.Was("kept.quit scene.quit scene.disable scene.destroy kept.disable kept.destroy");
    }

    /// <summary>
    /// Blocks the caller until the work is done, so work that waits for a later frame would
    /// deadlock.
    /// </summary>
    static T OnAnotherThread<T>(Func<T> work)
    {
        T result = default!;
        var thread = new Thread(() => result = work());
        thread.Start();
        thread.Join();
        return result;
    }

    sealed class Awaiter : Component
    {
        public readonly TaskCompletionSource answer = new();
        public bool resumedOnMainThread;

        protected override async void OnCreate()
        {
            await answer.Task;
            resumedOnMainThread = Game.Current.OnMainThread;
        }
    }
}
