/*
 * Moves the launched projectiles frame by frame and plays the hit when one arrives.
 * MoveProjectiles asks GoalOf for each flight's aim, Advance takes the step, and Arrive either
 * retires the flight or sends it back to the caster. A flight whose goal is gone is retired
 * without a hit. Retired flights stay in the shared list, marked as spent, and are skipped from
 * then on.
 */
namespace Zuvan;

// The flight, and the hit at its end.
public abstract partial class ProjectileEffect
{
    /// <summary>A projectile this near its aim has arrived.</summary>
    const float ArrivalDistance = 1;

    public string hitSlot = "";
    public float hitSlotAdditionalY;

    /// <summary>The hit is shown at the target's socket, and not where the projectile is.</summary>
    public bool forceToHitSlot;
    public SceneObject? hitObject;
    public ParticleEmitter? hitParticle;
    public List<SoundClip> hitSound = [];
    public bool hitSoundClip3D = true;
    public float hitSoundVolume = 1;
    public string hitMixerGroupName = EffectSound.UsualGroup;
    public int hitMaxDistance = EffectSound.UsualReach;
    public bool hitlinear = true;
    public bool hitSetParent;
    public bool hitLookAtCamera;

    /// <summary>Those of the last hit.</summary>
    [Transient]
    SceneObject? effectParticle, soundObject, effectObject;

    /// <summary>Where the projectile is headed; nowhere once that is gone.</summary>
    protected abstract Vector3? GoalOf(ProjectileObject flight);

    void MoveProjectiles()
    {
        // When a flight ends by arriving, the loop stops, and those after it in the list move
        // again in the next frame.
        for (int i = 0; i < projectiles.Count; i++)
        {
            ProjectileObject flight = projectiles[i];
            if (!flight.IsFlying)
                continue;
            if (GoalOf(flight) is not { } goal)
                Retire(flight);
            else if (Advance(flight.projectile, goal + positionAdd) && Arrive(flight))
                return;
        }
    }

    /// <summary>True when it has arrived.</summary>
    bool Advance(SceneObject projectile, Vector3 aim)
    {
        // Orbiting its own position turns the projectile about the vertical without moving it.
        if (rotateObject)
            projectile.Orbit(projectile.Position, Vector3.Up, rotateSpeed * Clock.Delta);
        else
            projectile.LookAt(aim);
        // The step follows the frame time: at a speed of 15 and 0.02 seconds it is 0.3 metres, and
        // it does not overshoot the aim.
        projectile.Position = projectile.Position.MovedTowards(aim, speed * Clock.Delta);
        if (ZuvanLogger.isLogDebug)
            ZuvanLogger.LogDebugMessage($"Moving {Owner.Name} to loc: {projectile.Position}");
        return Vector3.Distance(projectile.Position, aim) <= ArrivalDistance;
    }

    /// <summary>True when that was the end of its flight.</summary>
    bool Arrive(ProjectileObject flight)
    {
        if (!flight.returnObject)
        {
            PlayHit(flight.projectile);
            if (ObjectReturnToCaster)
            {
                // Only this flight changes its aim; the others keep theirs. The flag makes its
                // next arrival skip the hit and retire it.
                flight.targetTransform = CasterNode?.Socket(casterSlot);
                flight.returnObject = true;
                return false;
            }

            Finish();
        }

        Retire(flight);
        return true;
    }

    void Retire(ProjectileObject flight)
    {
        // Destroy may wait for its delay, and the projectile is alive until then. Without the mark
        // it would arrive and strike again in the next frame.
        flight.spent = true;
        flight.projectile.Destroy(projectileDestroyDelay);
    }

    void PlayHit(SceneObject projectile)
    {
        // With nobody there to be hit, it bursts where it is.
        SceneObject? struck = AimsAtBuilding ? Building : TargetNode?.Socket(hitSlot);
        SceneObject anchor = struck ?? projectile;
        // Never the projectile, even when it serves as the anchor: the hit would hang on an object
        // that is about to be removed or to fly back.
        SceneObject? parent = hitSetParent ? struck : null;
        Vector3 place = forceToHitSlot ? anchor.Position + Vector3.Up * hitSlotAdditionalY : projectile.Position;

        HideWeapons(CasterNode, builtInSeconds: 0);
        effectObject = ShowHit(hitObject, place, anchor.Rotation, parent);
        effectParticle = ShowHit(hitParticle?.Owner, place, anchor.Rotation, parent);
        if (hitSound.Count == 0)
            return;
        // The sound plays at the anchor even when the visuals are shown where the projectile is.
        soundObject = new EffectSound(hitSoundClip3D, hitSoundVolume, hitMixerGroupName, hitMaxDistance, hitlinear)
            .PlayAt(anchor.Position, Dice.Pick(hitSound), parent);
        soundObject.Destroy(duration);
    }

    SceneObject? ShowHit(SceneObject? template, Vector3 place, Quaternion rotation, SceneObject? parent)
    {
        SceneObject? shown = template?.Clone(place, rotation, parent);
        if (hitLookAtCamera && Camera.Main is { } camera)
            shown?.LookAt(camera.Owner.Position);
        shown?.Destroy(duration);
        return shown;
    }
}
