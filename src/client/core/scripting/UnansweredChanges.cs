namespace Zuvan;

/// <summary>
/// Changes that the server answers one by one, each with the whole of what was changed. An answer that is drawn before the last has
/// come undoes the later changes for a moment.
/// </summary>
public sealed class UnansweredChanges
{
    int count;

    /// <summary>How many answers are to come until that to the last change which is on show already.</summary>
    int untilShown;

    float lastSent;

    public bool AreUnderWay => untilShown > 0 && !AreLongAgo;

    /// <summary>All that the server has to say about them must have come.</summary>
    public bool AreLongAgo => Clock.Now >= lastSent + NetworkAPI.MostSecondsToAnswer;

    /// <param name="isShown">Already, and not only when it is answered. An earlier answer would undo it for a moment.</param>
    public void Add(bool isShown = false)
    {
        if (AreLongAgo)
            count = untilShown = 0;
        count++;
        if (isShown)
            untilShown = count;
        lastSent = Clock.Now;
    }

    public void EndOne()
    {
        count = Math.Max(count - 1, 0);
        untilShown = Math.Max(untilShown - 1, 0);
    }

    /// <summary>True, once, when the server has left some without an answer, as it may do with what it refuses.</summary>
    public bool GiveUp()
    {
        bool areLeft = count > 0 && AreLongAgo;
        if (areLeft)
            count = 0;
        return areLeft;
    }
}
