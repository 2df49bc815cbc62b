namespace Zuvan;

/// <summary>What the title data say about the chain. Signing in fills it.</summary>
public sealed partial class Web3Manager : Component
{
    static readonly GameLocal<MintableCollection> catalogue = new(() => new());
    static readonly GameLocal<NftCollections> knownCollections = new(() => new());
    static readonly GameLocal<TransactionsCost> gas = new(() => new());

    public static ref MintableCollection collections => ref catalogue.Value;

    public static ref NftCollections collections_list => ref knownCollections.Value;

    public static ref TransactionsCost transactionsCost => ref gas.Value;
}
