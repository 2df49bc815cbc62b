namespace Zuvan;

/// <summary>One amount beside its currency's icon.</summary>
public sealed class UGUICurrency : Component
{
    public Image image = null!;
    public Label amountText = null!;

    /// <summary>What shows is the one of these two that was given last.</summary>
    public CurrencyDisplay? currencyDisplay;

    /// <inheritdoc cref="currencyDisplay"/>
    public Currency? currency;

    public void SetCurrencyDisplayData(CurrencyDisplay display)
    {
        (currencyDisplay, currency) = (display, null);
        Show(display.icon, display.amount);
    }

    public void UpdateCurrency(Currency? c)
    {
        if (c is null)
            return;
        currency = c;
        Show(c.Icon, c.current);
    }

    protected override void OnStart() => this.Listen(ClientEvents.CurrencyIconUpdate, () =>
    {
        if (currency is not null)
            image?.Sprite = currency.Icon;
    });

    void Show(Sprite? icon, long amount)
    {
        image?.Sprite = icon;
        amountText?.Text = $"{amount:N0}";
    }
}

/// <summary>A price is a row of widgets, one for each denomination.</summary>
public static class Prices
{
    extension(IReadOnlyList<UGUICurrency> widgets)
    {
        /// <summary>The largest denomination comes first, and the widgets left over are switched off.</summary>
        public void ShowPrice(int currencyId, long amount, bool allFromGroup = false)
        {
            List<CurrencyDisplay> parts = Inventory.Required.GenerateCurrencyListFromAmount(currencyId, amount, allFromGroup);
            for (int i = 0; i < widgets.Count; i++)
            {
                widgets[i].Owner.Active = i < parts.Count;
                if (i < parts.Count)
                    widgets[i].SetCurrencyDisplayData(parts[i]);
            }
        }

        public void HidePrice()
        {
            foreach (UGUICurrency widget in widgets)
                widget.Owner.Active = false;
        }
    }
}
