/*
 * Holds the frame of the administrator's panel: who sees it, which tab is open, and the game
 * master state. OnCreate claims the single instance, subscribes to the events that the chooser and
 * the commands depend on, and ends hidden. Show turns away players who are not administrators and
 * refreshes the rights on each opening. OnUpdate keeps the scene name and position current and has
 * the location list rebuilt after a change of scene.
 */
namespace Zuvan;

/// <summary>A game master's controls. Nearly each becomes one command to the server, which checks the right to it.</summary>
public sealed partial class UGUIAdminPanel : ZuList<UGUIAdminChooseEntry>
{
    /// <summary>Shown to administrators only.</summary>
    public List<SceneObject> enableOnAdmin = [];
    public Button gmButton = null!;
    public Label gmStatusText = null!, instanceText = null!, positionText = null!;
    public SceneObject teleportPanel = null!, gainCommandsPanel = null!;
    public SceneObject weatherCommandsPanel = null!, serverCommandsPanel = null!;

    /// <summary>
    /// Set from the player's "gm" property in GMHandler, not by the button, so it shows what has
    /// been reported and not what was requested.
    /// </summary>
    bool gmActive;

    /// <summary>The scene whose locations are listed.</summary>
    string actLoc = "";

    public static UGUIAdminPanel? Instance => Singleton<UGUIAdminPanel>.Instance;

    static ZuvanPrefabManager Cache => ZuvanPrefabManager.Required;

    public override void Show()
    {
        if (!ClientAPI.IsPlayerAdmin())
        {
            // The right is tested on each opening, and a panel left open by a former administrator
            // is closed.
            Hide();
            return;
        }
        // The object is activated before base.Show runs; Hide goes the opposite way.
        Owner.Active = true;
        base.Show();
        ShowRights();
        serverReloadProgressPanel.Active = false;
    }

    public override void Hide()
    {
        base.Hide();
        Owner.Active = false;
    }

    public void ShowTeleportOptions() => ShowTab(teleportPanel);

    public void ShowGainCommands()
    {
        // The counts are written whenever the tab opens, so they are right even if no icons have
        // arrived since.
        ShowTab(gainCommandsPanel);
        ItemIcons.ShowCount();
        SkillIcons.ShowCount();
        CurrencyIcons.ShowCount();
    }

    public void ShowWeatherCommands()
    {
        ShowTab(weatherCommandsPanel);
        NetworkAPI.Send("weather.GET_WEATHER_PROFILE");
    }

    public void ShowServerCommands()
    {
        if (!ClientAPI.IsPlayerAdmin())
            return;
        ShowTab(serverCommandsPanel);
        UpdateServerCommandProfileList();
    }

    public void ShowSpawner() => UGUIMobCreator.Instance?.ToggleBuildingModeEnabled();

    /// <summary>
    /// Asks for the opposite of the current state. The display changes when the property does,
    /// through GMHandler, which also ends the wait for "/gm".
    /// </summary>
    public void ToggleGMMode() => NetworkAPI.SendCommandOnce(gmActive ? "/gm 0" : "/gm 1", costs: false);

    public void GMHandler()
    {
        NetworkAPI.EndWait("/gm");
        // No player, no such property and a value that is not a bool all count as inactive.
        gmActive = ClientAPI.GetPlayerObject()?.Properties.GetValueOrDefault("gm") is true;
        gmButton.Owner.GetOrAdd<CanvasGroup>().Meaning = gmActive;
        gmStatusText.Text = gmActive ? "Active" : "Inactive";
    }

    protected override void OnCreate()
    {
        // A second panel must leave before it subscribes, or each event would be handled twice.
        if (!Singleton<UGUIAdminPanel>.Claim(this))
        {
            Owner.DestroyNow();
            return;
        }
        this.Listen(ClientEvents.ItemIconUpdate, () => OnIconsArrived(ItemIcons, ChooseType.Item));
        this.Listen(ClientEvents.CurrencyIconUpdate, () => OnIconsArrived(CurrencyIcons, ChooseType.Currency));
        this.Listen(ClientEvents.SkillIconUpdate, () => OnIconsArrived(SkillIcons, ChooseType.Skill));
        // A change of the skills goes the same way as new icons, so the count and an open skill
        // list follow it.
        this.Listen(ClientEvents.SkillUpdate, () => OnIconsArrived(SkillIcons, ChooseType.Skill));
        this.FollowPlayer("gm", _ => GMHandler());
        ListenForGrants();
        choosePanel.Active = false;
        ShowRights();
        serverReloadProgressPanel.Active = false;
        // Comes last, because it deactivates the object that the setup above works on.
        Hide();
    }

    protected override void OnUpdate()
    {
        base.OnUpdate();
        instanceText.Text = Scenes.ActiveName;
        // Without a player the last position stays on display.
        if (ClientAPI.GetPlayerObject()?.Position is { } at)
            positionText.Text = $"{at.X:n2},{at.Y:n2},{at.Z:n2}";
        // actLoc starts empty, so the first update in a named scene fills the list.
        if (actLoc != Scenes.ActiveName)
            UpdateLocList();
    }

    void ShowRights()
    {
        enableOnAdmin.ForEach(part => part.Active = ClientAPI.IsPlayerAdmin());
        GMHandler();
    }

    /// <summary>
    /// Closes the other three tabs in the same pass. Opening the tab that is already shown leaves
    /// it open.
    /// </summary>
    void ShowTab(SceneObject shown)
    {
        foreach (SceneObject tab in (SceneObject[])[teleportPanel, gainCommandsPanel, weatherCommandsPanel, serverCommandsPanel])
            tab.Active = tab == shown;
    }
}
