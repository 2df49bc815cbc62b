/*
 * Builds the status panel, the banner that names a region, and the button for a stuck player.
 * AddTo hands the first two to the HUD, whose regions become active as they receive a widget;
 * Unstuck is only returned, and its caller must place it. The texts start empty and are left to
 * the components attached here.
 */
using static Vorlesk.Content.Kit;

namespace Vorlesk.Content;

/// <summary>The small widgets of the HUD: where and when the player is, and how well connected.</summary>
public static class StatusWidgets
{
    const float StatusWidth = 184;
    const float UnstuckSize = 40;

    /// <summary>
    /// Drawn in white so that the tint given to the icon shows as it is.
    /// </summary>
    static readonly Sprite SignalBars =
        Sprite.FromSvg(14, 14, """<path d="M1 9h3v4H1zM5.5 5.5h3V13h-3zM10 1.5h3V13h-3z" fill="#fff"/>""", name: "Signal");

    /// <summary>
    /// The mask fades both ends: of the width of 400, the first 80 and the last 80 are partly
    /// transparent, and 80 to 320 is solid. ToHex is written after a "#", so it must return the
    /// digits alone.
    /// </summary>
    static readonly Sprite Ribbon = Sprite.FromSvg(400, 44, $"""
        <linearGradient id="fade">
          <stop stop-color="#fff" stop-opacity="0"/><stop offset="0.2" stop-color="#fff"/>
          <stop offset="0.8" stop-color="#fff"/><stop offset="1" stop-color="#fff" stop-opacity="0"/>
        </linearGradient>
        <mask id="ends"><rect width="400" height="44" fill="url(#fade)"/></mask>
        <g mask="url(#ends)">
          <rect width="400" height="44" fill="#{Theme.Panel.ToHex()}" fill-opacity="0.94"/>
          <path d="M0 .5h400M0 43.5h400" stroke="#{Theme.Edge.ToHex()}"/>
        </g>
        """, name: "Ribbon");

    public static void AddTo(WorldInterface ui)
    {
        ui.Hud.Add(HudRegion.Status, Status());
        ui.Hud.Add(HudRegion.Banners, RegionBanner());
    }

    public static SceneObject Status() => Glass(
        Row(
            Label().Named("Region").Bold().OneLine().Colored(Theme.Accent).Grow().With<UGUIRegionMinimap>(),
            Label().Named("Clock").OneLine().With<UGUIWorldTimeDisplay>(),
            NightSwitch.Build()).Gap(Theme.TightGap),
        Figure("Calendar").Muted().With<UGUIWorldTimeWAPIDisplay>(),
        Row(
            Bound<UGUIPlayersOnline>(online =>
                Figure("Players online").Rich().Into(out online.playersOnline).Hint("Players online")),
            Spacer(),
            Bound<UGUIPing>(Ping),
            Bound<UGUILag>(lag => Figure("Lag").Into(out lag.textOutput).Hint("Lag"))))
        .Named("Status").MinWidth(StatusWidth).Padding(new(Theme.Gap, 6)).Gap(2);

    /// <summary>It stands at the height of the name plates, so it has a ribbon behind it.</summary>
    public static SceneObject RegionBanner() => Picture(Ribbon).Named("Region banner").Size(Ribbon.Size.X, Ribbon.Size.Y)
        .With<Label>(label => label.Color = Theme.Text).FontSize(Theme.BannerSize).Bold().Centered().OneLine()
        .Hidden().With<UGUIRegions>();

    /// <summary>
    /// Slot and template icon share one size, so the click area fills the slot. It starts hidden,
    /// and the controller holds only the inner part as its zuvanActivatable.
    /// </summary>
    public static SceneObject Unstuck() => Bound<UnstuckController>(controller =>
        Slot(UnstuckSize).Named("Unstuck").Hidden().Hint("Unstuck: return to safe ground").With(
            IconTemplates.Build().Size(UnstuckSize, UnstuckSize).OnClick(controller.Unstuck)
                .Into(out controller.zuvanActivatable)));

    static SceneObject Ping(UGUIPing ping)
    {
        ping.high_speed = Theme.Good;
        ping.medium_speed = Theme.Accent;
        // Halfway between the accent and the bad colour, which keeps a slow connection distinct
        // from both a medium one and a lost one.
        ping.low_speed = Theme.Accent.LerpTo(Theme.Bad, 0.5f);
        ping.disconnect = Theme.Bad;
        // The signal starts fully transparent, so no bars are seen until it is given a colour.
        return Row(
            Icon(SignalBars, 12).Colored(Color.Clear).Into(out ping.signal),
            Figure("Round trip").Into(out ping.text_display)).Named("Ping").Gap(Theme.TightGap).Hint("Ping");
    }

    /// <summary>
    /// The name is that of the scene object, not a text: the label stays blank until it is filled.
    /// </summary>
    static SceneObject Figure(string name) => Label().Named(name).FontSize(Theme.CaptionSize).OneLine();
}
