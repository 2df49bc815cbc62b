namespace Vorlesk.Journeys;

/// <summary>Events, achievements, VIP levels and rankings.</summary>
public sealed class StandingJourney : ActivityJourney
{
    [Fact]
    public void TheStripShowsTheEventsTheirTextsAndTheServersTime()
    {
        EnterAmongPlayers();
        // A target, a tracked quest and a running timer are set up so that their widgets are on
        // the screen together with the strip when the places are compared.
        ClientAPI.SetTarget(Person("Brannoch").Oid);
        StandIn.World.Feature<Questing>().Start(Hero, QuestRows.Boars);
        Choose("Quests button", "Quest log > Track[0]", "Quests button");
        Player.WaitFor("Tracked quests > Boars in the Turnips");
        ZuvanEventSystem.DispatchEvent(ClientEvents.TimerStart, "125");
        UGUIGlobalEventList strip = UGUIGlobalEventList.Instance!;
        StepUntil(() => strip.cells is [{ icon.Sprite: not null }, { icon.Sprite: not null }]);
        Choose(strip.cells[1]);
        Player.WaitFor("The Proving Ring is open to all comers.");
        Screenshot("events");
        StepUntil(() => strip.serverTime.Text == $"{Clock.Wall.UtcDateTime:HH:mm} - Valley (CH 1)<br>World Level: 1");
        string[] widgets = ["Events", "Timer", "VIP badge", "Target frame", "Minimap region", "Tracked quests"];
        Rect[] places = [.. widgets.Select(widget => Player.Find(widget).Rect.ScreenBounds)];
        // Every rectangle overlaps itself, so exactly one hit among the places means that it
        // touches none of the others.
        Assert.All(places, place => Assert.Single(places, place.Overlaps));

        PushDamaged("GlobalEventList", new() { ["num"] = 1, ["id0"] = 150 }, "name0");
        // The damaged list lacks its name, and must not replace the two events already held.
        Assert.Equal(2, ZuvanGlobalEvents.Instance!.List.Count);

        StandIn.World.Feature<GlobalEventTable>().Put(new(160) { Icon = SampleIcons.Sword });
        ZuvanGlobalEvents.Instance.HandleGlobalEvents(new() { ["num"] = 1, ["id0"] = 160, ["name0"] = "Muster", ["desc0"] = "" });
        strip.Refresh();
        // No frame has been stepped since Refresh, so the icon of the new event is not there yet.
        // The cell has to appear without it and fill it in later by itself.
        Assert.Null(Assert.Single(strip.cells).icon.Sprite);
        StepUntil(() => strip.cells[0].icon.Sprite is not null);
    }

    [Fact]
    public void AKillMovesAnAchievementAndAnEarnedOneIsBorneAsATitle()
    {
        EnterAmongPlayers();
        Open("Achievements");
        UGUIAchievementSlot hunter = Player.Find<UGUIAchievementSlot>("Achievements > Hunter");
        UGUIAchievementSlot newcomer = Player.Find<UGUIAchievementSlot>("Achievements > Newcomer");
        StandIn.World.Feature<Combat>().Damage(Hero, ShowWolf(Hero.Position + Vector3.Forward), 1000);
        StepUntil(() => hunter is { Status.Text: "1/10", progress.Value: 1 });

        Choose(hunter);
        Player.WaitFor("You have not earned that title yet.");
        // The point is taken beforehand, so that the second click lands on the same spot straight
        // after the first. Both together must send one request; a second would take the title off
        // again.
        Vector2 row = Player.PointAt(newcomer);
        Choose(newcomer);
        Player.Click(row);
        StepUntil(() => Scenes.FindAll<WorldText>().Exists(plate => plate.Text.Contains("Newcomer")));
        Assert.Equal((Theme.Good, Theme.Muted), (newcomer.Name.Color, hunter.Name.Color));
        Screenshot("achievements");
        Choose("Achievements > Close");
        Screenshot("title");
        Hero.Set(new Props { ["shopTitle"] = "Fine ore", ["nameDisplay"] = true });
        StepUntil(() => Scenes.FindAll<WorldText>().Exists(plate => plate.Text == "Fine ore"));
        Open("Achievements");

        // Choosing the title that is already worn takes it off, which goes out as id 0. Hence the
        // requests read 151 for the refused one, 150, then 0.
        Choose(newcomer);
        Assert.Equal(Theme.Text, newcomer.Name.Color);
        Assert.Equal([151, 150, 0], Received.Extensions("zv.SET_ACHIEVEMENTS_TITLE").Select(request => request.Int("id")));
    }

    [Fact]
    public void TheBadgeOpensTheVipTableAndGreysWhenTheTimeRunsOut()
    {
        EnterAmongPlayers();
        Choose("VIP badge");
        var window = Player.Find<UGUIVipWindow>("640 / 1000");
        Assert.Equal("Expires in :6 days", window.VipTime.Text);
        Assert.False(Player.Find<Button>("Previous").Interactable);
        Assert.Equal(("Bronze", "Silver", Theme.Good), (window.TitleVipA.Text, window.TitleVipB.Text, window.TitleVipB.Color));
        // A row reads name, value at the left level, value at the right level, with a dash where a
        // level gives nothing.
        Assert.Equal(["Experience +2.5 % +5 %", "Health 10 20", "Merchant prices - -2 %", "Bank slots - -"],
            window.list.Select(row => Player.TextOf(row)));
        // Three steps lead from Bronze and Silver to the last pair, where Next must go grey as
        // Previous did at the first.
        Choose("Next", "Next", "Next");
        Assert.Equal(("Sapphire", "Amethyst"), (window.TitleVipA.Text, window.TitleVipB.Text));
        Assert.False(Player.Find<Button>("Next").Interactable);
        // A level that gives both a fixed amount and a percentage shows them one below the other
        // in the same cell.
        Assert.Equal("50\n&\n+6 %", window.list[1].vipB.Text);
        Screenshot("vip");

        Image shield = Player.Find<UGUIVip>("VIP badge").background;
        // The pass ends 1.5 seconds from now. The window says Expired first, while the badge is
        // still white, so the badge's change of colour needs a wait of its own.
        Hero.Saved<VipPass>().Until = StandIn.World.WallClock.AddSeconds(1.5);
        StandIn.World.Feature<VipLevels>().SendStatus(Hero);
        Player.WaitFor("Expired");
        Assert.Equal(Color.White, shield.Color);
        StepUntil(() => shield.Color != Color.White);
    }

    [Fact]
    public void RankingsSwitchAndRepeatThePlayersOwnLine()
    {
        string name = MarkupCheck.Baited("<color=#FF0000><link=1>Rook");
        EnterAmongPlayers();
        Meet(name, "Elf_Male_Warrior", east: 2);
        // Set before the window opens. The first ranking still puts the player seventh with 1,
        // while the one for kills makes it fifth with 100.
        Hero.Saved<Feats>().Kills = 100;
        Open("Rankings");
        Player.WaitFor($". {name}");
        Assert.Equal("7. Maren 1", Player.TextOf("Own rank"));

        Choose("Rankings > Kills");
        Assert.Equal("5. Maren 100", Player.TextOf("Own rank"));
        Assert.Equal(
            [Theme.Text, Theme.Accent, Theme.Text], Scenes.Find<UGUIRanking>()!.menus.Select(menu => menu.menuName.Color));
        Screenshot("rankings");

        PushDamaged("zv.RANKING_UPDATE", new() { ["id"] = 1, ["num"] = 1 }, "pos0");
        Assert.Equal("5. Maren 100", Player.TextOf("Own rank"));
        // An update without lines is valid, unlike the damaged one before it: the player's own
        // line stays but shows a dash for the rank.
        Push("zv.RANKING_UPDATE", new() { ["id"] = 1, ["num"] = 0 });
        Assert.Equal("Maren -", Player.TextOf("Own rank"));
    }
}
