namespace Zuvan;

/// <summary>The server names a permission by these very words.</summary>
public enum ZuvanGuildRankPermission
{
    chat,
    invite,
    kick,
    promote,
    demote,
    setmotd,
    disband,
    addRank,
    editRank,
    editPublic,
    delRank,
    claimAdd,
    claimEdit,
    claimAction,
    levelUp,
    whAdd,
    whGet,
}

public sealed class ZuvanGuildRank
{
    /// <summary>0 is the guild master's.</summary>
    public int rankLevel;

    public string rankName = "";
    public List<ZuvanGuildRankPermission> permissions = [];

    public static List<ZuvanGuildRank> AllIn(Props props) => props.List("numRanks", i => new ZuvanGuildRank
    {
        rankLevel = props.Int($"rankLevel{i}"),
        rankName = props.String($"rankName{i}"),
        permissions = props.List($"rankNumPermissions{i}", j => PermissionNamed(props.String($"rankNum{i}Permission{j}"))),
    });

    static ZuvanGuildRankPermission PermissionNamed(string word) => Enum.IsDefined(typeof(ZuvanGuildRankPermission), word)
        ? Enum.Parse<ZuvanGuildRankPermission>(word)
        : throw new FormatException($"\"{word}\" is no guild permission.");
}
