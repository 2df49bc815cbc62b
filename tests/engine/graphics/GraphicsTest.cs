/*
 * Gives the graphics tests a camera, a shared material and helpers that place squares and read
 * back what the camera would draw.
 */
namespace Zuvan.Engine.Tests;

/// <summary>A camera at the origin that faces +Z, and what it would draw.</summary>
public abstract class GraphicsTest : GameTest
{
    readonly DrawList list = new();

    protected GraphicsTest() => Eye = Spawn<Camera>();

    protected Camera Eye { get; }

    protected Material Paint { get; } = new(Shader.Lit) { Name = "Paint" };

    protected static Draw[] All(DrawSequence draws) => [.. Enumerable.Range(0, draws.Count).Select(i => draws[i])];

    protected static Vector3 PlaceOf(Draw draw) => draw.Placement.Position;

    /// <summary>
    /// Returns the same list each time, filled anew, so read what you need before collecting again.
    /// </summary>
    protected DrawList Collect()
    {
        list.Collect(Eye);
        return list;
    }

    protected MeshRenderer Square(Vector3 place, Material? material = null) =>
        SceneObject.Create("Square").At(place)
            .Add<MeshRenderer>(square =>
            {
                square.Mesh = Mesh.Quad;
                // Squares without a material of their own share Paint itself, not copies, which
                // lets them form one batch.
                square.Material = material ?? Paint;
            });
}
