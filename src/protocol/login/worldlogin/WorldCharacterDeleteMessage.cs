namespace Zuvan;

/// <summary>Asks to delete the character whose "characterId" it carries.</summary>
public sealed class WorldCharacterDeleteMessage() : PropertyRequestMessage(WorldTcpMessageType.CharacterDeleteRequest);
