namespace Zuvan;

/// <summary>Shows the item that is worn in one place as an icon among the effects.</summary>
public sealed class UGUIRing : Component
{
    public string slot = "";

    /// <summary>It belongs to the target's panel, which the player's equipment says nothing about.</summary>
    public bool onTarget;

    public UGUIEffect effect = null!;

    public void UpdateRing()
    {
        if (!onTarget)
            effect.SetItem(UGUICharacterEquipFrame.GetItemInSlot(slot));
    }
}
