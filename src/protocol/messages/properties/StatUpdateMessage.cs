/*
 * Reads named integer stats, and clears earlier ones first so that only the latest message's
 * remain.
 */
namespace Zuvan;

public sealed class StatUpdateMessage() : BaseWorldMessage(WorldMessageType.StatUpdate)
{
    public OrderedDictionary<string, int> StatValues { get; } = [];

    public override void ParseMessage(ZuvanIncomingMessage reader)
    {
        StatValues.Clear();
        reader.ReadPairs(StatValues, reader.ReadInt32);
    }
}
