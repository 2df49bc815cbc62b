/*
 * Connects accounts to wallets and turns a wallet's ledger entries into player properties and worn
 * items. The client's extension requests arrive in Link, which checks a signed message, and in the
 * XMISSION_LIST handler, which sets whether equipped NFTs are used and may lend one. Both end in
 * Report, which sends what Describe builds and then redresses the player. The ledger is read
 * afresh each time, so a change on it shows only after another report or another call of InUse.
 */
using System.Text.Json.Nodes;

namespace Vorlesk.StandIn;

/// <summary>
/// The game server's side of NFTs: it links wallets, reports what the ledger holds, lends, and dresses the player.
/// </summary>
public sealed class NftGear : Feature
{
    /// <summary>
    /// Wallets sign exactly this text, and Link verifies against it, so any change to the wording
    /// makes signatures over the old one fail.
    /// </summary>
    public const string OwnershipMessage = "This wallet is mine, and I play The Vorlesk Land with it.";

    const string InForce = "useEquippedNft", ConnectWallet = "web3manager.CONNECT_WALLET";
    /// <summary>
    /// The most NFTs that may be on loan at one time on a ledger, counted over all its players.
    /// </summary>
    const int LendersNfts = 3;

    /// <summary>After an account has been given its wallet.</summary>
    public Signal<Player> Linked { get; } = new();

    /// <summary>Before the NFT properties of a player with a wallet go out, for a feature to add its own.</summary>
    public Signal<(Player Player, Props Properties)> Reporting { get; } = new();

    Chain Chain => World.Feature<Chain>();

    /// <summary>None until the account has proved one.</summary>
    public string? AddressOf(Character character) => World.Accounts.OwnerOf(character).WalletAddress;

    /// <summary>The development network's for the tester, and the main network's for all others.</summary>
    public Ledger LedgerOf(Character character) =>
        Chain[World.Accounts.OwnerOf(character).Name == DemoAccount.TesterName ? Networks.Development : Networks.Main];

    /// <summary>By equipment slot, what takes the place of the ordinary gear.</summary>
    public IEnumerable<(string Slot, Item Item)> InUse(Character character) =>
        AddressOf(character) is { } address && character.Saved<NftChoices>().IsInForce
            ? LedgerOf(character).WornBy(address).Select(nft => (SlotOf(nft), AsItem(nft)))
            : [];

    /// <summary>Sends the NFT properties as the ledger has them now.</summary>
    public void Report(Player player)
    {
        player.Set(Describe(player));
        if (AddressOf(player.Character) is not null)
            World.Feature<Equipment>().Redress(player);
    }

    protected internal override void SetUp()
    {
        OnExtension(ConnectWallet, Link);
        OnExtension("web3manager.XMISSION_LIST", (player, request) =>
        {
            // A request without this key leaves the earlier choice as it was.
            if (request.TryGet(InForce, out bool wanted))
                player.Saved<NftChoices>().IsInForce = wanted;
            // Lending comes before the report, so that the report already shows the borrowed
            // weapon.
            if (request.Bool("borrow", false))
                Lend(player);
            Report(player);
        });
    }

    protected internal override void OnJoining(Player player) => player.Properties.SetAll(Describe(player));

    /// <summary>A figure carries its shield in the off hand, whichever slot the character window shows it in.</summary>
    static string SlotOf(LedgerNft nft) => nft.Category switch
    {
        NftKind.Shields => EquipmentSlots.OffHand,
        NftKind.Booster => "Waist",
        NftKind.Armors => "Chest",
        NftKind.Weapons => EquipmentSlots.MainHand,
        NftKind.Helmets => "Head",
        NftKind.Necklaces => "Neck",
        NftKind.Bracelets => "Main Ring",
        NftKind.Shoes => "Feet",
        _ => "Main Earring",
    };

    /// <summary>
    /// Made anew on each call, so stones, bonuses and an upgraded template are those the ledger has
    /// at that moment.
    /// </summary>
    static Item AsItem(LedgerNft nft) => new(nft.Template) { Gems = [.. nft.Stones], Bonuses = nft.Bonuses };

    static string Metadata(LedgerNft nft)
    {
        // The socket count is of stones set, not of sockets opened, and so matches the numbered
        // socket entries below.
        var json = new JsonObject
        {
            ["slot"] = $"{nft.Category}",
            ["collection"] = nft.Collection,
            ["identifier"] = nft.Identifier,
            ["nonce"] = nft.Nonce,
            ["kvr_count"] = $"{nft.Staked}",
            ["template"] = nft.Template,
            ["route"] = nft.Route,
            ["count"] = nft.Count,
            ["dynamic_stat_count"] = nft.Bonuses.Count,
            ["socket_count"] = nft.Stones.Count,
        };
        // Entries are numbered from 0, so two bonuses give a count of 2 and the names
        // dynamic_stat_0_name and dynamic_stat_1_name.
        foreach ((int i, (string stat, int value)) in nft.Bonuses.Index())
        {
            json[$"dynamic_stat_{i}_name"] = stat;
            json[$"dynamic_stat_{i}_value"] = value;
        }

        foreach ((int i, int stone) in nft.Stones.Index())
            json[$"socket_{i}_template"] = stone;
        return json.Write();
    }

    static Props Listed(IEnumerable<LedgerNft> nfts, Func<LedgerNft, string> keyOf) =>
        new(nfts.Select(nft => KeyValuePair.Create<string, object?>(keyOf(nft), Metadata(nft))));

    Props Describe(Player player)
    {
        // Without a wallet the result ends after two properties, with nothing to borrow, and
        // Reporting is not raised.
        NftChoices choices = player.Saved<NftChoices>();
        var properties = new Props { [InForce] = choices.IsInForce, ["availableBorrowItems"] = 0 };
        if (AddressOf(player.Character) is not { } address)
            return properties;

        Ledger ledger = LedgerOf(player.Character);
        List<LedgerNft> worn = ledger.WornBy(address);
        // Worn NFTs are left out, because they are listed under equippedNft. A lookup gives an
        // empty sequence for a kind that is not held, so ownedNft has an entry for each kind.
        ILookup<NftKind, LedgerNft> held = ledger.Nfts.Where(nft => nft.Owner == address && nft.Wearer is null)
            .OrderBy(nft => nft.Nonce).ToLookup(nft => nft.Category);
        properties["walletAddress"] = address;
        properties["equippedNft"] = Listed(worn, nft => $"{nft.Category}");
        properties["ownedNft"] = new Props(Enum.GetValues<NftKind>().Select(category =>
            KeyValuePair.Create<string, object?>($"{category}", Listed(held[category], nft => nft.Identifier))));
        properties["useBorrowedNft"] = worn.Exists(nft => nft.IsLent);
        // With one NFT on loan to anyone on this ledger, 3 - 1 = 2 are left for everybody.
        properties["availableBorrowItems"] = LendersNfts - ledger.Nfts.Count(nft => nft.IsLent);
        properties["currentEpoch"] = Chain.Epoch;
        properties["lastBorrowClaimEpoch"] = choices.LastBorrowEpoch;
        // Subscribers write straight into these properties, so this must run before they are
        // returned and sent.
        Reporting.RaiseGuarded((player, properties));
        // One more than the player's present value, so successive reports carry 1, 2, 3 and so on.
        properties["activeNFTs"] = player.Properties.Int("activeNFTs", 0) + 1;
        return properties;
    }

    void Link(Player player, Props proof)
    {
        string address = proof.String("walletAddress");
        string? objection = ObjectionTo(address, proof.String("messageSignature"), player.Character);
        if (objection is null)
        {
            // The address is stored first because Report reads it back through AddressOf; Linked
            // follows once the player's properties are up to date.
            World.Accounts.OwnerOf(player.Character).WalletAddress = address;
            Report(player);
            Linked.RaiseGuarded(player);
        }

        // A reply goes out either way, and an empty error means that the wallet was linked.
        player.Send(ConnectWallet, new() { ["error"] = objection ?? "" });
    }

    /// <summary>
    /// Gives the reason for refusal, or null if the wallet may be linked.
    /// </summary>
    string? ObjectionTo(string address, string signature, Character character)
    {
        if (!ChainSigning.Verify(address, ChainSigning.OfMessage(OwnershipMessage), signature))
            return "The signature is not this wallet's.";
        if (AddressOf(character) is not null)
            return "This account has a wallet already.";
        // Only an account on the same ledger stands in the way, so the tester on the development
        // network and a player on the main one can use the same address. The player's own account
        // cannot match, as it was just found to have no wallet.
        return World.Accounts.Characters.Any(other => AddressOf(other) == address && LedgerOf(other) == LedgerOf(character))
            ? "This wallet belongs to another account."
            : null;
    }

    void Lend(Player player)
    {
        NftChoices choices = player.Saved<NftChoices>();
        Ledger ledger = LedgerOf(player.Character);
        // Returns without a message if there is no wallet, anything is equipped, this epoch's loan
        // has been used or three NFTs are already out. The client learns of it only from the
        // report that follows.
        if (AddressOf(player.Character) is not { } address || ledger.WornBy(address).Count > 0
            || choices.LastBorrowEpoch == Chain.Epoch || ledger.Nfts.Count(nft => nft.IsLent) >= LendersNfts)
        {
            return;
        }

        const NftKind Lent = NftKind.Weapons;
        string lender = Ledger.AddressNamed("lender");
        // A weapon that came back is lent again before a new one is minted. The new one is at
        // "+3": 500 + 1 * 10 + 3 = 513.
        LedgerNft spare = ledger.Nfts.Find(nft => nft.Owner == lender && nft.Wearer is null)
            ?? ledger.Mint(lender, NftRows.CollectionOf(Lent), Lent, NftRows.TemplateOf(Lent) + 3);
        // Only the wearer changes. The lender stays the owner, which is how the contract's TakeOff
        // knows where to return it.
        spare.Wearer = address;
        choices.LastBorrowEpoch = Chain.Epoch;
        // The loan is already made; the hash belongs to a transaction without a sender, which
        // Chain marks as successful without running a function.
        player.Set("borrowHash", Chain.Issue(ledger));
    }

    sealed class NftChoices
    {
        /// <summary>
        /// While false, InUse yields nothing and the ordinary gear shows, though the NFTs stay
        /// equipped on the ledger.
        /// </summary>
        public bool IsInForce { get; set; }

        /// <summary>
        /// Zero before the first loan. Epochs are spans of 600 seconds counted from 1970, so with a
        /// present-day clock zero does not block a first loan.
        /// </summary>
        public int LastBorrowEpoch { get; set; }
    }
}
