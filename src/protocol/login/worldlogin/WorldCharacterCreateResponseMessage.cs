namespace Zuvan;

/// <summary>The new character, or "status" false and the reason.</summary>
public sealed class WorldCharacterCreateResponseMessage() : PropertyResponseMessage(WorldTcpMessageType.CharacterCreateResponse);
