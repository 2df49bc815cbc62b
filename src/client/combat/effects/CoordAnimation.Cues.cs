namespace Zuvan;

// The sound and the particle. Both live on timers of their own, and may outlast the effect.
public sealed partial class CoordAnimation
{
    public float soundDelay;

    /// <summary>Each sound lasts until the next. Without this they overlap, and only a delayed one repeats.</summary>
    public bool loopSound;
    public float soundRepeatTime;

    public float additionalSlotY;
    public SceneObject? particle;

    /// <summary>Takes the place of <see cref="particle"/>, with a random choice each time.</summary>
    public List<SceneObject?> particleObjectList = [];
    public float particleDelay;

    /// <summary>As <see cref="loopSound"/>.</summary>
    public bool loopParticle;
    public float particleRepeatTime;
    public bool attachParticleToSocket = true;

    float nextSoundLoopTime, nextParticleLoopTime;

    /// <summary>A character that is there but has no sockets gets neither sound nor particle.</summary>
    bool LacksAppearance => node is { GameObject: not null, Appearance: null };

    static float After(float seconds) => seconds > 0 ? Clock.Now + seconds : 0;

    void StartCues()
    {
        if (soundDelay == 0)
            Sound();
        if (particleDelay == 0)
            ShowParticle();
        nextSoundLoopTime = After(soundDelay == 0 && loopSound ? soundRepeatTime : soundDelay);
        nextParticleLoopTime = After(particleDelay == 0 && loopParticle ? particleRepeatTime : particleDelay);
    }

    void PlayDueCues()
    {
        if (IsDue(ref nextSoundLoopTime))
        {
            Sound();
            nextSoundLoopTime = After(soundRepeatTime);
        }

        if (IsDue(ref nextParticleLoopTime))
        {
            ShowParticle();
            nextParticleLoopTime = After(particleRepeatTime);
        }
    }

    // A loop without an interval is played once, like any other.
    float Lifetime(bool loops, float repeatTime) => loops && repeatTime > 0 ? repeatTime : duration;

    SceneObject? Anchor(string socket) =>
        objectType is CoordSubject.ResourceNode or CoordSubject.WorldObject ? Thing : node?.Socket(socket);

    void Sound()
    {
        if (!LacksAppearance && Anchor(RootSlot) is { } anchor)
            PlaySound(objectType == CoordSubject.Location ? loc : anchor.Position, Lifetime(loopSound, soundRepeatTime));
    }

    void ShowParticle()
    {
        if (LacksAppearance || (particleObjectList.Count > 0 ? Dice.Pick(particleObjectList) : particle) is not { } chosen)
            return;
        if (objectType == CoordSubject.Location)
            effectParticle = chosen.Clone(loc + Vector3.Up * additionalSlotY, Quaternion.Identity);
        else if ((ActsOnMount ? Mount : Anchor(slot)) is { } anchor)
            effectParticle = chosen.CloneAt(anchor, attachParticleToSocket, additionalSlotY);
        else
            return;

        if (Lifetime(loopParticle, particleRepeatTime) is > 0 and var lifetime)
            effectParticle.Destroy(lifetime);
    }
}
