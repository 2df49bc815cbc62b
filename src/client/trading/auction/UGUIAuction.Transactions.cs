/*
 * Shows one of five lists of the player's own auctions. Choosing a list empties the table and the
 * rows and sends a request, and the answer's event leads to ShowOwnAuctions. The choice is kept in
 * ownList, which also decides whether rows can be clicked and which list TakeAll asks for.
 */
namespace Zuvan;

// The transactions tab: the player's own business, one list at a time.
public sealed partial class UGUIAuction
{
    public Label buyingButton = null!, sellingButton = null!, boughtButton = null!, soldButton = null!, expiredButton = null!;
    public Color defaultTreeMenuColor = Color.White, selectedTeeMenuColor = new(0, 1, 0, 1);
    public RowPool<UGUIAuctionSlot> ownAuctionsList = null!;
    public SceneObject noOwnAuctionsNote = null!;

    OwnAuctionList ownList;

    public void ShowTransactions()
    {
        OpenTab(Tab.Transactions);
        ShowBuying();
    }

    public void ShowBuying() => ChooseList(OwnAuctionList.Buying, buyingButton);

    public void ShowSelling() => ChooseList(OwnAuctionList.Selling, sellingButton);

    public void ShowBought() => ChooseList(OwnAuctionList.Bought, boughtButton);

    public void ShowSold() => ChooseList(OwnAuctionList.Sold, soldButton);

    public void ShowExpired() => ChooseList(OwnAuctionList.Expired, expiredButton);

    public void TakeAll() => House.TakeReward(ownList);

    /// <summary>
    /// Only asks. The auction travels with the question to the overload below, which acts on the
    /// reply.
    /// </summary>
    public void cancelAuction(Auction auction) =>
        this.Ask($"Do you really want to cancel the auctions {auction.item.name}?", auction, cancelAuction);

    /// <summary>The row itself tells an order from an offer: the list may have been another when it came.</summary>
    static void cancelAuction(Auction auction, bool accepted)
    {
        if (accepted)
            House.CancelAuction(auction, selling: auction.mode == 0, buying: auction.mode != 0);
    }

    /// <summary>What is cancelled makes room at once, so that the next click there cancels the next.</summary>
    protected override void OnUpdate()
    {
        base.OnUpdate();
        // OwnAuctionsLeft leaves out entries that wait for their cancellation, so its count drops
        // on the request and rises again if the wait ends with the entry still in the table.
        // Either way the rows are redrawn.
        if (showing && ownAuctionsList.Count != House.OwnAuctionsLeft.Count())
            ShowOwnAuctions();
    }

    void ChooseList(OwnAuctionList list, Label selector)
    {
        ownList = list;
        // Both the table and the rows must be emptied. If the table kept its entries, OnUpdate
        // would see the counts differ and bring the old list back.
        House.OwnAuctions.Clear();
        ownAuctionsList.Clear();
        noOwnAuctionsNote.Active = false;
        House.GetOwnAuctionList(list);
        foreach (Label each in (Label[])[buyingButton, sellingButton, boughtButton, soldButton, expiredButton])
            each.Color = each == selector ? selectedTeeMenuColor : defaultTreeMenuColor;
    }

    void ShowOwnAuctions()
    {
        // Only open orders and offers can be cancelled. The null for the other lists also makes
        // SetDetale write the kind after the title.
        AuctionResponse? clicked = ownList is OwnAuctionList.Buying or OwnAuctionList.Selling ? cancelAuction : null;
        ownAuctionsList.Show(House.OwnAuctionsLeft, (row, own) => row.SetDetale(clicked, own));
        noOwnAuctionsNote.Active = ownAuctionsList.Count == 0;
    }
}
