/*
 * Keeps the two pictures of each resource node setting, the selected icon and the cursor, and
 * finds them by profile and setting. FindSetting is the common way in for the look-ups.
 * useOldStoreIconsInDefinitions decides where images live: in the setting itself, or in store
 * entries found by path. Saving and reading both follow that switch.
 */
namespace Zuvan;

public sealed partial class ZuvanPrefabManager
{
    /// <summary>
    /// Keyed by text because a request needs both identifiers: profile 12 with setting 3 becomes
    /// "12|3".
    /// </summary>
    readonly IconRequests<string> resourceIconGet = new("ResourceNodeIcon");

    /// <summary>The cached setting. One that is missing is asked for.</summary>
    public RecourceNodeProfileSettingData? LoadResourceNodeData(int profileId, int settingId)
    {
        // Setting 0 is valid but profile 0 is not: 5 and 0 go on to the look-up, while 0 and 3
        // give null with no request.
        if (profileId <= 0 || settingId < 0)
            return null;
        RecourceNodeProfileSettingData? setting = FindSetting(profileId, settingId);
        if (setting is null)
            resourceIconGet.AskIfDue($"{profileId}|{settingId}");
        return setting;
    }

    public Sprite? GetResourceNodeIconById(int profileId, int settingId)
    {
        ZuvanLogger.LogDebugMessage($"GetResourceNodeIconById icon {profileId} {settingId}");
        if (FindSetting(profileId, settingId) is not { } setting)
            return null;
        // Decodes on first use and keeps the result in the setting. If decoding gives null, the
        // next call tries again.
        if (useOldStoreIconsInDefinitions)
            return setting.selectedIcon ??= IconImages.DecodeSprite(setting.selectedIconData);
        Sprite? icon = GetIcon(setting.selectedIconPath);
        ZuvanLogger.LogDebugMessage($"recourceNode icon {profileId} {settingId} {icon} {setting.selectedIconPath}");
        return icon;
    }

    public Texture? GetResourceNodeCursorIconById(int profileId, int settingId)
    {
        string line = $"GetResourceNodeCursorIconById icon {profileId} {settingId}";
        ZuvanLogger.LogDebugMessage($"{line} setting ");
        if (FindSetting(profileId, settingId) is not { } setting)
        {
            string missing = prefabsdatadata.recourceNode.ContainsKey(profileId) ? "setting" : "resource";
            ZuvanLogger.LogDebugMessage($"{line} no {missing}");
            return null;
        }

        return useOldStoreIconsInDefinitions
            ? setting.cursorIcon ??= IconImages.DecodeTexture(setting.cursorIconData)
            : GetIcon2d(setting.cursorIconPath);
    }

    public void SaveResourceNodeIcon(
        int id, int settingId, Sprite? selectedIcon, string selectedIconData, string selectedIconPath,
        Texture? cursorIcon, string cursorIconData, string cursorIconPath, long date)
    {
        // Pictures can arrive before their profile, so missing levels are created with just their
        // identifiers. Existing ones are kept along with their other values.
        prefabsdatadata.recourceNode.TryAdd(id, new() { id = id });
        RecourceNodeProfileData profile = prefabsdatadata.recourceNode[id];
        // LoadResourceNodePrefabData sends this date back to the server as the age of the whole
        // profile.
        profile.date = date;
        profile.settingList.TryAdd(settingId, new() { id = settingId });
        RecourceNodeProfileSettingData setting = profile.settingList[settingId];
        // The paths are set in both modes, since the loaded count looks at them and not at the
        // images.
        setting.selectedIconPath = selectedIconPath;
        setting.cursorIconPath = cursorIconPath;

        if (useOldStoreIconsInDefinitions)
        {
            setting.selectedIcon = selectedIcon;
            setting.selectedIconData = selectedIconData;
            setting.cursorIcon = cursorIcon;
            setting.cursorIconData = cursorIconData;
        }
        else
        {
            StoreEntry(selectedIconPath, selectedIconData).icon = selectedIcon;
            StoreEntry(cursorIconPath, cursorIconData).icon2d = cursorIcon;
        }
    }

    /// <summary>
    /// A profile counts once, and only when every setting has both paths: one missing cursor path
    /// among three settings makes it count 0. A profile without settings passes, as All is true for
    /// an empty list.
    /// </summary>
    public int GetCountLoadedResourceNodeIcons() => prefabsdatadata.recourceNode.Values.Count(profile =>
        profile.settingList.Values.All(setting => setting is { cursorIconPath.Length: > 0, selectedIconPath.Length: > 0 }));

    RecourceNodeProfileSettingData? FindSetting(int profileId, int settingId) =>
        prefabsdatadata.recourceNode.GetValueOrDefault(profileId)?.settingList.GetValueOrDefault(settingId);
}
