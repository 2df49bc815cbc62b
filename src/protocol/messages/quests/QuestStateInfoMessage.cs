/*
 * Reads a quest identifier and then a counted list of objective texts, which are appended to
 * Objectives.
 */
namespace Zuvan;

public sealed class QuestStateInfoMessage() : BaseWorldMessage(WorldMessageType.QuestStateInfo)
{
    public long QuestId { get; set; }

    public List<string> Objectives { get; } = [];

    public override void ParseMessage(ZuvanIncomingMessage reader)
    {
        QuestId = reader.ReadInt64();
        Objectives.AddRange(reader.ReadList(reader.ReadString));
    }
}
