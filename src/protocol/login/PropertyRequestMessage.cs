namespace Zuvan;

/// <summary>A request that carries properties in the old text form.</summary>
public abstract class PropertyRequestMessage(WorldTcpMessageType type) : BaseWorldTcpMessage(type)
{
    /// <summary>Setting it takes a copy.</summary>
    public Props Properties { get; set => field = new Props(value); } = [];

    public override void WriteMessage(ZuvanOutgoingMessage writer) => new PropertyMap(Properties).OldWriteMessage(writer);
}
