/*
 * Builds the NFT inventory, the mint window and the staking dialog, and adds them to the
 * interface. The inventory's Mint button toggles the mint window, which in turn keeps a reference
 * to the inventory. Choosing a category or a tab calls the inventory component, which fills the
 * pooled slots and the labels stored here. The staking dialog stands apart and has its own
 * component for the amounts.
 */
using Dornwix;
using static Vorlesk.Content.Kit;

namespace Vorlesk.Content;

/// <summary>The NFT window, the mint window beside it, and the staking dialog.</summary>
public static class NftWindows
{
    /// <summary>With the inventory open too, the item popup just fits between them.</summary>
    const float Width = 416;

    const int Columns = 4;

    /// <summary>The icon of each <see cref="Web3Category"/>.</summary>
    static readonly string[] categoryIcons =
        ["Cuirass", "RuneSword", "KnightShield", "Helmet", "Amulet", "Bracelet", "Boots", "Earring", "Belt"];

    /// <summary>
    /// The mint window comes first because the inventory's button needs it. The inventory is
    /// written back into it afterwards, which closes the circle. The operations component sits on
    /// the inventory's object.
    /// </summary>
    public static void AddTo(WorldInterface ui)
    {
        UGUIWeb3Mint mint = ui.Add(Minting()).As<UGUIWeb3Mint>();
        ui.Add(Inventory(mint).With<UGUIWeb3Operations>(), MenuEntry.Nfts).Into(out mint.inventory);
        ui.Add(Staking());
    }

    static SceneObject Inventory(UGUIWeb3Mint mint) => Window<UGUIWeb3Inventory>("NFTs", Size(Width), window =>
    {
        // The unselected colour is clear, so the box behind a category shows only when it is
        // selected.
        window.enabled_color = Theme.Selection;
        window.disabled_color = Color.Clear;
        return Column(
            Panes(
                Rows(Web3Categories.All.Select(category => Category(window, category)))
                    .Padding(Theme.TightGap).Sunken().Width(148),
                Shelf(window, mint).Grow()),
            Caption("To wear them, choose NFT gear in the character window."),
            Divider(),
            Row(
                Caption().Named("Address").Grow().Into(out window.walletAddress),
                Label("0").Named("Balance").Bold().Into(out window.kvrAmount),
                Label("KVR").Muted().Into(out window.kvrName),
                Icon(Icons.Named("Token"), 18)).Gap(Theme.TightGap));
    }).Pinned(Anchor.Left, x: Theme.Gap, y: 20);

    /// <summary>
    /// The icon is looked up by the category's number, so categoryIcons must keep the order of the
    /// enum and have an entry for each value: number 1 gets RuneSword. The boxes and counts are
    /// appended in the order of Web3Categories.All, and have to be looked up in that order.
    /// </summary>
    static SceneObject Category(UGUIWeb3Inventory window, Web3Category category) => FlatButton(
        () => window.SetCategory((int)category),
        Picture(Shapes.Box).Filling().AddTo(window.categoryButtons),
        Icon(Icons.Named(categoryIcons[(int)category])),
        Label($"{category}").Grow(),
        Caption("0").Named("Count").AddTo(window.categoryCounts)).Named($"{category}").Padding(new(Theme.Gap, 0)).Height(30);

    /// <summary>
    /// The operations component is added only after this shelf is built, so the Borrow button looks
    /// up its instance on each click, and does nothing if there is none. That button is stored
    /// twice, once as borrowButton and once as borrowLabel.
    /// </summary>
    static SceneObject Shelf(UGUIWeb3Inventory window, UGUIWeb3Mint mint) => Column(
        Heading().Rich().Into(out window.categoryTitle),
        TabBar(
            TabButton("Owned", window.ShowOwnedNFTs).Into("Selected", out window.ownedSelection),
            TabButton("Borrowed", window.ShowBorrowedNFTs).Into("Selected", out window.borrowedSelection)),
        ScrollList(SlotGrid(Columns).Pooling(out window.inventorySlots, Cell()), height: 160)
            .With(EmptyNote("None yet. Link a wallet that holds some, or borrow one.").Into(out window.emptyInventory)),
        Actions(
            PrimaryButton("Mint", mint.Toggle).Into(out window.mintButton),
            LinkButton("About borrowing", window.OpenInfoNFT).Into(out window.infoBorrow),
            PrimaryButton("Borrow", () => UGUIWeb3Operations.Instance?.Borrow())
                .Into(out window.borrowButton).Into(out window.borrowLabel))
            .Height(Theme.ControlHeight));

    static UGUIItemDisplay Cell() => ItemCells.Display().AsTemplate().As<UGUIItemDisplay>();

    /// <summary>
    /// The offset continues from the inventory, which starts one gap from the left and is 416 wide:
    /// with a second gap between them, this window starts at 416 plus two gaps. Moving the
    /// inventory means changing this too.
    /// </summary>
    static SceneObject Minting() => Window<UGUIWeb3Mint>("Minting", Size(260), mint => Column(
        Paragraph("The shop mints NFTs from limited series. Plain armour and weapons can also be minted here.")
            .FontSize(Theme.CaptionSize).Muted(),
        PrimaryButton("Open the shop", mint.Mint),
        Button("Mint a plain one", mint.ToggleSubtypes).Into(out mint.subtypeButton),
        Well(
            SubTypes(mint, ("Armour", "Cuirass"), ("Suit", "Jerkin"), ("Plate", "Pauldrons"), ("Cloth", "Robe"))
                .Into(out mint.armorSubtypes),
            SubTypes(mint, ("Sword", "Sword"), ("Dagger", "Dagger"), ("Staff", "Staff"), ("Fan", "Fan"), ("Bow", "Bow"))
                .Into(out mint.weaponSubtypes)).Padding(Theme.TightGap).Into(out mint.subtypePanel)))
        .Pinned(Anchor.TopLeft, x: Width + 2 * Theme.Gap, y: -150);

    /// <summary>
    /// The position in the list is the number passed to Mint, so the order of the pairs has
    /// meaning. Both lists count from zero: Suit and Dagger are both 1, and the number alone does
    /// not tell armour from weapons.
    /// </summary>
    static SceneObject SubTypes(UGUIWeb3Mint mint, params (string Name, string Icon)[] kinds) =>
        Rows(kinds.Select((kind, subType) => ListRow(
            () => mint.Mint(subType),
            Icon(Icons.Named(kind.Icon)),
            Label(kind.Name).Grow(),
            Label($"{UGUIWeb3Mint.Price:n0} <sprite=17>").Rich()).Named(kind.Name)));

    /// <summary>
    /// Staking and adding storage share the parts of this dialog, so its texts are left for the
    /// component to write.
    /// </summary>
    static SceneObject Staking() => Window<AddKvrManager>("Staking", Size(360), dialog =>
    {
        // The title belongs to the window's frame and not to the content below, so it is reached
        // through the owner.
        dialog.Owner.Into("Title", out dialog.titleDisplay);
        // Neither the amount field nor the Max button passes a value on: the dialog reads and
        // writes kvrInputField itself. Confirm follows CanConfirm, so what makes an amount valid
        // is decided there. The track is 18 high to hold the caption that lies over its fill.
        return Column(
            Row(
                IconSlot().Into("Icon", out dialog.itemIcon),
                Label().Rich().Bold().Grow().Into(out dialog.itemName)),
            Paragraph().FontSize(Theme.CaptionSize).Muted().Into(out dialog.infoDisplay),
            Figure("Staked", out dialog.stakedDisplay, out dialog.stakedUsdDisplay),
            Figure("Storage", out dialog.storageDisplay, out dialog.storageUsdDisplay),
            Bound<SliderManager>(bar => Track(Theme.Shield.Shaded(0.7f), height: 18)
                .Into(out bar.parentSlider).Into("Fill", out bar.sliderBar)
                .With(Caption().Colored(Theme.Text).Bold().Centered().Outlined().Filling().Into(out dialog.sliderText)))
                .Into(out dialog.slider),
            Row(
                NumberField("Amount", _ => dialog.OnValueChanged()).Limited(24).Grow()
                    .Into(out dialog.kvrInputField),
                Button("Max", dialog.SetMax)),
            Figure("Tokens to pay", out dialog.valueDisplay, out dialog.valueUsdDisplay),
            Actions(
                Button("Cancel", dialog.Hide),
                PrimaryButton("Confirm", dialog.SingTransaction).UsableWhile(() => dialog.CanConfirm)
                    .Into(out dialog.textButton)));
    });

    /// <summary>
    /// Hands out two labels, so one call fills a pair of the dialog's fields. Both are empty until
    /// the dialog writes them.
    /// </summary>
    static SceneObject Figure(string caption, out Label tokens, out Label dollars) =>
        ValueRow(caption, Row(Label().Into(out tokens), Caption().Into(out dollars)).Gap(Theme.TightGap));
}
