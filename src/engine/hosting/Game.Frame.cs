namespace Zuvan.Engine;

/// <summary>The points of a frame at which the engine's own systems run, in order.</summary>
public enum FramePhase
{
    /// <summary>The UI handles this frame's input, after the raw pass.</summary>
    Interface,

    /// <summary>Pointer events go to colliders.</summary>
    Pointer,

    /// <summary>After each fixed step's component callbacks.</summary>
    FixedStep,

    /// <summary>After updates and routines have moved things.</summary>
    Triggers,

    /// <summary>Before late updates.</summary>
    Animation,

    /// <summary>After late updates: particles, trails, sound.</summary>
    Effects,

    /// <summary>Last before the host draws.</summary>
    Layout,
}

public sealed partial class Game
{
    readonly Signal[] systems = [.. Enum.GetValues<FramePhase>().Select(_ => new Signal())];

    public bool InFrame { get; private set; }

    /// <summary>Runs a system in every frame from now on. Systems call this when their per-game state is first made.</summary>
    public void Schedule(FramePhase phase, Action system) => systems[(int)phase].Add(system);

    /// <summary>Runs one frame, up to but not including drawing.</summary>
    public void RunFrame(float elapsedSeconds)
    {
        RequireMainThread();
        if (InFrame)
            throw new InvalidOperationException("A frame cannot start inside another.");
        InFrame = true;
        try
        {
            Time.Advance(elapsedSeconds);
            RunInput();
            RunUpdates();
            FinishFrame();
        }
        finally
        {
            InFrame = false;
        }
    }

    void RunInput()
    {
        World.RunStarts();
        Input.BeginFrame(InputQueue);
        Run(FramePhase.Interface);
        Run(FramePhase.Pointer);
        context.RunPosted();
        World.RunStarts();
    }

    void RunUpdates()
    {
        while (Time.BeginFixedStep())
        {
            World.FixedUpdates.Run();
            Run(FramePhase.FixedStep);
        }

        World.RunStarts();
        World.Updates.Run();
        World.RunStarts();
        Routines.Resume(Time, endOfFrame: false);
        Run(FramePhase.Triggers);
        Run(FramePhase.Animation);
        World.RunStarts();
        World.LateUpdates.Run();
        Run(FramePhase.Effects);
    }

    void FinishFrame()
    {
        Routines.Resume(Time, endOfFrame: true);
        World.RunDestroys(Time.Now);
        World.Loader.Advance();
        World.RunStarts();
        Run(FramePhase.Layout);
    }

    void Run(FramePhase phase) => systems[(int)phase].RaiseGuarded();
}
