/*
 * Takes one snapshot of what a camera sees and redraws it unchanged. The constructor collects a
 * draw list, and Append turns each draw into world-space triangles on the processor, gathered in
 * two shared lists that are uploaded once. Draw then needs a single call. The view is also fixed
 * at construction, so later movement of camera or scene does not show.
 */
using System.Runtime.InteropServices;
using Silk.NET.OpenGL;
using Zuvan.Desktop;

namespace Vorlesk.Bench;

/// <summary>
/// The least that a picture can cost: its triangles, already placed and posed, in one call with a trivial shader.
/// </summary>
sealed unsafe class BareLoop : IDisposable
{
    const string VertexSource = """
        layout(location = 0) in vec3 position;
        layout(location = 1) in vec4 color;
        uniform mat4 toClip;
        out vec3 shade;
        void main() { gl_Position = toClip * vec4(position, 1); shade = color.rgb; }
        """;

    /// <summary>
    /// Alpha is dropped, so see-through surfaces are drawn like solid ones.
    /// </summary>
    const string FragmentSource = "in vec3 shade; out vec4 pixel; void main() { pixel = vec4(shade, 1); }";

    readonly List<Vertex> vertices = [];
    readonly List<int> indices = [];
    readonly ShaderProgram program;
    readonly uint vertexArray;

    /// <summary>Its buffers go with the context.</summary>
    public BareLoop(GL gl, Camera camera)
    {
        var list = new DrawList();
        list.Collect(camera);
        foreach (DrawSequence draws in (DrawSequence[])[list.Solid, list.SeeThrough])
        {
            for (int i = 0; i < draws.Count; i++)
                Append(draws[i], list.BoneRows);
        }

        // Bound first, because the vertex array records the element buffer and the attribute
        // pointers that follow. Each pointer in turn takes the array buffer bound at that moment.
        gl.BindVertexArray(vertexArray = gl.GenVertexArray());
        new GpuBuffer(gl, BufferTargetARB.ElementArrayBuffer, BufferUsageARB.StaticDraw)
            .Fill<int>(CollectionsMarshal.AsSpan(indices));
        new GpuBuffer(gl, BufferTargetARB.ArrayBuffer, BufferUsageARB.StaticDraw)
            .Fill<Vertex>(CollectionsMarshal.AsSpan(vertices));
        gl.VertexAttribPointer(0, 3, VertexAttribPointerType.Float, false, (uint)sizeof(Vertex), 0);
        gl.VertexAttribPointer(1, 4, VertexAttribPointerType.UnsignedByte, true, (uint)sizeof(Vertex), sizeof(Vector3));
        gl.EnableVertexAttribArray(0);
        gl.EnableVertexAttribArray(1);
        program = new(gl, VertexSource, FragmentSource);
        program.Use();
        program.Set("toClip", list.View.ViewProjection);
    }

    public int Triangles => indices.Count / 3;

    public void Draw(GL gl, FrameTarget target)
    {
        target.Bind(gl);
        gl.Clear(ClearBufferMask.ColorBufferBit | ClearBufferMask.DepthBufferBit | ClearBufferMask.StencilBufferBit);
        gl.Enable(EnableCap.DepthTest);
        gl.Enable(EnableCap.CullFace);
        gl.FrontFace(FrontFaceDirection.CW);
        program.Use();
        gl.BindVertexArray(vertexArray);
        gl.DrawElements(PrimitiveType.Triangles, (uint)indices.Count, DrawElementsType.UnsignedInt, null);
        // Waits for the graphics card, so that a time taken around Draw includes its work.
        gl.Finish();
    }

    public void Dispose() => program.Dispose();

    void Append(in Draw draw, ReadOnlySpan<Vector4> boneRows)
    {
        if (draw.Mesh is not { } mesh)
            return;
        // Runs before the vertices are added, since their count so far is the offset: after 100
        // vertices, the mesh's index 2 becomes 102.
        foreach (int index in mesh.Indices.AsSpan(draw.Section.FirstIndex, draw.Section.IndexCount))
            indices.Add(vertices.Count + index);
        for (int i = 0; i < mesh.Positions.Length; i++)
        {
            var (x, y, z, _) = draw.Placement;
            if (draw.FirstBone >= 0)
            {
                // Three rows make up a bone: with FirstBone 30 and the bone at index 4 of the
                // skin, the rows are 42 to 44. Only the vertex's Bone0 counts, without blending.
                int row = draw.FirstBone + 3 * Array.IndexOf(mesh.Skin!.Bones, mesh.Weights[i].Bone0);
                x = boneRows[row];
                y = boneRows[row + 1];
                z = boneRows[row + 2];
            }

            var point = new Vector4(mesh.Positions[i], 1);
            Vector3 placed = new(Vector4.Dot(x, point), Vector4.Dot(y, point), Vector4.Dot(z, point));
            vertices.Add(new(placed, mesh.Colors.ElementAtOrDefault(i)));
        }
    }

    readonly record struct Vertex(Vector3 Position, Color32 Color);
}
