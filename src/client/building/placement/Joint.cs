namespace Zuvan;

/// <summary>Where a piece belongs on the foundations round the pointer.</summary>
public enum PieceJoint
{
    /// <summary>Wherever the grid puts it.</summary>
    None,

    /// <summary>Along an edge.</summary>
    Edge,

    /// <summary>Over the whole of one.</summary>
    Middle,

    /// <summary>Against the side of another: it is a foundation itself.</summary>
    Side,
}

/// <summary>A place on a foundation that draws the pointer to itself.</summary>
/// <param name="Normal">Of the surface there.</param>
/// <param name="Yaw">Away from the foundation; none where a piece may face as it likes.</param>
/// <param name="IsTaken">Another foundation lies there.</param>
readonly record struct Joint(ClaimObject Foundation, Vector3 Point, Vector3 Normal, float? Yaw, float Distance, bool IsTaken)
{
    const float Reach = 1;

    static readonly Vector3[] sides = [Vector3.Forward, Vector3.Right, Vector3.Back, Vector3.Left];

    /// <summary>Those that the pointer is at or near, the nearest first.</summary>
    public static List<Joint> Near(Vector3 pointer, ClaimObject placed, Claim claim)
    {
        PieceJoint kind = KindOf(placed);
        if (kind == PieceJoint.None)
            return [];
        List<ClaimObject> foundations =
            [.. claim.claimObjects.Values.Where(other => other.Alive && other != placed && KindOf(other) == PieceJoint.Side)];
        return
        [
            .. foundations.SelectMany(foundation => On(foundation, kind, pointer, foundations))
                .OrderBy(joint => joint.IsTaken).ThenBy(joint => joint.Distance),
        ];
    }

    static PieceJoint KindOf(ClaimObject built) => built.Body.Get<BuildPiece>()?.joint ?? PieceJoint.None;

    static IEnumerable<Joint> On(ClaimObject foundation, PieceJoint kind, Vector3 pointer, List<ClaimObject> foundations)
    {
        Bounds box = WorldBuilderInterface.GetSizeOfBase(foundation.Body);
        Vector3 middle = box.Center with { Y = box.Max.Y }, level = pointer with { Y = box.Max.Y };
        Vector3 inside = box.ClosestPoint(level);
        if (kind == PieceJoint.Middle)
        {
            if (Vector3.Distance(level, inside) is var distance and <= Reach)
                yield return new(foundation, middle, Vector3.Up, null, distance, IsTaken: false);
            yield break;
        }

        foreach (Vector3 side in sides)
        {
            Vector3 edge = middle + side * box.HalfSize;
            float distance = Vector3.Distance(level, inside + side * Vector3.Dot(edge - inside, side));
            if (kind == PieceJoint.Edge && distance <= Reach)
            {
                yield return new(foundation, edge, Vector3.Up, PlacementRules.YawAlong(side), distance, IsTaken: false);
            }
            else if (kind == PieceJoint.Side && (distance <= Reach || inside == level))
            {
                Vector3 beyond = middle + side * box.Size;
                bool isTaken = foundations.Exists(other =>
                    Vector3.Distance(other.Body.Position.Flat, beyond.Flat) < box.HalfSize.X);
                yield return new(foundation, edge, side, null, distance, isTaken);
            }
        }
    }
}
