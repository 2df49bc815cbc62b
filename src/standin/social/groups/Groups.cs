/*
 * Runs the group that each player has with make-believe players, kept in that player's
 * State<Group>. It begins either with Recruit, where the player leads, or with Answer, where the
 * inviter does. Later requests pass through OnGroupRequest or OnLeadersRequest, which refuse
 * whoever is in no group or does not lead it. SendGroup sends the whole group after a change of
 * membership or rules, while OnTick watches the members and sends only those whose condition has
 * changed. A slower timer has the members cast a buff on themselves.
 */
namespace Vorlesk.StandIn;

/// <summary>A player's group of make-believe players. They accept every invitation, and "/lfg" has one of them invite.</summary>
public sealed class Groups : Feature
{
    const int SecondsToAnswer = 30;
    const double SecondsBetweenSpells = 15;
    const int SpellCost = 30, ManaRegained = 10;

    /// <summary>
    /// The order fixes the keys sent by Describe: health is stat0 and the greatest mana stat3.
    /// </summary>
    static readonly string[] sharedStats = [Stats.Health, Stats.HealthMax, Stats.Mana, Stats.ManaMax];
    /// <summary>
    /// A change in any of these makes ReportChanges send the member again, so a property newly
    /// shown by Describe has to be added here if it can change.
    /// </summary>
    static readonly string[] watched = [.. sharedStats, Stats.Level, "effects"];

    public void Invite(Player player, WorldObject leader)
    {
        // Answer goes by this and not by what the reply says, so a second invitation takes the
        // place of the first.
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
            if (People.Travellers is [var leader, ..])
                Invite(player, leader);
        });
        OnExtension("zv.GROUP_INVITE", Recruit);
        OnExtension("zv.GROUP_INVITE_RESPONSE", Answer);
        // The line comes back to the player alone, since the other members are make-believe.
        OnGroupRequest("zv.GROUP_CHAT", (player, _, props) =>
            Talk.Tell(player, player, TalkChannel.Group, props.String("message")));
        OnGroupRequest("zv.GROUP_LEAVE", Leave);
        // If the target is not found, Target gives null, which equals no member, and nothing is
        // removed.
        OnLeadersRequest("zv.GROUP_REMOVE_MEMBER", (group, props) => group.Others.RemoveAll(other => other == Target(props)));
        // A target outside the group leaves the leader as is. Once another member leads, the
        // player's further leader requests are refused.
        OnLeadersRequest("zv.GROUP_PROMOTE_LEADER", (group, props) =>
            group.Leader = group.Others.Find(other => other == Target(props)) ?? group.Leader);
        OnLeadersRequest("zv.GROUP_SETTINGS", (group, props) =>
            group.Loot = new(props.Int("roll"), props.Int("dice"), props.Int("grade")));
        World.Every(SecondsBetweenSpells, () => World.Players.ForEach(player => Company(player).ForEach(KeepFit)));
    }

    protected internal override void OnTick(float seconds)
    {
        foreach (Player player in World.Players)
            player.State<Group>().Others.ForEach(member => ReportChanges(player, member));
    }

    /// <summary>
    /// The values stand in the order of watched, with null for a property the member lacks, so two
    /// conditions can be compared place by place.
    /// </summary>
    static object?[] ConditionOf(WorldObject member) => Array.ConvertAll(watched, member.Properties.GetValueOrDefault);

    /// <summary>
    /// Leaves out members who are offline, such as People.Absent, so that they cast nothing.
    /// </summary>
    List<WorldObject> Company(Player player) => player.State<Group>().Others.FindAll(People.IsOnline);

    /// <summary>Gives the frames something to show: a buff whenever the last has run out, and the mana for it.</summary>
    void KeepFit(WorldObject member)
    {
        Auras auras = World.Feature<Auras>();
        // Mana comes first, so that it counts towards this round's spell: a member at 25 who
        // regains 10 has 35, can pay 30 and is left with 5. At 15 the round ends with 25 and no
        // spell.
        member.Restore(Stats.Mana, Stats.ManaMax, ManaRegained);
        if (member.IsDead || auras.Has(member, EffectIds.Might) || member.Stat(Stats.Mana) < SpellCost)
            return;
        member.Change(Stats.Mana, member.Stat(Stats.Mana) - SpellCost);
        auras.Apply(member, EffectIds.Might, member);
    }

    void ReportChanges(Player player, WorldObject member)
    {
        Dictionary<WorldObject, object?[]> reported = player.State<Group>().Reported;
        object?[] condition = ConditionOf(member);
        // The first sight of a member is only noted down, because SendGroup has already described
        // it in full.
        if (reported.TryGetValue(member, out object?[]? last) && !last.SequenceEqual(condition))
            player.Send("zv.GROUP_PROPERTY_UPDATE", Describe(member));
        // Stored on every tick, so that each change is sent once.
        reported[member] = condition;
    }

    void Answer(Player player, Props props)
    {
        var group = player.State<Group>();
        if (group.Inviter is not { } leader)
            return;
        // Cleared before the response is read, so a refusal uses up the invitation too, and a
        // repeated reply finds none.
        group.Inviter = null;
        if (props.String("response") != "accept")
            return;
        group.Leader = leader;
        // Replaces whatever group there was. The absent player goes in as well and is shown with
        // status 0.
        group.Others = [leader, People.Absent];

        // Only what is better than common: nobody wants to roll for every haunch, or lose the pelts that a quest asks for.
        group.Loot = new(Roll: 0, Dice: 1, Grade: ItemRows.Common);
        SendGroup(player);
        Talk.Inform(player, $"You have joined {RichText.Escape(leader.Name)}'s group.");
    }

    void Leave(Player player, Group group, Props props)
    {
        // An empty list is what being in no group means here. SendGroup must follow, so that the
        // client is left with the player alone.
        group.Others.Clear();
        SendGroup(player);
        Talk.Inform(player, "You have left the group.");
    }

    void SendGroup(Player player)
    {
        var group = player.State<Group>();
        var update = new Props
        {
            ["groupLeaderOid"] = OID.fromLong((group.Leader ?? player).Oid),
            ["roll"] = group.Loot.Roll,
            ["dice"] = group.Loot.Dice,
            ["grade"] = group.Loot.Grade,
        };
        // The player is always entry "0", and the others follow from "1" in the order they joined.
        foreach (var (i, member) in group.Others.Prepend(player).Index())
            update[$"{i}"] = Describe(member);
        player.Send("zv.GROUP_UPDATE", update);
    }

    Props Describe(WorldObject member) => new Props
    {
        ["memberOid"] = OID.fromLong(member.Oid),
        ["name"] = member.Name,
        ["status"] = People.IsOnline(member) ? 1 : 0,
        ["portrait"] = member.Properties.String("portrait", ""),
        ["effects"] = World.Feature<Auras>().Listed(member),
        ["level"] = member.Properties.Int("level", 1),
    }.SetList("statCount", sharedStats, (map, i, stat) =>
    {
        map[$"stat{i}"] = stat;
        map[$"stat{i}Value"] = member.Properties.Int(stat, 0);
    });

    /// <summary>
    /// Without an identifier the search falls back to a null name, which matches nobody, so the
    /// result is null.
    /// </summary>
    WorldObject? Target(Props props) => People.Find(props.OidOrNone("target"));

    void Recruit(Player player, Props props)
    {
        var group = player.State<Group>();
        // Being a Traveller is not enough, because the absent one has that type too but is not in
        // the world.
        if (Target(props) is not Traveller recruit || !People.IsOnline(recruit) || group.Others.Contains(recruit))
        {
            player.Refuse("That player cannot join your group.");
            return;
        }

        if (group.Others.Count == Group.MostOthers)
        {
            player.Refuse("The group is full.");
            return;
        }

        // The first recruit founds the group, so this must run before the Add below. The default
        // rules have Dice 0, and LootDice then leaves the kill's items on the body.
        if (group.Others.Count == 0)
        {
            group.Leader = player;
            group.Loot = default;
        }

        group.Others.Add(recruit);
        SendGroup(player);
        Talk.Inform(player, $"{RichText.Escape(recruit.Name)} has joined your group.");
    }

    /// <summary>
    /// Handlers can rely on at least one other member being there when they start.
    /// </summary>
    void OnGroupRequest(string subtype, Action<Player, Group, Props> handle) => OnExtension(subtype, (player, props) =>
    {
        if (player.State<Group>() is { Others.Count: > 0 } group)
            handle(player, group, props);
        else
            player.Refuse("You are not in a group.");
    });

    void OnLeadersRequest(string subtype, Action<Group, Props> change) => OnGroupRequest(subtype, (player, group, props) =>
    {
        if (group.Leader == player)
            change(group, props);
        else
            player.Refuse("Only the leader can do that.");
        // Sent after a refusal too, which puts the client back to the group as the server has it.
        SendGroup(player);
    });
}
