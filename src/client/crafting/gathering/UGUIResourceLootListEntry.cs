/*
 * Shows one drop in the loot window and asks for it when clicked. The list fills the row through
 * SetResourceLootEntryDetails, and a click checks the drop against Crafting's DropsLeft before
 * LootResource sends the request.
 */
namespace Zuvan;

/// <summary>A row of the resource loot window.</summary>
public sealed class UGUIResourceLootListEntry : HoveredElement, ITakeable
{
    public Label nameText = null!, countText = null!;
    public Image itemIcon = null!, itemQuality = null!;

    ResourceItem? resource;

    /// <summary>
    /// Compares templates, so a drop that is already being waited for counts as gone. A row without
    /// an item matches nothing.
    /// </summary>
    public bool IsLeft => Crafting.Instance?.DropsLeft.Exists(left => left.item?.templateId == resource?.item?.templateId) == true;

    public void SetResourceLootEntryDetails(ResourceItem resourceItem)
    {
        resource = resourceItem;
        nameText.Text = resource.item?.name;
        nameText.Color = itemQuality.Color = ZuvanSettings.Required.ItemQualityColor(resource.item?.quality ?? 0);
        countText.Text = resource.count > 1 ? $"{resource.count}" : "";
        ShowIcon();
    }

    public void LootEntryClicked()
    {
        // The next thing comes to this place, if there is any.
        if (!IsLeft)
            Owner.GetInParents<UGUIResourceLootList>()?.Refresh();
        // Asked again because Refresh may have put another drop in this row, which the same click
        // then takes.
        if (IsLeft && resource?.item is { } item)
            Crafting.Required.LootResource(item);
    }

    public override void ShowTooltip() => resource?.item?.ShowTooltip(Owner);

    /// <summary>
    /// An icon can come after the row was filled, so it alone is drawn again.
    /// </summary>
    protected override void OnStart() => this.Listen(ClientEvents.ItemIconUpdate, ShowIcon);

    void ShowIcon() => itemIcon.Sprite = resource?.item?.Icon;
}
