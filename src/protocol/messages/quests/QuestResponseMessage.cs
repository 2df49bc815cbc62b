/*
 * Carries the answer to an offered quest: after the target part come the quest identifier and
 * whether it was accepted, in the same order both ways.
 */
namespace Zuvan;

public sealed class QuestResponseMessage() : TargetMessage(WorldMessageType.QuestResponse)
{
    public long QuestId { get; set; }

    public bool Accepted { get; set; }

    public override void ParseMessage(ZuvanIncomingMessage reader)
    {
        base.ParseMessage(reader);
        QuestId = reader.ReadInt64();
        Accepted = reader.ReadBool();
    }

    public override void WriteMessage(ZuvanOutgoingMessage writer)
    {
        base.WriteMessage(writer);
        writer.Write(QuestId);
        writer.Write(Accepted);
    }
}
