using System.Runtime.ExceptionServices;

namespace Zuvan;

/// <summary>
/// Reads lists whose entries stand for themselves: a bad one is left out, with a line in the log, and costs no other.
/// </summary>
public static class ListReading
{
    /// <summary>A list in which nothing can be read fails as a whole, so that what was known before can stay.</summary>
    public static List<TRead> ReadEach<T, TRead>(this IEnumerable<T> entries, Func<T, TRead> read)
    {
        List<TRead> good = [];
        List<(T Entry, Exception Fault)> bad = Try(entries, entry => good.Add(read(entry)));
        if (good.Count == 0 && bad is [var first, ..])
            ExceptionDispatchInfo.Throw(first.Fault);
        Report(bad);
        return good;
    }

    /// <summary>For what has been emptied already.</summary>
    public static void HandleEach<T>(this IEnumerable<T> entries, Action<T> handle) => Report(Try(entries, handle));

    static List<(T Entry, Exception Fault)> Try<T>(IEnumerable<T> entries, Action<T> handle)
    {
        List<(T, Exception)> bad = [];
        foreach (T entry in entries)
        {
            try
            {
                handle(entry);
            }
            catch (Exception fault)
            {
                bad.Add((entry, fault));
            }
        }

        return bad;
    }

    static void Report<T>(List<(T Entry, Exception Fault)> bad) =>
        bad.ForEach(each => ZuvanLogger.LogError($"{each.Entry} cannot be read: {each.Fault.Message}"));
}
