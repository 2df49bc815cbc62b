/*
 * Builds the options menu with its panels for leaving, language and settings, and adds it to the
 * world interface. The panels share one UGUIGameOptions: building them fills its fields with their
 * animators and canvases, and their buttons call its show and hide methods. The settings panel
 * holds four pages behind tabs, and hands back the action that opens it and the key prompt. The
 * order of building matters, because some panels use what others have set.
 */
using Dornwix;
using static Vorlesk.Content.Kit;
using GameMenu = Dornwix.UGUIGameMenu;

namespace Vorlesk.Content;

/// <summary>The menu that Escape opens over the dimmed world. Each of its panels covers the first one.</summary>
public static class OptionsWindow
{
    const float MenuWidth = 320;
    const float MenuButtonHeight = 40;
    const float SettingsWidth = 760;
    const float SettingsHeight = 644;
    const int SettingsWidthGive = 20;

    public static void AddTo(WorldInterface ui) => ui.Add(Build(), MenuEntry.Options, WindowLayer.Menus);

    static SceneObject Build() => Bound<UGUIGameOptions>(options =>
    {
        // This must come before FirstPanel, whose "Leave game" button takes its Show method from
        // options.gameMenu, a field that is set only here.
        SceneObject leave = LeavePanel(options);
        // Built ahead of the tree below, because the first panel needs openSettings. The key
        // prompt goes last in that tree, above the settings.
        SceneObject settings = SettingsPanel(options, out Action openSettings, out SceneObject keyPrompt);
        return Element("Options").Filling().Hidden().With(
            Element("Shade").Filling().Backed(null, Theme.Shade).Grouped().Into(out options.uiCanvasGroup),
            FirstPanel(options, openSettings), leave, LanguagePanel(options), settings, keyPrompt);
    });

    static SceneObject FirstPanel(UGUIGameOptions options, Action openSettings) => Animated("Main panel",
        Sheet("Options", options.Hide, Column(
            Button("Settings", openSettings).Height(MenuButtonHeight),
            Button("Language", options.ShowLanguage).Height(MenuButtonHeight),
            Divider(),
            EvenRow(
                Button("Leave game", options.gameMenu!.Show).Height(MenuButtonHeight),
                PrimaryButton("Resume", options.Hide).Height(MenuButtonHeight))).Translated()).Width(MenuWidth))
        .Into(out options.animator).Into(out options.optionsCanvas).Pinned(Anchor.Center);

    // Nothing lies where "Leave game" does, so that whoever clicks on there neither leaves nor goes back.
    static SceneObject LeavePanel(UGUIGameOptions options) => Bound<GameMenu>(menu =>
        Sheet("Leave game", menu.Hide, Column(
            Button("Character selection", options.Hide).Final().OnClick(menu.Logout).Height(MenuButtonHeight),
            EvenRow(
                Button("Log out", menu.LogoutNew).Final().Height(MenuButtonHeight),
                DangerButton("Quit", menu.Quit).Height(MenuButtonHeight)),
            Divider(),
            Actions(Button("Back", menu.Hide).Height(MenuButtonHeight))).Translated()))
        .Named("Game menu").Width(MenuWidth).Hidden().Into(out options.gameMenu).Pinned(Anchor.Center);

    /// <summary>
    /// Its close button and its Back button both call HideLanguage, so either way out takes the
    /// same path.
    /// </summary>
    static SceneObject LanguagePanel(UGUIGameOptions options) => Animated("Language panel",
        Sheet("Language", options.HideLanguage, Column(
            LanguagePicker.Build(),
            Actions(Button("Back", options.HideLanguage).Translated()))))
        .Into(out options.animatorLanguage).Into(out options.languageCanvas).Pinned(Anchor.Center);

    static SceneObject SettingsPanel(UGUIGameOptions options, out Action open, out SceneObject keyPrompt)
    {
        // The pages are built before the tabs, which need the general and graphics behaviours
        // declared here, and this also sets keyPrompt.
        SceneObject pages = Stack(
            Animated("General page", SettingsPages.General().Into(out UIGeneralSettings general))
                .Into(out options.animatorGeneralSettings).Into(out options.generalCanvas),
            Animated("Sounds page", SettingsPages.Sounds())
                .Into(out options.animatorSoundsSettings).Into(out options.soundsSettings),
            Animated("Graphics page", GraphicsPage.Build().Into(out UIGraphicSettings graphics))
                .Into(out options.animatorGraphicsSettings).Into(out options.graphicsSettings),
            Animated("Controls page", ControlsPage.Build(out keyPrompt))
                .Into(out options.animatorControlsSettings).Into(out options.controlsSettings));

        // The pages stay active, so that they apply what is stored as soon as the world loads. Their tabs refresh them.
        SceneObject tabs = TabBar(
            PageTab("General", general.updParam + (Action)options.ShowGeneralSettings, options.HideGeneralSettings, on: true),
            PageTab("Sounds", options.ShowSoundsSettings, options.HideSoundsSettings),
            PageTab(
                "Graphics", (Action)graphics.updateResolutions + graphics.updParam + options.ShowGraphicsSettings,
                options.HideGraphicsSettings),
            PageTab("Controls", options.ShowControlsSettings, options.HideControlsSettings)).Exclusive().Translated();
        // A tab that is already chosen would not report a change when the panel opens again.
        // Raising its event by hand runs its show action, so the page is refreshed and shown. If
        // no tab is chosen, only the panel opens.
        open = () =>
        {
            options.ShowSettings();
            tabs.Require<ToggleGroup>().Chosen?.Changed.Raise(true);
        };

        SceneObject sheet = Sheet("Settings", options.HideSettings, Column(
            tabs, pages.Grow(), Actions(Button("Back", options.HideSettings).Translated())).Gap(Theme.WindowPadding));
        return Animated("Settings panel", sheet.Size(SettingsWidth, SettingsHeight))
            .Into(out options.animatorSettings).Into(out options.settingsCanvas).Pinned(Anchor.Center)
            .With<UGUIUiPresets>(presets =>
            {
                // Only the sheet is listed here, not the animated stacks around it.
                presets.UIWidthResizeElements = [sheet.Rect];
                presets.UiWidthDeltaSize = SettingsWidthGive;
            });
    }

    /// <summary>
    /// Runs show when the tab is chosen and hide when it loses the choice. Actions joined with +
    /// run from left to right, so Graphics updates its resolutions, then its values, and only then
    /// shows the page.
    /// </summary>
    static SceneObject PageTab(string text, Action show, Action hide, bool on = false) =>
        Tab(text, chosen => (chosen ? show : hide)(), on);

    /// <summary>
    /// The title bar's close button runs the same action that the caller also gives to its own
    /// button, such as Back or Resume.
    /// </summary>
    static SceneObject Sheet(string title, Action close, SceneObject content) =>
        Window(title, Size(), content).Fixed().Set<UGUIPanelTitleBar>(bar =>
        {
            bar.SetOnPanelClose(close.Invoke);
            bar.Owner.Translated();
        });

    /// <summary>
    /// Two stacks are needed: the outer one carries the animator and the panel's own name, the
    /// inner one is the child that the clips look up by the name PanelMotion.Target. Renaming the
    /// inner one would leave them nothing to move.
    /// </summary>
    static SceneObject Animated(string name, SceneObject content) =>
        Stack(Stack(content).Named(PanelMotion.Target).Hidden()).Named(name).Hidden()
            .With<Animator>(animator => animator.Graph = PanelMotion.Graph);
}
