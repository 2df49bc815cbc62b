namespace Zuvan;

/// <summary>Asks for icons of one kind.</summary>
public sealed class IconPrefabRequestMessage() : DefinitionsRequestMessage(WorldTcpMessageType.IconPrefabRequest);
