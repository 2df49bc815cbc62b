namespace Zuvan;

// A player who asks again before the answer only does so because it is late, and the server would do both. So the same request is
// not sent again while it waits. Whoever hears the answer calls EndWait.
//
// What costs, uses up or toggles something, takes it out of a list, or goes on by a step, waits for as long as an answer may take.
// All else says that it does not cost, and counts again after a second, whatever the server has answered.
//
// For the first second a wait ends with its answer. After that its player is in doubt and may be pressing again, so what costs is
// still held back for a moment after a late answer, and without one until MostSecondsToAnswer have passed.
public sealed partial class NetworkAPI
{
    /// <summary>
    /// After that, a request is taken for one that the server never answers, as it may do with what it refuses. A packet that gets
    /// lost is sent again only after one to two seconds, and both the request's and the answer's may be.
    /// </summary>
    public const float MostSecondsToAnswer = 4.5f;

    /// <summary>Whoever has waited for longer asks again only to be heard.</summary>
    public const float SecondsToDoubt = 1;

    /// <summary>They do not say what they answer, so after one of them everything may be asked again.</summary>
    internal static readonly string[] Refusals = ["error_message", "error_event", "ability_error", "requirement_failed_event"];

    /// <summary>The real time at which the server was last asked for anything that may open a window.</summary>
    public static float LastRequest => state.Value.LastRequest;

    static List<UnansweredRequest> Unanswered
    {
        get
        {
            state.Value.Unanswered.RemoveAll(static request => Clock.Now >= request.End);
            return state.Value.Unanswered;
        }
    }

    /// <summary>False when the same request is waiting already.</summary>
    public static bool SendOnce(string extensionType, params ReadOnlySpan<(string Key, object? Value)> properties) =>
        SendOnce(extensionType, ToProps(properties));

    public static bool SendOnce(string extensionType, Props properties, bool costs = true)
    {
        if (!TryBeginWait(extensionType, properties, costs))
            return false;
        Send(extensionType, properties);
        return true;
    }

    public static void SendForPlayerOnce(string extensionType, params ReadOnlySpan<(string Key, object? Value)> properties) =>
        SendForPlayerOnce(extensionType, ToProps(properties));

    public static void SendForPlayerOnce(string extensionType, Props properties, bool costs = true)
    {
        if (TryBeginWait(extensionType, properties, costs))
            SendForPlayer(extensionType, properties);
    }

    /// <summary>The kind of a slash command is its first word, or as many more as matter.</summary>
    public static void SendTargetedCommandOnce(long objectId, string text, bool costs = true)
    {
        if (TryBeginWait(text, objectId, costs))
            SendTargetedCommand(objectId, text);
    }

    public static void SendCommandOnce(string text, bool costs = true) =>
        SendTargetedCommandOnce(ClientAPI.GetPlayerOid(), text, costs);

    /// <summary>
    /// Whether the server may yet do what it was asked for. A list leaves out what the player has asked to take out of it, so that the
    /// next click there takes the next thing. It comes back if the server refuses it or says nothing.
    /// </summary>
    /// <param name="about">What the wait began with, or any.</param>
    public static bool IsWaiting(string kind, object? about = null) => CountWaiting(kind, about) > 0;

    /// <summary>How many such requests the server may yet do.</summary>
    public static int CountWaiting(string kind, object? about = null) =>
        Unanswered.Count(request => request.Holds && !request.IsAnswered && request.Kind == kind
            && (about is null || about.Equals(request.About)));

    /// <summary>
    /// The same request has been waiting for so long, or has been answered so late and only now, that whoever repeats it does not want
    /// it done twice.
    /// </summary>
    public static bool IsInDoubt(string kind, object about) =>
        Unanswered.Exists(request => request.Is(kind, about) && Clock.Now >= request.Sent + SecondsToDoubt);

    /// <summary>False if the same request is waiting already.</summary>
    public static bool TryBeginWait(string kind, object about, bool costs = true)
    {
        if (Unanswered.Exists(request => request.Is(kind, about)))
            return false;
        BeginWait(kind, about, costs);
        return true;
    }

    /// <summary>For a request that may be sent again at once, to tell its answer from those to the others.</summary>
    public static void BeginWait(string kind, object? about = null, bool costs = true) =>
        Unanswered.Add(new(kind, about, costs, Clock.Now, Clock.Now + MostSecondsToAnswer));

    /// <summary>
    /// A request of one of these kinds has been answered, so the same may be asked again. The server answers them in the order in
    /// which they were sent.
    /// </summary>
    public static void EndWait(params string[] kinds)
    {
        List<UnansweredRequest> all = Unanswered;
        int oldest = all.FindIndex(request => !request.IsAnswered && Array.Exists(kinds, request.IsOfKind));
        if (oldest < 0)
            return;

        // The player may have begun to ask again before such an answer could be seen, and that often takes two clicks.
        if (all[oldest].Costs && Clock.Now >= all[oldest].Sent + SecondsToDoubt)
            all[oldest] = all[oldest] with { IsAnswered = true, End = Clock.Now + UiEvents.LongestPause };
        else
            all.RemoveAt(oldest);
    }

    /// <summary>The server has begun what it was asked for. Its answer comes once that is done, and is not late before.</summary>
    public static void ProlongWait(string kind, float seconds)
    {
        List<UnansweredRequest> all = Unanswered;
        int oldest = all.FindIndex(request => !request.IsAnswered && request.IsOfKind(kind));
        if (oldest < 0)
            return;

        // That it has begun is news too, and if it is late, the player may be asking again just now.
        UnansweredRequest begun = all[oldest];
        EndWait(kind);
        all.Insert(oldest, begun with { Sent = Clock.Now + seconds, End = Clock.Now + seconds + MostSecondsToAnswer });
    }

    /// <summary>Nothing that was asked for in these ways matters any more.</summary>
    public static void EndAllWaits(params string[] kinds) =>
        Unanswered.RemoveAll(request => Array.Exists(kinds, request.IsOfKind));

    static void NoteRequest(string request)
    {
        // These are sent all the time, by whoever fights, jumps or does nothing.
        bool opensNothing = request is HeartbeatType or ZuvanCombat.DodgeRequest or "zv.FALLING_EVENT"
            || request.StartsWith("/ability", StringComparison.Ordinal);
        if (!opensNothing)
            state.Value.LastRequest = Clock.Real;
    }

    static bool TryBeginWait(string kind, Props request, bool costs)
    {
        var message = new ExtensionMessage();
        message.Properties.SetAll(request);
        return TryBeginWait(kind, Convert.ToBase64String(message.CreateMessage().GetBytes()), costs);
    }

    /// <summary>The kind of a slash command is its whole text, of which any first words stand for it too.</summary>
    readonly record struct UnansweredRequest(
        string Kind, object? About, bool Costs, float Sent, float End, bool IsAnswered = false)
    {
        /// <summary>Whether it holds back the same. If not, it is only kept so that no other takes its answer.</summary>
        public bool Holds => Costs || Clock.Now < Sent + SecondsToDoubt;

        /// <summary>What is put on changes places with what was worn, so a press that is too late would take another item.</summary>
        public bool Is(string kind, object about) =>
            Holds && Kind == kind && (about.Equals(About) || (IsAnswered && kind == ItemUse));

        public bool IsOfKind(string kind) =>
            Kind.StartsWith(kind, StringComparison.Ordinal) && (Kind.Length == kind.Length || Kind[kind.Length] == ' ');
    }
}
