using static Vorlesk.Content.Kit;

namespace Vorlesk.Content;

/// <summary>The abilities of one skill, as a part for a window.</summary>
public static class AbilitiesList
{
    public static SceneObject Build(float height) =>
        Bound<UGUIAbilitiesList>(list => ScrollList(Rows(list, Template<UGUIAbility>(Ability)), height));

    static SceneObject Ability(UGUIAbility row) => Row(
        // A learnt ability's icon covers the grey picture.
        Bound<UGUIAbilitySlot>(slot => Slot().With(
            Icon().Named("Picture").Filling(Theme.TightGap).Set<Image>(picture => picture.Greyed = true).Into(out slot.icon)))
            .Into(out row.abilitySlot),
        TwoLines(Label().Bold().Into(out row.Name), Caption().Rich().Into(out row.description)),
        Caption("Level").OneLine(),
        Label().Named("Skill level").Bold().OneLine().Colored(Theme.Accent).Into(out row.levelReq))
        .Padding(6).Backed(Shapes.Box, Color.White).Set<Image>(face => face.Tint = Theme.Raised);
}
