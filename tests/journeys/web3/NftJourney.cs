using Dornwix;

namespace Vorlesk.Journeys;

public sealed class NftJourney : WalletJourney
{
    const string Popup = UGUIItemOption.ObjectName;

    [Theory]
    [InlineData("plain")]
    [InlineData("guarded")]
    [InlineData("tester")]
    public void AWeaponIsEquippedWithFiveTokens(string who)
    {
        if (who == "tester")
            PlayAsTester();
        if (who == "guarded")
            Wallet.SwitchAccount();
        EnterWithPhone();
        WalletWindow.Show();
        LinkWallet();
        OpenFromMore("NFTs");
        // Items are grouped by category, so nine is the number of categories; the counts below add
        // up to eleven NFTs.
        WaitInLongFrames(() => Nfts.nftItems.Count == 9);
        Assert.Equal(["1", "1", "1", "1", "1", "1", "1", "1", "3"], Nfts.categoryCounts.Select(count => count.Text));
        Assert.Equal(("10,000", who == "tester" ? "XKVR" : "KVR"), (Nfts.kvrAmount.Text, Nfts.kvrName.Text));
        Player.Press(Key.I);
        Player.WaitFor(who == "tester" ? "(0.72$)" : "(5.04$)");

        Open(Web3Category.Weapons);
        Picture("nft window");
        Player.Click($"{Popup} > Equip");
        Player.Fill("Staking > Amount", "5");
        Picture("staking");
        Player.Click("Staking > Confirm");
        Player.WaitFor("Function: equipNft");
        Assert.True(WaitForSignature.Instance!.showing && Player.Sees("Amount: 5.00"));
        Picture("signing");
        Approve();
        PassSeconds(3);
        Picture("processing");
        // Pressed again while the first equip is still being processed. The dialog may open, but
        // must close by itself once the blade is worn.
        Player.Click($"{Popup} > Equip");
        Assert.True(AddKvrManager.instance!.showing);
        WaitInLongFrames(() => Nfts.GetEquippedNFT("Main Hand") is not null);
        StepUntil(() => !AddKvrManager.instance.showing);
        Assert.True(Player.Sees("Transaction complete"));
        // 10,000 less the five staked tokens, both on the ledger and in the label.
        Assert.Equal((9995, "9,995"), (Tokens, Nfts.kvrAmount.Text));
        Picture("complete");

        Player.Press(Key.C);
        Player.Click("NFT gear");
        string blade = $"{NftRows.TemplateOf(NftKind.Weapons)};";
        StepUntil(() => World.Player!.Properties.String("Main HandDisplayVAL").StartsWith(blade));
        Assert.EndsWith("/Sword.prefab", World.Player!.Properties.String("Main HandDisplayID"));
        Picture("nft gear");

        void Picture(string name)
        {
            // The three cases share their picture names, so just one of them takes pictures.
            if (who == "plain")
                Screenshot(name);
        }
    }

    [Fact]
    public void EachPaidButtonChangesLedgerAndPopup()
    {
        // Prepared for the steps below: two rubies for adding and then changing a crystal, and two
        // sockets, so that buying one more gives "0/3".
        Wear(NftKind.Weapons).Stones.AddRange(ItemIds.Ruby, ItemIds.Ruby);
        Wear(NftKind.Necklaces).Sockets = 2;
        EnterWithWallet();
        Nfts.Show();
        Open(Web3Category.Weapons);
        Player.Click($"{Popup} > Upgrade");
        Approve();
        Player.WaitFor("Waiting for the chain...");
        Screenshot("marker");
        StepUntil(() => !WalletWindow.IsSigning);
        // Calls the upgrade directly, past the popup's button, while the first is still with the
        // chain. No second signature may be asked for.
        UGUIInventory.Instance!.itemOption.nft.UpgradeNft();
        Assert.False(WalletWindow.IsSigning);
        WaitInLongFrames(() => Player.Sees("Starforged Blade+1"));
        Assert.False(Player.Sees("Waiting for the chain..."));
        Assert.Equal(10_000 - NftContract.UpgradePrice, Tokens);

        Pay("Add bonus", NftContract.AddBonusPrice, () => Player.Sees("1/5 Bonuses"));
        // Each paid change raises the route by one: the upgrade made v1 and the added bonus v2, so
        // this is v3 and the changed crystal v5.
        Pay("Change bonus", NftContract.ChangeBonusPrice, () => Shown.currentRoute == "v3");
        Pay("Add crystal", NftContract.AddCrystalPrice, () => Player.Sees("Change crystal"));
        Pay("Change crystal", NftContract.ChangeCrystalPrice, () => Shown.currentRoute == "v5");
        // An amount far beyond the storage is cut to the 250 that fit, and those are what is paid.
        // With the storage full the button disappears.
        Pay("Add KVR", 250, () => Player.Sees("250/250 KVR"), typed: "99999999999999999999");
        Assert.False(Player.Sees("Add KVR"));
        // Ten tokens buy 20 storage, from 250 to 270.
        Pay("Add storage", 10, () => Player.Sees("250/270 KVR"), typed: "10");
        UseSmallestScreen();
        Screenshot("small screen");

        Open(Web3Category.Necklaces);
        Pay("Add socket", NftContract.AddSocketPrice, () => Player.Sees("0/3 Refinements"));
        Pay("Refine", NftContract.AddRefinementPrice, () => Player.Sees("1/3 Refinements"));
    }

    [Fact]
    public void ALockedButtonSendsNothingAndAnUnequippedPlayerBorrows()
    {
        LedgerNft blade = Wear(NftKind.Weapons);
        // Locks are kept under the NFT's identifier followed by the action. Written before
        // entering, so the popup already finds Upgrade locked.
        Preferences.SetInt($"{blade.Identifier}upgrade", 1);
        EnterWithWallet();
        Nfts.Show();
        Open(Web3Category.Weapons);
        UGUIItemOption popup = UGUIInventory.Instance!.itemOption;
        Assert.False(Player.Find<Button>($"{Popup} > Upgrade").Interactable);
        // The lock must also hold when the method is called without the button.
        popup.nft.UpgradeNft();
        Assert.False(WalletWindow.IsSigning);
        Player.Click($"{Popup} > Locks");
        // Redraws the popup while the lock panel is open; the panel has to survive that for the
        // clicks below to work.
        Nfts.RefreshPopup();
        Player.Click("Lock Add bonus");
        Screenshot("locks");
        Player.Click("Unlock Upgrade");
        Player.Click("Lock panel > Done");
        Assert.True(Player.Find<Button>($"{Popup} > Upgrade").Interactable);
        Assert.False(Player.Find<Button>($"{Popup} > Add bonus").Interactable);

        Player.Click("NFTs > Borrowed");
        Player.Click("NFTs > Borrow");
        // The blade is still worn, so borrowing is refused until it has been unequipped on the
        // chain.
        Player.WaitFor("You can't borrow with any nft equipped.");
        Player.Click($"{Popup} > Unequip");
        ApproveAndAwait();
        WaitInLongFrames(() => !Shown.is_equipped);

        Player.Click("NFTs > Borrow");
        Player.WaitFor("Processing transaction");
        WaitInLongFrames(() => Nfts.GetEquippedNFT("Main Hand") is { is_borrowed: true });
        Player.Click("NFTs > Item display");
        Assert.False(Player.Sees("Unequip") || Player.Sees("Add storage"));
        Screenshot("borrowed");

        Player.Click("NFTs > Owned");
        Open(Web3Category.Helmets);
        Player.Click($"{Popup} > Equip");
        Player.Click("Staking > Confirm");
        ApproveAndAwait();
        // Equipping an NFT of one's own ends the loan, and the player is told so.
        WaitInLongFrames(() => Player.Sees("has gone back to its lender"));
        Screenshot("gone back");
    }

    [Fact]
    public void TheDialogPaysIntoTheNftThatItOpenedFor()
    {
        LedgerNft blade = Wear(NftKind.Weapons), helm = Wear(NftKind.Helmets);
        blade.Staked = TokenAmounts.FromWhole(100);
        // Holds twice what its storage allows, so the room left would be negative; the dialog must
        // offer 0.
        helm.Staked = helm.Storage * 2;
        EnterWithWallet();
        AddKvrManager dialog = AddKvrManager.instance!;
        dialog.ShowAddKvr(Nfts.GetEquippedNFT("Head")!);
        Assert.Equal(0, dialog.getMaxValue());

        Nfts.Show();
        Open(Web3Category.Weapons);
        Player.Click($"{Popup} > Add KVR");
        Player.Click(Player.PointAt("Staking > Confirm"));
        Player.Click("Staking > Max");
        // The blade's storage is 250 and 100 are staked, so at most 150 fit.
        Assert.Equal("150", dialog.kvrInputField.Text);
        UseSmallestScreen();
        Screenshot("small dialog");
        Open(Web3Category.Helmets);
        // The popup now shows the helmet, but the dialog was opened for the blade, and that is
        // where the tokens must go.
        dialog.SingTransaction();
        ApproveAndAwait();
        Assert.Equal(blade.Storage, blade.Staked);

        StepUntil(() => Nfts.kvrAmount.Text == "9,850");
        dialog.ShowAddStorage(Shown);
        // Storage is limited by the balance in whole steps of three: 9850 / 3 gives 3283. The
        // amount from the earlier payment must be back at 0.
        Assert.Equal((0, 9850 / 3), (dialog.amountToSend, dialog.getMaxValue()));
    }

    [Fact]
    public void AnNftThatTheChainEquipsAfterALogoutIsWornOnReturn()
    {
        EnterWithWallet();
        ZuvanInventoryItem blade = Nfts.nftItems["Weapons"].Values.Single();
        UGUIWeb3Operations.Instance!.EquipNft(blade.collection, blade.nonce, 0);
        Approve();
        Player.WaitFor("Processing transaction");
        Hero.LogOut();
        AwaitScene(CharacterScene.Name);
        EnterWorld();
        // The new login has no window left to follow the equip, so the worn blade has to arrive
        // with the server's data.
        Assert.False(TransactionProcess.Required.showing);
        WaitInLongFrames(() => Nfts.GetEquippedNFT("Main Hand") is not null);
    }

    [Fact]
    public void BadMetadataLosesOnlyItsOwnNft()
    {
        EnterWithWallet();
        Logged.AllowError("left out");
        Logged.AllowError("item definition id=99510");
        Logged.AllowError("another has its slot");
        Props owned = Hero.Properties.Get<Props>("ownedNft");
        string sound = (string)owned.Get<Props>("Weapons").Values.Single()!;
        owned["Hats"] = new Props();
        // Three kinds of damage: broken JSON, a number instead of text, and a template that
        // becomes 99510, which has no definition.
        owned["Shields"] = new Props { ["a"] = "{", ["b"] = 7, ["c"] = sound.Replace("\"template\":", "\"template\":99") };
        // The same blade stands in two places, and only one of them may count, which leaves one
        // NFT equipped.
        var equipped = new Props { ["mount"] = "", ["Weapons"] = sound, ["Armors"] = sound };
        Hero.Set(new Props { ["ownedNft"] = owned, ["equippedNft"] = equipped, ["activeNFTs"] = -1 });
        WaitInLongFrames(() => Nfts.nftEquipped.Count == 1);
        // Shields has lost its sound entry and Hats is no known category, so eight of the nine
        // remain.
        Assert.Equal(8, Nfts.nftItems.Count);
    }

    /// <summary>
    /// Needs an NFT in the popup, so call Open first.
    /// </summary>
    static ZuvanInventoryItem Shown => UGUIInventory.Instance!.itemOption.nft.ShownNft!;

    /// <summary>
    /// Changes the ledger only. It throws unless the current address owns exactly one NFT of the
    /// kind.
    /// </summary>
    LedgerNft Wear(NftKind kind)
    {
        string owner = Address;
        LedgerNft nft = Ledger.Nfts.Single(nft => nft.Owner == owner && nft.Category == kind);
        nft.Wearer = owner;
        return nft;
    }

    void Open(Web3Category category)
    {
        Player.Click($"NFTs > {category}");
        Player.Click("NFTs > Item display");
    }

    /// <summary>
    /// The balance is read before the click, so the difference covers this payment alone. Pass
    /// typed only for buttons that open the staking dialog; the others ask the wallet at once.
    /// </summary>
    void Pay(string button, int price, Func<bool> shows, string? typed = null)
    {
        int before = Tokens;
        Player.Click($"{Popup} > {button}");
        if (typed is not null)
        {
            Player.Fill("Staking > Amount", typed);
            Player.Click("Staking > Confirm");
        }

        ApproveAndAwait();
        WaitInLongFrames(shows, description: $"{button} shows");
        Assert.Equal(before - price, Tokens);
    }
}
