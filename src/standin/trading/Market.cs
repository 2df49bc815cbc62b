using System.Text.Json.Serialization;

namespace Vorlesk.StandIn;

/// <summary>Where a lot stands, and so which of its owner's lists shows it.</summary>
public enum LotState
{
    Buying,
    Selling,
    Bought,
    Sold,
    Expired,
}

/// <summary>A sale offer or a buy order. The house holds an offer's goods and an order's money.</summary>
public sealed record Lot
{
    public const long MakeBeliever = 0;

    public int Id { get; init; }

    /// <summary>The character whose business it is.</summary>
    public long Owner { get; init; }

    /// <summary>Its count is what is left of the lot.</summary>
    public required Item Item { get; set; }

    /// <summary>Of one, in copper.</summary>
    public long Price { get; init; }

    public bool IsOrder { get; init; }

    public LotState State { get; set; }

    public DateTimeOffset ListedAt { get; init; }

    [JsonIgnore]
    public bool IsOpen => State is LotState.Buying or LotState.Selling;

    [JsonIgnore]
    public long Total => Price * Item.Count;

    /// <summary>Whether its owner collects money for it, rather than the goods.</summary>
    [JsonIgnore]
    public bool HoldsMoney => State == LotState.Sold || (State == LotState.Expired && IsOrder);

    [JsonIgnore]
    public string Group => GroupOf(Item);

    /// <summary>Items trade in one group only if a buyer could not tell them apart.</summary>
    public static string GroupOf(Item item) => string.Concat(
    [
        $"{item.Template}",
        item.EnchantLevel > 0 ? $"_E{item.EnchantLevel}" : "",
        item.Wear > 0 ? $"_W{item.Wear}" : "",
        .. item.Gems.Order().Select(gem => $"_S{gem}"),
        .. item.Bonuses.Select(bonus => $"_B{bonus.Key}{bonus.Value}").Order(),
    ]);
}

/// <summary>All the lots of the auction house, as they are saved.</summary>
public sealed class Market
{
    public int LastId { get; set; }

    public List<Lot> Lots { get; init; } = [];

    /// <summary>The cheapest first, and among those the oldest.</summary>
    public List<Lot> Offers(string group) => [.. Open(group, LotState.Selling).OrderBy(lot => lot.Price)];

    /// <summary>The highest first.</summary>
    public List<Lot> Orders(string group) => [.. Open(group, LotState.Buying).OrderByDescending(lot => lot.Price)];

    public IEnumerable<Lot> Of(long owner, LotState state) => Lots.Where(lot => lot.Owner == owner && lot.State == state);

    public void List(long owner, Item item, long price, bool isOrder, DateTimeOffset now) => Add(new()
    {
        Owner = owner,
        Item = item,
        Price = price,
        IsOrder = isOrder,
        State = isOrder ? LotState.Buying : LotState.Selling,
        ListedAt = now,
    });

    /// <summary>Somebody takes up a part of an open lot, at its price. Both sides then have something to collect.</summary>
    public void Trade(Lot lot, long taker, int count)
    {
        Lot done = lot with { Item = lot.Item with { Count = count } };
        lot.Item.Count -= count;
        if (lot.Item.Count == 0)
            Lots.RemoveAll(each => each.Id == lot.Id);
        Conclude(done, lot.Owner, lot.IsOrder ? LotState.Bought : LotState.Sold);
        Conclude(done, taker, lot.IsOrder ? LotState.Sold : LotState.Bought);
    }

    IEnumerable<Lot> Open(string group, LotState state) => Lots.Where(lot => lot.State == state && lot.Group == group);

    void Conclude(Lot done, long owner, LotState state)
    {
        if (owner != Lot.MakeBeliever)
            Add(done with { Owner = owner, State = state });
    }

    void Add(Lot lot) => Lots.Add(lot with { Id = ++LastId });
}
