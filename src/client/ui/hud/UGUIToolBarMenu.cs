/*
 * Each frame polls the bar's own key and the window keys, and rewrites the key labels from the
 * current settings, so a changed binding shows at once. Show and Hide both go through SetOpen,
 * which keeps the showing flag, the settings' copy and the child objects in step.
 */
namespace Zuvan;

/// <summary>The strip of buttons that open the main windows, each labelled with its key.</summary>
public sealed class UGUIToolBarMenu : Component
{
    /// <summary>Toggled by the bar when its key is pressed. Leave out a window that hears its key itself.</summary>
    public ZuvanWindow? characterWindow, inventoryWindow, skillsWindow, questsWindow, mailWindow;

    public SceneObject? adminMenu, arenaMenu, arenaExitMenu;
    public Label? characterKeyText, inventoryKeyText, skillsKeyText, questsKeyText;
    public Label? mailboxKeyText, guildKeyText, arenaKeyText, socialKeyText;
    public bool showing = true;

    /// <summary>
    /// Enum names that share a value come out of GetValues as equal keys, on which ToDictionary
    /// would throw without Distinct.
    /// </summary>
    static readonly Dictionary<Key, string> keyNames =
        Enum.GetValues<Key>().Distinct().ToDictionary(key => key, key => key == Key.None ? "" : $"{key}".ToUpperInvariant());

    public void Show()
    {
        SetOpen(true);
        // Has to follow SetOpen, which activates every child, whatever the player's admin level.
        ShowAdminEntry();
    }

    public void Hide() => SetOpen(false);

    public void Toggle()
    {
        if (showing)
            Hide();
        else
            Show();
    }

    protected override void OnStart()
    {
        bool inInstance = ZuvanSettings.Instance is { } settings &&
            (settings.arenaInstances.Contains(Scenes.ActiveName) || settings.dungeonInstances.Contains(Scenes.ActiveName));
        arenaExitMenu?.Active = inInstance;
        arenaMenu?.Active = !inInstance;

        // The bar opens with the scene, which is before the player arrives.
        this.FollowPlayer("adminLevel", _ =>
        {
            if (showing)
                ShowAdminEntry();
        });
        // A bar set to show still starts hidden if the camera's input has mouse look locked.
        if (showing && Camera.Main?.Get<Zuvan3rdPersonInput>() is not { mouseLookLocked: true })
            Show();
        else
            Hide();
    }

    protected override void OnUpdate()
    {
        if (ZuvanSettings.Instance is not { } settings)
            return;
        Key barKey = settings.useSameKeyForBarMenuFromGameSetting ? settings.openGameSettingsKey : settings.openToolBarMenuKey;
        if (barKey != Key.None && Input.WasPressed(barKey))
            Toggle();

        ZuvanKeySettings keys = settings.GetKeySettings();
        Serve(keys.character, characterKeyText, characterWindow);
        Serve(keys.inventory, inventoryKeyText, inventoryWindow);
        Serve(keys.skills, skillsKeyText, skillsWindow);
        Serve(keys.quest, questsKeyText, questsWindow);
        Serve(keys.mail, mailboxKeyText, mailWindow);
        // These three pass no window, so only their labels are served here.
        Serve(keys.guild, guildKeyText);
        Serve(keys.arena, arenaKeyText);
        Serve(keys.social, socialKeyText);
    }

    static void Serve(ZuvanKeyDefinition binding, Label? label, ZuvanWindow? window = null)
    {
        if (Hotkeys.WasPressed(binding))
            window.OrNone?.Toggle();
        label?.Text = keyNames.GetValueOrDefault(binding.key, "");
    }

    /// <summary>
    /// Only an int of 5 or more passes; without a player or the property the value is null, and the
    /// entry is hidden.
    /// </summary>
    void ShowAdminEntry() =>
        adminMenu?.Active = ClientAPI.GetPlayerObject()?.Properties.GetValueOrDefault("adminLevel") is > 4 and int;

    void SetOpen(bool open)
    {
        ZuvanSettings.Instance?.isMenuBarOpened = open;
        showing = open;
        // The children are switched, not the bar's own object, which has to stay active for
        // OnUpdate to hear the key that opens it again.
        foreach (SceneObject child in Owner.Children)
            child.Active = open;
    }
}
