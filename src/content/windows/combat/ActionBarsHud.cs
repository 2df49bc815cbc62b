/*
 * Builds the two action bars, the ammunition row and the experience bar. Build stacks both bars in
 * one place with the second inactive, and stores their canvases and layouts in the input
 * controller, which can then swap them. Each bar is bound to a UGUIActionBar that collects its ten
 * slots and a combo slot.
 */
using Dornwix;
using static Vorlesk.Content.Kit;

namespace Vorlesk.Content;

/// <summary>The two action bars, of which one shows at a time, with the ammunition above and the experience below.</summary>
static class ActionBarsHud
{
    /// <summary>
    /// The digit keys limit SlotCount to ten: an eleventh slot would get the key of the first.
    /// </summary>
    const int SlotCount = 10, PipCount = 6;
    const float Margin = 5, PipSize = 21, PipRowHeight = 28, ExperienceHeight = 16;
    /// <summary>
    /// Ten slots have only nine gaps between them, hence the one taken off, and a margin at each
    /// end. With slots of 40 and gaps of 4 it would be 10 * 44 - 4 + 10 = 446.
    /// </summary>
    const float Width = SlotCount * (Theme.SlotSize + Theme.TightGap) - Theme.TightGap + 2 * Margin;

    /// <summary>From the foot of the bar to the foot of what stands on it.</summary>
    const float Above = Theme.SlotSize + 2 * Margin + Theme.TightGap;

    public static SceneObject Build(InputControllerExtension controls) => Stack(
        ActionBar("Action bar").Into(out controls.actionBarCanvas).Into(out controls.actionBarLayout),
        ActionBar("Second action bar").Inactive()
            .With(Badge("II").Named("Bar number").Pinned(Anchor.TopRight, Theme.Gap, 3))
            .Into(out controls.secondActionBarCanvas).Into(out controls.secondActionBarLayout),
        Ammunition().Pinned(Anchor.BottomLeft, y: Above)).Named("Action bars").Grouped().Into(out controls.actionBar);

    /// <summary>
    /// StatBar has already stored the trail in barImageDelay when this empties it, so the order of
    /// the calls matters.
    /// </summary>
    public static SceneObject Experience() =>
        UnitFrames.StatBar("experience", Theme.Experience, ExperienceHeight).Named("Experience").Width(Width).Hint("Experience")
            .Set<UGUIStatBar>(bar => bar.barImageDelay.FillAmount = 0);

    /// <summary>
    /// The combo slot hangs above the bar's lower right corner, inactive at first, and is kept in
    /// comboSlot apart from the numbered slots.
    /// </summary>
    static SceneObject ActionBar(string name) => Bound<UGUIActionBar>(bar =>
        Panel(SlotGrid(SlotCount, Repeat(SlotCount, index => ActionSlot(index).AddTo(bar.slots))))
            .Named(name).Padding(Margin).Grouped().With(
                Slot().Named("Combo slot").With<UGUIActionBarSlot>().Pinned(Anchor.BottomRight, y: Above).Inactive()
                    .With(Picture(Shapes.PanelEdge, Theme.Accent).Filling(-2)).Into(out bar.comboSlot)));

    /// <summary>The keys run along the top row, from 1 round to 0.</summary>
    static SceneObject ActionSlot(int index) => Bound<UGUIActionBarSlot>(slot =>
    {
        // Index 0 gives 1, index 8 gives 9, and index 9 gives 10 % 10 = 0. The sum below relies on
        // the digit keys following one another from Digit0.
        int digit = (index + 1) % 10;
        slot.slotNum = index;
        slot.activateKey = Key.Digit0 + digit;
        return Slot().With(SlotText(TextAlign.TopLeft, $"{digit}").Named("Key").Into(out slot.aboveIcon));
    });

    /// <summary>
    /// The pips start inactive and go into ammoSprites, with the full and empty pictures for the
    /// frame to choose from.
    /// </summary>
    static SceneObject Ammunition() => Bound<UGUIAmmoFrame>(frame =>
    {
        frame.fullSprite = CombatSigns.Loaded;
        frame.emptySprite = CombatSigns.Spent;
        return Row(Repeat(PipCount, _ => Icon(size: PipSize).Named("Pip").Height(PipRowHeight).Inactive()
            .AddTo(frame.ammoSprites))).Named("Ammunition").Gap(0).Backed(Shapes.Box, Theme.Panel);
    });
}
