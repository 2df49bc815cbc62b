namespace Zuvan;

/// <summary>A currency, with the player's amount of it.</summary>
[Shared]
public sealed class Currency
{
    public int id = -1;
    public string name = "";
    public int group = 1;
    public int position = 1;
    public int convertsTo = -1;

    /// <summary>How many of this currency make one of <see cref="convertsTo"/>.</summary>
    public int conversionAmountReq = 1;
    public long max = 999999;
    public long current;

    public long Current { get => current; set => current = value; }

    public Sprite? Icon => (ZuvanPrefabManager.Instance?.GetCurrencyIconByID(id)).OrDefaultIcon;

    public static Currency From(CurrencyPrefabData definition) => new()
    {
        id = definition.id,
        name = definition.name,
        group = definition.group,
        position = definition.position,
        convertsTo = definition.convertsTo,
        conversionAmountReq = definition.conversionAmountReq,
        max = definition.max,
    };
}
