namespace Zuvan;

/// <summary>
/// The currencies, and how much of each the player holds. Those of a group form a chain of denominations; the smallest, into
/// which no other converts, is its base.
/// </summary>
public sealed class PlayerMoney
{
    /// <summary>A position sizes the list of its group, so a currency beyond this one is left out.</summary>
    const int MaxCurrencyPosition = 1000;

    public readonly OrderedDictionary<int, Currency> currencies = [];

    /// <summary>The share of an item's cost that a merchant pays for it.</summary>
    public float sellFactor = 1;

    /// <summary>While false, updates of the amounts are held.</summary>
    public bool currencydataloaded;

    readonly HeldMessages currMsgQueue = new();

    static ZuvanPrefabManager Cache => ZuvanPrefabManager.Required;

    public void HandleInvCurrPrefabData(Props props) => MessageGuard.Run("Exception loading currency prefab data ", () =>
    {
        void Save(MessageRow row) => Cache.SaveCurrency(ItemDefinitionRows.ReadCurrency(row));
        if (!props.CompletesKind("currency", Save, Cache.DeleteCurrency, Cache.LoadCurrencyPrefabData))
            return;

        currencydataloaded = true;
        List<Currency> rebuilt = Cache.LoadAllCurrency();
        foreach (Currency currency in rebuilt)
            currency.current = currencies.GetValueOrDefault(currency.id)?.current ?? 0;
        currencies.Refill(rebuilt, currency => currency.id);
        currMsgQueue.Replay(HandleCurrencies, "Running Queued Currency update message");
        ZuvanEventSystem.DispatchEvent(ClientEvents.CurrencyUpdate);
        Cache.CountCompleted("All data received. Running Queued Currency update message.");
    });

    /// <summary>Here one broken image does not cost the others.</summary>
    public void HandleInvCurrIcon(Props props) => MessageGuard.Run("Exception loading currency icon prefab data ", () =>
    {
        foreach (MessageRow row in props.DefinitionRows())
        {
            int id = row.Int("id");
            string path = row.String("icon");
            string image = row.String("icon2");
            MessageGuard.Run(
                $"Exception loading currency icon prefab for {id} ",
                () => Cache.SaveCurrencyIcon(id, IconImages.DecodeSprite(image), image, path));
        }

        ZuvanEventSystem.DispatchEvent(ClientEvents.CurrencyIconUpdate);
    });

    public void HandleCurrencies(Props props)
    {
        ZuvanLogger.LogDebugMessage("HandleCurrencies Start");
        if (!currencydataloaded)
        {
            Cache.LoadCurrencyPrefabData();
            currMsgQueue.Hold(props);
            ZuvanLogger.LogDebugMessage("HandleCurrencies Currencies definition not loaded add queue");
            return;
        }

        MessageGuard.Run("HandleCurrencies  Exception:", () =>
        {
            sellFactor = props.Float("SellFactor");
            props.Rows("numCurrencies", "currency#*")
                .HandleEach(row => currencies.GetValueOrDefault(row.Int("ID"))?.current = row.Long("Current"));
        });
        ZuvanEventSystem.DispatchEvent(ClientEvents.CurrencyUpdate);
        ZuvanLogger.LogDebugMessage("HandleCurrencies end load");
    }

    /// <summary>The amounts go with the character. The currencies stay.</summary>
    public void Forget()
    {
        foreach (Currency currency in currencies.Values)
            currency.current = 0;
        currMsgQueue.Clear();
    }

    public Currency? GetCurrency(int currencyId) => currencies.GetOrLoad(currencyId, id => Cache.LoadCurrency(id));

    public string GetCurrencyName(int currencyId) => GetCurrency(currencyId)?.name ?? "Unknown Currency";

    public int GetCurrencyGroup(int currencyId) => GetCurrency(currencyId)?.group ?? -1;

    /// <summary>The index is the display position; a place that no currency claims is empty.</summary>
    public List<Currency?> GetCurrenciesInGroup(int group)
    {
        List<Currency?> places = [];
        foreach (Currency currency in currencies.Values.Where(currency => currency.group == group && currency.position >= 0))
        {
            if (currency.position > MaxCurrencyPosition)
            {
                ZuvanLogger.LogWarning($"{currency} is left out: its position {currency.position} is out of range");
                continue;
            }

            while (places.Count <= currency.position)
                places.Add(null);
            places[currency.position] = currency;
        }

        return places;
    }

    /// <summary>
    /// Splits an amount into denominations, the smallest first: as far up the chain as the amount reaches, or with
    /// <paramref name="allFromGroup"/> to the top, zeros included.
    /// </summary>
    public List<CurrencyAmount> GetConvertedCurrencyValues(int currencyId, long amount, bool allFromGroup = false)
    {
        List<CurrencyAmount> parts = [];
        for (Currency? currency = GetCurrency(currencyId); currency is not null;)
        {
            int rate = currency.conversionAmountReq;
            bool first = parts.Count == 0;
            bool closesCycle = currency.convertsTo == currency.id || parts.Exists(part => part.Id == currency.convertsTo);
            bool carries = !closesCycle
                && (first ? currency.Converts && (allFromGroup || amount >= rate) : rate >= 2 && amount >= rate);
            parts.Add(new(currency.id, carries ? amount % rate : amount));
            if (!carries && (first || closesCycle || !allFromGroup))
                break;
            amount /= Math.Max(rate, 1);
            currency = currency.convertsTo >= 1 ? GetCurrency(currency.convertsTo) : null;
        }

        return parts;
    }

    /// <summary>The denominations of an amount, the largest first.</summary>
    public List<CurrencyDisplay> GenerateCurrencyListFromAmount(int currencyId, long amount, bool allFromGroup = false) =>
    [
        .. Enumerable.Reverse(GetConvertedCurrencyValues(currencyId, amount, allFromGroup))
            .Select(part => GenerateCurrencyDisplay(part.Id, part.Amount))
            .OfType<CurrencyDisplay>(),
    ];

    public CurrencyDisplay? GenerateCurrencyDisplay(int currencyId, long amount) =>
        GetCurrency(currencyId) is { } currency ? new() { icon = currency.Icon, name = currency.name, amount = amount } : null;

    /// <summary>As in "1,200 Gold 0 Silver 5 Copper".</summary>
    public string GetCostString(int currencyId, long amount) => GetCurrency(currencyId) is null
        ? $"{amount}"
        : string.Join(' ', Enumerable.Reverse(GetConvertedCurrencyValues(currencyId, amount))
            .Where(part => part.Amount >= 0)
            .Select(part => $"{part.Amount:n0} {GetCurrencyName(part.Id)}"));

    /// <summary>An identifier that no currency converts to comes back as it is.</summary>
    public void ConvertCurrencyToBaseCurrency(
        int currencyInId, long currencyInAmount, out int currencyOutId, out long currencyOutAmount)
    {
        int id = currencyInId;
        long amount = currencyInAmount;
        HashSet<int> visited = [id];
        while (currencies.Values.FirstOrDefault(currency => currency.convertsTo == id) is { } smaller && visited.Add(smaller.id))
        {
            id = smaller.id;
            amount = Sums.Times(amount, smaller.conversionAmountReq);
        }

        currencyOutId = id;
        currencyOutAmount = amount;
    }

    /// <summary>The first amount decides the base; those of other chains are left out. Without any, the base is -1.</summary>
    public void ConvertCurrenciesToBaseCurrency(IEnumerable<CurrencyAmount> amounts, out int currencyId, out long currencyAmount)
    {
        currencyId = -1;
        currencyAmount = 0;
        foreach ((int id, long amount) in amounts)
        {
            ConvertCurrencyToBaseCurrency(id, amount, out int baseId, out long baseAmount);
            if (currencyId == -1 || currencyId == baseId)
            {
                currencyId = baseId;
                currencyAmount = long.CreateSaturating((Int128)currencyAmount + baseAmount);
            }
        }
    }

    /// <inheritdoc cref="ConvertCurrenciesToBaseCurrency(IEnumerable{CurrencyAmount}, out int, out long)"/>
    public void ConvertCurrenciesToBaseCurrency(
        IReadOnlyDictionary<int, long> amounts, out int currencyId, out long currencyAmount) => ConvertCurrenciesToBaseCurrency(
        amounts.Select(pair => new CurrencyAmount(pair.Key, pair.Value)), out currencyId, out currencyAmount);

    /// <summary>All that the player holds of a group, counted in its base currency.</summary>
    public long GetPlayerBaseCurrencyAmount(int currencyGroup, out int baseCurrencyId)
    {
        var holdings = GetCurrenciesInGroup(currencyGroup).OfType<Currency>()
            .Select(held => new CurrencyAmount(held.id, held.current));
        ConvertCurrenciesToBaseCurrency(holdings, out baseCurrencyId, out long amount);
        return amount;
    }

    public bool DoesPlayerHaveEnoughCurrency(IEnumerable<CurrencyAmount> price)
    {
        ConvertCurrenciesToBaseCurrency(price, out int baseId, out long amount);
        int group = GetCurrencyGroup(baseId);
        return group != -1 && GetPlayerBaseCurrencyAmount(group, out _) >= amount;
    }
}
