namespace Zuvan.Engine;

/// <summary>Works out a mover's move: out of any overlap, then up, along and down. One serves all movers, in turn.</summary>
sealed partial class Walker(PhysicsWorld world)
{
    /// <summary>The gap that is kept to every surface, so that rounding never starts a sweep inside one.</summary>
    const float Skin = 0.01f;
    const float Negligible = 1e-5f;
    const int MostSlides = 5;

    /// <summary>A longer move is made in parts, each of which looks at few triangles.</summary>
    const float LongestStride = 2;
    const int MostStrides = 256;

    Mover mover = null!;
    Capsule start;
    Vector3 offset;
    MoverContacts contacts;
    CastHit lastHit;

    /// <summary>The least height that the normal of walkable ground has.</summary>
    float walkable;

    /// <param name="Travelled">The offset without the push out of an overlap, which is no motion of the mover's own.</param>
    public readonly record struct Outcome(Vector3 Offset, Vector3 Travelled, MoverContacts Contacts, CastHit LastHit);

    Capsule Body => start.Moved(offset);

    float Feet => start.From.Y + offset.Y - start.Radius - Skin;

    public Outcome Walk(Mover walking, Capsule capsule, Vector3 motion)
    {
        mover = walking;
        start = capsule;
        offset = Vector3.Zero;
        contacts = MoverContacts.None;
        lastHit = default;
        walkable = MathF.Cos(Math.Clamp(mover.SlopeLimit, 0, 89) * Maths.DegToRad) - Negligible;
        int strides = Math.Clamp(Maths.CeilToInt(motion.Flat.Length() / LongestStride), 1, MostStrides);
        Bounds afterStride = capsule.Moved(motion / strides).Bounds;
        Gather(capsule.Bounds.Including(afterStride));

        LeaveOverlaps();
        Vector3 freed = offset;
        for (int i = 0; i < strides; i++)
            Stride(motion / strides);
        var outcome = new Outcome(offset, offset - freed, contacts, lastHit);

        // The walker outlives the scene, and must not keep it in memory.
        mover = null!;
        lastHit = default;
        solids.Clear();
        return outcome;
    }

    void Stride(Vector3 motion)
    {
        bool rising = motion.Y > 0;
        float? ground = GroundHeight();
        if (rising && Advance(Vector3.UnitY * motion.Y, out _))
            contacts |= MoverContacts.Above;
        if (motion.Flat != Vector3.Zero)
            Cross(motion.Flat, ground);
        if (motion.Y < 0)
            Fall(-motion.Y);

        if (ground is not null && !rising)
        {
            contacts |= MoverContacts.Below;
            if (mover.FollowsGround && motion.Flat != Vector3.Zero)
                SettleWithin(mover.StepHeight + motion.Flat.Length());
        }
        else if (offset == Vector3.Zero ? ground is not null : GroundHeight() is not null)
        {
            contacts |= MoverContacts.Below;
        }
    }

    /// <summary>Goes along the ground, and over what is in the way if that is a step.</summary>
    void Cross(Vector3 motion, float? ground)
    {
        Vector3 from = offset;
        if (!Slide(motion))
            return;

        Vector3 blockedAt = offset;
        if (ground is { } level && mover.StepHeight > 0)
        {
            offset = from;
            if (StepOver(motion, level) && Vector3.Dot(offset - blockedAt, motion) > Negligible * motion.Length())
                return;
        }

        offset = blockedAt;
        contacts |= MoverContacts.Sides;
    }

    bool StepOver(Vector3 motion, float ground)
    {
        float highest = MathF.Max(ground, Feet) + mover.StepHeight, before = offset.Y;
        Advance(Vector3.UnitY * (highest - Feet), out _);
        Slide(motion);
        bool landed = Advance(Vector3.UnitY * (before - offset.Y), out _);
        return !landed || GroundHeight() <= highest + Skin;
    }

    /// <summary>Follows walkable slopes at full speed over the ground, and turns along the rest. True if it met a wall.</summary>
    bool Slide(Vector3 motion)
    {
        Vector3 remaining = motion, slope = Vector3.UnitY, lastWall = Vector3.Zero;
        bool metWall = false;
        for (int i = 0; i < MostSlides; i++)
        {
            Vector3 step = remaining with { Y = MathF.Max(-Vector3.Dot(remaining, slope) / slope.Y, 0) };
            if (!Advance(step, out CastHit hit))
                break;
            remaining *= 1 - hit.Distance / step.Length();
            if (hit.Normal.Y >= walkable)
            {
                slope = hit.Normal;
                continue;
            }

            // A steep slope counts as an upright wall, or sliding along it would climb it.
            metWall = true;
            Vector3 wall = hit.Normal.Flat.Normalized;
            if (Vector3.Dot(remaining, wall) < 0)
                remaining = remaining.OnPlane(wall);
            if (hit.Normal.Y < 0)
                slope = Vector3.UnitY;
            bool cornered = Vector3.Dot(remaining, lastWall) < -Negligible || Vector3.Dot(remaining, motion) <= 0;
            if (cornered)
                break;
            lastWall = wall;
        }

        return metWall;
    }

    /// <summary>Drops until it stands, slipping off whatever is too steep to stand on.</summary>
    void Fall(float depth)
    {
        Vector3 remaining = -Vector3.UnitY * depth, lastNormal = Vector3.Zero;
        for (int i = 0; i < MostSlides && Advance(remaining, out CastHit hit); i++)
        {
            contacts |= MoverContacts.Below;
            if (hit.Normal.Y >= walkable || GroundHeight() is not null)
                return;
            remaining = (remaining * (1 - hit.Distance / remaining.Length())).OnPlane(hit.Normal);
            if (Vector3.Dot(remaining, lastNormal) < 0)
            {
                Vector3 crease = Vector3.Cross(hit.Normal, lastNormal).Normalized;
                remaining = crease * Vector3.Dot(remaining, crease);
            }

            if (remaining.Y >= 0)
                return;
            lastNormal = hit.Normal;
        }
    }

    /// <summary>Comes down on ground that is no further below than this, and otherwise stays.</summary>
    void SettleWithin(float depth)
    {
        Vector3 from = offset;
        bool stands =
            Advance(-Vector3.UnitY * depth, out CastHit hit) && (hit.Normal.Y >= walkable || GroundHeight() is not null);
        if (!stands)
            offset = from;
    }
}
