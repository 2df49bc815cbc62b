namespace Zuvan;

public sealed class CurrencyPrefabData : IconRecord
{
    public int id = -1;
    public string name = "";
    public string description = "";
    public int group = 1;
    public int position = 1;
    public int convertsTo = -1;

    /// <summary>How many of this currency make one of <see cref="convertsTo"/>.</summary>
    public int conversionAmountReq = 1;
    public long max = 999999;
    public long date;
}
