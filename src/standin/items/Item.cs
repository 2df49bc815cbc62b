namespace Vorlesk.StandIn;

/// <summary>One stack of items, as it is saved.</summary>
public sealed record Item(int Template)
{
    public long Oid { get; init; }

    public int Count { get; set; } = 1;

    public bool Bound { get; set; }

    /// <summary>Worn under what its owner chose on the creation screen, and so not seen. Putting it on anew shows it.</summary>
    public bool IsUnderClothes { get; set; }

    /// <summary>How much durability it has lost.</summary>
    public int Wear { get; set; }

    public int EnchantLevel { get; set; }

    /// <summary>The templates of the gems in its sockets, which fill in order.</summary>
    public int[] Gems { get; set; } = [];

    /// <summary>What scrolls have added, by stat.</summary>
    public Dictionary<string, int> Bonuses { get; set; } = [];
}
