/*
 * Keeps the player's friends and blocked players and carries social requests and invitations to
 * and from the server. HandleSocialData replaces both lists when the server sends them, then
 * dispatches SocialUpdate so that listeners read the new ones. Invitations become questions to the
 * player, whose answer goes back with the inviter's identifier. Leaving the world empties the
 * lists, while whispers are kept apart from the component and last until the login scene loads.
 */
using System.Diagnostics.CodeAnalysis;

namespace Zuvan;

/// <summary>The friend and block lists, as the server last sent them. A request changes nothing by itself.</summary>
public sealed class ZuvanSocial : Component
{
    /// <summary>
    /// Each name is used both to send a request and to end the wait for it in HandleSocialData, so
    /// the two places must agree.
    /// </summary>
    const string AddFriend = "social.ADD_FRIEND", RemoveFriend = "social.DEL_FRIEND";
    const string AddBlock = "social.ADD_BLOCK", RemoveBlock = "social.DEL_BLOCK";

    static readonly GameLocal<OrderedDictionary<string, Conversation>> conversations = new(() => []);

    public static ZuvanSocial? Instance => Singleton<ZuvanSocial>.Instance;

    /// <summary>The whispers, by the partner's exact name. They last until the player signs out.</summary>
    public static OrderedDictionary<string, Conversation> privateMessage => conversations.Value;

    public List<ZuvanSocialMember> Friends { get; private set; } = [];

    public List<ZuvanSocialMember> Banneds { get; private set; } = [];

    public ZuvanSocialMember? SelectedMember { get; set; }

    public bool IsFriend(string playerName, [NotNullWhen(true)] out OID? playerOid) => Lists(Friends, playerName, out playerOid);

    public bool IsBlocked(string playerName, [NotNullWhen(true)] out OID? playerOid) => Lists(Banneds, playerName, out playerOid);

    /// <summary>Among the friends only.</summary>
    public ZuvanSocialMember? GetSocialMemberByOid(OID? memberOid) => Friends.Find(friend => friend.oid == memberOid);

    public void SendGetFriends() => NetworkAPI.SendForPlayer("social.GET_FRIENDS");

    /// <summary>Takes an identifier or a name, and none for the other.</summary>
    public void SendInvitation(OID? friendOid, string? friendName) =>
        NetworkAPI.SendForPlayerOnce(
            AddFriend, new() { ["friendOid"] = friendOid, ["friendName"] = friendName }, costs: false);

    public void SendDelFriend(OID? targetOid) =>
        NetworkAPI.SendForPlayerOnce(RemoveFriend, new() { ["friendOid"] = targetOid }, costs: false);

    /// <inheritdoc cref="SendInvitation"/>
    public void SendAddBlock(OID? blockOid, string? blockName) =>
        NetworkAPI.SendForPlayerOnce(AddBlock, new() { ["blockOid"] = blockOid, ["blockName"] = blockName }, costs: false);

    public void SendDelBlock(OID? targetOid) =>
        NetworkAPI.SendForPlayerOnce(RemoveBlock, new() { ["blockOid"] = targetOid }, costs: false);

    public void SendInvitationToPtivate(OID? friendOid) =>
        NetworkAPI.SendForPlayer("social.PRIVATE_INVITE", ("targetOid", friendOid));

    /// <param name="response">"accept" or "decline".</param>
    public void SendInviteResponseMessage(OID targetOid, string response) =>
        NetworkAPI.SendForPlayer("social.INVITE_RESPONSE", ("inviterOid", targetOid), ("response", response));

    public void SendInvitePrivateResponseMessage(OID targetOid, bool response) =>
        NetworkAPI.SendForPlayer("social.PRIVATE_INVITE_RESPONSE", ("inviterOid", targetOid), ("response", response));

    /// <summary>
    /// A friend invitation is answered with a word, true becoming "accept". A private instance
    /// invitation is answered with the bool itself.
    /// </summary>
    public void InviteResponse(OID inviter, bool accepted) => SendInviteResponseMessage(inviter, accepted ? "accept" : "decline");

    public void PrivateInviteResponse(OID inviter, bool accepted) => SendInvitePrivateResponseMessage(inviter, accepted);

    /// <summary>
    /// Reads both lists before replacing either, so a row that fails to read leaves the old pair in
    /// place. Friend rows use the key "Oid" and block rows "OID", and only friend rows carry an
    /// online flag.
    /// </summary>
    public void HandleSocialData(Props props)
    {
        List<ZuvanSocialMember> friends = props.Rows("friendsCount", "friend*#")
            .ReadEach(row => new ZuvanSocialMember(row.Oid("Oid"), row.String("Name"), row.Bool("Online")));
        Banneds = props.Rows("blockCount", "block*#")
            .ReadEach(row => new ZuvanSocialMember(row.Oid("OID"), row.String("Name")));
        Friends = friends;
        // The message carries both lists in full, so it ends the wait of all four requests,
        // whichever was sent. This happens before the event, so listeners see the waits over.
        NetworkAPI.EndWait(AddFriend, RemoveFriend, AddBlock, RemoveBlock);
        ZuvanEventSystem.DispatchEvent(ClientEvents.SocialUpdate);
    }

    /// <summary>
    /// Differs from a private invitation in the wording, the reply and the key of the time limit,
    /// which is "inviteTimeout" here and "timeOut" there.
    /// </summary>
    public void HandleInviteRequest(Props props) =>
        AskToAccept(props, "to be a friend", InviteResponse, props.Int("inviteTimeout"));

    public void HandlePrivateInvite(Props props) =>
        AskToAccept(props, "to join Private Instance", PrivateInviteResponse, props.Int("timeOut"));

    public void HandleCancelInviteRequest(Props props) => this.WithdrawQuestion();

    protected override void OnStart()
    {
        // A second instance must not listen, or each invitation would be asked twice.
        if (!Singleton<ZuvanSocial>.Claim(this))
            return;
        this.ListenToServer("zv.friedList", HandleSocialData);
        this.ListenToServer("social.INVITE_FRIENDS", HandleInviteRequest);
        this.ListenToServer("social.CANCEL_FRIENDS", HandleCancelInviteRequest);
        this.ListenToServer("privateInvite", HandlePrivateInvite);
        this.ListenForLeavingWorld(Forget);
        Scenes.Loaded.Add(this, scene =>
        {
            if (scene == "Login")
                privateMessage.Clear();
        });
    }

    /// <summary>
    /// Compares names by exact case, so "bob" does not match "Bob". With no match the identifier is
    /// null and the result false.
    /// </summary>
    static bool Lists(List<ZuvanSocialMember> members, string name, [NotNullWhen(true)] out OID? oid)
    {
        oid = members.Find(member => member.name == name)?.oid;
        return oid is not null;
    }

    /// <summary>
    /// The answer receives the inviter's identifier and whether the player accepted.
    /// </summary>
    void AskToAccept(Props invitation, string purpose, Action<OID, bool> answer, float seconds) => this.Ask(
        $"{invitation.String("inviterName")} has invited you {purpose}", invitation.Oid("inviterOid"), answer, seconds: seconds,
        traits: QuestionTraits.IsInvitation);

    /// <summary>
    /// Puts new empty lists in place without dispatching SocialUpdate, so a panel is not told to
    /// redraw.
    /// </summary>
    void Forget()
    {
        Friends = [];
        Banneds = [];
        SelectedMember = null;
    }
}
