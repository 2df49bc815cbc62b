/*
 * Keeps a list of queue places for each player and turns the first one that has fallen due into a
 * match. Requests add or remove places and are answered with a fresh arena list. Once a second
 * Fill goes through the players, gathers partners and rivals from the travellers who are free, and
 * hands them to Arenas.Begin. A place that cannot be filled yet stays where it is, so the next
 * second tries again.
 */
namespace Vorlesk.StandIn;

/// <summary>The list of arenas and their queues, which make-believe players fill after a short wait.</summary>
public sealed class ArenaQueues : Feature
{
    public const double WaitSeconds = 10;

    Arenas Arenas => World.Feature<Arenas>();

    protected internal override void SetUp()
    {
        OnExtension("arena.getList", (player, _) => SendList(player));
        OnQueueRequest("arena.joinQueue", (player, arena) => Join(player, arena, asGroup: false));
        OnQueueRequest("arena.groupJoinQueue", (player, arena) => Join(player, arena, asGroup: true));
        OnQueueRequest("arena.leaveQueue", (player, arena) => PlacesOf(player).RemoveAll(place => place.Arena == arena));
        World.Every(seconds: 1, () => World.Players.ForEach(Fill));
    }

    static List<QueuePlace> PlacesOf(Player player) => player.State<List<QueuePlace>>();

    static bool IsQueued(Player player, ArenaRow arena) => PlacesOf(player).Exists(place => place.Arena == arena);

    static void SendList(Player player) => player.Send("Arena_List",
        new Props().SetList("numArena", ArenaRow.All, (list, i, arena) => arena.Describe(list, i, IsQueued(player, arena))));

    /// <summary>A request that names no arena means the first.</summary>
    void OnQueueRequest(string subtype, Action<Player, ArenaRow> handle) => OnExtension(subtype, (player, request) =>
    {
        // An absent arenaTemp falls back to the id it is compared with, so the first row matches
        // itself: no number gives 150, while 151 gives the second row.
        if (ArenaRow.All.FirstOrDefault(arena => arena.Id == request.Int("arenaTemp", arena.Id)) is { } named)
            handle(player, named);
        else
            player.Refuse("There is no such arena.");
        SendList(player);
    });

    void Join(Player player, ArenaRow arena, bool asGroup)
    {
        if (Objection(player, arena, asGroup) is { } objection)
        {
            player.Refuse(objection);
            return;
        }

        PlacesOf(player).Add(new(arena, asGroup, World.Now + WaitSeconds));
        Talk.Inform(player, $"You have joined the queue for {arena.Name}.");
    }

    string? Objection(Player player, ArenaRow arena, bool asGroup)
    {
        if (player.Scene == WorldScene.Arena)
            return "You are in an arena already.";
        if (IsQueued(player, arena))
            return "You are in that queue already.";
        if (player.Stat(Stats.Level) < arena.LowestLevel)
            return $"You must be level {arena.LowestLevel} to fight there.";
        if (!arena.IsOpenAt(World.Feature<WorldClock>().Time))
            return "That arena is closed at this hour.";
        // An arena for one takes no groups, and a group needs at least one other member online.
        if (asGroup && (arena.TeamSize < 2 || !player.State<Group>().Others.Exists(People.IsOnline)))
            return "Your group cannot make a team for that arena.";
        return null;
    }

    /// <summary>Someone who is dead, in a duel or behind their stall keeps their place until that is over.</summary>
    void Fill(Player player)
    {
        // Places stand in the order of joining, so the earliest joined of those due is taken.
        if (PlacesOf(player).Find(place => place.Due <= World.Now) is not { } due || !player.InScene || !IsFree(player))
            return;
        List<WorldObject> group = player.State<Group>().Others;
        List<Traveller> free = People.Travellers.FindAll(IsFree);
        // False sorts before true: queued as a group, members come first; queued alone, they come
        // last. A team of two takes one partner, a team of one none.
        Traveller[] partners = [.. free.OrderBy(other => group.Contains(other) != due.AsGroup).Take(due.Arena.TeamSize - 1)];
        Traveller[] rivals = [.. free.Except(partners).OrderBy(group.Contains).Take(due.Arena.TeamSize)];
        // Partners were taken first, so a full set of rivals proves the partners complete too: two
        // against two needs three free travellers.
        if (rivals.Length < due.Arena.TeamSize)
            return;
        // One match ends the waiting in every queue, not just in the one that came due.
        PlacesOf(player).Clear();
        SendList(player);
        Arenas.Begin(due.Arena, player, partners, rivals);
    }

    /// <summary>To be taken elsewhere.</summary>
    internal bool IsFree(WorldObject person) =>
        !person.IsDead && Arenas.MatchOf(person) is null && !World.Feature<Duels>().Involves(person)
        && !World.Feature<PlayerShops>().IsKeeper(person);

    sealed record QueuePlace(ArenaRow Arena, bool AsGroup, double Due);
}
