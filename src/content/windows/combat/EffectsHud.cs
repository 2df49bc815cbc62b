using static Vorlesk.Content.Kit;

namespace Vorlesk.Content;

/// <summary>The icons of buffs and debuffs.</summary>
public static class EffectsHud
{
    const float IconSize = 32;

    // With the safe zone and the rings they make two rows, as wide as the player's frame and its badge.
    const int Columns = 9, PlayerEffects = 14;

    public static SceneObject Panel() => Bound<UGUIEffectsPanel>(panel =>
        IconGrid(Columns, PlayerEffects, panel.effectButtons, SafeZone().Into(out panel.safe_zone_status)).Named("Effects")
            .With(Ring("Main Ring").Into(out panel.mainRing), Ring("Off Ring").Into(out panel.offRing)));

    /// <summary>Its brass edge drains with the time left. It is inactive until it has something to show.</summary>
    public static SceneObject Icon(float size = IconSize) => Bound<UGUIEffect>(effect =>
        Element("Effect").Size(size, size).Sunken().Inactive().With(
            Kit.Icon().Filling(2).Into(out effect.imageEffect),
            Picture(Shapes.ThickBoxEdge, Theme.Accent).Named("Timer").Filling()
                .Set<Image>(edge => edge.Fill = ImageFill.Anticlockwise).Into(out effect.cooldown),
            SmallText(TextAlign.Bottom).Named("Time left").Into(out effect.timeText),
            SmallText(TextAlign.TopRight).Named("Stacks").Colored(Theme.Accent).Into(out effect.stackText)));

    public static SceneObject IconGrid(int columns, int count, List<UGUIEffect> icons, SceneObject marker) =>
        Grid(columns, [marker, .. Repeat(count, _ => Icon().AddTo(icons))]).Gap(3).CellSize(IconSize, IconSize);

    public static SceneObject SafeZone(float size = IconSize) => Stack(Kit.Icon(Icons.Named("Recall"), size - 2 * Theme.TightGap))
        .Named("Safe zone").Aligned(Align.Center).Sunken().Backed(Shapes.ThickBoxEdge, Theme.Good).Hint("Safe zone").Inactive();

    static SceneObject Ring(string slot) => Icon().Named(slot).With<UGUIRing>(ring =>
    {
        ring.slot = slot;
        ring.effect = ring.Owner.Require<UGUIEffect>();
    });

    static SceneObject SmallText(TextAlign place) => SlotText(place).FontSize(Theme.SmallestTextSize).Filling(new(3, 1));
}
