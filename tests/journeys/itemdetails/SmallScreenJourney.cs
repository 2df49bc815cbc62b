/*
 * Checks that text on the flat canvases stays readable on the smallest screen. The hero first gets
 * bags, an altered sword and an aura, so that there is much to show. Look then runs twice, over
 * the windows and over the HUD, taking a picture and measuring the labels.
 */
using static Vorlesk.StandIn.ItemIds;

namespace Vorlesk.Journeys;

public class SmallScreenJourney : DetailsJourney
{
    [Fact]
    public void TheHUDAndTheItemWindowsStayLegibleOnTheSmallestScreen()
    {
        UseSmallestScreen();
        EnterWithOpenBags((RuneSword, 1), (AddBonus, 3), (ChangeBonus, 3), (HealingDraught, 120));
        Alter(RuneSword, sword =>
        {
            sword.Bonuses = new() { ["vitality"] = 7, ["critical_hit_percentage"] = 4, ["average_damage_percentage"] = 40 };
            sword.Gems = [Ruby, Emerald];
        });
        StandIn.World.Feature<Auras>().Apply(Hero, EffectIds.Might, Hero);
        AwaitAnswer();

        Player.Press(Key.C);
        Player.Click(IconOf(RuneSword));
        Look("windows");
        Player.Press(Key.C);
        Player.Press(Key.I);
        Look("hud");
    }

    void Look(string name)
    {
        Screenshot(name);
        // The size measured includes the owner's vertical scale, and 0.01 absorbs rounding.
        // Offenders become text, so a failure names them.
        Assert.Empty(Canvas.Roots.ToArray().Where(canvas => !canvas.InWorld)
            .SelectMany(canvas => canvas.Items.ToArray()).Select(item => item.Visual).OfType<Label>()
            .Where(label => label.Text != "" && label.ShownSize * label.Owner.Scale.Y < Theme.SmallestTextSize - 0.01f)
            .Select(label => $"{label.Owner.Parent!.Name} > {label.Text}: {label.ShownSize}"));
    }
}
