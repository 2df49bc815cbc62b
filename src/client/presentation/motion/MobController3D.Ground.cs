namespace Zuvan;

// Height: the ground, jumps and water.
public abstract partial class MobController3D
{
    /// <summary>Above all terrain.</summary>
    const float SkyHeight = 9999;
    const float ProbeLength = 3;
    const float DivingDepth = 1;

    /// <summary>How far below the water's height a fall ends, which is enough to count as swimming.</summary>
    const float Draught = 0.02f;

    public float gravity = 20;
    public float jumpHeight = 1.5f;
    public bool canJump = true;
    public float jumpRepeatTime = 0.05f;

    /// <summary>How long a request to jump stays valid.</summary>
    public float jumpTimeout = 0.15f;
    public float groundedTimeout = 0.25f;
    public float verticalSpeed;

    /// <summary>Gravity applies only while it is set.</summary>
    public bool isControllable = true;
    public LayerMask groundDistanceLayer = LayerMask.Of(Layers.Default, 20, 26, 30);
    public float maxGroundDistance = 20;
    public float groundDistance;
    public float colliderRadius;
    public bool underWater;

    float lastJumpTime = -1;
    float lastGroundedTime;

    /// <summary>Between take-off and landing. <see cref="ZuvanMobController.jumping"/> begins with the request.</summary>
    bool airborne;

    /// <summary>Where the ground was last probed from; a figure that stands there still need not look again.</summary>
    Vector3? probedAt;

    bool IsBelowWater => Carrier.Position.Y < waterHeight;

    bool IsAboveWater => Carrier.Position.Y > waterHeight;

    bool IsAfloat => !IsAboveWater || movementState is MovementSwimming or MovementFlying;

    CastFilter Terrain => new(groundLayers) { SkipsTriggers = true };

    public bool IsGrounded() => (collisionFlags & MoverContacts.Below) != 0;

    public bool IsGroundedWithTimeout() => Clock.Now < lastGroundedTime + groundedTimeout;

    public bool IsJumping() => jumping;

    public bool HasJumpReachedApex() => jumpingReachedApex;

    public bool IsAboveTerrain() => Physics.CastRay(new Ray(Owner.Position, Vector3.Down), out _, Physics.Unlimited, Terrain);

    public float CalculateJumpVerticalSpeed(float height) => MathF.Sqrt(2 * height * gravity);

    public void StartJump()
    {
        lastJumpButtonTime = Clock.Now;
        ClientAPI.WorldManager.SendJumpStarted();
    }

    public override void WaterRegionEntered(int id)
    {
        if (!waterRegions.Contains(id))
            waterRegions.Add(id);
        followTerrain = false;
        movementState = MovementSwimming;
    }

    public override void WaterRegionLeft(int id)
    {
        waterRegions.Remove(id);
        if (waterRegions.Count == 0 && IsAboveWater)
        {
            followTerrain = true;
            movementState = MovementWalking;
        }
    }

    void UpdateSwimming()
    {
        if (IsBelowWater)
        {
            movementState = MovementSwimming;
            followTerrain = false;
        }
        else if (movementState == MovementSwimming && waterRegions.Count == 0)
        {
            followTerrain = IsAboveWater && mstate == MovementWalking;
            movementState = followTerrain ? MovementWalking : MovementSwimming;
        }
        else if (movementState is MovementWalking or MovementFlying)
        {
            followTerrain = movementState == MovementWalking;
        }

        underWater = Carrier.Position.Y < waterHeight - DivingDepth;
    }

    /// <summary>This frame's change in height. Only a swimmer or a flyer has a speed of its own.</summary>
    float Rise(float ownSpeed = 0)
    {
        if (!IsAfloat)
            return Fall();
        float rise = (ownSpeed + verticalSpeed) * Clock.Delta;
        verticalSpeed = 0;
        airborne = false;
        return rise;
    }

    /// <summary>The arc of a jump, or else the whole way to the ground.</summary>
    float Fall()
    {
        if (!airborne)
            return ApplyGravity();
        float before = verticalSpeed;
        verticalSpeed -= gravity * Clock.Delta;
        float rise = (before + verticalSpeed) / 2 * Clock.Delta;
        if (verticalSpeed > 0)
            return rise;

        ShowJump(inAir: true, pastApex: true);
        float drop = DropToGround();
        if (rise > drop)
            return rise;
        EndJump();
        return drop;
    }

    float ApplyGravity() => !isControllable || IsGrounded() ? 0 : DropToGround();

    // Deep water breaks the fall, or a swimmer who bobs out of it would be put on the bottom.
    float DropToGround() =>
        (IsAboveWater ? MathF.Max(GetTerrainHeight(), waterHeight - Draught) : GetTerrainHeight()) - Carrier.Position.Y;

    float GetTerrainHeight()
    {
        var fromAbove = new Ray(Carrier.Position with { Y = SkyHeight }, Vector3.Down);
        return Physics.CastRay(fromAbove, out CastHit hit, Physics.Unlimited, Terrain) ? hit.Point.Y : 0;
    }

    // A lock keeps a figure on the ground, unless a skill move carries it, as it does in a leap.
    void ApplyJumping()
    {
        float now = Clock.Now;
        bool asked = canJump && now < lastJumpButtonTime + jumpTimeout;
        if (!asked || now < lastJumpTime + jumpRepeatTime || (noMove && !skillMove) || (followTerrain && !IsGrounded()))
            return;
        ZuvanLogger.LogDebugMessage($"Applying jump for mob: {Owner.Name}");
        verticalSpeed = CalculateJumpVerticalSpeed(jumpHeight);
        airborne = true;
        lastJumpTime = now;
        if (movementState == MovementWalking)
            Owner.Send("DidJump");
        ShowJump(inAir: true, pastApex: false);
    }

    void EndJumpOnContact()
    {
        if (IsGrounded())
            lastGroundedTime = Clock.Now;
        if (airborne && (collisionFlags & MoverContacts.Above) != 0)
            verticalSpeed = MathF.Min(verticalSpeed, 0);

        // A request that came to nothing ends too.
        if (airborne ? verticalSpeed <= 0 && IsGrounded() : jumping && Clock.Now >= lastJumpButtonTime + jumpTimeout)
            EndJump();
    }

    void EndJump()
    {
        airborne = false;
        verticalSpeed = 0;
        ShowJump(inAir: false, pastApex: false);
    }

    void ShowJump(bool inAir, bool pastApex)
    {
        jumping = inAir;
        jumpingReachedApex = pastApex;
        if (Mount?.Get<ZuvanMount>() is { } steed)
        {
            steed.jumping = inAir;
            steed.jumpingReachedApex = pastApex;
        }
    }

    void CheckGroundDistance()
    {
        if (Controller is not { } body)
            return;
        Vector3 feet = body.Owner.Position;
        colliderRadius = body.Radius;
        if (feet == probedAt && IsGrounded())
            return;
        probedAt = feet;

        var fromMiddle = new Ray(feet + Vector3.Up * (body.Height / 2), Vector3.Down);
        bool found = Physics.CastRay(fromMiddle, out CastHit hit, maxGroundDistance, groundDistanceLayer);
        groundDistance = found ? feet.Y - hit.Point.Y : maxGroundDistance;

        // The ray misses an edge that the capsule stands on. The sphere is a little slimmer, to keep clear of walls.
        float margin = 0.1f * colliderRadius;
        var fromFoot = new Ray(feet + Vector3.Up * colliderRadius, Vector3.Down);
        if (Physics.CastSphere(fromFoot, colliderRadius - margin, out hit, ProbeLength, groundDistanceLayer))
            groundDistance = MathF.Min(groundDistance, hit.Distance - margin);
    }
}
