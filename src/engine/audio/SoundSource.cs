namespace Zuvan.Engine;

/// <summary>How a sound in the world gets quieter between its source's nearest and farthest distance.</summary>
public enum Rolloff
{
    /// <summary>Evenly, down to silence.</summary>
    Linear,

    /// <summary>By half for each doubling of the distance, and no further past the farthest.</summary>
    Inverse,
}

/// <summary>Plays its clip, and any number of one-shots over it. All of them stop when it is disabled or destroyed.</summary>
public sealed class SoundSource : Component
{
    [Transient]
    readonly List<Voice> voices = [];

    [Transient]
    Voice? clipVoice;

    /// <summary>Another clip stops the one that is playing.</summary>
    public SoundClip? Clip
    {
        get;
        set
        {
            if (field != value)
                clipVoice?.Stop();
            field = value;
        }
    }

    /// <summary>Clamped to 0..1.</summary>
    public float Volume
    {
        get;
        set => field = Maths.Clamp01(value);
    } = 1;

    /// <summary>The speed of play: 2 is an octave up and half as long.</summary>
    public float Pitch
    {
        get;
        set => field = value > 0 ? MathF.Min(value, 8) : 0;
    } = 1;

    public bool Loops { get; set; }

    public bool PlaysWhenEnabled { get; set; }

    /// <summary>Heard from its object's place, rather than the same everywhere.</summary>
    public bool Spatial { get; set; }

    public Rolloff Rolloff { get; set; }

    /// <summary>Metres within which a spatial source has its full volume.</summary>
    public float MinDistance { get; set; } = 1;

    public float MaxDistance { get; set; } = 100;

    /// <summary>None plays straight to the device.</summary>
    public MixerGroup? Group { get; set; }

    /// <summary>Whether the clip or a one-shot is sounding.</summary>
    public bool IsPlaying => voices.Exists(static voice => voice.State == VoiceState.Playing);

    /// <summary>False while the listener is too far away to hear anything of it.</summary>
    public bool IsInEarshot => !Spatial || HeardBy(SoundListener.Current) != Vector2.Zero;

    /// <summary>Plays the clip from its beginning. Without a clip, or while disabled, nothing happens.</summary>
    public void Play()
    {
        clipVoice?.Stop();
        clipVoice = Begin(Clip, 1);
    }

    /// <summary>Plays a clip once, over whatever else is playing.</summary>
    public void PlayOnce(SoundClip? clip, float volumeScale = 1) => Begin(clip, volumeScale);

    /// <summary>Stops the one-shots too.</summary>
    public void Stop() => voices.ForEach(static voice => voice.Stop());

    /// <summary>Moves the voices on by a frame and tells them how loud to be. False once none is left.</summary>
    internal bool Advance(float seconds, SoundListener? listener)
    {
        Vector2 gain = Volume * (Group?.Gain ?? 1) * (Spatial ? HeardBy(listener) : Vector2.One);
        foreach (Voice voice in voices)
            voice.Advance(seconds, gain, Pitch, Loops && voice == clipVoice);
        voices.RemoveAll(static voice => voice.State != VoiceState.Playing);
        return voices.Count > 0;
    }

    protected override void OnEnable()
    {
        if (PlaysWhenEnabled)
            Play();
    }

    protected override void OnDisable() => Stop();

    Voice? Begin(SoundClip? clip, float volumeScale)
    {
        if (!clip.Alive || !IsRunning)
            return null;
        Owner.RequireMainThread();
        var voice = new Voice(clip, volumeScale > 0 ? volumeScale : 0);
        Audio.Begin(this, voice, isFirst: voices.Count == 0);
        voices.Add(voice);
        return voice;
    }

    /// <summary>The share that reaches the left and the right ear.</summary>
    Vector2 HeardBy(SoundListener? listener)
    {
        // The far ear keeps a little, as a real one does.
        const float WidestPan = 0.8f;

        if (listener is null)
            return Vector2.Zero;
        Vector3 offset = Owner.Position - listener.Owner.Position;
        if (!offset.AllFinite)
            return Vector2.Zero;

        // Close by, the direction fades out, so that a sound at the listener's feet does not leap between the ears.
        float distance = offset.Length();
        float pan = WidestPan * Vector3.Dot(offset, listener.Owner.Right) / MathF.Max(distance, 1);
        return LoudnessAt(distance) * new Vector2(MathF.Min(1 - pan, 1), MathF.Min(1 + pan, 1));
    }

    float LoudnessAt(float distance)
    {
        if (distance <= MinDistance)
            return 1;
        if (Rolloff == Rolloff.Inverse)
            return Maths.Clamp01(MinDistance / MathF.Min(distance, MaxDistance));
        return distance >= MaxDistance ? 0 : (MaxDistance - distance) / (MaxDistance - MinDistance);
    }
}
