namespace Zuvan.Engine;

/// <summary>Plays one clip at a time, chosen by code, and cross-fades between them. A missing clip is ignored.</summary>
public sealed class ClipPlayer : Poser
{
    public const float UsualFade = 0.3f;

    readonly Dictionary<MotionClip, (float Speed, bool Loops)> manners = [];

    [Transient]
    readonly ClipMixer mixer = new();

    [Transient]
    int askedInFrame;

    /// <summary>Plays from the start, unless another was asked for by then.</summary>
    public MotionClip? DefaultClip { get; set; }

    /// <summary>Those that can be asked for by name. A clip that is played joins them.</summary>
    public List<MotionClip> Clips { get; set; } = [];

    /// <summary>The last that was started, also once it has ended and holds its pose.</summary>
    public MotionClip? Current => mixer.Newest?.Clip;

    public bool IsPlaying => mixer.Newest is { IsFinished: false };

    private protected override IEnumerable<MotionClip> ClipsInUse => manners.Keys.Concat(Clips);

    public MotionClip? Find(string? name)
    {
        foreach (MotionClip clip in Clips)
        {
            if (clip.Name == name)
                return clip;
        }

        return DefaultClip?.Name == name ? DefaultClip : null;
    }

    public void Play(string? name) => CrossFade(Find(name), 0);

    public void Play(MotionClip? clip) => CrossFade(clip, 0);

    public void CrossFade(string? name, float seconds = UsualFade) => CrossFade(Find(name), seconds);

    /// <summary>
    /// The current clip starts again only once it has ended, and then not while it is asked for in every frame.
    /// </summary>
    public void CrossFade(MotionClip? clip, float seconds = UsualFade)
    {
        if (clip is null)
            return;
        bool goesOn = clip == Current && (IsPlaying || Clock.Frame - askedInFrame <= 1);
        askedInFrame = Clock.Frame;
        if (goesOn)
            return;
        if (!Clips.Contains(clip))
            Clips.Add(clip);
        manners.TryAdd(clip, (1, clip.Loops));
        RebindUnlessKnown(clip);
        mixer.Start(seconds).Clip = clip;
    }

    /// <summary>Cross-fades to a cycle, which repeats whatever the clip says of itself.</summary>
    public void Loop(MotionClip? clip)
    {
        if (clip is not null)
            SetLoops(clip, true);
        CrossFade(clip);
    }

    /// <summary>For this player alone. Below zero the clip plays backwards.</summary>
    public void SetSpeed(MotionClip clip, float speed) => manners[clip] = MannerOf(clip) with { Speed = speed };

    /// <summary>For this player alone. Without a loop the clip holds the pose at which it ends.</summary>
    public void SetLoops(MotionClip clip, bool loops) => manners[clip] = MannerOf(clip) with { Loops = loops };

    protected override void OnStart()
    {
        if (Current is null)
            Play(DefaultClip);
    }

    private protected override bool Advance(float seconds, List<ClipEvent> passed)
    {
        foreach (Playback playback in mixer.Playing)
        {
            (playback.Speed, playback.Loops) = MannerOf(playback.Clip!);
            playback.Speed = float.IsFinite(playback.Speed * Speed) ? playback.Speed * Speed : 0;
        }

        return mixer.Advance(seconds, passed);
    }

    private protected override bool Overlay(Rig rig)
    {
        rig.Overlay(mixer, mask: null);
        return Current is not null;
    }

    (float Speed, bool Loops) MannerOf(MotionClip clip) => manners.GetValueOrDefault(clip, (1, clip.Loops));
}
