/*
 * Reads only the identifier of the quest concerned, with no target before it.
 */
namespace Zuvan;

public sealed class RemoveQuestResponseMessage() : BaseWorldMessage(WorldMessageType.RemoveQuestResponse)
{
    public long QuestId { get; set; }

    public override void ParseMessage(ZuvanIncomingMessage reader) => QuestId = reader.ReadInt64();
}
