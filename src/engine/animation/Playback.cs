namespace Zuvan.Engine;

/// <summary>A clip being played, or two blended in step. Without a clip it shows what lies beneath.</summary>
sealed class Playback
{
    /// <summary>Speeds come from the server, and each cycle that is passed sends its events.</summary>
    const double MostCyclesInStep = 256;

    public MotionClip? Clip;
    public MotionClip? OtherClip;
    public float OtherShare;
    public bool Loops;

    /// <summary>Clip seconds for each second; below zero it plays backwards.</summary>
    public float Speed;

    /// <summary>For an animator: the state being played, and the value that its clips are blended by.</summary>
    public int State;
    public float BlendValue;

    float fadeSeconds;
    float fadeLeft;
    bool isFresh;

    /// <summary>How many times through the clip it is; without a loop, 0..1.</summary>
    public double Cycles { get; private set; }

    /// <summary>Where in the clip it is, 0..1.</summary>
    public float Position => (float)(Loops ? Cycles - Math.Floor(Cycles) : Math.Clamp(Cycles, 0, 1));

    public float FadedIn => fadeLeft > 0 ? 1 - fadeLeft / fadeSeconds : 1;

    public float FadeLeft => fadeLeft;

    public bool IsFinished => !Loops && !isFresh && (Speed < 0 ? Cycles <= 0 : Cycles >= 1);

    public float CyclesPerSecond => Speed / float.Lerp(Clip?.Length ?? 1, OtherClip?.Length ?? 1, OtherShare);

    public void Begin(float fade)
    {
        Clip = null;
        OtherClip = null;
        OtherShare = 0;
        Loops = false;
        Speed = 1;
        Cycles = 0;
        fadeSeconds = fade;
        fadeLeft = fade;
        isFresh = true;
    }

    /// <summary>Adds the events that it passes, and tells whether its pose changed.</summary>
    public bool Advance(float seconds, List<ClipEvent> passed)
    {
        bool changed = isFresh || fadeLeft > 0;
        fadeLeft -= seconds;
        if (isFresh && Speed < 0)
            Cycles = 1;
        double from = Loops ? Cycles : Math.Clamp(Cycles, 0, 1);
        double step = Math.Clamp((double)seconds * CyclesPerSecond, -MostCyclesInStep, MostCyclesInStep);
        Cycles = Loops ? from + step : Math.Clamp(from + step, 0, 1);
        if ((OtherShare > 0.5f ? OtherClip : Clip) is { Events.Length: > 0 } leading)
            CollectEvents(leading, from, passed);
        isFresh = false;
        return changed || (Cycles != from && Clip is not null);
    }

    // A step owns the moment at which it ends, and the first step also that at which it starts: no event falls between two.
    void CollectEvents(MotionClip clip, double from, List<ClipEvent> passed)
    {
        double low = Math.Min(from, Cycles), high = Math.Max(from, Cycles);
        for (double cycle = Loops ? Math.Floor(low) - (isFresh ? 0 : 1) : 0; cycle <= (Loops ? high : 0); cycle++)
        {
            foreach (ClipEvent cue in clip.Events)
            {
                double moment = cycle + Math.Min(cue.Time / clip.Length, 1);
                if (moment >= low && moment <= high && (moment != from || isFresh))
                    passed.Add(cue);
            }
        }
    }
}
