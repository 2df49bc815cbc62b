/*
 * Builds the notice that covers the game while its data is fetched, with a progress bar and a text
 * for a stalled connection.
 */
using static Vorlesk.Content.Kit;

namespace Vorlesk.Content;

public static class Overlays
{
    /// <summary>Over the windows, which come to the front by themselves.</summary>
    const int Order = 1500;

    /// <summary>
    /// The background and the stalled notice inside it each start inactive, so showing that text
    /// takes both. Order 1500 lies above the front canvas's 100 and below the tooltips' 2000.
    /// </summary>
    public static SceneObject Definitions() => Bound<UGUILoadingPrefabData>(overlay =>
        Element("Definitions overlay").Filling().With<Canvas>(canvas => canvas.Order = Order).With(
            Modal(Panel(
                Title("Fetching game data").Centered(),
                Gauge(Theme.Accent, height: 12).Into(out overlay.progressBar).Set<Slider>(bar => bar.Value = 0),
                Paragraph("The server cannot be reached.\nThe game keeps trying.").Centered().Inactive()
                    .Into(out overlay.stalledNotice))
                .Width(360).Padding(2 * Theme.Gap).Gap(Theme.WindowPadding)).Inactive().Into(out overlay.background)));
}
