namespace Zuvan.Engine;

/// <summary>
/// A grid of heights with what grows on it, which never changes once made. It runs from its origin towards +X and +Z, and
/// each cell is split along the diagonal from (x, z) to (x + 1, z + 1).
/// </summary>
public sealed class TerrainData : Asset
{
    readonly float[] heights;
    readonly Lazy<TerrainTile[]> tiles;

    /// <param name="heights">One for each corner of a cell: row after row along +X, the rows following along +Z.</param>
    public TerrainData(int cellsX, int cellsZ, float cellSize, float[] heights)
    {
        if (cellsX < 1 || cellsZ < 1 || !(cellSize > 0) || heights.Length != (cellsX + 1) * (cellsZ + 1))
            throw new ArgumentException($"{heights.Length} heights do not fit {cellsX} by {cellsZ} cells of {cellSize} m.");
        CellsX = cellsX;
        CellsZ = cellsZ;
        CellSize = cellSize;
        this.heights = heights;
        Bounds = new(new(0, heights.Min(), 0), new(cellsX * cellSize, heights.Max(), cellsZ * cellSize));
        tiles = new(() => TerrainTile.Cut(this));
    }

    public int CellsX { get; }
    public int CellsZ { get; }
    public float CellSize { get; }

    /// <summary>Around the ground alone.</summary>
    public Bounds Bounds { get; }

    /// <summary>In the order of the heights; empty for white.</summary>
    public Color32[] Colors { get; init; } = [];

    /// <summary>How bright the facet around a point is, where 1 leaves its colours as they are.</summary>
    public Func<Vector3, float> Shade { get; init; } = _ => 1;

    /// <summary>They cast shadows.</summary>
    public IReadOnlyList<Scatter> Trees { get; init; } = [];

    /// <summary>Grass and flowers, which cast no shadows and thin out with the terrain's foliage density.</summary>
    public IReadOnlyList<Scatter> Foliage { get; init; } = [];

    internal TerrainTile[] Tiles => tiles.Value;

    /// <summary>Cuts the tiles now, on any thread, rather than when the terrain is first drawn.</summary>
    public void Prepare() => _ = tiles.Value;

    /// <summary>A value for each corner, in the order of the heights, from the corner's X and Z in metres.</summary>
    public static T[] Sample<T>(int cellsX, int cellsZ, float cellSize, Func<float, float, T> at) =>
        [.. Enumerable.Range(0, (cellsX + 1) * (cellsZ + 1))
            .Select(i => at(i % (cellsX + 1) * cellSize, i / (cellsX + 1) * cellSize))];

    /// <summary>The place of a corner of the grid.</summary>
    public Vector3 Corner(int x, int z) => new(x * CellSize, heights[IndexOf(x, z)], z * CellSize);

    /// <summary>The height of the very triangle that is drawn there. Past an edge, that of the edge.</summary>
    public float HeightAt(float x, float z)
    {
        var (origin, slope) = TriangleAt(ref x, ref z);
        return origin.Y + slope.X * (x - origin.X) + slope.Y * (z - origin.Z);
    }

    internal Color32 ColorOf(int x, int z) => Colors.Length == 0 ? Color.White : Colors[IndexOf(x, z)];

    int IndexOf(int x, int z) => z * (CellsX + 1) + x;

    (Vector3 Origin, Vector2 Slope) TriangleAt(ref float x, ref float z)
    {
        (x, z) = (Math.Clamp(x, 0, Bounds.Max.X), Math.Clamp(z, 0, Bounds.Max.Z));
        int column = Math.Min((int)(x / CellSize), CellsX - 1), row = Math.Min((int)(z / CellSize), CellsZ - 1);
        Vector3 near = Corner(column, row);
        float far = Corner(column + 1, row + 1).Y;
        if (x - near.X >= z - near.Z)
        {
            float right = Corner(column + 1, row).Y;
            return (near, new Vector2(right - near.Y, far - right) / CellSize);
        }

        float left = Corner(column, row + 1).Y;
        return (near, new Vector2(far - left, left - near.Y) / CellSize);
    }
}
