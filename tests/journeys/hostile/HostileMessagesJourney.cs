using System.Reflection;
using System.Text.RegularExpressions;

namespace Vorlesk.Journeys;

/// <summary>
/// Spoils a feature's messages, one key at a time. Each feature derives a class, so that they run side by side, and gives its
/// samples with <see cref="SampleAttribute"/> and <see cref="RecordedAttribute"/>.
/// </summary>
public abstract partial class HostileMessagesJourney : HostileJourney
{
    const BindingFlags AnyMethod = BindingFlags.Instance | BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic;

    /// <summary>Every subtype that some feature has a sample of.</summary>
    public static IEnumerable<string> Sampled =>
        from feature in typeof(HostileMessagesJourney).Assembly.GetTypes()
        where feature.IsSubclassOf(typeof(HostileMessagesJourney))
        from member in feature.GetMethods(AnyMethod).Append<MemberInfo>(feature)
        from subtype in SubtypesOf(member)
        select subtype;

    [GeneratedRegex(@"^[ip][1-9]")]
    private static partial Regex LaterRow { get; }

    [Fact]
    public void HandlersAcceptTheSamplesAndSurviveThemSpoilt()
    {
        foreach ((string subtype, Props good) in RecordArranging())
            Spoil(subtype, good);
        foreach (MethodInfo method in GetType().GetMethods(AnyMethod))
        {
            foreach (string subtype in SubtypesOf(method))
            {
                object? given = method.Invoke(this, method.GetParameters().Length == 0 ? [] : [subtype]);
                foreach (Props good in given is Props one ? [one] : (IEnumerable<Props>)given!)
                    Spoil(subtype, good);
            }
        }

        PlayOn();
    }

    /// <summary>With the hero on the meadow: has the stand-in send what is to be recorded, and opens the windows.</summary>
    protected virtual void Arrange()
    {
    }

    /// <summary>The first row of the stand-in's answer to a client that holds no definitions of the kind.</summary>
    protected Props Definitions(string kind, Props? request = null, string? answerKind = null)
    {
        Props? answer = null;
        Component recorder = Listener();
        recorder.ListenForDefinitions(answerKind ?? kind, props => answer ??= props);
        Client.NetworkHelper.GetPrefabs(request ?? new() { ["c"] = 0 }, kind);

        // A spoilt definition has the client ask for all of its kind again, and the server answers one request after the other.
        StepUntil(() => answer is not null, withinSeconds: 60);
        recorder.DestroyNow();

        Props first = new(answer!.Where(entry => !LaterRow.IsMatch(entry.Key)));
        if (first.Int("num", 0) > 1)
            first["num"] = 1;
        return first;
    }

    /// <summary>The stand-in's answer with the icon of the kind's first row.</summary>
    protected Props IconOf(string kind) => Definitions($"{kind}Icon", new() { ["objs"] = $"{Definitions(kind)["i0id"]};" });

    static IEnumerable<string> SubtypesOf(MemberInfo member) =>
        member.GetCustomAttributes<SampleAttribute>().SelectMany(sample => sample.Subtypes);

    SortedDictionary<string, Props> RecordArranging()
    {
        SortedDictionary<string, Props> longest = [];
        Launch();
        Component recorder = Listener();
        foreach (string subtype in SubtypesOf(GetType()))
        {
            recorder.ListenToServer(subtype, props =>
            {
                if (props.Count > longest.GetValueOrDefault(subtype, []).Count)
                    longest[subtype] = new(props);
            });
        }

        Arrive();
        Arrange();
        AwaitAnswer();
        recorder.DestroyNow();
        Faults.UnionWith(SubtypesOf(GetType()).Except(longest.Keys).Select(subtype => $"The stand-in has sent no {subtype}."));
        return longest;
    }

    void Spoil(string subtype, Props good)
    {
        float sent = Clock.Now;
        string[] asked = [.. ExpectAccepted(subtype, good, "its sample").AskedKeys];
        float delay = Clock.Now - sent;
        Faults.UnionWith(asked.Where(key => !good.ContainsKey(key) && !WireWords.Knows(key))
            .Select(key => $"{WireWords.Unknown} \"{key}\", which is read from {subtype}."));
        if (!asked.Any(good.ContainsKey))
            Faults.Add($"Nothing reads the sample of {subtype}.");

        foreach ((string how, Props spoilt) in Spoiling.Of(good, asked))
        {
            Delivery? delivery = null;
            Survive($"{subtype} with {how}", () => delivery = new(subtype, spoilt));
            if (delivery!.RanAway)
                Faults.Add($"{subtype} with {how} is worked through without a limit.");
        }

        Survive($"A late read of a spoilt {subtype}", () => StepSeconds(delay));
        ExpectAccepted(subtype, good, "its sample, after the spoilt ones");
        ExpectQuiet(subtype);
    }

    // Some handlers throw, and others log.
    Delivery ExpectAccepted(string subtype, Props good, string which)
    {
        Step();
        Logged.Clear();
        var delivery = new Delivery(subtype, good);
        Host.StepUntil(() => delivery.AskedKeys.Any(), Delivery.LatestRead);
        Step();
        if ((delivery.Refusal?.ToString() ?? Logged.Errors.ElementAtOrDefault(0)) is { } refusal)
            Faults.Add($"{subtype} refuses {which}: {refusal}");
        return delivery;
    }
}
