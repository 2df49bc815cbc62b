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
    readonly UiRenderer ui;

    public FrameRenderer(GL gl)
    {
        textures = new(gl);
        world = new(gl, textures);
        ui = new(gl, textures);
        world.AfterScene.Add(ui.DrawWorld);
    }

    public void Draw(FrameTarget target)
    {
        textures.FreeOrphans();
        world.Draw(target);
        ui.DrawScreen(target);
    }

    public void Dispose()
    {
        ui.Dispose();
        world.Dispose();
        textures.Dispose();
    }
}
