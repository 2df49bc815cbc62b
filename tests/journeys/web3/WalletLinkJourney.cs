namespace Vorlesk.Journeys;

public sealed class WalletLinkJourney : WalletJourney
{
    const string WrongAddress = "The connected address is not the one associated with the account.";

    [Fact]
    public void AWindowThatGrowsAtTheTopOfTheScreenKeepsItsTitleBarWithinReach()
    {
        EnterWithPhone();
        WalletWindow.Show();
        Pair();
        Player.Drag("Wallet > Title", new Vector2(300, Screen.Height - 20));
        Player.Click("Wallet > Disconnect");
        StepUntil(() => WalletWindow.pairingPanel.Active);
        Step(2);

        // The click is part of the check: it closes the window only if the button is still on the
        // screen after the pairing panel has come back.
        Player.Click("Wallet > Title bar > Close");
        Assert.False(WalletWindow.showing);
    }

    [Fact]
    public void AWalletIsLinkedResumesAfterARestartAndAnotherIsTurnedAway()
    {
        EnterWithPhone();
        UseSmallestScreen();
        OpenFromMore("Wallet");
        StepUntil(() => WalletWindow.qrCode.Texture is not null);
        Screenshot("pairing");
        // Kept before pairing, since the key inside this code is searched for in the log further
        // down.
        string uri = WalletWindow.Link!.PairingUri!;
        Pair();
        Screenshot("connected");

        Player.Click("Wallet > Check ownership");
        Player.WaitFor("Sign a message?");
        Screenshot("proof");
        Reject();
        Player.WaitFor("Signature rejected.");
        // A refusal on the phone must send nothing to the server, so the single message found
        // later can only stem from the second try.
        Assert.Empty(Received.Extensions("web3manager.CONNECT_WALLET"));

        Player.Click("Wallet > Check ownership");
        Approve();
        Player.WaitFor("Wallet Address was successfully attached to this account.");
        StepSeconds(0.3f);
        Screenshot("linked");
        Assert.Equal(Address, TheAccount().WalletAddress);
        Assert.False(WalletWindow.showing);
        string proof = Assert.Single(Received.Extensions("web3manager.CONNECT_WALLET")).String("messageSignature");
        // The 64 characters after "symKey=" are the pairing key, 32 bytes in hex. With the
        // signature and the session key they must stay out of the log, and the session key must
        // not stand readable in the secrets file.
        string[] secrets = [uri.Split("symKey=")[1][..64], proof, WalletWindow.Session!.Key];
        Assert.DoesNotContain(Logged.All, line => secrets.Any(line.Contains));
        Assert.DoesNotContain(secrets[2], File.ReadAllText(Path.Combine(DataFolder, Secrets.FileName)));

        Restart();
        EnterWithPhone();
        Assert.Equal(Address, WalletWindow.Session?.Address);
        // A resumed session must do more than show an address: this payment goes through only if
        // the phone can still be asked to sign.
        UGUIWeb3Operations.Instance!.AddBalancePrivateShop(1);
        ApproveAndAwait();

        OpenFromMore("Wallet");
        // The account stays linked to the first address, so pairing with the phone's other account
        // must end the session on both sides.
        Player.Click("Phone > Disconnect");
        Player.Click("Phone > Switch account");
        Pair();
        Player.WaitFor(WrongAddress);
        StepUntil(() => Wallet.Session is null);
        Assert.False(WalletWindow.IsConnected || WalletWindow.showing);
    }

    [Fact]
    public void AResumedSessionIsHeldAgainstThePlayerWhoArrives()
    {
        EnterWithWallet();
        // The stored session still belongs to the selected account, so after the restart it no
        // longer matches the account that the server reports.
        TheAccount().WalletAddress = Wallet.Accounts[1].Address;
        Restart();
        EnterWithPhone();
        StepUntil(() => Wallet.Session is null);
        Assert.False(WalletWindow.IsConnected);
    }

    [Fact]
    public void ASecondCopyOfTheGameHasAWalletOfItsOwn()
    {
        EnterWithWallet();
        // Built while the running game holds its session, so a null session shows that the second
        // link does not take over the first one's.
        using var secondCopy = new WalletLink(Deployment.Current.Web3!, Host.Platform.Time);
        Assert.Null(secondCopy.Session);
    }

    [Fact]
    public void AnAddressThatTheServerRepeatsLeavesTheWindowOpen()
    {
        EnterWithWallet();
        WalletWindow.Show();
        // Linking closes the window when the address arrives; a report of the address already
        // known must not do so.
        StandIn.World.Feature<NftGear>().Report(Hero);
        Step(3);
        Assert.True(WalletWindow.showing);
    }

    [Fact]
    public void AProofNeedsASessionOnTheSelectedChainAndTheServerMayRefuseIt()
    {
        // Only the game's wording is changed, so the phone signs a text that the server does not
        // expect, and the approved signature is refused.
        Launch(deployment => deployment with { Web3 = deployment.Web3! with { OwnershipMessage = "Other words" } });
        EnterWithPhone();
        WalletWindow.Show();
        Pair();
        Player.Click("Wallet > Check ownership");
        Approve();
        Player.WaitFor("The signature is not this wallet's.");
        Assert.True(WalletWindow.showing && TheAccount().WalletAddress is null);

        // The session was settled for another chain, so the next click starts a pairing for "D"
        // instead of asking for a signature.
        UGUIWeb3Operations.CheckWallet(false, "D");
        Player.Click("Wallet > Check ownership");
        Assert.Equal("D", WalletWindow.Link!.PairingChainId);
        Player.WaitFor("Your wallet is connected on another network.");
        Screenshot("another network");
    }

    [Fact]
    public void ARefusedOrExpiredCodeIsReplaced()
    {
        EnterWithPhone();
        WalletWindow.Show();
        StepUntil(() => WalletWindow.qrCode.Texture is not null);
        string? first = WalletWindow.Link!.PairingUri;
        Player.Click("Phone > Scan");
        Reject();
        // The code may be missing for a while between two pairings, so the wait asks for one that
        // is both present and different.
        StepUntil(() => WalletWindow.Link.PairingUri is { } next && next != first);

        string? second = WalletWindow.Link.PairingUri;
        // Frames ten times as long as the usual long ones carry the clock past the code's expiry
        // in far fewer steps.
        PassSeconds(300, frameSeconds: 3);
        StepUntil(() => WalletWindow.Link.PairingUri is { } next && next != second);
        LinkWallet();
    }

    [Fact]
    public void TheEpochIsAskedForOnlyOnceItIsOverOrInTheLastSecondOfAMinute()
    {
        EnterWorld();
        EpochManager epoch = EpochManager.instance!;
        epoch.Refresh();
        StepUntil(() => epoch.networkStatistics.epoch > 0);
        // 720.5 seconds are 12 minutes and half a second, so the last second of a minute is
        // running and the game asks. 721.2 and 719.9 lie just outside that second, and -3 is past
        // the end.
        foreach ((double left, bool asks) in new[] { (720.5, true), (721.2, false), (719.9, false), (-3, true) })
        {
            DateTime received = Clock.Wall.UtcDateTime.AddSeconds(left - 1200);
            // New statistics start with epoch 0, so a positive epoch afterwards proves that an
            // answer came. For 720.5 the time received is 479.5 seconds ago, and TimeLeft gives
            // 750.5, as it adds 30 seconds.
            epoch.networkStatistics = new() { roundsPerEpoch = 200, updated_time = received };
            Assert.Equal(left + 30, epoch.TimeLeft().TotalSeconds, precision: 2);
            epoch.GetNetworkStatistics();
            AwaitAnswer();
            Assert.Equal(asks, epoch.networkStatistics.epoch > 0);
        }
    }

    [Fact]
    public void WithoutAChainNothingConnectsAndTheWindowSaysSo()
    {
        Launch(deployment => deployment with { Web3 = null });
        EnterWorld();
        UGUIWeb3Operations.Instance!.UnequipNft(0);
        Player.WaitFor("no wallet can be linked");
        PassSeconds(4);
        Assert.Empty(StandIn.Chain.Requests);
        Assert.Empty(StandIn.Relay.Kept);
    }

    [Fact]
    public void ARelayThatRefusesTheProjectIsReportedOnce()
    {
        Logged.AllowError("The wallet relay refuses the game");
        Launch(deployment => deployment with { Web3 = deployment.Web3! with { ProjectId = "unknown" } });
        EnterWorld();
        WalletWindow.Show();
        Player.WaitFor("has turned the game away");
        // Leaves time for a further attempt, which would log a second error.
        PassSeconds(5);
        Assert.Single(Logged.Errors);
    }

    [Fact]
    public void AResumedSessionCanAskARefusingRelayAgain()
    {
        EnterWithWallet();
        Restart();
        Logged.AllowError("The wallet relay refuses the game");
        Launch(deployment => deployment with { Web3 = deployment.Web3! with { ProjectId = "unknown" } });
        EnterWorld();
        StepUntil(() => WalletWindow.Link!.Relay.IsRefused);
        WalletWindow.Show();
        Player.Click("Wallet > Try again");
        StepUntil(() => Logged.Errors.Count == 2);
        // The refusal concerns the game's project, not the wallet, so the resumed session is kept
        // through both refusals.
        Assert.True(WalletWindow.IsConnected);
    }
}
