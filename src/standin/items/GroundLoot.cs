namespace Vorlesk.StandIn;

/// <summary>Items that lie on the ground, until they are picked up or the stand-in stops.</summary>
public sealed class GroundLoot : ItemFeature
{
    public const long Anyone = -1;

    /// <summary>A little more than the distance at which clients show them.</summary>
    const float Reach = 12;

    /// <summary>Where a dropped item leaves the hand: to one side, where it is seen and not walked into at once.</summary>
    static readonly Vector3 thrown = new(1.2f, 1, 1);

    readonly OrderedDictionary<long, Lying> lying = [];

    /// <summary>Returns the identifier under which it is picked up.</summary>
    public long Place(WorldScene scene, Vector3 at, int template, int count = 1, long owner = Anyone) =>
        Place(new(new(template) { Count = count }, scene, at, owner));

    protected internal override void SetUp()
    {
        OnExtension("inventory.DROP_ITEM_GROUND", Drop);
        OnExtension("inventory.LOOT_GROUND", (player, request) =>
            request.List<long>("num", "o").ForEach(id => PickUp(player, id)));
    }

    protected internal override void OnSceneEntered(Player player) => SendList(player);

    long Place(Lying dropped)
    {
        long id = World.NewOid();
        lying[id] = dropped;
        Announce(dropped.Scene);
        return id;
    }

    void Drop(Player player, Props request)
    {
        Belongings owned = Owned(player);
        if (owned.InBags(request.Long("item")) is { Item: { } item } from)
        {
            from.Item = null;
            Place(new(item, player.Scene, player.Position + player.Rotation * thrown, item.Bound ? player.Oid : Anyone));
        }

        SendBags(player);
    }

    void PickUp(Player player, long id)
    {
        if (!lying.TryGetValue(id, out Lying? found) || found.Scene != player.Scene)
            return;
        if (player.IsDead)
            player.RefuseWithCode("ErrorDead");
        else if (player.DistanceTo(found.At) > Reach)
            player.RefuseWithCode("TooFarAway");
        else if (found.Owner != Anyone && found.Owner != player.Oid)
            player.RefuseWithCode("ErrorInsufficientPermission");
        else if (World.Feature<BodyLoot>().Hand(player, found.Item) && lying.Remove(id))
            Announce(found.Scene);
    }

    void Announce(WorldScene scene) => World.PlayersIn(scene).ForEach(SendList);

    void SendList(Player player) => player.Send(
        "LootGroundUpdate",
        new Props().SetList("num", lying.Where(entry => entry.Value.Scene == player.Scene), (props, i, entry) =>
        {
            (Item item, _, Vector3 at, long owner) = entry.Value;
            props[$"i{i}id"] = OID.fromLong(entry.Key);
            props[$"i{i}tid"] = item.Template;
            props[$"i{i}s"] = item.Count;
            props[$"i{i}loc"] = at;
            props[$"i{i}owner"] = owner;
        }));

    sealed record Lying(Item Item, WorldScene Scene, Vector3 At, long Owner);
}
