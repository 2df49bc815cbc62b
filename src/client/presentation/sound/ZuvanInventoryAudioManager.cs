/*
 * Hands the last sound to Replace, which destroys it before starting the next.
 */
namespace Zuvan;

/// <summary>The sounds of items, one at a time.</summary>
public sealed class ZuvanInventoryAudioManager : NamedSounds
{
    SoundSource? playingAudio;

    public static ZuvanInventoryAudioManager? Instance => Singleton<ZuvanInventoryAudioManager>.Instance;

    /// <summary>
    /// An unknown name also ends the current sound, and leaves playingAudio null.
    /// </summary>
    public void PlayAudio(string name, SceneObject go) => playingAudio = Replace(playingAudio, name, go);

    protected override void OnStart() => Singleton<ZuvanInventoryAudioManager>.Claim(this);
}
