/*
 * Turns a glTF file's materials and images into the engine's own, keyed by source object, so that
 * meshes with a common material get the same instance. A material's first read converts it, and
 * that in turn reads its base-colour texture through the second cache. The pixel total runs over
 * all textures read by one instance, and a damaged picture or an overrun total throws
 * InvalidDataException.
 */
using Gltf = SharpGLTF.Schema2;

namespace Zuvan.Engine;

/// <summary>A file's materials and base-colour textures, each read once.</summary>
sealed class GlbMaterials
{
    /// <summary>
    /// The budget for all textures together equals one square texture of the largest side.
    /// </summary>
    const long MostPixels = (long)Texture.MaxSize * Texture.MaxSize;

    readonly Material plain = new(Shader.Lit);
    readonly Dictionary<Gltf.Material, Material> materials = [];
    readonly Dictionary<Gltf.Image, Texture> textures = [];
    long pixels;

    /// <summary>A file gives amounts of light; our colours are as the screen shows them.</summary>
    public static Color FromLinear(Vector4 color)
    {
        return new(Encode(color.X), Encode(color.Y), Encode(color.Z), color.W);

        // The sRGB curve: 0.5 of light becomes about 0.735. Zero and negative values take the
        // straight branch, so Pow never gets a negative base, which would give NaN.
        static float Encode(float light) => light <= 0.0031308f ? light * 12.92f : 1.055f * MathF.Pow(light, 1 / 2.4f) - 0.055f;
    }

    public Material Read(Gltf.Material? source)
    {
        if (source is null)
            return plain;
        if (!materials.TryGetValue(source, out Material? material))
            materials[source] = material = Convert(source);
        return material;
    }

    Material Convert(Gltf.Material source)
    {
        // Without either channel the colour falls back to white and there is no texture.
        Gltf.MaterialChannel? baseColor = source.FindChannel("BaseColor") ?? source.FindChannel("Diffuse");
        Color color = FromLinear(baseColor?.Color ?? Vector4.One);
        // Only a BLEND material keeps its alpha; for the rest it is set to 1.
        return new(source.Unlit ? Shader.Unlit : Shader.Lit)
        {
            Name = source.Name ?? "",
            Color = source.Alpha == Gltf.AlphaMode.BLEND ? color : color.WithAlpha(1),
            Texture = baseColor?.Texture is { } texture ? Read(texture) : null,
            TwoSided = source.DoubleSided,
            Blending = source.Alpha switch
            {
                Gltf.AlphaMode.BLEND => Blending.Alpha,
                Gltf.AlphaMode.MASK => Blending.Cutout,
                _ => Blending.Opaque,
            },
        };
    }

    /// <summary>Textures that share a picture share the first one's sampling too.</summary>
    Texture Read(Gltf.Texture source)
    {
        Gltf.Image image = source.FallbackImage ?? source.PrimaryImage;
        if (textures.TryGetValue(image, out Texture? known))
            return known;
        Texture texture = Texture.Decode(image.Content.Content.Span) ?? throw new InvalidDataException("A texture is damaged.");
        pixels += (long)texture.Width * texture.Height;
        if (pixels > MostPixels)
            throw new InvalidDataException("Its pictures are too large.");
        texture.Name = image.Name ?? "";
        texture.Mipmapped = true;
        // A texture without a sampler compares as null here and below, so it repeats and is
        // smooth.
        texture.Repeats = source.Sampler?.WrapS != Gltf.TextureWrapMode.CLAMP_TO_EDGE;
        texture.Smooth = source.Sampler?.MagFilter != Gltf.TextureInterpolationFilter.NEAREST;
        return textures[image] = texture;
    }
}
