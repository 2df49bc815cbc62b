namespace Zuvan.Engine;

/// <summary>The ground of a terrain, solid from above, without its trees. Like the terrain, it takes no turn or scale.</summary>
public sealed class TerrainCollider : Collider
{
    /// <summary>When none is given, that of the <see cref="Terrain"/> on the same object.</summary>
    public TerrainData? Data
    {
        get => field ?? Get<Terrain>()?.Data;
        set => Change(ref field, value);
    }

    private protected override float CastStride => 2 * (Data?.CellSize ?? 1);

    internal override void CollectSolids(Bounds region, List<Solid> found)
    {
        if (Data is not { } data)
            return;
        Vector3 origin = Owner.Position, min = region.Min - origin, max = region.Max - origin;
        int firstX = Math.Max(Cell(min.X), 0), lastX = Math.Min(Cell(max.X), data.CellsX - 1);
        int firstZ = Math.Max(Cell(min.Z), 0), lastZ = Math.Min(Cell(max.Z), data.CellsZ - 1);
        for (int z = firstZ; z <= lastZ; z++)
        {
            for (int x = firstX; x <= lastX; x++)
            {
                Vector3 near = origin + data.Corner(x, z), far = origin + data.Corner(x + 1, z + 1);

                // A region wholly on one side of the cell's diagonal needs only that side's triangle.
                float diagonal = (x - z) * data.CellSize;
                if (min.X - max.Z <= diagonal)
                    Add(near, origin + data.Corner(x, z + 1), far);
                if (max.X - min.Z >= diagonal)
                    Add(far, origin + data.Corner(x + 1, z), near);
            }
        }

        int Cell(float metres) => Maths.FloorToInt(metres / data.CellSize);

        void Add(Vector3 a, Vector3 b, Vector3 c)
        {
            if (MathF.Max(a.Y, MathF.Max(b.Y, c.Y)) >= region.Min.Y && MathF.Min(a.Y, MathF.Min(b.Y, c.Y)) <= region.Max.Y)
                found.Add(new(this, Triangle.Of(a, b, c)));
        }
    }

    private protected override Solid MeasureVolume()
    {
        Bounds local = Data?.Bounds ?? default;
        return new(this, new OrientedBox(Owner.Position + local.Center, local.HalfSize, Quaternion.Identity));
    }
}
