namespace Zuvan;

/// <summary>Keeps a widget showing how much the player has of one currency.</summary>
public sealed class UGUICurrencyDisplay : Component
{
    public UGUICurrency currency = null!;
    public int currencyId;

    public void UpdateCurrencies() => currency.UpdateCurrency(Inventory.Instance?.GetCurrency(currencyId));

    protected override void OnStart()
    {
        this.Listen(ClientEvents.CurrencyUpdate, UpdateCurrencies);
        this.Listen(ClientEvents.CurrencyIconUpdate, UpdateCurrencies);
        UpdateCurrencies();
    }
}
