namespace Zuvan;

public sealed partial class UGUIWeb3Operations : Component
{
    static readonly GameLocal<bool> onDevelopmentNetwork = new();

    /// <summary>The NFTs live on the chain's development network. A tester chooses this when signing in.</summary>
    public static ref bool NFT_ON_DEVNET => ref onDevelopmentNetwork.Value;
}
