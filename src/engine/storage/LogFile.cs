namespace Zuvan.Engine;

/// <summary>
/// Writes log lines to a file as they come. At each start, and whenever it has grown large, the file becomes the
/// previous one, so the two never fill the disk. While another program holds either of them, it writes to a file with a
/// number in its name.
/// </summary>
public sealed class LogFile : IDisposable
{
    const long LargestSize = 8 << 20;
    const int Names = 3;

    readonly Lock gate = new();
    readonly string path;
    StreamWriter? writer;

    /// <exception cref="IOException">No such file can be made.</exception>
    public LogFile(string path)
    {
        this.path = path;
        StartAfresh();
    }

    /// <summary>A listener for <see cref="Log.Listen"/>. A full disk ends the file, never the game.</summary>
    public void Write(LogLine line)
    {
        lock (gate)
        {
            try
            {
                if (writer?.BaseStream.Position > LargestSize)
                    StartAfresh();
                writer?.WriteLine($"{DateTime.Now:yyyy-MM-dd HH:mm:ss.fff} {line.Stream,-7} {line.Text}");
            }
            catch (Exception e) when (e is IOException or UnauthorizedAccessException)
            {
                writer = null;
            }
        }
    }

    public void Dispose()
    {
        lock (gate)
        {
            writer?.Dispose();
            writer = null;
        }
    }

    static StreamWriter Open(string path)
    {
        if (File.Exists(path))
            File.Move(path, WithMark(path, "previous"), overwrite: true);

        // A second copy of the game may move this file aside while it is open.
        var file = new FileStream(path, FileMode.Create, FileAccess.Write, FileShare.Read | FileShare.Delete);
        return new StreamWriter(file) { AutoFlush = true };
    }

    static string WithMark(string path, string mark) => Path.ChangeExtension(path, $".{mark}{Path.GetExtension(path)}");

    void StartAfresh()
    {
        writer?.Dispose();
        writer = null;
        for (int number = 1; writer is null; number++)
        {
            try
            {
                writer = Open(number == 1 ? path : WithMark(path, $"{number}"));
            }
            catch (Exception e) when (number < Names && e is IOException or UnauthorizedAccessException)
            {
                // The next name may be free.
            }
        }
    }
}
