/*
 * Builds the trade window, with the partner's offer in one card, the player's own in another below
 * it, and the buttons at the foot. Header and Entries serve both cards, and the entries come from
 * TheirEntry or MyEntry. The controls go into fields of UGUITradeWindow, whose methods the buttons
 * and money fields call. AddTo also passes the window's canvas and the cover over the player's
 * offer to the popups' Places, which works because Build has filled lock_panel by then.
 */
using static Vorlesk.Content.Kit;
using static Vorlesk.Content.SocialParts;

namespace Vorlesk.Content;

/// <summary>The partner's offer over the player's.</summary>
static class TradeWindow
{
    const int Slots = 6;
    /// <summary>
    /// Two entries of 186 side by side take 372 of the window's 420, which leaves 48 for the gap
    /// and the margins.
    /// </summary>
    const float SlotSize = 40, EntryWidth = 186, AcceptWidth = 112;

    public static void AddTo(WorldInterface ui) =>
        ui.Popup.Places.lockTradePanel = ui.Add(Build()).Into(out ui.Popup.Places.tradeCanvas).As<UGUITradeWindow>().lock_panel;

    static SceneObject Build() => Window<UGUITradeWindow>("Trade", Size(BesideBagsWidth), trade =>
    {
        // Amounts fills myCurrencyInput, so it has to come before the three handlers. They run
        // when editing ends, so a half-typed sum is not passed on.
        SceneObject amounts = CurrencyWidgets.Amounts(trade.myCurrencyInput, trade.myCurrencyIcons);
        trade.myCurrencyInput[0].EditEnded.Add(trade.SetCurrency1);
        trade.myCurrencyInput[1].EditEnded.Add(trade.SetCurrency2);
        trade.myCurrencyInput[2].EditEnded.Add(trade.SetCurrency3);
        // The negative margin lets the cover reach a little past what it covers, and the low alpha
        // leaves the offer readable. It is laid over the entries and the amounts but not over the
        // header, so name and status stay clear.
        SceneObject cover = Element("Offer cover").Backed(Shapes.Box, Theme.Shade.WithAlpha(0.35f)).Filling(-Theme.TightGap)
            .With(Glyph(Glyphs.Lock).Colored(Theme.Accent).Pinned(Anchor.TopRight, -Theme.TightGap, -Theme.TightGap));
        // Fills the stack that holds the Accept button, and so covers that button while leaving
        // Cancel free.
        SceneObject countdown = Element("Countdown").Sunken().Filling()
            .With(Heading().Centered().Filling().Into(out trade.sec_display));
        return Column(
            Card(
                Header(out trade.partnerName, out trade.acceptedPartener, out trade.partnerStatus),
                Entries(slot => TheirEntry().Named($"Their slot {slot + 1}").AddTo(trade.partnerOfferEntries)),
                CurrencyWidgets.Price(trade.partnerOfferedCurrencies).Height(20).Justified(Align.End)).Named("Their offer"),
            Card(
                Header(out trade.myName, out trade.acceptedME, out trade.myStatus),
                Column(Entries(slot => MyEntry(slot, trade)), amounts.Justified(Align.End))
                    .With(cover.Inactive().Into(out trade.lock_panel))).Named("My offer"),
            Footer(
                "Drag items from your bags.",
                Button("Cancel", trade.CancelTrade).Final(),
                Stack(PrimaryButton("Accept", trade.AcceptTrade).Final().Into(out trade.tradeButton))
                    .Size(AcceptWidth, Theme.ControlHeight).With(countdown.Inactive().Into(out trade.lock_panel2))));
    }).Named("Trade window").BesideBags();

    static SceneObject Header(out Label name, out SceneObject accepted, out Label status) => Row(
        CutOff(Heading().Into(out name)).Grow(),
        Glyph(Glyphs.Check).Colored(Theme.Good).Inactive().Into(out accepted),
        Label().Named("Status").OneLine().Into(out status));

    static SceneObject Entries(Func<int, SceneObject> entry) =>
        Grid(2, Repeat(Slots, entry)).Gap(Theme.TightGap).CellSize(EntryWidth, SlotSize);

    /// <summary>
    /// AddTo appends the slot, which is then read back by its number. That holds only while the
    /// slots are made in order from 0 into an empty list: the call for 2 finds two entries, adds
    /// the third and reads index 2.
    /// </summary>
    static SceneObject MyEntry(int number, UGUITradeWindow trade)
    {
        SceneObject well = Slot(SlotSize).Named($"My slot {number + 1}").With<UGUITradeSlot>().AddTo(trade.myOfferEntries);
        UGUITradeSlot slot = trade.myOfferEntries[number];
        slot.slotNum = number;
        // One expiry mark fills both fields, so what is done to either shows on the same object.
        well.With(ItemCells.ExpiryMark().Into(out slot.validItem).Into(out slot.aboveIcon));
        return Row(well, ItemName().Into(out slot.nameLabel));
    }

    static SceneObject TheirEntry() => Bound<UGUITradeOffer>(offer => Row(
        ItemCells.Display(size: SlotSize).Into(out offer.itemDisplay)
            .With(ItemCells.ExpiryMark().Into(out offer.validItem)),
        ItemName().Into(out offer.nameLabel)));

    static SceneObject ItemName() => Caption().Colored(Theme.Text).Grow();
}
