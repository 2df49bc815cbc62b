namespace Zuvan.Engine;

/// <summary>Keeps a game's sounds running, frame by frame and the same whether or not a device plays them.</summary>
public sealed class Audio
{
    static readonly GameLocal<Audio> current = new(() => new Audio());

    readonly List<SoundSource> sounding = [];
    SoundOutput? output;

    Audio() => Game.Current.Schedule(FramePhase.Effects, Advance);

    /// <summary>For a device: the mix of every sound that begins from now on.</summary>
    public static SoundOutput Connect() => current.Value.output ??= new SoundOutput();

    internal static void Begin(SoundSource source, Voice voice, bool isFirst)
    {
        Audio audio = current.Value;
        if (isFirst)
            audio.sounding.Add(source);
        audio.output?.Add(voice);
    }

    void Advance()
    {
        SoundListener? listener = SoundListener.Current;
        int kept = 0;
        for (int i = 0; i < sounding.Count; i++)
        {
            if (sounding[i].Advance(Clock.UnscaledDelta, listener))
                sounding[kept++] = sounding[i];
        }

        sounding.RemoveRange(kept, sounding.Count - kept);
    }
}
