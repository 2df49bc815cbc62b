using Zuvan;

namespace Dornwix;

/// <summary>The player's NFT gear.</summary>
public sealed partial class UGUIWeb3Inventory : Component
{
    /// <summary>The player's property that puts equipped NFTs in the place of the ordinary gear.</summary>
    public const string UseProperty = "useEquippedNft";

    /// <summary>By the name of the equipment slot.</summary>
    public readonly OrderedDictionary<string, ZuvanInventoryItem> nftEquipped = [];

    /// <summary>The NFTs that the chain is working on: each one's route when the work was sent, by its identifier.</summary>
    public readonly OrderedDictionary<string, string> processingNfts = [];

    public bool useEquippedNft;

    public static UGUIWeb3Inventory? Instance => Singleton<UGUIWeb3Inventory>.Instance;

    public ZuvanInventoryItem? GetEquippedNFT(string slotName) => nftEquipped.GetValueOrDefault(slotName);

    /// <summary>Without the player or the property, the value that was read last.</summary>
    public bool UseEquippedNft() =>
        useEquippedNft = ClientAPI.GetPlayerObject()?.Properties.Bool(UseProperty, useEquippedNft) ?? useEquippedNft;

    protected override void OnCreate() => Singleton<UGUIWeb3Inventory>.Instance = this;
}
