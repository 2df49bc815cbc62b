/*
 * Holds SVG drawings as shared icons, each built once by the class's static initialisation.
 * DefinitionIcon.Served stores the markup and a path under Assets/Icons, and the PNG is drawn only
 * when the icon's Image is first read. Shapes are painted in the order written, so a later path
 * covers an earlier one.
 */
namespace Vorlesk.StandIn;

/// <summary>Icons that the client does not ship, and so has to download.</summary>
public static class SampleIcons
{
    public static DefinitionIcon Sword { get; } = DefinitionIcon.Served("Sword", """
        <path d="M56 8 L54 19 L27 44 L20 37 L45 10 Z" fill="#C9D1DA"/><path d="M9 50 L19 40 L24 45 L14 55 Z" fill="#7A5234"/>
        <path d="M13 34 L17 30 L34 47 L30 51 Z" fill="#E2B659"/>
        """);

    public static DefinitionIcon Ore { get; } = DefinitionIcon.Served("Ore", """
        <path d="M7 46 L15 21 L34 11 L53 24 L57 47 L36 56 Z" fill="#7D8088"/>
        <path d="M34 11 L53 24 L57 47 L36 56 L33 32 Z" fill="#5E616A"/>
        <path d="M17 34 L24 27 L28 37 L21 43 Z M40 30 L48 32 L46 41 L40 39 Z" fill="#D98B4A"/>
        """);

    public static DefinitionIcon Pick { get; } = DefinitionIcon.Served("Pick", """
        <path d="M52 57 L57 52 L22 17 L17 22 Z" fill="#7A5234"/>
        <path d="M5 44 C4 18 18 4 44 5 C27 12 12 27 5 44 Z" fill="#C9D1DA"/>
        """);

    /// <summary>
    /// The second path has no fill: its lines show only through the stroke that DefinitionIcon.Png
    /// puts on the surrounding group.
    /// </summary>
    public static DefinitionIcon Leaf { get; } = DefinitionIcon.Served("Leaf", """
        <path d="M55 8 C22 6 6 26 15 48 C38 58 58 42 55 8 Z" fill="#6FA24A"/>
        <path d="M8 56 L43 20 M24 40 L23 27 M31 33 L43 35" fill="none"/>
        """);

    public static DefinitionIcon Fence { get; } = DefinitionIcon.Served("Fence", """
        <path d="M5 24 H59 V31 H5 Z M5 41 H59 V48 H5 Z" fill="#7A5234"/>
        <path d="M10 56 V16 L15 9 L20 16 V56 Z M27 56 V16 L32 9 L37 16 V56 Z M44 56 V16 L49 9 L54 16 V56 Z" fill="#B59468"/>
        """);
}
