namespace Zuvan;

// The panel in which one item is sold or bought, over its two order books.
public sealed partial class UGUIAuction
{
    public SceneObject sellPanel = null!;
    public UGUIItemDisplay sellslot = null!;
    public Label sellItemName = null!, totalCount = null!, commissionText = null!, confirmButtonText = null!;
    public Button confirmButton = null!;

    /// <summary>The highest coin comes first.</summary>
    public List<InputField> sellCurrencyInput = [];

    public List<Image> sellCurrencyInputImage = [];
    public InputField sellItemsCount = null!;
    public Slider sellItemsCountSlider = null!;
    public List<UGUICurrency> sellSumaryCurrencies = [], commissionSumaryCurrencies = [];

    /// <summary>The rows of the sale offers, and of the buy orders.</summary>
    public RowPool<AuctionCountSlot> sellCountList = null!, buyCountList = null!;

    public string sellButtonText = "Sell Instant", listSellButtonText = "List Sell";
    public string buyButtonText = "Buy Instant", orderButtonText = "Place Order";

    /// <summary>The line that the panel is open for.</summary>
    Auction? selectedAuction;

    /// <summary>What it is worth by itself, which holds as long as neither the books nor the player name a price.</summary>
    CurrencyAmount ownPrice;

    /// <summary>What the panel comes to, and what it came to when the pointer was last pressed.</summary>
    (CurrencyAmount Price, int Quantity, long Total, bool IsInstant) shown, seen;

    OrderedDictionary<int, long> sellprice = [];

    /// <summary>The player has named a price since the panel opened, so that books which come late do not.</summary>
    bool isPriceNamed;

    AgreeButton Confirm => field ??= new(this, confirmButton);

    PriceFields Price => field ??= new(sellCurrencyInput, sellCurrencyInputImage);

    QuantityEntry Quantity => new(sellItemsCount, sellItemsCountSlider);

    bool IsSelling => tab == Tab.Sell;

    /// <summary>The book that a deal is made with.</summary>
    RowPool<AuctionCountSlot> OtherSide => IsSelling ? buyCountList : sellCountList;

    /// <summary>The next smaller coin.</summary>
    public static Currency? GetChildCurrency(int id, IEnumerable<Currency?> currencies) =>
        currencies.FirstOrDefault(currency => currency?.convertsTo == id);

    /// <summary>Opens the panel for an item in the bags, with all that the player has of it, up to a stack.</summary>
    public void selectItem(Auction auction) =>
        Select(auction, Sums.InBase(auction.item.currencyType, auction.item.cost), MostToSell(auction.item));

    /// <summary>Opens the panel for one of a search result.</summary>
    public void selectAuction(Auction auction) => Select(auction, new(auction.item.currencyType, auction.item.cost), quantity: 1);

    public void SetCurrency1(string text) => NamePrice();

    public void SetCurrency2(string text) => NamePrice();

    public void SetCurrency3(string text) => NamePrice();

    public void changeQuantity() => changeSellPrice();

    public void changeQuantitySlider()
    {
        Quantity.TakeFromSlider();
        changeSellPrice();
    }

    /// <summary>Corrects the price and the quantity, and shows what they come to.</summary>
    public void changeSellPrice()
    {
        if (selectedAuction is not null)
            Settle(selectedAuction);
    }

    public void ClickSell()
    {
        if (selectedAuction is not { } line)
            return;
        AuctionDeal deal = Settle(line);

        // The press on the button may have ended an edit, and changed what there is to confirm.
        if (seen != shown)
            return;

        if (IsSelling)
            House.CreateAuction(line.item, sellprice, deal.Quantity, line.groupId);
        else if (deal.IsInstant)
            House.BuyAuction(line.groupId, sellprice, deal.Quantity);
        else
            House.OrderAuction(line.groupId, sellprice, deal.Quantity);
        closeSell();
    }

    public void OnPressWithin(PointerEvent pointer) => seen = shown;

    public void closeSell()
    {
        selectedAuction = null;
        sellPanel.Active = false;
    }

    public void CancelSell() => closeSell();

    static int MostToSell(ZuvanInventoryItem item) =>
        Math.Min(Inventory.Required.GetCountOfItem(item.templateId), item.stackLimit);

    static List<BookRow> BookIn(RowPool<AuctionCountSlot> rows) =>
        [.. rows.Select(row => row.obj!).Select(row => new BookRow(Sums.InBase(row.currency, row.price).Amount, row.count))];

    static void MarkBook(RowPool<AuctionCountSlot> rows, BookMark[] marks)
    {
        foreach ((AuctionCountSlot row, BookMark mark) in rows.Zip(marks))
            row.Mark(mark);
    }

    void Select(Auction line, CurrencyAmount price, int quantity)
    {
        selectedAuction = line;
        ownPrice = price;
        isPriceNamed = false;
        sellPanel.Active = true;
        sellPanel.MakeLastSibling();
        sellPanel.Position = new(Screen.Middle, 0);
        sellItemName.Text = line.Title;
        sellslot.SetItemData(line.item);
        Quantity.Show(quantity, most: quantity);
        House.ClearBooks();
        ShowBooks();

        // Without the books, the panel shows neither the price of the deal nor whether there is one at once.
        Confirm.AwaitTerms();
        if (IsSelling)
            House.GetAuctionsForGroup("", line.item.itemId?.ToLong() ?? 0);
        else
            House.GetAuctionsForGroup(line.groupId, 0);
    }

    /// <summary>The bags have changed: the panel stays open, unless what it is about has gone.</summary>
    void FollowSoldItem()
    {
        if (selectedAuction is { } line && !Inventory.Required.IsItemInInventory(line.item))
            closeSell();
        ShowNews();
    }

    void ShowNews()
    {
        var before = shown;
        changeSellPrice();
        if (shown != before)
            Confirm.GuardNews();
    }

    void NamePrice()
    {
        isPriceNamed = true;
        changeSellPrice();
    }

    /// <summary>New books put the other side's first price into the fields, unless the player has named one.</summary>
    void ShowBooks()
    {
        if (selectedAuction is null)
            return;
        sellCountList.Show(House.AuctionsForGroupSell.Values, (row, offer) => row.SetDetale(offer));
        buyCountList.Show(House.AuctionsForGroupOrder.Values, (row, order) => row.SetDetale(order));

        // The last books may have been those of an item that was looked at before.
        if (!isPriceNamed && OtherSide.Count > 0)
            TakePriceOf(OtherSide[0]);
        else if (!isPriceNamed)
            Price.Fill(ownPrice.Id, ownPrice.Amount);
        ShowNews();
    }

    void TakePriceOf(AuctionCountSlot row) => Price.Fill(row.obj!.currency, row.obj.price);

    /// <summary>Raises the price for as long as the books call for it and the fields can follow, but not while it is typed.</summary>
    AuctionDeal Settle(Auction line)
    {
        for (long? before = null; ;)
        {
            Price.AvoidZero();
            sellprice = Price.Read();
            CurrencyAmount price = Sums.InBase(sellprice);
            AuctionDeal deal = Weigh(line, price.Amount);
            if (deal.RaiseTo is not { } row || price.Amount <= before || Price.IsTyped)
            {
                ShowDeal(deal, price);
                return deal;
            }
            before = price.Amount;
            TakePriceOf(OtherSide[row]);
        }
    }

    AuctionDeal Weigh(Auction line, long price)
    {
        List<BookRow> offers = BookIn(sellCountList), orders = BookIn(buyCountList);
        return IsSelling
            ? AuctionDeal.Selling(price, Quantity.Typed, MostToSell(line.item), offers, orders)
            : AuctionDeal.Buying(price, Quantity.Typed, line.item.stackLimit, line.countSell > 0, offers, orders);
    }

    void ShowDeal(AuctionDeal deal, CurrencyAmount price)
    {
        shown = (price, deal.Quantity, deal.Total, deal.IsInstant);
        Quantity.Show(deal.Quantity, deal.Most);
        totalCount.Text = $"{deal.Quantity}/{deal.OutOf}";
        MarkBook(sellCountList, deal.OfferMarks);
        MarkBook(buyCountList, deal.OrderMarks);
        sellSumaryCurrencies.ShowPrice(price.Id, deal.Total);
        commissionText.Owner.Active = IsSelling;
        if (IsSelling)
        {
            commissionSumaryCurrencies.ShowPrice(House.GetCurrencyType, House.CalcCost(deal.Total));
            confirmButtonText.Text = deal.IsInstant ? sellButtonText : listSellButtonText;
        }
        else
        {
            commissionSumaryCurrencies.HidePrice();
            confirmButtonText.Text = deal.IsInstant ? buyButtonText : orderButtonText;
        }
    }
}
