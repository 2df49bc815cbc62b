/*
 * Buys at the token stall, where payment goes through a wallet that has to approve it. Each test
 * visits the stall, right-clicks the first row and agrees to the question, then approves or
 * rejects in the wallet. The checks compare tokens and goods afterwards, and make sure that a
 * payment request without a purchase behind it leaves the wallet with nothing to approve.
 */
using static Vorlesk.StandIn.ItemIds;

namespace Vorlesk.Journeys;

public sealed class TokenStallJourney : WalletJourney
{
    const string Shop = "Player shop", Request = "zv.PLAYER_SHOP_BUY";

    public TokenStallJourney()
    {
        Populate();
        TheCharacter().Position = ValleyPlaces.Stalls[1] + new Vector3(1, 0, -3);
    }

    static UGUIShopWindow Window => Scenes.Find<UGUIShopWindow>()!;

    Stall Stall => StandIn.World.Feature<PlayerShops>().Open.Single(stall => stall.IsToken);

    [Fact]
    public void WithoutAWalletItsWindowOpensAndNothingIsSent()
    {
        EnterWithPhone();
        Visit();
        Screenshot("token-shop");
        Player.Click($"{Shop} > Wanted");
        Player.WaitFor("Nothing here");
        Screenshot("nothing-wanted");
        Player.Click($"{Shop} > For sale");
        Purchase("Purchase Amethyst (x2) for 15 KVR?");

        Assert.True(WalletWindow.showing);
        Assert.Empty(Received.Extensions(Request));
    }

    [Fact]
    public void APurchaseIsPaidOnceAndNothingElseIsPaidAtAll()
    {
        EnterWithWallet();
        int tokens = Tokens;
        Stall.Buys.Add(new(new(IronOre) { Count = 1 }, Price: 2));
        Visit();
        Purchase("Sell Iron Ore for 2 KVR?");
        AssertThatAStrayRequestPaysNothing();

        Purchase("Purchase Amethyst");
        Reject();
        AssertThatAStrayRequestPaysNothing();
        // Neither the question about the ore nor the rejected purchase has moved a token.
        Assert.Equal(tokens, Tokens);

        Purchase("Purchase Amethyst");
        // Closing the window does not call off the purchase: the approval still pays, and the
        // window stays closed.
        Window.Hide();
        ApproveAndAwait();
        Assert.False(Window.showing);
        Visit();
        AssertThatAStrayRequestPaysNothing();
        Assert.Equal((tokens - 15, 2), (Tokens, Items.GetCountOfItem(Amethyst)));

        Purchase("Purchase Knight's Shield for 40 KVR?");
        ApproveAndAwait();
        // The amethysts cost 15 and the shield 40, which makes 55, and no balance is left in the
        // shop's ledger.
        Assert.Equal((tokens - 55, 0), (Tokens, (int)Ledger[Address].ShopBalance));
        Assert.False(Player.Sees(Shop));
        Visit(sight: "This shop has sold out");
    }

    [Fact]
    public void ASecondOrderBeforeTheFirstIsAnsweredIsNotPaidInItsPlace()
    {
        EnterWithWallet();
        Visit();
        AnswerDelay = 0.4f;
        // Both orders go out before the first is answered. Only the first is paid, 15 tokens for
        // two amethysts, and the second has to be confirmed again.
        foreach (ShopItem entry in ZuvanPlayerShop.Required.PlayerShopSellItems.Take(2))
            Window.PurchaseItemConfirmed(entry, accepted: true);
        Player.WaitFor("Confirm this one again");
        ApproveAndAwait();
        Assert.Equal((WalletAccount.StartingTokens - 15, 2), (Tokens, Items.GetCountOfItem(Amethyst)));
    }

    void Visit(string sight = Shop)
    {
        AwaitNode(Stall.Body!);
        StepSeconds(0.5f);
        Player.Click(Camera.Main!.WorldToScreen(Stall.Position + Vector3.Up * 1.3f).XY);
        Player.WaitFor(sight);
    }

    void Purchase(string question)
    {
        Player.RightClick(Window.entries[0].itemSlot.Owner);
        Agree(question);
    }

    void AssertThatAStrayRequestPaysNothing()
    {
        Push("web3_shop_buy");
        // Gives a wrongly raised payment time to reach the wallet before looking.
        PassSeconds(2);
        Assert.Null(Wallet.Waiting);
    }
}
