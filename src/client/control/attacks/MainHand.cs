/*
 * Finds the equipped item by which ComboController picks its ability.
 */
using Dornwix;

namespace Zuvan;

/// <summary>What the player fights with.</summary>
static class MainHand
{
    const string Slot = "Main Hand";

    /// <summary>
    /// Without an NFT in the slot, the equipment frame decides.
    /// </summary>
    public static ZuvanInventoryItem? Item =>
        (UGUIWeb3Inventory.Instance is { } nfts && nfts.UseEquippedNft() ? nfts.GetEquippedNFT(Slot) : null)
        ?? UGUICharacterEquipFrame.GetItemInSlot(Slot);
}
