namespace Zuvan.Engine;

/// <summary>
/// Texts by term, in a table for each language. Languages go by their English names, in any case, and a region in brackets
/// is ignored: "Spanish (Spain)" is "Spanish".
/// </summary>
public static class Translations
{
    const string DefaultLanguage = "English";

    static readonly GameLocal<State> state = new(() => new());

    /// <summary>The current language, without its region.</summary>
    public static string Language => state.Value.Language;

    public static Signal LanguageChanged => state.Value.Changed;

    /// <summary>Adds to a language's table, and makes the language known even if there are no texts.</summary>
    public static void Add(string language, params IEnumerable<(string Term, string Text)> texts)
    {
        var tables = state.Value.Tables;
        if (!tables.TryGetValue(WithoutRegion(language), out var table))
            tables[WithoutRegion(language)] = table = [];
        foreach (var (term, text) in texts)
            table[term] = text;
    }

    public static bool Knows(string language) => state.Value.Tables.ContainsKey(WithoutRegion(language));

    /// <summary>False, and nothing changes, when the language is not known.</summary>
    public static bool Use(string language)
    {
        if (!Knows(language))
            return false;
        if (!Language.Equals(WithoutRegion(language), StringComparison.OrdinalIgnoreCase))
        {
            state.Value.Language = WithoutRegion(language);
            LanguageChanged.RaiseGuarded();
        }

        return true;
    }

    /// <summary>The term in the current language; the term itself where its text is missing or empty.</summary>
    public static string Of(string term) =>
        state.Value.Tables[Language].TryGetValue(term, out string? text) && text.Length > 0 ? text : term;

    static string WithoutRegion(string language) => language.Split('(')[0].Trim();

    sealed class State
    {
        public Dictionary<string, Dictionary<string, string>> Tables { get; } =
            new(StringComparer.OrdinalIgnoreCase) { [DefaultLanguage] = [] };

        public string Language { get; set; } = DefaultLanguage;

        public Signal Changed { get; } = new();
    }
}
