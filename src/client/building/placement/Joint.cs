namespace Zuvan;

/// <summary>A place on a foundation that draws the piece in hand to itself.</summary>
/// <param name="Normal">Of the surface there.</param>
/// <param name="Yaw">Away from the foundation; none where a piece may face as it likes.</param>
/// <param name="Distance">From the pointer, over the ground.</param>
/// <param name="IsTaken">Another foundation lies there.</param>
readonly record struct Joint(
    ClaimObject Foundation, Vector3 Point, Vector3 Normal, float? Yaw, float Distance, bool IsTaken = false)
{
    /// <summary>How far from a foundation the pointer may be, and how much further than the nearest another place.</summary>
    const float Reach = 1;

    static readonly Vector3[] sides = [Vector3.Forward, Vector3.Right, Vector3.Back, Vector3.Left];

    /// <summary>Those that the pointer may mean, the nearest first.</summary>
    public static List<Joint> Near(Vector3 pointer, ClaimObject placed, Claim claim)
    {
        PieceJoint kind = KindOf(placed);
        if (kind == PieceJoint.None)
            return [];
        List<ClaimObject> foundations =
            [.. claim.claimObjects.Values.Where(other => other.Alive && other != placed && KindOf(other) == PieceJoint.Side)];
        List<Joint> joints =
            [.. foundations.SelectMany(each => On(each, kind, pointer, foundations)).OrderBy(joint => joint.Distance)];
        return joints.FindAll(joint => joint.Distance <= joints[0].Distance + Reach);
    }

    static PieceJoint KindOf(ClaimObject built) => built.Body.Get<BuildPiece>()?.joint ?? PieceJoint.None;

    static IEnumerable<Joint> On(ClaimObject foundation, PieceJoint kind, Vector3 pointer, List<ClaimObject> foundations)
    {
        Bounds box = WorldBuilderInterface.GetSizeOfBase(foundation.Body);
        Vector3 middle = box.Center with { Y = box.Max.Y }, level = pointer with { Y = box.Max.Y };
        Vector3 inside = box.ClosestPoint(level);
        float outside = Vector3.Distance(level, inside);
        if (outside > Reach)
            return [];
        return kind == PieceJoint.Middle ? [new(foundation, middle, Vector3.Up, null, outside)] : sides.Select(At);

        Joint At(Vector3 side)
        {
            Vector3 edge = middle + side * box.HalfSize;
            float distance = Vector3.Distance(level, inside + side * Vector3.Dot(edge - inside, side));
            return kind == PieceJoint.Edge
                ? new(foundation, edge, Vector3.Up, PlacementRules.YawAlong(side), distance)
                : new(foundation, edge, side, null, distance, IsTaken(box.Center + side * box.Size));
        }

        // The room is a little smaller than a foundation, because boxes that touch count as overlapping.
        bool IsTaken(Vector3 center)
        {
            var room = Bounds.Around(center, box.Size * 0.9f);
            return foundations.Exists(other => room.Overlaps(WorldBuilderInterface.GetSizeOfBase(other.Body)));
        }
    }
}
