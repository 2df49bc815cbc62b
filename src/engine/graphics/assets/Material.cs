namespace Zuvan.Engine;

public enum Blending
{
    /// <summary>Solid, whatever the alpha of vertex and texture. It still fades with the alpha of the main colour.</summary>
    Opaque,

    /// <summary>Solid, with holes where the texture's alpha is under a half.</summary>
    Cutout,
    Alpha,
    Additive,
}

/// <summary>
/// The values that a shader is drawn with. Writing a name that the shader lacks does nothing; reading it gives zero.
/// </summary>
public sealed class Material(Shader shader) : Asset
{
    readonly Vector4[] values = [.. shader.Defaults];

    public Shader Shader { get; } = shader;

    /// <summary>The main colour. An alpha under 1 makes any material see-through.</summary>
    public Color Color
    {
        get => ToColor(values[0]);
        set => values[0] = value.Vector;
    }

    /// <summary>Light of its own, added to a lit surface.</summary>
    public Color Emission
    {
        get => GetColor(Shader.Emission);
        set => SetColor(Shader.Emission, value);
    }

    public Texture? Texture { get; set; }
    public Vector2 TextureOffset { get; set; }
    public Vector2 TextureScale { get; set; } = Vector2.One;
    public Blending Blending { get; set; } = shader.DefaultBlending;
    public bool TwoSided { get; set; }
    public bool Fogged { get; set; } = true;

    /// <summary>The name of one of the <see cref="GlobalColors"/>, which multiplies the main colour.</summary>
    public string? GlobalTint { get; set; }

    /// <summary>Made for one character or thing, whose renderers use it as their own instead of copying it again.</summary>
    public bool IsExclusive { get; set; }

    /// <summary>Drawn after the solid things, from back to front.</summary>
    public bool IsSeeThrough => Blending >= Blending.Alpha || values[0].W < 1;

    /// <summary>In the order of the shader's properties.</summary>
    public ReadOnlySpan<Vector4> Values => values;

    public bool Has(string? property) => Shader.SlotOf(property) >= 0 || property == Shader.MainTexture;

    public Vector4 GetVector(string? property) => Shader.SlotOf(property) is >= 0 and var slot ? values[slot] : default;

    public void SetVector(string? property, Vector4 value)
    {
        if (Shader.SlotOf(property) is >= 0 and var slot)
            values[slot] = value;
    }

    public Color GetColor(string? property) => ToColor(GetVector(property));

    public void SetColor(string? property, Color color) => SetVector(property, color.Vector);

    public float GetFloat(string? property) => GetVector(property).X;

    public void SetFloat(string? property, float value) => SetVector(property, GetVector(property) with { X = value });

    /// <summary>Sets a region's colour and gives the material back, for authoring in one expression.</summary>
    public Material With(ColorRegion region, Color color)
    {
        SetColor(region.Property, color);
        return this;
    }

    /// <summary>A material with the same name and values. Under another shader, it takes the values that both know.</summary>
    public Material Duplicate(Shader? withShader = null)
    {
        var copy = new Material(withShader ?? Shader)
        {
            Name = Name,
            Texture = Texture,
            TextureOffset = TextureOffset,
            TextureScale = TextureScale,
            Blending = Blending,
            TwoSided = TwoSided,
            Fogged = Fogged,
            GlobalTint = GlobalTint,
        };
        for (int slot = 0; slot < values.Length; slot++)
            copy.SetVector(Shader.Properties[slot], values[slot]);
        return copy;
    }

    static Color ToColor(Vector4 v) => new(v.X, v.Y, v.Z, v.W);
}
