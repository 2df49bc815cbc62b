namespace Zuvan;

/// <summary>The codes that travel inside a line of chat.</summary>
public static class ChatText
{
    const int Languages = 10;

    /// <summary>A code's place in the list is its emoji's number.</summary>
    public static IReadOnlyList<string> EmojiCodes { get; } =
        ["(1)", "(2)", "(3)", "(4)", "(5)", "(6)", "(7)", "(8)", "(9)", "(!)", "(?)", "(fish)"];

    /// <summary>The lowest language whose flag the line holds.</summary>
    public static int? LanguageOf(string line)
    {
        for (int language = 0; language < Languages; language++)
        {
            if (line.Contains(FlagOf(language)))
                return language;
        }

        return null;
    }

    public static string WithoutLanguageFlag(string line) =>
        LanguageOf(line) is { } language ? line.Replace(FlagOf(language), "") : line;

    public static string FlagOf(int language) => $" ..{language}..";
}
