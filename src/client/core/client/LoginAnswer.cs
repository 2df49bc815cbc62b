namespace Zuvan;

/// <summary>What the world server has answered to the character's login, and what its version tells.</summary>
public sealed class LoginAnswer
{
    /// <summary>The text of the server's answer to the login; none until it has come.</summary>
    public string? LoginMessage { get; private set; }

    public bool LoginFailed { get; private set; }

    public string? WorldServerVersion { get; private set; }

    public bool FullyInitialized { get; private set; }

    public bool ServerRelease1_5 { get; private set; }

    public void Read(AuthorizedLoginResponseMessage message)
    {
        string version = message.Version;
        LoginFailed = !message.Success;
        LoginMessage = message.Message;
        WorldServerVersion = version;
        ZuvanLogger.LogInfoMessage($"In HandleAuthorizedLoginResponse, testing server version {version}");
        FullyInitialized |= version.StartsWith("2007-07-20") || version.StartsWith("1.0");
        ServerRelease1_5 |= version.StartsWith("1.5");
        ZuvanLogger.LogInfoMessage($"World Server Version: {version}");
    }

    /// <summary>A new connect waits for an answer of its own.</summary>
    public void AwaitNext() => LoginMessage = null;
}
