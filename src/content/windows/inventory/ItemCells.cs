using static Vorlesk.Content.Kit;

namespace Vorlesk.Content;

/// <summary>The wells that items are shown in.</summary>
public static class ItemCells
{
    /// <summary>A <see cref="UGUIItemDisplay"/>, with the item's name beside it if that is wanted.</summary>
    public static SceneObject Display(bool named = false, float size = Theme.SlotSize) => Bound<UGUIItemDisplay>(cell =>
    {
        cell.resetDisableQuality = true;
        cell.selected_color = Theme.Selection;
        cell.non_selected_color = Color.Clear;
        SceneObject row = Row(Slot(size).With(
            Picture(Shapes.Box, Color.Clear).Named("Selected").Filling().Into(out cell.selected_image),
            SlotItem(size: size).Into("Icon", out cell.itemIcon).Into("Quality", out cell.itemQuality)
                .Into("Count", out cell.countText),
            SlotText(TextAlign.TopRight).Named("Upgrade").Colored(Theme.Accent).Into(out cell.quality_display),
            SlotText(TextAlign.TopLeft).Named("NFT").Into(out cell.nft_equipped)));
        if (named)
            row.With(Label().Named("Name").Grow().Into(out cell.itemName));
        return row.Named("Item display").OnClick(cell.ItemClicked);
    });

    /// <summary>A well with the picture that stays behind during a drag, and the edge that answers one.</summary>
    public static SceneObject Well(HoverSlot slot, float pictureAlpha = 0.3f) => Slot().With(
        Icon().Named("Picture").Colored(Color.White.WithAlpha(pictureAlpha)).Filling(Theme.TightGap)
            .Set<Image>(image => image.Enabled = false).Into(out slot.itemIcon),
        Picture(Shapes.ThickBoxEdge).Named("Drop here").Filling()
            .Set<Image>(image => image.Enabled = false).Into(out slot.hover));

    /// <summary>A well that marks an item which will expire.</summary>
    public static SceneObject TimedWell(HoverSlot slot) =>
        Well(slot).With(ExpiryMark().Into(out slot.validItem).Into(out slot.aboveIcon));

    public static UGUIInventorySlot InventorySlot() => Template<UGUIInventorySlot>(TimedWell);

    /// <summary>For the corner of a well, while its item has yet to expire.</summary>
    public static SceneObject ExpiryMark() =>
        Glyph(Hourglass, 14).Named("Expires").Colored(Theme.Accent).Pinned(Anchor.TopLeft, 3, -3).Inactive();

    static Sprite Hourglass { get; } = Glyphs.Lines("Hourglass", "M4 2h8L8 8l4 6H4l4-6z");
}
