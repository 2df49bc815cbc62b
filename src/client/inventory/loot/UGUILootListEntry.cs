/*
 * Fills one row of the loot window and takes its content on a click. At most one of item and curr
 * is set: each SetLootEntryDetails clears the other, and the remaining methods choose by that.
 * UGUILootList fills rows by position, so a row can hold something else after a refresh.
 */
namespace Zuvan;

/// <summary>A row of the loot window: an item, or an amount of a currency.</summary>
public sealed class UGUILootListEntry : HoveredElement, ITakeable
{
    const int CurrencyQuality = 1;

    public Label nameText = null!, countText = null!;
    public Image itemIcon = null!, itemQuality = null!;

    public ZuvanInventoryItem? item;
    public Currency? curr;

    /// <summary>
    /// Asks the open loot, because the row may still show something that has been taken.
    /// </summary>
    public bool IsLeft => Inventory.Instance?.Looting is { } open && (item is not null
        ? open.ItemsLeft.Any(left => Equals(left.itemId, item.itemId))
        : open.CurrenciesLeft.Any(left => left.Key == curr?.id));

    public void SetLootEntryDetails(ZuvanInventoryItem item)
    {
        this.item = item;
        curr = null;
        Show(item.name, item.Icon, item.count, item.quality);
    }

    /// <summary>A currency without a definition can still be taken.</summary>
    public void SetLootEntryDetails(int currencyId, int count)
    {
        Inventory inventory = Inventory.Required;
        item = null;
        // An id and a name are enough: the id is what Take is given.
        curr = inventory.GetCurrency(currencyId) ?? new() { id = currencyId, name = inventory.GetCurrencyName(currencyId) };
        Show(curr.name, curr.Icon, count, CurrencyQuality);
    }

    public void LootEntryClicked()
    {
        // The next thing comes to this place, if there is any.
        if (!IsLeft)
            Owner.GetInParents<UGUILootList>()?.Refresh();
        // Asked again because Refresh may have refilled this row, in which case the same click
        // takes the new content.
        if (!IsLeft)
            return;
        if (item is not null)
            Inventory.Required.Looting.Take($"{item.itemId}");
        else if (curr is not null)
            Inventory.Required.Looting.Take($"{curr.id}");
    }

    public override void ShowTooltip() => item?.ShowTooltip(Owner);

    void Show(string name, Sprite? icon, int count, int quality)
    {
        nameText.Text = name;
        itemIcon.Sprite = icon;
        // The number is shown only from 2 upwards.
        countText.Text = count > 1 ? $"{count}" : "";
        itemQuality.Color = ZuvanSettings.Instance?.ItemQualityColor(quality) ?? Color.White;
    }
}
