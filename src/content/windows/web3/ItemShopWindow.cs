/*
 * Builds the item shop's window with a classic and an NFT tab, the product popup, and the refund
 * offer for the HUD. AddTo places all three. Each builder makes the layout, stores its parts and
 * tile templates in the fields of the component that runs it, such as ItemShopManager or
 * ItemShopClassic, and connects buttons to that component's methods. Categories, Balance and Tiles
 * are shared by the tabs and return through out parameters the containers and labels that are
 * filled later.
 */
using static Vorlesk.Content.Kit;

namespace Vorlesk.Content;

/// <summary>The item shop with its two tabs, the popup that describes a product, and the offer of a refund.</summary>
public static class ItemShopWindow
{
    const float CategoriesWidth = 150, ShelfHeight = 80;

    public static void AddTo(WorldInterface ui)
    {
        // Dot creates the red dot on first request and returns the same one afterwards, so the
        // shop holds the very dot that the menu bar, built after the features, puts on its Shop
        // line. Adding with an entry also binds the toggle, and binding Shop a second time would
        // throw.
        ui.Add(Shop(ui.Menu.Dot(MenuEntry.Shop)), MenuEntry.Shop);
        ui.Add(Information());
        ui.Hud.Add(HudRegion.Notices, Refund());
    }

    /// <summary>
    /// Both tabs lie on top of each other in the Stack and take the same space. The NFT tab starts
    /// hidden, which leaves the classic one in view until the manager switches.
    /// </summary>
    static SceneObject Shop(RedDotNotification dot) => Window<ItemShopManager>("Shop", Size(800, 560), shop =>
    {
        shop.redDot = dot;
        return Column(
            TabBar(
                TabButton("Items", shop.ShowClassic).Into("Selected", out shop.classicSelection),
                TabButton("NFTs", shop.ShowNft).Named("NFT tab").Into("Selected", out shop.nftSelection),
                Spacer(),
                PageLink("Discord", Deployment.Current.Links.Discord, shop.OpenDiscord),
                PageLink("Telegram", Deployment.Current.Links.Telegram, shop.OpenTelegram)),
            Stack(
                Bound<ItemShopClassic>(ClassicTab).Named("Classic").Grouped().Into(out shop.itemShopClassic),
                NftTab(shop).Named("Minting").Hidden().Into(out shop.itemShopNft)).Grow());
    });

    /// <summary>
    /// The address only decides whether the link shows; the click runs the given action. With an
    /// empty address the link is still built, but inactive.
    /// </summary>
    static SceneObject PageLink(string name, string address, Action open) =>
        address == "" ? LinkButton(name, open).Inactive() : LinkButton(name, open);

    static SceneObject NftTab(ItemShopManager shop)
    {
        shop.categoryButtonPrefab = ShopParts.Category();
        shop.categoryMultipleButtonPrefab = ShopParts.ParentCategory();
        shop.subcategoryPrefab = ShopParts.Subcategory();
        shop.mintBlockPrefab = ShopParts.MintTile();
        shop.topup_with_kvr = ShopParts.CoinPackTile();
        // The sprites keep the order of ShopIcons.CoinPacks, so an index into one list fits the
        // other.
        shop.coin_packs_sprite = [.. ShopIcons.CoinPacks.Select(Icons.Named)];
        return Panes(
            Categories(out shop.categoryContent, Balance("Token", out shop.balance_display, out shop.loading)),
            Tiles(3, ShopParts.MintSize, out shop.nftContent)
                .With(EmptyNote("Nothing can be minted now. Open the shop again later.").Into(out shop.emptyNote)));
    }

    static SceneObject ClassicTab(ItemShopClassic tab)
    {
        tab.categoryButtonPrefab = ShopParts.Category();
        tab.catalog_item_prefab = ShopParts.ProductTile();
        tab.purchased_item_prefab = ShopParts.PurchasedTile();
        return Panes(
            Categories(out tab.categoryContent, Balance("Amethyst", out tab.karma_balance_display, out tab.loading_balance)),
            Column(Tiles(4, ShopParts.ProductSize, out tab.catalogItemsContent), Purchases(tab)).Grow());
    }

    /// <summary>
    /// The order of the steps matters: the carousel is added to the scroll view first, because the
    /// arrows and the caption in the row below are stored in its fields.
    /// </summary>
    static SceneObject Purchases(ItemShopClassic tab)
    {
        SceneObject items = Row().Gap(Theme.TightGap).Into(out tab.purchasedItemContent);
        // Without a scroll bar, the arrows in the heading row are the visible means to move along
        // the purchases.
        SceneObject view = ScrollSideways(items, width: 200).Set<ScrollView>(scroll => scroll.Bar = null);
        SimpleCarousel carousel = tab.simpleCarousel = view.Add<SimpleCarousel>();
        view.Into(out carousel.scrollRect);
        carousel.content = items;
        return Column(
            Row(
                Heading("Your purchases").Grow(),
                Transfer(tab, WalletWindows.Spinner(18), "Your item is on its way...").Into(out tab.transferItemPanel),
                Transfer(tab, Glyph(Glyphs.Check).Colored(Theme.Good), "Your item is in your mailbox.")
                    .Into(out tab.transferItemSuccess),
                GlyphButton(Glyphs.Left).Into(out carousel.previousButton),
                Caption().Into(out carousel.selected_item),
                GlyphButton(Glyphs.Right).Into(out carousel.nextButton)).Height(Theme.SmallControlHeight),
            Stack(view).Padding(Theme.TightGap).Sunken().Height(ShelfHeight).With(
                EmptyNote("What you buy waits here, until you claim it into your mailbox.").Into(out tab.nothingPurchased)))
            .Named("Purchases").Gap(Theme.TightGap);
    }

    /// <summary>It leaves the purchases free, so that the next can be claimed meanwhile.</summary>
    static SceneObject Transfer(ItemShopClassic tab, SceneObject sign, string text) => Row(
        sign, Label(text).OneLine(), SmallButton("Open mailbox", tab.OpenMailBox), SmallButton("Dismiss", tab.HideTransferPanels))
        .Inactive();

    static SceneObject Categories(out SceneObject content, SceneObject balance) =>
        Column(ScrollList(Rows().Named("Categories").Into(out content)), balance).Width(CategoriesWidth);

    /// <summary>
    /// The amount reads "0" and the spinner is inactive until the owning component changes them.
    /// Each tab passes its own fields, so the two balances are independent.
    /// </summary>
    static SceneObject Balance(string icon, out Label amount, out SceneObject loading) => Well(Row(
        Icon(Icons.Named(icon), 20),
        Label("0").Named("Balance").Bold().OneLine().Grow().Into(out amount),
        WalletWindows.Spinner(18).Inactive().Into(out loading)));

    static SceneObject Tiles(int columns, Vector2 size, out SceneObject content) =>
        ScrollList(Grid(columns).Named("Tiles").Gap(Theme.TightGap).CellSize(size.X, size.Y).Into(out content));

    static SceneObject Information() => Window<ItemShopInfo>("Product", Size(400), popup =>
    {
        // The title belongs to the window's frame and not to the content returned below, so it is
        // found by its part name, "Title".
        popup.Owner.Into("Title", out popup.title);
        return Row(
            IconSlot(80).Into("Icon", out popup.icon),
            Paragraph().Rich().Grow().Into(out popup.info)).Aligned(Align.Start).Gap(Theme.WindowPadding);
    });

    /// <summary>
    /// The outer Stack stays active while the panel inside starts inactive, so the HUD region can
    /// be active with nothing to see. The claim button is inactive on its own account: showing the
    /// panel alone gives the text without the button.
    /// </summary>
    static SceneObject Refund() => Bound<PrivateShopPurchaseStatus>(status => Stack(Panel(
            Heading("Refund"),
            Paragraph("A purchase at a player's shop did not go through. You can take your tokens back.")
                .FontSize(Theme.CaptionSize),
            PrimaryButton("Claim tokens", status.Claim).Inactive().Into(out status.button))
        .Width(200).Inactive().Into(out status.panel)).Named("Refund offer"));
}
