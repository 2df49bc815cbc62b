namespace Zuvan;

/// <summary>Asks for the account's characters.</summary>
public sealed class WorldCharacterRequestMessage() : AuthorizedRequestMessage(WorldTcpMessageType.SecureCharacterRequest);
