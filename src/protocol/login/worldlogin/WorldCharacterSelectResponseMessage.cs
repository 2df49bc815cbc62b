namespace Zuvan;

/// <summary>The proxy and token for a character, a place in the queue, or a refusal. The one answer with tagged values.</summary>
public sealed class WorldCharacterSelectResponseMessage() : BaseWorldTcpMessage(WorldTcpMessageType.CharacterSelectResponse)
{
    /// <summary>Setting it takes a copy.</summary>
    public Props Properties { get; set => field = new Props(value); } = [];

    public override void ParseMessage(ZuvanIncomingMessage reader) => Properties = new EncodedObjectIO(reader).ReadPropertyMap();
}
