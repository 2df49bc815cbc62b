using Dornwix;

namespace Zuvan;

// Ordinary gear or NFT gear. The server decides which is in force: the frame asks, and follows the player's property.
public sealed partial class UGUICharacterEquipFrame
{
    const float SwitchCooldown = 12, CooldownStep = 0.02f;
    const string GearWait = "gear";

    /// <summary>The marks on the tabs of the two views, and the views themselves.</summary>
    public SceneObject web2Selection = null!, web3Selection = null!, web2Body = null!, web3Body = null!;

    /// <summary>Shows what is left of the cooldown after a switch.</summary>
    public SliderManager slider = null!;

    public bool web3_selected;
    public float loading_time;

    /// <summary>What the server was last asked for.</summary>
    bool askedForNft;

    static bool IsNftGearInForce => UGUIWeb3Inventory.Instance?.UseEquippedNft() == true;

    /// <summary>Only an item that names the player's race among its requirements.</summary>
    public static bool CanEquipItem(ZuvanInventoryItem item)
    {
        string? race = ClientAPI.GetPlayerObject()?.Properties.GetValueOrDefault("race") switch
        {
            22 => "Human",
            143 => "Beast",
            448 => "Undead",
            454 => "Elf",
            _ => null,
        };
        return race is not null && item.itemReqTypes.Zip(item.itemReqNames).Contains(("Race", race));
    }

    public void ShowWeb2() => PutOn(nft: false);

    public void ShowWeb3() => PutOn(nft: true);

    public void ToggleEquipment()
    {
        if (loading_time > 0)
            return;
        loading_time = SwitchCooldown;
        StopRoutines();
        StartRoutine(CoolDown());
        PutOn(web3_selected = !web3_selected);
    }

    /// <summary>Where no NFT can be worn, the ordinary item stands in, greyed.</summary>
    public void UpdateNFTEquipSlots()
    {
        foreach (UGUICharacterEquipSlot slot in slots)
        {
            ZuvanInventoryItem? nft = UGUIWeb3Inventory.Instance?.GetEquippedNFT(slot.slotName);
            bool standsIn = nft is null || (nft.subType == "Armor" && !CanEquipItem(nft));
            slot.UpdateEquipItemData(standsIn ? GetItemInSlot(slot.slotName) : nft);
            slot.UguiActivatable?.SetLink(standsIn ? slot.UguiActivatable : null);
        }
    }

    // The cooldown's routine ends with the frame, but the inventory goes on to the next scene.
    protected override void OnDisable() => EndCooldown();

    void ChooseView() => ShowView(web3_selected = IsNftGearInForce);

    /// <summary>Asks for the gear that is not in force, or will not be once the server has answered.</summary>
    void PutOn(bool nft)
    {
        if (nft == (NetworkAPI.IsWaiting(GearWait) ? askedForNft : IsNftGearInForce))
            return;
        askedForNft = nft;
        NetworkAPI.EndAllWaits(GearWait);
        NetworkAPI.BeginWait(GearWait, costs: false);
        Log.Info(nft ? "NFT UPDATE 3" : "NFT UPDATE 2");
        NetworkAPI.SendForPlayer(UGUIWeb3Operations.StateRequest, (UGUIWeb3Inventory.UseProperty, nft));
    }

    void ShowView(bool nft)
    {
        web2Selection.Active = !nft;
        web2Body.Active = !nft;
        web3Selection.Active = nft;
        web3Body.Active = nft;
        if (nft)
            UpdateNFTEquipSlots();
        else
            UpdateEquipSlots();
    }

    IEnumerator<Wait> CoolDown()
    {
        while (loading_time >= 0)
        {
            slider.setSliderFloat(loading_time, SwitchCooldown);
            Inventory.Instance?.equipCooldown = true;
            yield return Wait.RealSeconds(CooldownStep);
            loading_time -= CooldownStep;
        }

        slider.setSliderFloat(0, SwitchCooldown);
        EndCooldown();
    }

    void EndCooldown()
    {
        loading_time = 0;
        Inventory.Instance?.equipCooldown = false;
    }
}
