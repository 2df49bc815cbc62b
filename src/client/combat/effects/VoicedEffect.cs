namespace Zuvan;

public sealed class GenderClips
{
    public List<SoundClip> soundClip = [];
}

/// <summary>An effect whose sound goes by the gender of its character.</summary>
public abstract class VoicedEffect : DelayedEffect
{
    /// <summary>Its clips serve every gender that has none of its own.</summary>
    public const int AnyGender = 0;

    // Two parallel lists.
    public List<int> genderIds = [];
    public List<GenderClips> genderClips = [];

    public bool soundClip3D = true;
    public float soundVolume = 1;
    public string mixerGroupName = EffectSound.UsualGroup;
    public int maxDistance = EffectSound.UsualReach;
    public bool linear = true;

    /// <summary>The socket at which particles are shown.</summary>
    public string slot = "";

    /// <summary>Keeps the template's times although the invocation gives a "length".</summary>
    public bool ignoreOverrideLength;
    public bool interruptCanTerminateCoordEffect = true;

    [Transient]
    protected ZuvanObjectNode? node;

    /// <summary>The last that were made.</summary>
    [Transient]
    protected SceneObject? effectParticle, soundObject;

    /// <param name="lifetime">Without one, the sound's object stays until a cancel.</param>
    protected void PlaySound(Vector3 position, float lifetime, SceneObject? parent = null)
    {
        int listed = genderIds.IndexOf(node?.Properties.Int("genderId", -1) ?? -1);
        GenderClips? voice = genderClips.ElementAtOrDefault(listed >= 0 ? listed : genderIds.IndexOf(AnyGender));
        if (voice is not { soundClip: [_, ..] clips })
            return;
        soundObject = new EffectSound(soundClip3D, soundVolume, mixerGroupName, maxDistance, linear)
            .PlayAt(position, Dice.Pick(clips), parent);
        if (lifetime > 0)
            soundObject.Destroy(lifetime);
    }
}
