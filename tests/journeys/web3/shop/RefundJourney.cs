/*
 * Checks when a payment left in the shop contract can be claimed back. The ledger gets a balance
 * and a time of payment, the clock is run past five minutes, and the button must appear, also
 * after a failed refund or a failed check.
 */
namespace Vorlesk.Journeys;

public sealed class RefundJourney : WalletJourney
{
    const string Button = "Claim tokens";

    [Fact]
    public void APaymentIsRefundedOnceItIsFiveMinutesOld()
    {
        LedgerAccount account = Ledger[Address];
        account.ShopBalance = TokenAmounts.FromWhole(40);
        account.ShopPaidAt = StandIn.World.WallClock.ToUnixTimeSeconds();
        EnterWithWallet();
        // Runs to about 295 s after the payment, just short of the 300 s limit.
        PassSeconds(295 - Age(), frameSeconds: 4);
        Assert.False(Player.Sees(Button));
        WaitInLongFrames(() => Player.Sees(Button));
        Assert.InRange(Age(), 301, 306);
        Screenshot("refund");

        Chain.NextFailure = "out of gas";
        Player.Click(Button);
        ApproveAndAwait("Transaction failed");
        Assert.False(Player.Sees(Button));
        // The failed refund left the 40 tokens in the contract, so the button must return.
        PassSeconds(60, frameSeconds: 4);
        Player.Click(Button);
        ApproveAndAwait();
        Assert.Equal(10_040, Tokens);
        PassSeconds(70, frameSeconds: 4);
        Assert.False(Player.Sees(Button));

        long Age() => StandIn.World.WallClock.ToUnixTimeSeconds() - account.ShopPaidAt;
    }

    [Fact]
    public void ACheckThatFailsIsRepeated()
    {
        EnterWithWallet();
        Ledger[Address].ShopBalance = TokenAmounts.FromWhole(40);
        Ledger[Address].ShopPaidAt = StandIn.World.WallClock.ToUnixTimeSeconds();
        // The payment was entered after the game had started, so the client has to be told of it.
        Push("web3_shop_processing");
        StandIn.Chain.Refuses = path => path.EndsWith(MultiversxAPI.QueryPath);
        Logged.AllowError("getPrivateShopBalanceTimestamp");
        PassSeconds(320, frameSeconds: 5);
        Assert.False(Player.Sees(Button));
        StandIn.Chain.Refuses = _ => false;
        PassSeconds(60, frameSeconds: 5);
        Assert.True(Player.Sees(Button));
    }

    [Fact]
    public void TwoReportsOfAPurchaseLeadToOneCheck()
    {
        EnterWithWallet();
        int before = Checks();
        Push("web3_shop_processing");
        PassSeconds(100, frameSeconds: 5);
        Push("web3_shop_processing");
        PassSeconds(290, frameSeconds: 5);
        // By now 390 s have passed since the first report but 290 since the second, so the second
        // has put the check off; 20 s later it is made once.
        Assert.Equal(before, Checks());
        PassSeconds(20, frameSeconds: 5);
        Assert.Equal(before + 1, Checks());

        int Checks() => StandIn.Chain.Requests.Count(request => request.Body.Contains("getPrivateShopBalanceTimestamp"));
    }
}
