namespace Zuvan;

// The chain API's records, with the fields that the game reads or sends.

public sealed class AccountInfo
{
    public string? address;
    public string? balance;

    /// <summary>Transactions from shard 1, which is the contract's, are decided sooner.</summary>
    public int shard;

    /// <summary>The number that the account's next transaction must carry.</summary>
    public int nonce;

    /// <summary>A guardian signs each of the account's transactions too.</summary>
    public bool isGuarded;
    public string? activeGuardianAddress = "";
}

public sealed class FungibleESDTList
{
    public FungibleESDT[] tokens = [];

    /// <summary>Reads the bare array that the token endpoints answer with; none for "error" and what is unreadable.</summary>
    public static FungibleESDTList? Read(string answer) =>
        JsonText.TryRead($"{{\"tokens\":{answer}}}", out FungibleESDTList? list)
        && list.tokens.All(token => TokenAmounts.IsAmount(token?.balance))
            ? list
            : null;
}

public sealed class FungibleESDT
{
    public string? identifier;

    /// <summary>Dollars for one token.</summary>
    public float price;

    /// <summary>In smallest units.</summary>
    public string balance = "0";
}

/// <summary>A question to a contract, which changes nothing.</summary>
public sealed class ScMethodCall
{
    public string scAddress = "";
    public string funcName = "";

    /// <summary>In hex.</summary>
    public string[] args = [];
    public string caller = "";
}

public sealed class DataReturn
{
    /// <summary>In Base64. The game reads only the first.</summary>
    public string?[]? returnData;
    public string? returnCode;

    /// <summary>None for "error", and for an answer without a readable value.</summary>
    public static DataReturn? Read(string answer) =>
        JsonText.TryRead(answer, out DataReturn? data) && data.returnData is { } values
        && System.Buffers.Text.Base64.IsValid(values.FirstOrDefault())
            ? data
            : null;
}

public sealed class TransactionRead
{
    /// <summary>"success" or "fail"; anything else while the chain has not decided.</summary>
    public string? status;
    public TransactionReadResults?[]? operations;
}

public sealed class TransactionReadResults
{
    public string? message = "";
}

public sealed class NetworkStatistics
{
    public double shards, blocks, accounts, transactions, refreshRate;
    public double epoch, roundsPassed, roundsPerEpoch;

    /// <summary>When the game got it, in UTC.</summary>
    [System.Text.Json.Serialization.JsonIgnore]
    public DateTime updated_time;
}

/// <summary>What the contract asks for each operation, in smallest units. An empty price is not known.</summary>
public sealed class Prices
{
    public string mint_price = "";
    public string nft_upgrade_price = "";
    public string add_bonus_price = "";
    public string change_bonus_price = "";
    public string add_socket_price = "";
    public string add_crystal_price = "";
    public string change_crystal_price = "";
    public string add_refinement_price = "";
}
