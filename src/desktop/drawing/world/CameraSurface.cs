using Silk.NET.OpenGL;

namespace Zuvan.Desktop;

/// <summary>What a camera needs to draw into a texture: a buffer to draw in, and a way from there into the texture.</summary>
sealed class CameraSurface : IDisposable
{
    readonly GL gl;

    public CameraSurface(GL gl, GpuTextures textures, CameraTexture texture)
    {
        this.gl = gl;
        Buffer = new(gl);
        Target = new(gl.GenFramebuffer(), texture.Width, texture.Height);
        Target.Bind(gl);
        uint handle = textures.Bind(texture);
        gl.FramebufferTexture2D(
            FramebufferTarget.Framebuffer, FramebufferAttachment.ColorAttachment0, TextureTarget.Texture2D, handle, 0);
    }

    public OffscreenBuffer Buffer { get; }

    /// <summary>The texture itself. It has no depth.</summary>
    public FrameTarget Target { get; }

    /// <summary>In game time.</summary>
    public float DrawnAt { get; set; } = float.NegativeInfinity;

    public void Dispose()
    {
        Buffer.Dispose();
        gl.DeleteFramebuffer(Target.Framebuffer);
    }
}
