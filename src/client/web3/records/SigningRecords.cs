/*
 * Carries a transaction through signing and reads what the wallet sends back. From copies the
 * account's nonce and guardian into an unsigned transaction, MvxSignTransaction wraps it for the
 * wallet, SignTransactionResponse.Read picks the answer out of loose JSON, and SignedAs merges
 * that into a new copy. The records are immutable, so each step returns a changed copy that the
 * caller must keep.
 */
using System.Text.Json.Nodes;
using System.Text.Json.Serialization;

namespace Zuvan;

/// <summary>A transaction, as the wallet is asked to sign it and as the chain gets it. The order of the keys is fixed.</summary>
public sealed record SignTransaction
{
    /// <summary>
    /// From sets these two together for a guarded account; any other account gets version 1 and
    /// options 0.
    /// </summary>
    const int GuardedVersion = 2, GuardedOption = 2;

    [JsonPropertyName("nonce")]
    public ulong Nonce { get; init; }

    [JsonPropertyName("value")]
    public required string Value { get; init; }

    [JsonPropertyName("receiver")]
    public required string Receiver { get; init; }

    [JsonPropertyName("sender")]
    public required string Sender { get; init; }

    [JsonPropertyName("gasPrice")]
    public ulong GasPrice { get; init; } = 1_000_000_000;

    [JsonPropertyName("gasLimit")]
    public required ulong GasLimit { get; init; }

    /// <summary>The data string in Base64.</summary>
    [JsonPropertyName("data")]
    public required string Data { get; init; }

    /// <summary>
    /// Follows the account's guardian address alone, not isGuarded, and is written as an empty
    /// string when there is none.
    /// </summary>
    [JsonPropertyName("guardian")]
    public string Guardian { get; init; } = "";

    [JsonPropertyName("signature")]
    public string Signature { get; init; } = "";

    /// <summary>
    /// Only null drops the key from the JSON. The default empty string is still written, so the key
    /// is present before signing and disappears after SignedAs if the wallet gave no guardian
    /// signature.
    /// </summary>
    [JsonPropertyName("guardianSignature"), JsonIgnore(Condition = JsonIgnoreCondition.WhenWritingNull)]
    public string? GuardianSignature { get; init; } = "";

    [JsonPropertyName("chainID")]
    public required string ChainID { get; init; }

    [JsonPropertyName("version")]
    public int Version { get; init; } = 1;

    [JsonPropertyName("options")]
    public int Options { get; init; }

    /// <summary>With the account's next nonce, and its guardian.</summary>
    public SignTransaction From(AccountInfo account) => this with
    {
        Nonce = (ulong)account.nonce,
        Guardian = account.activeGuardianAddress ?? "",
        Version = account.isGuarded ? GuardedVersion : 1,
        Options = account.isGuarded ? GuardedOption : 0,
    };

    /// <summary>With the signatures, and with what the wallet changed before it signed.</summary>
    public SignTransaction SignedAs(SignTransactionResponse response) => this with
    {
        Signature = response.Signature,
        GuardianSignature = response.GuardianSignature,
        Guardian = response.Guardian ?? Guardian,
        Version = response.Version ?? Version,
        Options = response.Options ?? Options,
    };
}

public sealed record MvxSignTransaction([property: JsonPropertyName("transaction")] SignTransaction Transaction);

public sealed record SignTransactionResponse(
    string Signature, string? GuardianSignature, string? Guardian, int? Version, int? Options)
{
    /// <summary>
    /// A missing signature becomes an empty string, while the other values stay null. SignedAs
    /// relies on that null to keep the transaction's own guardian, version and options: with
    /// version 2 sent and none returned, 2 remains.
    /// </summary>
    public static SignTransactionResponse Read(JsonNode? result) => new(
        result.Text("signature") ?? "",
        result.Text("guardianSignature"),
        result.Text("guardian"),
        (int?)result.Number("version"),
        (int?)result.Number("options"));
}

public sealed record SignMessage(
    [property: JsonPropertyName("account")] string Account,
    [property: JsonPropertyName("message")] string Message)
{
    /// <summary>The key under which wallets look for the account.</summary>
    [JsonPropertyName("address")]
    public string Address => Account;
}

public sealed record SignMessageResponse(string Signature);
