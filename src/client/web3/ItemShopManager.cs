namespace Zuvan;

public sealed partial class ItemShopManager : Component
{
    static readonly GameLocal<MintableCollection> catalogue = new(() => new());

    /// <summary>The shop's own copy of the mint catalogue, whose counts it replaces with the chain's.</summary>
    public static ref MintableCollection collections => ref catalogue.Value;
}
