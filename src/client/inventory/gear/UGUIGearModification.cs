/*
 * Gathers items on three panels, of which ShowPanel keeps one active. OnStart ties each slot to a
 * setter, which stores the item, shows its name and asks Inventory for the cost; ShowQuote later
 * fills in the price that the server sends. A click method orders the work only while its Can
 * property holds, and a running job of any kind blocks all three. Switching panels or hiding the
 * window empties the slots, and their callbacks clear the stored items.
 */
namespace Zuvan;

/// <summary>
/// Where gems are set, sockets emptied and gear enchanted. The window only gathers the items: the server names the price,
/// does the work and reports on it.
/// </summary>
public sealed partial class UGUIGearModification : ZuvanWindow
{
    public Label socketingText = null!, resetSocketsText = null!, enchantingText = null!;
    public Image socketingImage = null!, resetSocketsImage = null!, enchantingImage = null!;
    public Color selectedColor = new(0, 1, 0), defauiltColor = Color.White;
    public Color selectedImageColor = new(0, 1, 0), defauiltImageColor = Color.White;
    public SceneObject socketPanel = null!, resetSocketPanel = null!, enchantPanel = null!;

    /// <summary>For the item with sockets, and for the gem.</summary>
    public UGUIGearSocketSlot itemSocketingSlot = null!, itemSlot = null!;

    public UGUIGearSocketSlot itemResetSocketSlot = null!, enchantSlot = null!;
    public Button embedButton = null!, resetButton = null!, enchantButton = null!;
    public Label itemToSocketName = null!, itemToPutInSocketName = null!, itemToRecetSocketName = null!;
    public Label itemToEnchantName = null!;
    public Label itemToPutInSocketDectiption = null!, itemResetSocketDectiption = null!, enchantDectiption = null!;

    /// <summary>The prices of socketing, of the reset and of enchanting.</summary>
    public readonly List<UGUICurrency> currency1 = [], currency2 = [], currency3 = [];

    /// <summary>The item with sockets.</summary>
    public ZuvanInventoryItem? socketingItem;

    /// <summary>The gem; on the reset panel, the item whose sockets are emptied.</summary>
    public ZuvanInventoryItem? socketItem;

    public ZuvanInventoryItem? enchantItem;

    public bool CanEmbed => !socketing && socketItem is not null && socketingItem is not null;

    /// <summary>
    /// Reads the same field as the gem of the socket panel. The two uses do not mix, because
    /// ShowPanel empties the slots at each change of panel.
    /// </summary>
    public bool CanResetSockets => !socketing && socketItem is not null;

    public bool CanEnchant => !socketing && enchantItem is not null;

    /// <summary>
    /// Made on first use and then kept, so the button must be assigned before anything reads this.
    /// The same object serves the job's quotes and the setters, which lets a quote answer the wait
    /// that a setter began.
    /// </summary>
    AgreeButton Embed => field ??= new(this, embedButton);

    AgreeButton Reset => field ??= new(this, resetButton);

    AgreeButton Enchant => field ??= new(this, enchantButton);

    public void ShowSocketing() => ShowPanel(socketPanel);

    public void ShowResetSockets() => ShowPanel(resetSocketPanel);

    public void ShowEnchanting() => ShowPanel(enchantPanel);

    public void SetSocketItem(ZuvanInventoryItem? item)
    {
        socketItem = item;
        itemToPutInSocketName.Text = item?.name ?? "";
        AskSocketingCost();
    }

    public void SetSocketingItem(ZuvanInventoryItem? item)
    {
        socketingItem = item;
        itemToSocketName.Text = item?.name ?? "";
        AskSocketingCost();
    }

    /// <summary>
    /// Called with null when the slot is emptied. The price is then hidden at once, and no terms
    /// are awaited.
    /// </summary>
    public void SetResetItem(ZuvanInventoryItem? item)
    {
        socketItem = item;
        itemToRecetSocketName.Text = item?.name ?? "";
        Inventory.Instance?.ResetSocketsCost(item);
        if (item is null)
            currency2.HidePrice();
        else
            Reset.AwaitTerms();
    }

    public void SetEnchantItem(ZuvanInventoryItem? item)
    {
        enchantItem = item;
        itemToEnchantName.Text = item?.name ?? "";
        // Called for null as well, but only a real item leads to a wait for terms. The description
        // is cleared here because it belongs to the last quote.
        Inventory.Instance?.EnchantCost(item);
        if (item is null)
        {
            currency3.HidePrice();
            enchantDectiption.Text = "";
        }
        else
        {
            Enchant.AwaitTerms();
        }
    }

    public void ClickEmbed()
    {
        // Sends only the two items. Neither the fields nor the slots change here: they are emptied
        // when the job's end is reported.
        if (CanEmbed)
            Inventory.Required.EmbedInTheSlot(socketItem, socketingItem);
    }

    public void ClickResetSockets()
    {
        if (CanResetSockets)
            Inventory.Required.ResetSloctsSlot(socketItem);
    }

    public void ClickEnchant()
    {
        if (CanEnchant)
            Inventory.Required.EnchantItem(enchantItem);
    }

    /// <summary>Puts an item that was clicked in the bags into the open panel's slot for it.</summary>
    public void PlaceSocketingItem(UGUIZuvanActivatable icon)
    {
        // An icon with a Link is already tied to another icon, so it is not placed a second time.
        if (icon is { Link: null, Item: { } item })
            SlotFor(item)?.SetActivatable(icon);
    }

    protected override void OnStart()
    {
        ListenForJobs();
        this.Listen(ClientEvents.GearModificationOpen, () => ShowAnswer(null));
        // The callbacks must be set before ShowSocketing below, which empties the slots and relies
        // on them to clear names and prices.
        itemSocketingSlot.SetSocket(SetSocketingItem, GearSocketMode.ItemWithSockets);
        itemSlot.SetSocket(SetSocketItem, GearSocketMode.Gem);
        itemResetSocketSlot.SetSocket(SetResetItem, GearSocketMode.ItemWithSockets);
        enchantSlot.SetSocket(SetEnchantItem, GearSocketMode.Enchantable);
        currency1.HidePrice();
        currency2.HidePrice();
        currency3.HidePrice();
        Hide();
        ShowSocketing();
    }

    /// <summary>
    /// Each opening starts on the socketing panel with empty slots, whichever panel was open
    /// before.
    /// </summary>
    protected override void OnShow()
    {
        TakeBagClicks(PlaceSocketingItem);
        ShowSocketing();
    }

    protected override void OnHide()
    {
        EmptySlots();
        // These two descriptions are cleared by hand because no setter touches them, whereas
        // SetEnchantItem clears the one for enchanting.
        itemToPutInSocketDectiption.Text = "";
        itemResetSocketDectiption.Text = "";
        // Only the bars go. The socketing flag and endTime stay, so a job that is still running
        // keeps blocking new orders when the window is opened again.
        HideProgress();
    }

    /// <summary>
    /// Only the socket panel has two slots to choose from, and there the gem test comes first. The
    /// other panels return their single slot without testing the item, and with no panel active
    /// there is none.
    /// </summary>
    UGUIGearSocketSlot? SlotFor(ZuvanInventoryItem item)
    {
        if (!socketPanel.Active)
            return resetSocketPanel.Active ? itemResetSocketSlot : enchantPanel.Active ? enchantSlot : null;
        if (UGUIGearSocketSlot.Fits(item, GearSocketMode.Gem))
            return itemSlot;
        return UGUIGearSocketSlot.Fits(item, GearSocketMode.ItemWithSockets) ? itemSocketingSlot : null;
    }

    /// <summary>
    /// Both setters end here, so the items may come in either order. With the gem alone the price
    /// stays hidden; once the gear is there too, the wait for the quote begins.
    /// </summary>
    void AskSocketingCost()
    {
        Inventory.Instance?.SocketingCost(socketItem, socketingItem);
        if (socketItem is null || socketingItem is null)
            currency1.HidePrice();
        else
            Embed.AwaitTerms();
    }

    /// <summary>
    /// Choosing the panel that is already open also empties the slots, those of the hidden panels
    /// included.
    /// </summary>
    void ShowPanel(SceneObject chosen)
    {
        ShowTab(socketPanel, socketingText, socketingImage);
        ShowTab(resetSocketPanel, resetSocketsText, resetSocketsImage);
        ShowTab(enchantPanel, enchantingText, enchantingImage);
        EmptySlots();

        void ShowTab(SceneObject panel, Label? text, Image? image)
        {
            panel.Active = panel == chosen;
            text?.Color = panel.Active ? selectedColor : defauiltColor;
            image?.Color = panel.Active ? selectedImageColor : defauiltImageColor;
        }
    }

    /// <summary>Through the slots' callbacks, this also takes away the names and the prices.</summary>
    void EmptySlots()
    {
        itemSlot.Discarded();
        itemSocketingSlot.Discarded();
        enchantSlot.Discarded();
        itemResetSocketSlot.Discarded();
    }
}
