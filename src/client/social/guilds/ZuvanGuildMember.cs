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

    /// <param name="index">What follows each key, in a message that lists several members.</param>
    public ZuvanGuildMember Fill(Props props, int? index = null)
    {
        (oid, name, rank, level, zone, note, status) = (
            props.Oid($"memberOid{index}"), props.String($"memberName{index}"), props.Int($"memberRank{index}"),
            props.Int($"memberLevel{index}"), props.String($"memberZone{index}"), props.String($"memberNote{index}"),
            props.Int($"memberStatus{index}"));
        return this;
    }
}
