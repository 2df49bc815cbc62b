/*
 * Builds two loot windows, for bodies and for resource nodes, and the canvas and label template
 * for items on the ground. The windows differ in their list component, but both get their rows
 * from ItemRow, which hands the row's pieces back through out parameters. A click on a row calls
 * that row's LootEntryClicked. LabelCanvas and GroundLabel are not used by AddTo and are there for
 * other callers.
 */
using static Vorlesk.Content.Kit;

namespace Vorlesk.Content;

/// <summary>The lists of what a body or a resource node holds, and the labels of what lies on the ground.</summary>
static class LootWindow
{
    const float IconSize = 40;
    const string HowToTake = "Click an item to take it.";

    public static void AddTo(WorldInterface ui)
    {
        // The cast gives the collection expression the type that foreach needs. Both windows are
        // pinned to the same spot, left of the inventory.
        foreach (SceneObject window in (SceneObject[])[OfBody(), OfResource()])
            ui.Add(window.Pinned(Anchor.Right, -BagWindows.InventoryWidth - 14 * Theme.Gap));
    }

    static SceneObject OfBody() => Window<UGUILootList>("Loot", Size(280), list => Column(
        ScrollList(Rows(list, Entry()), height: 208),
        Footer(HowToTake, PrimaryButton("Loot all", list.LootAll))));

    static SceneObject OfResource() => Window<UGUIResourceLootList>("Harvest", Size(280), list => Column(
        ScrollList(Rows(list, Drop()), height: 160),
        Caption(HowToTake)));

    /// <summary>It lies under the prompts, the HUD and the windows.</summary>
    public static SceneObject LabelCanvas() => ScreenCanvas("Item labels")
        .Set<Canvas>(canvas =>
        {
            // One below the prompts, whose canvas has order -1.
            canvas.Order = -2;
            canvas.FollowsWorld = true;
            canvas.Owner.Tag = GroundLootManager.CanvasTag;
        });

    public static GroundItemDisplayUGUI GroundLabel() => Template<GroundItemDisplayUGUI>(label =>
    {
        // The same colour as the background is built with below, so a label looks alike before and
        // after it is reset to the default.
        label.backgroundDefaultColor = Theme.Glass;
        label.backgroundSelectedColor = Theme.Edge;
        return Stack(Caption().Bold().Centered().Outlined().Rich().Into(out label.text)).Named("Ground label")
            .Padding(new(Theme.Gap, 2)).Backed(Shapes.Box, Theme.Glass).Into(out label.background).Pinned(Anchor.Bottom);
    });

    /// <summary>
    /// Entry and Drop differ only in the component type. Each passes its own fields, so ItemRow
    /// needs to know neither.
    /// </summary>
    static UGUILootListEntry Entry() => Template<UGUILootListEntry>(row =>
        ItemRow(row.LootEntryClicked, out row.itemIcon, out row.itemQuality, out row.countText, out row.nameText));

    static UGUIResourceLootListEntry Drop() => Template<UGUIResourceLootListEntry>(row =>
        ItemRow(row.LootEntryClicked, out row.itemIcon, out row.itemQuality, out row.countText, out row.nameText));

    /// <summary>
    /// The item picture lets clicks through, so that a click on it reaches the row.
    /// </summary>
    static SceneObject ItemRow(Action clicked, out Image icon, out Image quality, out Label count, out Label name) => ListRow(
        clicked,
        SlotItem(size: IconSize).Sunken().ClickThrough()
            .Into("Icon", out icon).Into("Quality", out quality).Into("Count", out count),
        Label().Named("Name").Grow().Into(out name)).EachClick();
}
