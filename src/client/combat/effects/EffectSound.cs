/*
 * Plays a clip with one set of sound settings, either on an object the caller already has or on a
 * new one. PlayAt makes and places that object, then leaves the rest to PlayOn.
 */
namespace Zuvan;

/// <summary>How one of an effect's sounds is played.</summary>
public readonly record struct EffectSound(
    bool Spatial,
    float Volume,
    string MixerGroup = EffectSound.UsualGroup,
    int Reach = EffectSound.UsualReach,
    bool Linear = false)
{
    public const string UsualGroup = "SFX";
    public const int UsualReach = 100;

    public void PlayOn(SceneObject owner, SoundClip clip)
    {
        // Each call adds a source of its own, so a second sound on the same owner does not take
        // over the first one's settings.
        SoundSource source = owner.Add<SoundSource>();
        source.Clip = clip;
        source.Volume = Volume;
        source.Spatial = Spatial;
        source.MaxDistance = Reach;
        source.Rolloff = Linear ? Rolloff.Linear : Rolloff.Inverse;
        source.Group = ZuvanSettings.Instance?.masterMixer?.FindGroup(MixerGroup);
        source.Play();
    }

    /// <summary>Plays it on a new object, which the caller must see removed.</summary>
    public SceneObject PlayAt(Vector3 position, SoundClip clip, SceneObject? parent = null)
    {
        var speaker = SceneObject.Create("Effect sound", parent);
        speaker.Position = position;
        PlayOn(speaker, clip);
        return speaker;
    }
}
