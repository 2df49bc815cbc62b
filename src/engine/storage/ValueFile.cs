using System.Text;
using System.Text.Json;

namespace Zuvan.Engine;

/// <summary>
/// Texts, integers and floats by key. The file has one JSON array of key, type and value to a line, so damage costs only
/// the lines that it touches. Safe from any thread.
/// </summary>
sealed class ValueFile : IDisposable
{
    // A crash costs no more than this, and a slider that is dragged does not write at every step.
    static readonly TimeSpan writeDelay = TimeSpan.FromSeconds(1);

    readonly Lock gate = new();

    // Taken first. The values can be read and changed while the disk is busy.
    readonly Lock writing = new();

    readonly OrderedDictionary<string, object> values = [];
    readonly string path;
    readonly bool ownerOnly;
    readonly ITimer? writer;
    bool changed;
    bool writeIsDue;
    bool unreadable;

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
                if (value is null)
                    values.Remove(key);
                else
                    values[key] = value;
                changed = true;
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
            try
            {
                if (TakeChanges() is { } lines)
                    SafeFile.Write(path, stream => stream.Write(lines), ownerOnly);
                return true;
            }
            catch (Exception e) when (e is IOException or UnauthorizedAccessException)
            {
                lock (gate)
                    changed = true;
                Log.Error($"Cannot save {path}: {e.Message}");
                return false;
            }
        }
    }

    public void Dispose()
    {
        writer?.Dispose();
        Flush();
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

    /// <summary>The whole file as it should be; none if it is so already.</summary>
    byte[]? TakeChanges()
    {
        lock (gate)
        {
            writeIsDue = false;
            if (!changed)
                return null;
            if (unreadable)
                throw new IOException("It could not be read, and what it holds would be lost.");
            changed = false;
            return Encoding.UTF8.GetBytes(string.Concat(values.Select(entry => Format(entry.Key, entry.Value))));
        }
    }

    void Load()
    {
        try
        {
            foreach (string line in File.ReadLines(path).Where(line => line.Length > 0))
            {
                if (Parse(line) is var (key, value))
                    values[key] = value;
                else
                    changed = true;
            }

            if (changed)
            {
                File.Copy(path, path + ".damaged", overwrite: true);
                Log.Error($"{path} is damaged. What could be read is kept, and there is a copy at {path}.damaged.");
            }
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            unreadable = true;
            Log.Error($"Cannot read {path}: {e.Message}");
        }
    }
}
