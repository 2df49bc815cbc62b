using System.Collections.Concurrent;

namespace Zuvan.Engine;

/// <summary>What a game sounds like. A device pulls from it on a thread of its own, so a long frame leaves no gap.</summary>
public sealed class SoundOutput
{
    // Above this level the mix is bent towards 1 rather than cut off there.
    const float Knee = 0.8f;

    readonly ConcurrentQueue<Voice> arriving = new();
    readonly List<Voice> voices = [];

    internal SoundOutput()
    {
    }

    /// <summary>
    /// The next samples at <see cref="SoundClip.SampleRate"/>, X the left and Y the right. For one thread at a time.
    /// </summary>
    public void Mix(Span<Vector2> frames)
    {
        while (arriving.TryDequeue(out Voice? voice))
            voices.Add(voice);

        frames.Clear();
        for (int i = voices.Count - 1; i >= 0; i--)
        {
            if (!voices[i].MixInto(frames))
                voices.RemoveAt(i);
        }

        foreach (ref Vector2 frame in frames)
            frame = new(Limit(frame.X), Limit(frame.Y));
    }

    internal void Add(Voice voice) => arriving.Enqueue(voice);

    static float Limit(float sample) => MathF.Abs(sample) - Knee is var excess and > 0
        ? MathF.CopySign(Knee + (1 - Knee) * MathF.Tanh(excess / (1 - Knee)), sample)
        : sample;
}
