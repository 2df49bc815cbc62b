namespace Zuvan;

/// <summary>
/// Reads lists whose entries stand for themselves: a bad one is left out, with a line in the log, and costs no other.
/// </summary>
public static class ListReading
{
    public static List<TRead> ReadEach<T, TRead>(this IEnumerable<T> entries, Func<T, TRead> read)
    {
        List<TRead> good = [];
        entries.ReadEach(entry => good.Add(read(entry)));
        return good;
    }

    public static void ReadEach<T>(this IEnumerable<T> entries, Action<T> read)
    {
        foreach (T entry in entries)
            MessageGuard.Run(fault => $"{entry} cannot be read: {fault.Message}", () => read(entry));
    }
}
