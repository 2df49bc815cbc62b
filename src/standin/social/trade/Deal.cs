namespace Vorlesk.StandIn;

/// <summary>What one side puts up. It stays with its owner until the swap.</summary>
sealed record Offer(Item?[] Items, Dictionary<int, int> Coins)
{
    public IEnumerable<Item> Goods => Items.OfType<Item>();

    public bool IsSameAs(Offer other) =>
        Items.Select(Identity).SequenceEqual(other.Items.Select(Identity)) && Coins.ToHashSet().SetEquals(other.Coins);

    static (long?, int?) Identity(Item? item) => (item?.Oid, item?.Count);
}

/// <summary>A trade between a player and a make-believe one, from the invitation on.</summary>
sealed class Deal(Player player, Traveller partner, Offer partnersOffer)
{
    public const int Slots = 6;

    public Player Player => player;

    public Traveller Partner => partner;

    /// <summary>False while the player has not answered the invitation.</summary>
    public bool IsOpen { get; set; }

    public Offer PlayersOffer { get; set; } = new(new Item?[Slots], []);

    public Offer PartnersOffer => partnersOffer;

    public bool PlayerAccepts { get; set; }

    public bool PartnerAccepts { get; set; }

    /// <summary>The partner will lower the coins after accepting.</summary>
    public bool Haggles { get; set; }

    /// <summary>What the partner does next, and when. A new plan replaces the last.</summary>
    public (double At, Action Act)? Plan { get; set; }
}
