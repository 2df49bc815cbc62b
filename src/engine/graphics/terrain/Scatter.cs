namespace Zuvan.Engine;

/// <summary>A mesh that is drawn out to a distance, in metres at a level-of-detail bias of 1.</summary>
public readonly record struct MeshLevel(Mesh Mesh, float Distance = float.PositiveInfinity);

/// <summary>Where one plant stands, in the terrain's space.</summary>
public readonly record struct Planting(Vector3 Position, float Yaw = 0, float Scale = 1)
{
    public Color32 Tint { get; init; } = Color.White;

    /// <summary>From the plant's own space to the terrain's.</summary>
    public Matrix4x4 Matrix =>
        Matrix4x4.CreateScale(Scale) * Matrix4x4.CreateRotationY(Yaw * Maths.DegToRad) * Matrix4x4.CreateTranslation(Position);
}

/// <summary>Many copies of one plant.</summary>
/// <param name="Levels">Nearest first; past the last, the plant is not drawn.</param>
[Shared]
public sealed record Scatter(Material Material, MeshLevel[] Levels, IReadOnlyList<Planting> Plantings)
{
    /// <summary>Takes the nearest mesh's place over half its distance, where the level-of-detail bias is 1 or more.</summary>
    public Mesh? Fullest { get; init; }

    /// <summary>How far the plant is drawn.</summary>
    internal float Reach => Levels[^1].Distance;

    internal Mesh? MeshAt(float distance, float bias)
    {
        if (Fullest is not null && bias >= 1 && distance <= Levels[0].Distance / 2)
            return Fullest;
        foreach (MeshLevel level in Levels)
        {
            if (distance <= level.Distance)
                return level.Mesh;
        }

        return null;
    }
}
