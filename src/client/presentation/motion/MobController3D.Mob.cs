namespace Zuvan;

// Everyone but the player: along the server's path, or on in the last known direction.
public abstract partial class MobController3D
{
    /// <summary>Nearer to its place on the path than this, a mob slows down rather than overshoot.</summary>
    const float PathSlack = 0.1f;

    /// <summary>Only a mob at a stroll turns smoothly and leans with the ground.</summary>
    const float StrollSpeed = 2;
    const float AlignmentRayLift = 0.25f;
    const float AlignmentRayLength = 2;
    const float AlignmentRate = 5;

    public bool alignSurface = true;
    public LayerMask AlignmentLayerMask = LayerMask.Of(11);
    public float RayCastUpdateSeconds = 0.1f;

    float rayCastUpdateTimer;

    public override Vector3 MoveMob()
    {
        desiredDisplacement = pathInterpolator is { } path ? StepAlong(path) : StepByReckoning();
        if (!desiredDisplacement.IsNearZero)
            Carrier.Rotation = Quaternion.Looking(desiredDisplacement);
        if (IsBelowWater && movementState != MovementSwimming)
        {
            EndJump();
            movementState = MovementSwimming;
            followTerrain = false;
        }

        ApplyJumping();
        CheckGroundDistance();
        desiredDisplacement.Y = Rise();
        return desiredDisplacement;
    }

    Vector3 MobStep()
    {
        if (!dead && !wnomove)
            return MoveMob();
        lastDirTimestamp = lastLocTimestamp = Clock.Now;
        return Vector3.Up * Fall();
    }

    Vector3 StepAlong(ZuvanPathInterpolator path)
    {
        float now = Clock.Now;
        if (path.Lead(now) is not { } point)
        {
            pathInterpolator = null;
            lastDirection = Vector3.Zero;
            restingPlace = path.End;
            syncOffset = (path.End - Carrier.Position).Flat;
            return Vector3.Zero;
        }

        // A path can arrive before the mob has made any step to count from.
        float seconds = lastLocTimestamp < 0 ? Clock.Delta : now - lastLocTimestamp;
        lastDirection = point.Direction;
        lastDirTimestamp = now;
        lastLocTimestamp = now;

        // A path starts where the mob stands and ends where the server has it, which makes up for any correction.
        syncOffset = Vector3.Zero;
        restingPlace = null;
        if (!ZuvanMobNode.useMoveMobNodeForPathInterpolator)
            return Vector3.Zero;

        Vector3 way = point.Location - Carrier.Position;
        if (movementState is not (MovementSwimming or MovementFlying))
            way.Y = 0;
        float distance = way.Length();
        Vector3 step = way.Flat / (distance > PathSlack ? distance : 1) * (seconds * path.Speed);

        // A long frame would take it past that place, and it would turn round in the next.
        step = step.Limited(way.Flat.Length());
        if (!step.IsNearZero)
            TurnAlong(step, path.Speed);
        return step;
    }

    void TurnAlong(Vector3 step, float speed)
    {
        rayCastUpdateTimer += Clock.Delta;
        if (speed > StrollSpeed || inCombat)
            return;
        var ahead = Quaternion.Looking(step);
        if (!alignSurface)
        {
            Node?.SetOrientation(ahead);
        }
        else if (rayCastUpdateTimer >= RayCastUpdateSeconds)
        {
            rayCastUpdateTimer = 0;
            var down = new Ray(Owner.Position + Vector3.Up * AlignmentRayLift, -Owner.Up);
            if (!Physics.CastRay(down, out CastHit hit, AlignmentRayLength, AlignmentLayerMask) || hit.Object == Owner)
                return;
            Quaternion leaning = Quaternion.Between(Owner.Up, hit.Normal) * ahead;
            Owner.Rotation = Owner.Rotation.SlerpTo(leaning, Clock.Delta * AlignmentRate);
        }
    }

    Vector3 StepByReckoning()
    {
        lastLocTimestamp = Clock.Now;
        PassObstacles();
        Vector3 step = (lastDirection * Clock.Delta + TakeCorrection(lastDirection)).Flat;
        if (rotatingDirection != 0 && step == Vector3.Zero)
            Owner.Rotation = Quaternion.Around(Vector3.Up, rotatingDirection * Clock.Delta) * Owner.Rotation;
        return step;
    }

    /// <summary>A mob that has got much less far than its correction was held up by what the server knows nothing of.</summary>
    void PassObstacles()
    {
        if (restingPlace is not { } place || CorrectionRate(lastDirection) == 0)
            return;
        Vector3 left = (place - Carrier.Position).Flat;
        if (left.Length() - syncOffset.Length() <= MobPaths.ArrivalTolerance)
            return;
        Carrier.Position += left;
        syncOffset = Vector3.Zero;
    }

    /// <summary>This frame's share of the difference from the server's position.</summary>
    Vector3 TakeCorrection(Vector3 velocity)
    {
        Vector3 correction = syncOffset.Limited(CorrectionRate(velocity) * Clock.Delta);
        syncOffset -= correction;
        return correction;
    }

    /// <summary>Metres a second at which that difference is worked off.</summary>
    float CorrectionRate(Vector3 velocity)
    {
        if (syncOffset.IsNearZero || ClientAPI.Instance is not { } settings)
            return 0;
        if (!velocity.IsNearZero)
            return settings.movingSyncFrameMultiply;
        return syncOffset.Length() > settings.staticSyncPositionDiffTolerance ? settings.staticSyncFrameMultiply : 0;
    }
}
