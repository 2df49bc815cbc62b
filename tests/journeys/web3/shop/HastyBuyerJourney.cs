namespace Vorlesk.Journeys;

/// <summary>The chain, the services and the servers answer late, and the player presses everything again meanwhile.</summary>
public sealed class HastyBuyerJourney : ShopJourney
{
    /// <summary>
    /// Press steps 0.05 s between two tries, so about eight of them fall within one delay of 0.4 s.
    /// </summary>
    const float Delay = 0.4f;
    const string Busy = "Another request is waiting for the wallet.";

    /// <summary>
    /// Reads the relay's whole log, so the number runs on through a test: 1 after the proof, 2
    /// after the payment.
    /// </summary>
    int AskedToSign => StandIn.Relay.Kept.Count(letter => letter.Tag == 1108);

    /// <summary>
    /// The same request type also carries loans and plain state queries, so the flag picks out the
    /// claims; a request without the flag counts as false.
    /// </summary>
    int Claims =>
        Received.Extensions(UGUIWeb3Operations.StateRequest).Count(request => request.Bool("claimItemShop", false));

    [Fact]
    public void TheWalletIsAskedOnceForATransactionAndOnceForAProof()
    {
        EnterWithPhone();
        AnswerDelay = Delay;
        WalletWindow.Show();
        Pair();
        Press(WalletWindow.ConnectWallet, until: () => Wallet.Waiting is not null);
        Approve();
        // The wallet has signed but the server's answer is still under way, and these presses fall
        // into that gap.
        Press(WalletWindow.ConnectWallet, until: () => !WalletWindow.showing);
        Assert.Equal((1, 1), (AskedToSign, Received.Extensions("web3manager.CONNECT_WALLET").Count));

        Action pay = () => UGUIWeb3Operations.Instance!.AddBalancePrivateShop(1);
        Press(pay, until: () => Wallet.Waiting is not null);
        Assert.False(Player.Sees(Busy));
        // Repeating the same payment is passed over in silence, while a different amount, 2
        // instead of 1, brings the busy message.
        UGUIWeb3Operations.Instance!.AddBalancePrivateShop(2);
        Player.WaitFor(Busy);
        Approve();
        Press(pay, until: () => Player.Sees("Transaction complete"));
        // One proof and one payment: neither the repeats nor the refused amount of 2 reached the
        // wallet.
        Assert.Equal(2, AskedToSign);
    }

    [Fact]
    public void APurchaseIsPaidAndClaimedOnce()
    {
        EnterWithPhone();
        OpenShop();
        AnswerDelay = Delay;
        Browse("Potions");
        Vector2 buy = Player.PointAt("Healing Draught > Buy");
        Player.Click(buy);
        // The clicks go to a fixed point, not to a named button, so they keep hitting the same
        // spot whatever the tile shows by then.
        Vector2 confirm = Player.PointAt("Healing Draught > Confirm");
        Press(() => Player.Click(confirm), until: () => Classic.purchasedItemContent.Children.Count == 1);
        AwaitCoins("260");

        // Nor does the sign of the purchase hold up the next.
        Assert.True(Player.Sees("Purchased"));
        Player.Click(buy);
        Player.Click("Healing Draught > Cancel");
        Player.Click("Healing Draught x5 > Claim");
        confirm = Player.PointAt("Healing Draught x5 > Confirm");
        Press(() => Player.Click(confirm), until: () => Classic.purchasedItemContent.Children.Count == 0);
        Assert.Equal((1, 1), (Received.Services("PurchaseItem").Count, Claims));
    }

    [Fact]
    public void WhatWasPaidForWhileTheChainWasSilentShowsAllTheSame()
    {
        EnterWithWallet();
        OpenShop();
        Player.Click("NFT tab");
        // Refuses lookups of single transactions to the end of the test, while other chain
        // requests still get through. The coins (300 + 500 = 800) and the balance (10,000 - 25 =
        // 9,975) must therefore arrive without them.
        StandIn.Chain.Refuses = path => path.Contains("/transactions/");
        Buy("KARMA x500");
        Approve();
        Player.WaitFor("Processing transaction");
        PassSeconds(310, frameSeconds: 3);
        AwaitCoins("800");
        StepUntil(() => Shop.balance_display.Text == "9,975");
    }

    [Fact]
    public void EqualPurchasesAreClaimedOneAfterTheOther()
    {
        PacketLoss = 0;
        ListGifts(3);
        EnterWithPhone();
        OpenShop();
        for (int gift = 0; gift < 3; gift++)
            Player.Click($"Gift x[{gift}] > Claim");
        // All three confirmations are open before the first is pressed, and their points are noted
        // now because the list shrinks during the clicks.
        Vector2[] confirm = [.. Enumerable.Range(0, 3).Select(gift => Player.PointAt($"Gift x[{gift}] > Confirm"))];
        for (int gift = 0; gift < 3; gift++)
        {
            Player.Click(confirm[gift]);

            // The server reports at once what has changed.
            ListGifts(2 - gift);
            Classic.ForceRefresh();
            AwaitAnswer();
        }

        Assert.Equal(3, Claims);
        Player.WaitFor("What you buy waits here");
    }

    [Fact]
    public void AMissionIsClaimedAndALoanTakenOnce()
    {
        EnterWithWallet();
        AnswerDelay = Delay;
        OpenFromMore("Missions");
        Player.WaitFor("Reset in");

        // The answer to this one comes before that to the claim.
        NetworkAPI.SendForPlayer(UGUIWeb3Operations.StateRequest);
        // The claim goes out 0.1 s after the state request, so the earlier answer lands while the
        // claim is still waiting. That answer must not free the button for a second claim.
        StepSeconds(0.1f);
        UGUIxMission mission = Player.Find<UGUIxMission>("A Wallet of Your Own");
        Press(mission.Claim, until: () => !mission.claimButton.Owner.Active);
        Assert.Single(Received.Extensions(UGUIxMissionsMenu.ClaimType));

        Press(UGUIWeb3Operations.Instance!.Borrow, until: () => TransactionProcess.Required.showing);
        Assert.Single(Received.Extensions(UGUIWeb3Operations.StateRequest), request => request.Bool("borrow", false));
    }

    [Fact]
    public void TheLastChoiceCounts()
    {
        Assert.True(JsonText.TryRead(StandIn.Services.TitleData["mintable_collection"], out MintableCollection? catalogue));
        ItemShopManager.collections = catalogue;
        EnterWithWallet();
        AnswerDelay = Delay;
        Player.Press(Key.C);
        Player.Click("NFT gear");
        // Clicked while the answer to the first choice is still due; plain gear was chosen last,
        // so the flag must end as false.
        Player.Click("Character > Gear");
        AwaitAnswer();
        Assert.False(World.Player!.Properties.Bool("useEquippedNft"));
        Player.Press(Key.C);

        OpenShop();
        Player.Click("NFT tab");
        Player.Click("Shop > Close");
        // Once this time has passed, the reopened shop loads again, and Boosters is chosen during
        // that loading. The choice must still stand when it ends.
        PassSeconds(ItemShopManager.TIME_TO_REFRESH);
        OpenFromMore("Shop");
        Player.Click("Shop > Categories > Boosters");
        StepUntil(() => !Shop.loading.Active);
        AwaitAnswer();
        Assert.True(Player.Sees("Sash of Vigour"));
    }

    /// <summary>
    /// Replaces the whole canned inventory. The entries are identical, so nothing but their
    /// position tells them apart, and a count of 0 joins to an empty text and gives an empty list.
    /// </summary>
    void ListGifts(int count)
    {
        string gifts = string.Join(',', Enumerable.Repeat("""{"ItemId":"7","DisplayName":"Gift"}""", count));
        StandIn.Services.CannedAnswers["GetUserInventory"] = $$$"""{"code":200,"data":{"Inventory":[{{{gifts}}}]}}""";
    }

    /// <summary>
    /// Tests the condition before the first press, so nothing is pressed if it already holds. There
    /// is no limit on the tries here.
    /// </summary>
    void Press(Action button, Func<bool> until)
    {
        while (!until())
        {
            button();
            StepSeconds(0.05f);
        }
    }
}
