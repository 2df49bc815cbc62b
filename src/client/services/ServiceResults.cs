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
public sealed record UserInventoryResult(Dictionary<string, int>? VirtualCurrency);
