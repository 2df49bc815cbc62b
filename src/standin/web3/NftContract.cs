/*
 * Registers the NFT contract's functions and views with Chain and keeps their results in the
 * ledger's NFTs and accounts. Before a function runs, Chain has checked that the sender can pay
 * and holds the NFTs sent; it deducts the payment only after the function returns. Handlers
 * therefore add payments to stakes or balances without deducting them, and make their own checks
 * before the first change, because nothing is rolled back. The changes to a piece of gear share
 * one path, OnChange, which checks payment and applicability and counts the version.
 */
namespace Vorlesk.StandIn;

/// <summary>The functions and views of the NFT contract that have to do with gear.</summary>
public sealed class NftContract : Feature
{
    /// <summary>In whole tokens.</summary>
    public const int MintPrice = 1000, UpgradePrice = 50, AddBonusPrice = 20, ChangeBonusPrice = 10, AddSocketPrice = 30;
    public const int AddCrystalPrice = 25, ChangeCrystalPrice = 15, AddRefinementPrice = 35;

    /// <summary>
    /// Five is below the six entries of bonusStats, which leaves AddBonus at least one stat to
    /// draw.
    /// </summary>
    const int MostBonuses = 5, JewelSockets = 3;

    /// <summary>
    /// The order matters: ChangeLastStone steps through it as a cycle.
    /// </summary>
    static readonly int[] stones = [ItemIds.Ruby, ItemIds.Sapphire, ItemIds.Emerald, ItemIds.Amethyst];

    static readonly string[] bonusStats =
        ["strength", "vitality", "dexterity", "intelligence", "critical_hit_percentage", "piercing_hit_percentage"];

    /// <summary>
    /// getPrices answers with bare amounts in this order, so a price is known only by its position.
    /// </summary>
    static readonly int[] priceList =
    [
        MintPrice, UpgradePrice, AddBonusPrice, ChangeBonusPrice, AddSocketPrice, AddCrystalPrice, ChangeCrystalPrice,
        AddRefinementPrice,
    ];

    Chain Chain => World.Feature<Chain>();

    protected internal override void SetUp()
    {
        Define(NftRows.All(World.Feature<ItemTable>()));

        Chain.OnCall("equipNft", Equip);
        Chain.OnCall("unequipNft", Unequip);
        Chain.OnCall("addKvr", Stake);
        // Each unit paid buys two units of storage, the limit for what can be staked. Named is
        // enough here: the NFT must be the sender's but need not be sent along.
        Chain.OnCall("addStorage", call => Named(call, 0).Storage += 2 * call.Payment);
        Chain.OnCall("addBalancePrivateShop", PayIntoShopBalance);
        // Adding one to the template moves to the next level, since the levels are consecutive
        // rows. At "+9" Upgraded gives null and the call is refused.
        OnChange("upgradeNft", UpgradePrice, nft => NftRows.Upgraded(nft.Template) is not null, nft => nft.Template++);
        OnChange("addBonus", AddBonusPrice, nft => nft.Bonuses.Count < MostBonuses, AddBonus);
        OnChange("changeBonus", ChangeBonusPrice, nft => nft.Bonuses.Count > 0, ChangeBonuses);
        // Ordinary gear has the sockets of its item row, while jewels count their own: addSocket
        // opens them, up to three, and addRefinement fills them.
        OnChange("addCrystal", AddCrystalPrice, nft => !IsJewel(nft) && HasFreeSocket(nft), AddStone);
        OnChange("changeCrystal", ChangeCrystalPrice, nft => !IsJewel(nft) && nft.Stones.Count > 0, ChangeLastStone);
        OnChange("addSocket", AddSocketPrice, nft => IsJewel(nft) && nft.Sockets < JewelSockets, nft => nft.Sockets++);
        OnChange("addRefinement", AddRefinementPrice, nft => IsJewel(nft) && nft.Stones.Count < nft.Sockets, AddStone);

        Chain.OnView("getPrices", _ => string.Join(',', priceList.Select(price => GameToken.FromWhole(price))));
        Chain.OnView("getNftsData", NftsData);
        Chain.OnView("getEquippedNfts", view => string.Join(',', view.Ledger.WornBy(view.Address(0))
            .Select(nft => $"{nft.Collection} {nft.Nonce} {(int)nft.Category} {nft.Staked} {nft.Route}")));
        // The leading "0" stands even when the address has lent nothing, so the answer is then "0"
        // and not an empty text.
        Chain.OnView("getLendingData", view => string.Join(',', view.Ledger.Nfts
            .Where(nft => nft.IsLent && nft.Owner == view.Address(0))
            .Select(nft => $"{nft.Collection} {nft.Nonce} {nft.Staked} {nft.Route}").Prepend("0")));
    }

    static bool IsJewel(LedgerNft nft) =>
        nft.Category is NftKind.Necklaces or NftKind.Bracelets or NftKind.Earrings;

    /// <summary>The sender's NFT that two arguments name.</summary>
    static LedgerNft Named(ContractCall call, int index) =>
        Find(call, index) is { } nft && nft.Owner == call.Sender ? nft : throw new ContractException("this NFT is not yours");

    /// <summary>
    /// Reads the collection at index and the nonce right after it. The owner is not checked, which
    /// lets NftsData look up anyone's NFT; Named adds that check.
    /// </summary>
    static LedgerNft? Find(ContractCall call, int index) =>
        call.Ledger.Nfts.Find(nft => nft.Collection == call.Text(index) && nft.Nonce == call.Int(index + 1));

    /// <summary>The same, which must have come with the call unless the contract holds it.</summary>
    static LedgerNft AtHand(ContractCall call, int index)
    {
        LedgerNft nft = Named(call, index);
        // A worn NFT is already with the contract, so it needs no transfer. One in the wallet must
        // be among those sent.
        call.Require(nft.Wearer is not null || call.Nfts.Contains((nft.Collection, nft.Nonce)), "the NFT was not sent");
        return nft;
    }

    static void Equip(ContractCall call)
    {
        call.Require(call.Nfts.Count == 1, "send one NFT");
        // Not null, because Chain has already looked up each NFT sent in the sender's wallet.
        LedgerNft nft = call.Ledger.InWallet(call.Sender, call.Nfts[0].Collection, call.Nfts[0].Nonce)!;
        // Has to come before anything is taken off, or a refusal would leave the sender undressed.
        call.Require(nft.Staked + call.Payment <= nft.Storage, "not enough storage");

        // Wearing an NFT of one's own ends a loan.
        foreach (LedgerNft worn in call.Ledger.WornBy(call.Sender).Where(worn => worn.IsLent || worn.Category == nft.Category))
            TakeOff(call.Ledger, worn);
        // Splits one piece off the stack: of three, two stay in the wallet and a copy with a count
        // of one is worn. A single piece leaves the wallet entry altogether.
        if (--nft.Count == 0)
            call.Ledger.Nfts.Remove(nft);
        call.Ledger.Nfts.Add(nft with { Count = 1, Wearer = call.Sender, Staked = nft.Staked + call.Payment });
    }

    static void Unequip(ContractCall call)
    {
        // The argument is the NftKind number. A lent NFT is not found here; it comes off when its
        // wearer equips something of their own.
        LedgerNft? worn = call.Ledger.WornBy(call.Sender).Find(nft => (int)nft.Category == call.Int(0) && !nft.IsLent);
        call.Require(worn is not null, "nothing is equipped in this slot");
        TakeOff(call.Ledger, worn);
    }

    /// <summary>Back into its owner's wallet, with the tokens that were staked in it.</summary>
    static void TakeOff(Ledger ledger, LedgerNft worn)
    {
        ledger.Nfts.Remove(worn);
        // The stake goes to the owner, who for a lent NFT is not the wearer. It is cleared on the
        // returned copy, so the same tokens are not paid out twice.
        ledger[worn.Owner].Tokens += worn.Staked;
        ledger.Give(worn with { Wearer = null, Staked = 0 });
    }

    static void Stake(ContractCall call)
    {
        // Argument 0 is an address that must be the sender's; the NFT's collection and nonce
        // follow as 1 and 2.
        LedgerNft nft = AtHand(call, 1);
        call.Require(call.Address(0) == call.Sender, "this NFT is not yours");
        call.Require(nft.Staked + call.Payment <= nft.Storage, "not enough storage");
        nft.Staked += call.Payment;
    }

    /// <summary>
    /// The arguments are an address and then a pair for each NFT, so five arguments give 5 / 2 = 2
    /// NFTs, read from 1 and 3. An unknown NFT gives an empty entry, which keeps the later ones in
    /// position.
    /// </summary>
    static string NftsData(ContractCall view) => string.Join(',', Enumerable.Range(0, view.ArgumentCount / 2).Select(i =>
        Find(view, 1 + 2 * i) is { } nft
            ? $"{(nft.IsLent ? 1 : 0)} {(nft.IsLent && nft.Owner == view.Address(0) ? 1 : 0)} {nft.Storage} "
                + $"{nft.Stones.Count} {nft.Sockets} {nft.Bonuses.Count}"
            : ""));

    void PayIntoShopBalance(ContractCall call)
    {
        call.Account.ShopBalance += call.Payment;
        call.Account.ShopPaidAt = World.WallClock.ToUnixTimeSeconds();
    }

    /// <summary>
    /// The condition in applies also guards the change: it is what assures AddBonus of a missing
    /// stat and ChangeLastStone of a stone. Boosters are refused whatever the function, and the
    /// version rises only once the change is made.
    /// </summary>
    void OnChange(string function, int price, Func<LedgerNft, bool> applies, Action<LedgerNft> change) =>
        Chain.OnCall(function, call =>
        {
            LedgerNft nft = AtHand(call, 0);
            call.RequirePayment(price);
            call.Require(nft.Category != NftKind.Booster && applies(nft), "this cannot be done to this NFT");
            change(nft);
            nft.Version++;
        });

    bool HasFreeSocket(LedgerNft nft) => nft.Stones.Count < World.Feature<ItemTable>()[nft.Template].Sockets.Count;

    void AddBonus(LedgerNft nft)
    {
        // Drawing only from stats the NFT lacks keeps each stat to one bonus. The value runs from
        // 1 to 10, as the upper bound of Next is exclusive.
        string[] missing = [.. bonusStats.Except(nft.Bonuses.Keys)];
        nft.Bonuses[missing[World.Random.Next(missing.Length)]] = World.Random.Next(1, 11);
    }

    void ChangeBonuses(LedgerNft nft)
    {
        // The count must be read before the bonuses are cleared. Stats and values are both drawn
        // anew, so three bonuses become three that may be on other stats.
        int count = nft.Bonuses.Count;
        nft.Bonuses = [];
        while (nft.Bonuses.Count < count)
            AddBonus(nft);
    }

    void AddStone(LedgerNft nft) => nft.Stones.Add(stones[World.Random.Next(stones.Length)]);

    /// <summary>
    /// Moves to the next stone in the list and wraps at the end: from Amethyst, (3 + 1) % 4 = 0
    /// gives Ruby.
    /// </summary>
    void ChangeLastStone(LedgerNft nft) => nft.Stones[^1] = stones[(stones.IndexOf(nft.Stones[^1]) + 1) % stones.Length];
}
