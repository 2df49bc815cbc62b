/*
 * Draws the icons of building pieces and materials as SVG on a square of 64 units, larger than the
 * 48 that IconArt uses, so its stroke helpers are not used here. IconSet.DrawAll finds the class
 * by reflection and creates it without arguments, so it must keep a parameterless constructor. The
 * sprites then join the list in Icons, where each name is a key and must differ from the other
 * icons' names.
 */
namespace Vorlesk.Content;

/// <summary>The pieces of a house, and what they are made of.</summary>
sealed class BuildingIcons : IconSet
{
    const int Size = 64;

    /// <summary>
    /// Goes first in a piece's shapes, because SVG paints later shapes over earlier ones: beams,
    /// panes and doors must lie on top of the frame.
    /// </summary>
    const string Framed = """
        <path d="M6 12 H58 V54 H6 Z" fill="#7A5234"/><path d="M11 17 H53 V50 H11 Z" fill="#E8DCC0"/>
        """;

    /// <summary>
    /// Seams have to end on the edges of their faces. In the foundation, the top's edge runs from 4
    /// 30 to 32 16, so at x 13 it is at y 25.5, where the first board line starts.
    /// </summary>
    protected override Sprite[] Draw() =>
    [
        Drawn("BuildingFoundation", """
            <path d="M4 30 L32 44 L60 30 V40 L32 54 L4 40 Z" fill="#9A9DA6"/><path d="M32 44 L60 30 V40 L32 54 Z" fill="#7D8088"/>
            <path d="M4 30 L32 16 L60 30 L32 44 Z" fill="#B0794A"/><path d="M13 25.5 L41 39.5 M23 20.5 L51 34.5" fill="none"/>
            """),
        Drawn("BuildingWall", Framed + """
            <path d="M29 17 H35 V50 H29 Z M11 50 L25 17 H29 L16 50 Z M53 50 L39 17 H35 L48 50 Z" fill="#7A5234"/>
            """),
        Drawn("BuildingWindow", Framed + """
            <path d="M21 22 H43 V41 H21 Z" fill="#7FB4D8"/><path d="M32 22 V41 M21 31 H43" fill="none"/>
            <path d="M18 41 H46 V45 H18 Z" fill="#7A5234"/>
            """),
        Drawn("BuildingDoorway", Framed + """
            <path d="M22 22 H42 V54 H22 Z" fill="#A06C3E"/><path d="M29 22 V54 M35 22 V54" fill="none" stroke-width="1"/>
            <circle cx="38" cy="39" r="2.5" fill="#E2B659"/>
            """),
        Drawn("BuildingRoof", """
            <path d="M7 48 L22 18 L37 48 Z" fill="#E8DCC0"/><path d="M21 14 H45 L61 48 H37 Z" fill="#B5523B"/>
            <path d="M21 14 L3 48 H8 L23 19 Z" fill="#9C4632"/><path d="M27 26 H50 M32 37 H56" fill="none"/>
            """),
        Drawn("BuildingTable", """
            <path d="M11 32 H18 V54 H11 Z M46 32 H53 V54 H46 Z M18 43 H46 V47 H18 Z" fill="#7A5234"/>
            <path d="M12 16 H52 L60 28 H4 Z" fill="#C08A55"/><path d="M4 28 H60 V34 H4 Z" fill="#A06C3E"/>
            """),
        Drawn("BuildingWell", """
            <path d="M15 18 H20 V42 H15 Z M44 18 H49 V42 H44 Z" fill="#7A5234"/><path d="M32 20 V28" fill="none"/>
            <path d="M27 28 H37 L35 36 H29 Z" fill="#C08A55"/><path d="M6 21 L32 5 L58 21 Z" fill="#B5523B"/>
            <path d="M10 40 H54 V58 H10 Z" fill="#9A9DA6"/><path d="M10 49 H54 M24 40 V49 M40 40 V49 M32 49 V58" fill="none"/>
            """),
        Drawn("BuildingTimber", """
            <path d="M5 40 L43 24 L59 30 V38 L21 55 L5 48 Z" fill="#A06C3E"/>
            <path d="M5 27 L43 11 L59 17 V26 L21 43 L5 36 Z" fill="#A06C3E"/>
            <path d="M5 27 L43 11 L59 17 L21 34 Z" fill="#D2A46C"/><path d="M21 34 V55" fill="none"/>
            """),
        Drawn("BuildingStone", """
            <path d="M8 22 L30 32 V55 L8 44 Z" fill="#9A9DA6"/><path d="M30 32 L57 21 V43 L30 55 Z" fill="#6E717A"/>
            <path d="M8 22 L35 11 L57 21 L30 32 Z" fill="#C3C6CE"/>
            """),
    ];

    /// <summary>
    /// The group hands its outline down to each shape. A shape can override it, as the doorway's
    /// thinner plank lines do, and open lines need fill none or SVG would fill them in.
    /// </summary>
    static Sprite Drawn(string name, string shapes) =>
        Sprite.FromSvg(Size, Size, $"""<g stroke="#14161C" stroke-width="2" stroke-linejoin="round">{shapes}</g>""", name: name);
}
