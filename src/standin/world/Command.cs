namespace Vorlesk.StandIn;

/// <summary>A slash command: the object that it is aimed at, and the text after its name.</summary>
public sealed record Command(long Target, string Text)
{
    public string[] Words => Text.Split(' ', StringSplitOptions.RemoveEmptyEntries);

    public int? FirstNumber => Words is [var word, ..] && int.TryParse(word, out int number) ? number : null;

    /// <summary>None unless every word is a whole number.</summary>
    public int[]? Numbers => Words.All(word => int.TryParse(word, out _)) ? Array.ConvertAll(Words, int.Parse) : null;

    /// <summary>One for each word; NaN for a word that is no number.</summary>
    public float[] Decimals => Array.ConvertAll(Words, word => float.TryParse(word, out float number) ? number : float.NaN);
}
