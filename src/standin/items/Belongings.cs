using System.Text.Json.Serialization;

namespace Vorlesk.StandIn;

/// <summary>All that a character owns, as it is saved.</summary>
public sealed class Belongings
{
    const int PackSlots = 24, BankSlots = 35;

    /// <summary>The identifier of the newest item; 0 until the starting kit has been issued.</summary>
    public long LastOid { get; set; }

    /// <summary>The places of the bag bar. The first bag is no item and stays where it is; an empty place has no slots.</summary>
    public Container[] Bags { get; init; } = [new() { Size = PackSlots }, new(), new(), new()];

    public Container Bank { get; init; } = new() { Size = BankSlots };

    /// <summary>By equipment slot, the slots of the weapon sets that are not in use included.</summary>
    public Dictionary<string, Item> Worn { get; init; } = [];

    public string WeaponSet { get; set; } = EquipmentSlots.WeaponSets[0];

    /// <summary>The template of the ammunition in use, which stays in the bags; 0 for none.</summary>
    public int Ammo { get; set; }

    /// <summary>By base currency.</summary>
    public Dictionary<int, long> Money { get; init; } = [];

    [JsonIgnore]
    public IEnumerable<Place> BagPlaces => Bags.SelectMany(bag => bag.Places);

    [JsonIgnore]
    public Place? FreePlace => BagPlaces.FirstOrDefault(place => place.Item is null);

    /// <summary>What is worn now, by slot.</summary>
    [JsonIgnore]
    public IEnumerable<(string Slot, Item Item)> InUse =>
        EquipmentSlots.Names.Where(Worn.ContainsKey).Select(slot => (slot, Worn[slot]));

    public Place? InBags(long oid) => BagPlaces.FirstOrDefault(place => place.Item?.Oid == oid);

    public Place? InBagsOrBank(long oid) => InBags(oid) ?? Bank.Places.FirstOrDefault(place => place.Item?.Oid == oid);

    /// <summary>The slot that the item is worn in.</summary>
    public string? SlotOf(long oid) => InUse.FirstOrDefault(worn => worn.Item.Oid == oid).Slot;

    public Item? Find(long oid) => InBagsOrBank(oid)?.Item ?? Worn.Values.FirstOrDefault(item => item.Oid == oid);

    public int CountOf(int template) => BagPlaces.Sum(place => place.Item?.Template == template ? place.Item.Count : 0);

    /// <param name="currency">A base currency.</param>
    public long MoneyIn(int currency = CurrencyTable.Copper) => Money.GetValueOrDefault(currency);

    public void AddMoney(long amount, int currency) => Money[currency] = MoneyIn(currency) + amount;

    /// <summary>None when there is no such bag or slot.</summary>
    public Place? At(int bag, int slot) => Bags.ElementAtOrDefault(bag)?.At(slot);

    /// <summary>A stack like the given one, under an identifier of its own.</summary>
    public Item NewStack(Item like, int count) => like with { Oid = ++LastOid, Count = count, Bonuses = new(like.Bonuses) };

    /// <summary>Removes some or all of a stack. A whole stack keeps its identifier.</summary>
    public Item Lift(Place from, int count)
    {
        Item item = from.Item ?? throw new InvalidOperationException("The slot is empty.");
        if (count < item.Count)
        {
            item.Count -= count;
            return NewStack(item, count);
        }

        from.Item = null;
        return item;
    }
}

/// <summary>A bag, or the bank.</summary>
public sealed class Container
{
    /// <summary>The bag as an item, if it is one.</summary>
    public Item? Bag { get; init; }

    public int Size { get; init; }

    public Dictionary<int, Item> Items { get; init; } = [];

    [JsonIgnore]
    public IEnumerable<Place> Places => Enumerable.Range(0, Size).Select(slot => new Place(this, slot));

    public Place? At(int slot) => slot >= 0 && slot < Size ? new(this, slot) : null;
}

/// <summary>One slot of a container.</summary>
public sealed record Place(Container Container, int Slot)
{
    public Item? Item
    {
        get => Container.Items.GetValueOrDefault(Slot);
        set
        {
            if (value is null)
                Container.Items.Remove(Slot);
            else
                Container.Items[Slot] = value;
        }
    }
}
