using System.Reflection;
using System.Text.RegularExpressions;

namespace Vorlesk.Journeys;

/// <summary>A misspelt name does nothing, and says nothing. These read the sources, so they cover every path.</summary>
public sealed partial class NameTests
{
    /// <summary>Messages that are sent for the sake of components which this game does not have.</summary>
    static readonly string[] unheard =
    [
        "SetDay",
        "SetHour",
        "SetMinute",
        "SetRootGameObject",
        "SetSecond",
    ];

    /// <summary>A text where an event's name goes.</summary>
    [GeneratedRegex("""(?:\b(?:DispatchEvent|RegisterEvent|UnregisterEvent|Listen)\("""
        + """(?:\s*ClientEvents\.\w+,(?<=Listen\([^(]*))*"""
        + """|\.eventType (?:==|!=|is|is not))\s*\$?"(?<name>[^"]*)""")]
    private static partial Regex EventArgument { get; }

    /// <summary>A text that is spelt like an event's name, anywhere. The subtype of a server's message may be.</summary>
    [GeneratedRegex("""(?<!ListenToServer\()"(?<name>[A-Z]+(?:_[A-Z]+)+)(?=")""")]
    private static partial Regex EventLookalike { get; }

    /// <summary>The subtypes that are sent to the server go through a method of the same name.</summary>
    [GeneratedRegex("""(?<!NetworkAPI)\.(?:Send|SendDown|SendUp|Receive)\(\s*"(?<name>\w+)(?=")""")]
    private static partial Regex SentName { get; }

    /// <summary>A key of a message, or of an object's properties. The fields of a list's rows are only parts of keys.</summary>
    [GeneratedRegex("""\b(?:[pP]rops|[pP]roperties|message)\.(?:Int|Long|Float|Bool|String|Vector|Oid\w*|Get|TryGet|ContainsKey)"""
        + """(?:<[^(]*>)?\("(?<name>\w+)(?=")""")]
    private static partial Regex ReadKey { get; }

    /// <summary>The kind of a request that costs something: a constant, or a text's first word.</summary>
    [GeneratedRegex("""\b(?:Send\w*Once\w*|TryBeginWait)\((?![^;]*costs: false)(?:[\w.]+(?:\(\))?,\s*)?(?:\w+\.)*"""
        + """(?:(?<name>[A-Z]\w*)\b(?![.(])|\$?"\{(?<name>[A-Z]\w*)\}|\$?"(?<name>[\w./]+))""")]
    private static partial Regex SentOnce { get; }

    /// <summary>All the kinds that an answer is to.</summary>
    [GeneratedRegex("""\bEnd(?:Wait|AllWaits)\((?<name>[^;]*)\);""")]
    private static partial Regex Answered { get; }

    [Fact]
    public void EventsAreNamedOnlyThroughTheTable()
    {
        IEnumerable<Use> spelt = Uses(EventArgument).Union(Uses(EventLookalike));
        AssertNone(spelt.Where(use => use.File != $"{nameof(ClientEvents)}.cs"), "Use a constant of ClientEvents for");
    }

    [Fact]
    public void EachEventConstantIsSpeltLikeItsText() => Assert.All(
        typeof(ClientEvents).GetFields(),
        field => Assert.Equal(field.Name, ((string)field.GetValue(null)!).Replace("_", ""), ignoreCase: true));

    [Fact]
    public void EverySentNameIsAMethodOfSomeComponent()
    {
        const BindingFlags Methods = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic;
        HashSet<string> heard =
        [
            .. from assembly in (Assembly[])[typeof(Component).Assembly, typeof(ZuvanClient).Assembly, typeof(Theme).Assembly]
               from type in assembly.GetTypes()
               where type.IsSubclassOf(typeof(Component))
               from method in type.GetMethods(Methods)
               where method.GetParameters().Length <= 1
               select method.Name,
        ];

        AssertNone(Uses(SentName).Where(use => !heard.Contains(use.Name) && !unheard.Contains(use.Name)), "No component has");
        Assert.Empty(unheard.Intersect(heard));
    }

    [Fact]
    public void EveryKeyThatIsReadIsSpeltByAServerToo() =>
        AssertNone(Uses(ReadKey).Where(use => !WireWords.Knows(use.Name)), WireWords.Unknown);

    /// <summary>Or whoever asks for the same again would wait for <see cref="NetworkAPI.MostSecondsToAnswer"/>.</summary>
    [Fact]
    public void EachRequestThatCostsEndsItsWaitWithTheAnswer()
    {
        string answered = string.Join(' ', Uses(Answered).Select(use => use.Name));
        AssertNone(
            Uses(SentOnce).Where(use => !Regex.IsMatch(answered, $@"(?<!\w){use.Name}\b")),
            "It costs nothing, or something has to end the wait for");
    }

    static void AssertNone(IEnumerable<Use> uses, string complaint)
    {
        string[] found = [.. uses.Select(use => $"{complaint} \"{use.Name}\" in {use.File}")];
        Assert.True(found.Length == 0, string.Join('\n', found));
    }

    static IEnumerable<Use> Uses(Regex pattern) =>
        from file in Sources.Of("client", "content")
        from match in pattern.Matches(file.Code)
        select new Use(file.Name, match.Groups["name"].Value);

    readonly record struct Use(string File, string Name);
}
