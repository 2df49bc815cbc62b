/*
 * Puts geometry on the card, either once for a mesh asset or again and again for a stream of
 * triangles. Both kinds record their buffers and vertex layout in a vertex array, so that binding
 * it is enough to use them. That array has to be bound before any index buffer or attribute is set
 * up, because OpenGL records these in whichever array is bound.
 */
using System.Runtime.CompilerServices;
using Silk.NET.OpenGL;

namespace Zuvan.Desktop;

/// <summary>A mesh on the card.</summary>
sealed class GpuMesh : IDisposable
{
    readonly GL gl;
    readonly uint vertexArray;
    readonly List<GpuBuffer> buffers = [];

    public GpuMesh(GL gl, Mesh mesh)
    {
        this.gl = gl;
        Preparations.SoFar.Meshes++;
        gl.BindVertexArray(vertexArray = gl.GenVertexArray());
        // The silhouette's indices follow the mesh's own in one buffer, so they start at
        // mesh.Indices.Length and use the same vertices. Without a silhouette nothing is added.
        Send<int>(BufferTargetARB.ElementArrayBuffer, [.. mesh.Indices, .. mesh.Silhouette?.Indices ?? []]);
        SendVertices(mesh);
        if (mesh.Skin is { } skin)
            SendWeights(mesh, skin);
        // These inputs advance once an instance, not once a vertex. The loop relies on the enum
        // keeping them together, with no input for each vertex between PlacementX and Tint.
        for (var input = VertexInput.PlacementX; input <= VertexInput.Tint; input++)
            gl.VertexAttribDivisor((uint)input, 1);
    }

    public void Bind() => gl.BindVertexArray(vertexArray);

    public void Dispose()
    {
        gl.DeleteVertexArray(vertexArray);
        buffers.ForEach(buffer => buffer.Dispose());
    }

    /// <summary>Heaviest first, so that a shader may stop early, and numbered as in the skin.</summary>
    static BoneWeights Prepared(BoneWeights source, MeshSkin skin)
    {
        Span<float> lightness = stackalloc float[BoneWeights.MostBones];
        Span<byte> bones = stackalloc byte[BoneWeights.MostBones];
        for (int i = 0; i < bones.Length; i++)
        {
            // Turns the mesh's bone number into its place in skin.Bones, which must be sorted for
            // the search and short enough for a place to fit a byte. A bone that is not listed, or
            // has no weight, becomes bone 0 with weight 0.
            int place = Array.BinarySearch(skin.Bones, source[i].Bone);
            (bones[i], lightness[i]) = place >= 0 && source[i].Weight > 0 ? ((byte)place, -source[i].Weight) : default;
        }

        // The weights are negated because Sort is ascending, and the bones move along with them:
        // 0.2, 0.7, 0.1, 0 becomes -0.7, -0.2, -0.1, 0.
        lightness.Sort(bones);
        // If no weight is left, the vertex follows bone 0 fully, since weights of zero would add
        // up to no position at all.
        return new(bones[0], bones[1], bones[2], bones[3], lightness[0] < 0 ? -new Vector4(lightness) : Vector4.UnitX);
    }

    /// <summary>
    /// Lets the optional arrays be empty or shorter than the positions.
    /// </summary>
    static T ItemOr<T>(T[] items, int index, T fallback) => index < items.Length ? items[index] : fallback;

    void SendVertices(Mesh mesh)
    {
        Send<Vertex>(BufferTargetARB.ArrayBuffer, [.. mesh.Positions.Select((position, i) => new Vertex(
            position,
            ItemOr(mesh.Normals, i, Vector3.Up),
            ItemOr(mesh.Colors, i, Color.White),
            ItemOr(mesh.Uvs, i, default),
            (int)ItemOr(mesh.Regions, i, ColorRegion.None)))]);
        // Describes the buffer that Send has just left bound, in the field order of Vertex. A
        // change to either must be made in both.
        var layout = new VertexLayout(gl, Unsafe.SizeOf<Vertex>());
        layout.Floats(VertexInput.Position, 3);
        layout.Floats(VertexInput.Normal, 3);
        layout.Color(VertexInput.Color);
        layout.Floats(VertexInput.Uv, 2);
        layout.Integer(VertexInput.Region);
    }

    void SendWeights(Mesh mesh, MeshSkin skin)
    {
        Send<BoneWeights>(BufferTargetARB.ArrayBuffer, Array.ConvertAll(mesh.Weights, weights => Prepared(weights, skin)));
        var layout = new VertexLayout(gl, Unsafe.SizeOf<BoneWeights>());
        layout.FourBytes(VertexInput.Bones);
        layout.Floats(VertexInput.Weights, 4);
    }

    void Send<T>(BufferTargetARB target, ReadOnlySpan<T> items)
        where T : unmanaged
    {
        // The list owns the buffer from here on, and Dispose deletes it.
        buffers.Add(new(gl, target, BufferUsageARB.StaticDraw));
        buffers[^1].Fill(items);
    }

    readonly record struct Vertex(Vector3 Position, Vector3 Normal, Color32 Color, Vector2 Uv, int Region);
}

/// <summary>A picture's streamed triangles on the card.</summary>
sealed class GpuStream : IDisposable
{
    readonly GL gl;
    readonly uint vertexArray;
    readonly GpuBuffer vertices, indices;

    public GpuStream(GL gl)
    {
        this.gl = gl;
        gl.BindVertexArray(vertexArray = gl.GenVertexArray());
        vertices = new(gl, BufferTargetARB.ArrayBuffer);
        indices = new(gl, BufferTargetARB.ElementArrayBuffer);
        vertices.Bind();
        var layout = new VertexLayout(gl, Unsafe.SizeOf<StreamVertex>());
        layout.Floats(VertexInput.Position, 3);
        layout.Color(VertexInput.Color);
        layout.Floats(VertexInput.Uv, 2);
    }

    public void Fill(TriangleStream stream)
    {
        // Must come first: filling the indices binds their buffer, and the vertex array bound at
        // that time records it.
        Bind();
        vertices.Fill(stream.Vertices);
        indices.Fill(stream.Indices);
    }

    public void Bind() => gl.BindVertexArray(vertexArray);

    public void Dispose()
    {
        gl.DeleteVertexArray(vertexArray);
        vertices.Dispose();
        indices.Dispose();
    }
}
