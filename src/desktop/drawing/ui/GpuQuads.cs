/*
 * Keeps a changing mesh of quads on the card, four vertices to a quad, and draws runs of them as
 * triangles. Bind uploads the vertices when the mesh's version differs and leaves the vertex array
 * bound, which Draw relies on. The indices depend only on the number of quads, so they outlive
 * mesh changes and are rebuilt only to grow.
 */
using System.Runtime.CompilerServices;
using Silk.NET.OpenGL;

namespace Zuvan.Desktop;

/// <summary>The card's copy of one changing <see cref="UiMesh"/>.</summary>
sealed class GpuQuads : IDisposable
{
    const int IndicesPerQuad = 6;

    readonly GL gl;
    readonly uint layout;
    readonly GpuBuffer vertices, indices;
    int version = -1;
    int indexedQuads;

    public GpuQuads(GL gl)
    {
        this.gl = gl;
        gl.BindVertexArray(layout = gl.GenVertexArray());
        vertices = new(gl, BufferTargetARB.ArrayBuffer);
        indices = new(gl, BufferTargetARB.ElementArrayBuffer, BufferUsageARB.StaticDraw);
        // Each attribute pointer records the buffer bound at that moment, so this must come before
        // Describe.
        vertices.Bind();
        Describe(0, 3, VertexAttribPointerType.Float, offset: 0);
        Describe(1, 2, VertexAttribPointerType.Float, offset: 3 * sizeof(float));
        Describe(2, 4, VertexAttribPointerType.UnsignedByte, offset: 5 * sizeof(float));
        gl.BindVertexArray(0);
    }

    /// <summary>Sends the mesh only if it has changed.</summary>
    public void Bind(UiMesh mesh)
    {
        gl.BindVertexArray(layout);
        if (mesh.Version == version)
            return;
        version = mesh.Version;
        vertices.Fill(mesh.Vertices);
        // Indexes twice the quads needed, so that a slowly growing mesh seldom gets here: 40
        // vertices are 10 quads, and 20 are indexed. The vertex array must be bound, as it records
        // the index buffer that Fill binds.
        if (mesh.Vertices.Length / 4 > indexedQuads)
            Index(mesh.Vertices.Length / 2);
    }

    /// <summary>
    /// The last argument is an offset in bytes: a batch from quad 3 starts at 3 * 6 * 4 = 72.
    /// </summary>
    public unsafe void Draw(UiBatch batch) => gl.DrawElements(
        PrimitiveType.Triangles,
        (uint)(batch.Quads * IndicesPerQuad),
        DrawElementsType.UnsignedInt,
        (void*)(batch.FirstQuad * IndicesPerQuad * sizeof(uint)));

    public void Dispose()
    {
        gl.DeleteVertexArray(layout);
        vertices.Dispose();
        indices.Dispose();
    }

    unsafe void Describe(uint slot, int count, VertexAttribPointerType type, int offset)
    {
        gl.EnableVertexAttribArray(slot);
        // Bytes from 0 to 255 reach the shader as 0 to 1.
        bool normalised = type != VertexAttribPointerType.Float;
        gl.VertexAttribPointer(slot, count, type, normalised, (uint)Unsafe.SizeOf<UiVertex>(), (void*)offset);
    }

    void Index(int quads)
    {
        ReadOnlySpan<int> corners = [0, 1, 2, 0, 2, 3];
        var all = new int[quads * IndicesPerQuad];
        // Quad 0 gives 0, 1, 2, 0, 2, 3 and quad 1 gives 4, 5, 6, 4, 6, 7.
        for (int i = 0; i < all.Length; i++)
            all[i] = i / IndicesPerQuad * 4 + corners[i % IndicesPerQuad];
        indices.Fill<int>(all);
        indexedQuads = quads;
    }
}
