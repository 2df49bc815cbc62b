namespace Zuvan;

/// <summary>Asks for definitions of one kind.</summary>
public sealed class PrefabRequestMessage() : DefinitionsRequestMessage(WorldTcpMessageType.PrefabRequest);
