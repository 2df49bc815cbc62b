/*
 * Reads a quest's identifier, texts and reward items after the target part. The three strings are
 * told apart only by their order: title, description, objective.
 */
namespace Zuvan;

public sealed class QuestInfoResponseMessage() : TargetMessage(WorldMessageType.QuestInfoResponse)
{
    public long QuestId { get; set; }

    public string Title { get; set; } = "";

    public string Description { get; set; } = "";

    public string Objective { get; set; } = "";

    public List<ItemEntry> RewardItems { get; } = [];

    public override void ParseMessage(ZuvanIncomingMessage reader)
    {
        base.ParseMessage(reader);
        QuestId = reader.ReadInt64();
        Title = reader.ReadString();
        Description = reader.ReadString();
        Objective = reader.ReadString();
        // The list has no setter, so the items read are appended to it.
        RewardItems.AddRange(ItemEntry.ReadList(reader));
    }
}
