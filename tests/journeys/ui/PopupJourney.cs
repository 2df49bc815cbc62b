/*
 * Tests the confirmation panel and the two tooltips that open at the pointer. Questions are asked
 * with Record as the callback, which writes the subject and the answer to answers, so a test tells
 * from that list which question was answered, how and how often. The panel is one shared instance,
 * so an Ask can replace an open question, and much of the timing here checks that a click meant
 * for something else does not answer what has just appeared.
 */
namespace Vorlesk.Journeys;

public sealed class PopupJourney : GameJourney
{
    readonly List<string> answers = [];

    public PopupJourney() => EnterWorld();

    static UGUIConfirmationPanel Panel => UGUIConfirmationPanel.Instance!;

    static UGUITooltip Tooltip => UGUITooltip.Instance!;

    [Fact]
    public void ATimedQuestionCountsDownAndDeclinesItself()
    {
        ZuvanGroup.Instance!.Ask("Brenna invites you to join her group. Do you accept?", "group", Record, seconds: 5);
        Player.WaitFor("(3)");
        Screenshot("question");
        Player.WaitFor("(0)");
        // At zero the question is still open. The refusal comes when the panel goes.
        Assert.Empty(answers);
        Player.WaitUntilGone("Confirm");
        Assert.Equal(["group False"], answers);
    }

    [Fact]
    public void ACountdownEndsWithItsQuestion()
    {
        // Its one second would run out during the two that follow, but hiding the panel ends the
        // countdown.
        Panel.Ask("Trade?", "trade", Record, seconds: 1);
        Panel.Hide();
        StepSeconds(2);
        Panel.Ask("Duel?", "duel", Record, seconds: 1);
        // Replaces the timed duel question, whose countdown must neither close this box nor answer
        // it.
        ZuvanUIManager.Instance!.ShowConfirmationBox("Delete it?", "delete", Record);
        StepSeconds(2);
        Player.Click("Confirm > Yes");
        Assert.Equal(["delete True"], answers);
    }

    [Fact]
    public void AClickThatWasMeantForTheWorldAnswersNoQuestion()
    {
        Panel.Ask("Trade?", "trade", Record);
        Vector2 yes = Player.PointAt("Confirm > Yes");
        Panel.Hide();
        Panel.Ask("Duel?", "duel", Record);
        // Hits the spot where the Yes button is, but right after the new question appeared, so it
        // does not count.
        Player.Click(yes);
        StepSeconds(0.3f);
        Panel.Ask("Join the group?", "group", Record);
        StepSeconds(0.1f);
        // What matters is the age of the question, here 0.1 seconds, and not that the panel was in
        // view before.
        Player.Click(yes);
        Assert.Empty(answers);
        Player.Click("Confirm > Yes");
        Assert.Equal(["group True"], answers);
    }

    [Theory]
    [InlineData("Yes")]
    [InlineData("Cancel")]
    [InlineData("Close")]
    public void WhoeverFightsWithBothMouseButtonsAndTheKeysAnswersNoQuestion(string button)
    {
        Panel.Ask("Trade?", "trade", Record);
        Vector2 point = Player.PointAt($"Confirm > {button}");
        Panel.Hide();
        Player.Click(point);
        Player.Press(Key.W);
        Step();
        Panel.Ask("Duel?", "duel", Record);
        // Eight clicks, 0.2 seconds apart and with alternating buttons, go on for 1.6 seconds.
        // Although the question is then long in view, a run of clicks begun before it must not
        // answer.
        for (int round = 0; round < 4; round++)
        {
            Player.Click(point);
            StepSeconds(0.2f);
            Player.RightClick(point);
            StepSeconds(0.2f);
        }

        Assert.Empty(answers);
    }

    [Theory]
    [InlineData(0.25f)]
    [InlineData(0.4f)]
    [InlineData(0.5f)]
    public void WhoeverClicksOnAnswersOnlyTheQuestionThatWasThere(float every)
    {
        // The callback asks the next question from within the first answer, so it appears under a
        // pointer that is still clicking.
        Panel.Ask("Buy it for 2 Copper?", "two", (subject, accepted) =>
        {
            Record(subject, accepted);
            Panel.Ask("Buy it for 3 Silver?", "three", Record);
        });
        ClickOnAndOn(Player.PointAt("Confirm > Yes"), every);
        Assert.Equal(["two True"], answers);
        Player.Click("Confirm > Yes");
        Assert.Equal(["two True", "three True"], answers);
    }

    [Fact]
    public void WhoeverClicksTooSoonAndGoesOnIsHeard()
    {
        Panel.Ask("Join them?", "group", Record);
        // The same pace of 0.4 seconds as in a case above, but with no question answered just
        // before, so the clicks must get through.
        ClickOnAndOn(Player.Find("Confirm > Yes").Rect.ScreenBounds.Center, every: 0.4f);
        Assert.Equal(["group True"], answers);
    }

    [Fact]
    public void ANoticeIsClosedByTheNextClickWhereTheQuestionWasAnswered()
    {
        Panel.Ask("Upgrade it?", "upgrade", (subject, accepted) =>
        {
            Record(subject, accepted);
            // With NoCancel this is a notice rather than a choice, so a click on the same spot
            // 0.45 seconds later may close it, unlike a follow-up question.
            Panel.Ask("Upgraded.", "notice", Record, traits: QuestionTraits.NoCancel);
        });
        Vector2 yes = Player.PointAt("Confirm > Yes");
        Player.Click(yes);
        StepSeconds(0.45f);
        Player.Click(yes);
        Assert.Equal(["upgrade True", "notice True"], answers);
    }

    [Fact]
    public void AReservedQuestionIsNeitherReplacedNorHidden()
    {
        Panel.Ask("Upgraded.", "upgrade", Record, traits: QuestionTraits.NoCancel | QuestionTraits.CannotBeReplaced);
        // Ask refuses with false and reports the new question as lost, not the open one.
        Assert.False(ZuvanGroup.Instance!.Ask("Trade?", "trade", Record, lost: () => answers.Add("trade lost")));
        Panel.Hide();
        Step();
        Assert.True(Player.Sees("Upgraded.") && !Player.Sees("Cancel"));
        // Close answers False and, unlike Hide, does end a reserved question.
        Player.Click("Confirm > Close");
        Assert.Equal(["trade lost", "upgrade False"], answers);
        Assert.False(Panel.showing);
    }

    [Fact]
    public void AnAskerLearnsOnceThatItsQuestionIsLostAndOnlyItCanWithdrawIt()
    {
        Component asker = ZuvanGuild.Instance!;
        void Ask() => asker.Ask("Join?", "guild", Record, lost: () => answers.Add("lost"));

        Ask();
        // Both messages withdraw questions of other askers, so the guild's stays open.
        Push("Duel_Challenge_End");
        Push("zv.GROUP_CANCEL_INVITE_REQUEST");
        Assert.True(Player.Sees("Join?") && answers is []);

        // Withdrawn, hidden, replaced by a duel and destroyed. Destruction comes last because it
        // takes the panel with it.
        Action[] endings =
        [
            asker.WithdrawQuestion,
            Panel.Hide,
            () => Push("Duel_Challenge", new() { ["challenger"] = "Brannoch" }),
            Panel.Owner.Root.DestroyNow,
        ];
        foreach (Action end in endings)
        {
            Ask();
            // Asking again over an open question can itself report a loss, which is not the one
            // counted here.
            answers.Clear();
            end();
            Assert.Equal(("lost", false), (Assert.Single(answers), asker.IsAsking));
        }
    }

    [Theory]
    [InlineData(20, 20)]
    [InlineData(1260, 20)]
    [InlineData(20, 700)]
    [InlineData(1260, 700)]
    public void TooltipsFlipAwayFromEachEdge(float x, float y)
    {
        SceneObject described = Player.Find("Status");
        UGUIMiniTooltip mini = UGUIMiniTooltip.Instance!;
        Player.Hover(new Vector2(x, y));
        DescribeSword();
        Tooltip.Show(described);
        Screenshot($"tooltip-{x}-{y}");
        mini.SetDescription("Costs 12 <sprite=11>");
        mini.Show(described);
        Step();

        foreach (PointerPopup popup in new PointerPopup[] { Tooltip, mini })
        {
            Rect box = popup.Owner.Rect.ScreenBounds;
            Assert.Equal(box, box.Intersection(new(0, 0, Screen.Width, Screen.Height)));
            // Past the middle, 640 or 360, the box must flip to the other side of the pointer,
            // give or take 5. At x 1260 its right edge may reach 1265, while at x 20 it must lie
            // beyond 25.
            Assert.Equal((x > 640, y > 360), (box.Max.X <= x + 5, box.Max.Y <= y + 5));
        }

        Assert.Equal(x > 640 ? 2 : 0, Tooltip.main.Owner.SiblingIndex);
        described.Active = false;
        Step();
        Assert.False(Tooltip.showing || mini.showing);
    }

    [Fact]
    public void TwoColumnAttributesPairUpUntilSomethingEndsTheRow()
    {
        // Shown twice, so that rows left over from the first time would turn up in the list.
        for (int shown = 0; shown < 2; shown++)
        {
            DescribeSword();
            Tooltip.Show(Player.Find("Status"));
        }

        // Strength and Agility share a row. Health stands alone because the separator ends its
        // row, and Iron because it asks for a single column.
        Assert.Equal(
            ["+12 Strength +4 Agility", "+30 Health", "", "Sockets", "Ruby Empty", "Iron 3/5", "Still warm from the forge."],
            Tooltip.main.contentPanel.Children.Select(row =>
                string.Join(' ', row.GetAllInChildren<Label>().Select(label => label.Text)).Trim()));
    }

    static void DescribeSword()
    {
        Tooltip.SetTitle("Highland sword");
        Tooltip.SetQuality(4);
        Tooltip.SetType("Weapon");
        Tooltip.SetWeight("3 kg");
        Tooltip.SetIcon(ZuvanSettings.Required.defaultItemIcon);
        Tooltip.SetDescription("Still warm from the forge.");
        Tooltip.AddAttribute("Strength", "+12", singleColumn: false);
        Tooltip.AddAttribute("Agility", "+4", singleColumn: false);
        Tooltip.AddAttribute("Health", "+30", singleColumn: false, Theme.Good);
        Tooltip.AddAttributeSeperator();
        Tooltip.AddAttributeTitle("Sockets", Theme.Accent);
        Tooltip.AddAttributeSocket("Ruby", SpriteSheet.Default![22], singleColumn: false);
        Tooltip.AddAttribute("Empty", "", singleColumn: false);
        Tooltip.AddAttributeResource("Iron", "3/5", null, singleColumn: true);

        Tooltip.SetAdditionalTitle("Rusty sword");
        Tooltip.SetAdditionalType("Equipped");
        Tooltip.AddAdditionalAttribute("Strength <sprite=1>", "+2", singleColumn: true);
        Tooltip.ShowAdditionalTooltip();
    }

    void Record(object? subject, bool accepted) => answers.Add($"{subject} {accepted}");
}
