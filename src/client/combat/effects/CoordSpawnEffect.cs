namespace Zuvan;

public enum SpawnState
{
    Setup,
    Spawn,
    Hit,
}

/// <summary>Drops objects one after another along the line from the caster to the target, and then plays a hit.</summary>
public sealed class CoordSpawnEffect : DelayedEffect
{
    public bool hideWeapon;
    public float hideTime;

    /// <summary>Metres between two spawns.</summary>
    public float spawnJump = 1.2f;

    /// <summary>Seconds between two spawns. There is never more than one in a frame.</summary>
    public float TimeSpawn = 0.01f;

    /// <summary>The line runs towards the target, and not the way that the caster faces.</summary>
    public bool spawnTargetDirection = true;
    public SceneObject? spawnObject;
    public ParticleEmitter? spawnParticle;
    public SoundClip? spawnSound;

    /// <summary>At 0 the spawns stay.</summary>
    public float spawnLifeTime = 1;
    public bool soundClip3D = true;
    public float soundVolume = 1;
    public string targetSlot = "", hitSlot = "";
    public List<SceneObject?> hitObject = [];
    public ParticleEmitter? hitParticle;
    public SoundClip? hitSound;

    /// <summary>A trigger of the target's animator.</summary>
    public string hitAnimation = "";
    public bool hitSoundClip3D = true;
    public float hitSoundVolume = 1;
    public bool hitSetParent;

    SpawnState state;
    int counter, Number;

    /// <summary>The time of the last spawn.</summary>
    float timeTemp;

    [Transient]
    SceneObject? casterTransform, targetTransform;

    /// <summary>A line that has begun is not called back.</summary>
    public override void CancelCoordEffect()
    {
    }

    protected override void Run()
    {
        casterTransform = CasterNode?.Socket(RootSlot);
        targetTransform = TargetNode?.Socket(targetSlot);
        if (casterTransform is null || targetTransform is null)
        {
            Finish();
            return;
        }

        float distance = Vector3.Distance(casterTransform.Position, targetTransform.Position);
        Number = spawnJump > 0 ? Maths.CeilToInt(distance / spawnJump) : 0;
        state = SpawnState.Spawn;
        if (hideWeapon)
            CasterNode?.Appearance?.HideWeapon(hideTime);
    }

    protected override void OnUpdate()
    {
        base.OnUpdate();
        if (state != SpawnState.Spawn)
            return;
        if (!casterTransform.Alive || !targetTransform.Alive)
        {
            state = SpawnState.Setup;
            Finish();
            return;
        }

        if (counter >= Number - 1)
            PlayHit();
        if (Clock.Now <= timeTemp + TimeSpawn)
            return;
        counter = counter + 1;
        timeTemp = Clock.Now;
        Vector3 direction =
            spawnTargetDirection ? (targetTransform.Position - casterTransform.Position).Normalized : casterTransform.Forward;
        SpawnAt(casterTransform.Position + direction * (spawnJump * counter));
    }

    void SpawnAt(Vector3 position)
    {
        if (spawnObject?.Clone(position, Owner.Rotation) is not { } spawn)
            return;
        if (spawnLifeTime > 0)
            spawn.Destroy(spawnLifeTime);
        spawnParticle?.Owner.CloneAt(spawn, attached: true);
        if (spawnSound is not null)
            new EffectSound(soundClip3D, SoundSystem.SoundEffectVolume * soundVolume).PlayOn(spawn, spawnSound);
    }

    void PlayHit()
    {
        state = SpawnState.Hit;
        Finish();
        if (TargetNode?.Socket(hitSlot) is not { } anchor)
            return;
        if (hitObject.Count > 0)
            Dice.Pick(hitObject)?.CloneAt(anchor, hitSetParent).Destroy(duration);
        hitParticle?.Owner.CloneAt(anchor, hitSetParent).Destroy(duration);
        if (hitSound is not null)
        {
            new EffectSound(hitSoundClip3D, SoundSystem.SoundEffectVolume * hitSoundVolume)
                .PlayAt(anchor.Position, hitSound, hitSetParent ? anchor : null).Destroy(duration);
        }

        if (hitAnimation != "")
            TargetNode?.GameObject?.Send("PlayAnimationTrigger", hitAnimation);
    }
}
