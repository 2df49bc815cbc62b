namespace Vorlesk.Journeys;

public sealed class ClassicShopJourney : ShopJourney
{
    const string Draught = "Healing Draught", Bought = "Healing Draught x5";

    static string ToastText => Toast.instance!.text_display.Text;

    static int Draughts => Items.GetCountOfItem(ItemIds.HealingDraught);

    [Fact]
    public void AnItemIsBoughtAndClaimedIntoTheMailbox()
    {
        EnterWithPhone();
        OpenShop();
        Browse("Potions");
        Player.Click($"{Draught} > Information");
        Assert.Equal("Five, of 60 health each.<br><br>(Bound)<br>[Consumable]", ItemShopInfo.instance!.info.Text);
        Screenshot("information");
        Player.Click("Product > Close");

        // Confirm is a separate button, so hasty clicks on the place of Buy must not purchase
        // anything.
        ClickOnAndOn(Player.PointAt($"{Draught} > Buy"), every: 0.7f);
        Assert.Empty(Received.Services("PurchaseItem"));
        Player.Click($"{Draught} > Confirm");
        // The draught costs 40 of the 300 coins; Mana Draught and Elixir take 160 more, which
        // leaves the 100 awaited below.
        AwaitCoins("260");
        Buy("Mana Draught");
        Buy("Elixir");
        AwaitCoins("100");
        // Two refreshes in a row overlap, and the counts below would show tiles or categories
        // listed twice.
        Classic.ForceRefresh();
        Classic.ForceRefresh();
        Step(8);
        Assert.Equal(["Karma", "Potions", "Upgrades", "Packs"], Classic.categoriesList);
        Assert.Equal((10, 3), (ItemShopClassic.catalogItems.Count, Classic.purchasedItemContent.Children.Count));
        Screenshot("purchases");

        // Claimed but not confirmed: closing the shop must drop the half-made claim, so the item
        // is still there to claim.
        Player.Click($"{Bought} > Claim");
        Player.Click("Shop > Close");
        OpenShop();
        ClickOnAndOn(Player.PointAt($"{Bought} > Claim"), every: 0.7f);
        // The point is taken once, as the tile changes after the first press. The further presses
        // land on the same spot, and only one claim may reach the server.
        Vector2 confirm = Player.PointAt($"{Bought} > Confirm");
        for (int press = 0; press < 3; press++)
            Player.Click(confirm);
        Player.WaitFor("Your item is on its way...");
        Player.WaitFor("Your item is in your mailbox.");
        StepUntil(() => Classic.purchasedItemContent.Children.Count == 2);
        Assert.Single(Received.Extensions(UGUIWeb3Operations.StateRequest), request => request.Bool("claimItemShop", false));
        UseSmallestScreen();
        Screenshot("transferred, small");

        int held = Draughts;
        Player.Click("Open mailbox");
        Assert.False(Shop.showing);
        Player.Click("Your purchase");
        Player.Click("Attachment 1");
        StepUntil(() => Draughts == held + 5);
    }

    [Fact]
    public void AFailedPurchaseSaysWhyAndCostsNothing()
    {
        EnterWithPhone();
        OpenShop();
        Browse("Packs");
        Assert.Contains("1,500", Player.TextOf("Backpack"));
        Buy("Backpack");
        StepUntil(() => ToastText == "You do not have enough Karma.");
        Logged.ExpectError("Error purchasing item:");
        Assert.Equal(300, Buyer.Coins);

        // With the services gone the answer fails altogether, which must still free the tile from
        // its busy state.
        Kill(StandIn.Services);
        Buy("Backpack");
        StepUntil(() => ToastText.StartsWith("The game services cannot be reached"));
        Logged.AllowError("Got error retrieving user data:");
        Assert.False(Player.Sees("Busy"));
    }

    [Fact]
    public void RealMoneyIsPaidOnThePhone()
    {
        EnterWithPhone();
        OpenShop();
        Assert.Contains("\u20ac4.99", Player.TextOf("500 Karma"));
        Buy("500 Karma");
        Reject();
        Assert.Equal("The purchase was cancelled.", ToastText);

        Buy("500 Karma");
        // Only opens the first step of another product while the phone still waits for the answer
        // about 500 Karma.
        Player.Click("3,000 Karma > Buy");
        Assert.Contains("\u20ac19.99", Player.TextOf("3,000 Karma > Cover"));
        Screenshot("store");

        // The product is listed anew before the answer comes.
        Browse("Potions");
        Browse("Karma");
        // This tile was built after the purchase began. It must know that the purchase is running
        // and refuse to start it again.
        CatalogItemPrefab busy = Classic.catalogItemsContent.GetInChildren<CatalogItemPrefab>()!;
        busy.BuyItem();
        Assert.False(busy.is_confirmed);
        Approve();
        Assert.True(busy.success_purchase.Active && !busy.loading.Active);
        AwaitCoins("800");

        // And here it has no tile at all by then.
        Buy("1,200 Karma");
        Buy("3,000 Karma");
        Browse("Potions");
        // Two payments are waiting, and the second click must not approve the next one: 800 and
        // 1,200 make 2,000, and the request for 3,000 remains.
        Player.DoubleClick("Phone > Approve");
        AwaitCoins("2,000");
        Assert.NotNull(Wallet.Waiting);
    }

    [Fact]
    public void WhatWasPaidForSurvivesARestart()
    {
        EnterWithPhone();
        OpenShop();
        Buy("500 Karma");
        Approve();
        Browse("Potions");
        Buy(Draught);
        Buy("Elixir");
        // 300 and the 500 paid for, less 40 for the draught and 120 for the elixir.
        AwaitCoins("640");
        Player.Click($"{Bought} > Claim");
        Player.Click($"{Bought} > Confirm");
        // Waits until the services have given up the draught and hold only the elixir, so the
        // restart falls between claim and delivery.
        StepUntil(() => Buyer.Purchases.Count == 1);

        // The letter is still on its way.
        Restart();
        EnterWithPhone();
        int held = Draughts;
        OpenShop();
        AwaitCoins("640");
        Assert.Equal("Elixir x1", Assert.Single(Classic.purchasedItemContent.Children).Name);
        Classic.OpenMailBox();
        Player.Click("Your purchase");
        Player.Click("Attachment 1");
        StepUntil(() => Draughts == held + 5);
    }

    [Fact]
    public void ARefreshLeavesThePlayerInTheMiddleOfAPurchase()
    {
        EnterWithPhone();
        OpenShop();
        Player.Click("Shop > NFTs");
        // Refreshes while the other tab is shown, so the tiles are renewed out of sight.
        Classic.ForceRefresh();
        Step(8);
        Player.Click("Shop > Items");
        Browse("Potions");
        Player.Click("Elixir > Buy");
        // Falls between Buy and Confirm; the tile must keep its question, or the next click would
        // find no button.
        Classic.ForceRefresh();
        Step(8);
        Player.Click("Elixir > Confirm");
        AwaitCoins("180");
        Assert.Equal("Karma", Classic.categoriesList[0]);
    }

    [Fact]
    public void ACatalogueThatFailedIsAskedForAtTheNextOpening()
    {
        StandIn.Services.CannedAnswers["GetCatalogItems"] = "busy";
        EnterWithPhone();
        Step(4);
        Logged.ExpectError("Got error retrieving user data:");
        // The services answer properly again, but the game learns of it only if opening the shop
        // asks once more.
        StandIn.Services.CannedAnswers.Clear();
        OpenShop();
        Assert.True(Player.Sees("500 Karma"));
    }

    [Fact]
    public void WithoutAStoreNothingIsSoldForRealMoney()
    {
        // Set before entering, and prices then show as the catalogue's amount and currency code
        // instead of the store's own text.
        PlatformStore.Current = PlatformStore.None;
        EnterWithPhone();
        OpenShop();
        Assert.Contains("4.99 EUR", Player.TextOf("500 Karma"));
        Buy("500 Karma");
        Assert.Contains("has no store", ToastText);
        Assert.True(Wallet.Waiting is null && !Player.Sees("Busy"));
    }

    [Fact]
    public void TilesWithBadPicturesStillSell()
    {
        StandIn.Services.DamagedPictures.Add("red-potion");
        EnterWithPhone();
        OpenShop();
        Browse("Potions");
        // An address that is neither http nor https is refused with a logged error, and the tile
        // stays usable.
        Player.Find<CatalogItemPrefab>("Elixir").DownloadImage("file:///etc/passwd");
        Buy(Draught);
        AwaitCoins("260");
        Step(4);
        Logged.ExpectError("The file is damaged.");
        Logged.ExpectError("no http or https address");
    }

    [Fact]
    public void BundlesAndTheRetiredCatalogueGetNoTile()
    {
        // Of the four entries, the empty one, the bundle and the one from the retired catalogue
        // are skipped. The gift has no count, so its tile is named "Gift x" with nothing after it.
        StandIn.Services.CannedAnswers["GetUserInventory"] = """
            {"code":200,"data":{"Inventory":[null,{"ItemId":"1","BundleContents":[]},{"ItemId":"2","CatalogVersion":"Item Shop"},
            {"ItemId":"gift","DisplayName":"Gift"}]}}
            """;
        EnterWithPhone();
        OpenShop();
        Assert.Single(Classic.purchasedItemContent.Children);
        Player.Click("Gift x > Claim");
        Player.Click("Gift x > Confirm");
        Logged.ExpectError("gift not an int");
        // The gift's id is no number, so the claim fails; the flag must be cleared again, or later
        // claims would be blocked.
        Assert.False(Classic.transferring);
    }
}
