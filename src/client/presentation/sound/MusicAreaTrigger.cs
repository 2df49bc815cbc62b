namespace Zuvan;

public enum TrackPlayMode
{
    /// <summary>Round and round, for as long as the player stays.</summary>
    LoopAll = 0,

    /// <summary>From the first track to the last, once for each visit.</summary>
    PlayAll = 1,

    /// <summary>One track for each visit.</summary>
    PlayOne = 2,
}

/// <summary>A place with music of its own, which fades in when the player comes and down when the player goes.</summary>
public sealed class MusicAreaTrigger : PlayerTrigger
{
    const float FadePerSecond = 0.1f;

    /// <summary>A track that is left behind plays out at this volume.</summary>
    const float FadedVolume = 0.1f;

    /// <summary>A track counts as over this long before its end.</summary>
    const float TailSeconds = 2;

    public List<SoundClip> clips = [];
    public float maxVolume = 1;
    public float fadeSpeed = 1;
    public float secondsBetweenTracks = 5;
    public TrackPlayMode playMode;

    int currentTrack = -1;
    bool playing, fadingIn, fadingOut;
    float? currentTrackEnd, nextTrackStart;

    /// <summary>The scene may bring one, to choose its mixer group.</summary>
    SoundSource Source => field ??= Owner.GetOrAdd<SoundSource>();

    float FadeStep => FadePerSecond * fadeSpeed * Clock.Delta;

    protected override void OnPlayerEntered()
    {
        if (playing || clips.Count == 0)
            return;
        if (playMode == TrackPlayMode.PlayAll)
            currentTrack = -1;
        StartNextTrack();
    }

    protected override void OnPlayerLeft()
    {
        if (playing)
        {
            playing = false;
            fadingIn = false;
            fadingOut = true;
        }
    }

    protected override void OnUpdate()
    {
        fadingOut &= Source.Volume > FadedVolume;
        if (fadingOut)
            Source.Volume -= FadeStep;
        if (!playing)
            return;

        fadingIn &= Source.Volume < maxVolume;
        if (fadingIn)
            Source.Volume += FadeStep;
        if (Clock.Now > currentTrackEnd)
            EndTrack();
        if (Clock.Now > nextTrackStart)
            StartNextTrack();
    }

    void StartNextTrack()
    {
        currentTrack = (currentTrack + 1) % clips.Count;
        Source.Clip = clips[currentTrack];
        Source.Volume = 0;
        Source.Play();
        playing = true;
        fadingIn = true;
        fadingOut = false;
        currentTrackEnd = Clock.Now + clips[currentTrack].Length - TailSeconds;
        nextTrackStart = null;
    }

    void EndTrack()
    {
        Source.Volume -= FadeStep;
        currentTrackEnd = null;
        if (playMode == TrackPlayMode.PlayOne || (playMode == TrackPlayMode.PlayAll && currentTrack == clips.Count - 1))
            playing = false;
        else
            nextTrackStart = Clock.Now + secondsBetweenTracks;
    }
}
