namespace Zuvan;

/// <summary>Asks for the list of worlds.</summary>
public sealed class WorldServerListRequestMessage() : AuthorizedRequestMessage(WorldTcpMessageType.ServerListRequest);
