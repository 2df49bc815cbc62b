/*
 * Draws the two round notices for new mail and new whispers as SVG pictures on a common disc.
 * MailWindow takes the size, the element's name and the hint from the sprite, so a changed name
 * changes what the player reads.
 */
namespace Vorlesk.Content;

/// <summary>The round signs on the HUD, named as their hints.</summary>
static class MailNotices
{
    public static Sprite Mail { get; } = Sign("New mail", """
        <path d="M9 13h22v15H9z" fill="#ECE0C0"/><path d="M9 13h22l-11 9z" fill="#CDBE96"/>
        <circle cx="20" cy="21.5" r="2.8" fill="#C8443C"/>
        """);

    public static Sprite Whisper { get; } = Sign("New whisper", """
        <path d="M12 11h16a3 3 0 0 1 3 3v9a3 3 0 0 1-3 3h-8l-6 5v-5h-2a3 3 0 0 1-3-3v-9a3 3 0 0 1 3-3z" fill="#7FE0DA"/>
        <path d="M15 18.5h.1M20 18.5h.1M25 18.5h.1" stroke-width="3" stroke-linecap="round"/>
        """);

    /// <summary>
    /// The group gives the picture its dark outline and round joins, so a path need only bring its
    /// fill.
    /// </summary>
    static Sprite Sign(string name, string picture) => Sprite.FromSvg(40, 40, $"""
        <circle cx="20" cy="20" r="18.5" fill="#1B1F27" stroke="#E2B659" stroke-width="2"/>
        <g stroke="#14171D" stroke-linejoin="round">{picture}</g>
        """, name: name);
}
