/*
 * Drops messages below a settable threshold, then joins each remaining one with its context into a
 * line for Log, where trace, debug and info share the plain stream.
 */
namespace Zuvan.Engine;

/// <summary>
/// The order matters: the threshold checks compare these values as numbers.
/// </summary>
public enum LogLevel
{
    Trace,
    Debug,
    Info,
    Warning,
    Error,
}

/// <summary>The game's log by levels, safe from any thread. A context is the object that the line is about.</summary>
public static class ZuvanLogger
{
    static readonly GameLocal<LogLevel> level = new(() => LogLevel.Debug);

    public static LogLevel logLevel
    {
        get => level.Value;
        set => level.Value = value;
    }

    public static bool isLogTrace => logLevel < LogLevel.Debug;

    /// <summary>
    /// True when the threshold is Debug or lower. With Info set, 2 &lt; 2 fails here, while
    /// isLogInfo passes with 2 &lt; 3.
    /// </summary>
    public static bool isLogDebug => logLevel < LogLevel.Info;

    public static bool isLogInfo => logLevel < LogLevel.Warning;

    public static bool isLogWarning => logLevel < LogLevel.Error;

    public static void LogTraceMessage(object? message, EngineObject? context = null)
    {
        if (isLogTrace)
            Log.Info("TRACE: " + Line(message, context));
    }

    public static void LogDebugMessage(object? message, EngineObject? context = null)
    {
        if (isLogDebug)
            Log.Info(Line(message, context));
    }

    public static void LogInfoMessage(object? message, EngineObject? context = null)
    {
        if (isLogInfo)
            Log.Info(Line(message, context));
    }

    public static void LogWarning(object? message, EngineObject? context = null)
    {
        if (isLogWarning)
            Log.Warning(Line(message, context));
    }

    /// <summary>
    /// Errors skip the threshold, so no level silences them.
    /// </summary>
    public static void LogError(object? message, EngineObject? context = null) => Log.Error(Line(message, context));

    /// <summary>
    /// Runs only after the level check, so a dropped message is never formatted. A null message
    /// gives empty text, or just the context in brackets after a space.
    /// </summary>
    static string Line(object? message, EngineObject? context) =>
        context is null ? message?.ToString() ?? "" : $"{message} ({context})";
}
