namespace Zuvan.Engine;

/// <summary>Cross-fades: each new playback fades in over those before it, which play on until it hides them.</summary>
sealed class ClipMixer
{
    const int MostAtOnce = 4;

    readonly Playback[] playbacks = [.. Enumerable.Range(0, MostAtOnce).Select(_ => new Playback())];
    int count;

    /// <summary>Oldest first.</summary>
    public ReadOnlySpan<Playback> Playing => playbacks.AsSpan(0, count);

    public Playback? Newest => count > 0 ? playbacks[count - 1] : null;

    public Playback Start(float fadeSeconds)
    {
        if (count == 0 || !(fadeSeconds > 0))
        {
            count = 0;
            fadeSeconds = 0;
        }
        else if (count == MostAtOnce)
        {
            DropOldest();
        }

        Playback started = playbacks[count++];
        started.Begin(fadeSeconds);
        return started;
    }

    /// <summary>Adds the events that are passed, and tells whether the pose changed.</summary>
    public bool Advance(float seconds, List<ClipEvent> passed)
    {
        // One that is hidden part of the way through a long frame plays only so far, as it would in short ones.
        bool changed = false;
        int firstShown = 0;
        for (int i = count - 1; i >= 0; i--)
        {
            float untilOpaque = MathF.Max(playbacks[i].FadeLeft, 0);
            changed |= playbacks[i].Advance(seconds, passed);
            if (untilOpaque <= seconds)
            {
                seconds = untilOpaque;
                firstShown = Math.Max(firstShown, i);
            }
        }

        for (int i = 0; i < firstShown; i++)
            DropOldest();
        return changed;
    }

    void DropOldest()
    {
        Playback oldest = playbacks[0];
        Array.Copy(playbacks, 1, playbacks, 0, --count);
        playbacks[count] = oldest;
    }
}
