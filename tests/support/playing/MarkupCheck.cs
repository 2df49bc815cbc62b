using System.Text.RegularExpressions;

namespace Vorlesk.Testing;

/// <summary>Finds a player's words that are read as markup, and the game's markup where it is not read.</summary>
public static partial class MarkupCheck
{
    // A real tag, in a spelling that the game never uses.
    const string Bait = "<B>";

    [GeneratedRegex("<(color=#|#[0-9A-Fa-f]{6}>|sprite=|br>|nbsp>|lt>)")]
    private static partial Regex GameTag { get; }

    /// <summary>A name or text as a mischievous player would write it.</summary>
    public static string Baited(string words) => Bait + words;

    public static IEnumerable<string> Faults()
    {
        IEnumerable<string?> onLabels = OnScreen.Labels()
            .Where(label => label.Owner.GetInParents<InputField>() is null)
            .Select(label => FaultOf(label.Owner, label.Text, label.Rich));
        IEnumerable<string?> inTheWorld = Scenes.FindAll<WorldText>().Select(text => FaultOf(text.Owner, text.Text, rich: true));
        return onLabels.Concat(inTheWorld).OfType<string>();
    }

    static string? FaultOf(SceneObject owner, string text, bool rich)
    {
        string escapedBait = RichText.Escape(Bait);
        if (rich && text.Contains(Bait))
            return $"{owner} reads a player's words as markup: \"{text}\"";
        if (text.Contains(rich ? RichText.Escape(escapedBait) : escapedBait))
            return $"{owner} shows a player's words escaped once too often: \"{text}\"";
        if (!rich && !text.Contains(Bait) && GameTag.IsMatch(text))
            return $"{owner} is plain and shows a tag: \"{text}\". If a player wrote that, mark it with {nameof(Baited)}.";
        return null;
    }
}
