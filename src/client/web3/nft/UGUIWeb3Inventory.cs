using Zuvan;

namespace Dornwix;

/// <summary>The player's NFT gear as the server reports it, and the window that shows it.</summary>
public sealed partial class UGUIWeb3Inventory : ZuvanWindow
{
    /// <summary>The player's property that puts equipped NFTs in the place of the ordinary gear.</summary>
    public const string UseProperty = "useEquippedNft";

    /// <summary>The player's property that changes whenever the server has sent the NFTs anew.</summary>
    public const string ReloadProperty = "activeNFTs";

    const string EquippedProperty = "equippedNft", OwnedProperty = "ownedNft";
    const float LoadDelay = 1;

    /// <summary>No NFT counts as being processed for longer than this, whatever became of its transaction.</summary>
    const float LongestProcessing = 300;

    // A transaction outlasts the scene in which it was sent, and so does its NFT's mark.
    static readonly GameLocal<OrderedDictionary<string, string>> processing = new(() => []);

    /// <summary>The real time at which each mark runs out.</summary>
    static readonly GameLocal<Dictionary<string, float>> processingLimits = new(() => []);

    /// <summary>By the name of the category, then by identifier.</summary>
    public readonly OrderedDictionary<string, OrderedDictionary<string, ZuvanInventoryItem>> nftItems = [];

    /// <summary>By the name of the equipment slot.</summary>
    public readonly OrderedDictionary<string, ZuvanInventoryItem> nftEquipped = [];

    public bool useEquippedNft;
    public string address = "";

    /// <summary>The contract's last word on each NFT, which holds across reloads until it has spoken again.</summary>
    readonly Dictionary<string, string> counters = [];

    Routine? loading, querying;

    public static UGUIWeb3Inventory? Instance => Singleton<UGUIWeb3Inventory>.Instance;

    /// <summary>The NFTs that the chain is working on: each one's route when the work was sent, by its identifier.</summary>
    public OrderedDictionary<string, string> processingNfts => processing.Value;

    IEnumerable<ZuvanInventoryItem> AllNfts => nftItems.Values.SelectMany(category => category.Values);

    static UGUIItemOption? Popup => UGUIInventory.Instance?.itemOption;

    public ZuvanInventoryItem? GetEquippedNFT(string slotName) => nftEquipped.GetValueOrDefault(slotName);

    public OrderedDictionary<string, ZuvanInventoryItem> GetEquippedNFTs() => nftEquipped;

    /// <summary>Without the player or the property, the value that was read last.</summary>
    public bool UseEquippedNft() =>
        useEquippedNft = ClientAPI.GetPlayerObject()?.Properties.Bool(UseProperty, useEquippedNft) ?? useEquippedNft;

    /// <summary>Reads the balance and the NFTs again.</summary>
    public void UpdateUI()
    {
        if (ClientAPI.GetPlayerObject() is null)
            return;
        if (UGUIWalletConnect.LinkedAddress is not { } linked || !ChainAddress.Check(linked))
        {
            walletAddress.Text = "wallet not connected".Translate();
            return;
        }

        address = linked;
        walletAddress.Text = UGUIWalletConnect.Shortened(address);
        DisplayKvrAmount(address);
        if (loading is not { IsDone: false })
            loading = StartRoutine(LoadInventoryNFTs(LoadDelay));
    }

    public void NftUpdateHandler()
    {
        Log.Info("NFT UPDATE RESPONSE");
        UpdateUI();
    }

    /// <summary>Marks an NFT until the server reports a new route for it. False when it is marked already.</summary>
    public bool BeginProcessing(ZuvanInventoryItem nft)
    {
        if (!processingNfts.TryAdd(nft.identifier, nft.currentRoute))
        {
            Log.Error($"The NFT {nft.identifier} is being processed already.");
            return false;
        }

        processingLimits.Value[nft.identifier] = Clock.Real + LongestProcessing;
        RefreshPopup();
        return true;
    }

    public void EndProcessing(string identifier)
    {
        Unmark(identifier);
        RefreshPopup();
    }

    /// <summary>By the latest news. None when it is gone.</summary>
    public bool? IsEquipped(ZuvanInventoryItem nft) => Successor(nft)?.is_equipped;

    /// <summary>Has a popup that shows an NFT show it as it is now, or closes it when the NFT is gone.</summary>
    public void RefreshPopup()
    {
        if (Popup?.nft.ShownNft is not { } shown)
            return;
        if (Successor(shown) is { } current)
            Popup.ShowItemOption(current, null, ItemOptionType.Preview);
        else
            Popup.Hide();
    }

    protected override void OnCreate() => Singleton<UGUIWeb3Inventory>.Instance = this;

    protected override void OnStart()
    {
        this.WhenPlayerArrives(player =>
        {
            this.Watch(player, ReloadProperty, NftUpdateHandler);
            UpdateUI();
        });
        StartRoutine(Routine.Every(0, EndOverdueProcessing));
        SetCategory(0);
        ShowOwnedNFTs();
    }

    static IEnumerable<(Web3Category Category, object? Value)> Categories(object? property)
    {
        foreach ((string key, object? value) in property as IDictionary<string, object?> ?? new Props())
        {
            if (Web3Categories.Named(key) is { } category)
                yield return (category, value);
            else if (key is not ("mount" or "pet"))
                Log.Error($"The NFTs under \"{key}\" are left out: there is no such category.");
        }
    }

    /// <summary>One booster may be worn while others of its identifier are in the wallet.</summary>
    ZuvanInventoryItem? Successor(ZuvanInventoryItem old) =>
        (old.is_equipped ? nftEquipped.Values.Concat(AllNfts) : AllNfts).FirstOrDefault(nft => nft.identifier == old.identifier);

    void EndOverdueProcessing()
    {
        if (processingNfts.Count == 0 || ClientAPI.GetPlayerObject() is null)
            return;
        string oldest = processingNfts.GetAt(0).Key;
        if (Clock.Real < processingLimits.Value.GetValueOrDefault(oldest))
            return;

        // Only an open popup asks for the outcome. Without it, the player might pay to change what they have never seen.
        NetworkAPI.SendForPlayer(UGUIWeb3Operations.StateRequest);
        EndProcessing(oldest);
    }

    void Unmark(string identifier)
    {
        processingNfts.Remove(identifier);
        processingLimits.Value.Remove(identifier);
    }

    IEnumerator<Wait> LoadInventoryNFTs(float delay)
    {
        string[] needed = [UseProperty, EquippedProperty, OwnedProperty];
        Props? player;
        do
        {
            yield return Wait.RealSeconds(delay);
            player = ClientAPI.GetPlayerObject()?.Properties;
        }
        while (player is null || !needed.All(player.ContainsKey) || !Inventory.Required.itemdataloaded);

        bool hadBorrowed = nftEquipped.Values.Any(nft => nft.is_borrowed);
        nftItems.Clear();
        nftEquipped.Clear();
        UseEquippedNft();
        bool areBorrowed = player.TryGet("useBorrowedNft", out bool borrowed) && borrowed;
        foreach ((Web3Category category, object? metadata) in Categories(player[EquippedProperty]))
            Equip(File(metadata, category), areBorrowed);
        if (hadBorrowed && !areBorrowed)
            Toast.ShowMessage("The NFT that you had borrowed has gone back to its lender.");

        categoryCounts.ForEach(count => count.Text = "0");
        foreach ((Web3Category category, object? listed) in Categories(player[OwnedProperty]))
        {
            foreach (object? metadata in (listed as IDictionary<string, object?>)?.Values ?? [])
                File(metadata, category);
            ShowCount(category);
        }

        LoadNftData();
        UpdateCategory();
        RefreshPopup();
        ZuvanEventSystem.DispatchEvent(ClientEvents.EquippedUpdate);
    }

    /// <summary>None, with an error in the log, for metadata that cannot be used.</summary>
    ZuvanInventoryItem? File(object? metadata, Web3Category category)
    {
        ZuvanInventoryItem nft;
        try
        {
            nft = NftItems.LoadMetadata(metadata as string ?? "", category);
        }
        catch (FormatException e)
        {
            Log.Error($"An NFT under \"{category}\" is left out. {e.Message}");
            return null;
        }

        if (nft.currentRoute != "" && nft.currentRoute != processingNfts.GetValueOrDefault(nft.identifier))
            Unmark(nft.identifier);
        nft.ReadCounters(counters.GetValueOrDefault(nft.identifier, ""));
        nftItems.TryAdd(nft.nft_equip_slot, []);
        return nftItems[nft.nft_equip_slot][nft.identifier] = nft;
    }

    void Equip(ZuvanInventoryItem? nft, bool isBorrowed)
    {
        if (nft is null)
            return;
        nft.is_equipped = true;
        nft.is_borrowed = isBorrowed;
        if (Web3Categories.Named(nft.nft_equip_slot) is { } category && !nftEquipped.TryAdd(category.EquipSlot(), nft))
            Log.Error($"The NFT {nft.identifier} is not worn: another has its slot.");
    }

    /// <summary>Asks the contract for the counters. The answer to an earlier question is no longer awaited.</summary>
    void LoadNftData()
    {
        ZuvanInventoryItem[] queried = [.. AllNfts.Where(nft => !nft.IsBooster() && nft.nonce >= 0)];
        string[] args =
        [
            ChainAddress.ToHex(address),
            .. queried.SelectMany(nft =>
                new[] { MultiversxAPI.StringToHex(nft.collection), MultiversxAPI.DecimalToHexadecimal($"{nft.nonce}") }),
        ];
        string body = JsonText.Write(new { scAddress = UGUIWeb3Operations.CurrentContract, funcName = "getNftsData", args });
        UGUIWeb3Operations.SelectCurrentNetwork();
        querying?.Stop();
        querying = StartRoutine(MultiversxAPI.Required.GetRequestQuerryPOST(body, MultiversxAPI.QueryPath, answer =>
        {
            if (DataReturn.Read(answer) is { } data)
                TakeCounters(queried, MultiversxAPI.Base64ToString(data).Split(','));
        }));
    }

    void TakeCounters(ZuvanInventoryItem[] queried, string[] entries)
    {
        foreach ((ZuvanInventoryItem nft, string entry) in queried.Zip(entries))
        {
            if (!nft.ReadCounters(entry))
                continue;
            counters[nft.identifier] = entry;
            if (nftEquipped.Keys.FirstOrDefault(slot => nftEquipped[slot].identifier == nft.identifier) is { } wornIn)
                nftEquipped[wornIn] = nft;
        }

        RefreshPopup();
    }
}
