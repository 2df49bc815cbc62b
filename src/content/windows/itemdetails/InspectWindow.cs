/*
 * Builds the inspect window from CharacterWindow.Figure and CharacterSheet, with display cells for
 * slots and two vitals beside the hands. The title label doubles as targetName.
 */
using static Vorlesk.Content.Kit;

namespace Vorlesk.Content;

/// <summary>Another character, laid out as the player's own. It opens opposite that window, for comparing the two.</summary>
static class InspectWindow
{
    public static void AddTo(WorldInterface ui) => ui.Add(Build());

    static SceneObject Build() => Window<UGUIOtherCharacterPanel>("Inspect", Size(CharacterWindow.Width), panel =>
    {
        panel.Owner.Part("Title").Into(out panel.targetName);
        SceneObject vitals = Column(Vital(panel, "Health", "health"), Vital(panel, "Mana", "mana"))
            .Gap(0).Padding(new(Theme.WindowPadding, 0)).Grow();
        return Column(
            CharacterWindow.Figure(panel, (name, picture) => Display(panel, name, picture), vitals),
            CharacterSheet.Build(panel));
    }).Named("Inspect window").Pinned(Anchor.Right, -Theme.Gap);

    /// <summary>
    /// Slots and slotName run in parallel, so both must grow once per call. The cell has to be in
    /// panel.slots before slots[^1] can mean this one.
    /// </summary>
    static SceneObject Display(UGUIOtherCharacterPanel panel, string slot, string picture)
    {
        SceneObject display = ItemCells.Display().Named($"{slot} display").AddTo(panel.slots);
        display.Part("Slot").With(CharacterWindow.EmptyMark(picture).Into(out panel.slots[^1].emptyMark));
        panel.slotName.Add(slot);
        return display;
    }

    /// <summary>
    /// StatsName and StatsText are parallel too: index 0 is health, index 1 mana.
    /// </summary>
    static SceneObject Vital(UGUIOtherCharacterPanel panel, string caption, string stat)
    {
        panel.StatsName.Add(stat);
        return ValueRow(caption, Label().OneLine().AddTo(panel.StatsText));
    }
}
