using Silk.NET.OpenGL;

namespace Zuvan.Desktop;

/// <summary>
/// Draws the running game's frame, for the window and for off-screen pictures alike. There is one for each OpenGL context,
/// and it owns all that lives in that context. The context is current in its constructor and in both methods.
/// </summary>
sealed class FrameRenderer : IDisposable
{
    readonly GL gl;
    readonly GpuTextures textures;
    readonly UiRenderer ui;
    WorldRenderer? world;

    public FrameRenderer(GL gl)
    {
        this.gl = gl;
        textures = new(gl);
        ui = new(gl, textures);
    }

    public void Draw(FrameTarget target)
    {
        textures.FreeOrphans();
        if (world is null && Camera.Running.IsEmpty)
            target.Clear(gl, Color.Black);
        else
            (world ??= MakeWorld()).Draw(target);
        ui.DrawScreen(target);
    }

    public void Dispose()
    {
        ui.Dispose();
        world?.Dispose();
        textures.Dispose();
    }

    /// <summary>Not before there is a camera, since its shaders would hold up the first frame.</summary>
    WorldRenderer MakeWorld()
    {
        var made = new WorldRenderer(gl, textures);
        made.AfterScene.Add(ui.DrawWorld);
        return made;
    }
}
