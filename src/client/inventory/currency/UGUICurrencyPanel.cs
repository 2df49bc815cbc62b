namespace Zuvan;

/// <summary>What the player has of one group of currencies, the last of the group first.</summary>
public sealed class UGUICurrencyPanel : Component
{
    const int GreenCoinId = 5;

    public readonly List<UGUICurrency> currencies = [];

    /// <summary>Below 1 for the main group.</summary>
    public int currencyGroupOverride = -1;

    /// <summary>Shows the same currency whatever the group.</summary>
    public UGUICurrency greenCoin = null!;

    public void UpdateCurrencies()
    {
        if (Inventory.Instance is not { } inventory)
            return;
        List<Currency?> group = currencyGroupOverride < 1
            ? inventory.GetMainCurrencies()
            : inventory.Money.GetCurrenciesInGroup(currencyGroupOverride);
        foreach ((int i, UGUICurrency widget) in currencies.Index())
        {
            Currency? held = group.ElementAtOrDefault(group.Count - 1 - i);
            widget.Owner.Active = held is not null;
            widget.UpdateCurrency(held);
        }

        greenCoin.UpdateCurrency(inventory.GetCurrency(GreenCoinId));
    }

    public void OnEvent(ZuvanEventData e)
    {
        if (Enabled)
            UpdateCurrencies();
    }

    protected override void OnEnable() => UpdateCurrencies();

    protected override void OnStart()
    {
        this.Listen(ClientEvents.CurrencyUpdate, ClientEvents.CurrencyIconUpdate);
        UpdateCurrencies();
    }
}
