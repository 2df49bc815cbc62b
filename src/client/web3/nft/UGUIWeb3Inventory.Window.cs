using Zuvan;

namespace Dornwix;

// The categories and tabs, and the wallet's tokens.
public sealed partial class UGUIWeb3Inventory
{
    /// <summary>In dollars. Off the main network the token has no market.</summary>
    const float TestTokenPrice = 0.006f;

    static readonly GameLocal<Signal> priceArrived = new(Signal.Lasting);

    /// <summary>One of each for every category, in their order.</summary>
    public readonly List<Image> categoryButtons = [];
    public readonly List<Label> categoryCounts = [];

    public Color enabled_color, disabled_color;
    public Label categoryTitle = null!, walletAddress = null!, kvrAmount = null!, kvrName = null!, borrowLabel = null!;
    public RowPool<UGUIItemDisplay> inventorySlots = null!;
    public SceneObject emptyInventory = null!, ownedSelection = null!, borrowedSelection = null!;
    public SceneObject borrowButton = null!, infoBorrow = null!, mintButton = null!;

    /// <summary>What the wallet holds of the game token, on each of the <see cref="Networks"/>.</summary>
    public readonly FungibleESDT[] fungibleESDTs = [new(), new(), new()];

    /// <summary>The token's own record, which has its price.</summary>
    public FungibleESDT kvr_token = new();

    public Web3Category selectedCategory;

    /// <summary>Counts the questions about the balance, and names the latest that has been answered.</summary>
    int balanceRequests, shownRequest;

    /// <summary>What shows dollars is redrawn on this.</summary>
    public static Signal TokenPriceArrived => priceArrived.Value;

    public Signal CategoryChanged { get; } = new();

    public Web3Category GetSelectedCategory() => selectedCategory;

    public float GetTokenPrice() => MultiversxAPI.Instance is { chain: not Networks.Main } ? TestTokenPrice : kvr_token.price;

    /// <summary>In whole tokens.</summary>
    public int GetTokenBalance(int chain) => MultiversxAPI.GetDenominatedInt(fungibleESDTs[chain].balance);

    public void SetCategory(int categoryIndex)
    {
        selectedCategory = (Web3Category)categoryIndex;
        categoryTitle.Text = $"<sprite=12>{$"{selectedCategory}".Translate()}";
        foreach ((int index, Image button) in categoryButtons.Index())
            button.Color = index == categoryIndex ? enabled_color : disabled_color;
        UpdateCategory();
        CategoryChanged.Raise();
    }

    public void ShowOwnedNFTs() => ShowTab(borrowed: false);

    public void ShowBorrowedNFTs() => ShowTab(borrowed: true);

    public void OpenInfoNFT()
    {
        if (Deployment.Current.Web3 is { } settings)
            Links.Open(settings.InfoLink);
    }

    protected override void OnShow()
    {
        Log.Info("NFT UPDATE 5");
        NetworkAPI.SendForPlayer(UGUIWeb3Operations.StateRequest);
    }

    protected override void OnHide()
    {
        if (UGUIInventory.Instance is { showing: false })
            Popup?.Hide();
    }

    void ShowTab(bool borrowed)
    {
        bool isGear = selectedCategory != Web3Category.Booster;
        ownedSelection.Active = !borrowed;
        borrowedSelection.Active = borrowed;
        mintButton.Active = isGear && !borrowed;
        borrowButton.Active = infoBorrow.Active = isGear && borrowed;
        UpdateCategory();
    }

    void UpdateCategory()
    {
        IEnumerable<ZuvanInventoryItem> listed = nftItems.GetValueOrDefault($"{selectedCategory}")?.Values.AsEnumerable() ?? [];
        bool borrowed = borrowedSelection.Active;
        inventorySlots.Show(listed.Where(nft => nft.is_borrowed == borrowed), (cell, nft) => cell.SetItemData(nft));
        emptyInventory.Active = inventorySlots.Count == 0;
        int available = ClientAPI.GetPlayerObject()?.Properties.GetValueOrDefault("availableBorrowItems") as int? ?? 0;
        borrowLabel.Text = $"{"Borrow".Translate()} ({available})";
    }

    void ShowCount(Web3Category category)
    {
        if (nftItems.TryGetValue($"{category}", out var filed))
            categoryCounts[(int)category].Text = $"{filed.Values.Sum(nft => category == Web3Category.Booster ? nft.count : 1L)}";
    }

    void DisplayKvrAmount(string address)
    {
        int network = UGUIWeb3Operations.CurrentNetwork, request = ++balanceRequests;
        GetToken($"/accounts/{address}/tokens", held =>
        {
            // The answer to a later question may have overtaken this one.
            if (request < shownRequest)
                return;
            shownRequest = request;
            fungibleESDTs[network] = held ?? new();
            kvrAmount.Text = MultiversxAPI.GetDenominatedToValue(fungibleESDTs[network].balance, true, TokenAmounts.Decimals);
            kvrName.Text = TokenAmounts.Symbol;
        });
        getKvrToken();
    }

    void getKvrToken() => GetToken("/tokens", token =>
    {
        kvr_token = token ?? kvr_token;
        TokenPriceArrived.RaiseGuarded();
    });

    /// <param name="answered">Gets none when the list is empty, and is not called when the request fails.</param>
    void GetToken(string path, Action<FungibleESDT?> answered)
    {
        UGUIWeb3Operations.SelectCurrentNetwork();
        string query = $"{path}?identifier={Uri.EscapeDataString(UGUIWeb3Operations.CurrentToken)}";
        StartRoutine(MultiversxAPI.Required.GetRequest(query, answer =>
        {
            if (FungibleESDTList.Read(answer) is { } list)
                answered(list.tokens.FirstOrDefault());
        }));
    }
}
