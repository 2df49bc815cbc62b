/*
 * Builds the achievements window and ties it to its menu entry. The rows are pooled from one
 * template, whose labels and gauge are handed to the slot's fields.
 */
using static Vorlesk.Content.Kit;

namespace Vorlesk.Content;

static class AchievementsWindow
{
    public static void AddTo(WorldInterface ui) => ui.Add(Build(), MenuEntry.Achievements);

    /// <summary>
    /// The pool lands in the window's slots while the layout is built, so the window must exist
    /// first.
    /// </summary>
    static SceneObject Build() => Window<UGUIAchievement>("Achievements", Size(460), window => Column(
        ScrollList(Rows().Pooling(out window.slots, Template<UGUIAchievementSlot>(Achievement)), height: 392),
        Caption("Click an earned one to bear it as your title, and again to drop it.")));

    static SceneObject Achievement(UGUIAchievementSlot slot)
    {
        slot.activeColor = Theme.Text;
        slot.noActiveColor = Theme.Muted;
        slot.activeTitleColor = Theme.Good;
        return ListRow(slot.Click,
            TwoLines(Label().Bold().Into(out slot.Name), Caption().Into(out slot.description)),
            Gauge(Theme.Edge).Width(140).Into(out slot.progress).Into("Text", out slot.Status));
    }
}
