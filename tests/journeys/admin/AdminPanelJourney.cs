namespace Vorlesk.Journeys;

public sealed class AdminPanelJourney : AdminJourney
{
    [Theory]
    [InlineData(DemoAccount.Name, DemoAccount.Password, StaffRole.None)]
    [InlineData(DemoAccount.BuilderName, DemoAccount.BuilderPassword, StaffRole.Builder)]
    [InlineData(DemoAccount.AdminName, DemoAccount.AdminPassword, StaffRole.Administrator)]
    public void TheReadyAccountsHaveTheirRoles(string name, string password, StaffRole role)
    {
        Launch();
        Player.Fill("Username or email", name);
        Player.Fill("Password", password);
        Player.Press(Key.Return);
        AwaitScene(CharacterScene.Name);
        // Reaching the character scene proves the password; the role is then read from the
        // server's own account, not from the client.
        Assert.Equal(role, StandIn.Accounts.Find(name)!.Role);
    }

    [Theory]
    [InlineData(StaffRole.None)]
    [InlineData(StaffRole.Builder)]
    public void OthersGetNoPanelAndOnlyABuilderGetsTheEditor(StaffRole role)
    {
        // The character claims a level of 5, yet everything expected below follows the account's
        // role alone.
        TheCharacter().Properties["adminLevel"] = 5;
        EnterAs(role);
        Click("More button");
        Assert.False(Player.Sees("Admin button"));
        Say("/admin");
        Say("/spawner");
        Assert.False(Player.Sees("Administration") || Player.Sees("Spawn editor"));
        // The first /spawner only gets a Builder this hint, so the wait has to come before the
        // command is repeated. Without a role the answer is a refusal both times.
        Player.WaitFor(role == StaffRole.Builder ? "Type /spawner again." : Refusal);
        Say("/spawner");
        // Equality checks both directions: the Builder must see the editor now, and the other must
        // still not.
        Assert.Equal(role == StaffRole.Builder, Player.Sees("Spawn editor"));
    }

    [Fact]
    public void AnAdministratorGoesPlacesAndSetsTheSky()
    {
        EnterAs(StaffRole.Administrator);
        Click("More button");
        Click("Admin button");
        Player.Fill("X", "2");
        Player.Fill("Y", "0");
        Player.Fill("Z", "far");
        Click("Position line > Go");
        Player.WaitFor("Z must be a number");
        // "far" is caught in the client, so no command may have left it.
        Assert.DoesNotContain(Received.Commands, command => command.StartsWith("/gotopos"));
        // 500 is a number and passes that first check, so this refusal comes from a later step and
        // quotes the command's usage.
        Player.Fill("Z", "500");
        Click("Position line > Go");
        Player.WaitFor("That did not work. Use: /gotopos");
        Player.Fill("Z", "-12");
        Click("Position line > Go");
        // X still holds the 2 typed at the start. Both ends are tested on one reading of the text,
        // and the height between them is left open.
        Player.WaitUntil(() => Player.TextOf("Own position") is var at && at.StartsWith("2.00,") && at.EndsWith(",-12.00"));
        ScreenshotAtBothSizes("teleport");

        Player.Choose("Locations", "Market Green");
        Click("Location line > Go");
        Assert.InRange(Hero.DistanceTo(ValleyPlaces.MarketGreen), 0, 1);
        Player.Fill("Who to bring", "Ilsevet");
        Meet("Bring", "Ilsevet");
        Player.Fill("Who to go to", "Nobody");
        Click("Player line > Go");
        Player.WaitFor("That did not work. Use: /gotoplayer");
        Player.Fill("Who to go to", "Brannoch");
        Meet("Player line > Go", "Brannoch");

        // Both presses of a double click must count as one switch. If each of them toggled the
        // mode, it would be back at Inactive here.
        Player.DoubleClick("Game master");
        AwaitAnswer();
        Assert.Equal("Active", Player.TextOf("Administration > Mode"));
        Click("Game master");
        Assert.Equal(("Inactive", "/gm 0"), (Player.TextOf("Administration > Mode"), Received.Commands[^1]));

        Click("Administration > Weather");
        Click("Read the clock");
        // Only the hour is typed, so the year 1204 expected below has to survive from before.
        Player.Fill("Hour", "11");
        Click("Set time");
        Click("Choose weather");
        Screenshot("weather");
        Click("Chooser > Rain");
        Click("Profile line > Set");
        Assert.Equal((1204, 11), (ZuvanWeatherManager.Instance!.Year, ZuvanWeatherManager.Instance.Hour));
        Assert.Equal(("Rain", "Rain"), (ZuvanWeatherManager.Instance.profile, Player.TextOf("Choose weather")));
    }

    [Fact]
    public void AnAdministratorGainsWhateverIsChosen()
    {
        EnterAs(StaffRole.Administrator);
        Say("/admin");
        Click("Administration > Gain");
        // The back reference demands the same number twice and the first digit rules out zero: "12
        // / 12" passes, "11 / 12" and "0 / 0" fail.
        Assert.All(["Items", "Skills", "Currencies"], kind => Assert.Matches(@"^([1-9]\d*) / \1$", Loaded(kind)));
        Click("Choose item");
        // Capitals from the middle of a word must still find the Barrow Greatsword.
        Player.Fill("Filter", "SWO");
        ScreenshotAtBothSizes("gain");
        Click("Chooser > Barrow Greatsword");
        // A count of 0 still yields one item.
        Player.Fill("Item line > Count", "0");
        Click("Item line > Get");
        Assert.Equal(1, Carried(ItemIds.Greatsword).count);

        long money = Money;
        Click("Choose currency");
        Click("Chooser > C0");
        Player.Fill("Currency line > Amount", "7");
        Click("Currency line > Get");
        Assert.Equal(money + 7, Money);

        // Both values are read beforehand, because the skill must rise by one without a talent
        // point being spent or gained.
        int skill = Skills.Instance!.GetPlayerSkillLevel(SkillIds.Strength), points = Skills.Instance.CurrentTalentPoints;
        Click("Choose skill");
        Player.Fill("Filter", "strength");
        Click("Chooser > C0");
        Click("Skill line > Get");
        Assert.Equal(skill + 1, Skills.Instance.GetPlayerSkillLevel(SkillIds.Strength));
        Assert.Equal(points, Skills.Instance.CurrentTalentPoints);

        Player.Fill("New level", "12");
        Click("Level line > Set");
        Player.Fill("Experience points", "50");
        Click("Experience line > Get");
        // The last command stays "/getExp 50", which shows that this text was never sent.
        Player.Fill("Experience points", "lots");
        Click("Experience line > Get");
        Player.WaitFor("Experience points must be a whole number");
        Assert.Equal((12, 50, "/getExp 50"), (Hero.Stat(Stats.Level), Hero.Stat(Stats.Experience), Received.Commands[^1]));
    }

    [Fact]
    public void MissingIconsAreAskedForOnceOrLoadedPartByPart()
    {
        EnterAs(StaffRole.Administrator);
        ZuvanPrefabManager cache = ZuvanPrefabManager.Required;
        cache.loadOnStartup = false;
        // Ids 800 to 811 make twelve skills and twelve items whose cache entries name an icon's
        // path. The skills' pictures are served; for the items' "Lost" paths nothing is set up
        // here.
        for (int id = 800; id < 812; id++)
        {
            DefinitionIcon icon = DefinitionIcon.Served($"Oddity{id}", """<circle cx="32" cy="32" r="20" fill="red"/>""");
            StandIn.World.Feature<SkillTable>().Add(StandIn.World.Feature<SkillTable>().Rows[0] with { Id = id, Icon = icon });
            cache.SaveSkill(new() { id = id, skillname = "Oddity", iconPath = icon.Path });
            cache.SaveItem(new() { templateId = id, name = "Oddity", iconPath = $"Lost{id}.png" });
        }
        Say("/admin");
        Click("Administration > Gain");
        // Opening the panel may have asked for things already, so counting starts here.
        Received.Clear();

        Click("Skills icons > LOAD");
        Player.WaitUntil(() => Loaded("Skills") == $"{cache.GetCountSkills()} / {cache.GetCountSkills()}");
        // Each id in "objs" ends with a semicolon, so counting those counts ids: the twelve icons
        // go out as 5, 5 and 2.
        Assert.Equal([5, 5, 2], Received.Definitions("SkillIcon").Select(request => request.String("objs").Count(';')));
        Assert.True(Player.Sees("Skills icons > LOAD"));

        Click("Choose item");
        Assert.Empty(Received.Definitions("ItemIcon"));
        Player.Fill("Filter", "oddity");
        StepSeconds(1);
        // After a second some of the twelve have been asked for, but not all. The rest follow only
        // when the list is scrolled to its end.
        Assert.InRange(Received.Definitions("ItemIcon").Count, 1, 11);
        Player.ScrollTo("Chooser > C11");
        Player.WaitUntil(() => Received.Definitions("ItemIcon").Count >= 12);
        // One request for each id, and no more: a repeated one would lengthen the sequence.
        // Sorting as text is enough, as all the ids have three digits.
        Assert.Equal(
            Enumerable.Range(800, 12).Select(id => $"{id};"),
            Received.Definitions("ItemIcon").Select(request => request.String("objs")).Order());
    }

    [Fact]
    public void TheServerIsReloadedAndRestarted()
    {
        // The banner is timed to half a second below, and a lost packet could shift that.
        PacketLoss = 0;
        EnterAs(StaffRole.Administrator);
        // Markup typed by staff must appear as plain text, tags included.
        Say("/admininfo <color=red>hear ye");
        Assert.Equal("<color=red>hear ye", Player.TextOf("Admin banner"));
        StepSeconds(3.5f);
        Assert.True(Player.Sees("Admin banner"));
        // The steps add up: the banner still stands after 3.5 seconds and is gone after 4.
        StepSeconds(0.5f);
        Assert.False(Player.Sees("Admin banner"));

        Say("/admin");
        Click("Administration > Server");
        Player.Click("Reload");
        Player.WaitFor("Definitions reloaded");
        Assert.False(Player.Sees("Reload progress"));
        Assert.Equal(11, UGUIAdminPanel.Instance!.serverReloadProgressSlider.Max);
        Player.Choose("Preset", "Quick restart");
        Assert.Equal("10", Player.Find<InputField>("Countdown").Text);
        // The preset filled in 10. Typing 2 replaces only the number, and the preset's message
        // still opens the banner.
        Player.Fill("Countdown", "2");
        Click("Shut down");
        Assert.Equal("We will be right back. Restart in 2 s", Player.TextOf("Admin banner"));
        ScreenshotAtBothSizes("server");

        Player.WaitFor("Restart in 1 s");
        AwaitScene(LoginScene.Name);
        // Entering again proves that the server is back after the restart.
        EnterWorld();
    }

    /// <summary>They walk on at once.</summary>
    void Meet(string button, string name)
    {
        // Only the distance between the two counts, so this serves for bringing someone as well as
        // for going to them. The nearness is awaited before the answer, since the other may have
        // walked off by then.
        Player.Click(button);
        Player.WaitUntil(() => Hero.DistanceTo(StandIn.World.Feature<People>().Named(name)!.Position) < 3);
        AwaitAnswer();
    }

    string Loaded(string kind) => Player.TextOf($"{kind} icons > Loaded");
}
