/*
 * Hands its number to the list when picked; the list then calls Selected on its slots, and the
 * overlay shows where the numbers match.
 */
namespace Zuvan;

/// <summary>One portrait of the <see cref="UGUIAvatarList"/>.</summary>
public sealed class UGUIAvatarSlot : Component
{
    public Image slotOverlay = null!, avatarIcon = null!;
    public int slotNumber;

    public void SetSlotNumber(int number) => slotNumber = number;

    public void SelectAvatar() => UGUIAvatarList.Instance?.SelectAvatar(slotNumber);

    public void Selected(int id)
    {
        slotOverlay.Enabled = id == slotNumber;
        slotOverlay.Sprite = CharacterSelectionCreationManager.Instance?.FrameSprite(id == slotNumber);
    }
}
