namespace Vorlesk;

/// <summary>All of the log goes to client.log, and only the errors and the start-up notices to the terminal.</summary>
public sealed class ProgramLog : IDisposable
{
    const string FileName = "client.log";

    readonly LogFile file;
    readonly TextWriter notices;
    readonly TextWriter errors;

    /// <exception cref="StartupException">The data folder cannot be written to.</exception>
    public ProgramLog(string dataFolder, TextWriter notices, TextWriter errors)
    {
        this.notices = notices;
        this.errors = errors;
        try
        {
            Directory.CreateDirectory(dataFolder);
            file = new LogFile(Path.Combine(dataFolder, FileName));
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            throw new StartupException($"Cannot write to the data folder {dataFolder}: {e.Message}");
        }

        AppDomain.CurrentDomain.UnhandledException += OnUnhandled;
    }

    /// <summary>A listener for <see cref="Log.Listen"/>.</summary>
    public void Write(LogLine line)
    {
        file.Write(line);
        if (line.Stream == LogStream.Error)
            Tell(errors, line.Text);
    }

    /// <summary>What whoever started the program needs to know.</summary>
    public void Notice(string text)
    {
        file.Write(new(LogStream.Plain, text));
        Tell(notices, text);
    }

    /// <summary>Only to the file: whoever ends the program tells the terminal.</summary>
    public void WriteFatal(object exception) => file.Write(new(LogStream.Error, $"The program ends: {exception}"));

    public void Dispose()
    {
        AppDomain.CurrentDomain.UnhandledException -= OnUnhandled;
        file.Dispose();
    }

    static void Tell(TextWriter terminal, string text)
    {
        try
        {
            terminal.WriteLine(text);
        }
        catch (IOException)
        {
            // The terminal has been closed, and the game plays on.
        }
    }

    // For the other threads, whose exceptions never pass through the main method.
    void OnUnhandled(object sender, UnhandledExceptionEventArgs unhandled) => WriteFatal(unhandled.ExceptionObject);
}
