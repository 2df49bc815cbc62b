namespace Zuvan;

/// <summary>The window for inspecting another character. All that it shows comes from that character's properties.</summary>
public sealed class UGUIOtherCharacterPanel : CharacterSheetWindow
{
    public Label targetName = null!;

    /// <summary>Each text shows the property whose name has the same index.</summary>
    public readonly List<Label> StatsText = [];
    public readonly List<string> StatsName = [];

    /// <summary>Each display shows the equipment slot whose name has the same index.</summary>
    public readonly List<UGUIItemDisplay> slots = [];
    public readonly List<string> slotName = [];

    public static UGUIOtherCharacterPanel? Instance => Singleton<UGUIOtherCharacterPanel>.Instance;

    /// <summary>The character that was inspected last; 0 for none.</summary>
    public long Id { get; private set; }

    protected override SceneObject? Stand => ZuvanSettings.Instance?.OtherCharacterPanelSpawn;

    protected override Camera? ModelCamera => ZuvanSettings.Instance?.OtherCharacterPanelCamera;

    protected override SceneObject? Avatar
    {
        get => ZuvanSettings.Instance?.otherCharacterAvatar;
        set => ZuvanSettings.Instance?.otherCharacterAvatar = value;
    }

    /// <summary>Fills the window and shows it, unless the character is not in the world.</summary>
    public void UpdateCharacetrData(long id)
    {
        if (ClientAPI.GetObjectNode(id) is not { } character)
            return;
        Id = basePanel.otherOid = id;
        targetName.Text = character.Name.ToUpperInvariant();
        foreach ((Label text, string stat) in StatsText.Zip(StatsName))
            text.Text = $"{character.Properties.GetValueOrDefault(stat)}";
        ShowEquipment(character);
        ShowModel(character);
        Show();
    }

    protected override void OnCreate()
    {
        Singleton<UGUIOtherCharacterPanel>.Instance = this;
        Hide();
    }

    protected override void OnShow() => ShowBasePanel();

    void ShowEquipment(ZuvanObjectNode character)
    {
        foreach ((UGUIItemDisplay display, string slot) in slots.Zip(slotName))
        {
            display.Reset();
            if (Inventory.Instance?.itemSlots.ContainsKey(slot) != true)
                continue;
            string? worn = character.Properties.GetValueOrDefault(slot + ZuvanMobAppearance.ValueSuffix) as string;
            display.SetItemData(WornItemText.Read(worn));
        }
    }
}
