/*
 * Builds three windows for player shops, for setting one up, visiting one and listing one's own,
 * and a button on the HUD that closes a shop. AddTo registers them and stores the first two among
 * the popup's places. Setting up and visiting share PageTabs, which also records the tabs in the
 * window so that it can recolour them. The setup rows are made in advance and the price dialog
 * lies hidden in the same window, while the list of own shops pools its rows.
 */
using static Vorlesk.Content.Kit;
using static Vorlesk.Content.TradingParts;

namespace Vorlesk.Content;

/// <summary>Setting a shop up, visiting one, and closing one's own.</summary>
public static class PlayerShopWindows
{
    /// <summary>
    /// The setup window has this many rows for selling and as many again for buying. They are not
    /// pooled, so this is also the most entries a page can hold.
    /// </summary>
    const int RowsOnPage = 10;
    const float Width = 400;

    public static void AddTo(WorldInterface ui)
    {
        // One window goes into two fields of Places, so both refer to the same object.
        ui.Add(SetUp()).Into(out ui.Popup.Places.createShopCanvas).Into(out ui.Popup.Places.uguiCreateShop);
        ui.Add(Shop()).Into(out ui.Popup.Places.playerShopCanvas);
        ui.Add(OwnShops(), MenuEntry.MyShops);

        // In the middle, where the bags, which are still open from setting up, do not cover it.
        ui.Hud.Add(HudRegion.CastingBar, Bound<UGUIShopClose>(button => PrimaryButton("Close shop", button.Click)));
    }

    /// <summary>
    /// TypeId goes with the handler, not with the caption or the position. Setting up, 0 is "Sell"
    /// with showSell. Visiting, the same 0 is "Wanted", also with showSell, because the visitor
    /// sells what the shop buys.
    /// </summary>
    static SceneObject PageTabs(ShopPagesWindow window, params (int TypeId, string Title, Action Chosen)[] tabs)
    {
        window.buttonMenuSelectedColor = window.buttonMenuSelectedTextColor = Theme.Accent;
        window.buttonMenuNormalColor = Color.Clear;
        window.buttonMenuNormalTextColor = Theme.Muted;
        // ConvertAll runs at once and in order, so tabButtons is complete and in the order of the
        // tabs when this returns.
        return TabBar(Array.ConvertAll(tabs, tab =>
        {
            SceneObject button = UnderlinedTab(tab.Title, tab.Chosen, out Label text, out Image underline);
            // Ties the id to the underline and the text, the two things whose colour tells the
            // chosen tab from the others.
            window.tabButtons.Add(new(tab.TypeId, underline, text));
            return button;
        }));
    }

    /// <summary>At the left edge, so that the ring round the player shows between it and the bags.</summary>
    static SceneObject SetUp() => Window<UGUICreateShop>("Set up a shop", Size(Width + 16, 640), window => Column(
        Field("Name of your shop").Limited(40).Into(out window.messageInput),
        PageTabs(window, (0, "Sell", window.showSell), (1, "Buy", window.showBuy)),
        Stack(
            Page(window.sellEntries, "Drag in an item to sell").Named("Sell page").Into(out window.sellPanel),
            Page(window.buyEntries, "Drag in an item to buy more of").Named("Buy page").Inactive().Into(out window.buyPanel))
            .Grow(),
        PriceDialog(window).Inactive().Into(out window.pricePanel),
        Actions(
            Button("Cancel", window.CancelShop).Named("Cancel shop"),
            Stack(
                PrimaryButton("Open shop", window.StartShop).Final().MinWidth(150),
                LockCover().Inactive().Into(out window.lockPanel))))
        .Into(out window.panel)).Pinned(Anchor.Left, Theme.Gap);

    /// <summary>
    /// Stacked after the "Open shop" button, so it lies over it while active.
    /// </summary>
    static SceneObject LockCover() => Row(Glyph(Glyphs.Lock).Colored(Theme.Bad), Label("Move further off").OneLine())
        .Named("Lock cover").Gap(Theme.TightGap).Justified(Align.Center)
        .Backed(Shapes.Box, Theme.Well).Backed(Shapes.BoxEdge, Theme.Bad)
        .Hint("A shop must stand clear of villagers, monsters and resources");

    /// <summary>
    /// Makes the whole page of rows up front and adds them to the given list, so a row's index in
    /// the list is its position on the page.
    /// </summary>
    static SceneObject Page(List<UGUICreateShopEntity> rows, string hint) =>
        ScrollList(Rows(Repeat(RowsOnPage, _ => SetUpRow(hint).AddTo(rows))), height: 2 * Theme.SlotSize);

    /// <summary>
    /// The item's name and the hint share one place in a stack. Whoever fills the row has to hide
    /// emptyNote, and show it again when the item is taken out, or the two texts overlap.
    /// </summary>
    static SceneObject SetUpRow(string hint) => Bound<UGUICreateShopEntity>(row => Row(
        Bound<UGUIShopItemSlot>(ItemCells.TimedWell).Into(out row.itemSlot),
        Stack(Label().Named("Name").OneLine().Into(out row.TMPName), Caption(hint).Into(out row.emptyNote)).Grow(),
        CurrencyWidgets.Price(row.currencyDisplays)).Named("Entry").Padding(new(2, 2, Theme.Gap, 2)).Catching());

    /// <summary>
    /// A card inside the setup window, not a window of its own. The quantity row is also added to
    /// quantityObjects, which lets the window treat it apart from the price.
    /// </summary>
    static SceneObject PriceDialog(UGUICreateShop window)
    {
        // One handler serves the three coin fields. It ignores the typed text, so checkPrice has
        // to read the fields itself.
        Action<string> edited = _ => window.checkPrice();
        SceneObject readMore = LinkButton("Read more", window.ReadMore);
        // A deployment that sets no link for token shops shows no "Read more".
        readMore.Active = Deployment.Current.Links.TokenShops != "";
        return Card(
            Row(
                ItemCells.Display(size: 36).Into(out window.priceItemDisplay),
                Heading().OneLine().Grow().Into(out window.priceItemName)),
            PriceRow(window.TMPPriceCurrencyInput, window.priceCurrencyIcons, edited, edited, edited)
                .Into(out window.priceCaption),
            QuantityRow(
                window.changeQuantity, window.changeQuantitySlider, out window.priceQuantity, out window.priceQuantitySlider)
                .AddTo(window.quantityObjects),
            Line("Total", CurrencyWidgets.Price(window.sellSumaryCurrencies)),
            Line("After sale", Row(
                Label().Named("Received").Into(out window.afterSaleDisplay),
                Caption().Grow().Into(out window.usdPriceDisplay),
                readMore)).Into(out window.afterSaleObj),
            Actions(Button("Cancel", window.cancelPrice), PrimaryButton("Set price", window.PriceSave)))
            .Named("Price dialog").Gap(6);
    }

    /// <summary>
    /// Takes its goods and its pager from the merchant's window, so a change to either there shows
    /// up here too.
    /// </summary>
    static SceneObject Shop() => Window<UGUIShopWindow>("Player shop", Size(Width), window => Column(
        PageTabs(window, (1, "For sale", window.showBuy), (0, "Wanted", window.showSell)),
        MerchantWindows.Goods(window.entries)
            .With(EmptyNote("Nothing here. Try the other tab.").Inactive().Into(out window.noEntriesNote)),
        MerchantWindows.Pager(
            window.ShowPrevPage, window.ShowNextPage, out window.prevButton, out window.currentPageText, out window.nextButton),
        Caption("Right-click an entry to buy all of it, or to sell the shop one of what it wants.")).Into(out window.panel))
        .BesideBags();

    /// <summary>
    /// The note for an empty list starts inactive and lies within the scroll list, where the rows
    /// would be.
    /// </summary>
    static SceneObject OwnShops() => Window<UGUIPlayerShopList>("My shops", Size(Width), list => Column(
        ScrollList(Rows().Pooling(out list.shops, Template<UGUIShopListEntry>(OwnShopRow)), height: 140)
            .With(EmptyNote("You keep no shop. Ask the auctioneer on the market green for a stall.")
                .Inactive().Into(out list.no_shops_go)),
        Caption("Click a shop to close it.")));

    /// <summary>
    /// The currency image and the hint are left empty here. The row gets both coin icons
    /// beforehand, so it can pick one when it is filled, and it can write its hint through tooltip.
    /// </summary>
    static SceneObject OwnShopRow(UGUIShopListEntry row)
    {
        row.vorl = Icons.Named("GoldCoin");
        row.kvr = Icons.Named("Token");
        return ListRow(row.Click, Icon().Into(out row.currency), Label().Named("Name").Grow().Into(out row.TMPName))
            .Hint().Into(out row.tooltip);
    }
}
