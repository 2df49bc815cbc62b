using Zuvan;

namespace Dornwix;

/// <summary>
/// The popup with the details of whatever the player has clicked (an item, an effect or an event), and the actions that fit
/// the place where it was clicked.
/// </summary>
public sealed partial class UGUIItemOption : ZuvanWindow
{
    /// <summary>The name of the object of the inventory's popup.</summary>
    public const string ObjectName = "InventoryItemOption";

    public ItemDetails details = null!;
    public QuantityField quantity = null!;
    public BonusScrolls scrolls = null!;
    public NftPanel nft = null!;

    /// <summary>With all three, the popup takes the action bars' place in their layout.</summary>
    public UiRect? layoutElement, actionBarLayoutElement, secondActionBarLayoutElement;

    /// <summary>The icon that was clicked last.</summary>
    public UGUIZuvanActivatable? zuvanActivatable;

    readonly Sidestep sidestep = new();
    ZuvanInventoryItem? item;
    ZuvanEffect? effect;
    ItemOptionType type;

    /// <summary>The popup shows the same item as before, which has only changed.</summary>
    bool isRefill;

    public ItemPlaces Places { get; } = new();

    public bool is_show => showing;

    /// <summary>The item that was shown last, also after the popup has closed.</summary>
    public ZuvanInventoryItem? TooltipItem => item;

    protected override WindowTraits Traits => WindowTraits.CoversActionBar | (IsFloating ? WindowTraits.ComesToFront : 0);

    /// <summary>A window of its own, rather than a panel in another's layout.</summary>
    bool IsFloating => Owner.Parent?.Get<Canvas>() is not null;

    UGUIZuvanActivatable? Icon => zuvanActivatable.OrNone;

    bool IsPlaceGone => Places.IsGone(type) || type switch
    {
        ItemOptionType.Merchant => Icon is not { Owner.ActiveInHierarchy: true },

        // The button that takes an item off would put it on again. An NFT's icon is made anew with each update.
        ItemOptionType.Character => item is { is_nft: false } && Icon?.Source is not UGUICharacterEquipSlot,
        _ => false,
    };

    /// <param name="effect">Without an item: the effect's icon, or the global event.</param>
    public void ShowItemOption(
        ZuvanInventoryItem? item, UGUIZuvanActivatable? zuvanActivatable, ItemOptionType itemOptionType, object? effect = null)
    {
        if (item is null && effect is null)
            return;
        isRefill = is_show && type == itemOptionType && item is { itemId: { } id } && id.Equals(this.item?.itemId);

        // When a button goes, those above it stay where they are: they would come down to where it was.
        windowButtons.Rect.MinSize = new(0, isRefill ? windowButtons.Rect.Height : 0);
        Reset(itemOptionType);
        if (item is not null)
            FillForItem(item, zuvanActivatable, keepsCount: isRefill && quantity.Count < item.count);
        else
            FillForEffect(effect);
        closeButton?.Active = type != ItemOptionType.Blacksmith;
        Show();
    }

    /// <summary>After a change of the bags. The popup stays with its item, wherever that lies now, and closes without it.</summary>
    public void FollowItem(List<UGUIInventorySlot> places)
    {
        if (!is_show || type != ItemOptionType.Inventory)
            return;
        if (places.Find(place => place.item is { itemId: { } id } && id.Equals(item?.itemId)) is { } found)
        {
            found.ShowOptions();
            return;
        }

        this.WithdrawQuestion();
        Hide();
    }

    /// <summary>Shows nothing but a title.</summary>
    public void ShowEmpty(string text, ItemOptionType itemOptionType)
    {
        Reset(itemOptionType);
        details.itemName.Text = text;
        Show();
    }

    /// <summary>The server's answer to a click on an item link. Only its first item is shown.</summary>
    public void HandleTargetItemData(Props props)
    {
        if (props.Int("numItems", 0) == 0)
            return;
        foreach (ItemRecord record in ItemRecord.AllIn(props))
        {
            if (!record.HasTemplate || Inventory.Required.GetItemByTemplateID(record.TemplateId) is not { } linked)
                continue;
            linked.dynamicStats.Clear();
            record.ReadOptional(linked);
            record.ReadSockets(linked);
            if (ShowAnswer(linked.templateId))
                ShowItemOption(linked, null, ItemOptionType.Preview);
            return;
        }
    }

    protected override void OnCreate() => Hide();

    protected override void OnStart()
    {
        // Other windows have popups of their own, which must not open for a link.
        if (UGUIInventory.Instance?.itemOption == this)
            this.ListenToServer("TargetItemData", HandleTargetItemData);
    }

    protected override void OnUpdate()
    {
        if (is_show && IsPlaceGone)
            Hide();
        if (is_show && IsFloating && sidestep.HasWindowOpened(Owner))
            MakeRoom();
    }

    protected override void OnShow()
    {
        TakeLayoutPlace(true);
        nft.Open();
        Owner.Rect.LayOutNow();
        if (!IsFloating)
            return;

        // The player is working in it, and the next click is on its way.
        if (isRefill)
            sidestep.Stay(Owner);
        else
            sidestep.Place(Owner, Icon?.Owner);
    }

    protected override void OnHide()
    {
        quantity.Forget();
        nft.Close();
        Icon?.Selected(false);
        TakeLayoutPlace(false);
    }

    /// <summary>A click that the popup comes under by this was meant for what was there before.</summary>
    void MakeRoom()
    {
        Vector3 before = Owner.Position;
        sidestep.Place(Owner, Icon?.Owner);
        if (Owner.Position != before)
            Require<CanvasGroup>().GuardAgainstHaste();
    }

    void Reset(ItemOptionType newType)
    {
        type = newType;
        effect = null;
        Icon?.Selected(false);
        details.Clear();
        quantity.Withdraw();
        scrolls.Clear();
        nft.Clear();
        foreach (SceneObject? button in Buttons)
            button?.Active = false;
    }

    void FillForItem(ZuvanInventoryItem shown, UGUIZuvanActivatable? icon, bool keepsCount)
    {
        item = shown;
        zuvanActivatable = icon ?? zuvanActivatable;
        icon?.Selected(true);
        details.Describe(shown, type);
        if (shown.is_nft)
            nft.Fill(shown);
        else
            OfferActions(shown, keepsCount);
    }

    void FillForEffect(object? source)
    {
        if (type == ItemOptionType.Affect && source is UGUIEffect { effect: { } affect })
        {
            effect = affect;
            details.Describe(affect.name, affect.tooltip);
            removeEffectButton.Active = affect.isBuff && PlaceOf(affect) >= 0;
        }
        else if (type == ItemOptionType.Event && source is GlobalEvent running)
        {
            details.Describe(running.name, running.description);
        }
    }

    void TakeLayoutPlace(bool taken)
    {
        if (layoutElement is null || actionBarLayoutElement is null || secondActionBarLayoutElement is null)
            return;
        actionBarLayoutElement.IgnoreLayout = secondActionBarLayoutElement.IgnoreLayout = taken;
        layoutElement.IgnoreLayout = !taken;
    }
}
