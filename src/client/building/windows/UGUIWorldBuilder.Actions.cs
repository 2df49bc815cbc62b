/*
 * Each form is opened by a Show method through Open, which hides the other panels first, and its
 * button then reads the fields and sends a request for the active claim or a new one. Buying,
 * deleting and offering for nothing ask first, and the answer arrives in a method that gets the
 * claim or terms from the time of the question. The upgrade panel alone waits for the server:
 * ShowUpgradeClaim asks for the offer and ShowUpgradeOffer opens the panel when it comes. The
 * permission list draws its rows from the active claim.
 */
namespace Zuvan;

// Creating, buying, selling, deleting and enlarging a claim, its permissions and its tax.
public sealed partial class UGUIWorldBuilder
{
    public SceneObject createClaimPanel = null!, sellClaimPanel = null!, permissionsPanel = null!, upgradePanel = null!;

    public Label claimSizeText = null!;
    public Dropdown newClaimType = null!, taxCurrency = null!;
    public UGUICurrencyInputPanel currencyInputPanel = null!;
    public InputField taxAmount = null!, taxInterval = null!, timeWindowToPayTax = null!, timeWindowToSellClaim = null!;
    public int newClaimSize = 10;
    public bool playerOwned = true, forSale = true;

    public Toggle sellClaimForSaleToggle = null!;
    public UGUICurrencyInputPanel sellClaimCurrencyPanel = null!;

    public Label permissionLevel = null!;
    public InputField permissionPlayerName = null!;

    public Label TMPReqItemTitle = null!, TMPUpgradeSize = null!;
    public List<UGUIBuildMaterialSlot> UpgradeRequiredItems = [];
    public List<UGUICurrency> upgradeCost = [];

    string newClaimName = "", playerPermissionName = "";

    /// <summary>An index into the levels' names, so one less than the level.</summary>
    int permissionLevelGiven;

    static Inventory Items => Inventory.Required;

    public void ShowCreateClaimPanel()
    {
        Open(createClaimPanel);
        createButton.Owner.Active = false;
        newClaimType.Options = [.. Builder.Catalogue.ClaimTypes.Select(type => type.name)];
        newClaimType.SetSilently(0);
        // CreateClaim finds the chosen currency by its index in these same values, so the options
        // must keep their order and leave none out.
        taxCurrency.Options = [.. Items.Money.currencies.Values.Select(currency => currency.name)];
        taxCurrency.SetSilently(0);
        currencyInputPanel.SetCurrencies(Items.GetMainCurrencies());
    }

    public void SetClaimName(string name) => newClaimName = name;

    public void SetClaimSize(float size)
    {
        // The cast drops the fraction, so 12.9 becomes 12.
        newClaimSize = (int)size;
        claimSizeText.Text = $"{newClaimSize}";
    }

    public void SetPlayerOwned(bool owned) => playerOwned = owned;

    public void SetForSale(bool forSale) => this.forSale = forSale;

    /// <summary>With a tax field that holds no whole number, the form stays open.</summary>
    public void CreateClaim()
    {
        // An empty field counts as 0 and passes; only text that is not a whole number gives null
        // and stops here, before anything is sent.
        if (NumberIn(taxAmount) is not { } amount || NumberIn(taxInterval) is not { } interval
            || NumberIn(timeWindowToPayTax) is not { } payWindow || NumberIn(timeWindowToSellClaim) is not { } sellWindow)
        {
            return;
        }

        currencyInputPanel.GetCurrencyAmount(out int currencyID, out long cost);
        // An index without a currency, as when there are none, gives -1.
        int taxCurrencyID = Items.Money.currencies.Values.ElementAtOrDefault(taxCurrency.Value)?.id ?? -1;
        ClaimRequests.CreateClaim(
            newClaimName, newClaimSize, playerOwned, forSale, currencyID, cost, newClaimType.Value, newClaimType.Text,
            taxCurrencyID, amount, interval, payWindow, sellWindow);
        UpdateClaimDetails();
    }

    public void BuyClaim()
    {
        // Its owner may change the price before the answer.
        if (ActiveClaim is { } claim && !NetworkAPI.IsWaiting(ClaimRequests.Purchase, claim.id))
            this.AskAsItStands(() => PurchaseQuestion(claim), claim, ConfirmedBuyClaim);
    }

    public void ShowSellClaimPanel()
    {
        if (ActiveClaim is not { } claim)
            return;
        Open(sellClaimPanel);
        sellClaimCurrencyPanel.SetCurrencies(Items.GetMainCurrencies());
        sellClaimCurrencyPanel.SetCurrencyAmounts(claim.currency, claim.cost);
        sellClaimForSaleToggle.Value = claim.forSale;
    }

    public void SaveSellClaimSettings()
    {
        if (ActiveClaim is not { } claim)
            return;
        sellClaimCurrencyPanel.GetCurrencyAmount(out int currency, out long cost);
        // The entries are held apart from the claim, which stays unchanged until SaveSaleTerms is
        // told that they are accepted.
        var terms = new SaleTerms(claim, sellClaimForSaleToggle.Value, currency, cost);
        if (terms is { ForSale: true, Cost: 0 })
            this.Ask($"Are you sure you want to offer your claim for nothing: {claim.name}", terms, SaveSaleTerms);
        else
            SaveSaleTerms(terms, accepted: true);
    }

    public void DeleteClaim()
    {
        if (ActiveClaim is { } claim)
            this.Ask($"Are you sure you want to delete your claim: {claim.name}", claim, ConfirmedDeleteClaim);
    }

    public void ShowPermissionsPanel()
    {
        Open(permissionsPanel);
        ShowPermissionLevel(0);
        PermissionsUpdated();
    }

    public void SetPermissionPlayerName(string name) => playerPermissionName = name;

    /// <summary>
    /// The remainder leads from the last level back to the first: with four names, index 3 is
    /// followed by 0.
    /// </summary>
    public void ChangePermissionLevel() => ShowPermissionLevel((permissionLevelGiven + 1) % ClaimPermission.LevelNames.Count);

    public void AddPermission()
    {
        // The index becomes a level again by adding 1, the reverse of what UGUIClaimPermission
        // does to find the name.
        Builder.Requests.AddPermission(playerPermissionName, permissionLevelGiven + 1);
        permissionPlayerName.Text = "";
    }

    public void PermissionsUpdated() => Refresh();

    public override int NumberOfCells() => ActiveClaim?.permissions.Count ?? 0;

    /// <summary>
    /// Relies on NumberOfCells, which gives 0 without an active claim, so that no cell is asked for
    /// then.
    /// </summary>
    public override void UpdateCell(int index, UGUIClaimPermission cell) =>
        cell.SetPermissionDetails(ActiveClaim!.permissions[index]);

    public void ShowUpgradeClaim()
    {
        // The offer comes in place of the list, but not of a form.
        ShowObjectList();
        Builder.Requests.SendGetUpgradeClaim();
    }

    public void SendUpgradeClaim()
    {
        Builder.Requests.SendUpgradeClaim();
        UpdateClaimDetails();
    }

    public void ClickPayTax()
    {
        if (ActiveClaim is { } claim)
            ClaimRequests.SendPayTaxForClaim(claim.id, confirmed: false);
    }

    /// <summary>
    /// "" gives 0, "25" gives 25, and "abc" or "1.5" gives null.
    /// </summary>
    static long? NumberIn(InputField field) => field.Text == "" ? 0 : long.TryParse(field.Text, out long number) ? number : null;

    /// <summary>Some come with the server's answer, and perhaps under a click.</summary>
    void Open(SceneObject panel)
    {
        // Must be read before HidePanels, which may switch this panel off too. Only a panel that
        // was not showing is guarded, so one that is opened again takes clicks at once.
        bool comes = !panel.Active;
        HidePanels();
        panel.Active = true;
        if (comes)
            panel.GetOrAdd<CanvasGroup>().GuardAgainstHaste();
    }

    static string PurchaseQuestion(Claim claim)
    {
        // A required item id below 1 means that the price is money only; otherwise the item's name
        // is added to it.
        string deed = claim.purchaseItemReq < 1 ? "" : $" and {Items.GetItemByTemplateID(claim.purchaseItemReq)?.name}";
        string price = Items.GetCostString(claim.currency, claim.cost) + deed;
        return $"Are you sure you want to buy claim: {claim.name} for {price}?";
    }

    void ConfirmedBuyClaim(Claim claim, bool accepted)
    {
        if (!accepted)
            return;
        ClaimRequests.PurchaseClaim(claim);
        ReleaseBagClicks();
    }

    void SaveSaleTerms(SaleTerms terms, bool accepted)
    {
        if (!accepted)
            return;
        // The claim comes from the terms and not from ActiveClaim, which may be another one by the
        // time of the answer. It is changed before SendEditClaim, which is given nothing but the
        // claim.
        Claim claim = terms.Claim;
        (claim.forSale, claim.currency, claim.cost) = (terms.ForSale, terms.Currency, terms.Cost);
        ClaimRequests.SendEditClaim(claim);
        // If another claim is active by now, its open form is left alone.
        if (claim == ActiveClaim)
            ShowObjectList();
    }

    void ConfirmedDeleteClaim(Claim claim, bool accepted)
    {
        if (!accepted)
            return;
        NetworkAPI.SendForPlayer("voxel.DELETE_CLAIM", ("claimID", claim.id));
        ReleaseBagClicks();
    }

    void ShowPermissionLevel(int index)
    {
        // The index must lie within LevelNames. The field is what AddPermission sends, so it is
        // set together with the text.
        permissionLevelGiven = index;
        permissionLevel.Text = ClaimPermission.LevelNames[index];
    }

    /// <summary>
    /// The arguments are claim id, currency, cost, item ids joined by commas, and then the parts of
    /// the new size. For "12", "3", "500", "7,9", "20", "20", "10" it offers claim 12 for 500 of
    /// currency 3 and two items, with the size shown as 20x20x10.
    /// </summary>
    void ShowUpgradeOffer(string[] args)
    {
        // The button enlarges the active claim, so it must not stand under another's price.
        if (args is not [var claimID, var currency, var cost, var items, .. var newSize] || int.Parse(claimID) != ActiveClaim?.id)
            return;

        // The player has turned to another form while the offer was on its way, and may be about to click there.
        if (sellClaimPanel.Active || permissionsPanel.Active)
            return;
        Open(upgradePanel);
        // An id that is no number or is unknown stays in the list as null, so it still counts as a
        // need and its slot is switched on, but without an icon or text.
        List<ZuvanInventoryItem?> needed =
        [
            .. items.Split(',', StringSplitOptions.RemoveEmptyEntries)
                .Select(id => int.TryParse(id, out int template) ? Items.GetItemByTemplateID(template) : null),
        ];
        TMPReqItemTitle.Owner.Active = needed.Count > 0;
        // The offer names no amounts, so 0 is passed as the count.
        UGUIBuildMaterialSlot.Fill(UpgradeRequiredItems, needed.ConvertAll(item => (item, 0)));
        upgradeCost.ShowPrice(int.Parse(currency), long.Parse(cost));
        TMPUpgradeSize.Text = string.Join('x', newSize);
    }

    sealed record SaleTerms(Claim Claim, bool ForSale, int Currency, long Cost);
}
