/*
 * Answers the client's guild requests by changing the Guild saved with the player's character.
 * Founding a guild and accepting an invitation both end in Join, while the running commands go
 * through Obey, which checks membership and permission before Change edits the record. After a
 * successful change SendGuild sends the guild anew and renews the player's guildName property, and
 * OnEntered does the same for a character who already has a guild.
 */
namespace Vorlesk.StandIn;

/// <summary>Founding, joining and running a guild. "/lfguild" has a make-believe player invite to theirs.</summary>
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

    protected internal override void SetUp()
    {
        OnCommand("/lfguild", (player, _) =>
        {
            // The first make-believe player with a guild name does the inviting; if there is none,
            // the command passes without a word.
            if (World.Objects.Find(found => found is Traveller && found.Properties.ContainsKey(NameKey)) is { } inviter)
                Invite(player, inviter);
        });
        OnExtension("guild.createGuild", (player, props) => Join(player, props.String(NameKey).Trim(), master: player));
        OnExtension("guild.inviteResponse", (player, props) =>
        {
            // A refusal, or an inviter who is no longer in the world, leaves everything as it was.
            // The guild's name is read from the inviter, not from the reply.
            if (props.Bool("response") && World.Find(props.Oid("inviter").ToLong()) is { } inviter)
                Join(player, inviter.Properties.String(NameKey), master: inviter);
        });
        OnExtension("guild.guildCommand", Obey);
        OnExtension("guild.addResource", (player, _) => Talk.Refuse(player, "The guild needs no resources."));
    }

    protected internal override void OnEntered(Player player)
    {
        if (player.Saved<Guild>().Name is not null)
            SendGuild(player);
    }

    void Join(Player player, string name, WorldObject master)
    {
        var guild = player.Saved<Guild>();
        // An empty name decides the message even when the player is already in a guild, since it
        // is tested first when the text is chosen.
        if (guild.Name is not null || name == "")
        {
            Talk.Refuse(player, name == "" ? "A guild needs a name." : "You are already in a guild.");
            return;
        }

        (guild.Name, guild.Motd) = (name, $"Welcome to {name}.");
        // The order matters for a founder, who is both player and master: the second entry
        // overwrites the first under the same name, so rank 0 remains. Someone invited gets rank 2
        // beside the inviter's 0.
        guild.Members = new() { [player.Name] = Guild.LowestRank, [master.Name] = Guild.MasterRank };
        SendGuild(player);
        Talk.Inform(player, $"You are now a member of {name}.");
    }

    void Obey(Player player, Props props)
    {
        var guild = player.Saved<Guild>();
        var (command, data) = (props.String("commandType"), props.String("data"));
        // An identifier takes precedence over a name. Without one, data is looked up as a name,
        // even where it is really the text of a command such as "setmotd", which then makes no use
        // of the target.
        WorldObject? target = props.OidOrNone("targetOid") is { } oid
            ? World.Find(oid.ToLong())
            : World.Feature<Talk>().PersonNamed(data);

        // Membership has to be settled first, because Allows looks the player up in Members. A
        // real player as target becomes null in the cast, so Change treats it like no target at
        // all.
        if (guild.Name is null)
            Talk.Refuse(player, "You are not in a guild.");
        else if (command == "chat")
            Echo(player, data);
        else if (guild.Allows(player, command) && Change(guild, command, target as Traveller, data) is { } news)
            Report(player, news);
        else
            Talk.Refuse(player, "You cannot do that in this guild.");
    }

    /// <summary>Gives the news of the change, or none if it cannot be made.</summary>
    static string? Change(Guild guild, string command, Traveller? target, string data)
    {
        // A case whose guard fails, such as inviting someone who is already a member, drops to the
        // default, and the null makes Obey refuse.
        switch (command)
        {
            case "quit" or "disband":
                guild.Name = null;
                return command == "quit" ? "You have left the guild." : "The guild has been disbanded.";
            case "setmotd":
                return guild.Motd = data;
            case "invite" when target is not null && guild.Members.TryAdd(target.Name, Guild.LowestRank):
                return $"{target.Name} has joined the guild.";
            case "kick" when target is not null && guild.Members.Remove(target.Name):
                return $"{target.Name} has left the guild.";
            case "promote" or "demote" when target is not null && guild.Members.TryGetValue(target.Name, out int rank):
                // A smaller number is a higher rank, so promotion subtracts. The clamp keeps the
                // result between 1 and 2: an officer promoted from 1 reaches 0 and is put back to
                // 1, so nobody becomes a second master.
                rank += command == "promote" ? -1 : 1;
                guild.Members[target.Name] = Math.Clamp(rank, Guild.MasterRank + 1, Guild.LowestRank);
                return $"{target.Name} has a new rank.";
            default:
                return null;
        }
    }

    /// <summary>
    /// Only the speaker gets the line, as the other members are make-believe.
    /// </summary>
    static void Echo(Player player, string text) => player.Send(
        "guildChat", new() { ["senderOid"] = OID.fromLong(player.Oid), ["senderName"] = player.Name, ["message"] = text });

    void Report(Player player, string news)
    {
        SendGuild(player);
        Talk.Inform(player, news);
    }

    void SendGuild(Player player)
    {
        var guild = player.Saved<Guild>();
        player.Send("sendGuildData", guild.Describe(World.Feature<Talk>().PersonNamed));
        // Having left is written as an empty name, not as null.
        player.Set(NameKey, guild.Name ?? "");
    }
}
