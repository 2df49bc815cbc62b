using System.Text.Json.Serialization;

namespace Vorlesk.StandIn;

/// <summary>A player's shop. It holds neither goods nor money: both stay with its owner until a deal is made.</summary>
public sealed class Stall
{
    public long Id { get; init; }

    public string Message { get; init; } = "";

    /// <summary>It is paid in tokens and stands by itself. At the other kind, its owner sits.</summary>
    public bool IsToken { get; init; }

    public string Scene { get; init; } = WorldScene.Valley.Name;

    public Vector3 Position { get; init; }

    public Quaternion Rotation { get; init; } = Quaternion.Identity;

    /// <summary>Whole stacks, each at one price.</summary>
    public List<StallEntry> Sells { get; init; } = [];

    /// <summary>So many of a template, at a price each.</summary>
    public List<StallEntry> Buys { get; init; } = [];

    /// <summary>None for a make-believe player's.</summary>
    [JsonIgnore]
    public Player? Owner { get; set; }

    /// <summary>Why customers make no deal, as its owner was last told.</summary>
    [JsonIgnore]
    public string? Complaint { get; set; }

    /// <summary>What is clicked to visit it, while it is open.</summary>
    [JsonIgnore]
    public WorldObject? Body { get; set; }

    [JsonIgnore]
    public int Currency => IsToken ? CurrencyTable.Token : CurrencyTable.Copper;
}

public sealed record StallEntry(Item Item, long Price);

/// <summary>A character's shops. Those paid in tokens stand again whenever the character enters the world.</summary>
public sealed class OwnStalls
{
    public List<Stall> All { get; init; } = [];

    /// <summary>Tenths of a token that sales have earned and that make no whole one yet.</summary>
    public long TenthsOwed { get; set; }
}
