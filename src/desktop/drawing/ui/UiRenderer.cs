using Silk.NET.OpenGL;

namespace Zuvan.Desktop;

/// <summary>Draws the interface over the picture, and the texts and canvases that stand in the world into it.</summary>
sealed class UiRenderer(GL gl, GpuTextures textures) : IDisposable
{
    readonly ShaderProgram plain = Compile(gl, ""), greyed = Compile(gl, "#define GREYED\n");
    readonly GpuQuads screenQuads = new(gl), worldQuads = new(gl);
    readonly ScreenDrawList screen = new();
    readonly WorldDrawList world = new();

    /// <summary>The target is bound, with the depth test off.</summary>
    public void DrawScreen(FrameTarget target) =>
        Draw(screen.Update(), screenQuads, Matrix4x4.CreateOrthographicOffCenter(0, target.Width, 0, target.Height, -1, 1));

    /// <summary>The scene hides what stands behind it; texts do not hide each other, and are blended from far to near.</summary>
    public void DrawWorld(CameraView view)
    {
        gl.DepthMask(false);
        Draw(world.Update(view), worldQuads, view.ViewProjection);
        gl.DepthMask(true);
    }

    public void Dispose()
    {
        plain.Dispose();
        greyed.Dispose();
        screenQuads.Dispose();
        worldQuads.Dispose();
    }

    static ShaderProgram Compile(GL gl, string defines) =>
        new(gl, ShaderProgram.Source("ui.vert"), defines + ShaderProgram.Source("ui.frag"));

    void Draw(UiMesh mesh, GpuQuads quads, in Matrix4x4 toClip)
    {
        if (mesh.Batches.IsEmpty)
            return;
        quads.Bind(mesh);
        gl.ActiveTexture(TextureUnit.Texture0);
        gl.Enable(EnableCap.Blend);
        foreach (UiBatch batch in mesh.Batches)
        {
            UiSurface surface = batch.Surface;
            if (!surface.Texture.Alive)
                continue;
            ShaderProgram program = surface.Greyed ? greyed : plain;
            program.Use();
            program.Set("toClip", toClip);
            program.Set("premultiplied", surface.Premultiplied ? 1 : 0);
            BlendingFactor source = surface.Premultiplied ? BlendingFactor.One : BlendingFactor.SrcAlpha;
            gl.BlendFuncSeparate(source, BlendingFactor.OneMinusSrcAlpha, BlendingFactor.One, BlendingFactor.OneMinusSrcAlpha);
            textures.Bind(surface.Texture);
            quads.Draw(batch);
        }

        gl.Disable(EnableCap.Blend);
        gl.BindVertexArray(0);
    }
}
