using Zuvan;
using Zuvan.Desktop;

namespace Vorlesk;

static class Program
{
    const string LogFileName = "client.log";

    static int Main(string[] args)
    {
        try
        {
            if (Options.Parse(args) is { } options)
                Play(options);
            return 0;
        }
        catch (Exception e) when (e is StartupException or DesktopException)
        {
            Console.Error.WriteLine(e.Message);
            return 1;
        }
    }

    static void Play(Options options)
    {
        Deployment? deployment = options.DeploymentPath is { } path ? DeploymentFile.Read(path) : null;
        using var signals = new QuitSignals();
        using LogFile logFile = OpenLog(options.DataFolder);
        using var host = new DesktopHost(Wiring.Title, options.DataFolder, line =>
        {
            logFile.Write(line);
            (line.Stream == LogStream.Plain ? Console.Out : Console.Error).WriteLine(line.Text);
        });
        signals.Requested.Register(host.Game.Quit);

        Log.Info($"{Wiring.Title} keeps its data in {options.DataFolder}.");
        Wiring.Start(deployment);
        host.Run();
        Log.Info("Quitting.");
    }

    static LogFile OpenLog(string dataFolder)
    {
        try
        {
            Directory.CreateDirectory(dataFolder);
            return new LogFile(Path.Combine(dataFolder, LogFileName));
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            throw new StartupException($"Cannot write to the data folder {dataFolder}: {e.Message}");
        }
    }
}
