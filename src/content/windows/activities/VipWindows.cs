/*
 * Builds the VIP badge for the HUD and the window with the player's level, progress and bonuses.
 * The window compares two levels side by side in a table of pooled rows, and its buttons page
 * through the levels. The badge takes its shield from a shared array of sprites, one for each
 * metal, which is handed to the UGUIVip component.
 */
using static Vorlesk.Content.IconArt;
using static Vorlesk.Content.Kit;

namespace Vorlesk.Content;

/// <summary>The VIP badge beside the player's frame, and the window that it opens.</summary>
static class VipWindows
{
    public const float BadgeSize = 48;

    const float LevelWidth = 120;

    /// <summary>
    /// The order is the order of the badge's backgrounds, and the first also serves as its picture
    /// at the start, so moving an entry changes which shield is shown.
    /// </summary>
    static readonly Sprite[] shields =
        [.. new[] { Palette.Rock, Color.Hex(0xC87C48), Steel, Gold, Blue, Violet }.Select(Shield)];

    public static void AddTo(WorldInterface ui)
    {
        // The window comes first because the badge's click needs its Toggle.
        UGUIVipWindow window = ui.Add(Window<UGUIVipWindow>("VIP", Size(500), Status)).As<UGUIVipWindow>();
        ui.Hud.Add(HudRegion.VipBadge, Bound<UGUIVip>(LevelBadge).OnClick(window.Toggle));
    }

    static Sprite Shield(Color metal) => IconArt.Icon("VIP",
        Shape("M8 14H40V29Q40 41 24 46Q8 41 8 29Z", metal),
        Tone("M12 18H36V29Q36 38 24 42Q12 38 12 29Z", metal.Shaded(0.45f)),
        Shape("M11 14L9 4L18 9L24 2L30 9L39 4L37 14Z", metal));

    static SceneObject LevelBadge(UGUIVip badge)
    {
        badge.backgrounds = shields;
        badge.showZeroLevel = true;
        // The level's inset of 14 from the top keeps the number off the crown, whose lower edge is
        // at y 14 in Shield's drawing.
        return Column(
            Element("Shield").Size(BadgeSize, BadgeSize).With(
                Picture(shields[0]).Filling().Into(out badge.background),
                Title().Named("Level").Centered().Outlined().OneLine().Filling(new(0, 14, 0, 4)).Into(out badge.level)),
            Caption("VIP").Colored(Theme.Text).Bold().Centered().Outlined()).Named("VIP badge").Gap(0);
    }

    static SceneObject Status(UGUIVipWindow window)
    {
        window.expiredTimeColor = Theme.Bad;
        window.currentLevelTitleColor = Theme.Good;
        window.defaultTitleColor = Theme.Text;
        return Column(
            Card(
                Row(Title().Colored(Theme.Accent).Grow().Into(out window.VipName), Label().Into(out window.VipTime)),
                Gauge(Theme.Edge).Into(out window.VipProgress).Into("Text", out window.VipStatus)),
            Table(
                HeaderRow(
                    Caption("Bonus").Grow(),
                    LevelCell().Bold().Into(out window.TitleVipA),
                    LevelCell().Bold().Into(out window.TitleVipB)),
                Rows().Pooling(out window.list, Template<UGUIVipSlot>(BonusRow)), height: 220),
            Actions(
                Button("Previous", window.Prev).EachClick().UsableWhile(() => window.HasPrev),
                Button("Next", window.Next).EachClick().UsableWhile(() => window.HasNext)));
    }

    static SceneObject BonusRow(UGUIVipSlot row) =>
        ListRow(Label().Grow().Into(out row.name), LevelCell().Into(out row.vipA), LevelCell().Into(out row.vipB));

    /// <summary>
    /// The header and the bonus rows share this cell, so that their columns stay in line.
    /// </summary>
    static SceneObject LevelCell() => Label().Centered().Width(LevelWidth);
}
