using static Vorlesk.StandIn.ItemIds;
using static Vorlesk.StandIn.GuildPermission;

namespace Vorlesk.StandIn;

/// <summary>A character's guild, which is saved with it. The other members are make-believe players.</summary>
sealed class Guild
{
    public const int MasterRank = 0;

    /// <summary>What it takes to leave each level, from the first.</summary>
    static readonly Dictionary<int, int>[] costs =
    [
        new() { [IronOre] = 10, [HealingDraught] = 3 },
        new() { [Logs] = 20, [Pelt] = 5 },
        new() { [Fang] = 10, [Meat] = 10, [Herb] = 10 },
    ];

    /// <summary>None while the character is in no guild.</summary>
    public string? Name { get; set; }

    public string Motd { get; set; } = "";

    public int Level { get; set; } = 1;

    /// <summary>Each member's rank, by name.</summary>
    public OrderedDictionary<string, int> Members { get; set; } = [];

    /// <summary>From the master's down.</summary>
    public List<Rank> Ranks { get; set; } = FirstRanks();

    /// <summary>What has been handed in for the next level, by template.</summary>
    public Dictionary<int, int> Collected { get; set; } = [];

    internal int LowestRank => Ranks.Count - 1;

    internal int MemberLimit => 2 + 2 * Level;

    /// <summary>Empty at the highest level.</summary>
    internal Dictionary<int, int> Required => costs.ElementAtOrDefault(Level - 1) ?? [];

    /// <summary>Forgets the guild that was, and begins the one of this name, if there is a name.</summary>
    public void Begin(string? name)
    {
        Name = name;
        Motd = $"Welcome to {name}.";
        Level = 1;
        Members = [];
        Ranks = FirstRanks();
        Collected = [];
    }

    public bool Allows(Player player, GuildPermission permission) =>
        Ranks[Members[player.Name]].Permissions.Contains(permission);

    public int StillNeeded(int template) => Required.GetValueOrDefault(template) - Collected.GetValueOrDefault(template);

    public Props DescribeMotd() => new() { ["motd"] = Motd, ["omotd"] = "" };

    public Props DescribeProgress() =>
        new() { ["level"] = Level, ["memberNum"] = MemberLimit, ["resource"] = Pairs(Collected), ["req"] = Pairs(Required) };

    public Props DescribeRanks() => new Props().SetList("numRanks", Ranks, (data, i, rank) =>
    {
        data[$"rankLevel{i}"] = i;
        data[$"rankName{i}"] = rank.Name;
        data.SetList($"rankNumPermissions{i}", $"rankNum{i}Permission", rank.Permissions.Select(word => $"{word}"));
    });

    /// <param name="index">What follows each key, in a message that lists several members.</param>
    public Props DescribeMember(WorldObject member, bool isOnline, int? index = null) => new()
    {
        [$"memberOid{index}"] = OID.fromLong(member.Oid),
        [$"memberName{index}"] = member.Name,
        [$"memberRank{index}"] = Members.GetValueOrDefault(member.Name),
        [$"memberLevel{index}"] = member.Properties.Int(Stats.Level, 1),
        [$"memberZone{index}"] = isOnline ? member.Scene.Name : "",
        [$"memberNote{index}"] = "",
        [$"memberStatus{index}"] = isOnline ? 1 : 0,
    };

    static List<Rank> FirstRanks() =>
    [
        new("Guild Master", [.. Enum.GetValues<GuildPermission>()]),
        new("Officer", [chat, invite, kick, setmotd]),
        new("Member", [chat]),
    ];

    static string Pairs(Dictionary<int, int> counts) => string.Join('|', counts.Select(pair => $"{pair.Key}|{pair.Value}"));

    public sealed record Rank(string Name, HashSet<GuildPermission> Permissions);
}
