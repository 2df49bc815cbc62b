/*
 * Sends the shutdown and reload orders and follows a reload on a progress bar. A preset only fills
 * the input fields, which SendShutdown then reads, so its values can be changed before sending.
 * SendReload resets the shared counters and starts checkReload, which polls them until the
 * definitions are back.
 */
namespace Zuvan;

// The server tab: shutting down, and reloading the definitions.
public sealed partial class UGUIAdminPanel
{
    const int UsualCountdown = 10;
    const float ReloadPollSeconds = 0.1f;

    public InputField TMPServerMessageField = null!, TMPServerCountdowanField = null!, TMPServerScheduleField = null!;
    public Dropdown TMPServerCommandProfile = null!;
    public Toggle TMPServerRestartToggle = null!;
    public SceneObject serverReloadProgressPanel = null!;
    public Slider serverReloadProgressSlider = null!;

    Routine? reloadWait;

    public static bool IsDevelopmentServer => ZuvanPrefabManager.Instance is { PrefabReloading: true };

    static List<TkAdminRestart> Presets => ZuvanSettings.Instance?.GetAdminRestarts ?? [];

    public void UpdateServerCommandProfileList()
    {
        // "None" takes index 0, which moves each preset up by one.
        TMPServerCommandProfile.Options = ["None", .. Presets.Select(preset => preset.Name)];
        TMPServerCommandProfile.SetSilently(0);
    }

    public void SetCommandServerProfile(int id)
    {
        // Option 2 is Presets[1]. Option 0 looks up index -1, which yields null, so "None" leaves
        // the fields as they are.
        if (Presets.ElementAtOrDefault(id - 1) is not { } preset)
            return;
        TMPServerMessageField.Text = preset.Message;
        TMPServerScheduleField.Text = preset.Schedule;
        TMPServerCountdowanField.Text = $"{preset.CountdownTime}";
    }

    public void SendShutdown()
    {
        // An empty countdown counts as 10; one that cannot be read sends nothing.
        if (!ClientAPI.IsPlayerAdmin() || !TypedNumber.TryRead(TMPServerCountdowanField, UsualCountdown, out int seconds))
            return;
        var order = new Props
        {
            ["message"] = TMPServerMessageField.Text,
            ["time"] = seconds,
            ["schedule"] = TMPServerScheduleField.Text,
            ["restart"] = TMPServerRestartToggle.Value,
        };
        NetworkAPI.SendOnce("server.Shutdown", order, costs: false);
    }

    public void SendReload()
    {
        // SendOnce stands last, so it runs only after both checks pass. If it returns false, the
        // counters and the progress panel are left alone.
        if (!ClientAPI.IsPlayerAdmin() || !IsDevelopmentServer || !NetworkAPI.SendOnce("server.Reload", [], costs: false))
            return;
        // Must come before the routine starts: with the count of an earlier reload still in place,
        // the loop could end at once and announce success.
        Cache.reloaded = 0;
        Inventory.Required.itemdataloaded = Inventory.Required.Money.currencydataloaded = false;
        serverReloadProgressPanel.Active = true;
        // Two polls at a time would each announce the end.
        reloadWait?.Stop();
        reloadWait = StartRoutine(checkReload());
    }

    IEnumerator<Wait> checkReload()
    {
        while (Cache.reloaded < Cache.ToReload)
        {
            // Read anew on each pass, so the bar follows a total that changes during the reload.
            serverReloadProgressSlider.Max = Cache.ToReload;
            serverReloadProgressSlider.Value = Cache.reloaded;
            yield return Wait.Seconds(ReloadPollSeconds);
        }
        serverReloadProgressPanel.Active = false;
        ZuvanEventSystem.DispatchEvent(ClientEvents.Announcement, "Definitions reloaded");
    }
}
