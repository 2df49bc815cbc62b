namespace Zuvan;

/// <summary>Names the deleted character in "characterId".</summary>
public sealed class WorldCharacterDeleteResponseMessage() : PropertyResponseMessage(WorldTcpMessageType.CharacterDeleteResponse);
