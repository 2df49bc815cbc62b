namespace Zuvan;

/// <summary>One level of the VIP table.</summary>
public sealed class Vip
{
    public string name = "", desc = "";
    public int level;

    /// <summary>By name.</summary>
    public OrderedDictionary<string, Bonus> bonuses = [];
}

/// <summary>What a VIP level grants: a flat value, a percentage, or both.</summary>
public sealed class Bonus
{
    public string name = "";
    public int value;
    public float percentage;

    /// <summary>From "name|value|percentage".</summary>
    public static Bonus Parse(string text) => text.Split('|') is [var name, var value, var percentage, ..]
        ? new() { name = name, value = int.Parse(value), percentage = float.Parse(percentage) }
        : throw new FormatException($"The VIP bonus \"{text}\" has fewer than three parts.");

    /// <summary>As a cell of the table shows it.</summary>
    public string Describe()
    {
        string flat = value == 0 ? "" : $"{value}";
        if (percentage == 0)
            return flat;
        string share = $"{(percentage > 0 ? "+" : "")}{percentage:G7} %";
        return value == 0 ? share : $"{flat}\n&\n{share}";
    }
}
