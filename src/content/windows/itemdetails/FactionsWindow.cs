/*
 * Adds a window that lists factions as cards. Build pools the cards in window.factions, with
 * Faction as their template, and each card's labels and gauge go into fields of its
 * UGUIFactionStancesSlot.
 */
using static Vorlesk.Content.Kit;

namespace Vorlesk.Content;

/// <summary>What each faction thinks of the player.</summary>
public static class FactionsWindow
{
    public static void AddTo(WorldInterface ui) => ui.Add(Build(), MenuEntry.Factions);

    static SceneObject Build() => Window<UGUIFactionStances>("Factions", Size(380), window => Column(
        Scroll(Column().Pooling(out window.factions, Faction()), height: null),
        Caption("Nobody knows you yet. Quests earn you a name.").Into(out window.emptyNote)));

    /// <summary>
    /// Returns the row's component, not its scene object, as Pooling takes it.
    /// </summary>
    static UGUIFactionStancesSlot Faction() => Template<UGUIFactionStancesSlot>(row => Card(
        Row(Label().Bold().Grow().Into(out row.Name), Heading().Into(out row.Stance)),
        Gauge(Theme.Good, 12).Into(out row.slider),
        Row(Caption().Grow().Into(out row.StancePrev), Caption().Into(out row.StanceNext))).Named("Faction").Gap(Theme.TightGap));
}
