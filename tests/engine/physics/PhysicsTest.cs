namespace Zuvan.Engine.Tests;

/// <summary>Shapes to build small scenes from.</summary>
public abstract class PhysicsTest : GameTest
{
    /// <summary>A unit cube around the origin.</summary>
    protected static readonly Mesh Cube = new()
    {
        Positions = [.. Enumerable.Range(0, 8).Select(i => new Vector3(i & 1, i >> 1 & 1, i >> 2) - new Vector3(0.5f))],
        Indices = [0, 2, 3, 0, 3, 1, 5, 7, 6, 5, 6, 4, 4, 6, 2, 4, 2, 0, 1, 3, 7, 1, 7, 5, 2, 6, 7, 2, 7, 3, 4, 0, 1, 4, 1, 5],
    };

    protected static T Place<T>(Vector3 position, Action<T>? setUp = null)
        where T : Component, new() => SceneObject.Create(typeof(T).Name).At(position).Add(setUp);

    /// <summary>The same block as a box or as a mesh.</summary>
    protected static Collider Block(Vector3 center, Vector3 size, Vector3 angles = default, bool asMesh = false)
    {
        Collider block = asMesh ? Place<MeshCollider>(center, mesh => mesh.Mesh = Cube) : Place<BoxCollider>(center);
        block.Owner.LocalScale = size;
        block.Owner.Angles = angles;
        return block;
    }

    protected static Collider Floor() => Block(new(0, -0.5f, 0), new(200, 1, 200));

    /// <summary>Ground from 0 to 64 along X and Z.</summary>
    protected static TerrainData Hills(Func<float, float, float> height) =>
        Place<TerrainCollider>(default, ground => ground.Data = new(32, 32, 2, TerrainData.Sample(32, 32, 2, height))).Data!;
}
