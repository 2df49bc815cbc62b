namespace Zuvan;

/// <summary>
/// Changes that the server answers one by one, each with the whole of what was changed. An answer that is drawn before the last has
/// come undoes the later changes for a moment.
/// </summary>
public sealed class UnansweredChanges
{
    int count;
    float lastSent;

    public bool AreUnderWay => count > 0 && !AreLongAgo;

    /// <summary>All that the server has to say about them must have come.</summary>
    public bool AreLongAgo => Clock.Now >= lastSent + NetworkAPI.MostSecondsToAnswer;

    public void Add()
    {
        count = AreUnderWay ? count + 1 : 1;
        lastSent = Clock.Now;
    }

    public void EndOne() => count = Math.Max(count - 1, 0);

    /// <summary>True, once, when the server has left some without an answer, as it may do with what it refuses.</summary>
    public bool GiveUp()
    {
        bool areLeft = count > 0 && AreLongAgo;
        if (areLeft)
            count = 0;
        return areLeft;
    }
}
