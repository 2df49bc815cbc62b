using static Vorlesk.Content.Kit;

namespace Vorlesk.Content;

/// <summary>The two bars that float over a claim object.</summary>
static class BuildingBars
{
    public static ZuvanProgressBar Progress() => Template<ZuvanProgressBar>(bar => Plates.Floating("Building bar", Row(
        Bar(Theme.Accent, height: 20).Width(120).FontSize(15).Into("Fill", out bar.fillImage).Into("Text", out bar.fillText),
        Label().Named("Time").Bold().Outlined().OneLine().Width(60).Into(out bar.timeText)).Padding(new(68, 0, 0, 0))));

    public static ZuvanHealthBar Health() => Template<ZuvanHealthBar>(bar => Plates.Floating("Health bar",
        Bar(Theme.Health, height: 20).Width(120).FontSize(15).Into("Fill", out bar.fillImage).Into("Text", out bar.fillText)));
}
