/*
 * Keeps the depth texture that shadow casters are drawn into, for surface shaders to compare with.
 * Begin comes before those draws: it binds the framebuffer, remakes the storage if the size or
 * softness changed, and clears it. The framebuffer stays bound, so the next pass has to bind its
 * own target.
 */
using Silk.NET.OpenGL;

namespace Zuvan.Desktop;

/// <summary>The depths that the sun sees. It stays bound to a texture unit of its own.</summary>
sealed class ShadowMap(GL gl) : IDisposable
{
    const TextureTarget Flat = TextureTarget.Texture2D;

    readonly uint texture = gl.GenTexture();
    readonly uint framebuffer = gl.GenFramebuffer();
    (int Size, bool Soft) made;

    /// <summary>Clears it and makes it the target of the following draws.</summary>
    public void Begin(in ShadowView view)
    {
        new FrameTarget(framebuffer, view.Size, view.Size).Bind(gl);
        gl.ActiveTexture(TextureUnit.Texture0 + SurfaceShaders.ShadowMapUnit);
        gl.BindTexture(Flat, texture);
        // Make works on the framebuffer and texture bound just above. A size of 0 in the initial
        // value makes the first real view allocate.
        if (made != (view.Size, view.Soft))
            Make(made = (view.Size, view.Soft));
        // Later texture binds go to unit 0 and so leave the shadow map in place.
        gl.ActiveTexture(TextureUnit.Texture0);
        gl.Clear(ClearBufferMask.DepthBufferBit);
    }

    public void Dispose()
    {
        gl.DeleteFramebuffer(framebuffer);
        gl.DeleteTexture(texture);
    }

    unsafe void Make((int Size, bool Soft) wanted)
    {
        uint size = (uint)wanted.Size;
        gl.TexImage2D(
            Flat, 0, InternalFormat.DepthComponent16, size, size, 0, PixelFormat.DepthComponent, PixelType.UnsignedShort, null);
        // As sampling compares depths, Linear blends the results of neighbouring texels into a
        // softer edge, while Nearest gives lit or unlit.
        int filter = (int)(wanted.Soft ? GLEnum.Linear : GLEnum.Nearest);
        gl.TexParameter(Flat, TextureParameterName.TextureMinFilter, filter);
        gl.TexParameter(Flat, TextureParameterName.TextureMagFilter, filter);
        gl.TexParameter(Flat, TextureParameterName.TextureWrapS, (int)GLEnum.ClampToEdge);
        gl.TexParameter(Flat, TextureParameterName.TextureWrapT, (int)GLEnum.ClampToEdge);
        gl.TexParameter(Flat, TextureParameterName.TextureCompareMode, (int)GLEnum.CompareRefToTexture);
        gl.FramebufferTexture2D(FramebufferTarget.Framebuffer, FramebufferAttachment.DepthAttachment, Flat, texture, 0);
        // There is no colour attachment, and OpenGL 3.3 counts the framebuffer as incomplete if it
        // still names one to draw to or read from.
        gl.DrawBuffer(DrawBufferMode.None);
        gl.ReadBuffer(ReadBufferMode.None);
    }
}
