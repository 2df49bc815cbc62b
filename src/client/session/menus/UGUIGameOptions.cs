/*
 * Opens and closes the options on the menu key and moves between their panels. OnUpdate decides
 * what a release of the key does: clear a target, call off a logout, close the full map or toggle
 * this window. Showing and hiding both go through ReturnToFirstPanel, which reads the showing
 * state, and the button methods go through SetOpen, which keeps a panel's animator and canvas
 * group in step. Hiding also saves the settings.
 */
using Zuvan;

namespace Dornwix;

/// <summary>The options window, which the settings key opens. It and each of its six panels have an animator.</summary>
public sealed class UGUIGameOptions : ZuvanWindow
{
    /// <summary>
    /// Each animator here needs a bool parameter of this name.
    /// </summary>
    public const string OpenParameter = "open";

    public CanvasGroup uiCanvasGroup = null!, optionsCanvas = null!;
    public Animator animator = null!;

    public Animator animatorSettings = null!, animatorLanguage = null!, animatorGeneralSettings = null!;
    public Animator animatorSoundsSettings = null!, animatorGraphicsSettings = null!, animatorControlsSettings = null!;
    public CanvasGroup settingsCanvas = null!, languageCanvas = null!, generalCanvas = null!;
    public CanvasGroup soundsSettings = null!, graphicsSettings = null!, controlsSettings = null!;

    /// <summary>A menu inside the window, which must close with it.</summary>
    public UGUIGameMenu gameMenu = null!;

    readonly MenuKey menuKey = new();
    /// <summary>
    /// Keeps a hide that follows no show from saving the settings.
    /// </summary>
    bool wasShown;

    public static UGUIGameOptions? Instance => Singleton<UGUIGameOptions>.Instance;

    protected override WindowTraits Traits => WindowTraits.ComesToFront | WindowTraits.LocksMovement;

    public void ShowSettings() => SetOpen(animatorSettings, settingsCanvas, true);

    public void HideSettings() => SetOpen(animatorSettings, settingsCanvas, false);

    public void ShowLanguage() => SetOpen(animatorLanguage, languageCanvas, true);

    public void HideLanguage() => SetOpen(animatorLanguage, languageCanvas, false);

    public void ShowGeneralSettings() => SetOpen(animatorGeneralSettings, generalCanvas, true);

    public void HideGeneralSettings() => SetOpen(animatorGeneralSettings, generalCanvas, false);

    public void ShowSoundsSettings() => SetOpen(animatorSoundsSettings, soundsSettings, true);

    public void HideSoundsSettings() => SetOpen(animatorSoundsSettings, soundsSettings, false);

    public void ShowGraphicsSettings() => SetOpen(animatorGraphicsSettings, graphicsSettings, true);

    public void HideGraphicsSettings() => SetOpen(animatorGraphicsSettings, graphicsSettings, false);

    public void ShowControlsSettings() => SetOpen(animatorControlsSettings, controlsSettings, true);

    public void HideControlsSettings() => SetOpen(animatorControlsSettings, controlsSettings, false);

    protected override void OnCreate()
    {
        Singleton<UGUIGameOptions>.Instance = this;
        menuKey.ListenAs(this);
    }

    protected override void OnShow()
    {
        ReturnToFirstPanel();
        wasShown = true;
    }

    protected override void OnHide()
    {
        ReturnToFirstPanel();
        gameMenu.Hide();
        if (wasShown)
            ZuvanSettings.Instance?.SaveWithPreferences();
        wasShown = false;
    }

    protected override void OnUpdate()
    {
        // Asked before the branches, because MenuKey must see the press in its own frame to judge
        // the release later.
        bool menuKeyReleased = menuKey.WasReleased();
        // A target or a selected claim object takes the release: Escape then clears the target,
        // and a different menu key does nothing.
        if (ClientAPI.GetTargetObject() is not null || WorldBuilder.Instance?.SelectedClaimObject is not null)
        {
            if (Input.WasReleased(Key.Escape))
                ClientAPI.ClearTarget();
        }
        else if (menuKeyReleased && !LogoutRequest.Interrupt())
        {
            // If the map is open and this window is not, the release closes the map, and it takes
            // another one to open the options.
            ZuvanWindow window = !showing && FullMapWindow.Instance is { showing: true } map ? map : this;
            window.Toggle();
        }
    }

    static void SetOpen(Animator motion, CanvasGroup panel, bool open)
    {
        motion.SetBool(OpenParameter, open);
        panel.SetVisible(open);
    }

    /// <summary>
    /// Runs on hiding too, when showing is false and the main panel closes as well. The animators
    /// of the six inner panels are told to close either way.
    /// </summary>
    void ReturnToFirstPanel()
    {
        uiCanvasGroup.SetVisible(showing);
        SetOpen(animator, optionsCanvas, showing);
        ReadOnlySpan<Animator> panels =
        [
            animatorSettings, animatorLanguage, animatorGeneralSettings, animatorSoundsSettings, animatorGraphicsSettings,
            animatorControlsSettings,
        ];
        foreach (Animator panel in panels)
            panel.SetBool(OpenParameter, false);
    }
}
