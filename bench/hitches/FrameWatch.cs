using System.Diagnostics;
using Zuvan.Desktop;

namespace Vorlesk.Bench;

/// <summary>
/// Shows a headless game as a window would: it draws each frame and holds a player's frame rate. It notes the frames that a player
/// feels, but for those behind a loading screen, and tells on standard error what went on in them.
/// </summary>
sealed class FrameWatch
{
    const double LongMilliseconds = 50;
    const int MostTold = 20;

    readonly HeadlessHost host;
    readonly OffscreenView view;
    readonly Journal journal;
    readonly List<LongFrame> longFrames = [];
    string? step;
    Effort before, inStep;
    long due, began;

    public FrameWatch(HeadlessHost host, OffscreenView view, Journal journal)
    {
        (this.host, this.view, this.journal) = (host, view, journal);
        host.BeforeFrame += Begin;
        host.AfterFrame += End;
    }

    /// <summary>Of game time, in frames that count. None do before the first step.</summary>
    public float SecondsPlayed { get; private set; }

    public int LongFrames => longFrames.Count;

    /// <summary>Plays a named part, and tells what all of it took. That is much the same in every run, whatever the times are.</summary>
    public void Follow(string name, Action play)
    {
        float start = SecondsPlayed;
        int earlier = LongFrames;
        inStep = Effort.None;
        step = name;
        play();
        Console.Error.WriteLine($"{SecondsPlayed - start:0} s {name}, {LongFrames - earlier} long frames: {inStep}");
    }

    public void TellLongest()
    {
        foreach (LongFrame frame in longFrames.OrderByDescending(frame => frame.Milliseconds).Take(MostTold))
            Console.Error.WriteLine(frame);
    }

    // As in the window, a late frame does not hurry those after it.
    void Begin()
    {
        due += (long)(host.FrameSeconds * Stopwatch.Frequency);
        long now = Stopwatch.GetTimestamp();
        if (due > now)
            Thread.Sleep(Stopwatch.GetElapsedTime(now, due));
        else
            due = now;
        before = Effort.SoFar;
        began = Stopwatch.GetTimestamp();
    }

    void End()
    {
        double untilDrawing = Stopwatch.GetElapsedTime(began).TotalMilliseconds;
        view.Draw();
        double whole = Stopwatch.GetElapsedTime(began).TotalMilliseconds;
        if (step is null || Hands.IsLoading)
            return;
        SecondsPlayed += host.FrameSeconds;
        Effort effort = Effort.SoFar - before;
        inStep += effort;
        if (whole > LongMilliseconds)
            longFrames.Add(new(whole, untilDrawing, SecondsPlayed, $"{step}, {journal.Last}", effort));
    }

    sealed record LongFrame(double Milliseconds, double UntilDrawing, float At, string Doing, Effort Effort)
    {
        public override string ToString() =>
            $"{Milliseconds:0} ms, {UntilDrawing:0} of them before drawing, {At:0.0} s in, {Doing}: {Effort}";
    }
}
