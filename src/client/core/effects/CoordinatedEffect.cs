namespace Zuvan;

public enum CoordinatedEffectTarget
{
    Caster,
    Target,
}

/// <summary>One component of an effect's template, such as an animation, a projectile or a sound.</summary>
public abstract class CoordinatedEffect : Component
{
    /// <summary>The <see cref="id"/> of an effect that cannot be cancelled.</summary>
    public const long Untracked = -1;

    public CoordinatedEffectTarget target;
    public float activationDelay;
    public float destroyDelay;

    /// <summary>The game time at which a delayed effect starts; 0 when none is pending.</summary>
    public float activationTime;
    public float duration = 1.5f;
    public bool destroyWhenFinished = true;
    [Transient] public Props? props;
    public OID? casterOid;
    public OID? targetOid;

    /// <summary>The "ceId" that the effect was started with.</summary>
    public long id;

    /// <summary>Scales the delays of an effect that goes with a cast.</summary>
    public float castingMod = 1;
    public bool useCastingModToActivationDelayMod;

    public abstract void Execute(Props props);

    public abstract void CancelCoordEffect();
}
