/*
 * Splits a terrain's grid into square tiles, each with meshes at several levels of detail and the
 * plants that stand on it. Cut makes all the tiles and sorts the plantings into a PlantPatch per
 * tile and kind. The constructor measures how far each coarser grid strays from the true heights,
 * and from that sets the distance at which the level takes over. MeshAt picks a level by distance,
 * and its mesh is built only when first asked for.
 */
namespace Zuvan.Engine;

/// <summary>A square of terrain that is culled as one, and drawn coarser from far away.</summary>
sealed class TerrainTile
{
    const int Cells = 16;

    /// <summary>A coarser level is used from this many of its cells away, and this many times its error in height.</summary>
    const float CellsAway = 25, ErrorsAway = 200;

    /// <summary>
    /// Cells of the full grid per drawn cell, finest first; MeshAt relies on this order.
    /// </summary>
    static readonly int[] steps = [1, 2, 4];

    readonly TerrainData data;
    readonly int firstX, firstZ, lastX, lastZ;
    /// <summary>
    /// From is the distance past which a level may replace the one before it.
    /// </summary>
    readonly (Lazy<Mesh> Mesh, float From)[] levels;

    TerrainTile(TerrainData data, int column, int row)
    {
        this.data = data;
        (firstX, firstZ) = (column * Cells, row * Cells);
        (lastX, lastZ) = (Math.Min(firstX + Cells, data.CellsX), Math.Min(firstZ + Cells, data.CellsZ));
        Vector3 start = data.Corner(firstX, firstZ);
        // Covers each full-detail corner, shared edges included, so coarser levels, which use some
        // of the same corners, fit too. Skirts and plants are not counted.
        Bounds = Corners(1, includeLast: true)
            .Aggregate(new Bounds(start, start), (box, at) => box.Including(data.Corner(at.X, at.Z)));

        float[] errors = Array.ConvertAll(steps, ErrorOf);
        // The larger limit wins. With 1 m cells, step 2 starts past 50 m, but an error of 0.5 m
        // pushes that out to 100 m. The skirt is twice the worst error of any level, so it is
        // equally deep on all of them.
        levels = [.. steps.Select((step, i) => (
            new Lazy<Mesh>(() => Build(step, skirt: 2 * errors.Max())),
            MathF.Max(step * data.CellSize * CellsAway, errors[i] * ErrorsAway)))];
    }

    public Bounds Bounds { get; }
    public PlantPatch[] Trees { get; private set; } = [];
    public PlantPatch[] Foliage { get; private set; } = [];

    public static TerrainTile[] Cut(TerrainData data)
    {
        // Rounds up, so 40 cells make 3 columns, the last only 8 cells wide.
        int columns = (data.CellsX + Cells - 1) / Cells, rows = (data.CellsZ + Cells - 1) / Cells;
        ILookup<int, PlantPatch> trees = Patches(data.Trees), foliage = Patches(data.Foliage);
        return [.. Enumerable.Range(0, columns * rows).Select(i =>
            new TerrainTile(data, i % columns, i / columns) { Trees = [.. trees[i]], Foliage = [.. foliage[i]] })];

        ILookup<int, PlantPatch> Patches(IEnumerable<Scatter> scatters) => scatters
            .SelectMany(scatter => scatter.Plantings.GroupBy(
                TileOf, (tile, plants) => (tile, patch: new PlantPatch(scatter, plants))))
            .ToLookup(entry => entry.tile, entry => entry.patch);

        int TileOf(Planting plant) => Place(plant.Position.Z, rows) * columns + Place(plant.Position.X, columns);

        // Plants beyond the grid go to the nearest edge tile instead of being lost.
        int Place(float metres, int count) => Math.Clamp((int)(metres / (Cells * data.CellSize)), 0, count - 1);
    }

    public Mesh MeshAt(float distance)
    {
        int level = 0;
        // Stops at the first level that is still too near, even if a later one would qualify. The
        // finest level's own From is never tested.
        while (level + 1 < levels.Length && distance > levels[level + 1].From)
            level++;
        return levels[level].Mesh.Value;
    }

    /// <summary>
    /// Without the last row and column, each result is the starting corner of one cell; with them,
    /// the tile's far edges are covered as well.
    /// </summary>
    IEnumerable<(int X, int Z)> Corners(int step, bool includeLast = false)
    {
        int extra = includeLast ? 1 : 0;
        for (int z = firstZ; z < lastZ + extra; z += step)
        {
            for (int x = firstX; x < lastX + extra; x += step)
                yield return (x, z);
        }
    }

    /// <summary>The furthest that a corner lies above or below the ground drawn with cells of that many steps.</summary>
    float ErrorOf(int step) => Corners(1, includeLast: true).Max(at =>
    {
        // Finds the coarse cell around the corner, counting from the tile's own first corner as
        // Build does.
        int x0 = at.X - (at.X - firstX) % step, z0 = at.Z - (at.Z - firstZ) % step;
        int x1 = Math.Min(x0 + step, lastX), z1 = Math.Min(z0 + step, lastZ);
        float u = Maths.InverseLerp(x0, x1, at.X), v = Maths.InverseLerp(z0, z1, at.Z);
        float side = (u >= v ? data.Corner(x1, z0) : data.Corner(x0, z1)).Y;
        // Weights of the three corners of the drawn triangle, which sum to 1. At u = 0.75 and v =
        // 0.25, the near corner counts 0.25, the side 0.5 and the far one 0.25.
        float drawn = data.Corner(x0, z0).Y * (1 - MathF.Max(u, v)) + side * MathF.Abs(u - v) +
            data.Corner(x1, z1).Y * MathF.Min(u, v);
        return MathF.Abs(drawn - data.Corner(at.X, at.Z).Y);
    });

    /// <param name="skirt">How far the edges hang down, to close the cracks against a neighbour of another level.</param>
    Mesh Build(int step, float skirt)
    {
        List<(Vector3 Position, Vector3 Normal, Color32 Color)> vertices = [];
        List<int> indices = [];
        foreach (var (x0, z0) in Corners(step))
        {
            // The last cell is cut short where the step does not divide the tile: 5 cells at step
            // 4 give 0..4 and 4..5.
            int x1 = Math.Min(x0 + step, lastX), z1 = Math.Min(z0 + step, lastZ);
            // Both triangles wind so that their normals point up, and they share the diagonal that
            // TerrainData.HeightAt assumes. The skirt calls below depend on this order of corners.
            int left = AddFacet((x0, z0), (x0, z1), (x1, z1)), right = AddFacet((x1, z1), (x1, z0), (x0, z0));
            AddSkirt(x0 == firstX, left, left + 1);
            AddSkirt(z1 == lastZ, left + 1, left + 2);
            AddSkirt(x1 == lastX, right, right + 1);
            AddSkirt(z0 == firstZ, right + 1, right + 2);
        }

        return new()
        {
            Name = $"{data.Name} {firstX},{firstZ}",
            Positions = [.. vertices.Select(vertex => vertex.Position)],
            Normals = [.. vertices.Select(vertex => vertex.Normal)],
            Colors = [.. vertices.Select(vertex => vertex.Color)],
            Uvs = [.. vertices.Select(vertex => new Vector2(vertex.Position.X, vertex.Position.Z))],
            Indices = [.. indices],
        };

        int AddFacet(params ReadOnlySpan<(int X, int Z)> corners)
        {
            Vector3 a = data.Corner(corners[0].X, corners[0].Z), b = data.Corner(corners[1].X, corners[1].Z);
            Vector3 c = data.Corner(corners[2].X, corners[2].Z);
            // Corners are not shared between facets, because each facet has its own flat normal
            // and shade.
            Vector3 normal = Vector3.Cross(b - a, c - a).Normalized;
            float shade = data.Shade((a + b + c) / 3);
            foreach (var (x, z) in corners)
            {
                indices.Add(vertices.Count);
                vertices.Add((data.Corner(x, z), normal, ((Color)data.ColorOf(x, z)).Shaded(shade)));
            }

            return vertices.Count - corners.Length;
        }

        void AddSkirt(bool onEdge, int from, int to)
        {
            // A tile whose levels all match the true heights has a skirt of 0 and needs none.
            if (!onEdge || skirt == 0)
                return;
            int below = vertices.Count;
            // The copies keep the facet's normal and colour, so the skirt is lit like the ground
            // above it.
            vertices.Add(vertices[from] with { Position = vertices[from].Position + Vector3.Down * skirt });
            vertices.Add(vertices[to] with { Position = vertices[to].Position + Vector3.Down * skirt });
            // Wound to face outwards from the tile, given that from and to follow the facet's own
            // order.
            indices.AddRange(to, from, below, to, below, below + 1);
        }
    }
}

/// <summary>The plants of one kind on one tile.</summary>
sealed class PlantPatch
{
    public PlantPatch(Scatter scatter, IEnumerable<Planting> plantings)
    {
        Scatter = scatter;
        // One mesh's box serves for culling at every level: the fullest if there is one, otherwise
        // the nearest.
        Bounds shape = (scatter.Fullest ?? scatter.Levels[0].Mesh).Bounds;
        Plants = [.. plantings.Select(plant => (Placement.At(plant.Matrix, plant.Tint), shape.Transformed(plant.Matrix)))];
        // Shuffled, so that the first so many are spread evenly over the tile.
        new Random(Plants.Length).Shuffle(Plants);
        // Without a seed value, Aggregate throws on an empty sequence; Cut's grouping only yields
        // patches with at least one plant.
        Bounds = Plants.Select(plant => plant.Bounds).Aggregate((a, b) => a.Including(b));
    }

    public Scatter Scatter { get; }
    public (Placement Placement, Bounds Bounds)[] Plants { get; }
    public Bounds Bounds { get; }
}
