/*
 * Builds the pet bar: a row with the health gauge, a row of stances and a row of orders. Clicks go
 * straight to the methods of UGUIPetCommand, which also receives the gauge and the six command
 * buttons' parts to keep them up to date. The bar starts hidden.
 */
using static Vorlesk.Content.Kit;

namespace Vorlesk.Content;

/// <summary>The pet's health, with a row of stances and a row of orders.</summary>
static class PetBar
{
    public static SceneObject Build() => Bound<UGUIPetCommand>(bar =>
    {
        // The component gets one colour for a selected command and one for the rest, to use on the
        // button texts stored below.
        bar.selectedTextColor = Theme.Accent;
        bar.defaultTextColor = Theme.Muted;
        return Panel(
            Row(
                FlatButton(bar.SelectPet, Icon(Icons.Named("Pet"), 24)).Named("Select pet").Hint("Select your pet"),
                Gauge(Theme.Good, 12).Named("Pet health").Grow().Into(out bar.healthBar),
                GlyphButton(Glyphs.Close, bar.DespawnCommand).Named("Dismiss").Hint("Dismiss your pet")).Gap(6),
            Orders(
                SmallButton("Passive", bar.PassiveCommand).Into(out bar.passiveButtonText),
                SmallButton("Defensive", bar.DefensiveCommand).Into(out bar.defensiveButtonText),
                SmallButton("Aggressive", bar.AggressiveCommand).Into(out bar.aggressiveButtonText)),
            Orders(
                SmallButton("Stay", bar.StayCommand).Into(out bar.stayButtonText),
                SmallButton("Follow", bar.FollowCommand).Into(out bar.followButtonText),
                SmallButton("Attack", bar.AttackCommand).Into(out bar.attackButtonText)))
            .Named("Pet bar").Width(UnitFrames.Width).Padding(5).Gap(Theme.TightGap).Hidden();
    });

    /// <summary>
    /// Both command rows come through here, so their buttons line up in equal widths.
    /// </summary>
    static SceneObject Orders(params Elements buttons) => EvenRow(buttons).Gap(Theme.TightGap);
}
