/*
 * Changes settings, keys and language through the options window and checks the texts shown, the
 * running game and what is left after Restart. OpenSettings comes before OpenTab, because the tabs
 * are part of the window it opens. Other tests settle what Escape does first: it drops a target or
 * closes a map, a list or a panel before it opens or closes the menu. Store, Keys and Options are
 * looked up at each use, so no test holds on to an object from before a restart.
 */
using Dornwix;

namespace Vorlesk.Journeys;

public sealed class OptionsJourney : GameJourney
{
    static ZuvanSettings Store => ZuvanSettings.Required;

    static ZuvanKeySettings Keys => Store.GetKeySettings();

    static UGUIGameOptions Options => Scenes.Find<UGUIGameOptions>()!;

    [Fact]
    public void WhatThePlayerSetsActsAtOnceAndSurvivesARestart()
    {
        EnterWorld();
        OpenSettings();
        Player.Click("Invert mouse");
        Player.Slide("Zoom speed > Slider", 1);
        Player.Choose("Auto-loot from quality > Dropdown", "Uncommon");
        Screenshot("general");

        OpenTab("Sounds");
        Player.Slide("Music > Slider", 0.5f);
        Screenshot("sounds");

        OpenTab("Graphics");
        Screenshot("graphics");
        Player.Choose("Resolution > Dropdown", "1920x1080");
        // The level comes before the single settings because it rewrites them, as Shadows going to
        // Off shows. Changing one of them afterwards turns the level into Custom.
        Player.Choose("Quality > Dropdown", "Very Low");
        Assert.Equal("Off", Player.Find<Dropdown>("Shadows > Dropdown").Text);
        Player.Choose("Textures > Dropdown", "Low");
        Assert.Equal("Custom", Player.Find<Dropdown>("Quality > Dropdown").Text);
        // These clicks toggle: trees and post-processing go off, the frame rate goes on and bloom
        // goes off, as the checks below expect.
        Player.Click("Grass and trees");
        Player.Click("Show frame rate");
        Player.Click("Post-processing");
        Player.Click("Bloom");
        Player.Press(Key.Escape);
        Player.WaitUntil(() => Player.TextOf("Frame rate").EndsWith(" FPS"));
        Screenshot("lowest quality");
        // Read before the restart, to show that the change is in the file while the game still
        // runs.
        Assert.True(SettingsFile.Read(new())!.generalSettings.invertMouse);
        AssertAllIsAsSet();

        Restart();
        EnterWorld();
        AssertAllIsAsSet();

        // Runs once in the running game and once after the restart. It asks the screen, mixer,
        // terrain and settings, not the window, so it needs no open menu.
        static void AssertAllIsAsSet()
        {
            Assert.Equal(new(1920, 1080), Screen.Size);
            ZuvanGeneralSettings general = Store.GetGeneralSettings();
            // "Uncommon" is stored as quality 3.
            Assert.Equal((true, 3), (general.invertMouse, general.autoLootGroundMinQuality));
            Assert.Equal(-3, general.sensitivityWheelMouse, tolerance: 0.05f);
            // The middle of the slider is a level of about -30, not half of the range in loudness.
            Assert.Equal(-30, GameMixer.Current.Mixer.GetLevel("musicVol")!.Value, tolerance: 1);
            // "Very Low" is level 0, and "Low" textures are a limit of 3. The rest must equal the
            // defaults of the level, so one setting that strays fails the comparison.
            Assert.Equal(Quality.DefaultsOf(0) with { TextureLimit = 3 }, Quality.Current);
            Assert.Equal((true, false), (Store.GetVideoSettings().fps, Store.GetVideoSettings().bloom));
            Assert.All(Terrain.All, terrain => Assert.False(terrain.DrawsTreesAndFoliage));
            Assert.Null(PostProcessing.Current);
        }
    }

    [Fact]
    public void AFirstStartOnAGraphicsCardChoosesTheBestLevelForGood()
    {
        // Set before the world is entered, because the level is chosen on the first start.
        Host.Platform.HasGraphicsCard = true;
        EnterWorld();
        OpenSettings();
        OpenTab("Graphics");
        Assert.Equal(Quality.LevelNames[^1], Player.Find<Dropdown>("Quality > Dropdown").Text);

        Restart();
        EnterWorld();
        Assert.Equal(Quality.LevelNames.Count - 1, Quality.Level);
    }

    [Fact]
    public void KeysAreReboundClearedAndTakenFromOtherActions()
    {
        EnterWorld();
        List<string> captures = RecordEvents("CHANGE_KEY");
        OpenSettings();
        OpenTab("Controls");
        Screenshot("controls");

        Player.DoubleClick("inventory > Key");
        Screenshot("capturing");
        Player.Press(Key.Space); // The attack's, which could not be given another one.
        Player.Press(Key.W);
        Player.WaitFor("The selected key W is already assigned. Are you sure you want to continue?");
        Screenshot("question");
        // Declining the question must leave W with its action and inventory on I.
        Player.Click(UGUIConfirmationPanel.Instance!.cancelButton!);
        Player.Press(Key.C);
        // The duel uses the same confirmation panel as the question about the key, so an answer to
        // one must not count for the other.
        Push("Duel_Challenge", new() { ["challenger"] = "Brannoch" });
        Player.Click(UGUIConfirmationPanel.Instance!.cancelButton!);
        Assert.Equal("I", Player.TextOf("inventory > Key"));
        Player.Click("inventory > Key");
        Player.Press(Key.C);
        Player.Click(UGUIConfirmationPanel.Instance!.yesButton!);
        Player.WaitUntilGone("Press a key or a mouse button");
        // Yes moves C to the inventory and leaves the character window without a key: one key
        // never serves both.
        Assert.Equal(("C", "NONE"), (Player.TextOf("inventory > Key"), Player.TextOf("character > Key")));

        // A click on what shows behind the prompt is no choice of the mouse button.
        Player.Click("character > Key");
        Player.Click(Player.Find("Dodge with").Rect.ScreenBounds.Min + new Vector2(5, 5));
        Player.WaitUntilGone("Press a key or a mouse button");
        Assert.Equal("NONE", Player.TextOf("character > Key"));

        // Held for longer than the capture lasts, Escape must still not close the window.
        Player.Click("moveForward > Alternative key");
        Player.Hold(Key.Escape, 0.5f);
        Step(2);
        Assert.True(Options.showing);
        // Four captures, each with one T and one N. The double click counts as one, and the
        // refused Space adds no pair.
        Assert.Equal(["T", "N", "T", "N", "T", "N", "T", "N"], captures);

        Player.Choose("Dodge with > Dropdown", "Double tap");
        // Compares whole texts, so the label "Dodge with" does not count; only the row for the
        // dodge key has to be gone.
        Assert.DoesNotContain("Dodge", Player.Texts);

        Restart();
        Launch();
        Assert.Equal(
            (Key.C, Key.None, Key.W, Key.None, true),
            (Keys.inventory.key, Keys.character.key, Keys.moveForward.key, Keys.moveForward.altKey, Keys.dodgeDoubleTap));
    }

    [Fact]
    public void AKeyThatIsBeingCapturedDoesNothingElse()
    {
        EnterWorld();
        OpenSettings();
        OpenTab("Controls");
        Scenes.Find<UGUIControls>()!.ChangeKey("sprint");
        Player.Press(Key.I);
        Assert.False(Scenes.Find<UGUIInventory>()!.showing);
        Player.Click("Yes");
        StepSeconds(0.2f);
        Assert.False(ClientAPI.UIHasFocus());
    }

    [Fact]
    public void WhateverComesUpOverTheKeyPromptBindsNoKey()
    {
        EnterWorld();
        OpenSettings();
        OpenTab("Controls");
        Player.Click("inventory > Key");
        Push("Duel_Challenge", new() { ["challenger"] = "Brannoch" });
        Player.Click(UGUIConfirmationPanel.Instance!.cancelButton);
        // The code and Return are typed while the key prompt is still waiting, so any of these
        // presses could be mistaken for the new key. The prompt must outlast them.
        string code = StandIn.World.Feature<Captchas>().Ask(Hero);
        Player.Fill("Captcha > Code", code);
        Player.Press(Key.Return);
        Player.WaitUntil(() => !Hero.Properties.Bool("needVerification"));
        Assert.True(Player.Sees("Press a key or a mouse button"));

        // The options close for the dead, and the prompt with them.
        StandIn.World.Feature<Combat>().Damage(Hero, Hero, 10_000);
        Player.Click("Death popup > Release");
        AwaitAnswer();
        Player.Press(Key.I);
        Assert.Equal((Key.I, true), (Keys.inventory.key, UGUIInventory.Instance!.showing));
    }

    [Fact]
    public void EscapeDropsTheTargetBeforeItOpensTheMenu()
    {
        EnterWorld();
        // Has to be registered before Show, which creates the object by this name.
        Resources.Add("Scarecrow", () => new SceneObject("Scarecrow").With<Scarecrow>());
        ClientAPI.SetTarget(Show(new WorldObject("Scarecrow", "Scarecrow")).Oid);
        Assert.NotNull(ClientAPI.GetTargetObject());

        Player.Press(Key.Escape);
        // The first Escape only drops the target; the second one opens the menu.
        Assert.Equal((null, false), (ClientAPI.GetTargetObject(), Options.showing));

        Player.Press(Key.Escape);
        StepSeconds(0.3f);
        Screenshot("menu");
        Assert.Equal(0, MetresWalked(), tolerance: 0.01f);
        Player.Click("Main panel > Leave game");
        Player.Click("Game menu > Back");
        Assert.Equal(0, MetresWalked(), tolerance: 0.01f);
        // Kept as a point, so the same spot can be clicked again after the menu is reopened.
        Vector2 resume = Player.PointAt("Resume");
        Player.Click(resume);
        Assert.False(Options.showing);
        Assert.True(MetresWalked() > 0.5f);
        Player.Press(Key.Escape);
        // Shorter than the 0.3 seconds used elsewhere: Resume has to work this soon after the menu
        // opens.
        StepSeconds(0.2f);
        Player.Click(resume);
        Assert.False(Options.showing);
        Player.Click("More button");
        Player.Press(Key.Escape);
        // Escape closes the panel and must not open the menu with the same press.
        Assert.False(Player.Sees("More panel") || Options.showing);
        Player.Click("Options button");
        Assert.True(Options.showing);
    }

    [Fact]
    public void TheMenuWaitsForTheMapLetsNoWindowOpenBehindItAndMakesWayForDeath()
    {
        EnterWorld();
        Player.Click("Open map");
        Assert.True(FullMapWindow.Instance!.showing);
        Player.Press(Key.Escape);
        Assert.Equal((false, false), (FullMapWindow.Instance.showing, Options.showing));

        Player.Press(Key.Escape);
        Player.Press(Key.I);
        Assert.Equal((true, false), (Options.showing, UGUIInventory.Instance!.showing));

        StandIn.World.Feature<Combat>().Damage(Hero, Hero, 10_000);
        Player.WaitFor("You have died");
        Assert.False(Options.showing);
        // Death closes the menu but does not lock it: Escape has to open it again over the death
        // popup.
        Player.Press(Key.Escape);
        Assert.True(Options.showing);
    }

    [Fact]
    public void EscapeClosesAnOpenListBeforeTheMenu()
    {
        EnterWorld();
        OpenSettings();
        Player.Click("Auto-loot from quality > Dropdown");
        Assert.True(Dropdown.IsAnyOpen);

        Player.Press(Key.Escape);
        // One press closes the list and leaves the window open, and a second press closes the
        // window.
        Assert.Equal((false, true), (Dropdown.IsAnyOpen, Options.showing));
        Player.Press(Key.Escape);
        Assert.False(Options.showing);
    }

    [Theory]
    [InlineData("Deutsch", "Grafik")]
    [InlineData("Français", "Graphismes")]
    [InlineData("العربية", "الرسومات")]
    public void TheMenusFollowTheLanguage(string language, string graphics)
    {
        EnterWorld();
        Player.Press(Key.Escape);
        Player.Click("Main panel > Language");
        StepSeconds(0.3f);
        Player.Click(language);
        Screenshot($"{Translations.Language} language");
        Player.Click("Language panel > Back");
        Player.Click("Main panel > Settings");
        Player.WaitFor(graphics);
        // Tabs are found by names that stay English in the three languages, while WaitFor above
        // looks for the translated text.
        foreach (string tab in (string[])["Graphics", "Controls"])
        {
            OpenTab(tab);
            Screenshot($"{Translations.Language} {tab}");
        }
    }

    /// <summary>
    /// Holds W for half a second and returns the straight distance covered, so the call itself
    /// moves the player. Close to 0 means that the menu blocks walking.
    /// </summary>
    float MetresWalked()
    {
        Vector3 start = ClientAPI.GetPlayerObject()!.Position;
        Player.Hold(Key.W, 0.5f);
        return Vector3.Distance(start, ClientAPI.GetPlayerObject()!.Position);
    }

    /// <summary>
    /// Expects no target and no open window, since Escape would deal with those first. The pause
    /// lets the window open before it is used.
    /// </summary>
    void OpenSettings()
    {
        Player.Press(Key.Escape);
        Player.Click("Main panel > Settings");
        StepSeconds(0.3f);
    }

    void OpenTab(string name)
    {
        Player.Click($"Settings panel > Tab bar > {name}");
        StepSeconds(0.6f);
    }

    /// <summary>
    /// Gives the target a StopTarget with an empty body; the test looks only at whether the target
    /// is dropped.
    /// </summary>
    sealed class Scarecrow : Component
    {
        public void StopTarget()
        {
        }
    }
}
