namespace Zuvan;

/// <summary>A sound in the world, on an object of its own that goes when the sound is over.</summary>
public static class PassingSound
{
    public static SoundSource Play(SoundClip clip, Vector3 position, string mixerGroup, float reach, float volume = 1)
    {
        SoundSource source = new SceneObject("Audio").At(position).Add<SoundSource>();
        source.Clip = clip;
        source.Volume = volume;
        source.Spatial = true;
        source.Rolloff = Rolloff.Linear;
        source.MaxDistance = reach;
        source.Group = ZuvanSettings.Instance?.masterMixer?.FindGroup(mixerGroup);
        source.Owner.Spawn().Destroy(clip.Length);
        source.Play();
        return source;
    }
}
