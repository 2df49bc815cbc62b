namespace Zuvan;

/// <summary>
/// A background thread for a loop that blocks on the network. Its failure is logged rather than ending the process.
/// </summary>
[Shared]
public sealed class NetworkThread
{
    // A loop ends as soon as its socket is closed. This only keeps one that is stuck from hanging its owner.
    static readonly TimeSpan longestJoin = TimeSpan.FromSeconds(2);

    readonly Thread thread;

    NetworkThread(Thread thread) => this.thread = thread;

    public static NetworkThread Start(string name, Action loop)
    {
        var thread = new Thread(() => RunGuarded(name, loop)) { Name = name, IsBackground = true };
        thread.Start();
        return new(thread);
    }

    /// <summary>Waits for the loop to end, once it has been told to. Does nothing on the thread itself.</summary>
    public void Join()
    {
        if (thread != Thread.CurrentThread)
            thread.Join(longestJoin);
    }

    static void RunGuarded(string name, Action loop)
    {
        try
        {
            loop();
        }
        catch (Exception e)
        {
            Log.Exception(e, name);
        }
    }
}
