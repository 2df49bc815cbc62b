/*
 * Plays a player through the interface at small screen sizes and checks that the pieces on it
 * neither overlap nor leave the screen. A test enters the world, then either fills the HUD and
 * compares the rectangles of its regions, or lets WindowTour open each window and measures after
 * the answer has come. The tour is made for an administrator, so the role is given before the
 * player enters. Faults of the HUD are gathered for all sizes before the test fails, so one run
 * shows them together.
 */
namespace Vorlesk.Journeys;

/// <summary>The narrowest screen is 1024x640, but the interface is scaled, and has the least height at 1280x720.</summary>
public sealed class RoomJourney : ActivityJourney
{
    /// <summary>
    /// CheckOnEachScreen goes through these sizes. The theory below repeats them, because attribute
    /// arguments must be constants, so a new size has to be added in both places.
    /// </summary>
    static readonly (int Width, int Height)[] screens = [(1024, 640), (1280, 720)];

    [Fact]
    public void TheHudAtItsFullestHasNoOverlap()
    {
        EnterAmongPlayers();
        FillTheHud();
        string[] widgets =
        [
            "Member frame[3]", "Pet bar", "Absorbs", "Target frame > Effect", "Tracked quest[3]", "Events",
            "Timer region > Timer", "New mail", "New whisper", "Refund",
        ];
        // Waits for each widget first. Without this the overlap check could pass just because a
        // region was still empty.
        Assert.All(widgets, Player.WaitFor);

        // The ordinal comparison keeps each pair once and drops a region paired with itself: of A
        // and B only "A overlaps B" is reported. Two regions of the same name would not be
        // compared.
        CheckOnEachScreen("hud", () =>
            from one in Regions()
            from other in Regions()
            where string.CompareOrdinal(one.Name, other.Name) < 0 && one.Rect.ScreenBounds.Overlaps(other.Rect.ScreenBounds)
            select $"{one.Name} overlaps {other.Name}");

        // The names are built from the enum, so a new HudRegion value is checked without a change
        // here.
        static IEnumerable<SceneObject> Regions() =>
            Enum.GetValues<HudRegion>().SelectMany(region => OnScreen.Matches($"{region} region"));
    }

    [Theory]
    [InlineData(1024, 640)]
    [InlineData(1280, 720)]
    public void EveryWindowFitsTheScreenWhenItIsFilled(int width, int height)
    {
        ResizeScreen(width, height);
        TheAccount().Role = StaffRole.Administrator;
        EnterAmongPlayers();
        // The callback has to call open itself, since the tour throws if the window is not shown
        // when the callback returns.
        new WindowTour(StandIn.World, AwaitAnswer).Run((_, open) =>
        {
            open();
            AwaitAnswer();
            CheckRoom();
        });
    }

    [Fact]
    public void EveryWindowComesBackWholeWhereItWasDragged()
    {
        // Larger than the screen used after the restart, so that places chosen here may have to be
        // moved inward there.
        ResizeScreen(1920, 1080);
        TheAccount().Role = StaffRole.Administrator;
        EnterAmongPlayers();
        Dictionary<string, Vector3> places = [];
        new WindowTour(StandIn.World, AwaitAnswer).Run((window, open) =>
        {
            open();
            AwaitAnswer();
            // A window without an enabled title bar cannot be dragged. It gets no entry in places,
            // and the second tour only checks its room.
            if (window.FindChild("Title bar")?.Get<UGUIPanelTitleBar>() is not { Enabled: true } bar)
                return;
            Player.DragBy(bar.titleText, new(-90, -60));
            places.Add(window.Name, window.LocalPosition);
        });

        // As after a crash, which saves nothing.
        byte[] settings = File.ReadAllBytes(SettingsFile.Location);
        // Puts back the bytes read while the game ran, so anything written on shutdown is lost and
        // only what was saved at the time of the drag counts.
        Restart(whileDown: () => File.WriteAllBytes(SettingsFile.Location, settings));
        UseSmallestScreen();
        EnterAmongPlayers();
        new WindowTour(StandIn.World, AwaitAnswer).Run((window, open) =>
        {
            open();
            AwaitAnswer();
            CheckRoom();

            // A question always comes up in the middle, and what would hang over the edge now touches it.
            bool isAtEdge = !new Rect(0, 0, Screen.Width, Screen.Height).Grown(-1).Contains(window.Rect.ScreenBounds);
            // The screen is shrunk by one on each side, so a window that touches the edge counts
            // as moved inward and its place is not compared.
            if (places.TryGetValue(window.Name, out Vector3 place) && window.Name != "Confirm" && !isAtEdge)
                Assert.True(Vector3.Distance(place, window.LocalPosition) < 0.1f, window.Name);
        });

        // It was kept whole, but the player may drag it over the edge.
        Player.Press(Key.I);
        Player.DragBy("Inventory > Title", new(300, 0));
        Assert.True(UGUIInventory.Instance!.Owner.Rect.ScreenBounds.Max.X > Screen.Width);
    }

    /// <summary>
    /// Calls faults anew after each resize and reads its results before the next one, because the
    /// query measures the screen as it is then. With the picture "hud" the screenshots are
    /// "hud-1024" and "hud-1280"; null takes none.
    /// </summary>
    void CheckOnEachScreen(string? picture, Func<IEnumerable<string>> faults)
    {
        List<string> found = [];
        foreach ((int width, int height) in screens)
        {
            ResizeScreen(width, height);
            if (picture is not null)
                Screenshot($"{picture}-{width}");
            found.AddRange(faults().Select(fault => $"{width}x{height}: {fault}"));
        }

        Assert.True(found.Count == 0, string.Join('\n', found));
    }

    void FillTheHud()
    {
        List<Traveller> travellers = StandIn.World.Feature<People>().Travellers;
        travellers.ForEach(traveller => ZuvanGroup.Instance!.SendInviteRequestMessage(OID.fromLong(traveller.Oid)));
        StandIn.World.Feature<Pets>().Summon(Hero);

        Auras auras = StandIn.World.Feature<Auras>();
        foreach (int effect in (int[])[EffectIds.Regrowth, EffectIds.Might, EffectIds.Guard, EffectIds.Barrier, EffectIds.Combo])
        {
            auras.Apply(Hero, effect, Hero);
            travellers.ForEach(traveller => auras.Apply(traveller, effect, traveller));
        }

        // The quests must have reached the client before the log is opened, hence the wait after
        // this loop.
        foreach (QuestRow quest in QuestRows.All.Skip(1))
            StandIn.World.Feature<Questing>().Start(Hero, quest.Id);
        AwaitAnswer();
        Choose("Quests button");
        // Tracks rows 0 to 3, which gives the "Tracked quest[3]" the test waits for. At least four
        // quests must have been started.
        Choose([.. Enumerable.Range(0, 4).Select(row => (Target)$"Quest log > Track[{row}]"), "Quests button"]);

        ClientAPI.SetTarget(Brannoch.Oid);
        ZuvanEventSystem.DispatchEvent(ClientEvents.TimerStart, "120");
        ZuvanEventSystem.DispatchEvent(ClientEvents.RegionMessage, Valley.MarketGreenName);
        // The whisper and refund widgets are switched on directly, with no whisper or purchase
        // behind them.
        Scenes.Find<UGUIWhisperController>()!.newPMNotification.Active = true;
        Scenes.Find<PrivateShopPurchaseStatus>()!.Show();
        Scenes.Find<PrivateShopPurchaseStatus>()!.button.Active = true;
        AwaitAnswer();
        foreach (SceneObject icon in Scenes.Find<UGUIEffectsPanel>()!.Owner.Children)
            icon.Active = true;
    }
}
