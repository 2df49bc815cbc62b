using static Vorlesk.Content.Kit;

namespace Vorlesk.Content;

/// <summary>The list of what a body holds, and the labels of what lies on the ground.</summary>
static class LootWindow
{
    const float IconSize = 40;

    public static void AddTo(WorldInterface ui) => ui.Add(Build());

    static SceneObject Build() => Window<UGUILootList>("Loot", Size(280), list => Column(
        ScrollList(Rows(list, Entry()), height: 208),
        PrimaryButton("Loot all", list.LootAll))).Pinned(Anchor.Right, -BagWindows.InventoryWidth - 14 * Theme.Gap);

    /// <summary>It lies under the canvas of the HUD and the windows.</summary>
    public static SceneObject LabelCanvas() => ScreenCanvas("Item labels")
        .Set<Canvas>(canvas => (canvas.Order, canvas.Owner.Tag) = (-1, GroundLootManager.CanvasTag));

    public static GroundItemDisplayUGUI GroundLabel() => Template<GroundItemDisplayUGUI>(label =>
    {
        (label.backgroundDefaultColor, label.backgroundSelectedColor) = (Theme.Glass, Theme.Edge);
        return Stack(Caption().Bold().Centered().Outlined().Rich().Into(out label.text)).Named("Ground label")
            .Padding(new(Theme.Gap, 2)).Backed(Shapes.Box, Theme.Glass).Into(out label.background).Pinned(Anchor.Bottom);
    });

    static UGUILootListEntry Entry() => Template<UGUILootListEntry>(row => ListRow(
        row.LootEntryClicked,
        SlotItem(size: IconSize).Sunken().ClickThrough()
            .Into("Icon", out row.itemIcon).Into("Quality", out row.itemQuality).Into("Count", out row.countText),
        Label().Named("Name").Grow().Into(out row.nameText)));
}
