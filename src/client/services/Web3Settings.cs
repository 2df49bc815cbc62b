using Dornwix;

namespace Zuvan;

/// <summary>The chain, the wallet relay, and the game's contracts and tokens. Only the chain's public API has defaults.</summary>
public sealed record Web3Settings
{
    public PerNetwork Api { get; init; } = new();

    /// <summary>The block explorer's pages, to which a transaction's hash is added.</summary>
    public PerNetwork Explorer { get; init; } = new();

    public string Relay { get; init; } = "";

    /// <summary>The game's registration with the relay.</summary>
    public string ProjectId { get; init; } = "";

    public PerNetwork MainContract { get; init; } = new();

    public string NftContractMainnet { get; init; } = "";

    public string NftContractDevnet { get; init; } = "";

    public string TokenMainnet { get; init; } = "";

    /// <summary>The token that is paid while the NFTs live on the development network.</summary>
    public string TokenTestnet { get; init; } = "";

    /// <summary>What a wallet signs to prove whose it is. The game server must expect the same text.</summary>
    public string OwnershipMessage { get; init; } = "";

    /// <summary>The page that explains NFTs and borrowing.</summary>
    public string InfoLink { get; init; } = "";

    /// <summary>What the referral window offers to a player who has no code.</summary>
    public IReadOnlyList<string> ReferralCodes { get; init; } = [];

    /// <summary>What the mint window mints: each category's collections, in the order of its sub types.</summary>
    public IReadOnlyDictionary<Web3Category, string[]> MintCollections { get; init; } = new Dictionary<Web3Category, string[]>();

    /// <summary>The collections whose holders get the two pets and the six mounts, in the order of the fold-out.</summary>
    public IReadOnlyList<string> MountCollections { get; init; } = [];

    static PerNetwork PublicApi { get; } =
        new("https://api.multiversx.com", "https://testnet-api.multiversx.com", "https://devnet-api.multiversx.com");

    public string ApiOf(int network) => (Api[network] is "" ? PublicApi : Api)[network].TrimEnd('/');
}

public sealed record PerNetwork(string Mainnet = "", string Testnet = "", string Devnet = "")
{
    public string this[int network] => network switch { Networks.Main => Mainnet, Networks.Test => Testnet, _ => Devnet };

    public static PerNetwork From(Func<int, string> valueOf) =>
        new(valueOf(Networks.Main), valueOf(Networks.Test), valueOf(Networks.Development));
}
