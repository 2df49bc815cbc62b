/*
 * Shows an effect's visuals and sound at one party while sizing and turning them by the other.
 * Begin reads the invocation and leads through RunWhenDue to Run, at once or after the delay. Run
 * finds one anchor, a building or a socket, where ShowParticle and ShowObject copy their
 * templates. ShowObject also fits its copy to the other party's capsule, and both end in Release,
 * which turns the copy and times its removal. Run must set node first, since the socket, the
 * particle's height and the choice of voice are read from it.
 */
namespace Zuvan;

/// <summary>Shows particles and plays a sound at a socket of the caster or the target, or at a claim's building.</summary>
public sealed class CoordParticleEffect : VoicedEffect
{
    // Each single one is shown, and one of each list as well.
    public SceneObject? particleObject;
    public List<SceneObject?> particleObjectList = [];
    public ParticleEmitter? particle;
    public List<ParticleEmitter?> particleList = [];

    public bool parentSlot = true;

    /// <summary>Raises a particle by its own character's height, and a particle object by the other party's.</summary>
    public bool highFromColider;

    /// <summary>Gives a particle object's emitter the other party's radius.</summary>
    public bool emiterRadiusResize;

    /// <summary>What is shown faces the other party.</summary>
    public bool hitLookAt;

    int claimId = EffectAnchors.NoId, claimObjectId = EffectAnchors.NoId;

    [Transient]
    SceneObject? effectObject;

    public override void CancelCoordEffect()
    {
        if (!interruptCanTerminateCoordEffect)
            return;
        foreach (SceneObject? shown in (SceneObject?[])[effectObject, soundObject, effectParticle, Owner])
            shown?.Destroy(destroyDelay);
    }

    protected override void Begin(Props props)
    {
        LogExecuting(nameof(CoordParticleEffect));
        // Without a target the caster stands in for it, so both nodes are then the same character.
        targetOid ??= casterOid;
        claimId = props.Int("claimID", claimId);
        claimObjectId = props.Int("claimObjID", claimObjectId);
        ReadCastingMod(props);
        // A float is taken as seconds; anything else is read as a long and converted. This must
        // precede RunWhenDue, which without a delay runs the effect at once with the duration as
        // it stands.
        if (!ignoreOverrideLength && props.ContainsKey("length"))
            duration = props.TryGet("length", out float seconds) ? seconds : ZuvanTimeTool.ToSeconds(props.Long("length"));
        RunWhenDue();
    }

    protected override void Run()
    {
        // Removal is timed before the anchor is sought, so that an effect with nowhere to appear
        // still goes.
        Finish();
        node = Character;
        if (FindAnchor() is not { } anchor)
            return;

        ZuvanObjectNode? other = target == CoordinatedEffectTarget.Caster ? TargetNode : CasterNode;
        ShowParticle(particle, anchor, other);
        if (particleList.Count > 0)
            ShowParticle(Dice.Pick(particleList), anchor, other);
        ShowObject(particleObject, anchor, other);
        if (particleObjectList.Count > 0)
            ShowObject(Dice.Pick(particleObjectList), anchor, other);
        PlaySound(anchor.Position, duration, parent: anchor);
    }

    SceneObject? FindAnchor()
    {
        bool onTarget = target == CoordinatedEffectTarget.Target;
        // Both ids must be above 0. When the building is not in the world, the target's socket
        // serves instead.
        if (onTarget && claimId > 0 && claimObjectId > 0 && EffectAnchors.Building(claimId, claimObjectId) is { } building)
            return building;
        if (!onTarget && node is { GameObject: not null, Appearance: null })
            Log.Warning("Missing ZuvanMobAppearance Component ");
        return node?.Socket(slot);
    }

    void ShowParticle(ParticleEmitter? template, SceneObject anchor, ZuvanObjectNode? other)
    {
        if (template is null)
            return;
        float height = other is not null && highFromColider ? node?.Capsule?.Height ?? 0 : 0;
        effectParticle = template.Owner.CloneAt(anchor, parentSlot, height);
        Release(effectParticle, other);
    }

    void ShowObject(SceneObject? template, SceneObject anchor, ZuvanObjectNode? other)
    {
        if (template is null)
            return;
        effectObject = template.CloneAt(anchor, parentSlot && other is not null);
        if (other?.Capsule is { } capsule)
            Fit(effectObject, capsule);
        Release(effectObject, other);
    }

    void Fit(SceneObject shown, Mover capsule)
    {
        // An attached copy is raised from its anchor. A loose one leaves the anchor and stands
        // over the other party: an owner at y = 3 with a Height of 2 puts it at y = 5.
        if (highFromColider && parentSlot)
            shown.LocalPosition += Vector3.Up * capsule.Height;
        else if (highFromColider)
            shown.Position = capsule.Owner.Position + Vector3.Up * capsule.Height;
        if (emiterRadiusResize && shown.GetInChildren<ParticleEmitter>() is { } emitter)
            emitter.Settings = emitter.Settings with { Radius = capsule.Radius };
    }

    void Release(SceneObject shown, ZuvanObjectNode? other)
    {
        // Fit has moved the copy by now, so it turns from its final place.
        if (hitLookAt && other?.GameObject is { } faced)
            shown.LookAt(faced.Position);
        shown.Destroy(duration);
    }
}
