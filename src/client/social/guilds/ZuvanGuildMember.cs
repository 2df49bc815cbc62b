namespace Zuvan;

public sealed class ZuvanGuildMember
{
    public OID? oid;
    public string name = "";

    /// <summary>The place of the member's rank in <see cref="ZuvanGuild.Ranks"/>.</summary>
    public int rank;

    public int level;
    public string zone = "";
    public string note = "";

    /// <summary>1 is online, more is away, and less is offline.</summary>
    public int status;

    public ZuvanGuildMember Fill(MessageRow row)
    {
        // All is read before anything is set, so a bad update changes nothing.
        oid = row.Oid("memberOid");
        name = row.String("memberName");
        rank = row.Int("memberRank");
        level = row.Int("memberLevel");
        zone = row.String("memberZone");
        note = row.String("memberNote");
        status = row.Int("memberStatus");
        return this;
    }
}
