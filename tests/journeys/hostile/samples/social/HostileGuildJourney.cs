/*
 * Combines recorded guild messages with hand-written ones for ranks, notices, resources,
 * invitations and members. Arrange founds a guild and speaks in it through the client's own calls,
 * which gives the recorded messages their occasion.
 */
namespace Vorlesk.Journeys;

[Recorded("sendGuildData", "guildChat")]
public sealed class HostileGuildJourney : HostileMessagesJourney
{
    protected override void Arrange()
    {
        ZuvanGuild.Instance!.CreateGuild("Wardens");
        // The guild is asked for first, since chat needs one to speak in.
        ZuvanGuild.Instance.SendGuildCommand("chat", null, "Well met.");
    }

    /// <summary>
    /// A permission's key holds the rank and then its own position: rankNum0Permission0 is the
    /// first permission of rank 0.
    /// </summary>
    [Sample("guildRankUpdate")]
    static Props Ranks() => new()
    {
        ["numRanks"] = 1,
        ["rankLevel0"] = 0,
        ["rankName0"] = "Elder",
        ["rankNumPermissions0"] = 1,
        ["rankNum0Permission0"] = "chat",
    };

    [Sample("guildMotd")]
    static Props Motd() => new() { ["motd"] = "Muster at dusk.", ["omotd"] = "Bring torches." };

    [Sample("guildResource")]
    static Props Resources() => new() { ["resource"] = "4|2", ["req"] = "4|10", ["level"] = 2, ["memberNum"] = 20 };

    [Sample("guildInvite")]
    Props Invitation() => new() { ["inviterOid"] = WolfOid, ["inviterName"] = "Rook", ["guildID"] = 1, ["guildName"] = "Rooks" };

    /// <summary>
    /// The member updated is the hero himself, under his own id and name.
    /// </summary>
    [Sample("guildMemberUpdate")]
    Props Member() => new()
    {
        ["action"] = "Update",
        ["memberOid"] = HeroOid,
        ["memberName"] = CharacterName,
        ["memberRank"] = 0,
        ["memberLevel"] = 2,
        ["memberZone"] = "Valley",
        ["memberNote"] = "",
        ["memberStatus"] = 1,
    };
}
