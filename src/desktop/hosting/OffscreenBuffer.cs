/*
 * Keeps one framebuffer with a colour and a depth-stencil renderbuffer, so that drawing needs no
 * visible surface. The constructor only makes the names; Bind gives them storage, on its first
 * call and again whenever the size or sample count changes. CopyTo reads the size that the last
 * Bind set, so Bind has to come first. Every call, Dispose included, needs the OpenGL context
 * current.
 */
using Silk.NET.OpenGL;

namespace Zuvan.Desktop;

/// <summary>Stands in for a window's surface: the same colour, depth and stencil, at any size.</summary>
sealed class OffscreenBuffer(GL gl) : IDisposable
{
    readonly uint colour = gl.GenRenderbuffer();
    readonly uint depth = gl.GenRenderbuffer();
    FrameTarget target = new(gl.GenFramebuffer(), 0, 0);
    /// <summary>
    /// Starts at zero, so a first Bind with the default of one sample already counts as a change
    /// and allocates the storage.
    /// </summary>
    int samplesHeld;

    public FrameTarget Bind(int width, int height, int samples = 1)
    {
        bool resized = (width, height, samples) != (target.Width, target.Height, samplesHeld);
        samplesHeld = samples;
        // Attach takes its size from target and attaches to the bound framebuffer, so both are
        // brought up to date before it runs.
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

    /// <summary>Copies the picture to a target of the same size, merging its samples, and leaves that target bound.</summary>
    public void CopyTo(FrameTarget other)
    {
        gl.BindFramebuffer(FramebufferTarget.ReadFramebuffer, target.Framebuffer);
        gl.BindFramebuffer(FramebufferTarget.DrawFramebuffer, other.Framebuffer);
        var (_, width, height) = target;
        // Only colour is copied. Source and destination rectangles are equal because OpenGL merges
        // samples only between areas of the same size.
        gl.BlitFramebuffer(0, 0, width, height, 0, 0, width, height, ClearBufferMask.ColorBufferBit,
            BlitFramebufferFilter.Nearest);
        other.Bind(gl);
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
        // One sample is asked for as zero, which OpenGL takes as plain storage without
        // multisampling; 4 stays 4.
        uint samples = samplesHeld > 1 ? (uint)samplesHeld : 0;
        gl.RenderbufferStorageMultisample(RenderbufferTarget.Renderbuffer, samples, format, (uint)target.Width,
            (uint)target.Height);
        gl.FramebufferRenderbuffer(FramebufferTarget.Framebuffer, attachment, RenderbufferTarget.Renderbuffer, storage);
    }
}
