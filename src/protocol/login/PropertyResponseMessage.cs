namespace Zuvan;

/// <summary>An answer that carries properties in the old text form.</summary>
public abstract class PropertyResponseMessage(WorldTcpMessageType type) : BaseWorldTcpMessage(type)
{
    public Props Properties { get; private set; } = [];

    public override void ParseMessage(ZuvanIncomingMessage reader) => Properties = reader.ReadOldMap();
}
