/*
 * Finds the selection sprite and the cursor texture of a setting by profile id and then setting
 * id, in the dictionary that the profiles delegate returns. Save writes arriving pictures either
 * into the setting or, under their paths, into the IconStore, and the lookups read from the same
 * place, so both must follow store.KeepsInRecords. A picture lookup that finds no setting returns
 * null without a request; SettingOrAsk is the method that sends one.
 */
namespace Zuvan;

/// <summary>
/// The two pictures of each setting of a resource node's profile. Here the answer with the pictures also brings the record.
/// </summary>
sealed class ResourceNodeIcons(IconStore store, Func<OrderedDictionary<int, RecourceNodeProfileData>> profiles)
{
    /// <summary>
    /// The key joins both ids, as in "12|0", so the repeat delay runs separately for each setting,
    /// not for a whole profile.
    /// </summary>
    readonly IconRequests<string> resourceIconGet = new("ResourceNodeIcon");

    /// <summary>The cached setting. One that is missing is asked for.</summary>
    public RecourceNodeProfileSettingData? SettingOrAsk(int profileId, int settingId)
    {
        // Setting ids start at 0 but profile ids at 1, so other values end here and no request
        // goes out for them.
        if (profileId <= 0 || settingId < 0)
            return null;
        RecourceNodeProfileSettingData? setting = FindSetting(profileId, settingId);
        if (setting is null)
            resourceIconGet.AskIfDue($"{profileId}|{settingId}");
        return setting;
    }

    public Sprite? SelectedIcon(int profileId, int settingId)
    {
        ZuvanLogger.LogDebugMessage($"GetResourceNodeIconById icon {profileId} {settingId}");
        if (FindSetting(profileId, settingId) is not { } setting)
            return null;
        // Kept in the record, the Base64 text is decoded on first use and the sprite is reused.
        // Otherwise the store tries a shipped sprite before the received image.
        if (store.KeepsInRecords)
            return setting.selectedIcon ??= IconImages.DecodeSprite(setting.selectedIconData);
        Sprite? icon = store.GetIcon(setting.selectedIconPath);
        ZuvanLogger.LogDebugMessage($"recourceNode icon {profileId} {settingId} {icon} {setting.selectedIconPath}");
        return icon;
    }

    public Texture? CursorIcon(int profileId, int settingId)
    {
        string line = $"GetResourceNodeCursorIconById icon {profileId} {settingId}";
        ZuvanLogger.LogDebugMessage($"{line} setting ");
        if (FindSetting(profileId, settingId) is not { } setting)
        {
            string missing = profiles().ContainsKey(profileId) ? "setting" : "resource";
            ZuvanLogger.LogDebugMessage($"{line} no {missing}");
            return null;
        }

        return store.KeepsInRecords
            ? setting.cursorIcon ??= IconImages.DecodeTexture(setting.cursorIconData)
            : store.GetIcon2d(setting.cursorIconPath);
    }

    public void Save(
        int id, int settingId, Sprite? selectedIcon, string selectedIconData, string selectedIconPath,
        Texture? cursorIcon, string cursorIconData, string cursorIconPath, long date)
    {
        // TryAdd leaves an existing profile in place, so its other settings survive when an answer
        // brings just one of them.
        profiles().TryAdd(id, new() { id = id });
        RecourceNodeProfileData profile = profiles()[id];
        profile.date = date;
        profile.settingList.TryAdd(settingId, new() { id = settingId });
        RecourceNodeProfileSettingData setting = profile.settingList[settingId];
        setting.selectedIconPath = selectedIconPath;
        setting.cursorIconPath = cursorIconPath;

        if (store.KeepsInRecords)
        {
            setting.selectedIcon = selectedIcon;
            setting.selectedIconData = selectedIconData;
            setting.cursorIcon = cursorIcon;
            setting.cursorIconData = cursorIconData;
        }
        else
        {
            // The sprite goes into icon and the texture into icon2d, the fields that GetIcon and
            // GetIcon2d read. If either is null, the first lookup decodes it from the data.
            store.Entry(selectedIconPath, selectedIconData).icon = selectedIcon;
            store.Entry(cursorIconPath, cursorIconData).icon2d = cursorIcon;
        }
    }

    /// <summary>
    /// Counts profiles, not settings, and looks at the paths alone. A profile without settings
    /// counts too, because All is true for an empty list.
    /// </summary>
    public int CountLoaded() => profiles().Values.Count(profile =>
        profile.settingList.Values.All(setting => setting is { cursorIconPath.Length: > 0, selectedIconPath.Length: > 0 }));

    /// <summary>The pictures come only with their profile, so one that has lost any has to be sent again.</summary>
    public void DropProfilesWithLostPictures()
    {
        // When records keep the pictures, Save puts none into the store, so the check below would
        // find them missing.
        if (!store.KeepsInRecords)
            profiles().Drop(profile => !profile.settingList.Values.All(HasPictures));
    }

    /// <summary>
    /// An entry whose data was dropped as undecodable still has its key and so counts as present.
    /// </summary>
    bool HasPictures(RecourceNodeProfileSettingData setting) =>
        store.prefabIconData.ContainsKey(setting.selectedIconPath!) && store.prefabIconData.ContainsKey(setting.cursorIconPath!);

    RecourceNodeProfileSettingData? FindSetting(int profileId, int settingId) =>
        profiles().GetValueOrDefault(profileId)?.settingList.GetValueOrDefault(settingId);
}
