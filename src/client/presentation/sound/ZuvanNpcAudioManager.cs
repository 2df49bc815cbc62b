namespace Zuvan;

/// <summary>The spoken lines of NPCs. Several may speak at once, but each only one line.</summary>
public sealed class ZuvanNpcAudioManager : NamedSounds
{
    readonly Dictionary<long, SoundSource> playingAudio = [];

    public static ZuvanNpcAudioManager? Instance => Singleton<ZuvanNpcAudioManager>.Instance;

    public void PlayAudio(string name, SceneObject go, long oid)
    {
        playingAudio.Remove(oid, out SoundSource? speaking);
        if (Replace(speaking, name, go) is { } line)
            playingAudio[oid] = line;
    }

    protected override void OnStart() => Singleton<ZuvanNpcAudioManager>.Claim(this);
}
