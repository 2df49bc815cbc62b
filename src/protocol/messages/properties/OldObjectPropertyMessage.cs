/*
 * Carries properties whose values are all strings, as name and value pairs. Reading and writing
 * share one ordered dictionary, which keeps insertion order.
 */
namespace Zuvan;

public sealed class OldObjectPropertyMessage() : BaseWorldMessage(WorldMessageType.OldObjectProperty)
{
    public OrderedDictionary<string, string> Properties { get; } = [];

    public override void ParseMessage(ZuvanIncomingMessage reader) => reader.ReadPairs(Properties, reader.ReadString);

    public override void WriteMessage(ZuvanOutgoingMessage writer) => writer.WritePairs(Properties, writer.Write);
}
