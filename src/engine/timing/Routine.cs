namespace Zuvan.Engine;

/// <summary>Work that a component spreads over frames. It dies when the component's object is deactivated or destroyed.</summary>
[Shared]
public sealed class Routine
{
    readonly Component owner;
    readonly int generation;
    readonly IEnumerator<Wait> steps;
    Wait wait;
    double dueAt;
    int waitingSinceFrame;
    int resumedInFrame = -1;
    bool ended;

    internal Routine(Component owner, IEnumerator<Wait> steps)
    {
        this.owner = owner;
        this.steps = steps;
        generation = owner.RoutineGeneration;
    }

    public bool IsDone => ended || generation != owner.RoutineGeneration;

    /// <summary>Ends the routine at its current wait. Called from inside, the routine runs on to its next one.</summary>
    public void Stop() => ended = true;

    internal void ResumeIfDue(GameTime time, bool endOfFrame)
    {
        if (IsDone || resumedInFrame == time.Frame || endOfFrame != (wait.Kind == WaitKind.EndOfFrame))
            return;
        if (!endOfFrame && (waitingSinceFrame == time.Frame || !WaitIsOver(time)))
            return;
        resumedInFrame = time.Frame;
        RunToNextWait(time);
    }

    /// <summary>Steps that do the work now, and again after each interval. An exception ends only that round.</summary>
    public static IEnumerator<Wait> Every(float seconds, Action work)
    {
        while (true)
        {
            try
            {
                work();
            }
            catch (Exception e)
            {
                Log.Exception(e, work.Target as Component);
            }

            yield return Wait.Seconds(seconds);
        }
    }

    internal void RunToNextWait(GameTime time)
    {
        try
        {
            if (!steps.MoveNext())
            {
                ended = true;
                return;
            }

            wait = steps.Current;
            waitingSinceFrame = time.Frame;
            dueAt = wait.Length + (wait.Kind == WaitKind.RealTime ? time.Real : time.Now);
        }
        catch (Exception e)
        {
            Fail(e);
        }
    }

    bool WaitIsOver(GameTime time)
    {
        try
        {
            return wait.Kind switch
            {
                WaitKind.GameTime => time.Now >= dueAt,
                WaitKind.RealTime => time.Real >= dueAt,
                WaitKind.Condition => wait.Condition!(),
                _ => true,
            };
        }
        catch (Exception e)
        {
            Fail(e);
            return false;
        }
    }

    void Fail(Exception e)
    {
        ended = true;
        Log.Exception(e, owner);
    }
}

sealed class RoutineRunner
{
    readonly List<Routine> routines = [];

    public void Add(Routine routine) => routines.Add(routine);

    public void Resume(GameTime time, bool endOfFrame)
    {
        // Routines started during the pass wait for the next one.
        for (int i = 0, count = routines.Count; i < count; i++)
            routines[i].ResumeIfDue(time, endOfFrame);
        if (endOfFrame)
            routines.RemoveAll(static routine => routine.IsDone);
    }
}
