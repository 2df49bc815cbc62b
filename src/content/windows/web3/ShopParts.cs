/*
 * Builds the templates of the item shop: three kinds of category button, and the tiles for mints,
 * coin packs, products and purchases. The tiles are put together from shared parts, which store
 * their pieces in fields of ShopTile and OfferTile. States such as busy, locked or asking are
 * covers that fill the tile or its picture, and the tile's component switches them on and off.
 */
using static Vorlesk.Content.Kit;

namespace Vorlesk.Content;

/// <summary>The item shop's category buttons and tiles.</summary>
static class ShopParts
{
    public static readonly Vector2 ProductSize = new(144, 156), MintSize = new(194, 244);

    /// <summary>
    /// This is 16 less than the width in MintSize, so the two should change together.
    /// </summary>
    const float TrackWidth = 178;

    /// <summary>Hides its whole parent behind something else.</summary>
    public static SceneObject Cover(params Elements content) =>
        Column(content).Named("Cover").Padding(Theme.Gap).Justified(Align.Center).Backed(Shapes.Box, Theme.Raised).Filling();

    public static CategoryButtonPrefab Category() => Template<CategoryButtonPrefab>(button => CategoryRow(button));

    /// <summary>The buttons of its races are added under its own row.</summary>
    public static CategoryButtonPrefab ParentCategory() =>
        Template<CategoryButtonPrefab>(button => Rows(CategoryRow(button).Named("Fold").With(Glyph(Glyphs.Down))));

    /// <summary>
    /// The left padding of 24 sets it in under its parent. The height is set after CategoryRow has
    /// set its own, and so replaces it.
    /// </summary>
    public static CategoryButtonPrefab Subcategory() =>
        Template<CategoryButtonPrefab>(button => CategoryRow(button).Padding(new(24, 0, Theme.Gap, 0)).Height(28));

    /// <summary>
    /// The frame comes first, so it lies behind the rest. The locked message is a child of the
    /// showcase, so it covers the picture but leaves the title and price readable. While the
    /// sold-out element is active, it lies over the Mint button and sends the clicks to SoldOut
    /// instead.
    /// </summary>
    public static MintBlockPrefab MintTile() => Template<MintBlockPrefab>(tile =>
    {
        tile.red = new(Color.Hex(0xFF5A50), Color.Hex(0xB03038));
        return Card(
            Picture(Shapes.BoxEdge, Theme.Edge).Filling().Into(out tile.frame),
            Showcase(tile, 72).Grow().With(
                Caption().Pinned(Anchor.TopLeft, Theme.TightGap, -2).Into(out tile.slot_display),
                Glyph(Glyphs.Lock).Pinned(Anchor.TopRight, -Theme.TightGap, -Theme.TightGap).Into(out tile.lockSign),
                Cover(Label("Not open for minting yet").Centered()).Inactive().Into(out tile.locked_message_panel)),
            Label().Bold().OneLine().Into(out tile.title_display),
            Bound<SliderManager>(bar => Track(Theme.Accent, height: 6).Width(TrackWidth)
                .Into(out bar.parentSlider).Into("Fill", out bar.sliderBar)).Into(out tile.slider).Into("Fill", out tile.line),
            Caption().OneLine().Into(out tile.minted_count_display),
            Row(
                Price(out tile.price_display),
                Caption().OneLine().Grow().Into(out tile.price_usd_display),
                Caption().OneLine().Into(out tile.left_display)).Gap(Theme.TightGap),
            Stack(
                PrimaryButton("Mint", tile.Mint).Into(out tile.button),
                Element("Sold out").OnClick(tile.SoldOut).Into(out tile.soldOutCover))).Gap(6);
    });

    /// <summary>
    /// The Buy button and the question's Confirm both call Buy without an argument, so the tile
    /// must know from its own state whether it has asked yet. Busy comes last, to lie over the
    /// question as well.
    /// </summary>
    public static TopUpWithKvrPrefab CoinPackTile() => Template<TopUpWithKvrPrefab>(tile => Card(
        Showcase(tile, 96).Grow(),
        Label().Bold().OneLine().Into(out tile.title),
        Row(Price(out tile.price_display), Caption().Into(out tile.price_usd_display)).Gap(Theme.TightGap),
        PrimaryButton("Buy", tile.Buy),
        Question(tile, tile.Buy),
        Busy(out tile.loading)).Gap(6));

    /// <summary>
    /// Buying works as on the coin pack tile, through BuyItem. The purchased cover lies on top of
    /// all else but lets clicks through, so the tile below it still gets them.
    /// </summary>
    public static CatalogItemPrefab ProductTile() => Template<CatalogItemPrefab>(tile => Card(
        Showcase(tile, 64).Grow().With(
            GlyphButton(Glyphs.Lines("Information", "M8 7.5v4M8 4.7v.1M14.5 8a6.5 6.5 0 1 1-13 0 6.5 6.5 0 0 1 13 0z", 1.4f),
                tile.ShowInfo).Pinned(Anchor.TopRight).Into(out tile.info)),
        Label().Bold().OneLine().Into(out tile.title),
        Row(Price(out tile.priceDisplay).Grow(), PrimaryButton("Buy", tile.BuyItem).Size(52, 28)).Gap(Theme.TightGap),
        Question(tile, tile.BuyItem),
        Busy(out tile.loading),
        Cover(Glyph(Glyphs.Check, 32).Colored(Theme.Good).AlignSelf(Align.Center), Label("Purchased").Bold().Centered())
            .ClickThrough().Inactive().Into(out tile.success_purchase)).Gap(6));

    /// <summary>
    /// Claim serves both the first click and the confirmation. This tile has a question of its own
    /// because there is no price to repeat, and its buttons are only 24 high to suit the low tile.
    /// </summary>
    public static PurchasedItemPrefab PurchasedTile() => Template<PurchasedItemPrefab>(tile => Card(
        Row(
            Showcase(tile, 48).Size(56, 56),
            Column(Label().Bold().OneLine().Into(out tile.title), SmallButton("Claim", tile.Claim)).Gap(6).Grow()),
        Cover(
            Label("Send it to your mailbox?").Centered(),
            EvenRow(PrimaryButton("Confirm", tile.Claim).Height(24), Button("Cancel", tile.HideConfirm).Final().Height(24)))
            .Inactive().Into(out tile.confirmation_panel),
        Busy(out tile.loading)).Width(193));

    static SceneObject CategoryRow(CategoryButtonPrefab button) =>
        ListRow(button.Action, Label().OneLine().Grow().Into(out button.textButton))
            .Into("Selected", out button.selected).Height(Theme.ControlHeight);

    /// <summary>
    /// A faint copy of the icon, 2.4 times as large, lies behind the real one: about 154 for a size
    /// of 64. The clip cuts off what reaches beyond the showcase. Both start without a sprite, and
    /// the tile has to set both.
    /// </summary>
    static SceneObject Showcase(ShopTile tile, float size) => Element("Showcase").Sunken().With<Clip>().With(
        Icon(null, 2.4f * size).Colored(Color.White.WithAlpha(0.08f)).Pinned(Anchor.Center).Into(out tile.iconBackground),
        Icon(null, size).Pinned(Anchor.Center).Into(out tile.icon));

    static SceneObject Price(out Label price) => Label().Named("Price").Rich().Bold().OneLine().Into(out price);

    /// <summary>
    /// The cover hides the tile's own title and price, so the question repeats them in labels of
    /// its own. The caller chooses what confirming does, while Cancel only calls HideConfirm.
    /// </summary>
    static SceneObject Question(OfferTile tile, Action confirmed) => Cover(
        Column(Label().Bold().OneLine().Centered().Into(out tile.askedTitle), Price(out tile.askedPrice).Centered())
            .Justified(Align.Center).Gap(Theme.TightGap).Grow(),
        PrimaryButton("Confirm", confirmed).Final(),
        Button("Cancel", tile.HideConfirm).Final())
        .Inactive().Into(out tile.confirmation_panel);

    /// <summary>
    /// Starts inactive. The tile switches the marker on while it waits, and the shade then fills
    /// the whole tile.
    /// </summary>
    static SceneObject Busy(out SceneObject marker) => Element("Busy").Backed(Shapes.Box, Theme.Shade).Filling()
        .With(WalletWindows.Spinner(32).Pinned(Anchor.Center)).Inactive().Into(out marker);
}
