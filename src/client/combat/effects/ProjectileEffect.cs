namespace Zuvan;

public enum ProjectileState
{
    Setup,
    Moving,
}

/// <summary>One projectile in flight.</summary>
public sealed class ProjectileObject(SceneObject projectile)
{
    public readonly SceneObject projectile = projectile;

    /// <summary>What it homes on. Without one it flies to <see cref="destinationPosition"/>.</summary>
    public SceneObject? targetTransform;
    public Vector3 destinationPosition;

    /// <summary>It is on its way back to the caster.</summary>
    public bool returnObject;

    /// <summary>It has struck, and only waits to be removed.</summary>
    public bool spent;

    public bool IsFlying => projectile.Alive && !spent;
}

/// <summary>Launches projectiles from a socket of the caster. They are only for show: the server decides what is hit.</summary>
public abstract partial class ProjectileEffect : DelayedEffect
{
    /// <summary>A projectile that takes this many seconds longer than it should is removed where it is.</summary>
    const float SpareTime = 1;

    /// <summary>How many are launched in all. More than one needs a <see cref="repeatDelay"/>.</summary>
    public int repeatProjectile = 1;
    public float projectileDestroyDelay;
    public float repeatDelay;
    public string casterSlot = "";
    public float casterSlotAdditionalY;

    /// <summary>The projectile is a copy of the caster's weapon.</summary>
    public bool projectileWeaponObject;
    public bool ObjectReturnToCaster;

    /// <summary>It spins instead of facing its aim.</summary>
    public bool rotateObject;
    public float rotateSpeed = 20;
    public bool hideWeapon;
    public float hideTime;
    public SceneObject? projectileObject;
    public ParticleEmitter? projectileParticle;
    public List<SoundClip> projectileSound = [];
    public bool soundClip3D = true;
    public float soundVolume = 1;
    public float speed = 15;
    public string mixerGroupName = EffectSound.UsualGroup;
    public int maxDistance = EffectSound.UsualReach;
    public bool linear = true;
    public SceneObject? targetTransform;

    /// <summary>Added to the aim.</summary>
    public Vector3 positionAdd;
    public bool interruptCanTerminateCoordEffect = true;

    [Transient]
    readonly List<ProjectileObject> projectiles = [];

    ProjectileState state;
    int repeated;
    float nextProjectileStart;
    int claimId = EffectAnchors.NoId, claimObjectId = EffectAnchors.NoId;

    protected bool AimsAtBuilding => claimId != EffectAnchors.NoId || claimObjectId != EffectAnchors.NoId;

    protected SceneObject? Building => EffectAnchors.Building(claimId, claimObjectId);

    /// <summary>The error to log for a caster that has no sockets.</summary>
    protected abstract string NoAppearance { get; }

    bool HasMoreToLaunch => repeated < repeatProjectile && repeatDelay > 0;

    public override void CancelCoordEffect()
    {
        if (!interruptCanTerminateCoordEffect)
            return;
        RemoveProjectiles();
        soundObject?.Destroy();
        effectObject?.Destroy();
        effectParticle?.Destroy();
        Owner.Destroy();
    }

    protected override void Begin(Props props)
    {
        claimId = props.Int("claimID", claimId);
        claimObjectId = props.Int("claimObjID", claimObjectId);
        base.Begin(props);
    }

    // A launch that comes to nothing counts too, or it would be tried for ever.
    protected sealed override void Run()
    {
        activationTime = 0;
        nextProjectileStart = Clock.Now + repeatDelay;
        state = ProjectileState.Moving;
        repeated++;
        Launch();
    }

    protected abstract void Launch();

    protected override void OnUpdate()
    {
        if (props is null)
            return;
        base.OnUpdate();
        if (HasMoreToLaunch && Clock.Now > nextProjectileStart)
            Run();
        if (state != ProjectileState.Moving)
            return;

        MoveProjectiles();
        if (HasMoreToLaunch || projectiles.Exists(static flight => flight.IsFlying))
            return;
        state = ProjectileState.Setup;
        Finish();
    }

    protected override void OnDestroy()
    {
        ZuvanLogger.LogDebugMessage($"OnDestroy {Owner.Name}");
        RemoveProjectiles();
    }

    /// <summary>A projectile at the caster's socket, which goes by itself when the flight to the goal should be over.</summary>
    protected SceneObject? MakeProjectile(ZuvanObjectNode caster, Vector3? goal)
    {
        if (caster.GameObject is not { } body)
            return null;
        if (caster.Appearance is not { } appearance)
        {
            Log.Error(NoAppearance);
            Owner.Destroy();
            return null;
        }

        float way = Vector3.Distance(body.Position, goal ?? body.Position) * (ObjectReturnToCaster ? 2 : 1);
        SceneObject projectile = new SceneObject(Owner.Name).At(appearance.GetSocketTransform(casterSlot).Position).Spawn();
        projectile.Destroy(MathF.Max(projectileDestroyDelay, 0) + way / speed + SpareTime);
        Dress(projectile, appearance);
        return projectile;
    }

    protected void Release(ProjectileObject flight, ZuvanObjectNode caster)
    {
        projectiles.Add(flight);
        if (projectileWeaponObject)
        {
            Vector3 goal = flight.targetTransform.OrNone?.Position ?? flight.destinationPosition;
            caster.Appearance?.HideTrail();
            caster.Appearance?.HideWeapon(Vector3.Distance(flight.projectile.Position, goal) / speed);
        }
        else
        {
            HideWeapons(caster, builtInSeconds: hideTime);
        }
    }

    void Dress(SceneObject projectile, ZuvanMobAppearance appearance)
    {
        if (projectileWeaponObject)
        {
            SceneObject? weapon = appearance.GetWeaponObjectModel()?.CloneAt(projectile, attached: true);
            weapon?.Turn(90, 90, 0);

            // It would look for the hand that holds it.
            weapon?.GetInChildren<WeaponManager>()?.DestroyNow();
            return;
        }

        foreach (SceneObject? visual in (SceneObject?[])[projectileParticle?.Owner, projectileObject])
            visual?.Clone(projectile.Position + Vector3.Up * casterSlotAdditionalY, visual.Rotation, projectile);
        var sound = new EffectSound(soundClip3D, soundVolume, mixerGroupName, maxDistance, linear);
        if (projectileSound.Count > 0)
            sound.PlayOn(projectile, Dice.Pick(projectileSound));
    }

    /// <param name="builtInSeconds">For the weapons that are part of a creature's model.</param>
    void HideWeapons(ZuvanObjectNode? caster, float builtInSeconds)
    {
        if (!hideWeapon)
            return;
        caster?.Appearance?.HideWeapon(hideTime);
        caster?.GameObject?.GetInChildren<MobWeapon>()?.HideWeapon(builtInSeconds);
    }

    void RemoveProjectiles() => projectiles.ForEach(static flight => flight.projectile.Destroy());
}
