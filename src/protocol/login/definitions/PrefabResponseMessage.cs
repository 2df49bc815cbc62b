namespace Zuvan;

/// <summary>A batch of definitions.</summary>
public sealed class PrefabResponseMessage() : DefinitionsResponseMessage(WorldTcpMessageType.PrefabResponse);
