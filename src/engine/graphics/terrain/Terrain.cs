namespace Zuvan.Engine;

/// <summary>
/// Faceted ground with its trees and foliage. Its object gives the place of the grid's origin, but no turn or scale.
/// </summary>
public sealed class Terrain : Renderer
{
    /// <summary>Metres of grass and flowers from the camera. Any nearer, a petal would be larger than a house.</summary>
    const float Unseen = 0.5f, WhollySeen = 1.2f;

    static readonly GameLocal<List<Terrain>> all = new(() => []);

    /// <summary>Of the trees that are not whole, by their places in the terrain's space.</summary>
    [Transient]
    readonly Dictionary<Vector3, float> presences = [];

    public Terrain()
    {
        Material = new(Shader.Lit) { Name = "Terrain" };
        CastsShadows = false;
    }

    /// <summary>Every terrain that is running.</summary>
    public static IReadOnlyList<Terrain> All => all.Value;

    public TerrainData? Data { get; set; }

    public bool DrawsTreesAndFoliage { get; set; } = true;

    /// <summary>The share of the foliage that is drawn, in 0..1.</summary>
    public float FoliageDensity { get; set; } = 1;

    public override Bounds Bounds => InWorld(Data?.Bounds ?? default);

    /// <summary>The terrain that lies under or over a point.</summary>
    public static Terrain? At(Vector3 point)
    {
        foreach (Terrain terrain in all.Value)
        {
            if (terrain.Data is not null && terrain.Bounds is var box && box.Contains(point with { Y = box.Min.Y }))
                return terrain;
        }

        return null;
    }

    /// <summary>The world height of the ground under or over a point.</summary>
    public float HeightAt(Vector3 point)
    {
        Vector3 origin = Owner.Position;
        return origin.Y + (Data?.HeightAt(point.X - origin.X, point.Z - origin.Z) ?? 0);
    }

    /// <summary>As <see cref="Renderer.Presence"/>, for one of the trees.</summary>
    public void SetPresence(in Planting tree, float presence)
    {
        if (presence < 1)
            presences[tree.Position] = presence;
        else
            presences.Remove(tree.Position);
    }

    internal override void Submit(DrawList list)
    {
        if (Data.OrNone is not { } data)
            return;
        Placement placement = Placement.Identity.MovedBy(Owner.Position);
        foreach (TerrainTile tile in data.Tiles)
        {
            Bounds box = InWorld(tile.Bounds);
            if (list.Sight(box, CastsShadows).With(DrawTraits.Ground) is { Matters: true } sighting)
                list.Add(tile.MeshAt(list.DistanceTo(box) / list.LodBias), Materials, placement, sighting);
            if (!DrawsTreesAndFoliage)
                continue;
            foreach (PlantPatch patch in tile.Trees)
                SubmitPlants(list, patch, share: 1, areTrees: true);
            foreach (PlantPatch patch in tile.Foliage)
                SubmitPlants(list, patch, Maths.Clamp01(FoliageDensity), areTrees: false);
        }
    }

    protected override void OnEnable()
    {
        base.OnEnable();
        all.Value.Add(this);
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        all.Value.Remove(this);
    }

    void SubmitPlants(DrawList list, PlantPatch patch, float share, bool areTrees)
    {
        Bounds whole = InWorld(patch.Bounds);
        if (list.DistanceTo(whole) / list.LodBias > patch.Scatter.Reach || !list.Sight(whole, castsShadows: areTrees).Matters)
            return;

        Vector3 origin = Owner.Position;
        bool mayBePartial = presences.Count > 0 && list.HasSubject;
        foreach (var (local, bounds) in patch.Plants.AsSpan(0, Maths.RoundToInt(patch.Plants.Length * share)))
        {
            var box = new Bounds(bounds.Min + origin, bounds.Max + origin);
            float distance = list.DistanceTo(box);
            Mesh? mesh = patch.Scatter.MeshAt(distance / list.LodBias, list.LodBias);
            if (mesh is null || list.Sight(box, castsShadows: areTrees) is not { Matters: true } sighting)
                continue;
            Placement placement = local.MovedBy(origin);
            float presence = !areTrees ? Maths.InverseLerp(Unseen, WhollySeen, distance)
                : mayBePartial ? presences.GetValueOrDefault(local.Position, 1)
                : 1;
            if (presence < 1)
            {
                placement = placement with { Tint = ((Color)placement.Tint).WithAlpha(presence) };
                sighting = sighting with { Seen = sighting.Seen && presence > 0 };
            }

            list.Add(mesh, [patch.Scatter.Material], placement, sighting);
        }
    }

    Bounds InWorld(in Bounds local) => new(local.Min + Owner.Position, local.Max + Owner.Position);
}
