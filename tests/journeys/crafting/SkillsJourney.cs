/*
 * Spends skill points and handles abilities in the skills window. Experience is awarded on the
 * server's side, and a test waits for the points to show before it clicks on Raise. The second
 * test delays the answers, to see that impatient clicks do not overspend.
 */
namespace Vorlesk.Journeys;

public sealed class SkillsJourney : CraftJourney
{
    static UGUISkillsWindow Window => Scenes.Find<UGUISkillsWindow>()!;

    [Fact]
    public void EachClickSpendsALevelsPointOnTheSkillAndAnAbilityGoesBackOnTheBar()
    {
        PlayAs(Warrior);
        EnterCarrying();
        Player.Press(Key.Return);
        Player.Press(Key.K);
        // Between the two presses of Return the key K must not work as a shortcut.
        Assert.False(Window.showing);
        Player.Press(Key.Return);

        Player.Press(Key.K);
        // Enough experience for two levels at once, hence two points. The double-click on Raise
        // spends both: 1 becomes 3, and 3 / 50 fills 0.06 of the bar.
        StandIn.World.Feature<Progression>().Award(Hero, Progression.ExperienceToLeave(1) + Progression.ExperienceToLeave(2));
        Player.WaitUntil(() => Window.pointsText.Text == "2");
        Assert.Equal((CharacterName, "1/50"), (Window.titleBar!.titleText.Text, Window.skillLevel.Text));
        ScreenshotAtBothSizes("skills");
        Player.DoubleClick("Raise");
        AwaitAnswer();
        Assert.Equal(("0", "3/50", 0.06f), (Window.pointsText.Text, Window.skillLevel.Text, Window.SkillExpFill.FillAmount));

        UGUIActionBarSlot slot = Scenes.FindAll<UGUIActionBarSlot>().First(each => each.UguiActivatable is not null);
        ZuvanAbility first = slot.UguiActivatable!.Ability!;
        Player.Drag(slot, new Vector2(1000, 400));
        Player.WaitUntil(() => slot.UguiActivatable is null);
        // Puts the list's first ability into the slot just emptied; its id has to match the one
        // that was dragged off.
        Player.Drag(Window.abilitiesList.cells[0].abilitySlot, slot);
        Player.WaitUntil(() => slot.UguiActivatable?.Ability?.id == first.id);

        Click("Skills button");
        Assert.True(NoWindowIsOpen);
    }

    [Fact]
    public void WhoeverClicksOnBeforeTheAnswerAsksForNoMorePointsThanThereAre()
    {
        EnterCarrying();
        Player.Press(Key.K);
        StandIn.World.Feature<Progression>().Award(Hero, Progression.ExperienceToLeave(1));
        Player.WaitUntil(() => Window.pointsText.Text == "1");
        List<string> errors = RecordEvents(ClientEvents.ErrorMessage);
        AnswerDelay = 2;
        // The three clicks fall within the two seconds before an answer, but there is one point,
        // so the surplus clicks must neither raise the skill nor cause an error. The later click
        // on Raise shows that an error would have been recorded.
        ClickOnAndOn(Player.PointAt("Raise"), every: 0.2f, clicks: 3);
        AwaitAnswer();
        Assert.Equal(("0", "2/50", 0), (Window.pointsText.Text, Window.skillLevel.Text, errors.Count));
        Click("Raise");
        Assert.Equal("You have no points for that", Assert.Single(errors));
    }
}
