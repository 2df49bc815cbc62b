namespace Zuvan;

public static class ExpiryMarks
{
    /// <summary>Shows the mark on an item's cell until the item expires, in place of the cell's last watch.</summary>
    /// <param name="expireTime">In Unix seconds; 0 for never.</param>
    /// <param name="remainingTime">Negative unless the item wears out by use instead.</param>
    public static void WatchExpiry(
        this Component cell, ref Routine? watch, SceneObject? mark, long expireTime, long remainingTime)
    {
        watch?.Stop();
        mark?.Active = false;
        if (mark is not null && expireTime != 0 && remainingTime < 0 && cell.Owner.ActiveInHierarchy)
            watch = cell.StartRoutine(WaitForExpire(mark, expireTime));
    }

    static IEnumerator<Wait> WaitForExpire(SceneObject mark, long expireTime)
    {
        mark.Active = true;
        while (expireTime >= Clock.Wall.ToUnixTimeSeconds())
            yield return Wait.Frame;
        mark.Active = false;
    }
}
