namespace Zuvan;

/// <summary>Asks for a new character with these properties.</summary>
public sealed class WorldCharacterCreateMessage() : PropertyRequestMessage(WorldTcpMessageType.CharacterCreateRequest);
