namespace Zuvan;

/// <summary>
/// A message whose body starts with a time in milliseconds, which on receipt is turned into the client's clock.
/// </summary>
public abstract class TimestampedMessage(WorldMessageType messageType) : BaseWorldMessage(messageType)
{
    public long Timestamp { get; set; }

    public override void ParseMessage(ZuvanIncomingMessage reader) => Timestamp = reader.ReadTimestamp();

    public override void WriteMessage(ZuvanOutgoingMessage writer) => writer.Write(Timestamp);
}
