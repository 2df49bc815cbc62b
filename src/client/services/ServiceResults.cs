using System.Diagnostics.CodeAnalysis;
using System.Text.Json.Serialization;

namespace Zuvan;

// The answers of the game services, as far as the game reads them.

/// <summary>A class, so that printing it does not print the ticket.</summary>
public sealed class SignInResult
{
    public required string SessionTicket { get; init; }

    /// <summary>Only after a registration.</summary>
    public string? Username { get; init; }
}

public sealed record ProfileResult(PlayerProfile? PlayerProfile)
{
    /// <summary>Only the first address counts.</summary>
    public ContactEmail? Contact => PlayerProfile?.ContactEmailAddresses?.FirstOrDefault();
}

public sealed record PlayerProfile(List<ContactEmail>? ContactEmailAddresses);

public sealed record ContactEmail(string EmailAddress = "", VerificationStatus? VerificationStatus = null);

[JsonConverter(typeof(JsonStringEnumConverter<VerificationStatus>))]
public enum VerificationStatus
{
    Unverified,
    Pending,
    Confirmed,
}

public sealed record TitleDataResult(Dictionary<string, string?>? Data);

public sealed record UserDataResult(Dictionary<string, UserDataRecord?>? Data)
{
    /// <summary>None for a key that the player does not have.</summary>
    public string? this[string key] => Data?.GetValueOrDefault(key)?.Value;
}

public sealed record UserDataRecord(string? Value);

/// <param name="VirtualCurrency">Balances by currency code.</param>
public sealed record UserInventoryResult(Dictionary<string, int>? VirtualCurrency, List<ItemInstance?>? Inventory = null);

/// <summary>Something that the player has bought.</summary>
/// <param name="BundleContents">Only on a bundle, whose contents are listed by themselves too.</param>
public sealed record ItemInstance(
    string ItemId = "",
    string? DisplayName = null,
    int? RemainingUses = null,
    List<string?>? BundleContents = null,
    string? CatalogVersion = null);

public sealed record CatalogResult(List<CatalogItem?>? Catalog);

/// <summary>Something that is on sale.</summary>
public sealed class CatalogItem
{
    public string ItemId { get; init; } = "";

    /// <summary>Its category.</summary>
    [AllowNull]
    public string ItemClass { get; init => field = value ?? ""; } = "";

    public string? DisplayName { get; init; }

    public string? Description { get; init; }

    public string? ItemImageUrl { get; init; }

    /// <summary>By currency code.</summary>
    public Dictionary<string, uint>? VirtualCurrencyPrices { get; init; }

    /// <summary>The shop keeps the platform store's price text here.</summary>
    public string? CustomData { get; set; }
}
