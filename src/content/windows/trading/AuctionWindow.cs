/*
 * Builds the auction house window and wires it to a UGUIAuction, whose fields receive the widgets
 * and whose methods handle the clicks. Build makes the deal panel first, then the tab bar, then
 * three pages stacked in one place, of which the buying page starts active. The pages share one
 * item row template but fill separate row pools, and the column widths are shared constants, so
 * headers and rows line up. The deal panel sits in a place of its own beside the window's content
 * and starts hidden.
 */
using static Vorlesk.Content.Kit;
using static Vorlesk.Content.TradingParts;

namespace Vorlesk.Content;

/// <summary>The auction house: its three tabs, and the panel in which a deal is made.</summary>
public static class AuctionWindow
{
    /// <summary>
    /// Used for the window and for the deal's place alike. Both are centred, so the deal's corner
    /// falls on the window's corner only while the two sizes agree.
    /// </summary>
    const float Width = 880, Height = 620;
    /// <summary>
    /// The picture, count and price widths are used by the rows, the plain captions and the sort
    /// headers. Changing a width here moves the column in all of them together, while a number
    /// written into one of them would break the alignment.
    /// </summary>
    const float SideWidth = 184, PictureSize = 32, CountWidth = 72, PriceWidth = 170;
    /// <summary>
    /// The deal is 480 wide in a place 880 wide, so pinned to the right it leaves 400 on the left
    /// uncovered.
    /// </summary>
    const float DealWidth = 480, BookHeight = 104;

    /// <summary>
    /// Goes into both the search keys and the dropdown's options, so the order here sets the index
    /// of a race in both.
    /// </summary>
    static readonly string[] races = ["Human", "Beast", "Undead", "Elf"];
    static readonly string[] classes = ["Warrior", "Assassin", "Wizard", "Shaman", "Hunter"];

    /// <summary>Folded, and unfolded.</summary>
    static readonly SpriteSheet menuMarks = new(Arrow("Folded", "M5 4v8l6-4z"), Arrow("Unfolded", "M3.5 5.5h8l-4 6z"));

    /// <summary>Ascending, and descending.</summary>
    static readonly SpriteSheet sortMarks = new(Arrow("Ascending", "M5 11.5h9l-4.5-7z"), Arrow("Descending", "M5 5h9l-4.5 7z"));

    /// <summary>
    /// Marks a book row as partly taken, in the place where the full check mark would stand.
    /// </summary>
    static readonly Sprite half = Glyphs.Lines("Part", "M8 3a5 5 0 0 0 0 10zM6.5 4v8M5 5v6M8 3a5 5 0 0 1 0 10");

    public static void AddTo(WorldInterface ui) => ui.Add(Build(), MenuEntry.AuctionHouse);

    /// <summary>
    /// The path is drawn in a box of 16 by 16, so its coordinates should stay between 0 and 16.
    /// </summary>
    static Sprite Arrow(string name, string path) => Sprite.FromSvg(16, 16, $"""<path d="{path}" fill="#E2B659"/>""", name: name);

    /// <summary>
    /// The callback fills the window's fields as it goes, mostly through out parameters, so a
    /// statement that reads a field has to come after the call that makes the widget.
    /// </summary>
    static SceneObject Build() => Window<UGUIAuction>("Auction house", Size(Width, Height), window =>
    {
        window.defaultTopMenuColor = Theme.Muted;
        window.defaultTreeMenuColor = Theme.Text;
        window.selectedTopMenuColor = window.selectedTeeMenuColor = Theme.Accent;
        window.showPriceSellItem = true;
        window.menuFilter = AuctionCategories.Tree();

        // The deal opens in the middle of the screen, as the window does. In this corner of it, the panel leaves the names in the
        // lists free, and its buttons lie under all rows.
        window.Owner.With(Element("Deal place").Size(Width, Height).With(DealPanel(window).Pinned(Anchor.BottomRight))
            .Pinned(Anchor.Center).Inactive().Into(out window.sellPanel));
        // Built as a variable, ahead of the page column, because the colours set next need the
        // three buttons that UnderlinedTab hands out.
        SceneObject tabs = TabBar(
            UnderlinedTab("Buy", window.ShowAuctionList, out window.buyMenuButtonText, out window.buyMenuButton),
            UnderlinedTab("Sell", window.ShowSellList, out window.sellMenuButtonText, out window.sellMenuButton),
            UnderlinedTab(
                "Transactions", window.ShowTransactions,
                out window.transactionsMenuButtonText, out window.transactionsMenuButton));
        window.buyMenuButton.Color = window.sellMenuButton.Color = window.transactionsMenuButton.Color = Theme.Accent;
        // One template serves the three pages. A change to ItemRow therefore shows in the offers,
        // the bags and the transactions at once.
        UGUIAuctionSlot row = Template<UGUIAuctionSlot>(ItemRow);
        return Column(tabs, Stack(
            BuyPage(window, row).Into(out window.buyPanel),
            SellPage(window, row).Inactive().Into(out window.inventoryPanel),
            TransactionsPage(window, row).Inactive().Into(out window.transactionsPanel)).Grow());
    });

    /// <summary>
    /// The cells follow the order of the headers: picture, name, count, price. The name alone
    /// grows, which keeps the right-hand columns at their fixed widths however long the name is.
    /// </summary>
    static SceneObject ItemRow(UGUIAuctionSlot row) => ListRow(row.Click,
        Element("Picture").Size(PictureSize, PictureSize).Backed(Shapes.Box, Theme.Panel).ClickThrough().With(
            Icon().Filling(2).Into(out row.itemIcon),
            Picture(Shapes.BoxEdge).Named("Quality").Filling().Into(out row.itemQuality)),
        Label().Named("Item").OneLine().Grow().Into(out row.itemName),
        Label().Named("Units").RightAligned().Width(CountWidth).Into(out row.itemQuantity),
        CurrencyWidgets.Price(row.currencyList).Justified(Align.End).Width(PriceWidth));

    /// <summary>
    /// Joins a header, a pool of rows and a note for the empty list. The caller gets the pool
    /// through the out parameter, and has already stored the note in its own field before passing
    /// it in.
    /// </summary>
    static SceneObject Items(SceneObject header, out RowPool<UGUIAuctionSlot> rows, UGUIAuctionSlot row, SceneObject emptyNote)
    {
        SceneObject table = Table(header, Rows().Pooling(out rows, row));
        // The note goes into the part named "List", not beside the table, so it appears where the
        // rows would be. It starts inactive and has to be activated when there is nothing to list.
        table.Part("List").With(emptyNote.Inactive());
        return table;
    }

    /// <summary>
    /// The header for lists that cannot be sorted. The empty space at its start is as wide as the
    /// item picture, so "Name" stands over the names.
    /// </summary>
    static SceneObject Captions(string count, string price) => HeaderRow(
        Space(PictureSize).Height(Theme.SmallControlHeight),
        Caption("Name").Grow(),
        Caption(count).RightAligned().Width(CountWidth),
        Caption(price).RightAligned().Width(PriceWidth));

    /// <summary>
    /// Categories on the left, and on the right the filters, the results and a line for errorText.
    /// That line has a fixed height, so the table above it keeps its size whether or not there is
    /// text to show.
    /// </summary>
    static SceneObject BuyPage(UGUIAuction window, UGUIAuctionSlot row) => Panes(
        Column(ScrollList(Rows().Gap(0).Pooling(out window.menuObjects, Template<UGUIMenuSlot>(MenuLine))))
            .Named("Categories").Width(SideWidth).Into(out window.searchPanelMenu),
        Column(
            Filters(window).Into(out window.searchPanel),
            Items(SortHeaders(window), out window.auctionsList, row,
                EmptyNote("Nothing like that is on offer. Try fewer filters, or the category Everything.")
                    .Into(out window.noResultsNote))
                .Named("Results"),
            Caption().Named("Limit").Colored(Theme.Accent).Height(Theme.ControlHeight).Into(out window.errorText)).Grow())
        .Named("Buy page");

    /// <summary>
    /// The label has menuMarks as its own sheet, so sprite tags in a category's text pick from the
    /// two fold arrows: the folded one comes first, the unfolded one second. The indent starts at
    /// zero width and is handed to the line, which can widen it for deeper levels.
    /// </summary>
    static SceneObject MenuLine(UGUIMenuSlot line)
    {
        line.markWidth = 18;
        line.defaultColor = Theme.Text;
        line.selectedColor = Theme.Accent;
        return FlatButton(line.Click,
                Space(0).Into(out line.indent),
                Label().Rich().OneLine().Set<Label>(name => name.Sprites = menuMarks).Into(out line.Name))
            .Named("Category").Gap(0).Padding(new(Theme.TightGap, 0)).Height(26);
    }

    /// <summary>
    /// The name is searched on submit or with the button, the levels when their edit ends, and the
    /// dropdowns and check boxes as they change. Zip pairs quality names with colours by position
    /// and stops at the shorter list, so a new quality needs an entry in both. The check boxes join
    /// qualityList in that same order.
    /// </summary>
    static SceneObject Filters(UGUIAuction window)
    {
        // Keys and dropdown options must keep the same order and length, since the chosen index is
        // what links them. With "Any" in front, index 2 is "Beast" in the keys and in the options.
        // The class keys below follow the same rule.
        window.raceKeys = ["Any", .. races];
        window.classKeys = ["Any", .. classes];
        return Column(
            Row(
                Field("Name of an item").Grow().OnSubmit(_ => window.searchAuction()).Into(out window.searchInput),
                PrimaryButton("Search", window.searchAuction)),
            Row(
                Label("Level").Muted(),
                NumberField("1").Named("Lowest level").Width(56).OnEditEnded(_ => window.searchMinLevel())
                    .Into(out window.searchMinLevelInput),
                Label("to").Muted(),
                NumberField("999").Named("Highest level").Width(56).OnEditEnded(_ => window.searchMaxLevel())
                    .Into(out window.searchMaxLevelInput),
                Dropdown(["Any race", .. races], _ => window.searchRaceChange()).Named("Race").Grow()
                    .Into(out window.searchRaceDropdown),
                Dropdown(["Any class", .. classes], _ => window.searchClassChange()).Named("Class").Grow()
                    .Into(out window.searchClassDropdown)),
            Row(Theme.QualityNames.Zip(Theme.ItemQualities, (name, color) =>
                CheckBox(name, _ => window.searchQuality()).Set<Label>(label => label.Color = color).AddTo(window.qualityList)))
                .Named("Qualities").Gap(2 * Theme.Gap)).Named("Filters");
    }

    /// <summary>
    /// Repeats the layout of Captions with buttons in place of plain text, so the two headers
    /// should be changed together.
    /// </summary>
    static SceneObject SortHeaders(UGUIAuction window) => HeaderRow(
        Space(PictureSize).Height(Theme.SmallControlHeight),
        SortHeader("name", window.SortItemName, out window.itemNameButton, out window.nameSortButtonText).Grow(),
        SortHeader("count", window.SortCount, out window.itemCountButton, out window.countSortButtonText)
            .Justified(Align.End).Width(CountWidth),
        SortHeader("price", window.SortPrice, out window.itemPriceButton, out window.priceSortButtonText)
            .Justified(Align.End).Width(PriceWidth));

    /// <summary>
    /// The column's name is used for naming the button, not as its visible text. The caption starts
    /// empty and goes out through text, and its own sheet lets sprite tags in it show the ascending
    /// arrow, which comes first, or the descending one.
    /// </summary>
    static SceneObject SortHeader(string column, Action clicked, out Button button, out Label text) =>
        FlatButton(clicked, Caption().Bold().Rich().OneLine().Set<Label>(label => label.Sprites = sortMarks).Into(out text))
            .EachClick().Named($"Sort by {column}").Height(Theme.SmallControlHeight).Into(out button);

    static SceneObject SellPage(UGUIAuction window, UGUIAuctionSlot row) => Column(
        Items(Captions("Owned", "Worth of one"), out window.inventoryList, row,
            EmptyNote("Nothing in your bags can be auctioned.").Into(out window.noInventoryNote)),
        Caption("Choose an item from your bags to name its price.").Height(Theme.ControlHeight)).Named("Sell page");

    /// <summary>
    /// The five menu items share one table: each calls its own Show method, and the rows land in
    /// the same ownAuctionsList with the same note for an empty list.
    /// </summary>
    static SceneObject TransactionsPage(UGUIAuction window, UGUIAuctionSlot row) => Panes(
        Well(
            MenuItem("Buying", window.ShowBuying).Into(out window.buyingButton),
            MenuItem("Selling", window.ShowSelling).Into(out window.sellingButton),
            MenuItem("Bought", window.ShowBought).Into(out window.boughtButton),
            MenuItem("Sold", window.ShowSold).Into(out window.soldButton),
            MenuItem("Expired", window.ShowExpired).Into(out window.expiredButton))
            .Named("Lists").Gap(0).Padding(Theme.TightGap).Width(SideWidth),
        Column(
            Items(Captions("Count", "Price of one"), out window.ownAuctionsList, row,
                EmptyNote("Nothing here. What you have bought waits under Bought, and your earnings under Sold.")
                    .Into(out window.noOwnAuctionsNote)),
            Footer("Click an open offer or order to cancel it.", PrimaryButton("Take all", window.TakeAll))).Grow())
        .Named("Transactions page");

    /// <summary>
    /// The form in which a price and an amount are set and confirmed. The window's close button
    /// calls closeSell, while Cancel calls CancelSell, so the two ways out go through different
    /// methods.
    /// </summary>
    static SceneObject DealPanel(UGUIAuction window)
    {
        // Shared by both books, which still pool their rows separately.
        AuctionCountSlot row = Template<AuctionCountSlot>(BookRow);
        // Built first and kept in a variable, so that the "Out of" label can be added to the
        // finished row below.
        SceneObject quantity = QuantityRow(
            window.changeQuantity, window.changeQuantitySlider, out window.sellItemsCount, out window.sellItemsCountSlider);
        // PriceRow matches handlers to coins by position, so SetCurrency1 belongs to the high
        // coin, SetCurrency2 to the middle one and SetCurrency3 to the low one. The confirm button
        // is stored twice, as a button and as its text, so its caption can be changed, and the
        // least width of 108 keeps it from shrinking under a short one.
        return Window("Deal", Size(DealWidth), Column(
            Row(
                ItemCells.Display().Into(out window.sellslot),
                Title().Named("Item").OneLine().Grow().Into(out window.sellItemName)),
            PriceRow(
                window.sellCurrencyInput, window.sellCurrencyInputImage,
                window.SetCurrency1, window.SetCurrency2, window.SetCurrency3).With(Caption("for each")),
            quantity.With(Label().Named("Out of").RightAligned().Width(64).Into(out window.totalCount)),
            EvenRow(Book("Sale offers", out window.sellCountList, row), Book("Buy orders", out window.buyCountList, row)),
            Row(
                Column(
                    Line("Total", CurrencyWidgets.Price(window.sellSumaryCurrencies)),
                    Line("Commission", CurrencyWidgets.Price(window.commissionSumaryCurrencies)).Into(out window.commissionText))
                    .Gap(0).Grow(),
                Button("Cancel", window.CancelSell),
                PrimaryButton("Confirm", window.ClickSell).Final().MinWidth(108).Into(out window.confirmButton)
                    .Into(out window.confirmButtonText)).Aligned(Align.End)))
            .ClosedBy(window.closeSell).Fixed();
    }

    /// <summary>
    /// The list has a fixed height and scrolls, so a long book does not stretch the deal panel.
    /// </summary>
    static SceneObject Book(string heading, out RowPool<AuctionCountSlot> rows, AuctionCountSlot row) =>
        Column(Heading(heading), ScrollList(Rows().Pooling(out rows, row), BookHeight)).Named(heading).Gap(Theme.TightGap);

    /// <summary>
    /// The two marks are stacked in one place, for a row that is taken fully or in part. The clear
    /// backing is there to give row.background an image that can be tinted with the selection
    /// colour.
    /// </summary>
    static SceneObject BookRow(AuctionCountSlot row)
    {
        row.bgSelectedColor = Theme.Selection;
        return Row(
            Stack(
                Glyph(Glyphs.Check).Colored(Theme.Good).Into(out row.checkedfull),
                Glyph(half).Colored(Theme.Accent).Into(out row.partialChecked)),
            Label().Named("Units").Grow().Into(out row.totalCount),
            CurrencyWidgets.Price(row.currencies))
            .Named("Book row").Padding(new(Theme.Gap, 0)).Height(Theme.SmallControlHeight).Backed(Shapes.Box, Color.Clear)
            .Into(out row.background);
    }
}
