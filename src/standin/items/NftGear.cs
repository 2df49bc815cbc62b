namespace Vorlesk.StandIn;

/// <summary>The switch between ordinary gear and NFT gear. Nobody in the sample world owns an NFT.</summary>
public sealed class NftGear : Feature
{
    const string InForce = "useEquippedNft";

    protected internal override void SetUp() => OnExtension("web3manager.XMISSION_LIST", (player, request) =>
    {
        if (request.TryGet(InForce, out bool wanted))
            player.Set(InForce, wanted);
    });
}
