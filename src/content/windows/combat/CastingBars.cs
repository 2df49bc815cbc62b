/*
 * Builds the casting bar and the power-up bar on top of each other in one Stack. Each is bound to
 * its own component, which receives the parts that it has to update, and Strip gives both the same
 * look.
 */
using static Vorlesk.Content.Kit;

namespace Vorlesk.Content;

/// <summary>The casting bar and the power-up bar, which share a place since the player does one at a time.</summary>
static class CastingBars
{
    /// <summary>
    /// The icon is BarHeight + 2, or 24, and so still fits within the height of 32.
    /// </summary>
    const float Width = 260, Height = 32, BarHeight = 22;

    public static SceneObject Build() => Stack(Casting(), PowerUp()).Named("Casting bars").Size(Width, Height);

    static SceneObject Casting() => Bound<UGUICastingBar>(bar => Strip(
        Icon(size: BarHeight + 2).Into(out bar.icon).Into(out bar.iconHolder),
        Gauge(Theme.Accent.Shaded(0.85f), BarHeight).Grow().Into(out bar.slider).With(
            Legend(TextAlign.Left).Named("Cast name").Into(out bar.castName),
            Legend(TextAlign.Right).Named("Cast time").Into(out bar.castTime))).Named("Casting bar").Hidden());

    /// <summary>
    /// Only the inner strip is inactive. The Stack around it stays active, and the component
    /// reaches the strip through bar.container.
    /// </summary>
    static SceneObject PowerUp() => Bound<UGUIPowerUp>(bar => Stack(
        Strip(Bar(Theme.Charge, BarHeight, amount: 0, "Release to fire").Grow().Into("Fill", out bar.image))
            .Named("Power-up bar").Inactive().Into(out bar.container)));

    static SceneObject Strip(params Elements parts) =>
        Panel(Row(parts).Gap(Theme.TightGap)).Padding(Theme.TightGap).Justified(Align.Center).ClickThrough();

    static SceneObject Legend(TextAlign side) => SlotText(side).Filling(new(Theme.Gap, 0));
}
