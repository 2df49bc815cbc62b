namespace Zuvan;

/// <summary>The player's group, as the server has described it.</summary>
public sealed partial class ZuvanGroup : Component
{
    /// <summary>Everyone but the player; empty without a group.</summary>
    public readonly List<GroupMember> members = [];

    public OID? leaderOid;

    /// <summary>What the newest roll of the dice is for.</summary>
    OID? mob;

    public static ZuvanGroup? Instance => Singleton<ZuvanGroup>.Instance;

    public bool PlayerLeads => leaderOid?.ToLong() == ClientAPI.GetPlayerOid();

    /// <summary>Who gets the loot: 0 anyone, 1 each in turn, 2 the leader.</summary>
    public int GetRoll { get; private set; }

    /// <summary>1 when the group throws dice for loot from <see cref="GetGrade"/> upwards.</summary>
    public int GetDice { get; private set; }

    public int GetGrade { get; private set; }

    public void HandleGroupInviteRequest(Props props) => this.Ask(
        $"{props.String("groupLeaderName")} has invited you to join their group",
        props.Oid("groupLeaderOid"), GroupInviteResponse, seconds: props.Int("groupInviteTimeout"),
        traits: QuestionTraits.Listed | QuestionTraits.IsInvitation);

    public void HandleGroupCancelInviteRequest(Props props) => this.WithdrawQuestion();

    public void GroupInviteResponse(OID inviter, bool accepted) =>
        SendInviteResponseMessage(inviter, accepted ? "accept" : "decline");

    public void HandleGroupUpdate(Props props)
    {
        // All is read first, so that a broken message leaves the group as it was.
        List<GroupMember> others =
        [
            .. props.Values.OfType<Props>()
                .Where(map => map.Oid("memberOid").ToLong() != ClientAPI.GetPlayerOid()).Select(GroupMember.From),
        ];
        OID? leader = others.Count > 0 ? props.Oid("groupLeaderOid") : null;
        GetRoll = props.Int("roll", GetRoll);
        GetDice = props.Int("dice", GetDice);
        GetGrade = props.Int("grade", GetGrade);
        leaderOid = leader;
        members.Clear();
        members.AddRange(others);
        ZuvanEventSystem.DispatchEvent(ClientEvents.GroupUpdate);
    }

    public void HandleGroupPropertyUpdate(Props props)
    {
        OID oid = props.Oid("memberOid");
        foreach (GroupMember member in members.Where(member => member.oid == oid))
            member.Merge(props);
        ZuvanEventSystem.DispatchEvent(ClientEvents.GroupUpdate);
    }

    public void HandleGroupDice(Props props)
    {
        int itemId = props.Int("itemId");
        int seconds = props.Int("time");
        mob = props.OidOrNone("mob");
        ZuvanEventSystem.DispatchEvent(ClientEvents.GroupDice, $"{seconds}", $"{itemId}");
    }

    protected override void OnStart()
    {
        if (!Singleton<ZuvanGroup>.Claim(this))
            return;
        this.ListenToServer("zv.GROUP_INVITE_REQUEST", HandleGroupInviteRequest);
        this.ListenToServer("zv.GROUP_CANCEL_INVITE_REQUEST", HandleGroupCancelInviteRequest);
        this.ListenToServer("zv.GROUP_UPDATE", HandleGroupUpdate);
        this.ListenToServer("zv.GROUP_PROPERTY_UPDATE", HandleGroupPropertyUpdate);
        this.ListenToServer("zv.GROUP_DICE", HandleGroupDice);
        this.ListenForLeavingWorld(Forget);
    }

    void Forget()
    {
        members.Clear();
        leaderOid = null;
    }
}
