namespace Zuvan;

/// <summary>Several whole messages in one packet. Those that are unreadable or of unknown type are left out.</summary>
public sealed class AggregatedRDPMessage() : BaseWorldMessage(WorldMessageType.AggregatedRDP)
{
    public List<BaseWorldMessage> SubMessages { get; } = [];

    public override void ParseMessage(ZuvanIncomingMessage reader) => reader.ReadEach(() =>
    {
        if (WorldMessageFactory.TryReadMessage(new ZuvanIncomingMessage(reader.ReadBytes(), reader)) is { } message)
            SubMessages.Add(message);
    });
}
