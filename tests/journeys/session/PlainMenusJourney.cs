/*
 * Builds menus in code, puts them on the canvas of a running world and drives them with keys,
 * clicks and events. The constructor enters the world and removes the game options found there
 * before a test places its own window. Each window ties its controls to the fields and methods of
 * the component under test, so a test can act through the player and read the result from the
 * component.
 */
using static Vorlesk.Content.Kit;

namespace Vorlesk.Journeys;

/// <summary>The menus that the shipped scenes do without, each put into the world by its test.</summary>
public sealed class PlainMenusJourney : GameJourney
{
    public PlainMenusJourney()
    {
        EnterWorld();
        Scenes.Find<Dornwix.UGUIGameOptions>()!.Owner.DestroyNow();
    }

    [Fact]
    public void EscapeClosesTheSettingsThenALogoutThenTheMenu()
    {
        // The window starts inactive so that the menu's button has something to open. Place still
        // hands back its component.
        UISettings tabs = Place<UISettings>(Window<UISettings>("Settings", Size(560, 480), window => Column(
            Button("Sound tab", window.ClickSound).Into(out window.buttonSoundsText),
            SettingsPages.General().Into(out window.tabGeneral),
            SettingsPages.Sounds().Into(out window.tabSounds))).Inactive());
        UGUIGameMenu menu = Place<UGUIGameMenu>(Window<UGUIGameMenu>("Menu", window => Column(
            Button("Open settings", () => tabs.Owner.Active = true), Button("Logout", window.Logout))).Pinned(Anchor.Left));
        // The menu gets its settings window by hand, and only now, since both must exist first. It
        // has to be set before Escape is pressed.
        menu.settings = tabs.Owner;

        Player.Press(Key.Escape);
        Player.Click("Open settings");
        Player.WaitFor("Invert mouse");
        Player.Click("Sound tab");
        Assert.Equal((false, true), (tabs.tabGeneral!.Active, tabs.tabSounds!.Active));
        Assert.Equal(tabs.selectedTextColor, tabs.buttonSoundsText!.Color);

        // While the last CHANGE_KEY event says T, Escape leaves the settings open. After N the
        // same key closes them but leaves the menu showing. The Step after each event lets a frame
        // pass before the key.
        ZuvanEventSystem.DispatchEvent("CHANGE_KEY", "T");
        Step();
        Player.Press(Key.Escape);
        Assert.True(tabs.Owner.Active);
        ZuvanEventSystem.DispatchEvent("CHANGE_KEY", "N");
        Step();
        Player.Press(Key.Escape);
        Assert.Equal((false, true), (tabs.Owner.Active, menu.showing));

        Player.Click("Logout");
        Player.WaitFor("Logging out will occur in");
        Step(2);
        Player.Press(Key.Escape);
        Step();
        Assert.Single(Received.Extensions("zv.CANCEL_LOGOUT_REQUEST"));
        Assert.False(ZuvanSettings.Required.isWindowOpened());
    }

    [Fact]
    public void TheSoundPanelStoresItsVolumes()
    {
        UGUISoundOptions panel = Place<UGUISoundOptions>(Window<UGUISoundOptions>("Sound", window => Column(
            Slider(0, 1, window.SetMobSoundVolume).Into(out window.mobSoundSlider), Label().Into(out window.mobSoundLevelText),
            Slider(0, 1, window.SetMusicVolume).Into(out window.musicSlider), Label().Into(out window.musicLevelText))));

        // Only one slider moves. 0.25 becomes "25%", while the music label must keep its 50%.
        panel.mobSoundSlider.Value = 0.25f;

        Assert.Equal(("25%", "50%"), (panel.mobSoundLevelText.Text, panel.musicLevelText.Text));
        Assert.Equal(0.25f, Preferences.GetFloat("sound_volume"));
    }

    [Fact]
    public void WidthsDoNotDriftAsTheScreenChanges()
    {
        SceneObject panel = Panel().Size(300, 40).Pinned(Anchor.Center);
        Place<UGUIUiPresets>(panel.With<UGUIUiPresets>(presets =>
        {
            presets.UIWidthResizeElements = presets.UIScaledElements = [panel.Rect];
            presets.UiWidthDeltaSize = 50;
        }));

        (int, int, bool)[] screens = [(1024, 640, true), (1280, 720, true), (1366, 768, false)];
        // Two small screens in a row would reveal drift: 300 - 50 is 250 on both, where a second
        // subtraction from the current width would give 200. The large screen must then reach 300
        // + 50 = 350, counted from the first width and not from 250.
        foreach ((int width, int height, bool small) in screens)
        {
            ResizeScreen(width, height);
            Assert.Equal(small ? (250, 0.6f) : (350, 1), (panel.Rect.Width, panel.LocalScale.X));
        }
    }

    /// <summary>
    /// The window needs a parent canvas, and one frame passes before the caller gets the component.
    /// </summary>
    T Place<T>(SceneObject window)
        where T : Component
    {
        window.Spawn(Scenes.Find("Canvas"));
        Step();
        return window.Require<T>();
    }
}
