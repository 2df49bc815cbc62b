namespace Zuvan.Engine;

/// <summary>
/// Debris: it falls, tumbles, bounces a little on whatever is solid and comes to rest. Its colliders give its size.
/// </summary>
public sealed class FallingBody : Component
{
    const float Gravity = 9.81f;
    const float Bounciness = 0.25f;
    const float SpeedKeptSliding = 0.7f;
    const float RestingSpeed = 0.3f;
    const float TumbleDegreesPerMetre = 60;

    [Transient]
    readonly List<Collider> colliders = [];

    [Transient]
    Vector3 tumble;

    public float Mass { get; set; } = 1;

    public bool HasGravity { get; set; } = true;

    /// <summary>What it lands on. It falls through all else.</summary>
    public LayerMask LandsOn { get; set; } = LayerMask.Castable;

    /// <summary>Held in place: it neither falls nor takes a push.</summary>
    public bool IsHeld { get; set; }

    [field: Transient]
    public Vector3 Velocity { get; private set; }

    /// <summary>It has landed, and lies still until the next push.</summary>
    [field: Transient]
    public bool IsResting { get; private set; }

    public void Push(Vector3 impulse)
    {
        if (IsHeld)
            return;
        Velocity += impulse / Mass;
        tumble = Vector3.Cross(Vector3.Up, Velocity) * TumbleDegreesPerMetre;
        IsResting = false;
    }

    protected override void OnFixedUpdate()
    {
        if (IsHeld || IsResting)
            return;
        if (HasGravity)
            Velocity += Vector3.Down * Gravity * Clock.FixedDelta;

        // Apart, so that a body skimming the ground still feels it beneath.
        Travel(Velocity.Flat * Clock.FixedDelta);
        Travel(Vector3.Up * Velocity.Y * Clock.FixedDelta);
        if (!IsResting)
            Owner.Orbit(MeasureBounds().Center, tumble, tumble.Length() * Clock.FixedDelta);
    }

    void Travel(Vector3 motion)
    {
        Bounds bounds = MeasureBounds();
        var path = new Ray(bounds.Center, motion);
        float reach = Vector3.Dot(Vector3.Abs(path.Direction), bounds.HalfSize);
        var solid = new CastFilter(LandsOn) { SkipsTriggers = true, Except = Owner };
        if (!Physics.CastRay(path, out CastHit hit, reach + motion.Length(), solid))
        {
            Owner.Position += motion;
            return;
        }

        Owner.Position += path.Direction * MathF.Max(hit.Distance - reach, 0);
        Vector3 along = Velocity.OnPlane(hit.Normal);
        Velocity = along * SpeedKeptSliding - (Velocity - along) * Bounciness;
        tumble *= SpeedKeptSliding;
        if (motion.Y < 0 && Velocity.Length() < RestingSpeed)
        {
            Velocity = Vector3.Zero;
            IsResting = true;
        }
    }

    Bounds MeasureBounds()
    {
        colliders.Clear();
        Owner.CollectInChildren(colliders);
        Bounds bounds = colliders.Count > 0 ? colliders[0].Bounds : new(Owner.Position, Owner.Position);
        foreach (Collider collider in colliders)
            bounds = bounds.Including(collider.Bounds);
        return bounds;
    }
}
