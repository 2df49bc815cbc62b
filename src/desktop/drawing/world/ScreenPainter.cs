using Silk.NET.OpenGL;

namespace Zuvan.Desktop;

/// <summary>The passes over the whole picture. They only blend onto it: reading it back would cost more than the scene.</summary>
sealed class ScreenPainter(GL gl) : IDisposable
{
    readonly ShaderProgram program = new(gl, ShaderProgram.Source("screen.vert"), ShaderProgram.Source("screen.frag"));
    readonly uint noVertices = gl.GenVertexArray();

    public void Paint(Vector3 eye)
    {
        foreach (ScreenPass pass in ScreenPass.Running)
        {
            if (pass.VeilAt(eye) is { A: > 0 } veil)
                Cover(veil, veil, BlendingFactor.SrcAlpha, BlendingFactor.OneMinusSrcAlpha);
        }

        // This blend gives twice the product, so that half the tint can also brighten.
        if (PostProcessing.Current is { } post)
            Cover(post.Tint * 0.5f, post.Tint * (0.5f * (1 - post.Vignette)), BlendingFactor.DstColor, BlendingFactor.SrcColor);
    }

    public void Dispose()
    {
        program.Dispose();
        gl.DeleteVertexArray(noVertices);
    }

    void Cover(Color middle, Color corners, BlendingFactor source, BlendingFactor destination)
    {
        program.Use();
        program.Set("middle", middle.Vector);
        program.Set("corners", corners.Vector);
        gl.Enable(EnableCap.Blend);
        gl.BlendFuncSeparate(source, destination, BlendingFactor.Zero, BlendingFactor.One);
        gl.BindVertexArray(noVertices);
        gl.DrawArrays(PrimitiveType.Triangles, 0, 3);
        gl.Disable(EnableCap.Blend);
    }
}
