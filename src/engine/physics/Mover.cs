namespace Zuvan.Engine;

/// <summary>Where a mover touched something.</summary>
[Flags]
public enum MoverContacts
{
    None = 0,
    Sides = 1,
    Above = 2,
    Below = 4,
}

/// <summary>
/// An upright capsule that moves its object when told to: it slides along walls and climbs steps and slopes. It has no
/// gravity of its own, and passes through triggers, ignored colliders and whatever it carries.
/// </summary>
public sealed class Mover : CapsuleCollider
{
    /// <summary>A person, with the object's origin at the feet.</summary>
    public Mover()
    {
        Center = new(0, 0.9f, 0);
        Radius = 0.35f;
        Height = 1.8f;
    }

    /// <summary>The steepest ground that it walks up, in degrees.</summary>
    public float SlopeLimit { get; set; } = 45;

    public float StepHeight { get; set; } = 0.35f;

    /// <summary>Walking downhill or down a step, it keeps its feet on the ground. Switch this off to swim or fly.</summary>
    public bool FollowsGround { get; set; } = true;

    /// <summary>Raised after a move that touched something, with the last thing touched.</summary>
    public Signal<CastHit> Touched { get; } = new();

    /// <summary>How fast the last move really went.</summary>
    [field: Transient]
    public Vector3 Velocity { get; private set; }

    /// <summary>What the last move returned.</summary>
    [field: Transient]
    public MoverContacts Contacts { get; private set; }

    public bool IsGrounded => (Contacts & MoverContacts.Below) != 0;

    private protected override Vector3 Axis => Vector3.UnitY;

    /// <summary>
    /// Moves as far as it can; switched off, it does nothing. The result has <see cref="MoverContacts.Below"/> also when the
    /// move began on the ground, unless it rose off it.
    /// </summary>
    public MoverContacts Move(Vector3 motion)
    {
        if (!IsRunning || !motion.AllFinite)
            return MoverContacts.None;
        Walker.Outcome outcome = PhysicsWorld.Current.Walker.Walk(this, MeasureCapsule(), motion);
        if (outcome.Offset != Vector3.Zero)
            Owner.Position += outcome.Offset;
        Velocity = Clock.Delta is var seconds and > 0 ? outcome.Travelled / seconds : Vector3.Zero;
        Contacts = outcome.Contacts;
        if (outcome.LastHit.Collider is not null)
            Touched.RaiseGuarded(outcome.LastHit);
        return outcome.Contacts;
    }

    /// <summary>
    /// Whether it could walk straight from one place on the ground to another, and stand there. It first leaves what it may start in.
    /// Nothing moves, and it need not be in the world itself.
    /// </summary>
    public bool CanWalk(Vector3 from, Vector3 to)
    {
        // Room to be pushed a little aside, as in a corner, but not to turn along a wall.
        const float Stride = 2, Leeway = 0.25f, Farthest = 500;
        Capsule body = MeasureCapsule().Moved(from - Owner.Position);
        Vector3 left = (to - from).Flat;
        if (!(left.Length() < Farthest))
            return false;

        // One stride more, in case the first has to leave something.
        int strides = Maths.CeilToInt(left.Length() / Stride) + 1;
        for (int i = 0; i < strides && (i == 0 || left.Length() > Leeway); i++)
        {
            Vector3 step = left.Limited(Stride);
            Walker.Outcome outcome = PhysicsWorld.Current.Walker.Walk(this, body, step);
            if ((step - outcome.Travelled).Flat.Length() > Leeway)
                return false;
            body = body.Moved(outcome.Offset);
            left -= outcome.Offset.Flat;
        }

        return left.Length() <= Leeway;
    }

    /// <summary>Puts the object somewhere else, at rest, whatever lies between. Setting its position works too.</summary>
    public void Teleport(Vector3 position)
    {
        Owner.Position = position;
        Velocity = Vector3.Zero;
        Contacts = MoverContacts.None;
    }

    protected override void OnDisable()
    {
        Velocity = Vector3.Zero;
        base.OnDisable();
    }
}
