/*
 * Carries named integer states as pairs, in both directions. ParseMessage itself does not empty
 * the dictionary before filling it.
 */
namespace Zuvan;

public sealed class StateMessage() : BaseWorldMessage(WorldMessageType.StateMessage)
{
    public OrderedDictionary<string, int> States { get; } = [];

    public override void ParseMessage(ZuvanIncomingMessage reader) => reader.ReadPairs(States, reader.ReadInt32);

    public override void WriteMessage(ZuvanOutgoingMessage writer) => writer.WritePairs(States, writer.Write);
}
