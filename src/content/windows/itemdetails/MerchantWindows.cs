/*
 * Builds the merchant and repair windows, both placed beside the bags. Merchant is put together
 * from Goods, which fills the window's entries with a fixed set of rows, and Pager, which hands
 * its buttons and page label back through out parameters. Both helpers are public and take what
 * they need as arguments, so they depend on no particular window.
 */
using static Vorlesk.Content.Kit;

namespace Vorlesk.Content;

/// <summary>A merchant's goods, and the smith's repairs.</summary>
public static class MerchantWindows
{
    /// <summary>
    /// RowsOnPage fixes how many entries a list receives from Goods, as well as the height of the
    /// page.
    /// </summary>
    const int RowsOnPage = 6, RepairSlots = 6;
    const float Width = 380;

    public static void AddTo(WorldInterface ui)
    {
        ui.Add(Merchant()).Into(out ui.Popup.Places.merchantCanvas);
        ui.Add(Repairs());
    }

    /// <summary>A page of <see cref="UGUIMerchantItemEntry"/> rows, as high when it is half empty as when it is full.</summary>
    public static SceneObject Goods(List<UGUIMerchantItemEntry> entries)
    {
        // A slot with a tight gap above and below. The page is six of these plus its own padding
        // at top and bottom, so the rows fit exactly; they start inactive.
        const float RowHeight = Theme.SlotSize + 2 * Theme.TightGap;
        return Rows(Repeat(RowsOnPage, _ => GoodsRow().Height(RowHeight).AddTo(entries).Inactive()))
            .Named("Goods").Gap(0).Padding(Theme.TightGap).Sunken().Height(RowsOnPage * RowHeight + 2 * Theme.TightGap);
    }

    /// <summary>The arrows under a page of goods, with its number between them.</summary>
    public static SceneObject Pager(Action back, Action forward, out Button previous, out Label number, out Button next) => Row(
        PageButton(Glyphs.Left, back, "Previous page", out previous),
        Label().Named("Page").Centered().Grow().Into(out number),
        PageButton(Glyphs.Right, forward, "Next page", out next));

    static SceneObject GoodsRow() => Bound<UGUIMerchantItemEntry>(row =>
    {
        // The slot is built first because Into fills row.itemSlot, and the next line takes
        // ItemClicked from it. A click anywhere on the row therefore acts as a click on its slot.
        SceneObject slot = Bound<UGUIMerchantItemSlot>(ItemCells.TimedWell).Into(out row.itemSlot);
        return ListRow(row.itemSlot.ItemClicked,
            slot,
            TwoLines(Label().Named("Name").OneLine().Into(out row.name), Caption().Into(out row.taughtTMP)),
            CurrencyWidgets.Price(row.currencyDisplays));
    });

    static SceneObject Merchant() => Window<UGUIMerchantFrame>("Merchant", Size(Width), window => Column(
        Goods(window.entries),
        Pager(window.ShowPrevPage, window.ShowNextPage, out window.prevButton, out window.currentPageText, out window.nextButton),
        Caption("Right-click goods to buy one, or an item in your bags to sell it.")).Into(out window.panel)).BesideBags();

    /// <summary>It keeps its room while it is off, so that the page's number stays in the middle.</summary>
    static SceneObject PageButton(Sprite glyph, Action clicked, string name, out Button button) =>
        Stack(IconButton(glyph, clicked).Named(name).Into(out button)).Size(Theme.ControlHeight, Theme.ControlHeight);

    /// <summary>
    /// Each slot is bound to a UGUIRepairSlot and listed in window.repairSlots. Both buttons ask
    /// the window whether they may be used.
    /// </summary>
    static SceneObject Repairs() => Window<UGUIRepairWindow>("Repairs", window => Column(
        Caption("Drag or right-click the items with a red and green bar."),
        SlotGrid(RepairSlots, Repeat(RepairSlots, _ => Bound<UGUIRepairSlot>(_ => Slot()).AddTo(window.repairSlots))),
        Caption("Repair all also mends what you wear."),
        Actions(
            Button("Repair all", window.RepairAll).UsableWhile(() => window.CanRepairAll),
            PrimaryButton("Repair", window.Repair).UsableWhile(() => window.CanRepair)))).BesideBags();
}
