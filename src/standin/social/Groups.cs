/*
 * Keeps a group in the state of its one real player, with the make-believe members in Others. An
 * empty Others means that there is no group, and OnGroupRequest then refuses. A group starts when
 * the player recruits a traveller or accepts an invitation. After each change SendGroup sends the
 * whole group, not just the difference.
 */
namespace Vorlesk.StandIn;

/// <summary>A player's group of make-believe players. They accept every invitation, and "/lfg" has one of them invite.</summary>
public sealed class Groups : Feature
{
    const int SecondsToAnswer = 30;

    static readonly string[] sharedStats = ["health", "health-max", "mana", "mana-max"];

    /// <summary>
    /// Only remembers who invites; the present group stays untouched until Answer accepts. The
    /// timeout is told to the client and not enforced here.
    /// </summary>
    public void Invite(Player player, WorldObject leader)
    {
        player.State<Group>().Inviter = leader;
        player.Send("zv.GROUP_INVITE_REQUEST", new()
        {
            ["groupLeaderOid"] = OID.fromLong(leader.Oid),
            ["groupLeaderName"] = leader.Name,
            ["groupInviteTimeout"] = SecondsToAnswer,
        });
    }

    protected internal override void SetUp()
    {
        OnCommand("/lfg", (player, _) =>
        {
            if (World.Objects.Find(found => found is Traveller) is { } leader)
                Invite(player, leader);
        });
        OnExtension("zv.GROUP_INVITE", Recruit);
        OnExtension("zv.GROUP_INVITE_RESPONSE", Answer);
        OnGroupRequest("zv.GROUP_CHAT", (player, _, props) =>
            Talk.Tell(player, player, ChatChannel.Group, props.String("message")));
        OnGroupRequest("zv.GROUP_LEAVE", Leave);
        // Removing the last member empties Others and so ends the group. A target that is not in
        // the group changes nothing.
        OnLeadersRequest("zv.GROUP_REMOVE_MEMBER", (group, props) => group.Others.RemoveAll(other => other == Target(props)));
        // A target outside the group leaves the leader as it is. Once another member leads, the
        // player's further leader's requests are refused.
        OnLeadersRequest("zv.GROUP_PROMOTE_LEADER", (group, props) =>
            group.Leader = group.Others.Find(other => other == Target(props)) ?? group.Leader);
        OnLeadersRequest("zv.GROUP_SETTINGS", (group, props) =>
            group.Loot = (props.Int("roll"), props.Int("dice"), props.Int("grade")));
    }

    /// <summary>
    /// The inviter is cleared before the response is read, so an invitation counts once, whether
    /// accepted or declined. Accepting replaces any group the player had with one of just the
    /// leader and the player.
    /// </summary>
    static void Answer(Player player, Props props)
    {
        var group = player.State<Group>();
        if (group.Inviter is not { } leader)
            return;
        group.Inviter = null;
        if (props.String("response") != "accept")
            return;
        (group.Leader, group.Others) = (leader, [leader]);
        SendGroup(player);
        Talk.Inform(player, $"You have joined {leader.Name}'s group.");
    }

    static void Leave(Player player, Group group, Props props)
    {
        group.Others.Clear();
        SendGroup(player);
        Talk.Inform(player, "You have left the group.");
    }

    /// <summary>
    /// Members are numbered from 0 with the player first, so the first of Others is under "1".
    /// Without a leader, the player is named as one.
    /// </summary>
    static void SendGroup(Player player)
    {
        var group = player.State<Group>();
        var update = new Props { ["groupLeaderOid"] = OID.fromLong((group.Leader ?? player).Oid) };
        (update["roll"], update["dice"], update["grade"]) = group.Loot;
        foreach (var (i, member) in group.Others.Prepend(player).Index())
            update[$"{i}"] = Describe(member);
        player.Send("zv.GROUP_UPDATE", update);
    }

    /// <summary>
    /// A member without a level is shown as level 1, and a missing stat as 0. Each stat sends its
    /// name and its value under keys with the same index.
    /// </summary>
    static Props Describe(WorldObject member) => new Props
    {
        ["memberOid"] = OID.fromLong(member.Oid),
        ["name"] = member.Name,
        ["status"] = 1,
        ["level"] = member.Properties.Int("level", 1),
    }.SetList("statCount", sharedStats, (map, i, stat) =>
        (map[$"stat{i}"], map[$"stat{i}Value"]) = (stat, member.Properties.Int(stat, 0)));

    /// <summary>
    /// A request without a target is looked up as identifier 0.
    /// </summary>
    WorldObject? Target(Props props) => World.Find(props.OidOrNone("target")?.ToLong() ?? 0);

    void Recruit(Player player, Props props)
    {
        var group = player.State<Group>();
        // The type test also turns away a target that was not found, and the second test keeps a
        // member from being added twice.
        if (Target(props) is not Traveller recruit || group.Others.Contains(recruit))
        {
            Talk.Refuse(player, "That player cannot join your group.");
            return;
        }

        // The first recruit starts a new group, so the player takes the lead from whoever led an
        // earlier one.
        if (group.Others.Count == 0)
            group.Leader = player;
        group.Others.Add(recruit);
        SendGroup(player);
        Talk.Inform(player, $"{recruit.Name} has joined your group.");
    }

    /// <summary>
    /// Handlers passed here can rely on Others having at least one member when they start.
    /// </summary>
    void OnGroupRequest(string subtype, Action<Player, Group, Props> handle) => OnExtension(subtype, (player, props) =>
    {
        if (player.State<Group>() is { Others.Count: > 0 } group)
            handle(player, group, props);
        else
            Talk.Refuse(player, "You are not in a group.");
    });

    /// <summary>
    /// Builds on OnGroupRequest, so membership is checked first and leadership second. The group is
    /// sent after a refusal too, which shows the client the state that still holds.
    /// </summary>
    void OnLeadersRequest(string subtype, Action<Group, Props> change) => OnGroupRequest(subtype, (player, group, props) =>
    {
        if (group.Leader == player)
            change(group, props);
        else
            Talk.Refuse(player, "Only the leader can do that.");
        SendGroup(player);
    });

    sealed class Group
    {
        /// <summary>
        /// Everyone in the group but the player, whom SendGroup puts in front.
        /// </summary>
        public List<WorldObject> Others { get; set; } = [];

        public WorldObject? Leader { get; set; }

        public WorldObject? Inviter { get; set; }

        /// <summary>
        /// All zero until the leader sends settings.
        /// </summary>
        public (int Roll, int Dice, int Grade) Loot { get; set; }
    }
}
