/*
 * Puts textures on the card when they are first bound, and brings them up to date at each later
 * bind. Bind finds or makes the copy through GpuCopies, sends the areas that changed since the
 * copy's version, and last applies the quality settings where there are mipmaps. Texture calls act
 * on whatever is bound to the active unit, so Send and ApplyQuality count on the copy being bound
 * already.
 */
using Silk.NET.OpenGL;
using Texture = Zuvan.Engine.Texture;

namespace Zuvan.Desktop;

/// <summary>One context's textures, kept in step with their assets and with the quality settings.</summary>
sealed class GpuTextures(GL gl) : IDisposable
{
    const TextureTarget Flat = TextureTarget.Texture2D;

    /// <summary>
    /// GpuCopies holds its copies strongly, so a Copy that kept its texture would stop that texture
    /// from ever being collected. It keeps only the context.
    /// </summary>
    readonly GpuCopies<Texture, Copy> copies = new(texture => new Copy(gl, texture));
    /// <summary>
    /// At 1, which is also the value without the extension, ApplyQuality leaves the anisotropy
    /// parameter alone.
    /// </summary>
    readonly float mostAnisotropy =
        gl.IsExtensionPresent("GL_EXT_texture_filter_anisotropic") ? gl.GetFloat(GLEnum.MaxTextureMaxAnisotropy) : 1;

    /// <summary>Binds it to the active unit, and gives its name. None, or a destroyed one, is white.</summary>
    public uint Bind(Texture? texture)
    {
        texture = texture.OrNone ?? Texture.White;
        Copy copy = copies[texture];
        gl.BindTexture(Flat, copy.Handle);
        if (copy.Version != texture.Version)
            copy.Send(texture, texture.ChangesSince(copy.Version));
        // This comes after Send, which puts the base level back to 0 when it rebuilds mipmaps and
        // so needs the limit applied again.
        if (HasLevels(texture))
            ApplyQuality(texture, copy);
        return copy.Handle;
    }

    public void FreeOrphans() => copies.FreeOrphans();

    public void Dispose() => copies.Dispose();

    /// <summary>
    /// CameraSurface draws into level 0 of a camera texture, and the smaller levels are not rebuilt
    /// after that, so it is sampled without them.
    /// </summary>
    static bool HasLevels(Texture texture) => texture is { Mipmapped: true } and not CameraTexture;

    void ApplyQuality(Texture texture, Copy copy)
    {
        (int Limit, Anisotropy Anisotropy) wanted = (Quality.Current.TextureLimit, Quality.Current.Anisotropy);
        if (copy.Quality == wanted)
            return;
        copy.Quality = wanted;
        // The number of the last level, where the longer side is one pixel. A 256 by 64 texture
        // has levels 0 to 8, and a limit of 2 makes it start at 64 by 16. For a 2 by 2 texture a
        // limit of 3 is clamped to 1.
        int smallest = int.Log2(Math.Max(texture.Width, texture.Height));
        gl.TexParameter(Flat, TextureParameterName.TextureBaseLevel, Math.Clamp(wanted.Limit, 0, smallest));
        float samples = wanted.Anisotropy switch { Anisotropy.Off => 1, Anisotropy.On => 4, _ => 16 };
        if (mostAnisotropy > 1)
            gl.TexParameter(Flat, TextureParameterName.TextureMaxAnisotropy, MathF.Min(samples, mostAnisotropy));
    }

    /// <summary>
    /// Storage is allocated once, in the constructor, with the size and format the texture has
    /// then. Send only overwrites areas inside it.
    /// </summary>
    sealed class Copy : IDisposable
    {
        readonly GL gl;

        public unsafe Copy(GL gl, Texture texture)
        {
            this.gl = gl;
            gl.BindTexture(Flat, Handle = gl.GenTexture());
            InternalFormat stored = texture.Format == TextureFormat.Rgba ? InternalFormat.Rgba8 : InternalFormat.R8;
            gl.TexImage2D(
                Flat, 0, stored, (uint)texture.Width, (uint)texture.Height, 0, LayoutOf(texture), PixelType.UnsignedByte, null);
            SetSampling(texture);
            // A camera texture needs only the storage, since its picture is drawn on the card.
            if (texture is not CameraTexture)
                Send(texture, [texture.Whole]);
        }

        public uint Handle { get; }
        public int Version { get; private set; }
        /// <summary>
        /// The settings last applied, or null when they must be applied whatever they are.
        /// </summary>
        public (int, Anisotropy)? Quality { get; set; }

        public void Send(Texture texture, ReadOnlySpan<PixelRect> areas)
        {
            Version = texture.Version;
            // Rows are packed without padding. At OpenGL's usual alignment of 4, a one-byte
            // texture 5 pixels wide would be read as if its rows took 8 bytes.
            gl.PixelStore(PixelStoreParameter.UnpackAlignment, 1);
            gl.PixelStore(PixelStoreParameter.UnpackRowLength, texture.Width);
            foreach (PixelRect area in areas)
            {
                Preparations.SoFar.Textures++;
                Preparations.SoFar.TextureBytes += area.Width * area.Height * texture.BytesPerPixel;
                // Starts at the area's first pixel: at X 2, Y 3 in a picture 8 wide with 4 bytes a
                // pixel, that is byte 104. The row length set above then steps over the rest of
                // each full row.
                ReadOnlySpan<byte> pixels = texture.Pixels[((area.Y * texture.Width + area.X) * texture.BytesPerPixel)..];
                gl.TexSubImage2D(Flat, 0, area.X, area.Y, (uint)area.Width, (uint)area.Height, LayoutOf(texture),
                    PixelType.UnsignedByte, pixels);
            }

            // The row length belongs to the context, and would skew other uploads if it stayed.
            gl.PixelStore(PixelStoreParameter.UnpackRowLength, 0);
            if (!texture.Mipmapped)
                return;
            // The smaller copies are made from the base level, which the texture limit may have moved.
            gl.TexParameter(Flat, TextureParameterName.TextureBaseLevel, 0);
            gl.GenerateMipmap(Flat);
            Quality = null;
        }

        public void Dispose() => gl.DeleteTexture(Handle);

        static PixelFormat LayoutOf(Texture texture) => texture.Format == TextureFormat.Rgba ? PixelFormat.Rgba : PixelFormat.Red;

        void SetSampling(Texture texture)
        {
            GLEnum near = texture.Smooth ? GLEnum.Linear : GLEnum.Nearest;
            Set(TextureParameterName.TextureMagFilter, near);
            // With only level 0 filled, a mipmap filter would leave the texture incomplete.
            Set(TextureParameterName.TextureMinFilter, HasLevels(texture) ? GLEnum.LinearMipmapLinear : near);
            Set(TextureParameterName.TextureWrapS, texture.Repeats ? GLEnum.Repeat : GLEnum.ClampToEdge);
            Set(TextureParameterName.TextureWrapT, texture.Repeats ? GLEnum.Repeat : GLEnum.ClampToEdge);
            if (texture.Format != TextureFormat.Alpha)
                return;
            // The single stored channel is read as alpha and the colour as white, so shaders need
            // no special case for such textures.
            Set(TextureParameterName.TextureSwizzleR, GLEnum.One);
            Set(TextureParameterName.TextureSwizzleG, GLEnum.One);
            Set(TextureParameterName.TextureSwizzleB, GLEnum.One);
            Set(TextureParameterName.TextureSwizzleA, GLEnum.Red);
        }

        void Set(TextureParameterName name, GLEnum value) => gl.TexParameter(Flat, name, (int)value);
    }
}
