namespace Zuvan;

/// <summary>On the root of a mount's model. Its rider's controller moves it; it animates itself from that motion.</summary>
public sealed class ZuvanMount : Component
{
    const float DismountSeconds = 1;
    const float TiltRayLift = 0.5f;
    const float TiltRayLength = 1.5f;
    const float TiltRate = 15;

    /// <summary>The steepest that it leans, as metres of rise for each across. Its legs make up for the rest.</summary>
    const float SteepestPitch = 0.55f, SteepestRoll = 0.15f;

    /// <summary>Where the rider's origin goes.</summary>
    public SceneObject? mountSocket;

    /// <summary>The rider's animator switch for riding this mount.</summary>
    public string riderAnimation = "Mount";
    public long riderOid;

    /// <summary>For a model with a clip player.</summary>
    public GaitClips gaits = new();

    /// <summary>Sets itself when the model has no clip player.</summary>
    public bool useAnimator;
    public bool jumping;
    public bool jumpingReachedApex;
    public int movementState;
    public float speed;

    /// <summary>Only their names count.</summary>
    public SceneObject? mountCoordEffect, dismountCoordEffect;

    /// <summary>What it leans with.</summary>
    public LayerMask groundMask;

    [Transient]
    public MobController3D? mc3d;

    float? destroyTime;
    Mover? controller;
    Animator? animator;
    ClipPlayer? clipPlayer;

    /// <summary>Whoever rides the walker, or the walker if it is no mount.</summary>
    public static SceneObject RiderOn(SceneObject walker) => walker.Get<ZuvanMount>()?.mc3d.OrNone?.Owner ?? walker;

    public static bool IsGrounded(MoverContacts collisionFlags) => (collisionFlags & MoverContacts.Below) != 0;

    public void SetRider(long rider)
    {
        riderOid = rider;
        StartMount();
    }

    public void StartMount() => PlayEffect(mountCoordEffect);

    /// <summary>True when it plays an effect, after which it removes itself.</summary>
    public bool StartDismount()
    {
        if (dismountCoordEffect is null)
            return false;
        PlayEffect(dismountCoordEffect);
        destroyTime = Clock.Now + DismountSeconds;
        return true;
    }

    public void SetJumping(bool value) => jumping = value;

    public void SetJumpingReachedApex(bool value) => jumpingReachedApex = value;

    /// <summary>It goes with its rider, and has nothing of its own to do.</summary>
    public void despawn()
    {
    }

    /// <summary>Puts a rider where the mount stands, unless the rider has changed to another by now.</summary>
    internal static void SetDown(ZuvanObjectNode? rider, SceneObject mount)
    {
        if (rider?.GameObject is not { } body || !body.IsWithin(mount))
            return;
        body.SetParent(null);
        rider.Parent = null;
    }

    // The model is searched now, while no rider's animator can be mistaken for its own.
    protected override void OnCreate()
    {
        controller = Get<Mover>();
        animator = Owner.GetInChildren<Animator>();
        clipPlayer = Owner.GetInChildren<ClipPlayer>();
        useAnimator |= Get<ClipPlayer>() is null;
    }

    protected override void OnUpdate()
    {
        if (Clock.Now > destroyTime)
        {
            SetDown(ClientAPI.GetObjectNode(riderOid), Owner);
            Owner.DestroyNow();
            return;
        }

        speed = controller?.Velocity.Length() ?? 0;
        if (useAnimator && animator.OrNone is { } model)
            Animate(model);
        else if (clipPlayer.OrNone is { } player)
            PlayClips(player);
    }

    void Animate(Animator model)
    {
        model.SetInt("MovementState", movementState);
        model.SetFloat("Speed", speed);
        model.SetBool("Jump", jumping);

        var down = new Ray(Owner.Position + Vector3.Up * TiltRayLift, Vector3.Down);
        if (!Physics.CastRay(down, out CastHit hit, TiltRayLength, groundMask))
            return;
        Quaternion leaning = Quaternion.Between(Owner.Up, Foothold(hit.Normal)) * Owner.Rotation;
        model.Owner.Rotation = model.Owner.Rotation.SlerpTo(leaning, Clock.Delta * TiltRate);
    }

    /// <summary>The ground's normal, or on a steep slope the nearest to it at which a beast can still stand.</summary>
    Vector3 Foothold(Vector3 normal)
    {
        Vector3 own = Owner.Rotation.Inverted * normal;
        float upright = MathF.Max(own.Y, 0.01f);
        return Owner.Rotation * new Vector3(
            Math.Clamp(own.X / upright, -SteepestRoll, SteepestRoll), 1,
            Math.Clamp(own.Z / upright, -SteepestPitch, SteepestPitch)).Normalized;
    }

    void PlayClips(ClipPlayer player)
    {
        if (jumping)
            gaits.Jump(player, jumpingReachedApex);
        else if (!gaits.Move(player, speed, movementState))
            player.Loop(gaits.idleAnimation);
    }

    void PlayEffect(SceneObject? effect)
    {
        if (effect is null)
            return;
        var props = new Props { ["sourceOID"] = OID.fromLong(riderOid), ["ceId"] = CoordinatedEffect.Untracked };
        CoordinatedEffectSystem.ExecuteCoordinatedEffect(effect.Name, props);
    }
}
