using System.Text.RegularExpressions;

namespace Zuvan;

/// <summary>Puts what other players wrote into rich text, so that it cannot pass for a link or a line of the game's.</summary>
public static partial class ChatMarkup
{
    public const string ItemLink = "item";
    public const string UserLink = "user";

    /// <summary>A link that a player may send, or else one character that must be escaped.</summary>
    [GeneratedRegex(@"<link=(?<kind>item|ability)#(?<id>[0-9]{1,19})>[^<\r\n]+</link>|[<\r\n]")]
    private static partial Regex LinkOrBracket { get; }

    [GeneratedRegex("<link=ability#([0-9]+)>")]
    private static partial Regex AbilityTag { get; }

    /// <summary>What a player said: escaped, but size tags are cut, and links to items and abilities stay links.</summary>
    public static string FromPlayer(string text) =>
        LinkOrBracket.Replace(WithoutSizes(text), match => IsLink(match) ? match.Value : RichText.Escape(match.Value));

    /// <summary>A name that would end the tag early is shown without one.</summary>
    public static string PlayerLink(string name) => name.ContainsAny('<', '>', '\n')
        ? $"[{RichText.Escape(name)}]"
        : $"<link={UserLink}#{name}>[{RichText.Escape(name)}]</link>";

    /// <summary>Cuts the opening size tags, also those that come together when another is cut.</summary>
    public static string WithoutSizes(string text)
    {
        while (text.Contains("<size="))
        {
            int start = text.IndexOf("<size", StringComparison.Ordinal), end = text.IndexOf('>', start);
            if (end < 0)
                break;
            text = text.Remove(start, end + 1 - start);
        }

        return text;
    }

    /// <summary>The first ability that the line links to.</summary>
    public static int? LinkedAbility(string line) =>
        int.TryParse(AbilityTag.Match(line).Groups[1].ValueSpan, out int id) ? id : null;

    static bool IsLink(Match match) => long.TryParse(match.Groups["id"].ValueSpan, out long id) &&
        (match.Groups["kind"].ValueSpan is ItemLink || id <= int.MaxValue);
}
