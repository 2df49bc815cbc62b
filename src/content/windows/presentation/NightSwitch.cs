/*
 * Builds a small flat button that toggles night mode, with the moon's picture laid over the sun's
 * and handed to the NightModeSwitch as nightModeEnabled.
 */
using static Vorlesk.Content.Kit;

namespace Vorlesk.Content;

/// <summary>A sun, which a moon covers while night mode is on.</summary>
static class NightSwitch
{
    const float Side = 18;

    static readonly Sprite sun = Sprite.FromSvg(Side, Side, """
        <circle cx="9" cy="9" r="3.4" fill="#FFD447"/>
        <path d="M9 2v1.6M9 14.4V16M2 9h1.6M14.4 9H16M4 4l1.2 1.2M12.8 12.8 14 14M4 14l1.2-1.2M12.8 5.2 14 4"
              stroke="#FFD447" stroke-width="1.4" stroke-linecap="round"/>
        """, name: "Sun");

    /// <summary>
    /// The disc fills the 18 unit square, while the sun's rays end less than 8 from the centre, so
    /// the moon hides them all.
    /// </summary>
    static readonly Sprite moon = Sprite.FromSvg(Side, Side, """
        <circle cx="9" cy="9" r="9" fill="#39449A"/>
        <path d="M9 3.2A5.8 5.8 0 1 0 14.6 10.6 4.8 4.8 0 0 1 9 3.2z" fill="#F4EFD8"/>
        """, name: "Moon");

    /// <summary>
    /// The button is 2 larger than the icon, which the padding of 1 on each side uses up.
    /// </summary>
    public static SceneObject Build() => Bound<NightModeSwitch>(night =>
        FlatButton(night.Toggle, Icon(sun, Side).With(Icon(moon, Side).Named("Moon").Filling().Into(out night.nightModeEnabled)))
            .Named("Night mode").Size(Side + 2, Side + 2).Padding(1).Hint("Night mode"));
}
