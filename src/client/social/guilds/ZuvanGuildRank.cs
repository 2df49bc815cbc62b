/*
 * Turns the server's rank rows into rank objects with their permission words parsed. AllIn passes
 * each word to PermissionNamed, and one unknown word fails the whole list, so ZuvanGuild keeps its
 * previous ranks.
 */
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

    public static List<ZuvanGuildRank> AllIn(Props props) => props.Rows("numRanks", "*#").ConvertAll(row => new ZuvanGuildRank
    {
        rankLevel = row.Int("rankLevel"),
        rankName = row.String("rankName"),
        permissions = props.List<string>(row.Key("rankNumPermissions"), $"rankNum{row.Index}Permission")
            .ConvertAll(PermissionNamed),
    });

    /// <summary>
    /// Names are checked first because Enum.Parse alone would also accept a number such as "3". The
    /// match is case-sensitive, so "Kick" throws.
    /// </summary>
    static ZuvanGuildRankPermission PermissionNamed(string word) => Enum.IsDefined(typeof(ZuvanGuildRankPermission), word)
        ? Enum.Parse<ZuvanGuildRankPermission>(word)
        : throw new FormatException($"\"{word}\" is no guild permission.");
}
