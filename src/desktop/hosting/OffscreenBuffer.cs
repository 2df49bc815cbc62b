using Silk.NET.OpenGL;

namespace Zuvan.Desktop;

/// <summary>Stands in for a window's surface: the same colour, depth and stencil, at any size.</summary>
sealed class OffscreenBuffer(GL gl) : IDisposable
{
    readonly uint colour = gl.GenRenderbuffer();
    readonly uint depth = gl.GenRenderbuffer();
    FrameTarget target = new(gl.GenFramebuffer(), 0, 0);

    public FrameTarget Bind(int width, int height)
    {
        bool resized = (width, height) != (target.Width, target.Height);
        target = target with { Width = width, Height = height };
        target.Bind(gl);
        if (resized)
        {
            Attach(colour, InternalFormat.Rgba8, FramebufferAttachment.ColorAttachment0);
            Attach(depth, InternalFormat.Depth24Stencil8, FramebufferAttachment.DepthStencilAttachment);
        }

        if (gl.CheckFramebufferStatus(FramebufferTarget.Framebuffer) != GLEnum.FramebufferComplete)
            throw new DesktopException($"The graphics driver cannot draw a picture of {width}x{height}.");
        return target;
    }

    public void Dispose()
    {
        gl.DeleteFramebuffer(target.Framebuffer);
        gl.DeleteRenderbuffer(colour);
        gl.DeleteRenderbuffer(depth);
    }

    void Attach(uint storage, InternalFormat format, FramebufferAttachment attachment)
    {
        gl.BindRenderbuffer(RenderbufferTarget.Renderbuffer, storage);
        gl.RenderbufferStorage(RenderbufferTarget.Renderbuffer, format, (uint)target.Width, (uint)target.Height);
        gl.FramebufferRenderbuffer(FramebufferTarget.Framebuffer, attachment, RenderbufferTarget.Renderbuffer, storage);
    }
}
