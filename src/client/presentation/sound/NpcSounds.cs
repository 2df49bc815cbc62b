namespace Zuvan;

/// <summary>Two sounds for an NPC's clips to call for.</summary>
public sealed class NpcSounds : Component
{
    public SoundSource? audioSource;
    public SoundClip? clip1, clip2;

    public void PlayClip1() => audioSource?.PlayOnce(clip1);

    public void PlayClip2() => audioSource?.PlayOnce(clip2);
}
