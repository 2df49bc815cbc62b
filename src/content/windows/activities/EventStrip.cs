/*
 * Builds the HUD row of event icons with the server time beside them and binds its parts to one
 * UGUIGlobalEventList, which receives the cell template, the grid for the cells and the time
 * label.
 */
using static Vorlesk.Content.Kit;

namespace Vorlesk.Content;

/// <summary>The icons of the running events, and the server's time beside them.</summary>
static class EventStrip
{
    const float IconSize = 36;

    public static void AddTo(WorldInterface ui) => ui.Hud.Add(HudRegion.Events, Bound<UGUIGlobalEventList>(Strip));

    static SceneObject Strip(UGUIGlobalEventList list)
    {
        list.cellPrefab = Template<UGUIGlobalEventEntry>(entry =>
            IconSlot(IconSize).Into("Icon", out entry.icon));
        return Row(
            Row().Named("Running").Gap(Theme.TightGap).Into(out list.gridTransform),
            Label().Named("Server time").FontSize(Theme.CaptionSize).Outlined().Rich().Into(out list.serverTime))
            .Named("Events");
    }
}
