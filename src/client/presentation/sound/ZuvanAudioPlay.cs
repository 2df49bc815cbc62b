namespace Zuvan;

/// <summary>Takes a request for a sound and stays silent, for an object that must not make the one it is asked for.</summary>
public sealed class ZuvanAudioPlay : Component
{
    public void PlayAudioClip(SoundClip clip, Vector3 position)
    {
    }
}
