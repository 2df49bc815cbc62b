using System.Text;
using System.Text.Json;

namespace Zuvan.Engine;

/// <summary>
/// Texts, integers and floats by key. The file has one JSON array of key, type and value to a line, so damage costs only
/// the lines that it touches. Several copies of the game may share it: each sees its own values, and writes only what it has
/// changed itself. Safe from any thread.
/// </summary>
sealed class ValueFile : IDisposable
{
    // A crash costs no more than this, and a slider that is dragged does not write at every step.
    static readonly TimeSpan writeDelay = TimeSpan.FromSeconds(1);

    readonly Lock gate = new();

    // Taken first. The values can be read and changed while the disk is busy.
    readonly Lock writing = new();

    readonly OrderedDictionary<string, object> values = [];

    /// <summary>What has been set since the last flush; none for a deleted key.</summary>
    readonly OrderedDictionary<string, object?> changes = [];

    readonly string path;
    readonly bool ownerOnly;
    readonly ITimer? writer;
    bool writeIsDue;
    bool isDamaged;

    /// <summary>With a clock, it writes itself soon after a change.</summary>
    public ValueFile(string path, bool ownerOnly = false, TimeProvider? clock = null)
    {
        this.path = path;
        this.ownerOnly = ownerOnly;
        writer = clock?.CreateTimer(_ => Flush(), null, Timeout.InfiniteTimeSpan, Timeout.InfiniteTimeSpan);
        if (File.Exists(path))
            Load();
    }

    /// <summary>None for a missing key; setting none deletes it.</summary>
    public object? this[string key]
    {
        get
        {
            lock (gate)
                return values.GetValueOrDefault(key);
        }
        set
        {
            lock (gate)
            {
                if (Equals(values.GetValueOrDefault(key), value))
                    return;
                Put(values, key, value);
                changes[key] = value;
                if (!writeIsDue)
                    writer?.Change(writeDelay, Timeout.InfiniteTimeSpan);
                writeIsDue = true;
            }
        }
    }

    /// <summary>False, with an error in the log, when the file cannot be written; the next flush tries again.</summary>
    public bool Flush()
    {
        lock (writing)
        {
            if (TakeChanges() is not { } taken)
                return true;
            try
            {
                using IDisposable? others = FileLock.AwaitSaving(Path.GetDirectoryName(path)!);
                OrderedDictionary<string, object> stored = ReadPresent();
                foreach ((string key, object? value) in taken)
                    Put(stored, key, value);
                byte[] lines = Encoding.UTF8.GetBytes(string.Concat(stored.Select(entry => Format(entry.Key, entry.Value))));
                SafeFile.Write(path, stream => stream.Write(lines), ownerOnly);
                return true;
            }
            catch (Exception e) when (e is IOException or UnauthorizedAccessException)
            {
                lock (gate)
                {
                    // What has been set since is newer.
                    foreach ((string key, object? value) in taken)
                        changes.TryAdd(key, value);
                }

                Log.Error($"Cannot save {path}: {e.Message}");
                return false;
            }
        }
    }

    /// <summary>Takes over what other copies of the game have stored by now, under the keys that begin so.</summary>
    public void CatchUp(string prefix)
    {
        lock (writing)
        {
            try
            {
                OrderedDictionary<string, object> stored = ReadPresent();
                lock (gate)
                {
                    foreach (string key in values.Keys.Union(stored.Keys).ToList())
                    {
                        if (key.StartsWith(prefix, StringComparison.Ordinal) && !changes.ContainsKey(key))
                            Put(values, key, stored.GetValueOrDefault(key));
                    }
                }
            }
            catch (Exception e) when (e is IOException or UnauthorizedAccessException)
            {
                Log.Warning($"Cannot read {path}: {e.Message}");
            }
        }
    }

    public void Dispose()
    {
        writer?.Dispose();
        Flush();
    }

    static void Put(OrderedDictionary<string, object> entries, string key, object? value)
    {
        if (value is null)
            entries.Remove(key);
        else
            entries[key] = value;
    }

    static string Format(string key, object value) => JsonSerializer.Serialize<string[]>(value switch
    {
        int number => [key, "int", number.ToString()],
        float number => [key, "float", number.ToString()],
        _ => [key, "text", (string)value],
    }) + "\n";

    static (string Key, object Value)? Parse(string line)
    {
        try
        {
            return JsonSerializer.Deserialize<string?[]>(line) switch
            {
                [{ } key, "int", var text] when int.TryParse(text, out int number) => (key, number),
                [{ } key, "float", var text] when float.TryParse(text, out float number) => (key, number),
                [{ } key, "text", { } text] => (key, text),
                _ => null,
            };
        }
        catch (JsonException)
        {
            return null;
        }
    }

    /// <summary>None if there is nothing to write.</summary>
    KeyValuePair<string, object?>[]? TakeChanges()
    {
        lock (gate)
        {
            writeIsDue = false;
            if (changes.Count == 0 && !isDamaged)
                return null;
            KeyValuePair<string, object?>[] taken = [.. changes];
            changes.Clear();
            isDamaged = false;
            return taken;
        }
    }

    /// <summary>What the file holds now. In place of one that has gone, the values of this copy of the game.</summary>
    OrderedDictionary<string, object> ReadPresent()
    {
        if (File.Exists(path))
            return Read(out _);
        lock (gate)
            return new(values);
    }

    /// <summary>Whatever lines are sound.</summary>
    OrderedDictionary<string, object> Read(out bool isDamaged)
    {
        OrderedDictionary<string, object> stored = [];
        isDamaged = false;
        foreach (string line in HeldFile.Outlast(() => File.ReadAllLines(path)).Where(line => line.Length > 0))
        {
            if (Parse(line) is var (key, value))
                stored[key] = value;
            else
                isDamaged = true;
        }

        return stored;
    }

    void Load()
    {
        try
        {
            foreach ((string key, object value) in Read(out isDamaged))
                values[key] = value;
            if (isDamaged)
            {
                File.Copy(path, path + ".damaged", overwrite: true);
                Log.Error($"{path} is damaged. What could be read is kept, and there is a copy at {path}.damaged.");
            }
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Error($"Cannot read {path}: {e.Message}");
        }
    }
}
