namespace Zuvan;

/// <summary>One currency, with the player's amount. New definitions make new ones, so a window must not hold on to it.</summary>
[Shared]
public sealed class Currency
{
    public int id = -1;
    public string name = "";
    public int group = 1;

    /// <summary>Its display place within the group, from 0.</summary>
    public int position = 1;

    /// <summary>The next larger denomination; below 1 for none.</summary>
    public int convertsTo = -1;

    /// <summary>How many of this currency make one of <see cref="convertsTo"/>.</summary>
    public int conversionAmountReq = 1;

    public long current;
    public long max = 999999;

    public Sprite? Icon => (ZuvanPrefabManager.Instance?.GetCurrencyIconByID(id)).OrDefaultIcon;

    public bool Converts => convertsTo >= 1 && conversionAmountReq >= 1;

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

    public override string ToString() => $"[Currency: id={id} name={name} group={group}]";
}

/// <summary>An amount of one currency.</summary>
public readonly record struct CurrencyAmount(int Id, long Amount);

/// <summary>One denomination of an amount, ready to show.</summary>
public sealed class CurrencyDisplay
{
    public Sprite? icon;
    public string name = "";
    public long amount;
}
