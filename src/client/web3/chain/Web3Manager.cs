namespace Zuvan;

/// <summary>What the title data say about the chain, which signing in fills, and the contract's prices.</summary>
public static class Web3Manager
{
    static readonly GameLocal<MintableCollection> catalogue = new(() => new());
    static readonly GameLocal<NftCollections> knownCollections = new(() => new());
    static readonly GameLocal<Prices> prices = new(() => new());
    static readonly GameLocal<TransactionsCost> gas = new(() => new());

    public static ref MintableCollection collections => ref catalogue.Value;

    public static ref NftCollections collections_list => ref knownCollections.Value;

    public static ref Prices prices_list => ref prices.Value;

    public static ref TransactionsCost transactionsCost => ref gas.Value;
}
