namespace Zuvan;

/// <summary>
/// What the player has asked to take out of a list. It makes room at once, so that the next click there takes the next thing, and
/// comes back if the server refuses it or says nothing.
/// </summary>
public sealed class AskedFor<T>
    where T : notnull
{
    readonly Dictionary<T, float> times = [];
    bool hasGrown;

    public void Add(T thing)
    {
        times[thing] = Clock.Now;
        hasGrown = true;
    }

    public bool Contains(T thing) => times.TryGetValue(thing, out float asked) && NetworkAPI.MayStillAnswer(asked);

    /// <summary>True, once, when something has gone or come back, so that the list must be drawn again.</summary>
    public bool TakeNews()
    {
        bool changed = hasGrown;
        hasGrown = false;
        foreach ((T thing, float asked) in times)
        {
            if (!NetworkAPI.MayStillAnswer(asked))
                changed |= times.Remove(thing);
        }

        return changed;
    }
}
