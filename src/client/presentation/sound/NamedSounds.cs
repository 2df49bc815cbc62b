namespace Zuvan;

/// <summary>One of the clips plays each time that the name is asked for.</summary>
[Shared]
public sealed record AudioEntry(string Name, params SoundClip[] AudioClips)
{
    public float Volume { get; init; } = 1;
}

/// <summary>A list of sounds that definitions and the server ask for by name.</summary>
public abstract class NamedSounds : Component
{
    const float Reach = 30;

    public string mixerAudioGroup = "SFX";
    public List<AudioEntry> audio = [];

    /// <summary>-1 for a name that is not listed.</summary>
    public int AudioClipIndex(string name) => audio.FindIndex(entry => entry.Name == name);

    /// <summary>Cuts one sound short, and plays the named one where the object is. None when there is nothing to play.</summary>
    protected SoundSource? Replace(SoundSource? playing, string name, SceneObject at)
    {
        playing.OrNone?.Owner.DestroyNow();
        int index = AudioClipIndex(name);
        if (index < 0)
            ZuvanLogger.LogWarning($"Audi Clip Not Found {name}");
        return index >= 0 && audio[index] is { AudioClips.Length: > 0 } entry
            ? PassingSound.Play(Dice.Pick(entry.AudioClips), at.Position, mixerAudioGroup, Reach, entry.Volume)
            : null;
    }
}
