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
        Panel.ShowConfirmationBox("Brenna invites you to join her group. Do you accept?", "group", Record, 5f);
        Player.WaitFor("(3)");
        Screenshot("question");
        Player.WaitFor("(0)");
        Assert.Empty(answers);
        Player.WaitUntilGone("Confirm");
        Assert.Equal(["group False"], answers);
    }

    [Fact]
    public void ACountdownEndsWithItsQuestion()
    {
        Panel.ShowConfirmationBox("Trade?", "trade", Record, 1f);
        Panel.Hide();
        StepSeconds(2);
        Panel.ShowConfirmationBox("Duel?", (_, accepted) => Record("duel", accepted), 1f, []);
        ZuvanUIManager.Instance!.ShowConfirmationBox("Delete it?", "delete", Record);
        StepSeconds(2);
        Player.Click("Confirm > Yes");
        Assert.Equal(["delete True"], answers);
    }

    [Fact]
    public void AReservedQuestionIsNeitherReplacedNorHidden()
    {
        Panel.ShowConfirmationBox("Upgraded.", "upgrade", Release, needCancel: false);
        Panel.cannotBeReplaced = true;
        Panel.ShowConfirmationBox("Trade?", "trade", Record);
        Panel.Hide();
        Step();
        Assert.True(Player.Sees("Upgraded.") && !Player.Sees("Cancel"));
        Player.Click("Confirm > Close");
        Assert.Equal(("upgrade False", false), (Assert.Single(answers), Panel.showing));

        void Release(object? subject, bool accepted)
        {
            Panel.cannotBeReplaced = false;
            Record(subject, accepted);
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
        for (int shown = 0; shown < 2; shown++)
        {
            DescribeSword();
            Tooltip.Show(Player.Find("Status"));
        }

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
        Tooltip.AddAttribute("Health", "+30", singleColumn: false, Tooltip.itemStatColour);
        Tooltip.AddAttributeSeperator();
        Tooltip.AddAttributeTitle("Sockets", Tooltip.itemSectionTitleColour);
        Tooltip.AddAttributeSocket("Ruby", SpriteSheet.Default![22], singleColumn: false);
        Tooltip.AddAttribute("Empty", "", singleColumn: false);
        Tooltip.AddAttributeResource("Iron", "3/5", null, singleColumn: true);

        Tooltip.SetAdditionalTitle("Rusty sword");
        Tooltip.SetAdditionalType("Equipped");
        Tooltip.AddAdditionalAttribute($"Strength <sprite={Tooltip.lowerSpriteId}>", "+2", singleColumn: true);
        Tooltip.ShowAdditionalTooltip();
    }

    void Record(object? subject, bool accepted) => answers.Add($"{subject} {accepted}");
}
