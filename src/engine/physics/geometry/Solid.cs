using System.Runtime.InteropServices;

namespace Zuvan.Engine;

/// <summary>A convex piece of a collider, in world space: a capsule, a box or one triangle. Every query ends in these.</summary>
readonly struct Solid
{
    const float Arrived = 1e-4f;
    const int MostAdvances = 24;

    /// <summary>A sweep that closes in more slowly than this runs along the surface rather than into it.</summary>
    const float Grazing = 0.02f;

    readonly Kind kind;
    readonly Shape shape;

    public Solid(Collider collider, in Capsule capsule)
    {
        Collider = collider;
        kind = Kind.Capsule;
        shape.Capsule = capsule;
    }

    public Solid(Collider collider, in OrientedBox box)
    {
        Collider = collider;
        kind = Kind.Box;
        shape.Box = box;
    }

    public Solid(Collider collider, in Triangle face)
    {
        Collider = collider;
        kind = Kind.Face;
        shape.Face = face;
    }

    enum Kind
    {
        Capsule,
        Box,
        Face,
    }

    public Collider Collider { get; }

    public Bounds Bounds => kind switch
    {
        Kind.Capsule => shape.Capsule.Bounds,
        Kind.Box => shape.Box.Bounds,
        _ => new Bounds(shape.Face.A, shape.Face.A).Including(shape.Face.B).Including(shape.Face.C),
    };

    public Contact ContactWith(in Capsule capsule) => kind switch
    {
        Kind.Capsule => BetweenCapsules(shape.Capsule, capsule),
        Kind.Box => shape.Box.ContactWith(capsule),
        _ => shape.Face.ContactWith(capsule),
    };

    /// <summary>
    /// Whether the capsule is within <paramref name="reach"/> of a side that blocks. A triangle's back does not.
    /// </summary>
    public bool IsNear(in Capsule capsule, float reach, out Contact contact)
    {
        contact = default;
        if (kind == Kind.Face && GapToPlane(capsule) > reach)
            return false;
        contact = ContactWith(capsule);
        return contact.Gap <= reach && Blocks(contact);
    }

    /// <summary>How level the surface is at a contact: at an edge, the more level of the faces that meet there.</summary>
    public float LevelnessAt(in Contact contact) => MathF.Max(contact.Normal.Y, kind switch
    {
        Kind.Box => shape.Box.FlattestFaceAt(contact.Point),
        Kind.Face => shape.Face.Normal.Y,
        _ => -1,
    });

    /// <summary>At most one of the two may be a triangle.</summary>
    public bool Overlaps(in Solid other) => (kind, other.kind) switch
    {
        (Kind.Capsule, _) => other.ContactWith(shape.Capsule).Gap <= 0,
        (Kind.Box, Kind.Box) => shape.Box.Overlaps(other.shape.Box),
        (Kind.Box, Kind.Face) => shape.Box.Overlaps(other.shape.Face),
        (Kind.Face, Kind.Face) => throw new InvalidOperationException("Neither solid has a volume."),
        _ => other.Overlaps(this),
    };

    /// <summary>Casts a sphere, or with no radius a ray, that starts outside.</summary>
    public bool Cast(Vector3 origin, Vector3 direction, float radius, float length, out CastHit hit)
    {
        if (radius > 0 || kind == Kind.Capsule)
            return Sweep(Capsule.Sphere(origin, radius), direction, length, clearance: 0, out hit);
        Vector3 normal = shape.Face.Normal;
        float distance = kind == Kind.Box
            ? shape.Box.Raycast(origin, direction, out normal)
            : shape.Face.Raycast(origin, direction);
        hit = new(Collider, origin + direction * distance, normal, distance);
        return distance <= length && float.IsFinite(distance);
    }

    /// <summary>How far a capsule gets along a unit direction before it is only <paramref name="clearance"/> away.</summary>
    public bool Sweep(in Capsule capsule, Vector3 direction, float length, float clearance, out CastHit hit)
    {
        hit = default;
        if (kind == Kind.Face && MathF.Min(GapToPlane(capsule), GapToPlane(capsule.Moved(direction * length))) > clearance)
            return false;

        // The gap between convex shapes never shrinks faster than it does now, so advancing by it cannot overshoot.
        float distance = 0;
        for (int advances = 0; ; advances++)
        {
            Contact contact = ContactWith(capsule.Moved(direction * distance));
            float closing = -Vector3.Dot(contact.Normal, direction), room = contact.Gap - clearance;
            float roomAtEnd = room - closing * (length - distance);
            if (closing <= 0 || roomAtEnd > (closing < Grazing ? -clearance / 2 : 0))
                return false;
            if (room <= Arrived || advances == MostAdvances)
            {
                hit = new(Collider, contact.Point, contact.Normal, distance);
                return Blocks(contact);
            }

            distance += room / closing;
        }
    }

    static Contact BetweenCapsules(in Capsule own, in Capsule other)
    {
        var (onOwn, onOther) = Closest.BetweenSegments(own.From, own.To, other.From, other.To);
        Vector3 apart = onOther - onOwn, normal = apart.IsNearZero ? Vector3.UnitX : Vector3.Normalize(apart);
        return new(onOwn + normal * own.Radius, normal, apart.Length() - own.Radius - other.Radius);
    }

    bool Blocks(in Contact contact) => kind != Kind.Face || Vector3.Dot(contact.Normal, shape.Face.Normal) > -Grazing;

    float GapToPlane(in Capsule capsule) =>
        MathF.Min(shape.Face.HeightOf(capsule.From), shape.Face.HeightOf(capsule.To)) - capsule.Radius;

    [StructLayout(LayoutKind.Explicit)]
    struct Shape
    {
        [FieldOffset(0)]
        public Capsule Capsule;

        [FieldOffset(0)]
        public OrientedBox Box;

        [FieldOffset(0)]
        public Triangle Face;
    }
}
