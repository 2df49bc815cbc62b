namespace Zuvan;

// For requests that cost, use up or toggle something. A player who asks again before the answer only does so because it is late,
// and the server would do, and charge for, both. So the same request is not sent again while it waits: these give false then.
// Whoever hears the answer calls EndWait.
public sealed partial class NetworkAPI
{
    /// <summary>
    /// After that, a request is taken for one that the server never answers, as it may do with what it refuses. A packet that gets
    /// lost is sent again only after one to two seconds.
    /// </summary>
    public const float MostSecondsToAnswer = 3;

    /// <summary>They do not say what they answer, so after one of them everything may be asked again.</summary>
    internal static readonly string[] Refusals = ["error_message", "error_event", "ability_error", "requirement_failed_event"];

    /// <summary>The real time at which the server was last asked for anything that may open a window.</summary>
    public static float LastRequest => state.Value.LastRequest;

    /// <summary>Whether the server may yet do what it was asked for at that time.</summary>
    public static bool MayStillAnswer(float asked) =>
        asked >= state.Value.LastRefusal && Clock.Now < asked + MostSecondsToAnswer;

    public static bool SendOnce(string extensionType, params ReadOnlySpan<(string Key, object? Value)> properties) =>
        SendOnce(extensionType, ToProps(properties));

    public static bool SendOnce(string extensionType, Props properties)
    {
        if (!TryBeginWait(extensionType, properties))
            return false;
        Send(extensionType, properties);
        return true;
    }

    public static bool SendForPlayerOnce(string extensionType, params ReadOnlySpan<(string Key, object? Value)> properties) =>
        SendForPlayerOnce(extensionType, ToProps(properties));

    public static bool SendForPlayerOnce(string extensionType, Props properties)
    {
        if (!TryBeginWait(extensionType, properties))
            return false;
        SendForPlayer(extensionType, properties);
        return true;
    }

    /// <summary>The kind of a slash command is its first word, or as many more as matter.</summary>
    public static bool SendTargetedCommandOnce(long objectId, string text)
    {
        if (!TryBeginWait(text, $"{objectId}"))
            return false;
        SendTargetedCommand(objectId, text);
        return true;
    }

    public static bool SendCommandOnce(string text) => SendTargetedCommandOnce(ClientAPI.GetPlayerOid(), text);

    /// <summary>The answer to requests of these kinds has come, so the same may be asked again.</summary>
    public static void EndWait(params ReadOnlySpan<string> kinds)
    {
        Dictionary<string, float> waiting = state.Value.Unanswered;
        foreach (string kind in kinds)
        {
            foreach (string request in waiting.Keys.Where(request => request.StartsWith($"{kind} ", StringComparison.Ordinal)))
                waiting.Remove(request);
        }
    }

    static void NoteRequest(string request)
    {
        // These are sent all the time, by whoever fights, jumps or does nothing.
        bool opensNothing = request is HeartbeatType or ZuvanCombat.DodgeRequest or "zv.FALLING_EVENT"
            || request.StartsWith("/ability", StringComparison.Ordinal);
        if (!opensNothing)
            state.Value.LastRequest = Clock.Real;
    }

    static bool TryBeginWait(string kind, Props request)
    {
        var message = new ExtensionMessage();
        message.Properties.SetAll(request);
        return TryBeginWait(kind, Convert.ToBase64String(message.CreateMessage().GetBytes()));
    }

    /// <summary>False if the same request is waiting already.</summary>
    static bool TryBeginWait(string kind, string request)
    {
        Dictionary<string, float> waiting = state.Value.Unanswered;
        string key = $"{kind} {request}";
        if (waiting.TryGetValue(key, out float sent) && Clock.Now < sent + MostSecondsToAnswer)
            return false;
        waiting[key] = Clock.Now;
        return true;
    }
}
