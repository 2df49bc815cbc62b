/*
 * Builds the inventory, four separate bags and the bank, and joins them. AddTo has to make the
 * bags and the bank first, because the inventory's bag bar and shortcut row take the finished
 * objects. A bag's number ties together its window, its button, its key and its place in the lists
 * of UGUIBagBar. BesideBags and InventoryWidth also serve other windows that must stand clear of
 * the inventory.
 */
using static Vorlesk.Content.Kit;

namespace Vorlesk.Content;

/// <summary>The inventory with its bag bar, the single bags, and the bank.</summary>
public static class BagWindows
{
    /// <summary>The inventory lies along the right edge, and is this wide with its margin.</summary>
    public const float InventoryWidth = 550;

    const int PageColumns = 10, BagColumns = 6, BankColumns = 7;

    /// <summary>
    /// The step from one bag to the next, across and down.
    /// </summary>
    static readonly Vector2 bagSpacing = new(352, 284);
    /// <summary>
    /// Its length decides how many bags are made, and bag number n opens with the key at index n.
    /// </summary>
    static readonly Key[] bagKeys = [Key.F5, Key.F6, Key.F7, Key.F8];

    public static void AddTo(WorldInterface ui)
    {
        List<SceneObject> bags = [.. Repeat(bagKeys.Length, number => ui.Add(Bag(number)))];
        SceneObject bank = ui.Add(Bank()).Into(out ui.Popup.Places.bankCanvas);
        // The row is held in a variable so that the link below can still add the gear button to
        // it, even after the inventory has been built around it.
        SceneObject shortcuts = Row(Shortcut(bank)).Gap(Theme.TightGap);
        ui.Link<UGUIGearModification>(gear => shortcuts.With(Shortcut(gear.Owner)));
        ui.Add(Inventory(bags, shortcuts), MenuEntry.Inventory).Into(out ui.Hud.Controls.inventoryWindow)
            .Set<UGUIInventory>(inventory => inventory.itemOption = ui.Popup);
    }

    /// <summary>Opens a window that is used with the inventory just to the left of it.</summary>
    public static SceneObject BesideBags(this SceneObject window) => window.Pinned(Anchor.Right, -InventoryWidth - Theme.Gap);

    /// <summary>
    /// The page count is read from bagsNum during building. Buttons and pages are made from the
    /// same number in the same order, so index n in inventoryGridButtons and in inventoryGrid means
    /// the same page.
    /// </summary>
    static SceneObject Inventory(List<SceneObject> bags, SceneObject shortcuts) => Window<UGUIInventory>("Inventory", window =>
    {
        window.slotPrefab = ItemCells.InventorySlot();
        window.slotPrefabLocked = Element("Locked").Backed(Shapes.Box, Theme.Well.WithAlpha(0.45f))
            .With(Glyph(Glyphs.Lock).Colored(Theme.Line).Pinned(Anchor.Center));
        return Column(
            TabBar([.. Repeat(window.bagsNum, page => PageButton(window, page)), Spacer(), shortcuts]),
            Stack(Repeat(window.bagsNum, page => Page(window, page))).Named("Pages"),
            Row(BagBar(bags), Spacer(), CurrencyWidgets.Purse()));
    }).Pinned(Anchor.Right, -Theme.Gap);

    /// <summary>
    /// The button's caption is the window's object name, so renaming a window also renames its
    /// button. The window must carry a ZuvanWindow.
    /// </summary>
    static SceneObject Shortcut(SceneObject window) =>
        SmallButton(window.Name, window.As<ZuvanWindow>().Toggle).Named($"{window.Name} button");

    static SceneObject PageButton(UGUIInventory window, int page)
    {
        // Hovering also calls the window, so that an item being dragged can be taken to another
        // page. Leaving does nothing.
        SceneObject button = TabButton($"{page + 1}", () => window.ChangePage(page)).Named($"Page {page + 1}")
            .Width(Theme.SlotSize)
            .OnHover(() => window.ChangePageWithItem(page), () => { });
        // The mark stays active and is shown by its opacity alone, through its CanvasGroup. Page 0
        // starts opaque because its grid is the one shown at first.
        button.Part("Selected").Grouped().AddTo(window.inventoryGridButtons)
            .Set<CanvasGroup>(mark => mark.Alpha = page == 0 ? 1 : 0).Active = true;
        return button;
    }

    static SceneObject Page(UGUIInventory window, int page)
    {
        SceneObject grid = SlotGrid(PageColumns).Grouped().AddTo(window.inventoryGrid);
        return page == 0 ? grid : grid.Hidden();
    }

    static SceneObject BagBar(List<SceneObject> bags) => Bound<UGUIBagBar>(bar =>
    {
        // Panels and buttons are added in the same order, so both lists can be read by bag number.
        bags.ForEach(bag => bag.AddTo(bar.bagPanels));
        return Row(Repeat(bags.Count, number => BagButton(number).AddTo(bar.bagButtons))).Named("Bag bar").Gap(Theme.TightGap);
    });

    static SceneObject BagButton(int number) => Bound<UGUIBagSlot>(slot =>
    {
        slot.slotNum = number;
        // Must be set before the label below is made, since the label's text is read from it:
        // number 0 shows F5.
        slot.activateKey = bagKeys[number];
        return ItemCells.Well(slot, pictureAlpha: 1).Named($"Bag button {number + 1}").OnClick(slot.OnClick).With(
            SlotText(TextAlign.TopLeft, $"{slot.activateKey}").FontSize(Theme.SmallestTextSize).Colored(Theme.Accent)
                .Into(out slot.aboveIcon));
    });

    /// <summary>The bags open two by two, to the left of the inventory.</summary>
    static SceneObject Bag(int number) => Window<UGUIBag>($"Bag {number + 1}", bag =>
    {
        // Whole-number division picks the column and the remainder picks the row. Bag number 3
        // gives 3 / 2 = 1 and 3 % 2 = 1, so it moves 352 further left and stands 96 + 284 = 380
        // below the top.
        bag.bagNum = number;
        bag.Owner.Set<UGUIPanelTitleBar>(bar => bar.closeFunction = bag.Toggle);
        return Scroll(SlotGrid(BagColumns).Pooling(out bag.slots, ItemCells.InventorySlot()), height: null);
    }).Inactive()
        .Pinned(Anchor.TopRight, -InventoryWidth - Theme.Gap - number / 2 * bagSpacing.X, -96 - number % 2 * bagSpacing.Y);

    static SceneObject Bank() => Window<UGUIBank>("Bank", bank =>
    {
        bank.toggleKey = Key.B;
        // Well has an optional second parameter, so it can't be passed as a method group and needs
        // the lambda.
        UGUIBankSlot slot = Template<UGUIBankSlot>(made => ItemCells.Well(made));
        return Column(
            Scroll(SlotGrid(BankColumns).Pooling(out bank.slots, slot), height: null),
            Caption("Drag or right-click an item to store it or take it back."));
    }).BesideBags();
}
