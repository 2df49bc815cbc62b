using Silk.NET.OpenGL;

namespace Zuvan.Desktop;

/// <summary>
/// Draws the running game's frame, for the window and for off-screen pictures alike. There is one for each OpenGL context,
/// and it owns all that lives in that context. The context is current in its constructor and in both methods.
/// </summary>
sealed class FrameRenderer : IDisposable
{
    readonly GpuTextures textures;
    readonly WorldRenderer world;

    public FrameRenderer(GL gl)
    {
        textures = new(gl);
        world = new(gl, textures);
    }

    public void Draw(FrameTarget target)
    {
        textures.FreeOrphans();
        world.Draw(target);
    }

    public void Dispose()
    {
        world.Dispose();
        textures.Dispose();
    }
}
