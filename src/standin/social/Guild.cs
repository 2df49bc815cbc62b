/*
 * Keeps the guild record of one character and turns it into the properties that the client is
 * sent. Guilds fills in Name, Motd and Members, asks Allows before it carries out a guarded
 * command, and sends the result of Describe after a change. The ranks table is fixed in code, so
 * the record holds only rank numbers that index into it.
 */
namespace Vorlesk.StandIn;

/// <summary>A character's guild, which is saved with it. The other members are make-believe players.</summary>
sealed class Guild
{
    public const int MasterRank = 0;
    public const int LowestRank = 2;

    /// <summary>
    /// The position in this table is the rank number stored in Members, so the order must agree
    /// with MasterRank and LowestRank.
    /// </summary>
    static readonly (string Name, string[] Permissions)[] ranks =
    [
        ("Guild Master", Enum.GetNames<ZuvanGuildRankPermission>()),
        ("Officer", ["chat", "invite", "kick", "setmotd"]),
        ("Member", ["chat"]),
    ];

    /// <summary>None while the character is in no guild.</summary>
    public string? Name { get; set; }

    public string Motd { get; set; } = "";

    /// <summary>Each member's rank, by name.</summary>
    public Dictionary<string, int> Members { get; set; } = [];

    /// <summary>
    /// The player's name must be a key of Members, or the lookup throws; Join puts it there.
    /// Quitting is let through before that lookup.
    /// </summary>
    public bool Allows(Player player, string command) =>
        command == "quit" || ranks[Members[player.Name]].Permissions.Contains(command);

    public Props Describe(Func<string, WorldObject?> personNamed)
    {
        var data = new Props { ["guildName"] = Name };
        if (Name is null)
            return data;
        data.SetAll(new Props { ["motd"] = Motd, ["omotd"] = "", ["level"] = 1, ["resource"] = "", ["req"] = "" });
        // A member whom personNamed does not find is still listed, as offline: identifier 0, level
        // 1, no zone, status 0.
        data.SetList("numMembers", Members, (_, i, member) =>
        {
            WorldObject? person = personNamed(member.Key);
            data[$"memberOid{i}"] = OID.fromLong(person?.Oid ?? 0);
            (data[$"memberName{i}"], data[$"memberRank{i}"], data[$"memberNote{i}"]) = (member.Key, member.Value, "");
            data[$"memberLevel{i}"] = person?.Properties.Int("level", 1) ?? 1;
            data[$"memberZone{i}"] = person?.Scene.Name ?? "";
            data[$"memberStatus{i}"] = person is null ? 0 : 1;
        });
        return data.SetList("numRanks", ranks, (_, i, rank) =>
        {
            (data[$"rankLevel{i}"], data[$"rankName{i}"]) = (i, rank.Name);
            data.SetList($"rankNumPermissions{i}", $"rankNum{i}Permission", rank.Permissions);
        });
    }
}
