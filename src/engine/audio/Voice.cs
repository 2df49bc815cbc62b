namespace Zuvan.Engine;

enum VoiceState
{
    Playing,

    /// <summary>Its time is up. The device, which runs a little behind the game, still plays the rest.</summary>
    Ended,
    Stopped,
}

/// <summary>One playing of a clip. The game keeps its time and sets its gain; the device's thread mixes it.</summary>
sealed class Voice(SoundClip clip, float volumeScale)
{
    // A change of gain takes at least this long for the whole range, so that it does not click.
    const float GainStep = 1 / (0.005f * SoundClip.SampleRate);

    readonly Lock gate = new();
    volatile VoiceState state;
    float played;
    Settings? settings;

    // The device's own.
    double cursor;
    Vector2? gain;

    public VoiceState State => state;

    public void Stop() => state = VoiceState.Stopped;

    public void Advance(float seconds, Vector2 sourceGain, float pitch, bool loops)
    {
        // The frame in which it began has already passed.
        if (settings is not null)
            played += seconds * pitch;
        if (loops)
            played %= clip.Length;
        else if (played >= clip.Length && state == VoiceState.Playing)
            state = VoiceState.Ended;
        lock (gate)
            settings = new Settings(sourceGain * volumeScale, pitch, loops);
    }

    /// <summary>Adds to the left and right samples. False once it has nothing more to add.</summary>
    public bool MixInto(Span<Vector2> mix)
    {
        Settings? latest;
        lock (gate)
            latest = settings;
        bool playing = state == VoiceState.Playing, stopped = state == VoiceState.Stopped;
        if (latest is not { } now || (stopped && gain is null))
            return playing;

        Vector2 wanted = stopped ? Vector2.Zero : now.Gain;
        if (wanted == Vector2.Zero && (gain ?? wanted) == Vector2.Zero)
        {
            gain = Vector2.Zero;
            return Move(mix.Length * now.Pitch, now.Loops) && playing;
        }

        if (clip.ReadySamples is { } samples)
            return Mix(mix, samples, wanted, now);
        _ = clip.Prepare();
        return playing;
    }

    bool Mix(Span<Vector2> mix, float[] samples, Vector2 wanted, Settings now)
    {
        Vector2 level = gain ?? wanted, step = new(GainStep);
        foreach (ref Vector2 frame in mix)
        {
            int at = (int)cursor;
            float next = at + 1 < samples.Length ? samples[at + 1] : now.Loops ? samples[0] : 0;
            level = Vector2.Clamp(wanted, level - step, level + step);
            frame += level * float.Lerp(samples[at], next, (float)(cursor - at));
            if (!Move(now.Pitch, now.Loops))
                return false;
        }

        gain = level;
        return true;
    }

    bool Move(double samples, bool loops)
    {
        cursor += samples;
        if (cursor < clip.SampleCount)
            return true;
        cursor %= clip.SampleCount;
        return loops;
    }

    readonly record struct Settings(Vector2 Gain, float Pitch, bool Loops);
}
