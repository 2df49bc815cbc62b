namespace Zuvan;

/// <summary>
/// Tells what a player asks for again only because the answer is late. The server would do, and charge for, both.
/// </summary>
static class RepeatedRequests
{
    const float MostSecondsToAnswer = 1;

    static readonly GameLocal<(string Request, float Time)> last = new();

    /// <summary>Whether the last request was the same, so lately that its answer may not be here yet.</summary>
    public static bool Contain(string request)
    {
        if (last.Value.Request == request && Clock.Now < last.Value.Time + MostSecondsToAnswer)
            return true;
        last.Value = (request, Clock.Now);
        return false;
    }

    /// <summary>The answer is here, so the same may be asked again.</summary>
    public static void Forget() => last.Value = default;
}
