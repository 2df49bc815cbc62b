/*
 * Paints the sky in layers, with the dome first and the stars and the sun's disc blended over it.
 * The public Paint sets the blending and works out each layer's matrix, and the private one sends
 * matrix and tint and draws the mesh. The depth test is left as the caller set it; blending ends
 * up off and depth writes on.
 */
using Silk.NET.OpenGL;

namespace Zuvan.Desktop;

/// <summary>Fills with sky whatever the solid things left open. All its colours are worked out for each vertex.</summary>
sealed class SkyPainter : IDisposable
{
    readonly GL gl;
    /// <summary>
    /// Shared with the caller, so Dispose leaves it alone.
    /// </summary>
    readonly GpuCopies<Mesh, GpuMesh> meshes;
    readonly ShaderProgram program;

    public SkyPainter(GL gl, GpuCopies<Mesh, GpuMesh> meshes)
    {
        this.gl = gl;
        this.meshes = meshes;
        program = new(gl, ShaderProgram.Source("scene") + ShaderProgram.Source("sky.vert"), ShaderProgram.Source("sky.frag"));
        program.BindBlock("Scene", SceneUniforms.Binding);
    }

    public void Paint(in CameraView view)
    {
        Sky sky = Atmosphere.Current.Sky;
        Sun? sun = Sun.Current;
        // Leaves out the eye's position, so the sky turns with the view but never comes nearer.
        Matrix4x4 toClip = Matrix4x4.CreateFromQuaternion(view.Rotation.Inverted) * view.Projection;
        program.Use();
        gl.DepthMask(false);

        program.Set("isDome", 1);
        Paint(SkyShapes.Dome, toClip, sun is null ? Color.Clear : sky.Glow);

        program.Set("isDome", 0);
        gl.Enable(EnableCap.Blend);
        gl.BlendFuncSeparate(BlendingFactor.SrcAlpha, BlendingFactor.OneMinusSrcAlpha, BlendingFactor.Zero, BlendingFactor.One);
        if (sky.Stars > 0)
            Paint(SkyShapes.Stars, toClip, Color.White.WithAlpha(sky.Stars));
        if (sun is not null)
        {
            // The radius that looks DiscSize degrees wide from a distance of 1: for 2 degrees, tan
            // 1° or about 0.0175.
            float radius = MathF.Tan(sky.DiscSize / 2 * Maths.DegToRad);
            Matrix4x4 placed = Matrix4x4.CreateScale(radius, radius, 1) * Matrix4x4.CreateFromQuaternion(sun.Owner.Rotation);
            Paint(SkyShapes.Disc, placed * toClip, sky.Disc);
        }

        gl.Disable(EnableCap.Blend);
        gl.DepthMask(true);
    }

    public void Dispose() => program.Dispose();

    unsafe void Paint(Mesh mesh, Matrix4x4 toClip, Color tint)
    {
        program.Set("toClip", toClip);
        program.Set("tint", tint.Vector);
        meshes[mesh].Bind();
        // Counts only the mesh's own indices, not the silhouette's that GpuMesh puts behind them.
        gl.DrawElements(PrimitiveType.Triangles, (uint)mesh.Indices.Length, DrawElementsType.UnsignedInt, null);
    }
}
