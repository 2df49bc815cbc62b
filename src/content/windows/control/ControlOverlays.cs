/*
 * Draws the touch stick and the crosshair from inline vector images. The stick is returned as an
 * element bound to a Joystick, while the crosshair is registered as a resource under the name that
 * CameraTargeting holds. AddResources must therefore run before that resource is asked for.
 */
using static Vorlesk.Content.Kit;

namespace Vorlesk.Content;

/// <summary>What is drawn over the world to steer and aim by.</summary>
static class ControlOverlays
{
    /// <summary>
    /// The drawings below are written for these sizes: the centres 66, 28 and 16 are half of 132,
    /// 56 and 32. Changing a size means redrawing its paths too.
    /// </summary>
    const float PadSize = 132, KnobSize = 56, SightSize = 32;

    static readonly Sprite Pad = Sprite.FromSvg(PadSize, PadSize, """
        <circle cx="66" cy="66" r="64" fill="#1B1F27" fill-opacity=".5" stroke="#8A7040" stroke-width="2"/>
        <path d="M59 18l7-7 7 7M59 114l7 7 7-7M18 59l-7 7 7 7M114 59l7 7-7 7" fill="none" stroke="#ECE6D8" stroke-width="2.5"
            stroke-linecap="round" stroke-linejoin="round"/>
        """, name: "Stick pad");

    static readonly Sprite Knob = Sprite.FromSvg(KnobSize, KnobSize, """
        <circle cx="28" cy="28" r="26" fill="#2A303B" stroke="#E2B659" stroke-width="2"/>
        <circle cx="28" cy="28" r="17" fill="#39414F"/>
        """, name: "Stick knob");

    /// <summary>
    /// The same path is drawn twice, dark at width 4 and then light at width 2, which leaves a dark
    /// edge of 1 on each side. The order matters, since the dark one would cover the light one. The
    /// tiny last stroke becomes the centre dot through its round caps.
    /// </summary>
    static readonly Sprite Sight = Sprite.FromSvg(SightSize, SightSize, """
        <path d="M16 3v7M16 22v7M3 16h7M22 16h7M16 16h.01" stroke="#14171D" stroke-width="4" stroke-linecap="round"/>
        <path d="M16 3v7M16 22v7M3 16h7M22 16h7M16 16h.01" stroke="#ECE6D8" stroke-width="2" stroke-linecap="round"/>
        """, name: "Crosshair");

    /// <summary>
    /// The canvas is built by the function passed in, not by this call, and comes out inactive.
    /// </summary>
    public static void AddResources() => Resources.Add(CameraTargeting.CrosshairResource, () =>
        ScreenCanvas("Crosshairs", Icon(Sight, SightSize).Named("Crosshair").Pinned(Anchor.Center)).Inactive());

    /// <summary>Under the left thumb, above the chat.</summary>
    public static SceneObject Stick() => Bound<Joystick>(stick => Element("Stick holder").Size(PadSize, PadSize).With(
        Icon(Pad, PadSize).Named("Joystick").Pinned(Anchor.Center).Catching().Inactive().Into(out stick.pad).With(
            Icon(Knob, KnobSize).Pinned(Anchor.Center).Into(out stick.knob)))).Pinned(Anchor.BottomLeft, 40, 270);
}
