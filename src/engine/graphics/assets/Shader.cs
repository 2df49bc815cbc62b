using System.Collections.Frozen;

namespace Zuvan.Engine;

/// <summary>The ways of colouring a surface that a renderer knows.</summary>
public enum Shading
{
    Lit,
    Character,
    Unlit,
    Water,
    Underwater,
}

/// <summary>A way of colouring a surface, and the named values that a material gives it. The first is the main colour.</summary>
[Shared]
public sealed class Shader
{
    public const string MainColor = "_Color";
    public const string MainTexture = "_MainTex";
    public const string Emission = "_Emission";
    public const string WaveHeight = "_Displacement_Amount";
    public const string VolumeCenter = "pos";
    public const string VolumeSize = "bounds";

    readonly FrozenDictionary<string, int> slots;

    Shader(string name, Shading shading, Blending blending, params (string Name, Vector4 Default)[] properties)
    {
        Name = name;
        Shading = shading;
        DefaultBlending = blending;
        Properties = [.. properties.Select(property => property.Name)];
        Defaults = [.. properties.Select(property => property.Default)];
        slots = Properties.Index().ToFrozenDictionary(entry => entry.Item, entry => entry.Index);
    }

    Shader(Shader source, string name, string alias)
    {
        Name = name;
        Shading = source.Shading;
        DefaultBlending = source.DefaultBlending;
        Properties = source.Properties;
        Defaults = source.Defaults;
        slots = source.slots.Append(new(alias, 0)).ToFrozenDictionary();
    }

    /// <summary>Vertex colour, main colour and texture in the light of the scene, plus the emission.</summary>
    public static Shader Lit { get; } =
        new("Lit", Shading.Lit, Blending.Opaque, (MainColor, Vector4.One), (Emission, Vector4.UnitW));

    /// <summary>
    /// As <see cref="Lit"/>, but a vertex in a <see cref="ColorRegion"/> wears that colour in place of the main one.
    /// </summary>
    public static Shader Character { get; } = new("Character", Shading.Character, Blending.Opaque,
        [.. Enum.GetValues<ColorRegion>().Select(region => (region.Property, Vector4.One)), (Emission, Vector4.UnitW)]);

    public static Shader Unlit { get; } = new("Unlit", Shading.Unlit, Blending.Opaque, (MainColor, Vector4.One));

    /// <summary>Unlit, and see-through by the alpha of vertex and texture: smoke, markers, decals.</summary>
    public static Shader Blended { get; } = new("Blended", Shading.Unlit, Blending.Alpha, (MainColor, Vector4.One));

    /// <summary>Unlit, and added to what is behind: fire, spells, glows.</summary>
    public static Shader Additive { get; } = new("Additive", Shading.Unlit, Blending.Additive, (MainColor, Vector4.One));

    /// <summary>A level surface that ripples and mirrors the sky.</summary>
    public static Shader Water { get; } = new("Water", Shading.Water, Blending.Alpha,
        (MainColor, Color.Hex(0x3F86A8, 0.8f).Vector), (WaveHeight, new(0.03f, 0, 0, 0)));

    /// <summary>For a <see cref="ScreenPass"/>: veils the picture while the camera is inside a box of water.</summary>
    public static Shader Underwater { get; } = new("Underwater", Shading.Underwater, Blending.Alpha,
        (MainColor, Color.Hex(0x1F5A78, 0.6f).Vector), (VolumeCenter, default), (VolumeSize, default));

    public string Name { get; }
    public Shading Shading { get; }
    public Blending DefaultBlending { get; }
    public IReadOnlyList<string> Properties { get; }

    internal Vector4[] Defaults { get; }

    /// <summary>The same shader under another name, whose main colour also answers to <paramref name="alias"/>.</summary>
    public Shader WithMainColorAlias(string name, string alias) => new(this, name, alias);

    public override string ToString() => Name;

    internal int SlotOf(string? property) => property is not null && slots.TryGetValue(property, out int slot) ? slot : -1;
}
