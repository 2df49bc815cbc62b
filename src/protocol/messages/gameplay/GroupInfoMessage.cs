/*
 * Describes a group by its own identifier, its leader's and a list of members.
 */
namespace Zuvan;

public sealed class GroupInfoMessage() : BaseWorldMessage(WorldMessageType.GroupInfo)
{
    public long GroupId { get; set; }

    public long LeaderId { get; set; }

    public List<GroupInfoEntry> GroupInfoEntries { get; } = [];

    public override void ParseMessage(ZuvanIncomingMessage reader)
    {
        GroupId = reader.ReadInt64();
        LeaderId = reader.ReadInt64();
        // Adds without clearing, so a second parse would keep the earlier members.
        reader.ReadEach(() => GroupInfoEntries.Add(new(reader.ReadInt64(), reader.ReadString())));
    }
}

public sealed record GroupInfoEntry(long MemberId, string MemberName);
