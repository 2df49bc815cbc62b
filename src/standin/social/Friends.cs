/*
 * Keeps each player's friends and blocked players as saved names, and open invitations in the
 * player's state for the session. Every client request here is registered through OnRequest, which
 * runs its handler and then sends both lists again. A friendship goes from Invite to
 * AnswerFriendship to Befriend. A private instance goes through GoTogether, which brings player
 * and friend to the hollow, and LeadOut takes the friends back to the valley when no player is
 * left there.
 */
namespace Vorlesk.StandIn;

/// <summary>
/// The friend and block lists. Make-believe players accept every invitation, and "/lffriend" has one invite. The private instance
/// is Pine Hollow.
/// </summary>
public sealed class Friends : Feature
{
    const int SecondsToAnswer = 30;

    /// <summary>Where a friend stands in the hollow, a step from whoever arrives.</summary>
    static readonly Vector3 besideGate = WorldScene.Hollow.Arrival + new Vector3(1.5f, 0, 1);

    public static bool HasBlocked(Player player, WorldObject other) => player.Saved<Contacts>().Blocked.Contains(other.Name);

    /// <summary>
    /// Replaces an inviter who is still waiting. The seconds are only told to the client; here the
    /// invitation stays until it is answered, withdrawn or replaced.
    /// </summary>
    public void Invite(Player player, WorldObject inviter)
    {
        player.State<Invitations>().Friendship = inviter;
        player.Send("social.INVITE_FRIENDS", From(inviter).SetAll([new("inviteTimeout", SecondsToAnswer)]));
    }

    protected internal override void SetUp()
    {
        OnCommand("/lffriend", (player, _) => InviteOrWithdraw(player));
        // The handler is empty because OnRequest sends the lists after it, and they are the
        // answer.
        OnRequest("social.GET_FRIENDS", (_, _) => { });
        OnRequest("social.ADD_FRIEND", (player, props) => Befriend(player, Other(player, props, "friend")));
        OnRequest("social.DEL_FRIEND", (player, props) => Remove(player.Saved<Contacts>().Friends, props.Oid("friendOid")));
        OnRequest("social.ADD_BLOCK", (player, props) => Block(player, Other(player, props, "block")));
        OnRequest("social.DEL_BLOCK", (player, props) => Remove(player.Saved<Contacts>().Blocked, props.Oid("blockOid")));
        OnRequest("social.INVITE_RESPONSE", AnswerFriendship);
        // Here the player does the inviting, and the friend comes along without being asked.
        OnRequest("social.PRIVATE_INVITE", (player, props) => GoTogether(player, People.Find(props.Oid("targetOid"))));
        OnRequest("social.PRIVATE_INVITE_RESPONSE", AnswerInstance);
    }

    protected internal override void OnEntered(Player player) => SendLists(player);

    protected internal override void OnSceneEntered(Player player) => LeadOut(player);

    protected internal override void OnLeaving(Player player) => LeadOut(player);

    static Props From(WorldObject inviter) =>
        new() { ["inviterOid"] = OID.fromLong(inviter.Oid), ["inviterName"] = inviter.Name };

    /// <summary>
    /// Null means that Other has already refused the request, or that an acceptance came with no
    /// invitation waiting.
    /// </summary>
    static void Befriend(Player player, WorldObject? friend)
    {
        if (friend is null)
            return;
        var contacts = player.Saved<Contacts>();
        if (contacts.Friends.Contains(friend.Name))
        {
            player.Refuse("That player is already your friend.");
            return;
        }

        // Befriending lifts a block, and Block ends a friendship, so neither leaves a name on both
        // lists.
        contacts.Blocked.Remove(friend.Name);
        contacts.Friends.Add(friend.Name);
        Talk.Inform(player, $"{RichText.Escape(friend.Name)} is now your friend.");
    }

    /// <summary>
    /// Blocking somebody twice is passed over without a message, whereas befriending twice is
    /// refused.
    /// </summary>
    static void Block(Player player, WorldObject? pest)
    {
        if (pest is null || HasBlocked(player, pest))
            return;
        var contacts = player.Saved<Contacts>();
        contacts.Friends.Remove(pest.Name);
        contacts.Blocked.Add(pest.Name);
        Talk.Inform(player, $"You have blocked {RichText.Escape(pest.Name)}.");
    }

    /// <summary>
    /// Anything but "accept" declines. The invitation is cleared either way, so it can be answered
    /// only once.
    /// </summary>
    static void AnswerFriendship(Player player, Props props)
    {
        var invitations = player.State<Invitations>();
        if (props.String("response") == "accept")
            Befriend(player, invitations.Friendship);
        invitations.Friendship = null;
    }

    /// <summary>
    /// The lists go out whatever the handler did, after a refusal too, so handlers need not send
    /// them.
    /// </summary>
    void OnRequest(string subtype, Action<Player, Props> handle) => OnExtension(subtype, (player, props) =>
    {
        handle(player, props);
        SendLists(player);
    });

    /// <summary>Whom a request names by its keys with that prefix. None, and a refusal, for nobody or oneself.</summary>
    WorldObject? Other(Player player, Props props, string prefix)
    {
        // The prefix picks the keys: "friend" reads friendOid and friendName, "block" reads
        // blockOid and blockName.
        WorldObject? found = People.Find(props.OidOrNone($"{prefix}Oid"), props.String($"{prefix}Name"));
        if (found is not null && found != player)
            return found;
        player.Refuse(found is null ? "There is no player of that name." : "You cannot do that to yourself.");
        return null;
    }

    /// <summary>
    /// The request gives an identifier but the list holds names, so the name is looked up first.
    /// Nothing happens if it is not in the list.
    /// </summary>
    void Remove(List<string> names, OID oid) => names.Remove(People.Find(oid)?.Name ?? "");

    /// <summary>
    /// Takes the first case that applies: withdraw a waiting friendship, let a traveller who is
    /// neither friend nor blocked offer one, let a friend invite into the private instance, or
    /// report that nobody is there. With one new traveller, the first "/lffriend" brings an
    /// invitation and the second withdraws it; if it is accepted instead, the next brings the
    /// private one.
    /// </summary>
    void InviteOrWithdraw(Player player)
    {
        var invitations = player.State<Invitations>();
        List<string> friends = player.Saved<Contacts>().Friends;
        if (invitations.Friendship is { } waiting)
        {
            invitations.Friendship = null;
            player.Send("social.CANCEL_FRIENDS", From(waiting));
        }
        else if (People.Travellers.Find(other => !friends.Contains(other.Name) && !HasBlocked(player, other)) is { } stranger)
        {
            Invite(player, stranger);
        }
        else if (People.Travellers.Find(other => friends.Contains(other.Name)) is { } friend)
        {
            invitations.Instance = friend;
            player.Send("privateInvite", From(friend).SetAll([new("timeOut", SecondsToAnswer)]));
        }
        else
        {
            Talk.Inform(player, "Nobody else is looking for a friend.");
        }
    }

    /// <summary>
    /// The reply is a true or false here, not the text "accept" that a friendship takes. The
    /// invitation is used up in both cases.
    /// </summary>
    void AnswerInstance(Player player, Props props)
    {
        var invitations = player.State<Invitations>();
        if (props.Bool("response") && invitations.Instance is { } inviter)
            GoTogether(player, inviter);
        invitations.Instance = null;
    }

    /// <summary>
    /// Only a Traveller can come along, so an unknown identifier and a real player both count as
    /// offline. Both sides must also be free of the arena queues, and the player must be in a
    /// scene, before anybody is moved.
    /// </summary>
    void GoTogether(Player player, WorldObject? other)
    {
        ArenaQueues queues = World.Feature<ArenaQueues>();
        if (other is not Traveller friend || !People.IsOnline(friend))
        {
            player.Refuse("That player is offline.");
        }
        else if (!player.InScene || !queues.IsFree(player) || !queues.IsFree(friend))
        {
            player.Refuse("One of you is busy.");
        }
        else
        {
            // A player who is already in the hollow stays where they are, and only the friend
            // moves.
            if (player.Scene != WorldScene.Hollow)
                player.Travel(WorldScene.Hollow);
            friend.Visit(WorldScene.Hollow, besideGate);
            Talk.Inform(player, $"{RichText.Escape(friend.Name)} has come along to Pine Hollow, and keeps watch at the gate.");
        }
    }

    /// <summary>Whoever has come along into the hollow leaves it with the last player, and runs home.</summary>
    void LeadOut(Player player)
    {
        // This runs on each scene entry and each departure, so it must do nothing while any player
        // is still in the hollow. One who has left no longer counts, even while still listed
        // there.
        if (World.Players.Exists(other => !other.HasLeft && other.Scene == WorldScene.Hollow))
            return;
        // The friends appear one step from the player if that player is in the valley, and
        // otherwise at the valley's arrival point.
        Vector3 place = player.Scene == WorldScene.Valley ? player.Position + Vector3.Right : WorldScene.Valley.Arrival;
        foreach (Traveller friend in People.Travellers.Where(friend => friend.Scene == WorldScene.Hollow))
            friend.Visit(WorldScene.Valley, place);
    }

    /// <summary>
    /// Saved names are turned into the identifiers of this run. Each entry is spread over keys that
    /// end in its index, so index 1 gives friendOid1, friendName1 and friendOnline1. The block list
    /// goes out under blockOID, although requests name it blockOid.
    /// </summary>
    void SendLists(Player player)
    {
        var contacts = player.Saved<Contacts>();
        var lists = new Props();
        lists.SetList("friendsCount", People.AllNamed(contacts.Friends), (_, i, friend) =>
        {
            lists[$"friendOid{i}"] = OID.fromLong(friend.Oid);
            lists[$"friendName{i}"] = friend.Name;
            lists[$"friendOnline{i}"] = People.IsOnline(friend);
        });
        lists.SetList("blockCount", People.AllNamed(contacts.Blocked), (_, i, pest) =>
        {
            lists[$"blockOID{i}"] = OID.fromLong(pest.Oid);
            lists[$"blockName{i}"] = pest.Name;
        });
        player.Send("zv.friedList", lists);
    }

    /// <summary>By name, because a make-believe player's identifier lasts only for one run.</summary>
    sealed class Contacts
    {
        public List<string> Friends { get; set; } = [];

        public List<string> Blocked { get; set; } = [];
    }

    /// <summary>
    /// Kept in the player's state and not with the saved contacts. The two kinds of invitation are
    /// separate, so answering one leaves the other open.
    /// </summary>
    sealed class Invitations
    {
        /// <summary>Who waits for an answer.</summary>
        public WorldObject? Friendship { get; set; }

        /// <summary>Who waits in a private instance.</summary>
        public WorldObject? Instance { get; set; }
    }
}
