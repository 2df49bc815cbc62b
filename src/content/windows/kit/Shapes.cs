namespace Vorlesk.Content;

/// <summary>The white shapes that panels and controls are made of, to be tinted. All but the round ones stretch.</summary>
public static class Shapes
{
    /// <summary>How far <see cref="Shadow"/> reaches beyond the panel that casts it.</summary>
    public const float ShadowReach = 20;

    public static Sprite Panel { get; } = Rounded(Theme.Corner, "Panel");

    public static Sprite PanelEdge { get; } = Outline(Theme.Corner, 1, "Panel edge");

    public static Sprite Box { get; } = Rounded(Theme.SmallCorner, "Box");

    public static Sprite BoxEdge { get; } = Outline(Theme.SmallCorner, 1, "Box edge");

    public static Sprite ThickBoxEdge { get; } = Outline(Theme.SmallCorner, 2, "Thick box edge");

    /// <summary>For tracks and fills that are too thin for the usual corners.</summary>
    public static Sprite Strip { get; } = Rounded(2, "Strip");

    /// <summary>Round at the top only, for title bars and tabs.</summary>
    public static Sprite Cap { get; } =
        Sprite.FromSvg(16, 16, """<path d="M0 16V5a5 5 0 0 1 5-5h6a5 5 0 0 1 5 5v11z" fill="#fff"/>""", 6, "Cap");

    public static Sprite Disc { get; } = Sprite.FromSvg(18, 18, """<circle cx="9" cy="9" r="9" fill="#fff"/>""", name: "Disc");

    public static Sprite Ring { get; } =
        Sprite.FromSvg(18, 18, """<circle cx="9" cy="9" r="8.5" fill="none" stroke="#fff"/>""", name: "Ring");

    /// <summary>Hollow where the panel is, so that it does not darken a panel that lets the world through.</summary>
    public static Sprite Shadow { get; } = Sprite.FromSvg(96, 96, """
        <filter id="blur" x="-50%" y="-50%" width="200%" height="200%"><feGaussianBlur stdDeviation="6"/></filter>
        <clipPath id="outside">
          <path clip-rule="evenodd" d="M0 0h96v96H0zM26 20h44a6 6 0 0 1 6 6v44a6 6 0 0 1-6 6H26a6 6 0 0 1-6-6V26a6 6 0 0 1 6-6z"/>
        </clipPath>
        <g clip-path="url(#outside)"><rect x="19" y="22" width="58" height="58" rx="6" fill="#fff" filter="url(#blur)"/></g>
        """, 44, "Shadow");

    static Sprite Rounded(float corner, string name) => Sliced(corner, name, side =>
        $"""<rect width="{side}" height="{side}" rx="{corner}" fill="#fff"/>""");

    static Sprite Outline(float corner, float width, string name) => Sliced(corner, name, side => $"""
        <rect x="{width / 2}" y="{width / 2}" width="{side - width}" height="{side - width}" rx="{corner - width / 2}"
              fill="none" stroke="#fff" stroke-width="{width}"/>
        """);

    static Sprite Sliced(float corner, string name, Func<float, string> draw)
    {
        float side = 2 * corner + 4;
        return Sprite.FromSvg(side, side, draw(side), corner, name);
    }
}
