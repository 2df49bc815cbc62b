using System.Runtime.InteropServices;

namespace Zuvan.Engine;

// The solids around the mover are gathered once, and again only if the move leaves the region that they came from.
sealed partial class Walker
{
    const float GroundReach = 2 * Skin;
    const int MostPushes = 4;

    readonly List<Solid> solids = [];
    Bounds gathered;

    void Gather(Bounds region)
    {
        // Room for the usual climbing, settling and sliding.
        var room = new Vector3(0.1f, mover.StepHeight + 0.3f, 0.1f);
        gathered = new(region.Min - room, region.Max + room);
        solids.Clear();
        foreach (Collider other in world.Near(gathered, mover.InCrowd ? ColliderKinds.Obstacles : LayerMask.All))
        {
            if (other != mover && !other.IsTrigger && !mover.Ignores(other) && !other.Owner.IsWithin(mover.Owner))
                other.CollectSolids(gathered, solids);
        }
    }

    ReadOnlySpan<Solid> SolidsIn(Bounds region)
    {
        region = region.Grown(GroundReach);
        if (!gathered.Contains(region.Min) || !gathered.Contains(region.Max))
            Gather(region);
        return CollectionsMarshal.AsSpan(solids);
    }

    /// <summary>Moves in a straight line. True if something stopped it on the way.</summary>
    bool Advance(Vector3 motion, out CastHit hit)
    {
        hit = default;
        float length = motion.Length();
        if (length < Negligible)
            return false;
        Capsule body = Body;
        Vector3 direction = motion / length;
        foreach (ref readonly Solid solid in SolidsIn(body.Bounds.Including(body.Moved(motion).Bounds)))
        {
            if (!solid.Sweep(body, direction, length, Skin, out CastHit found))
                continue;
            hit = found;
            lastHit = found;
            length = found.Distance;
            if (length == 0)
                break;
        }

        offset += direction * length;
        return hit.Collider is not null;
    }

    /// <summary>The height of the highest point that the mover stands on; the edge of a level step counts.</summary>
    float? GroundHeight()
    {
        const float Underfoot = 0.05f;
        Capsule body = Body;
        float? highest = null;
        foreach (ref readonly Solid solid in SolidsIn(body.Bounds))
        {
            if (!solid.IsNear(body, GroundReach, out Contact contact) || contact.Normal.Y < Underfoot)
                continue;
            bool stands = contact.Normal.Y >= walkable ||
                (contact.Point.Y <= Feet + mover.StepHeight + GroundReach && solid.LevelnessAt(contact) >= walkable);
            if (stands && !(highest > contact.Point.Y))
                highest = contact.Point.Y;
        }

        return highest;
    }

    /// <summary>Frees a mover that was placed in something, or that something moved into.</summary>
    void LeaveOverlaps()
    {
        for (int i = 0; i < MostPushes; i++)
        {
            Capsule body = Body;
            var deepest = new Contact(default, default, Skin * 0.75f);
            foreach (ref readonly Solid solid in SolidsIn(body.Bounds))
            {
                if (solid.IsNear(body, deepest.Gap, out Contact contact))
                    deepest = contact;
            }

            if (deepest.Normal == Vector3.Zero)
                return;

            // Straight up out of the ground, so that a figure placed on a slope keeps its place on the map.
            Vector3 way = deepest.Normal.Y >= walkable ? Vector3.UnitY / deepest.Normal.Y : deepest.Normal;
            offset += way * (Skin - deepest.Gap);
        }
    }
}
