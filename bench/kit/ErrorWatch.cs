namespace Vorlesk.Bench;

/// <summary>A figure of a game that has logged an error means nothing, so such a run fails.</summary>
sealed class ErrorWatch
{
    int count;

    public static ErrorWatch Shared { get; } = new();

    public int Count => count;

    /// <summary>A game without a window whose errors are shown and counted.</summary>
    public static HeadlessHost Headless(string dataFolder)
    {
        var host = new HeadlessHost(dataFolder);
        Log.Listen(Shared.Hear);
        return host;
    }

    public void Hear(LogLine line)
    {
        if (line.Stream != LogStream.Error)
            return;
        Interlocked.Increment(ref count);
        Console.Error.WriteLine(line.Text);
    }
}
