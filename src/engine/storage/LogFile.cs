namespace Zuvan.Engine;

/// <summary>
/// Writes log lines to a file as they come. At each start, and whenever it has grown large, the file becomes the
/// previous one, so the two never fill the disk.
/// </summary>
public sealed class LogFile : IDisposable
{
    const long LargestSize = 8 << 20;

    readonly Lock gate = new();
    readonly string path;
    StreamWriter? writer;

    /// <exception cref="IOException">The file cannot be made.</exception>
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

    void StartAfresh()
    {
        writer?.Dispose();
        if (File.Exists(path))
        {
            string previous = Path.ChangeExtension(path, ".previous" + Path.GetExtension(path));
            File.Move(path, previous, overwrite: true);
        }

        // A second copy of the game may move this file aside while it is open.
        writer = new StreamWriter(new FileStream(path, FileMode.Create, FileAccess.Write, FileShare.Read | FileShare.Delete));
        writer.AutoFlush = true;
    }
}
