/*
 * Sells NFTs, SFTs and coins through functions and views that SetUp registers with the chain. A
 * function reads its arguments from the call, checks stock and payment, and only then changes the
 * ledger or the buyer's coins; a check that does not hold ends it with a ContractException. Prices
 * and stocks come from MintRows. The numbers sold are kept in the ledger's saved state, so each
 * network has its own, and are added to the starting numbers there.
 */
namespace Vorlesk.StandIn;

/// <summary>The functions and views of the NFT contract that sell: NFTs, SFTs and coins. It also refunds.</summary>
public sealed class ShopContract : Feature
{
    const int RefundSeconds = 300;

    /// <summary>The price in whole tokens, by the number of coins.</summary>
    static readonly OrderedDictionary<int, int> coinPacks = new() { [500] = 25, [1200] = 55, [3000] = 125 };

    /// <summary>Its items are modelled on those of the <see cref="NftContract"/>.</summary>
    public override int Order => 1;

    Chain Chain => World.Feature<Chain>();

    protected internal override void SetUp()
    {
        Define(MintRows.Items(World.Feature<ItemTable>()));

        Chain.OnCall("mintNft", MintNft);
        Chain.OnCall("buySft", BuySft);
        Chain.OnCall("buyCoins", BuyCoins);
        Chain.OnCall("refundPrivateShop", Refund);

        // With no sales yet, the blades are listed as "140 400,": minted, then stock, with a comma
        // after each entry.
        Chain.OnView("getNftsMinted", view => Listed(Enumerable.Range(0, view.ArgumentCount)
            .Select(i => Series(view, i)).Select(series => $"{Minted(view, series)} {series.Stock}")));
        // The arguments come in pairs of collection and nonce; an odd one at the end is ignored.
        Chain.OnView("getSftData", view => Listed(Enumerable.Range(0, view.ArgumentCount / 2)
            .Select(i => Sft(view, 2 * i)).Select(sft => $"{Sold(view, sft)} {sft.Stock}")));
        Chain.OnView("getCoinPacks", _ => Listed(coinPacks.Select(pack => $"{pack.Key} {GameToken.FromWhole(pack.Value)}")));
        // Gives 0 when nothing is paid in, even if an earlier payment left its time behind.
        Chain.OnView("getPrivateShopBalanceTimestamp", view =>
            view.Ledger[view.Address(0)] is { ShopBalance.IsZero: false } payer ? payer.ShopPaidAt : BigInteger.Zero);
    }

    static string Listed(IEnumerable<string> entries) => string.Concat(entries.Select(entry => $"{entry},"));

    static MintSeries Series(ContractCall call, int index) =>
        MintRows.SeriesOf(call.Text(index)) ?? throw new ContractException("no such collection");

    /// <summary>The one that two arguments name.</summary>
    static MintEntry Sft(ContractCall call, int index) =>
        Series(call, index) is { IsSft: true } series && series.Entries.ElementAtOrDefault(call.Int(index + 1) - 1) is { } entry
            ? entry
            : throw new ContractException("no such SFT");

    /// <summary>
    /// The saved dictionary itself, so what is written to it counts in later calls.
    /// </summary>
    static Dictionary<string, int> Sales(ContractCall call) => call.Ledger.Saved<ShopSales>().Counts;

    static int Minted(ContractCall call, MintSeries series) => series.Minted + Sales(call).GetValueOrDefault(series.Collection);

    static int Sold(ContractCall call, MintEntry sft) => sft.Sold + Sales(call).GetValueOrDefault(sft.Name);

    static void MintNft(ContractCall call)
    {
        // When nothing matches, Find gives a tuple whose collection is null, which is why the
        // pattern tests that. The call then goes on to the item shop's series.
        if (Array.Find(MintRows.Plain, row => row.Collection == call.Text(0)) is { Collection: not null } plain)
        {
            call.RequirePayment(NftContract.MintPrice);
            call.Ledger.Mint(call.Sender, plain.Collection, plain.Category, plain.Template);
            return;
        }

        MintSeries series = Series(call, 0);
        int minted = Minted(call, series);
        // Lays the stock out piece by piece and takes the one at the index of those gone. With 140
        // blades minted, the first 100 places are Blade+3, so Blade+2 is next; from 400 on there
        // is none.
        MintEntry? next = series.Entries.SelectMany(entry => Enumerable.Repeat(entry, entry.Stock)).ElementAtOrDefault(minted);
        call.Require(next is not null && !series.IsSft, "sold out");
        call.RequirePayment(series.PriceOf(next));
        call.Ledger.Mint(call.Sender, series.Collection, series.Category, next.Template);
        // The starting number is taken off again, because Minted adds it: after the first sale,
        // 140 + 1 - 140 = 1 is stored.
        Sales(call)[series.Collection] = minted + 1 - series.Minted;
    }

    static void BuySft(ContractCall call)
    {
        MintSeries series = Series(call, 0);
        MintEntry sft = Sft(call, 0);
        int sold = Sold(call, sft);
        call.Require(sft.IsOpen, "not on sale yet");
        call.Require(sold < sft.Stock, "sold out");
        call.RequirePayment(series.PriceOf(sft));
        // Give raises the count of a sash of this nonce that is already in the wallet, where Mint
        // would make a new nonce.
        call.Ledger.Give(new(series.Collection, call.Int(1), series.Category) { Owner = call.Sender, Template = sft.Template });
        Sales(call)[sft.Name] = sold + 1 - sft.Sold;
    }

    void BuyCoins(ContractCall call)
    {
        NftGear gear = World.Feature<NftGear>();
        // The ledger must match as well as the address, since a wallet has an account on each
        // network. If several characters fit, the first one counts.
        Character? buyer = World.Accounts.Characters
            .FirstOrDefault(character => gear.AddressOf(character) == call.Sender && gear.LedgerOf(character) == call.Ledger);
        ServiceUser? user = buyer is null ? null : World.Feature<ShopClaims>().UserOf(buyer);
        call.Require(user is not null, "this wallet is linked to no account");
        call.Require(coinPacks.TryGetValue(call.Int(0), out int price), "no such pack");
        call.RequirePayment(price);
        // Reached only after the pack and the exact payment have been checked, so a failed call
        // adds no coins.
        user.Coins += call.Int(0);
    }

    void Refund(ContractCall call)
    {
        LedgerAccount account = call.Account;
        long waited = World.WallClock.ToUnixTimeSeconds() - account.ShopPaidAt;
        // At exactly 300 seconds it is still refused. Clearing the balance below makes a second
        // refund fail here.
        call.Require(account.ShopBalance > 0 && waited > RefundSeconds, "no refund is due");
        account.Tokens += account.ShopBalance;
        account.ShopBalance = 0;
    }

    sealed class ShopSales
    {
        /// <summary>Since the sample world began, by an NFT's collection or an SFT's name.</summary>
        public Dictionary<string, int> Counts { get; init; } = [];
    }
}
