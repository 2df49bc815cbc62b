namespace Zuvan;

/// <param name="rest">All that follows the command's word and one blank.</param>
public delegate void CommandHandler(string rest);

/// <summary>Runs the slash commands that the client knows, and leaves every other one to the server.</summary>
public static class ZuvanCommand
{
    static readonly GameLocal<Dictionary<string, CommandHandler>> commandHandlers = new(() => []);

    /// <param name="command">The word, without its slash.</param>
    /// <exception cref="ArgumentException">The word has a handler already.</exception>
    public static void RegisterCommandHandler(string command, CommandHandler handler) =>
        commandHandlers.Value.Add(command, handler);

    /// <summary>A line without a slash is said aloud.</summary>
    public static void HandleCommand(string line)
    {
        ZuvanLogger.LogDebugMessage($"HandleCommand: {line}");
        if (line == "")
            return;
        if (!line.StartsWith('/'))
            line = $"/say {line}";

        string[] parts = line[1..].Split(' ', 2);
        string word = parts[0];
        ZuvanLogger.LogDebugMessage($"num args: {line.Count(' ') + 1} with command: {word}");
        if (!commandHandlers.Value.TryGetValue(word, out CommandHandler? handler))
        {
            long target = ClientAPI.GetTargetOid();
            SendCommandToServer(line, target == ZuvanWorldManager.NoTarget ? ClientAPI.GetPlayerOid() : target);
            return;
        }

        try
        {
            handler(parts.ElementAtOrDefault(1) ?? "");
        }
        catch (Exception error)
        {
            Log.Warning($"Failed to run command handler {word} for command line: {line}");
            Log.Warning($"Exception: {error}");
        }
    }

    public static void SendCommandToServer(string command, long targetOid)
    {
        NetworkAPI.SendTargetedCommand(targetOid, command);
        ZuvanLogger.LogDebugMessage("Sending command to server");
    }
}
