namespace Zuvan;

/// <summary>Keeps the connection alive while the player is on the character screen.</summary>
public sealed class WorldServerLoginHeartbeatMessage() : AuthorizedRequestMessage(WorldTcpMessageType.Heartbeat);
