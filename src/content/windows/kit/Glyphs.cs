/*
 * Draws each sign once, through Lines, which wraps path data in a white stroke with round ends and
 * joins. White lets a control tint the sign. Kit compares a button's sprite with Close, Plus,
 * Minus, Left and Right to choose how its clicks are treated, so buttons must be given these
 * shared instances.
 */
namespace Vorlesk.Content;

/// <summary>Small white signs for controls, drawn in lines on a 16 unit square.</summary>
public static class Glyphs
{
    public static Sprite Close { get; } = Lines("Close", "M4 4l8 8M12 4l-8 8");
    public static Sprite Check { get; } = Lines("Check", "M3.5 8.5l3 3 6-7", width: 2.2f);
    public static Sprite Down { get; } = Lines("Down", "M4 6l4 4 4-4");
    public static Sprite Left { get; } = Lines("Left", "M10 4L6 8l4 4");
    public static Sprite Right { get; } = Lines("Right", "M6 4l4 4-4 4");
    /// <summary>
    /// The sprite's name becomes the button's name in GlyphButton, hence "Fewest" and "Most".
    /// </summary>
    public static Sprite First { get; } = Lines("Fewest", "M4 4v8M12 4L8 8l4 4");
    public static Sprite Last { get; } = Lines("Most", "M12 4v8M4 4l4 4-4 4");
    public static Sprite Plus { get; } = Lines("Plus", "M8 3.5v9M3.5 8h9");
    public static Sprite Minus { get; } = Lines("Minus", "M3.5 8h9");
    public static Sprite Lock { get; } = Lines("Lock", "M3.5 7.5h9v6h-9zM5.5 7.5V5a2.5 2.5 0 0 1 5 0v2.5", width: 1.4f);
    /// <summary>
    /// The same body as Lock, but the shackle's arc stops short on the right and never comes down
    /// to it.
    /// </summary>
    public static Sprite Unlock { get; } = Lines("Unlock", "M3.5 7.5h9v6h-9zM5.5 7.5V5a2.5 2.5 0 0 1 4.8-1", width: 1.4f);
    public static Sprite Refresh { get; } = Lines("Refresh", "M12.6 10A5 5 0 1 1 12.3 5.4M13 2.5v3.3H9.7");

    /// <summary>A sign in the style of the others, from SVG path data.</summary>
    public static Sprite Lines(string name, string path, float width = 1.7f) => Sprite.FromSvg(16, 16,
        $"""<path d="{path}" fill="none" stroke="#fff" stroke-width="{width}" stroke-linecap="round" stroke-linejoin="round"/>""",
        name: name);
}
