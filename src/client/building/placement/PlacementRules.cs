namespace Zuvan;

/// <summary>The surface that an object may stand on.</summary>
public enum BuildObjectPlacementType
{
    Terrain,
    Floor,
    TerrainOrFloor,
    Wall,
    Ceiling,
}

/// <summary>Whether an object may stand where it has been put.</summary>
public sealed class PlacementRules
{
    // Asked in every frame of a placement, of every object on the claim.
    readonly List<Collider> colliders = [];
    readonly List<Renderer> renderers = [];

    /// <summary>The yaw that faces along a normal; none unless it is that of an upright wall along an axis.</summary>
    public static float? YawAlong(Vector3 normal) =>
        normal.Near(Vector3.Back) ? 180
        : normal.Near(Vector3.Forward) ? 0
        : normal.Near(Vector3.Right) ? 90
        : normal.Near(Vector3.Left) ? -90
        : null;

    /// <summary>The box that is tested, which always holds the object's origin.</summary>
    public Bounds BoundsOf(ClaimObject placed)
    {
        renderers.Clear();
        renderers.AddRange(placed.placementMeshes);
        if (renderers.Count == 0)
            placed.Body.CollectInChildren(renderers);
        var box = new Bounds(placed.Body.Position, placed.Body.Position);
        foreach (Renderer renderer in renderers)
            box = box.Including(renderer.Bounds);
        return box;
    }

    /// <param name="surface">What the pointer is on, whose normal there is the next argument.</param>
    public bool Allow(Claim claim, ClaimObject placed, SceneObject? surface, Vector3 normal)
    {
        Bounds box = BoundsOf(placed);
        if (!claim.IsObjectFullyInsideClaim(box))
            return Refuse("Placement failed due to object not fully inside claim");
        if (surface?.Get<ClaimObject>() is { placementType: BuildObjectPlacementType.Terrain }
            && placed.placementType == BuildObjectPlacementType.Terrain)
        {
            return true;
        }

        if (ObjectionOfParent(placed, surface) is { } objection)
            return Refuse(objection);
        foreach (ClaimObject other in claim.claimObjects.Values)
        {
            if (other.Alive && other != placed && Blocks(other, box))
                return Refuse("Placement failed due to intersecting another object");
        }

        return SuitsSurface(placed.placementType, surface, normal);
    }

    static bool Refuse(string reason)
    {
        ZuvanLogger.LogDebugMessage(reason);
        return false;
    }

    static string? ObjectionOfParent(ClaimObject placed, SceneObject? surface) => surface?.Get<ClaimObject>() switch
    {
        null when !placed.requiresParent => null,
        null when surface is null => "Placement failed due to no hit object",
        null when surface.Get<ClaimObjectChild>() is null => "Placement failed due to no claimobject script on hit object",
        not null when !placed.canHaveParent => "Placement failed due to not allowed a parent",
        { allowChildren: false } => "Placement failed due to parent not allowing children",
        _ => null,
    };

    static bool SuitsSurface(BuildObjectPlacementType type, SceneObject? surface, Vector3 normal) => type switch
    {
        BuildObjectPlacementType.Terrain => surface?.Get<Terrain>() is not null,
        BuildObjectPlacementType.Floor => normal.Near(Vector3.Up),
        BuildObjectPlacementType.TerrainOrFloor => surface?.Get<Terrain>() is not null || normal.Near(Vector3.Up),
        BuildObjectPlacementType.Ceiling => normal.Near(Vector3.Down),
        _ => YawAlong(normal) is not null,
    };

    bool Blocks(ClaimObject other, Bounds box)
    {
        List<Collider> volumes = other.blockingCollisionVolumes;
        if (volumes.Count == 0)
        {
            colliders.Clear();
            other.Owner.CollectInChildren(volumes = colliders);
        }

        foreach (Collider volume in volumes)
        {
            if (volume.Alive && volume.Bounds.Overlaps(box))
                return true;
        }

        return false;
    }
}
