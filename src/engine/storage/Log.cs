namespace Zuvan.Engine;

public enum LogStream
{
    Plain,
    Warning,
    Error,
}

public readonly record struct LogLine(LogStream Stream, string Text, Exception? Exception = null);

/// <summary>The game's log, with three streams. Safe from any thread; listeners get one line at a time.</summary>
public static class Log
{
    static readonly GameLocal<List<Action<LogLine>>> listeners = new(() => []);

    public static void Info(string text) => Write(new(LogStream.Plain, text));

    public static void Warning(string text) => Write(new(LogStream.Warning, text));

    public static void Error(string text) => Write(new(LogStream.Error, text));

    public static void Exception(Exception exception, object? source = null) =>
        Write(new(LogStream.Error, source is null ? exception.ToString() : $"{source}: {exception}", exception));

    /// <summary>Until there is a listener, lines go to standard error.</summary>
    public static void Listen(Action<LogLine> listener)
    {
        var all = listeners.Value;
        lock (all)
            all.Add(listener);
    }

    static void Write(LogLine line)
    {
        var all = listeners.Value;
        lock (all)
        {
            if (all.Count == 0)
                Console.Error.WriteLine(line.Text);
            foreach (var listener in all)
                listener(line);
        }
    }
}
