using System.CommandLine;

namespace Vorlesk;

/// <summary>What the command line asks for.</summary>
sealed record Options(string? DeploymentPath, string DataFolder)
{
    static string DefaultDataFolder => Path.Combine(
        Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify),
        "Vorlesk");

    /// <summary>None when the command line only asked for help or the version, which has then been printed.</summary>
    /// <exception cref="StartupException">An option is unknown or lacks its value.</exception>
    public static Options? Parse(string[] args)
    {
        var config = new Option<FileInfo>("--config")
        {
            HelpName = "FILE",
            Description = "A JSON deployment file that names the servers to play on; see deployment.example.json. " +
                "Without one, the game plays against stand-in servers of its own.",
        };
        var dataDir = new Option<DirectoryInfo>("--data-dir")
        {
            HelpName = "DIR",
            Description = $"Where the game keeps settings, caches, saved accounts and its log. By default {DefaultDataFolder}.",
        };
        ParseResult parsed = new RootCommand($"Plays {Wiring.Title}.") { config, dataDir }.Parse(args);
        if (parsed.Errors is [var first, ..])
            throw new StartupException($"{first.Message} See --help.");
        if (parsed.Action is null)
            return new(parsed.GetValue(config)?.FullName, parsed.GetValue(dataDir)?.FullName ?? DefaultDataFolder);
        parsed.Invoke();
        return null;
    }
}
