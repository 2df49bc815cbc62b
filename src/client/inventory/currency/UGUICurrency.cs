namespace Zuvan;

/// <summary>One amount beside its currency's icon.</summary>
public sealed class UGUICurrency : Component
{
    const string TokenName = "KVR";
    const int TokenGroup = 538;

    public Image image = null!;
    public Label amountText = null!;

    /// <summary>What an amount of the game token is worth.</summary>
    public Label usdText = null!;

    /// <summary>What shows is the one of these two that was given last.</summary>
    public CurrencyDisplay? currencyDisplay;

    /// <inheritdoc cref="currencyDisplay"/>
    public Currency? currency;

    /// <summary>0 for any other currency.</summary>
    long tokens;

    public string getUsdValue(long amount) => MultiversxAPI.getUsdValue(amount);

    public void SetCurrencyDisplayData(CurrencyDisplay display)
    {
        currencyDisplay = display;
        currency = null;
        Show(display.icon, display.amount, isToken: display.name == TokenName);
    }

    public void UpdateCurrency(Currency? c)
    {
        if (c is null)
            return;
        currency = c;
        Show(c.Icon, c.current, isToken: c.group == TokenGroup);
    }

    protected override void OnStart()
    {
        this.Listen(ClientEvents.CurrencyIconUpdate, () =>
        {
            if (currency is not null)
                image.Sprite = currency.Icon;
        });
        Dornwix.UGUIWeb3Inventory.TokenPriceArrived.Add(ShowDollars);
        ShowDollars();
    }

    void Show(Sprite? icon, long amount, bool isToken)
    {
        image.Sprite = icon;
        amountText.Text = $"{amount:N0}";
        tokens = isToken ? amount : 0;
        ShowDollars();
    }

    void ShowDollars()
    {
        usdText.Text = getUsdValue(tokens);
        usdText.Owner.Active = usdText.Text != "";
    }
}

/// <summary>A price is a row of widgets, one for each denomination.</summary>
public static class PriceWidgets
{
    extension(IReadOnlyList<UGUICurrency> widgets)
    {
        /// <summary>The largest denomination comes first, and the widgets left over are switched off.</summary>
        public void ShowPrice(int currencyId, long amount) =>
            widgets.ShowEach(Inventory.Required.Money.GenerateCurrencyListFromAmount(currencyId, amount), Fill);

        /// <summary>The smallest denomination comes first.</summary>
        public void ShowPriceReversed(int currencyId, long amount)
        {
            List<CurrencyDisplay> parts = Inventory.Required.Money.GenerateCurrencyListFromAmount(currencyId, amount);
            parts.Reverse();
            widgets.ShowEach(parts, Fill);
        }

        public void HidePrice()
        {
            foreach (UGUICurrency widget in widgets)
                widget.Owner.Active = false;
        }
    }

    static void Fill(UGUICurrency widget, CurrencyDisplay part) => widget.SetCurrencyDisplayData(part);
}
