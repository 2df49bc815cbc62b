using System.Security.Cryptography;
using System.Text;
using System.Text.Json.Serialization;

namespace Vorlesk.StandIn;

/// <summary>All that one network of the make-believe chain knows.</summary>
public sealed class Ledger
{
    /// <summary>One of the <see cref="Networks"/>.</summary>
    public int Network { get; init; }

    public Dictionary<string, LedgerAccount> Accounts { get; init; } = [];

    public List<LedgerNft> Nfts { get; init; } = [];

    /// <summary>By hash, oldest first.</summary>
    public OrderedDictionary<string, LedgerTransaction> Transactions { get; init; } = [];

    [JsonInclude]
    SavedState States { get; init; } = [];

    /// <summary>Every address has an account, empty at first.</summary>
    public LedgerAccount this[string address] => Accounts.GetValueOrDefault(address) ?? (Accounts[address] = new());

    public static string TokenOn(int network) => network == Networks.Main ? "KVR-5a17c3" : "XKVR-0d3e71";

    public static string NftContractOn(int network) => AddressNamed($"NFT contract {network}");

    public static string MainContractOn(int network) => AddressNamed($"main contract {network}");

    /// <summary>An address to which nobody has the key.</summary>
    public static string AddressNamed(string name) =>
        ChainAddress.Of([.. new byte[8], .. SHA256.HashData(Encoding.UTF8.GetBytes(name))[8..]]);

    /// <summary>A contract's own state on this network, new at first.</summary>
    public T Saved<T>()
        where T : class, new() => States.Get<T>(Networks.NameOf(Network));

    /// <summary>A new NFT, with the collection's next nonce.</summary>
    public LedgerNft Mint(string owner, string collection, NftKind category, int template)
    {
        int last = Nfts.Where(nft => nft.Collection == collection).Select(nft => nft.Nonce).DefaultIfEmpty().Max();
        return Give(new LedgerNft(collection, last + 1, category) { Owner = owner, Template = template });
    }

    /// <summary>Puts it into its owner's wallet. Boosters join those of their kind that are there.</summary>
    public LedgerNft Give(LedgerNft nft)
    {
        if (InWallet(nft.Owner, nft.Collection, nft.Nonce) is { } held)
        {
            held.Count += nft.Count;
            return held;
        }

        Nfts.Add(nft);
        return nft;
    }

    public LedgerNft? InWallet(string owner, string collection, int nonce) =>
        Nfts.Find(nft => nft.Owner == owner && nft.Wearer is null && nft.Collection == collection && nft.Nonce == nonce);

    public List<LedgerNft> WornBy(string address) => Nfts.FindAll(nft => nft.Wearer == address);
}

public sealed class LedgerAccount
{
    public int Nonce { get; set; }

    /// <summary>The contracts are on shard 1.</summary>
    public int Shard { get; set; } = 1;

    public string? Guardian { get; set; }

    /// <summary>Game tokens, in smallest units like every amount on the ledger.</summary>
    public BigInteger Tokens { get; set; }

    /// <summary>What it has paid in for purchases at players' shops, and when it last did, in Unix seconds.</summary>
    public BigInteger ShopBalance { get; set; }

    public long ShopPaidAt { get; set; }
}

public sealed record LedgerNft(string Collection, int Nonce, NftKind Category)
{
    public required string Owner { get; init; }

    /// <summary>The item that it is in the game.</summary>
    public required int Template { get; set; }

    /// <summary>Who has it equipped: its owner, or a borrower. The contract holds it meanwhile.</summary>
    public string? Wearer { get; set; }

    /// <summary>Above 1 only for boosters.</summary>
    public int Count { get; set; } = 1;

    public BigInteger Staked { get; set; }

    public BigInteger Storage { get; set; } = GameToken.FromWhole(250);

    /// <summary>A jewel's sockets. Weapons and armour have those of their template.</summary>
    public int Sockets { get; set; }

    /// <summary>The templates of its crystals, or of a jewel's refinements.</summary>
    public List<int> Stones { get; init; } = [];

    public Dictionary<string, int> Bonuses { get; set; } = [];

    /// <summary>Counts its changes.</summary>
    public int Version { get; set; }

    [JsonIgnore]
    public string Identifier => $"{Collection}-{HexNonce}";

    string HexNonce => Convert.ToHexStringLower(new BigInteger(Nonce).ToByteArray(isUnsigned: true, isBigEndian: true));

    [JsonIgnore]
    public string Route => $"v{Version}";

    [JsonIgnore]
    public bool IsLent => Wearer is not null && Wearer != Owner;
}

public enum TransactionStatus
{
    Pending,
    Success,
    Fail,
}

/// <param name="Data">The data string; empty for a transaction of the game server's, which has taken effect already.</param>
public sealed record LedgerTransaction(string Sender, string Receiver, string Data)
{
    public TransactionStatus Status { get; set; }

    /// <summary>Why it failed.</summary>
    public string Message { get; set; } = "";
}
