using System.Text.Json.Serialization;

namespace Vorlesk.StandIn;

/// <summary>One letter, as it is saved.</summary>
/// <param name="Sender">Any name. Only to a player's can a letter be returned.</param>
public sealed record Letter(string Sender, string Subject, string Body)
{
    /// <summary>Given when it is posted.</summary>
    public int Id { get; init; }

    /// <summary>One that has been taken leaves its place empty. The client shows ten.</summary>
    public List<Item?> Items { get; init; } = [];

    /// <summary>A base currency.</summary>
    public int Currency { get; init; } = CurrencyTable.Copper;

    public long Money { get; set; }

    /// <summary>The money is the price of the items.</summary>
    public bool CashOnDelivery { get; set; }

    public bool IsRead { get; set; }

    /// <summary>Saved with its recipient already, but not yet listed.</summary>
    public bool IsUnderWay { get; set; }

    [JsonIgnore]
    public bool IsEmpty => Money == 0 && Items.TrueForAll(item => item is null);
}

/// <summary>A character's mail, newest first.</summary>
public sealed class Letterbox
{
    public int LastId { get; set; }

    public bool IsWelcomed { get; set; }

    public List<Letter> Letters { get; init; } = [];
}
