using static Vorlesk.Content.Kit;

namespace Vorlesk.Content;

/// <summary>The two bars that float over a claim object. They are large, because a builder looks on from afar.</summary>
static class BuildingBars
{
    const float MetresPerUnit = 0.015f, TimeWidth = 60;

    /// <summary>As far as a builder's camera gets from the other end of a plot, and short of the market.</summary>
    const float Visible = 25;

    public static ZuvanProgressBar Progress() => Template<ZuvanProgressBar>(bar =>
    {
        bar.renderDistance = Visible;
        SceneObject row = Row(
            Element().Width(TimeWidth),
            Strip(Theme.Accent).Into("Fill", out bar.fillImage).Into("Text", out bar.fillText),
            Label().Named("Time").Bold().Outlined().OneLine().Width(TimeWidth).Into(out bar.timeText));
        return Plates.Floating("Building bar", row, MetresPerUnit);
    });

    public static ZuvanHealthBar Health() => Template<ZuvanHealthBar>(bar => Plates.Floating(
        "Health bar", Strip(Theme.Health).Into("Fill", out bar.fillImage).Into("Text", out bar.fillText), MetresPerUnit));

    static SceneObject Strip(Color color) => Bar(color, height: 20).Width(120).FontSize(15);
}
