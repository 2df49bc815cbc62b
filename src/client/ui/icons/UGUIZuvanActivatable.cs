namespace Zuvan;

public enum ActivatableType
{
    Item,
    Ability,
    Bag,
    Action,
    Other,
}

/// <summary>The icon of an item or ability. It draws the object and carries the drag, to which the slots give meaning.</summary>
public sealed partial class UGUIZuvanActivatable : Component
{
    const int Bound = 2;

    /// <summary>Which actions the options popup offers for the icon.</summary>
    public ItemOptionType itemOptionType;

    public Image borderColorImage = null!, hover = null!;
    public Image? icoImage;

    /// <summary>Shows while the player's level is too low for the item.</summary>
    public Image overlay = null!;

    /// <summary>Shows on a damaged item, filled as far as its durability goes.</summary>
    public SceneObject durabilityBar = null!;
    public Image durabilityFill = null!;

    public Label countText = null!, quality_display = null!, binding_display = null!;
    public SceneObject selected = null!, toggleOn = null!;
    public bool isSelected;

    public Activatable? activatableObject;
    public ActivatableType activatableType;

    /// <summary>The slot that holds the icon.</summary>
    public UGUIDraggableSlot? source;

    /// <summary>The copy of this icon in a staging slot. A linked icon is grey, and can be neither dragged nor clicked.</summary>
    public UGUIZuvanActivatable? link;

    public Activatable? ActivatableObject => activatableObject;

    public ActivatableType ActivatableType { get => activatableType; set => activatableType = value; }

    public UGUIDraggableSlot? Source => source.OrNone;

    public UGUIZuvanActivatable? Link => link.OrNone;

    public ZuvanInventoryItem? Item => activatableObject as ZuvanInventoryItem;

    public ZuvanAbility? Ability => activatableObject as ZuvanAbility;

    bool IsOnActionBar => Source?.slotBehaviour == DraggableBehaviour.Reference;

    /// <summary>Binds the icon to an object in a slot. An icon that is being dragged keeps what it has.</summary>
    public void SetActivatable(
        Activatable? obj, ActivatableType activatableType, UGUIDraggableSlot? parent, bool showCooldown = true)
    {
        this.showCooldown = showCooldown;
        if (beingDragged)
            return;
        activatableObject = obj;
        this.activatableType = activatableType;
        source = releaseTarget = parent;

        icoImage ??= Get<Image>();
        icoImage?.Enabled = true;
        hover.Enabled = false;
        ShowPicture();
        ShowLevelOverlay();
        ShowItemMarks();
        RunToggleUpdate();
        RunCooldownUpdate();
        if (IsCentred && sizeFromParent)
            Fit();
    }

    public void SetQuality(int quality)
    {
        if (UpgradeText(quality) is { } text)
            quality_display.Text = text;
    }

    /// <summary>As in "+4"; none for a quality that is no upgrade level.</summary>
    public static string? UpgradeText(int quality) => quality switch
    {
        < UpgradeQuality.First => null,
        UpgradeQuality.Unmarked => "",
        _ => $"+{quality - UpgradeQuality.First}",
    };

    public void SetBinding(int binding) => binding_display.Text = binding == Bound ? "B" : "";

    public void SetLink(UGUIZuvanActivatable? link)
    {
        this.link = link;
        Get<Button>()?.Interactable = !link.Alive;
        icoImage?.Greyed = link.Alive;
    }

    public void Selected(bool active)
    {
        if (Item is not null)
            selected.Active = isSelected = active;
    }

    public void ShowTooltip(SceneObject target) => activatableObject?.ShowTooltip(target);

    public void RunToggleUpdate() => toggleOn.Active = IsActiveToggle(Ability) || (Item is { } item && UsesActiveToggle(item));

    protected override void OnCreate()
    {
        icoImage ??= Get<Image>();
        this.Listen(ClientEvents.CooldownUpdate, RunCooldownUpdate);
        this.Listen(ClientEvents.AtoggleUpdate, RunToggleUpdate);
        this.Listen(ClientEvents.ItemReload, ReloadItem);
        this.Listen(ClientEvents.AbilityUpdate, ReloadAbility);
        this.Listen(ClientEvents.ItemIconUpdate, ShowPicture);
        if (ZuvanClient.Instance is not null)
            this.WatchPlayer("level", _ => ShowLevelOverlay());
    }

    protected override void OnEnable() => RunCooldownUpdate();

    protected override void OnDisable() => AbandonDrag();

    static bool IsActiveToggle(ZuvanAbility? ability) =>
        ability is { toggle: true } && Abilities.Instance?.isToggleActive(ability.id) == true;

    static bool UsesActiveToggle(ZuvanInventoryItem item) => item.itemEffectTypes.Zip(item.itemEffectValues).Any(effect =>
        effect.First == "UseAbility" && int.TryParse(effect.Second, out int id) &&
        IsActiveToggle(Abilities.Instance?.GetAbility(id)));

    void ReloadItem()
    {
        if (Item is { } item)
            activatableObject = ZuvanPrefabManager.Instance?.LoadItem(item);
    }

    void ReloadAbility()
    {
        if (Ability is { } ability)
            activatableObject = ZuvanPrefabManager.Instance?.LoadAbility(ability);
    }

    void ShowPicture()
    {
        if (activatableObject is not null)
            icoImage?.Sprite = activatableObject.Icon.OrDefaultIcon;
    }

    void ShowLevelOverlay() => overlay.Enabled = ClientAPI.GetPlayerObject()?.Properties.Int("level", 0) < Item?.reqLevel;

    void ShowItemMarks()
    {
        // An icon is bound again and again, and must keep nothing of the object before.
        quality_display.Text = "";
        ZuvanInventoryItem? item = Item;
        SetQuality(item?.quality ?? 0);
        SetBinding(item?.binding ?? 0);
        durabilityBar.Active = item is { IsDamaged: true };
        if (item is { IsDamaged: true })
            durabilityFill.FillAmount = (float)item.durability / item.maxDurability;

        int count = item is null ? 0 : IsOnActionBar ? Inventory.Instance?.GetCountOfItem(item.templateId) ?? 0 : item.count;
        countText.Text = count > 1 ? $"{count}" : "";
        borderColorImage.Enabled = item is not null;
        if (item is not null && ZuvanSettings.Instance is { } settings)
            borderColorImage.Color = settings.ItemQualityColor(item.quality);
    }
}
