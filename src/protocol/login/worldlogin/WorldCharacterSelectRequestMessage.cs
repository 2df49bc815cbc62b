namespace Zuvan;

/// <summary>Asks for a world proxy and a token for the character whose "characterId" it carries.</summary>
public sealed class WorldCharacterSelectRequestMessage() : PropertyRequestMessage(WorldTcpMessageType.CharacterSelectRequest);
