namespace Vorlesk.StandIn;

/// <summary>Money. It is kept in base currencies, and split into denominations only for the client.</summary>
public sealed class Purse : ItemFeature
{
    /// <summary>The currency is a base currency, here and below.</summary>
    public void Earn(Player player, long amount, int currency = CurrencyTable.Copper)
    {
        Owned(player).AddMoney(amount, currency);
        Send(player);
    }

    /// <summary>False, with nothing spent, when the player has less.</summary>
    public bool Spend(Player player, long amount, int currency = CurrencyTable.Copper)
    {
        if (Owned(player).MoneyIn(currency) < amount)
            return false;
        Earn(player, -amount, currency);
        return true;
    }

    protected internal override void OnEntered(Player player) => Send(player);

    void Send(Player player)
    {
        // The table lists each chain from its smallest denomination up, so what is carried arrives in time.
        Dictionary<int, long> amounts = new(Owned(player).Money);
        var update = new Props { ["SellFactor"] = ItemMessages.SellFactor };
        player.Send("currencies", update.SetList("numCurrencies", Currencies.Rows, (props, i, currency) =>
        {
            long amount = amounts.GetValueOrDefault(currency.Id);
            if (currency.ConvertsTo.Id > 0)
                (amounts[currency.ConvertsTo.Id], amount) = Math.DivRem(amount, currency.ConvertsTo.Amount);
            props[$"currency{i}ID"] = currency.Id;
            props[$"currency{i}Current"] = amount;
        }));
    }
}
