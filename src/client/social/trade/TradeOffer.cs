namespace Zuvan;

/// <summary>One side's offer as the server sent it. It is read whole, so that a malformed one changes nothing.</summary>
[Shared]
sealed class TradeOffer
{
    /// <summary>An entry is a list of values. With these names for its places it reads like any other item.</summary>
    static readonly string[] places =
        ["oid", "template", "count", "dynamic_stats", "tool_exp_min", "tool_exp_max", "expireTime", "remainingTime", "sockets"];

    readonly List<Props> entries;
    readonly Props money;

    /// <param name="side">1 for the player, 2 for the partner.</param>
    public TradeOffer(Props update, int side)
    {
        entries = update.Items<ICollection<object?>>($"offer{side}")
            .ConvertAll(values => new Props(places.Zip(values, KeyValuePair.Create)));
        money = update.Get<Props>($"currencyOffer{side}");
        Amounts = [.. money.Keys.Select(id => (int.Parse(id), money.Int(id)))];
        IsAccepted = update.Bool($"accepted{side}");

        // A trial on spare items, since the real ones are the inventory's.
        entries.ForEach(entry => Describe(new(), entry));
        Identities = entries.ConvertAll(entry => (entry.OidOrNone("oid"), entry.Int("template")));
    }

    public List<(OID? Oid, int Template)> Identities { get; }

    public List<(int CurrencyId, int Amount)> Amounts { get; }

    public bool IsAccepted { get; }

    public bool IsEmpty => Amounts.TrueForAll(money => money.Amount == 0) && Identities.TrueForAll(item => item.Template <= 0);

    /// <summary>Without the time that an item has left, which is less in each update.</summary>
    List<object?> Goods => [.. entries.Select(entry => new Props(entry.Where(value => value.Key != "remainingTime")))];

    /// <summary>Brings an item up to date with what the entry for its slot says.</summary>
    public void Describe(ZuvanInventoryItem item, int slot) => Describe(item, entries[slot]);

    public bool HasSameGoods(TradeOffer other) => Same(money, other.money) && Same(Goods, other.Goods);

    static void Describe(ZuvanInventoryItem item, Props entry)
    {
        item.count = entry.Int("count");
        item.dynamicStats.Clear();
        new ItemRecord(new(entry)).ReadOptional(item);
        if (entry.Get<Props?>("sockets", null) is { } sockets)
            new ItemRecord(new(sockets, "item_*")).ReadSockets(item);
    }

    static bool Same(object? one, object? other) => (one, other) switch
    {
        (Props a, Props b) => a.Count == b.Count && a.All(entry => Same(entry.Value, b.GetValueOrDefault(entry.Key))),
        (List<object?> a, List<object?> b) => a.Count == b.Count && a.Zip(b, Same).All(same => same),
        _ => Equals(one, other),
    };
}
