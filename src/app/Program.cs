/*
 * Runs the program from the command line to its exit code. Main parses the options and turns
 * failures into messages, Play opens what must outlive the game, and Run puts the game together
 * and stays in its loop until it quits. Each using declaration is released in reverse order, so
 * the order in which they stand matters.
 */
using Vorlesk.Content;
using Vorlesk.StandIn;
using Zuvan;
using Zuvan.Desktop;

namespace Vorlesk;

static class Program
{
    static int Main(string[] args)
    {
        Terminal.Join();
        try
        {
            // Null means that help or the version was printed, which counts as success.
            if (Options.Parse(args) is { } options)
                Play(options);
            return 0;
        }
        catch (Exception e) when (e is StartupException or DesktopException)
        {
            Console.Error.WriteLine(e.Message);
            Terminal.ShowInstead(Wiring.Title, e.Message);
            return 1;
        }
        catch (Exception e)
        {
            Terminal.ShowInstead(Wiring.Title, $"The game has ended because of an error: {e.Message}");
            // Rethrown so that the runtime still treats an unexpected error as a crash, where an
            // expected one just returns 1.
            throw;
        }
    }

    static void Play(Options options)
    {
        // The deployment is read first because the folder is locked only when there is none. The
        // log is opened after the lock and so closes before the lock is released.
        Deployment? deployment = options.DeploymentPath is { } path ? DeploymentFile.Read(path) : null;
        using IDisposable? soleUse = deployment is null ? DataFolderLock.Take(options.DataFolder) : null;
        using var log = new ProgramLog(options.DataFolder, Console.Out, Console.Error);
        try
        {
            Run(options.DataFolder, deployment, log);
        }
        catch (Exception e)
        {
            // Written here because the log is already closed by the time Main handles the
            // exception.
            log.WriteFatal(e);
            throw;
        }
    }

    static void Run(string dataFolder, Deployment? deployment, ProgramLog log)
    {
        Wiring.Prepare(deployment);

        // Windows takes the window's icon from the program's file, with a drawing for each size.
        Task<Texture[]>? icon = OperatingSystem.IsWindows() ? null : Task.Run(ProgramIcon.ForWindow.ToArray);
        // Made before the host so that it is disposed of after it: a signal handler may be waiting
        // for the game to end.
        using var signals = new QuitSignals();
        using var host = new DesktopHost(Wiring.Title, dataFolder, log.Write);
        if (icon is not null)
            host.SetIcon(icon.Result);
        signals.Requested.Register(host.Game.Quit);

        log.Notice($"{Wiring.Title} keeps its data in {dataFolder}.");
        Precompiler.Schedule();
        Wiring.Start(deployment);
        if (deployment is null)
            log.Notice($"The stand-in servers are running. Sign in as {DemoAccount.Name}, password {DemoAccount.Password}.");
        else if (deployment.Servers.PublicKey is null)
            log.Notice("The deployment file names no publicKeyFile: credentials go to the account server unencrypted.");
        host.Run();
        Log.Info("Quitting.");
    }
}
