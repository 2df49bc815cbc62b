using Silk.NET.OpenGL;

namespace Zuvan.Desktop;

/// <summary>
/// Where a frame ends up: 8-bit colour, 24-bit depth and a stencil, one sample a pixel. Framebuffer 0 is the window.
/// </summary>
public readonly record struct FrameTarget(uint Framebuffer, int Width, int Height)
{
    public void Bind(GL gl)
    {
        gl.BindFramebuffer(FramebufferTarget.Framebuffer, Framebuffer);
        gl.Viewport(0, 0, (uint)Width, (uint)Height);
    }

    /// <summary>Binds it, too.</summary>
    public void Clear(GL gl, Color color)
    {
        Bind(gl);
        gl.ClearColor(color.R, color.G, color.B, color.A);
        gl.Clear(ClearBufferMask.ColorBufferBit | ClearBufferMask.DepthBufferBit | ClearBufferMask.StencilBufferBit);
    }
}
