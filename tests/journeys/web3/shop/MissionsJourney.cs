/*
 * Follows the missions window from the first claim to the daily token reward. Tests prepare the
 * account or the ledger, open the window from the menu and act through Claim or AssertRefused,
 * which wait for the server's list or the refusal text. Results are read from the hero's saved
 * belongings, the ledger and the window. The order of steps matters: a mission must be fulfilled
 * before its claim button wakes, and the daily mission yields the key that the token reward asks
 * for.
 */
namespace Vorlesk.Journeys;

public sealed class MissionsJourney : WalletJourney
{
    const string First = "A Wallet of Your Own", Second = "Word of Mouth", Daily = "Daily Mission 1";

    /// <summary>
    /// Looked up on each use, so it follows the window into another scene or a restarted game.
    /// </summary>
    static UGUIxMissionsMenu Window => UGUIxMissionsMenu.Instance!;

    [Fact]
    public void AWalletAndAReferralEarnTheirRewards()
    {
        EnterWithPhone();
        OpenFromMore("Missions");
        Player.WaitFor("Reset in");
        // One dot for each open mission: 3 now, and 1 after the two claims below, when the daily
        // one is left.
        Assert.Equal(3, Window.redDot.dots);
        Assert.True(Player.Sees("x1,500 Copper") && Player.Sees("you must equip an NFT"));
        UseSmallestScreen();
        Screenshot("missions, small");
        Player.Click($"{Daily} > Fold");
        Assert.False(Player.Sees("Raw Haunch"));

        Player.Click($"{First} > Open");
        LinkWallet();
        // Taken just before the claim, so that the difference is the reward alone.
        long copper = Hero.Saved<Belongings>().Money[CurrencyTable.Copper];
        Claim(First);
        Assert.Equal(copper + Missions.WalletCopper, Hero.Saved<Belongings>().Money[CurrencyTable.Copper]);
        Assert.True(Player.Sees($"{First} > Open"));

        Player.Click($"{Second} > Open");
        UGUIReferralMenu referral = UGUIReferralMenu.Instance!;
        Player.Click("Referral > Auto");
        Assert.Contains(referral.referralCodeInput.Text, Referrals.SampleCodes);
        Player.Fill("Referral > Referral code", "z9");
        // The field turns letters into capitals, and two characters are too few to sign; the k
        // typed next completes the code.
        Assert.Equal(("Z9", false), (referral.referralCodeInput.Text, referral.signButton.Interactable));
        Screenshot("referral");
        Player.Type("k");
        Player.Click("Referral > Sign");
        ApproveAndAwait();
        Assert.Equal("setReferralCodeInvitee@5A394B", Ledger.Transactions.Values.Last().Data);
        Assert.Equal("Z9K", World.Player!.Properties.String("usedReferralCode"));
        Assert.False(referral.showing);
        Claim(Second);
        Assert.Equal(1, Window.redDot.dots);
        // The wallet's row keeps its Open button after the claim, but the referral's row loses it.
        Assert.False(Player.Sees($"{Second} > Open"));
        AssertRefused("You can't claim without any nft equipped.");

        // What was claimed is not paid again, not even after a restart.
        Restart();
        EnterWithPhone();
        OpenFromMore("Missions");
        Player.WaitFor("Reset in");
        // Calls the row directly, past its button, so that the refusal has to come from the
        // server.
        Player.Find<UGUIxMission>(First).Claim();
        Player.WaitFor("You cannot do that.");
        Assert.Equal(copper + Missions.WalletCopper, Hero.Saved<Belongings>().Money[CurrencyTable.Copper]);
    }

    [Fact]
    public void TheDailyRewardShowsAsSoonAsTheWornNftIsKnown()
    {
        // The blade is worn and staked, and the wallet linked, before the game starts; the client
        // learns of it from the chain after the window is already open.
        LedgerNft blade = Ledger.InWallet(Address, NftRows.CollectionOf(NftKind.Weapons), 1)!;
        blade.Wearer = Address;
        blade.Staked = TokenAmounts.FromWhole(100);
        TheAccount().WalletAddress = Address;
        EnterWithPhone();
        OpenFromMore("Missions");
        Player.WaitFor("Reset in");
        WaitInLongFrames(() => Nfts.nftEquipped.Count == 1);
        // Gives the window two steps to take in the equipped NFT that has just become known.
        Step(2);
        Assert.False(Window.equipBorrowPanel.Active);
    }

    [Fact]
    public void ATypedReferralCodeOutlastsThePairing()
    {
        EnterWithPhone();
        UGUIReferralMenu.Instance!.Show();
        Player.Fill("Referral > Referral code", "z9k");
        Player.Click("Referral > Sign");
        Pair();
        // Leaves time for anything that follows the pairing to overwrite the typed code.
        PassSeconds(2);
        Assert.Equal("Z9K", UGUIReferralMenu.Instance.referralCodeInput.Text);
    }

    [Fact]
    public void AReferralThatIsSignedInAnotherSceneStillCounts()
    {
        EnterWithWallet();
        UGUIReferralMenu.Instance!.Show();
        Player.Fill("Referral > Referral code", "z9k");
        Player.Click("Referral > Sign");
        StepUntil(() => Wallet.Waiting is not null);
        // Leaves the scene while the signature is pending, so the approval arrives when the menu
        // that asked for it belongs to the old scene.
        Hero.Travel(WorldScene.Hollow);
        AwaitScene(WorldScene.Hollow.Name);
        ApproveAndAwait();
        Assert.Equal("Z9K", World.Player!.Properties.String("usedReferralCode"));
        Assert.True(UGUIReferralMenu.Instance!.isReferred);
    }

    [Fact]
    public void TheDailyRewardIsPaidOnceInAnEpoch()
    {
        LedgerNft blade = Ledger.InWallet(Address, NftRows.CollectionOf(NftKind.Weapons), 1)!;
        blade.Wearer = Address;
        blade.Staked = TokenAmounts.FromWhole(100);
        EnterWithWallet();

        // All must happen in one epoch, and the client counts the last one down for half a minute more.
        while (Chain.Round % Chain.RoundsPerEpoch is < 7 or >= 70)
            PassSeconds(5, frameSeconds: 5);
        OpenFromMore("Missions");
        Player.WaitFor("Collect 0/3 Raw Haunch.");
        Assert.False(Window.claimRewardButton.Interactable);
        AssertRefused("You need a valid Vorlesk Key in order to claim rewards.");

        // Gives one more than the three needed. The claim takes three, and the one left over shows
        // as 1/3 in the next epoch.
        StandIn.World.Feature<Bags>().Give(Hero, ItemIds.Meat, 4);
        Player.Click("Missions > Close");
        OpenFromMore("Missions");
        Player.WaitFor("Collect 4/3 Raw Haunch.");
        Claim(Daily);
        Assert.True(Player.Sees("Collect 3/3") && Player.Sees("1/1 Vorlesk Key") && Player.Sees("20.00 KVR"));
        Screenshot("daily reward");
        Player.Click("Claim reward");
        // The reward of 20 tokens lifts the balance from 10,000 to 10,020.
        WaitInLongFrames(() => Nfts.kvrAmount.Text == "10,020");
        Assert.True(Player.Sees("Transaction complete") && Player.Sees("after the cooldown expires"));
        Assert.False(Window.claimRewardButton.Interactable);
        AssertRefused("You can't claim again in this epoch.");
        Screenshot("claimed");

        // Stops some seconds short of the epoch's end, leaving room for a frame of 5 s to
        // overshoot; the claimed panel must still be up.
        PassSeconds((float)Window.time_left.TotalSeconds - 12, frameSeconds: 5);
        Assert.True(Window.claimedPanel.Active);
        // The minutes were down to 0, so a value above 8 shows that a new countdown has begun.
        WaitInLongFrames(() => Window.time_left.Minutes > 8 && !Window.loading.Active);
        Assert.True(Player.Sees("Collect 1/3 Raw Haunch.") && !Window.claimedPanel.Active);
    }

    [Fact]
    public void AReusedRowLosesItsCountdown()
    {
        EnterWithPhone();
        OpenFromMore("Missions");
        Player.WaitFor("Reset in");
        // Puts the first mission into the third row, which until now showed the daily one with its
        // countdown.
        Window.serverMissions[2] = Window.serverMissions[0];
        Window.UpdateUI();
        // Longer than a second, so a countdown left running would have written its text again.
        PassSeconds(1.5f);
        Assert.False(Player.Sees("Reset in"));
    }

    /// <summary>
    /// Waits for the button to wake, clicks it, and returns when the server's list has the mission
    /// as claimed. The name serves both as path and as title, so it must match the title exactly.
    /// </summary>
    void Claim(string mission)
    {
        StepUntil(() => Player.Find<Button>($"{mission} > Claim").Interactable);
        Player.Click($"{mission} > Claim");
        StepUntil(() => Window.serverMissions.Exists(listed => listed.title == mission && listed.claimed));
    }

    /// <summary>
    /// Calls the method directly because the button may be disabled, and checks that a refusal also
    /// ends the loading sign.
    /// </summary>
    void AssertRefused(string reason)
    {
        Window.ClaimReward();
        Player.WaitFor(reason);
        Assert.False(Window.loading.Active);
    }
}
