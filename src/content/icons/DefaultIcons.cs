/*
 * Holds three fallback sprites, a parcel, a bag and an experience star, each made once when the
 * class is set up and shared from then on. Draw puts the shapes into a common outline.
 */
namespace Vorlesk.Content;

/// <summary>Pictures for things that have none of their own.</summary>
static class DefaultIcons
{
    public static Sprite Item { get; } = Draw("Parcel", """
        <path d="M24 7 41 15V33L24 42 7 33V15Z" fill="#B59468"/>
        <path d="M24 23 41 15V33L24 42Z" fill="#8C6C45"/>
        <path d="M24 7 41 15 24 23 7 15Z" fill="#D4B685"/>
        <path d="M15.5 11 32.5 19V37.5M32.5 11 15.5 19V37.5" fill="none" stroke="#9C4632" stroke-width="2.5"/>
        """);

    /// <summary>
    /// Painted from back to front: the neck, the body over its lower edge, a highlight, then the
    /// band that hides the seam.
    /// </summary>
    public static Sprite Bag { get; } = Draw("Bag", """
        <path d="M19 16 15 7Q24 4 33 7L29 16Z" fill="#A87A4C"/>
        <path d="M19 16H29Q42 25 40 35 39 42 24 42T8 35Q6 25 19 16Z" fill="#7A5234"/>
        <path d="M14 33Q13 27 19 22" fill="none" stroke="#A87A4C" stroke-width="2.5"/>
        <rect x="17" y="14" width="14" height="4" rx="2" fill="#E2B659"/>
        """);

    /// <summary>
    /// The last path darkens one half of each ray, which makes the star look folded. It drops the
    /// outline so that no lines cross the star.
    /// </summary>
    public static Sprite Experience { get; } = Draw("Experience", """
        <circle cx="24" cy="24" r="18" fill="#6B3FA0"/>
        <path d="M24 8 28 20 40 24 28 28 24 40 20 28 8 24 20 20Z" fill="#E6CCFF"/>
        <path d="M24 8 28 20 24 24ZM40 24 28 28 24 24ZM24 40 20 28 24 24ZM8 24 20 20 24 24Z" fill="#A86FD8" stroke="none"/>
        """);

    static Sprite Draw(string name, string shapes) => Sprite.FromSvg(48, 48, $"""
        <g stroke="#17120E" stroke-width="1.5" stroke-linejoin="round" stroke-linecap="round">{shapes}</g>
        """, name: name);
}
