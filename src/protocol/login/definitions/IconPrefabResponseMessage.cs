namespace Zuvan;

/// <summary>A batch of icons.</summary>
public sealed class IconPrefabResponseMessage() : DefinitionsResponseMessage(WorldTcpMessageType.IconPrefabResponse);
