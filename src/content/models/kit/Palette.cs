/*
 * Names the shared colours as six-digit RGB values, read once at start-up, so that a change here
 * reaches whatever takes its colour from the field.
 */
namespace Vorlesk.Content;

/// <summary>The colours of the world. Models shade these rather than bring their own.</summary>
public static class Palette
{
    public static readonly Color SkyTop = Color.Hex(0x4F8FD0);
    public static readonly Color Grass = Color.Hex(0x6FA24A);
    public static readonly Color DryGrass = Color.Hex(0xA9B15A);
    public static readonly Color Path = Color.Hex(0xB59468);
    public static readonly Color Rock = Color.Hex(0x7D8088);
    public static readonly Color Water = Color.Hex(0x3F86A8);
    public static readonly Color Timber = Color.Hex(0x7A5234);
    public static readonly Color Roof = Color.Hex(0x9C4632);
    public static readonly Color Pine = Color.Hex(0x2F6246);

    /// <summary>
    /// Heads draws tusks in this too, unshaded, so a new value here also recolours them.
    /// </summary>
    public static readonly Color Plaster = Color.Hex(0xE8DCC0);
    public static readonly Color Straw = Color.Hex(0xCDAE62);
    /// <summary>
    /// Also the whites of the eyes, which the Untinted region paints without a material colour.
    /// </summary>
    public static readonly Color Snow = Color.Hex(0xF0F4F8);
    /// <summary>
    /// Heads shades it by 0.5 for pupils and lash lines.
    /// </summary>
    public static readonly Color Iron = Color.Hex(0x33373F);
    public static readonly Color Steel = Color.Hex(0xA9B3C2);
    public static readonly Color Rust = Color.Hex(0xB08060);
    public static readonly Color Brass = Color.Hex(0xE2B659);
    public static readonly Color Flame = Color.Hex(0xFFC566);
    public static readonly Color Ember = Color.Hex(0xF08A32);
    public static readonly Color Frost = Color.Hex(0x8FDCF5);
}
