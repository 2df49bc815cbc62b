namespace Zuvan;

/// <summary>One side's offer as the server sent it. It is read whole, so that a malformed one changes nothing.</summary>
[Shared]
sealed class TradeOffer
{
    /// <summary>An entry is a list of values. With these names for its places it reads like any other item.</summary>
    static readonly string[] places =
        ["oid", "template", "count", "dynamic_stats", "tool_exp_min", "tool_exp_max", "expireTime", "remainingTime", "sockets"];

    /// <summary>All that it holds, without the time that an item has left, which is less in each update.</summary>
    readonly Props goods;

    /// <param name="side">1 for the player, 2 for the partner.</param>
    public TradeOffer(Props update, int side)
    {
        List<Props> entries = update.Items<ICollection<object?>>($"offer{side}")
            .ConvertAll(values => new Props(places.Zip(values, KeyValuePair.Create)));
        Oids = entries.ConvertAll(entry => entry.OidOrNone("oid"));
        Items = entries.ConvertAll(MakeItem);
        Props money = update.Get<Props>($"currencyOffer{side}");
        Amounts = [.. money.Keys.Select(id => (int.Parse(id), money.Int(id)))];
        IsAccepted = update.Bool($"accepted{side}");

        goods = new(money.Where(amount => amount.Value is not 0));
        foreach ((int slot, Props entry) in entries.Index().Where(place => place.Item.Int("template") > 0))
            goods[$"slot {slot}"] = new Props(entry.Where(value => value.Key != "remainingTime"));
    }

    /// <summary>By slot.</summary>
    public List<OID?> Oids { get; }

    /// <summary>By slot, made anew. The player's own are in the bags.</summary>
    public List<ZuvanInventoryItem?> Items { get; }

    public List<(int CurrencyId, int Amount)> Amounts { get; }

    public bool IsAccepted { get; }

    /// <param name="other">None for an empty offer.</param>
    public bool HasSameGoods(TradeOffer? other) => Same(goods, other?.goods ?? []);

    static ZuvanInventoryItem? MakeItem(Props entry)
    {
        int template = entry.Int("template");
        ZuvanInventoryItem? known = template > 0 ? Inventory.Required.GetItemByTemplateID(template) : null;
        ZuvanInventoryItem item = known ?? new();
        item.count = entry.Int("count");
        item.dynamicStats.Clear();
        new ItemRecord(new(entry)).ReadOptional(item);
        if (entry.Get<Props?>("sockets", null) is { } sockets)
            new ItemRecord(new(sockets, "item_*")).ReadSockets(item);
        return known;
    }

    static bool Same(object? one, object? other) => one is Props a && other is Props b
        ? a.Count == b.Count && a.All(entry => Same(entry.Value, b.GetValueOrDefault(entry.Key)))
        : Equals(one, other);
}
