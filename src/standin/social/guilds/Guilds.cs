/*
 * Sets up and shows the guild that each player has in their own saved data. Founding one and
 * accepting an invitation both end in Join, which fills the Guild; SendGuild then sends the whole
 * of it, and SendPlates the guild names of the travellers around. Requests that need a guild pass
 * through OnMembersRequest, which turns away players without one before GuildCommands or HandIn
 * runs.
 */
namespace Vorlesk.StandIn;

/// <summary>Founding and joining a guild, and handing items in. "/lfguild" has a make-believe player invite to theirs.</summary>
public sealed class Guilds : Feature
{
    const string NameKey = "guildName";
    const int SampleGuildId = 1;

    public void Invite(Player player, WorldObject inviter) => player.Send("guildInvite", new()
    {
        ["inviterOid"] = OID.fromLong(inviter.Oid),
        ["inviterName"] = inviter.Name,
        ["guildID"] = SampleGuildId,
        [NameKey] = inviter.Properties.String(NameKey),
    });

    internal void SendGuild(Player player)
    {
        var guild = player.Saved<Guild>();
        var data = new Props { [NameKey] = guild.Name };
        // Without a guild the null name alone goes out, as happens after a member leaves.
        if (guild.Name is not null)
        {
            data.SetAll(guild.DescribeMotd()).SetAll(guild.DescribeProgress()).SetAll(guild.DescribeRanks());
            data.SetList("numMembers", People.AllNamed(guild.Members.Keys), (_, i, member) =>
                data.SetAll(guild.DescribeMember(member, People.IsOnline(member), i)));
        }

        player.Send("sendGuildData", data);
        player.Set(NameKey, guild.Name ?? "");
        SendPlates(player);
    }

    /// <summary>Every character has a guild of their own, so each player sees their own members bear its name.</summary>
    internal void SendPlates(Player player)
    {
        var guild = player.Saved<Guild>();
        // Those who are no members get their own guild name, or an empty one, which also takes
        // this guild's name off somebody just dismissed. Only this player is told; the traveller's
        // own properties stay as they are.
        foreach (Traveller other in People.Travellers.FindAll(traveller => traveller.Scene == player.Scene))
        {
            string? name = guild.Members.ContainsKey(other.Name) ? guild.Name : other.Properties.String(NameKey, "");
            player.Send(ServerMessages.Properties(other.Oid, new() { [NameKey] = name }));
        }
    }

    protected internal override void SetUp()
    {
        OnCommand("/lfguild", (player, _) =>
        {
            if (People.Travellers.Find(found => found.Properties.ContainsKey(NameKey)) is { } inviter)
                Invite(player, inviter);
        });
        OnExtension("guild.createGuild", (player, props) => Found(player, props.String(NameKey).Trim()));
        OnExtension("guild.inviteResponse", (player, props) =>
        {
            // The guild's name is read from the inviter again and not taken from the reply.
            if (props.Bool("response") && World.Find(props.Oid("inviter").ToLong()) is { } inviter)
                Join(player, inviter.Properties.String(NameKey), master: inviter);
        });
        OnMembersRequest("guild.guildCommand", (player, props) => new GuildCommands(World, player)
            .Obey(props.String("commandType"), props.OidOrNone("targetOid"), props.String("data")));
        OnMembersRequest("guild.addResource", (player, props) => HandIn(player, props.Int("itId"), props.Int("itCount")));
        World.Feature<Progression>().LevelGained.Add(SendToMember);
    }

    protected internal override void OnEntered(Player player) => SendToMember(player);

    protected internal override void OnSceneEntered(Player player)
    {
        // A new scene changes only which travellers are around, so the plates are sent without the
        // rest of the guild.
        if (player.Saved<Guild>().Name is not null)
            SendPlates(player);
    }

    void SendToMember(Player player)
    {
        if (player.Saved<Guild>().Name is not null)
            SendGuild(player);
    }

    /// <summary>
    /// GuildCommands relies on this check, since it looks up the player's own rank, and Join is
    /// what gives them one.
    /// </summary>
    void OnMembersRequest(string subtype, Action<Player, Props> handle) => OnExtension(subtype, (player, props) =>
    {
        if (player.Saved<Guild>().Name is null)
            player.Refuse("You are not in a guild.");
        else
            handle(player, props);
    });

    void Found(Player player, string name)
    {
        // The query runs only when Contains walks it, so a blank name costs no search. Characters
        // without a guild give null, which equals no name.
        IEnumerable<string?> taken = World.Accounts.Characters.Select(character => character.Saved<Guild>().Name);
        if (name == "")
            player.Refuse("A guild needs a name.");
        else if (taken.Append(MakeBelievers.GuildName).Contains(name, StringComparer.OrdinalIgnoreCase))
            player.Refuse("A guild of that name exists already.");
        else
            Join(player, name, master: player);
    }

    void Join(Player player, string name, WorldObject master)
    {
        var guild = player.Saved<Guild>();
        if (guild.Name is not null)
        {
            player.Refuse("You are already in a guild.");
            return;
        }

        guild.Begin(name);
        guild.Members[master.Name] = Guild.MasterRank;
        // A founder is entered as master and nobody is added. Somebody invited comes in at the
        // lowest rank, with the inviter as master and People.Absent in second place.
        if (master != player)
        {
            guild.Members[People.Absent.Name] = Guild.MasterRank + 1;
            guild.Members[player.Name] = guild.LowestRank;
        }

        SendGuild(player);
        Talk.Inform(player, $"You are now a member of {RichText.Escape(name)}.");
    }

    void HandIn(Player player, int template, int offered)
    {
        var guild = player.Saved<Guild>();
        int carried = Owned(player).CountOf(template);
        // The least of the three counts: with 10 offered, 6 carried and 4 still needed, 4 are
        // taken. An offer of zero or less falls to the refusal below.
        int count = Math.Min(offered, Math.Min(carried, guild.StillNeeded(template)));
        if (count < 1)
        {
            player.Refuse("There is nothing to hand in.");
            return;
        }

        Bags.Take(player, template, count);
        guild.Collected[template] = guild.Collected.GetValueOrDefault(template) + count;
        player.Send("guildResource", guild.DescribeProgress());
    }
}
