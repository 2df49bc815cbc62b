namespace Zuvan;

/// <summary>A message whose body starts by naming a second object.</summary>
public abstract class TargetMessage(WorldMessageType messageType) : BaseWorldMessage(messageType)
{
    public long ObjectId { get; set; }

    public override void ParseMessage(ZuvanIncomingMessage reader) => ObjectId = reader.ReadInt64();

    public override void WriteMessage(ZuvanOutgoingMessage writer) => writer.Write(ObjectId);
}
