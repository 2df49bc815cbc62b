using Dornwix;
using static Vorlesk.Content.Kit;

namespace Vorlesk.Content;

/// <summary>The popup with an item's details and actions.</summary>
public static class ItemPopup
{
    /// <summary>It just fits between the character window and the inventory.</summary>
    const float Width = 296;

    /// <summary>It grows upwards from over the action bars, so that its buttons stay put as an item gains lines.</summary>
    const float FromBottom = 96;

    const int Sockets = 3;

    static readonly Sprite emptySocket = Glyphs.Lines("Empty socket", "M5 3.5h6l2.5 3.5L8 13 2.5 7z", width: 0.6f);

    public static SceneObject Build() => Window<UGUIItemOption>("", Size(Width), popup =>
    {
        SceneObject body = Body(popup);
        popup.Owner.Into("Title", out popup.details.itemName).Into("Close", out popup.closeButton);

        // An NFT's name has two lines.
        popup.Owner.Part("Title bar").With(LockButton(popup)).MinHeight(Theme.TitleBarHeight)
            .Padding(new(Theme.WindowPadding, Theme.TightGap, Theme.Gap, Theme.TightGap)).Rect.FixedHeight = null;
        popup.lockStateButton.SiblingIndex = popup.closeButton!.SiblingIndex;
        return body;
    }).Named(UGUIItemOption.ObjectName).Pinned(Anchor.BottomRight, -BagWindows.InventoryWidth - Theme.TightGap, FromBottom);

    /// <summary>The same details with no frame, for a window that shows an item of its own and passes it nowhere.</summary>
    public static SceneObject Embedded() => Bound<UGUIItemOption>(panel =>
    {
        SceneObject body = Body(panel), title = Label().Bold().Grow().Into(out panel.details.itemName);
        return Column(Row(title, LockButton(panel)), body).Named("Item panel").Gap(6);
    });

    /// <summary>Everything under the title. It carries the popup's parts.</summary>
    static SceneObject Body(UGUIItemOption popup)
    {
        SceneObject body = Column().Gap(6);
        popup.details = body.Add<ItemDetails>(details => details.placeholderImage = emptySocket);
        popup.quantity = body.Add<QuantityField>();
        popup.scrolls = body.Add<BonusScrolls>();
        popup.nft = body.Add<NftPanel>();
        return body.With(Details(popup.details, popup.nft))
            .With(Scrolls(popup.scrolls), Quantity(popup, popup.quantity), WindowButtons(popup))
            .With(MainButtons(popup)).With(NftSection.Actions(popup.nft));
    }

    static SceneObject LockButton(UGUIItemOption popup) => GlyphButton(Glyphs.Unlock, popup.LockState).Named("Lock item")
        .Hint("A locked item takes no scrolls or stones").Into(out popup.lockStateButton).Into("Icon", out popup.lockStateImage);

    static SceneObject[] Details(ItemDetails details, NftPanel nft) =>
    [
        NftSection.Badges(nft).Into(out details.nftIcon),
        Row(
            Label().Colored(Theme.Accent).Into(out details.levelRequirement),
            Caption().Into(out details.itemType),
            Caption().Rich().Into(out details.itemWearable)).Named("Requirements"),
        Paragraph().Named("Stats").Rich().Into(out details.bonuses),
        Divider().Into(out details.dynamicBonusesSpacer),
        Paragraph().Named("Bonuses").Rich().Into(out details.dynamicBonuses),
        Paragraph().Named("Description").FontSize(Theme.CaptionSize).Rich().Into(out details.itemDescription),
        Caption().Named("Durability").Colored(Theme.Accent).Into(out details.itemDurability),
        Label().Named("Expiry").Colored(Theme.Bad).Into(out details.itemExpiration),
        .. Repeat(Sockets, _ => Socket().AddTo(details.itemSockets)),
        Label().Named("Price").Rich().Into(out details.itemPrice),
    ];

    static SceneObject Socket() => Bound<ItemOptionSocket>(socket => Row(
        Icon(size: 28).Into(out socket.stoneIcon),
        TwoLines(Label().Into(out socket.stoneName), Caption().Rich().Into(out socket.stoneBonus)))
        .Named("Socket").Padding(new(Theme.Gap, Theme.TightGap)).Sunken().Into(out socket.parent));

    static SceneObject Quantity(UGUIItemOption popup, QuantityField field) => Row(
        Stepper(
            field.DecrementAll, field.DecrementCount,
            NumberField("Count").Width(64).OnEditEnded(field.UpdateCount).Into(out field.divideCount),
            field.IncrementCount, field.IncrementAll).Grow(),
        Button("Split", popup.Divide).UsableWhile(() => popup.CanDivide).Into(out popup.splitButton))
        .Named("Quantity").Gap(Theme.TightGap).Into(out field.splitPanel);

    // A click can be meant for the button that was there a moment ago. So where a button has been that uses up nothing, none may
    // come to lie that does so unasked: the scrolls are over all the others, in places of their own, and the main button is under
    // them.
    static SceneObject Scrolls(BonusScrolls scrolls) => ButtonGrid(
        Theme.ControlHeight,
        Stack(ScrollButton("Add bonus", scrolls.AddBonus).Into(out scrolls.addBonusButton)),
        Stack(ScrollButton("Change bonus", scrolls.ChangeBonus).Into(out scrolls.changeBonusButton)))
        .Named("Scrolls").Grouped().Into(out scrolls.buttons);

    static SceneObject ScrollButton(string caption, Action used) =>
        Button(caption, used).UsableWhile(() => !BonusScrolls.waitForUpdate);

    static SceneObject WindowButtons(UGUIItemOption popup) => ButtonGrid(
        Theme.ControlHeight,
        Button("Move", popup.Move).Into(out popup.moveButton),
        Button("Sell", popup.Sell).Into(out popup.sellButton),
        Button("Link in chat", popup.ShowInChat).Into(out popup.showInChatButton),
        Button("Link in whisper", popup.ShowInWhisper).Into(out popup.showInWhisperButton),
        Button("Drop", popup.DropOnGround).Into(out popup.dropOnGroundButton))
        .Named("Buttons").Into(out popup.windowButtons);

    static SceneObject[] MainButtons(UGUIItemOption popup) =>
    [
        PrimaryButton("Equip", popup.Activate).Into(out popup.equipButton),
        PrimaryButton("Unequip", popup.Activate).Into(out popup.unequipButton),
        PrimaryButton("Use", popup.Consume).Final().Into(out popup.consumeButton),
        PrimaryButton("Buy", popup.Buy).Into(out popup.buyButton),
        DangerButton("Remove", popup.RemoveEffect).Into(out popup.removeEffectButton),
    ];
}
