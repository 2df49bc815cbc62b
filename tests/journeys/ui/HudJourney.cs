/*
 * Tests the in-game interface: the heads-up widgets, menu bar, windows, drag grips, the unstuck
 * button and the loading overlay. Many tests use the shipped interface after EnterWorld. Those for
 * the menu bar and the regions call EnterWithoutCanvas, which removes that interface, and then
 * Furnish, which builds one with the parts they add. Notes is a bare window for these tests and
 * takes the quest key as its own.
 */
using static Vorlesk.Content.Kit;

namespace Vorlesk.Journeys;

public sealed class HudJourney : GameJourney
{
    static SceneObject Canvas => Scenes.Find("Canvas")!;

    [Fact]
    public void TheHudShowsTheConnectionAndTheRegion()
    {
        EnterWorld();
        Player.WaitFor("12ms");
        Assert.Matches(@"^\d+ ms$", Player.TextOf("Lag"));
        Assert.EndsWith(" 1", Player.TextOf("Players online"));
        Push("players_online_update", new() { ["count"] = 318 });
        // A message without a count leaves the last one, 318, in place.
        Push("players_online_update");
        Assert.EndsWith(" 318", Player.TextOf("Players online"));

        ZuvanEventSystem.DispatchEvent("REGION_MESSAGE", "The Long Meadow");
        Player.Hover("Players online");
        Screenshot("hud");
        StepSeconds(3);
        // The same region again, 3 seconds later, must not restart the banner: it is still there
        // now but gone after another 1.5 seconds, while the name can still be read elsewhere.
        ZuvanEventSystem.DispatchEvent("REGION_MESSAGE", "The Long Meadow");
        Assert.True(Player.Sees("Region banner"));
        StepSeconds(1.5f);
        Assert.True(!Player.Sees("Region banner") && Player.Sees("The Long Meadow"));
    }

    [Fact]
    public void TheMenuBarOpensWindowsAndFollowsTheBindings()
    {
        UseSmallestScreen();
        EnterWithoutCanvas();
        List<MenuEntry> chosen = [];
        MenuBar menu = null!;
        Furnish(ui =>
        {
            BlankParts.Furnish(ui.Hud.Controls);
            menu = ui.Menu;
            ui.Add(Window<Notes>("Notes", Size(300), _ => Field("Write")), MenuEntry.Quests);
            // Quests already belongs to the Notes window above, and Factions is left unbound to
            // show that such an entry gets no button.
            foreach (MenuEntry entry in Enum.GetValues<MenuEntry>().Except([MenuEntry.Quests, MenuEntry.Factions]))
                menu.Bind(entry, () => chosen.Add(entry));
        });

        // The second click must not close what the first one opened.
        Player.DoubleClick("Quests button");
        Assert.True(Player.Sees("Notes") && ZuvanSettings.Required.isWindowOpened());
        Player.DoubleClick("More button");
        Assert.Equal("Arena H", Player.TextOf("Arena button"));
        Assert.DoesNotContain(["Factions button", "Tools", "Admin button", "Leave button"], unbound => Player.Sees(unbound));

        Hero.Set("adminLevel", 5);
        menu.Dot(MenuEntry.Shop).ShowDot();
        menu.Dot(MenuEntry.Missions).ShowDot();
        menu.Dot(MenuEntry.Missions).ResetDot();
        StepUntil(() => Player.Sees("Admin button"));
        Screenshot("menu-bar");
        Player.Click("Shop button");
        Assert.Equal((MenuEntry.Shop, false), (Assert.Single(chosen), Player.Sees("More panel")));
        Assert.True(Scenes.Find<MoreMenu>()!.dot.Enabled);

        // With the Shop's dot hidden and that of Missions reset earlier, no dot is left to keep
        // the one on More lit.
        menu.Dot(MenuEntry.Shop).HideDot();
        Player.Click("More button");
        // A click outside the panel closes it.
        Player.Click("Notes > Title");
        Assert.False(Player.Sees("More panel") || Scenes.Find<MoreMenu>()!.dot.Enabled);

        // Notes reads the quest binding, so the new key closes it and appears on the button.
        Hotkeys.Bindings!.quest.key = Key.J;
        Player.Press(Key.J);
        Assert.Equal("J", Player.TextOf("Quests button"));
        Assert.False(Player.Sees("Notes") || ZuvanSettings.Required.isWindowOpened());
    }

    [Fact]
    public void EveryRegionHasRoomOfItsOwnAndADungeonALeaveButton()
    {
        UseSmallestScreen();
        EnterWithoutCanvas();
        // Listing the running scene makes it a dungeon, which brings up the Leave button sought
        // below.
        ZuvanSettings.Required.dungeonInstances.Add(Scenes.ActiveName);
        List<SceneObject> widgets = [];
        Furnish(ui =>
        {
            BlankParts.Furnish(ui.Hud.Controls);
            foreach (MenuEntry entry in Enum.GetValues<MenuEntry>())
                ui.Menu.Bind(entry, () => { });
            foreach (HudRegion region in Enum.GetValues<HudRegion>().Except([HudRegion.MenuBar]))
                ui.Hud.Add(region, Glass(Label($"{region}")).MinWidth(160).Height(48).AddTo(widgets));
        });

        widgets.Add(Player.Find("Leave button"));
        Screenshot("regions");
        List<Rect> places = widgets.ConvertAll(widget => widget.Rect.ScreenBounds);
        // A place overlaps itself, so a single overlap means that it touches no other widget.
        Assert.All(places, place => Assert.Single(places, place.Overlaps));
        Player.Click("More button");
        Screenshot("more");
        Assert.True(Player.Sees("Factions button") && !Player.Sees("Arena button"));
    }

    [Fact]
    public void AWindowDragsByItsTitleBarComesToTheFrontAndCloses()
    {
        EnterWorld();
        Notes back = Open("Back", -120), front = Open("Front", 120);
        back.Show();
        front.Show();
        Step();
        Vector2 before = back.Owner.Position.XY;
        Player.DragBy("Back > Title", new(40, 90));
        Screenshot("windows");
        Assert.Equal(before + new Vector2(40, 90), back.Owner.Position.XY);
        // Front was shown last, so Back can only be above it because of the drag.
        Assert.True(back.Owner.SiblingIndex > front.Owner.SiblingIndex);

        Player.Click("Back > Close");
        Player.Click("Front > Close");
        Assert.False(Player.Sees("Back") || ZuvanSettings.Required.isWindowOpened());

        // Puts Back at its first position again, although it was closed after the move.
        ZuvanSettings.Required.ResetWindows();
        Step(2);
        Assert.Equal(before, back.Owner.Position.XY);

        static Notes Open(string title, float x)
        {
            SceneObject window = Window<Notes>(title, Size(360, 240), _ => Label()).Pinned(Anchor.Center, x);
            Notes notes = window.Spawn(Canvas).Require<Notes>();
            notes.Show();
            return notes;
        }
    }

    [Fact]
    public void ASharedFrameShowsOneWindowAndIgnoresItsKeysWhileTyping()
    {
        EnterWorld();
        Window<UGUISharedUIFrameParent>("Journal", Size(300), frame => Column(
            Page(frame, Field("Search"), Key.F7), Page(frame, Label("Second page"), Key.F8))).Spawn(Canvas);
        Player.Press(Key.F7);
        // A click in the field puts the focus there, so F8 is ignored as typing. The click on the
        // title further down takes the focus away.
        Player.Click("Search");
        Player.Press(Key.F8);
        Assert.False(Player.Sees("Second page"));

        Player.Click("Journal > Title");
        Player.Press(Key.F8);
        Assert.True(Player.Sees("Second page") && !Player.Sees("Search"));
        // The key of the page in view closes the whole frame.
        Player.Press(Key.F8);
        Player.WaitUntilGone("Journal");

        // Gives a page its tab. The tab switches the page through targetFrame, listens to the
        // given key, and joins childFrameButtons so that the frame knows it.
        static SceneObject Page(UGUISharedUIFrameParent frame, SceneObject page, Key key) => Column(page)
            .With<UGUISharedParentButton>(tab =>
            {
                tab.targetFrame = page;
                tab.toggleKey = key;
            }).AddTo(frame.childFrameButtons);
    }

    [Fact]
    public void GripsKeepAPanelOnScreenAndWithinItsSizes()
    {
        EnterWorld();
        SceneObject panel = Panel().Size(200, 200).Pinned(Anchor.Center);
        panel.With(
            Space(24).Named("Move").Catching().With<ZuvanDragWindow>(grip => grip.targetTransform = panel.Rect),
            Space(24).Named("Resize").Catching().With<UGUIResize>(grip =>
            {
                grip.panelToResize = panel.Rect;
                grip.resizeUp = true;
            }))
            .Spawn(Canvas);
        // Width would grow from 200 to 500 and height shrink from 200 to 50, but the limits stop
        // them at 400 and 100.
        Player.DragBy("Resize", new(300, -150));
        Assert.Equal(new Vector2(400, 100), panel.Rect.Size);
        // At x 1270 a panel 400 wide would stick out on the right, so it stops at the screen's
        // edge.
        Player.Drag("Move", new Vector2(1270, 400));
        Assert.Equal(Screen.Width, panel.Rect.ScreenBounds.Max.X, tolerance: 0.01f);
    }

    [Fact]
    public void UnstuckAsksOnlyOutsideItsCooldown()
    {
        EnterWorld();
        Player.Click("Unstuck > Item");
        // One second is within the cooldown, so the second click sends no command.
        StepSeconds(1);
        Player.Click("Unstuck > Item");
        Screenshot("unstuck");
        Assert.Single(Received.Commands, "/ability2 8");
    }

    [Fact]
    public void TheDefinitionsOverlayCoversTheLoginScreenWhileTheyLoad()
    {
        Launch();
        StepSeconds(3);
        Player.WaitUntilGone("Fetching game data");
        ZuvanEventSystem.DispatchEvent("LOADING_PREFAB_SHOW");
        ZuvanEventSystem.DispatchEvent("LOADING_PREFAB_UPDATE", "5", "20");
        Screenshot("definitions");
        // 5 loaded of 20 is a quarter.
        Assert.Equal(0.25f, Player.Find<Slider>("Definitions overlay").Fraction);
        ZuvanEventSystem.DispatchEvent("LOADING_PREFAB_HIDE");
        Player.WaitUntilGone("Fetching game data");
    }

    /// <summary>The shipped windows first get the answers to what they ask on arrival.</summary>
    static void Furnish(Action<WorldInterface> feature) =>
        Array.ForEach(WorldInterface.Build(Scenes.ActiveName, feature), canvas => canvas.Spawn());

    void EnterWithoutCanvas()
    {
        EnterWorld();

        // The rankings ask for a list, and then for the first ranking on it.
        AwaitAnswer();
        AwaitAnswer();
        // Gone at once, so that names such as "Quests button" lead to the interface the test
        // builds and not to the shipped one.
        Canvas.DestroyNow();
        Scenes.Find("Front canvas")!.DestroyNow();
    }

    sealed class Notes : ZuvanWindow
    {
        protected override ZuvanKeyDefinition? ToggleBinding => Hotkeys.Bindings?.quest;
    }
}
