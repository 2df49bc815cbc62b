/*
 * Runs one guild command for one player and reports the outcome. Obey checks the permission, looks
 * up the target and hands over to CarryOut, whose handlers change the player's saved Guild and
 * then send the part that changed. A handler that gives false leaves Obey to ask RefusalOf for the
 * reason, read from the guild as it stands after the attempt. Ranks are numbers in which a greater
 * one is lower, and guild.LowestRank is the greatest in use.
 */
using System.Diagnostics.CodeAnalysis;

namespace Vorlesk.StandIn;

/// <summary>Carries out one member's commands. Each tells whether it could be obeyed, and sends what it changed.</summary>
sealed class GuildCommands(SampleWorld world, Player player)
{
    const int FewestRanks = 2, MostRanks = 8;

    readonly Guild guild = player.Saved<Guild>();
    readonly People people = world.Feature<People>();

    int OwnRank => guild.Members[player.Name];

    public void Obey(string command, OID? targetOid, string data)
    {
        // A command needs the permission of its own name; quitting has none.
        bool isAllowed = PermissionNamed(command) is not { } permission || guild.Allows(player, permission);
        var target = people.Find(targetOid, data) as Traveller;
        if (isAllowed && CarryOut(command, target, data))
            return;
        player.Refuse(isAllowed ? RefusalOf(command, target) : "Your rank does not allow that.");

        // The client shows a switched permission or a new name at once, and this puts it back.
        if (command == "editRank")
            SendRanks();
    }

    /// <summary>
    /// The cast to a nullable type makes FirstOrDefault give null for a word that matches nothing.
    /// Without it the result would be the enum's zero value, chat, and "quit" would need the
    /// permission to chat.
    /// </summary>
    static GuildPermission? PermissionNamed(string word) =>
        Enum.GetValues<GuildPermission>().Cast<GuildPermission?>().FirstOrDefault(known =>
            word.Equals($"{known}", StringComparison.OrdinalIgnoreCase));

    string RefusalOf(string command, Traveller? target) => command switch
    {
        "invite" when guild.Members.Count >= guild.MemberLimit => "The guild is full. A higher level makes room.",
        "invite" => "That player cannot join your guild.",
        "kick" or "promote" or "demote" when !IsBelow(target) => "You can only do that to a member of a lower rank.",
        "promote" => "You cannot raise a member to your own rank.",
        "demote" => "That member has the lowest rank already.",
        "delRank" when guild.Ranks.Count <= FewestRanks => "A guild needs at least two ranks.",
        "quit" => "A guild master must hand the guild over, or disband it.",
        "levelUp" => "The guild lacks the resources for its next level.",
        _ => "You cannot do that in this guild.",
    };

    /// <summary>
    /// Checks stand left of each &amp;&amp;, so kick, promote and demote reach their handlers only
    /// with a target that has an entry in guild.Members.
    /// </summary>
    bool CarryOut(string command, Traveller? target, string data) => command switch
    {
        "chat" => Echo(data),
        "quit" => OwnRank != Guild.MasterRank && Leave("You have left the guild."),
        "disband" => Leave("The guild has been disbanded."),
        "setmotd" => SetMotd(data),
        "invite" => target is not null && Recruit(target),
        "kick" => IsBelow(target) && Dismiss(target),
        "promote" => IsBelow(target) && Promote(target),
        "demote" => IsBelow(target) && SetRank(target, guild.Members[target.Name] + 1),
        "addRank" => AddRank(data),
        "delRank" => DeleteRank(data),
        "editRank" => EditRank(data),
        "levelUp" => LevelUp(),
        _ => false,
    };

    /// <summary>
    /// A player of rank 1 may act on members of rank 2 or 3, but not on another of rank 1 or on
    /// anyone outside the guild.
    /// </summary>
    bool IsBelow([NotNullWhen(true)] Traveller? target) =>
        target is not null && guild.Members.TryGetValue(target.Name, out int rank) && rank > OwnRank;

    bool Send(string subtype, Props props)
    {
        player.Send(subtype, props);
        return true;
    }

    bool SendRanks() => Send("guildRankUpdate", guild.DescribeRanks());

    /// <summary>
    /// Call this after guild.Members has changed, since the name plates are worked out from it. On
    /// "Remove" the member has no entry any more when DescribeMember is called.
    /// </summary>
    bool SendMember(WorldObject member, string action, string news)
    {
        Talk.Inform(player, RichText.Escape($"{member.Name} {news}."));
        world.Feature<Guilds>().SendPlates(player);
        return Send("guildMemberUpdate", guild.DescribeMember(member, people.IsOnline(member)).SetAll([new("action", action)]));
    }

    bool Echo(string text) =>
        Send("guildChat", new() { ["senderOid"] = OID.fromLong(player.Oid), ["senderName"] = player.Name, ["message"] = text });

    bool Leave(string news)
    {
        // Clearing the guild comes first: SendGuild reads the name again, and a null name makes it
        // send no message of the day, ranks or members.
        guild.Begin(null);
        world.Feature<Guilds>().SendGuild(player);
        Talk.Inform(player, news);
        return true;
    }

    bool SetMotd(string text)
    {
        guild.Motd = text;
        return Send("guildMotd", guild.DescribeMotd());
    }

    /// <summary>
    /// TryAdd stands behind the checks because it is the step that changes the guild. It fails for
    /// someone who is a member already and leaves their rank alone.
    /// </summary>
    bool Recruit(Traveller recruit) => people.IsOnline(recruit) && guild.Members.Count < guild.MemberLimit
        && guild.Members.TryAdd(recruit.Name, guild.LowestRank) && SendMember(recruit, "Add", "has joined the guild");

    bool Dismiss(Traveller member) => guild.Members.Remove(member.Name) && SendMember(member, "Remove", "has left the guild");

    /// <summary>Nobody is raised to the rank of the one who promotes, except that the master hands the guild over.</summary>
    bool Promote(Traveller member)
    {
        int raised = guild.Members[member.Name] - 1;
        // Only the master gets here, as the member holds the rank just under this one and must be
        // below the player. The two trade places; the check further down would refuse it, since
        // the raised rank equals the master's own.
        if (raised == Guild.MasterRank)
            return SetRank(member, raised) && SetRank(player, raised + 1);
        return raised > OwnRank && SetRank(member, raised);
    }

    bool SetRank(WorldObject member, int rank)
    {
        if (rank > guild.LowestRank)
            return false;
        guild.Members[member.Name] = rank;
        return SendMember(member, "Update", $"now has the rank {guild.Ranks[rank].Name}");
    }

    bool AddRank(string name)
    {
        if (guild.Ranks.Count >= MostRanks || string.IsNullOrWhiteSpace(name))
            return false;
        // Added at the end, the rank becomes the lowest, so later recruits start in it while
        // present members keep their numbers.
        guild.Ranks.Add(new(name, [GuildPermission.chat]));
        return SendRanks();
    }

    /// <summary>Only the lowest goes, and those who held it move up.</summary>
    bool DeleteRank(string number)
    {
        if (guild.Ranks.Count <= FewestRanks || number != $"{guild.LowestRank}")
            return false;
        guild.Ranks.RemoveAt(guild.LowestRank);
        // LowestRank has moved up with the removal, so members beyond it held the rank that went:
        // if rank 4 goes, those with 4 are set to 3. The names are listed first because the loop
        // writes to the same dictionary.
        foreach (string name in guild.Members.Keys.Where(name => guild.Members[name] > guild.LowestRank).ToList())
        {
            guild.Members[name] = guild.LowestRank;
            if (people.Named(name) is { } member)
                SetRank(member, guild.LowestRank);
        }

        return SendRanks();
    }

    /// <summary>The data is "rank;rename;name", or "rank;permission;1" to grant and 0 to withhold.</summary>
    bool EditRank(string data)
    {
        // The limit of three keeps semicolons in a name: "2;rename;A;B" names the rank "A;B". Only
        // ranks below the player's own can be edited.
        if (data.Split(';', 3) is not [var number, var word, var value] || !int.TryParse(number, out int level)
            || level <= OwnRank || level > guild.LowestRank)
        {
            return false;
        }

        Guild.Rank rank = guild.Ranks[level];
        if (word == "rename" && !string.IsNullOrWhiteSpace(value))
            guild.Ranks[level] = rank with { Name = value };
        else if (PermissionNamed(word) is { } permission)
            _ = value == "1" ? rank.Permissions.Add(permission) : rank.Permissions.Remove(permission);
        else
            return false;
        return SendRanks();
    }

    bool LevelUp()
    {
        // An empty Required must be refused by itself, as Any finds nothing missing in it and the
        // level would rise at no cost.
        if (guild.Required.Count == 0 || guild.Required.Keys.Any(template => guild.StillNeeded(template) > 0))
            return false;
        guild.Level++;
        guild.Collected.Clear();
        Talk.Inform(player, $"The guild has reached level {guild.Level}.");
        return Send("guildResource", guild.DescribeProgress());
    }
}
