using Dornwix;

namespace Vorlesk.Journeys;

/// <summary>However an upgrade goes wrong, it leaves no overlay and no marker, and is not paid for twice.</summary>
public sealed class FailingTransactionsJourney : WalletJourney
{
    const string MaybeNotSent = "may not have been sent";

    /// <summary>
    /// Counts sends since the test began, including those the chain refused, so a second attempt in
    /// the same test expects 2 and not 1.
    /// </summary>
    int Posts => StandIn.Chain.Requests.Count(request => request.Path.EndsWith(MultiversxAPI.SendPath));

    /// <summary>
    /// Looked up anew at each use, so it follows the inventory of the current scene. It throws
    /// unless there is exactly one weapon, which rules it out after a second one is minted.
    /// </summary>
    static ZuvanInventoryItem Blade => Nfts.nftItems["Weapons"].Values.Single();

    [Fact]
    public void ADoublePressPaysOnceOnTheNetworkItBeganOn()
    {
        EnterWithWallet();
        Upgrade();
        // The first request is still unanswered here, so this press must add neither a second
        // request nor a second post.
        Upgrade();
        // Asks about another chain in the middle of signing. The payment must stay where it began,
        // which the lookup under /mainnet/ shows.
        UGUIWeb3Operations.CheckWallet(false, "D");
        ApproveAndAwait();
        Assert.Null(Wallet.Waiting);
        Assert.Contains(StandIn.Chain.Requests, request => request.Path.StartsWith("/mainnet/transactions/"));
        Nfts.Show();
        AssertSettled(upgrades: 1, posts: 1);
    }

    [Fact]
    public void NothingIsPostedAfterARejectionATimeOutALogoutOrTheSessionsEnd()
    {
        EnterWithWallet();
        Upgrade();
        Reject();
        AssertSettled(upgrades: 0, posts: 0);

        UpgradeUntilAsked();
        // One second past the link's patience, so the overlay has closed by itself and the
        // approval that follows comes too late to be posted.
        PassSeconds(WalletLink.PatienceSeconds + 1, frameSeconds: 2);
        Assert.False(WaitForSignature.Instance!.showing);
        Approve();
        AssertSettled(upgrades: 0, posts: 0);

        UpgradeUntilAsked();
        Hero.LogOut();
        AwaitScene(CharacterScene.Name);
        // The wallet answers while the hero is out of the world; neither this nor the return may
        // post anything.
        Approve();
        EnterWorld();
        WaitInLongFrames(() => Nfts.nftItems.Count > 0);
        AssertSettled(upgrades: 0, posts: 0);

        UpgradeUntilAsked();
        Wallet.Disconnect();
        AssertSettled(upgrades: 0, posts: 0);
    }

    [Fact]
    public void AnApprovalWhileTheRelayIsDownArrivesOnceItIsBack()
    {
        EnterWithWallet();
        UpgradeUntilAsked();
        Kill(StandIn.Relay);
        // Waits in real time for the link to notice the loss, so that the approval is given while
        // there is no connection to carry it.
        Assert.True(SpinWait.SpinUntil(() => !WalletWindow.Link!.Relay.IsConnected, TimeSpan.FromMinutes(1)));
        Approve();
        PassSeconds(5);
        Assert.True(WaitForSignature.Instance!.showing);

        // The next attempt must not wait for the clock to catch up.
        Host.Platform.Time.SetWallClock(Clock.Wall.AddHours(-1));
        Revive(StandIn.Relay);
        WaitInLongFrames(() => Player.Sees("Transaction complete"));
        Nfts.Show();
        AssertSettled(upgrades: 1, posts: 1);
    }

    [Fact]
    public void TheChainRefusesAStaleNonceAndAMissingGuardian()
    {
        EnterWithWallet();
        UpgradeUntilAsked();
        // The request already carries the old nonce, so raising the account's now makes it stale.
        // It is posted and refused, hence one post and no upgrade.
        Ledger[Address].Nonce++;
        Approve();
        Player.WaitFor("The transaction's nonce is not the account's next.");
        AssertSettled(upgrades: 0, posts: 1);

        Ledger[Address].Guardian = Wallet.Accounts[1].Address;
        Upgrade();
        Approve();
        Player.WaitFor("invalid guardian signature");
        Logged.ExpectError("invalid guardian signature");
        AssertSettled(upgrades: 0, posts: 2);
        // A transaction has a gasLimit field, so finding the word in the log would mean that its
        // body was written there.
        Assert.DoesNotContain(Logged.All, line => line.Contains("gasLimit"));
    }

    [Fact]
    public void ASilentApiEndsInAToastAndNoSecondPost()
    {
        EnterWithWallet();
        UpgradeUntilAsked();
        // Shortened only once the wallet has been asked, so that the requests needed to get that
        // far keep their usual time.
        MultiversxAPI.Required.Timeout = TimeSpan.FromMilliseconds(50);
        StandIn.Chain.Ignores = _ => true;
        Approve();
        Player.WaitFor(MaybeNotSent);
        Assert.Empty(Nfts.processingNfts);

        // The last nonce is this account's on this network, so that will do.
        Upgrade();
        Reject();
        AssertSettled(upgrades: 0, posts: null);
        Assert.InRange(Posts, 0, 1);
    }

    [Fact]
    public void TheMainNetworksNonceIsNotUsedOnTheDevelopmentNetwork()
    {
        PlayAsTester();
        EnterWithWallet();
        // Refuses the account lookup on the development network alone. The client must then stop
        // with nothing sent rather than fall back on a nonce from the main network.
        StandIn.Chain.Refuses = path => path.StartsWith("/devnet/accounts/");
        Upgrade();
        Player.WaitFor("Nothing was sent");
        Assert.Null(Wallet.Waiting);
        Assert.Equal("D", WalletWindow.chainID);
        AssertSettled(upgrades: 0, posts: 0);
    }

    [Fact]
    public void AFailingContractShowsItsWordsAndALostTransactionFreesItsNftAtLast()
    {
        EnterWithWallet();
        Chain.NextFailure = "the forge is cold";
        Upgrade();
        Approve();
        WaitInLongFrames(() => Player.Sees("Transaction failed") && Player.Sees("the forge is cold"));
        Screenshot("failed");
        AssertSettled(upgrades: 0, posts: 1);

        // The payment is posted, but its outcome can no longer be read. The NFT is still marked
        // after 290 seconds and must be free about 16 seconds later, counting the four in
        // AssertSettled.
        StandIn.Chain.Refuses = path => path.Contains("/transactions/");
        Chain.NextFailure = "the forge is cold";
        Upgrade();
        Approve();
        PassSeconds(290, frameSeconds: 3);
        Assert.Single(Nfts.processingNfts);
        PassSeconds(12, frameSeconds: 3);
        AssertSettled(upgrades: 0, posts: 2);

        // Nor is the chain asked about it for ever.
        PassSeconds(12, frameSeconds: 3);
        Assert.True(Player.Sees("The chain has no word of this transaction"));
        // An unchanged count over 30 more seconds shows that the lookups have stopped.
        int asked = StandIn.Chain.Requests.Count;
        PassSeconds(30, frameSeconds: 3);
        Assert.Equal(asked, StandIn.Chain.Requests.Count);
    }

    [Fact]
    public void WhatALostTransactionMayHaveChangedIsAskedForInTheWorld()
    {
        EnterWithWallet();
        StandIn.Chain.Refuses = path => path.Contains("/transactions/");
        UGUIWeb3Operations.Instance!.AddBalancePrivateShop(1);
        Approve();
        Player.WaitFor("Processing transaction");
        Hero.LogOut();
        AwaitScene(CharacterScene.Name);
        PassSeconds(310, frameSeconds: 3);
        // Drops what the client sent before the logout, so that only a state request made after
        // the return can satisfy the wait.
        Received.Clear();
        EnterWorld();
        StepUntil(() => Received.Extensions(UGUIWeb3Operations.StateRequest).Count > 0);
    }

    [Fact]
    public void WhatABusyApiTurnsAwayIsAskedAgain()
    {
        TheAccount().WalletAddress = Address;
        // Set before entering, so that the first requests for prices and coin packs fail. Both
        // lists must fill after the API recovers, without a new login.
        StandIn.Chain.Refuses = _ => true;
        Logged.AllowError("not found");
        Logged.AllowError("getPrices error");
        Logged.AllowError("statistics cannot be read");
        EnterWithPhone();
        PassSeconds(5);
        StandIn.Chain.Refuses = _ => false;
        WaitInLongFrames(() => Web3Manager.prices_list.mint_price != "" && ItemShopManager.instance!.coin_packs.Count > 0);

        WalletWindow.Show();
        Pair();
        int asked = 0;
        // The path is tested first, so asked grows only for transaction lookups: the first is
        // refused and the next one answered.
        StandIn.Chain.Refuses = path => path.Contains("/transactions/") && asked++ == 0;
        Upgrade();
        ApproveAndAwait();
    }

    [Fact]
    public void WhatTheChainHasDoneShowsWithoutItsPopupAndAfterALaterFailure()
    {
        EnterWithWallet();
        Upgrade();
        ApproveAndAwait();
        StepUntil(() => Blade.currentRoute == "v1");

        UGUIWeb3Operations.Instance!.Mint(Blade.collection, -1, false, "1000");
        Approve();
        Player.WaitFor("Processing transaction");
        // Gives the mint time to be carried out before the second operation takes over the popup
        // and fails. The new weapon must still turn up, making two.
        PassSeconds(4);
        Chain.NextFailure = "the forge is cold";
        UGUIWeb3Operations.Instance.AddBalancePrivateShop(1);
        ApproveAndAwait("Transaction failed");
        StepUntil(() => Nfts.nftItems["Weapons"].Count == 2);
    }

    [Fact]
    public void AMarkOutlastsItsSceneAndTheOutcomeIsFetchedWhenItRunsOut()
    {
        EnterWithWallet();
        Upgrade();
        Approve();
        Player.WaitFor("Processing transaction");
        // Kept to tell the next scene's inventory from this one; without the comparison the wait
        // could end before the journey has.
        UGUIWeb3Inventory left = Nfts;
        Hero.Travel(WorldScene.Hollow);
        WaitInLongFrames(() => UGUIWeb3Inventory.Instance is { nftItems.Count: > 0 } arrived && arrived != left);
        Assert.Equal(Blade.identifier, Assert.Single(Nfts.processingNfts).Key);

        PassSeconds(300, frameSeconds: 3);
        AssertSettled(upgrades: 1, posts: 1);
        Assert.Equal("v1", Blade.currentRoute);
    }

    [Fact]
    public void AnApprovalAfterTheSessionsExpiryIsNotPosted()
    {
        EnterWithWallet();
        byte[] key = Convert.FromHexString(WalletWindow.Session!.Key);
        // Shortens the session to ten seconds from now, in a message sealed with the session's key
        // as the wallet's would be. The 11 seconds below pass that end while the request is still
        // open.
        string shorten = JsonRpc.Request(1, PeerMethod.Extend.Name, new() { ["expiry"] = Clock.Wall.ToUnixTimeSeconds() + 10 });
        StandIn.Relay.Inject(Envelopes.TopicOf(key), Envelopes.Seal(key, shorten));
        UpgradeUntilAsked();
        PassSeconds(11);
        Assert.False(WalletWindow.IsConnected || WaitForSignature.Instance!.showing);
        Approve();
        AssertSettled(upgrades: 0, posts: 0);
    }

    [Fact]
    public void TheChainRefusesATransactionThatWasSignedForAnotherNetwork()
    {
        EnterWithWallet();
        Upgrade();
        ApproveAndAwait();
        // The body exactly as it was signed for the main network is sent to the development
        // network, which must name the mismatch and record nothing.
        string signed = StandIn.Chain.Requests.Single(request => request.Path.EndsWith(MultiversxAPI.SendPath)).Body;
        string answer = "";
        WalletWindow.StartRoutine(MultiversxAPI.Required.GetRequestQuerryPOST(
            signed, MultiversxAPI.SendPath, text => answer = text, Networks.Development));
        StepUntil(() => answer != "");
        Assert.Contains("meant for another network", answer);
        Assert.Empty(Chain[Networks.Development].Transactions);
    }

    [Fact]
    public void OneNetworksPricesAreNotPaidOnAnother()
    {
        EnterWithWallet();
        Hero.LogOut();
        AwaitScene(CharacterScene.Name);
        // Switched between two logins, when the main network's prices are already loaded. The list
        // must be empty on entry rather than show the old price.
        UGUIWeb3Operations.NFT_ON_DEVNET = true;
        EnterWorld();
        Assert.Equal("", Web3Manager.prices_list.nft_upgrade_price);
    }

    [Fact]
    public void OffTheContractsShardAWornNftIsFirstLookedAtAfterHalfAMinute()
    {
        EnterWithWallet();
        Ledger[Address].Shard = 2;
        Ledger.InWallet(Address, Blade.collection, Blade.nonce)!.Wearer = Address;
        Nfts.Show();
        WaitInLongFrames(() => Blade.is_equipped);
        UGUIWeb3Operations.Instance!.UpgradeNft(true, Blade.collection, Blade.nonce, Blade);
        Approve();
        // With the account on shard 2 and the NFT worn, the first look comes at about 30 seconds:
        // still processing after 28, complete by 32.
        PassSeconds(28);
        Assert.True(Player.Sees("Processing transaction"));
        PassSeconds(4);
        Assert.True(Player.Sees("Transaction complete"));
    }

    [Fact]
    public void ASessionOnAnotherChainIsEndedBeforeAnythingIsSigned()
    {
        EnterWithWallet();
        // With false the check leaves a session on the wrong chain alone. With true it ends the
        // session and opens the window to pair for the chain asked for.
        UGUIWeb3Operations.CheckWallet(false, "D");
        Assert.True(WalletWindow.IsConnected && !WalletWindow.showing);
        Assert.False(UGUIWeb3Operations.CheckWallet(true, "D"));
        Assert.True(!WalletWindow.IsConnected && WalletWindow.showing);
        Assert.Equal("D", WalletWindow.Link!.PairingChainId);
    }

    [Fact]
    public void TheServersHashIsFollowedByItselfAndOnlyIfItIsOne()
    {
        EnterWithWallet();
        TransactionProcess window = TransactionProcess.Required;
        // A path in place of a hash would lead the lookup to another address, so it must be
        // reported and not followed.
        Hero.Set("claimRewardHash", "../accounts");
        AwaitAnswer();
        Logged.ExpectError("is not the hash of a transaction");
        Assert.False(window.showing);

        // Left over on purpose, to show that a hash from the server clears the item of an earlier
        // operation.
        window.item = Blade;
        string hash = Chain.Issue(Ledger);
        Hero.Set("claimRewardHash", hash);
        StepUntil(() => window.showing);
        Assert.Null(window.item);
        Player.Click("Transaction > Explorer");
        Assert.EndsWith($"/mainnet/transactions/{hash}", Assert.Single(Host.Platform.OpenedAddresses));

        // The server may repeat it whenever it reports the NFTs.
        Player.Click("Transaction > Close");
        Hero.Set("claimRewardHash", hash);
        AwaitAnswer();
        Assert.False(window.showing);
    }

    [Fact]
    public void ALentNftIsFollowedByItsRouteAlone()
    {
        EnterWithWallet();
        LedgerNft lent = Ledger.InWallet(Address, Blade.collection, Blade.nonce)!;
        lent.Wearer = Wallet.Accounts[1].Address;
        TransactionProcess window = TransactionProcess.Required;
        // The window gets the route as it is now. Completion shows only once the NFT's route
        // differs from it.
        window.item = new() { identifier = lent.Identifier, currentRoute = lent.Route, is_lend = true };
        window.Show(new string('0', 64), "mainnet");
        PassSeconds(10);
        Assert.True(Player.Sees("Processing transaction"));

        // While a scene loads, the server could not be asked for the NFT as it is now.
        World.sceneLoaded = false;
        // The NFT changes while the scene counts as loading, so the window must go on waiting
        // until sceneLoaded is true again.
        lent.Version++;
        PassSeconds(10);
        Assert.True(Player.Sees("Processing transaction"));
        World.sceneLoaded = true;
        Player.WaitFor("Transaction complete");
        StepSeconds(9);
        Assert.False(Player.Sees("Transaction complete"));
    }

    static void Upgrade() => UGUIWeb3Operations.Instance!.UpgradeNft(false, Blade.collection, Blade.nonce, Blade);

    /// <summary>
    /// For tests that change the chain, the relay or the session between the request and its
    /// answer, and so need the request to have reached the wallet.
    /// </summary>
    void UpgradeUntilAsked()
    {
        Upgrade();
        StepUntil(() => Wallet.Waiting is not null);
    }

    /// <summary>
    /// A null for posts compares the count with itself and so skips that check. The four seconds at
    /// the start let a late post or a late marker show up before anything is counted.
    /// </summary>
    void AssertSettled(int upgrades, int? posts)
    {
        PassSeconds(4);
        Assert.False(WaitForSignature.Instance!.showing || WalletWindow.IsSigning);
        Assert.Empty(Nfts.processingNfts);
        Assert.Equal(WalletAccount.StartingTokens - upgrades * NftContract.UpgradePrice, Tokens);
        Assert.Equal(posts ?? Posts, Posts);

        // A signature has 128 digits.
        Assert.DoesNotContain(Logged.All, line => line.Split(' ').Any(word => word.Length == 128));
    }
}
