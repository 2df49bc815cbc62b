/*
 * Paints one item cell and answers the pointer over it. SetItemData stores the item and its click
 * callback, then fills in the count, name, quality and picture; a null item goes to ShowEmpty,
 * which Reset uses too. ShowPicture also runs on ItemIconUpdate, so the cell picks up a changed
 * icon without being given its item again. There are two kinds of click: ItemClicked hands the
 * stored item to the callback, while a pointer click opens the item options as a preview.
 */
namespace Zuvan;

public delegate void OnItemClicked(ZuvanInventoryItem? item);

/// <summary>A cell that shows whatever item its window gives it. Nothing can be dragged from it or dropped on it.</summary>
public sealed partial class UGUIItemDisplay : HoveredElement, IClickHandler
{
    public Image itemIcon = null!, itemQuality = null!, selected_image = null!;
    public Label countText = null!, quality_display = null!, nft_equipped = null!;
    public Label? itemName;
    public Color selected_color, non_selected_color;

    /// <summary>Shows only while the cell is empty.</summary>
    public SceneObject? emptyMark;

    /// <summary>An empty cell has no quality frame, rather than a white one.</summary>
    public bool resetDisableQuality;

    public ZuvanInventoryItem? item;
    public OnItemClicked? itemClickedFunction;

    /// <summary>Without an item the name stays as it was; <see cref="Reset"/> empties that too.</summary>
    public void SetItemData(ZuvanInventoryItem? item, OnItemClicked? itemClickedFunction = null)
    {
        this.item = item;
        this.itemClickedFunction = itemClickedFunction;
        // The first match wins, so an NFT that is both borrowed and equipped shows "B". An item
        // that is no NFT shows neither letter, even when equipped.
        nft_equipped.Text = item switch
        {
            { is_nft: true, is_borrowed: true } => "B",
            { is_nft: true, is_equipped: true } => "E",
            _ => "",
        };
        if (item is null)
        {
            ShowEmpty();
            return;
        }

        // A single item shows no number: a count of 1 gives an empty text, a count of 5 gives "5".
        countText.Text = item.count > 1 ? $"{item.count}" : "";
        itemName?.Text = item.name;
        emptyMark?.Active = false;
        itemQuality.Color = ZuvanSettings.Instance?.ItemQualityColor(item.quality) ?? Color.White;
        itemQuality.Enabled = true;
        // Must come before ShowPicture: SetQuality writes nothing for a quality without an upgrade
        // text, and the text of the previous item would then remain.
        ResetQuality();
        ShowPicture();
    }

    public void Reset()
    {
        item = null;
        itemClickedFunction = null;
        itemName?.Text = "";
        ShowEmpty();
    }

    public void Selected(bool select) => selected_image.Color = select ? selected_color : non_selected_color;

    public void ItemClicked() => itemClickedFunction?.Invoke(item);

    public void SetQuality(int quality)
    {
        if (UGUIZuvanActivatable.UpgradeText(quality) is { } text)
            quality_display.Text = text;
    }

    public void ResetQuality() => quality_display.Text = "";

    public override void ShowTooltip()
    {
        if (item is null)
            HideTooltip();
        else
            item.ShowTooltip(Owner);
    }

    public void OnPointerClick() => UGUIInventory.Instance?.itemOption?.ShowItemOption(item, null, ItemOptionType.Preview);

    void IClickHandler.OnClick(PointerEvent pointer) => OnPointerClick();

    protected override void OnStart() => this.Listen(ClientEvents.ItemIconUpdate, ShowPicture);

    void ShowPicture()
    {
        // ItemIconUpdate also reaches empty cells, which must keep their picture switched off.
        if (item is null)
            return;
        itemIcon.Enabled = true;
        itemIcon.Sprite = item.Icon;
        SetQuality(item.quality);
    }

    void ShowEmpty()
    {
        itemIcon.Enabled = false;
        emptyMark?.Active = true;
        countText.Text = "";
        Get<Image>()?.Color = Color.White;
        itemQuality.Color = Color.White;
        if (resetDisableQuality)
            itemQuality.Enabled = false;
        ResetQuality();
    }
}
