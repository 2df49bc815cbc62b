/*
 * Keeps the guild state that the server sends and sends the player's guild requests. OnStart ties
 * each server message to a handler; most handlers store what they read and call Announce, which
 * ends pending waits and raises the event that windows redraw on. Requests change nothing here, so
 * a change appears only once the server reports it. Leaving the world resets everything through
 * Forget.
 */
namespace Zuvan;

/// <summary>The player's guild, as the server has described it. A message that cannot be read changes nothing.</summary>
public sealed class ZuvanGuild : Component
{
    /// <summary>
    /// Each serves both as the message name and as the key of its wait, which Announce ends.
    /// </summary>
    internal const string Command = "guild.guildCommand", HandIn = "guild.addResource";

    int level;

    public static ZuvanGuild? Instance => Singleton<ZuvanGuild>.Instance;

    /// <summary>Empty without a guild.</summary>
    public string GuildName { get; private set; } = "";

    /// <summary>
    /// The order matters: PlayerMay uses a member's rank as an index into this list.
    /// </summary>
    public List<ZuvanGuildRank> Ranks { get; private set; } = [];

    public List<ZuvanGuildMember> Members { get; private set; } = [];

    public string? Motd { get; private set; }

    public string? Omotd { get; private set; }

    public string Level => $"{level}";

    /// <summary>The most members that the guild may have; 0 or less when the server names no limit.</summary>
    public int MemberNum { get; private set; }

    /// <summary>How many of each item template the next level takes.</summary>
    public OrderedDictionary<int, int> RequiredItems { get; private set; } = [];

    /// <summary>How many of each item template have been collected for it.</summary>
    public OrderedDictionary<int, int> Items { get; private set; } = [];

    public ZuvanGuildMember? SelectedMember { get; set; }

    /// <summary>
    /// False as well when the player is not in Members, as after ClearRoster.
    /// </summary>
    public bool PlayerIsMaster => PlayersEntry is { rank: 0 };

    ZuvanGuildMember? PlayersEntry => GetGuildMemberByOid(OID.fromLong(ClientAPI.GetPlayerOid()));

    public ZuvanGuildMember? GetGuildMemberByOid(OID? memberOid) => Members.Find(member => member.oid == memberOid);

    /// <summary>
    /// An index outside Ranks gives no permission rather than an error: with three ranks, a player
    /// of rank 3 is refused everything.
    /// </summary>
    public bool PlayerMay(ZuvanGuildRankPermission permission) =>
        PlayersEntry is { } player && Ranks.ElementAtOrDefault(player.rank)?.permissions.Contains(permission) == true;

    public void CreateGuild(string guildName) => NetworkAPI.SendForPlayer("guild.createGuild", ("guildName", guildName));

    /// <summary>
    /// The command type decides which arguments count: "kick" carries a target, "setmotd" carries
    /// data, and "disband" neither. Both keys are sent regardless, with null for the unused one.
    /// </summary>
    public void SendGuildCommand(string commandType, OID? targetOid, string? data)
    {
        Props command = new() { ["commandType"] = commandType, ["targetOid"] = targetOid, ["data"] = data };

        // These cost something, or go on by a step each time.
        if (commandType is "promote" or "demote" or "addRank" or "delRank" or "levelUp")
            NetworkAPI.SendForPlayerOnce(Command, command);
        else
            NetworkAPI.SendForPlayer(Command, command);
    }

    /// <summary>
    /// Sent once until Announce ends the wait, so a second click does not hand in the same items
    /// twice.
    /// </summary>
    public void SendGuildResource(int itemId, int count) =>
        NetworkAPI.SendForPlayerOnce(HandIn, ("itId", itemId), ("itCount", count));

    public void RespondToGuildInvitation(OID? inviterOid, int guildID, bool response) =>
        NetworkAPI.SendForPlayer("guild.inviteResponse", ("inviter", inviterOid), ("guildID", guildID), ("response", response));

    /// <summary>
    /// Called for either answer, so a refusal also reaches the server, with response false.
    /// </summary>
    public void GuildInviteResponse((OID Inviter, int GuildID) invitation, bool accepted) =>
        RespondToGuildInvitation(invitation.Inviter, invitation.GuildID, accepted);

    public void HandleGuildInvite(Props props)
    {
        string question = $"{props.String("inviterName")} has invited you to join their Guild: {props.String("guildName")}";
        // Inviter and guild ID travel with the question, so the answer fits this invitation even
        // if another arrives meanwhile.
        this.Ask(question, (props.Oid("inviterOid"), props.Int("guildID")), GuildInviteResponse,
            traits: QuestionTraits.IsInvitation);
    }

    public void HandleGuildData(Props props)
    {
        // A message without a guild name means that the player has no guild.
        if (props["guildName"] is null)
        {
            ClearRoster();
        }
        else
        {
            // Members, ranks and texts are read into locals first, so that a failure while reading
            // leaves the old ones in place.
            List<ZuvanGuildMember> members = props.Rows("numMembers", "*#").ReadEach(row => new ZuvanGuildMember().Fill(row));
            List<ZuvanGuildRank> ranks = ZuvanGuildRank.AllIn(props);
            var texts = (props.String("guildName"), props.String("motd"), props.String("omotd"));
            // Comes before the assignments below because it parses too: if it throws, name, roster
            // and ranks stay as they were.
            TakeProgress(props);
            (GuildName, Motd, Omotd) = texts;
            Members = members;
            Ranks = ranks;
        }

        Announce(ClientEvents.GuildUpdate);
    }

    public void HandleMemberUpdate(Props props)
    {
        ZuvanGuildMember? known = GetGuildMemberByOid(props.Oid("memberOid"));
        switch (props.String("action"))
        {
            case "Remove":
                // For an unknown member this is null, which List.Remove does not find, so nothing
                // happens.
                Members.Remove(known!);
                break;
            case "Update" when known is not null:
                // Filled in place, so SelectedMember and roster rows that hold this object see the
                // new values.
                known.Fill(new(props));
                break;
            // Also takes an "Update" for a member not yet known, who is then added.
            default:
                Members.Add(new ZuvanGuildMember().Fill(new(props)));
                break;
        }

        Announce(ClientEvents.GuildUpdate);
    }

    public void HandleRankUpdate(Props props)
    {
        Ranks = ZuvanGuildRank.AllIn(props);
        Announce(ClientEvents.GuildUpdate);
    }

    public void HandleGuildMotd(Props props)
    {
        Motd = props.String("motd");
        Omotd = props.String("omotd");
        Announce(ClientEvents.GuildUpdate);
    }

    /// <summary>
    /// Guild chat uses the general chat event; the channel argument marks it as guild talk.
    /// </summary>
    public void HandleGuildChat(Props props) => ZuvanEventSystem.DispatchEvent(
        ClientEvents.ChatMsgSay, props.String("message"), props.String("senderName"), $"{ChatChannel.Guild}",
        $"{props.Oid("senderOid")}");

    public void HandleGuildResource(Props props)
    {
        TakeProgress(props);
        Announce(ClientEvents.GuildResUpdate);
    }

    protected override void OnStart()
    {
        // An instance that fails to claim the singleton registers no listeners, so it handles no
        // messages.
        if (!Singleton<ZuvanGuild>.Claim(this))
            return;
        this.ListenToServer("guildInvite", HandleGuildInvite);
        this.ListenToServer("sendGuildData", HandleGuildData);
        this.ListenToServer("guildMemberUpdate", HandleMemberUpdate);
        this.ListenToServer("guildRankUpdate", HandleRankUpdate);
        this.ListenToServer("guildMotd", HandleGuildMotd);
        this.ListenToServer("guildChat", HandleGuildChat);
        this.ListenToServer("guildResource", HandleGuildResource);
        this.ListenForLeavingWorld(Forget);
    }

    static void Announce(string news)
    {
        // Any guild news counts as the answer to pending commands and hand-ins. Waits end before
        // the event, so listeners already find them over.
        NetworkAPI.EndWait(Command, HandIn);
        ZuvanEventSystem.DispatchEvent(news);
    }

    /// <summary>Reads "id|count|id|count". An id without a count is ignored.</summary>
    static OrderedDictionary<int, int> Pairs(string text) => new(text.Split('|').Chunk(2)
        .Where(pair => pair.Length == 2).Select(pair => KeyValuePair.Create(int.Parse(pair[0]), int.Parse(pair[1]))));

    void TakeProgress(Props props)
    {
        // "12|5|7|3" gives 5 of item 12 and 3 of item 7. An empty text splits into one lone piece,
        // which is dropped, leaving no entries. Text that is not a number, or a repeated id,
        // throws.
        Items = Pairs(props.String("resource"));
        RequiredItems = Pairs(props.String("req"));
        level = props.Int("level");
        // The current value is the fallback, so a message without "memberNum" keeps the known
        // limit.
        MemberNum = props.Int("memberNum", MemberNum);
    }

    /// <summary>
    /// Leaves the messages of the day, level and item counts alone; Forget resets those too.
    /// </summary>
    void ClearRoster()
    {
        GuildName = "";
        Ranks = [];
        Members = [];
    }

    void Forget()
    {
        ClearRoster();
        SelectedMember = null;
        Motd = Omotd = null;
        Items = [];
        RequiredItems = [];
        level = MemberNum = 0;
    }
}
