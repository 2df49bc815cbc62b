namespace Zuvan;

/// <summary>The portraits that a new character can have.</summary>
public sealed class UGUIAvatarList : Component
{
    public RowPool<UGUIAvatarSlot> slots = null!;
    public int selected;

    /// <summary>None when the settings have no portraits for the choice.</summary>
    public Sprite[]? icons;

    public static UGUIAvatarList? Instance => Singleton<UGUIAvatarList>.Instance;

    public int Selected() => selected;

    /// <summary>Refills the list, and chooses any portrait but the last.</summary>
    public void PreparSlots(string Race, string Gender, string Class)
    {
        selected = 0;
        icons = ZuvanSettings.Instance?.Avatars(Race, Gender, Class);
        slots.Show((icons ?? []).Index(), (slot, portrait) =>
        {
            slot.avatarIcon.Sprite = portrait.Item;
            slot.SetSlotNumber(portrait.Index);
        });
        if (icons is { Length: > 0 })
            SelectAvatar(Dice.Range(0, icons.Length - 1));
    }

    public void SelectAvatar(int slotNumber)
    {
        selected = slotNumber;
        foreach (UGUIAvatarSlot slot in slots)
            slot.Selected(selected);
        CharacterSelectionCreationManager.Instance?.choice.AvatarSelected();
    }

    protected override void OnStart()
    {
        if (!Singleton<UGUIAvatarList>.Claim(this))
            Owner.DestroyNow();
    }
}
