namespace Zuvan;

/// <summary>The connection behind the character screen (the world-login server) or behind the world (the proxy).</summary>
public enum WorldConnectionState
{
    Disconnected,
    Disconnecting,
    ConnectingToLogin,
    ConnectedToLogin,
    ConnectingToProxy,
    ConnectedToProxy,
    Failed,
}
