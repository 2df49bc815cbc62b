namespace Zuvan.Engine;

/// <summary>
/// A sound of a known length. Its samples, one channel in -1..1, are made on a worker thread when a device first needs
/// them, so a clip costs nothing until it is heard. Games may share one.
/// </summary>
public sealed class SoundClip : Asset
{
    public const int SampleRate = 44100;

    readonly Lazy<Task<float[]>> samples;

    /// <summary><paramref name="fill"/> is given silence of the clip's length to write into.</summary>
    public SoundClip(string name, float seconds, Action<float[]> fill)
    {
        ArgumentOutOfRangeException.ThrowIfNegativeOrZero(seconds);
        Name = name;
        Length = seconds;
        SampleCount = Math.Max(Maths.RoundToInt(seconds * SampleRate), 1);
        samples = new(() => Task.Run(() => Make(fill)));
    }

    /// <summary>Seconds.</summary>
    public float Length { get; }

    public int SampleCount { get; }

    internal float[]? ReadySamples =>
        samples is { IsValueCreated: true, Value.IsCompletedSuccessfully: true } ? samples.Value.Result : null;

    /// <summary>Starts making the samples, unless that has been done.</summary>
    public Task<float[]> Prepare() => samples.Value;

    float[] Make(Action<float[]> fill)
    {
        float[] made = new float[SampleCount];
        try
        {
            fill(made);
        }
        catch (Exception e)
        {
            Log.Exception(e, this);
            Array.Clear(made);
        }

        return made;
    }
}
