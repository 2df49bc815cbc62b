/*
 * Reads a quest identifier as the whole body, with no target before it.
 */
namespace Zuvan;

public sealed class RemoveQuestRequestMessage() : BaseWorldMessage(WorldMessageType.RemoveQuestRequest)
{
    public long QuestId { get; set; }

    public override void ParseMessage(ZuvanIncomingMessage reader) => QuestId = reader.ReadInt64();
}
