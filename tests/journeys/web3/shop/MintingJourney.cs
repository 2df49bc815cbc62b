using Dornwix;

namespace Vorlesk.Journeys;

public sealed class MintingJourney : ShopJourney
{
    const string SoldOut = "Starforged Blade+3", Open = "Starforged Blade+2", Locked = "Starforged Blade+1";

    /// <summary>The sign-in screen, which these journeys pass by, reads the catalogue from the title data.</summary>
    public MintingJourney()
    {
        Assert.True(JsonText.TryRead(StandIn.Services.TitleData["mintable_collection"], out MintableCollection? catalogue));
        ItemShopManager.collections = catalogue;
    }

    /// <summary>
    /// With true the open shop must notice the new wallet by itself; with false it is closed before
    /// the linking and opened again after it.
    /// </summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void TheShopShowsTheTokensOfAWalletThatWasLinkedAfterItsOpening(bool isLeftOpen)
    {
        EnterWithPhone();
        OpenShop();
        Player.Click("NFT tab");
        if (!isLeftOpen)
            Player.Click("Shop > Close");
        WalletWindow.Show();
        LinkWallet();
        if (!isLeftOpen)
            OpenShop();
        StepUntil(() => Shop.balance_display.Text == "10,000");
    }

    [Fact]
    public void NothingIsOfferedBeforeTheChainHasSaidWhatIsLeft()
    {
        EnterWithWallet();
        AnswerDelay = 0.5f;
        // OpenShop would wait until loading has ended, and by then the chain would have answered;
        // this opens the window and looks at once.
        OpenFromMore("Shop");
        Player.Click("NFT tab");
        Assert.Empty(Shop.activateButtonList);
    }

    [Fact]
    public void AnNftAndAnSftAreMinted()
    {
        EnterWithWallet();
        Assert.Equal(1, Shop.redDot.dots);
        OpenShop();
        // Opening clears the dot and stores the current epoch in the preferences.
        Assert.Equal((0, Shop.currentEpoch), (Shop.redDot.dots, Preferences.GetInt("itemShopNotificationEpoch")));
        Player.Click("NFT tab");

        // Each click comes while a reply is still awaited.
        Shop.ForceRefresh();
        Shop.activateButtonList[^1].Action();
        Step();
        Shop.activateButtonList[0].Action();
        // However the replies overlap, the loading sign must go out in the end.
        StepUntil(() => !Shop.loading.Active);

        Browse("Weapons > Fold");
        Assert.Contains("Total minted: 40 out of 100", Player.TextOf(Open));
        Player.Click($"{SoldOut} > Sold out");
        Assert.Equal("Sold Out", Toast.instance!.text_display.Text);
        Player.Click($"{Locked} > Mint");
        // A locked tile explains itself on the spot, and no request reaches the wallet.
        Assert.True(Player.Sees("Not open for minting yet") && Wallet.Waiting is null);
        Screenshot("mint tiles");

        Player.Click($"{Open} > Mint");
        ApproveAndAwait();
        // The blade costs 500, so 10,000 falls to 9,500; of the 60 left out of 100, 59 remain.
        StepUntil(() => Shop.balance_display.Text == "9,500");
        Browse("Weapons > Fold");
        Assert.Contains("Left: 59", Player.TextOf(Open));
        Browse("Boosters");
        Player.Click("Sash of Vigour > Mint");
        ApproveAndAwait();
        // The sash costs 60: 9,500 - 60 = 9,440.
        StepUntil(() => Shop.balance_display.Text == "9,440");
        Browse("Boosters");
        Assert.Contains("321 out of 1000", Player.TextOf("Sash of Vigour"));
        UseSmallestScreen();
        Screenshot("boosters, small");
        WaitInLongFrames(() => Count(Web3Category.Weapons) == "2" && Count(Web3Category.Booster) == "4");

        // Noted before closing, since a shop that is reopened straight away must show what it
        // already holds and ask the chain nothing.
        int asked = StandIn.Chain.Requests.Count;
        Player.Click("Shop > Close");
        OpenShop();
        Assert.Equal(asked, StandIn.Chain.Requests.Count);
    }

    [Fact]
    public void TheMintWindowMintsWhatItNames()
    {
        EnterWithWallet();
        OpenFromMore("NFTs");
        Player.Click("NFTs > Mint");
        Player.Click("Mint a plain one");
        Player.WaitFor("Plate");
        Player.Click("NFTs > Shields");
        Assert.False(Player.Sees("Plate") || Player.Sees("Mint a plain one"));

        Player.Click("NFTs > Weapons");
        // Calls the method directly, past the window's own buttons; it must not start a signing.
        Player.Find<UGUIWeb3Mint>("Open the shop").Mint(5);
        Assert.False(WalletWindow.IsSigning);
        Player.Click("Mint a plain one");
        Screenshot("mint window");
        Player.Click("Minting > Staff");
        ApproveAndAwait();
        WaitInLongFrames(() => Nfts.nftItems["Weapons"].Values.Any(nft => nft.templateId == MintRows.Staff));
        // The staff cost 1,000 of the 10,000 tokens.
        Assert.Equal(9000, Tokens);
        Player.Click("Open the shop");
        Assert.True(Shop.showing);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void CoinsArriveWhileTheShopIsClosed(bool asTester)
    {
        if (asTester)
            PlayAsTester();
        EnterWithWallet();
        OpenShop();
        Player.Click("NFT tab");
        Player.WaitFor("KARMA x3000");
        Player.Click("KARMA x500 > Buy");
        if (!asTester)
            Screenshot("coin packs");
        Player.Click("KARMA x500 > Cancel");
        Buy("KARMA x500");
        Reject();
        // The rejected request must be cleared away before the same pack is bought again.
        Player.WaitUntilGone("Busy");

        Buy("KARMA x500");
        Approve();
        Player.WaitFor("Processing transaction");
        Assert.EndsWith("@015af1d78b58c40000@627579436F696E73@01f4", Ledger.Transactions.Values.Last().Data);
        Player.Click("Shop > Close");
        WaitInLongFrames(() => Nfts.kvrAmount.Text == "9,975");
        // The closed shop still holds the old 300; opening it must bring 300 + 500 = 800.
        Assert.Equal("300", Classic.karma_balance_display.Text);
        OpenShop();
        AwaitCoins("800");
    }

    [Fact]
    public void APackThatIsSignedAfterAnotherHasArrivedShowsToo()
    {
        EnterWithWallet();
        OpenShop();
        Player.Click("NFT tab");
        Buy("KARMA x500");
        Approve();
        Player.WaitFor("Processing transaction");
        Player.Click("Transaction > Close");
        Buy("KARMA x1200");
        // The first pack arrives while the second still waits for its signature, so the coins
        // stand at 800 in between.
        WaitInLongFrames(() => Classic.karma_balance_display.Text == "800");
        ApproveAndAwait();
        // Both packs must count: 300 + 500 + 1,200 = 2,000 coins, and 10,000 - 25 - 55 = 9,920
        // tokens.
        AwaitCoins("2,000");
        Assert.Equal(9920, Tokens);
    }

    [Fact]
    public void APurchaseThatTheContractRefusesCostsNothing()
    {
        // Set before entering, so that the client starts out with 100 tokens instead of 10,000.
        Ledger[Address].Tokens = TokenAmounts.FromWhole(100);
        EnterWithWallet();
        OpenShop();
        Player.Click("NFT tab");
        Buy("KARMA x3000");
        ApproveAndAwait("Transaction failed");
        AwaitCoins("300");

        // The tile's price is out of date.
        Browse("Boosters");
        // The sash costs 60, so an offer of 70 no longer matches and is refused, although the 100
        // tokens would cover it.
        Player.Find<MintBlockPrefab>("Sash of Vigour").price = 70;
        Player.Click("Sash of Vigour > Mint");
        ApproveAndAwait("Transaction failed");
        Assert.Equal((100, 300), (Tokens, Buyer.Coins));
    }

    [Theory]
    [InlineData("down")]
    [InlineData("unreadable")]
    public void AChainThatFailsEndsTheRefresh(string how)
    {
        EnterWithPhone();
        // The coin packs must be in before the chain fails, so that the failure strikes the later
        // refresh.
        StepUntil(() => Shop.coin_packs.Count > 0);
        if (how == "down")
            Kill(StandIn.Chain);
        else
            ItemShopManager.collections.chain[0].slots[0].races[0].identifier = "GONE-000000";
        Logged.AllowError("no such collection");
        // Also proves that the refresh ends, as OpenShop returns only when the loading sign is
        // off.
        OpenShop();
        Player.Click("NFT tab");
        Assert.True(Player.Sees("Nothing can be minted now") && Shop.dateRefresh == default);
    }

    /// <summary>
    /// The labels are indexed by the enum's value, so their order must follow that of Web3Category.
    /// </summary>
    static string Count(Web3Category category) => Nfts.categoryCounts[(int)category].Text;
}
