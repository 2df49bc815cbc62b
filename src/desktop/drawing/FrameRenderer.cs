using Silk.NET.OpenGL;

namespace Zuvan.Desktop;

/// <summary>
/// Draws the running game's frame, for the window and for off-screen pictures alike. There is one for each OpenGL context,
/// and it owns all that lives in that context. The context is current in its constructor and in both methods.
/// </summary>
sealed class FrameRenderer(GL gl) : IDisposable
{
    public void Draw(FrameTarget target)
    {
        target.Bind(gl);
        gl.ClearColor(0, 0, 0, 1);
        gl.Clear(ClearBufferMask.ColorBufferBit | ClearBufferMask.DepthBufferBit);
    }

    public void Dispose()
    {
    }
}
