using static Vorlesk.StandIn.ItemIds;

namespace Vorlesk.StandIn;

/// <summary>What lies on a body. Whoever comes first may take it.</summary>
public sealed class BodyLoot : ItemFeature
{
    /// <summary>In metres.</summary>
    internal const float Reach = 5;

    /// <summary>The stand-in hears of a player's steps a little late.</summary>
    const float Leeway = 2;

    const int OidDigits = 16;
    const double FindChance = 0.5;

    static readonly int[] remains = [Pelt, Fang, Meat];
    static readonly int[] supplies = [HealingDraught, ManaDraught, Herb, Arrows];

    static readonly int[] finds =
    [
        RustySword, Greatsword, Axe, Pickaxe, Longbow, KnightShield, Pauldrons, Gauntlets, Greaves, Sabatons, Windwalkers, Belt,
        Amulet, Earring, Bracelet, Elixir, Backpack, Emerald, Amethyst, BoundAddBonus, BoundChangeBonus,
    ];

    /// <summary>Makes a body lootable, with coins by its level and whatever chance gives.</summary>
    public void Fill(WorldObject body)
    {
        Random dice = World.Random;
        int OneOf(int[] templates) => templates[dice.Next(templates.Length)];
        List<(int, int)> items = [];
        if (body.Properties.String("species", "") == "Beast")
            items.Add((OneOf(remains), dice.Next(1, 4)));
        items.Add((OneOf(supplies), dice.Next(1, 3)));
        if (dice.NextDouble() < FindChance)
            items.Add((OneOf(finds), 1));
        Fill(body, dice.Next(10, 30) * body.Properties.Int("level", 1), items);
    }

    /// <summary>Makes a body lootable, with just these things.</summary>
    public void Fill(WorldObject body, int coins, params IEnumerable<(int Template, int Count)> items)
    {
        Contents contents = body.State<Contents>();
        contents.Coins = coins;
        contents.Items = [.. items.Select(item => new Item(item.Template) { Oid = World.NewOid(), Count = item.Count })];
        MarkLootable(body, contents.Any);
    }

    public void Clear(WorldObject body) => Fill(body, 0);

    /// <summary>
    /// There is something left, and whoever looked at it last is still beside it. Clients tell nobody when they close the window.
    /// </summary>
    public bool IsLookedThrough(WorldObject body) => body.State<Contents>().Any
        && World.Players.Exists(player => player.State<Looter>().LastOpened == body.State<Contents>().Items && player.IsWithin(Reach + Leeway, body));

    /// <summary>Removes some of the items from a body, for the caller to hand out.</summary>
    public List<Item> TakeOut(WorldObject body, Predicate<Item> wanted)
    {
        Contents contents = body.State<Contents>();
        List<Item> taken = contents.Items.FindAll(wanted);
        contents.Items.RemoveAll(wanted);
        MarkLootable(body, contents.Any);
        return taken;
    }

    protected internal override void SetUp()
    {
        OnCommand("/getLootList", (player, command) => Loot(player, command.Target, _ => false, coins: false));
        OnCommand("/lootAll", (player, command) => Loot(player, command.Target, _ => true, coins: true));

        // An item is named by its sixteen hexadecimal digits, a currency by its decimal number.
        OnCommand("/lootItem", (player, command) => Loot(
            player,
            command.Target,
            item => command.Text.Length == OidDigits && item.Oid == ItemOid(command.Text),
            coins: command.Text == $"{CurrencyTable.Copper}"));
        OnExtension("inventory.LOOT_ALL_F", (player, request) =>
            request.List<long>("num", "o").ForEach(body => Loot(player, body, _ => true, coins: true, showList: false)));
    }

    /// <summary>Gives the player an item, and says so in the event log.</summary>
    internal bool Hand(Player player, Item item)
    {
        if (!Bags.Give(player, item))
            return false;
        player.Send(
            "inventory_event",
                new() { ["event"] = "ItemLooted", ["itemID"] = item.Template, ["count"] = item.Count, ["data"] = "" });
        return true;
    }

    /// <summary>The client offers to loot whatever has a value here, even false.</summary>
    static void MarkLootable(WorldObject body, bool lootable) => body.Set("lootable", lootable ? true : null);

    void Loot(Player player, long bodyOid, Func<Item, bool> wanted, bool coins, bool showList = true)
    {
        if (World.Find(bodyOid) is not { } body)
            return;
        if (player.IsDead)
        {
            player.RefuseWithCode("ErrorDead");
            return;
        }

        if (!player.IsWithin(Reach + Leeway, body))
        {
            player.RefuseWithCode("TooFarAway");
            return;
        }

        Contents contents = body.State<Contents>();
        contents.Items.RemoveAll(item => wanted(item) && Hand(player, item));
        if (coins && contents.Coins > 0)
        {
            Purse.Earn(player, contents.Coins);
            contents.Coins = 0;
        }

        if (!contents.Any)
            MarkLootable(body, false);

        // The loot key opens no window, but must not leave an open one out of date.
        Looter looter = player.State<Looter>();
        if (!showList && looter.LastOpened != contents.Items)
            return;
        looter.LastOpened = contents.Items;
        player.Send("LootList", Messages.List(contents.Items).SetAll([new("lootTarget", OID.fromLong(body.Oid))])
            .SetList<int>("numCurr", contents.Coins > 0 ? [contents.Coins] : [], (props, i, amount) =>
            {
                props[$"curr_{i}Id"] = CurrencyTable.Copper;
                props[$"curr_{i}Count"] = amount;
            }));
    }

    sealed class Contents
    {
        public List<Item> Items { get; set; } = [];

        public int Coins { get; set; }

        public bool Any => Coins > 0 || Items.Count > 0;
    }

    sealed class Looter
    {
        /// <summary>Each death of a creature makes another.</summary>
        public List<Item>? LastOpened { get; set; }
    }
}
