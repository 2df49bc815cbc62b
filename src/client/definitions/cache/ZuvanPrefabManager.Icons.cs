/*
 * Joins the outside world to the icon helpers, and holds almost no logic of its own. Most kinds go
 * through their KindIcons object in icons, resource nodes go through nodeIcons, and races, classes
 * and genders are read straight from their records. An answer handler hands a received picture to
 * a Save method, which passes it on to be kept; a later Get call with the same identifier can then
 * find it. The Load and AskFor methods request pictures ahead of need, and the count methods
 * report how far that has come. Pictures are held through store, which the helpers share.
 */
namespace Zuvan;

// A look-up by identifier asks the server for an icon that is missing.
public sealed partial class ZuvanPrefabManager
{
    /// <summary>
    /// Gives the map that the store holds at the time of the call. ReadFiles assigns another one at
    /// start, so a caller that kept an earlier result would go on looking at the old map.
    /// </summary>
    public OrderedDictionary<string, ZuvanIconData> GetIconsPrefabData() => store.prefabIconData;

    /// <inheritdoc cref="IconStore.GetIcon"/>
    public Sprite? GetIcon(string? path) => store.GetIcon(path);

    /// <inheritdoc cref="IconStore.GetIcon2d"/>
    public Texture? GetIcon2d(string? path) => store.GetIcon2d(path);

    public Sprite? GetItemIconByID(int id) => icons.itemIconGet.Get(id);

    public Sprite? GetAbilityIconByID(int id) => icons.abilityIconGet.Get(id);

    public Sprite? GetEffectIconByID(int id) => icons.effectsIconGet.Get(id);

    public Sprite? GetSkillIconByID(int id) => icons.skillIconGet.Get(id);

    public Sprite? GetCraftingRecipeIconByID(int id) => icons.craftRecipesIconGet.Get(id);

    public Sprite? GetBuildingObjectIconByID(int id) => icons.buildObjectsIconGet.Get(id);

    public Sprite? GetCurrencyIconByID(int id) => icons.currencyIconGet.Get(id);

    public Sprite? GetGlobalEventIconByID(int id) => icons.globalEventsIconGet.Get(id);

    /// <summary>
    /// Goes past KindIcons, so no request is made from here for a race. An unknown identifier
    /// passes null to IconOf.
    /// </summary>
    public Sprite? GetRaceIconByID(int raceid) => store.IconOf(prefabsdatadata.races.GetValueOrDefault(raceid));

    public Sprite? GetClassIconByID(int raceid, int classId) => store.IconOf(FindClass(raceid, classId));

    /// <summary>
    /// All three identifiers must match, because classes are nested in races and genders in
    /// classes. If the race or class is unknown, the chain stops at null before genderList is
    /// touched.
    /// </summary>
    public Sprite? GetGenderIconByID(int raceid, int classId, int genderId) =>
        store.IconOf(FindClass(raceid, classId)?.genderList.GetValueOrDefault(genderId));

    public Sprite? GetResourceNodeIconById(int profileId, int settingId) => nodeIcons.SelectedIcon(profileId, settingId);

    public Texture? GetResourceNodeCursorIconById(int profileId, int settingId) => nodeIcons.CursorIcon(profileId, settingId);

    /// <inheritdoc cref="ResourceNodeIcons.SettingOrAsk"/>
    public RecourceNodeProfileSettingData? LoadResourceNodeData(int profileId, int settingId) =>
        nodeIcons.SettingOrAsk(profileId, settingId);

    /// <param name="record">Takes the image, when images are kept inside their definitions.</param>
    public void SaveIcon(Sprite? icon, string iconData, string iconPath, IconRecord? record = null) =>
        store.Save(record, icon, iconData, iconPath);

    public void SaveItemsIcon(int id, Sprite? icon, string iconData, string iconPath) =>
        icons.itemIconGet.Receive(id, icon, iconData, iconPath, nameof(SaveItemsIcon));

    public void SaveAbilityIcon(int id, Sprite? icon, string iconData, string iconPath) =>
        icons.abilityIconGet.Receive(id, icon, iconData, iconPath, nameof(SaveAbilityIcon));

    public void SaveEffectsIcon(int id, Sprite? icon, string iconData, string iconPath) =>
        icons.effectsIconGet.Receive(id, icon, iconData, iconPath, nameof(SaveEffectsIcon));

    public void SaveCrafringRecipeIcon(int id, Sprite? icon, string iconData, string iconPath) =>
        icons.craftRecipesIconGet.Receive(id, icon, iconData, iconPath, nameof(SaveCrafringRecipeIcon));

    /// <summary>
    /// Passes null where the neighbouring methods pass their own name for the log.
    /// </summary>
    public void SaveBuildObjectIcon(int id, Sprite? icon, string iconData, string iconPath) =>
        icons.buildObjectsIconGet.Receive(id, icon, iconData, iconPath, logAs: null);

    public void SaveCurrencyIcon(int id, Sprite? icon, string iconData, string iconPath) =>
        icons.currencyIconGet.Receive(id, icon, iconData, iconPath, nameof(SaveCurrencyIcon));

    public void SaveSkillIcon(int id, Sprite? icon, string iconData, string iconPath)
    {
        // A picture in the store speaks for itself. An answer without one is noted, or the loading display would wait for ever.
        bool noted = store.KeepsInRecords || icon is null;
        // With pictures kept in the store, an icon gives noted = false and a null icon gives true.
        // With pictures kept in records, noted is true either way.
        icons.skillIconGet.Receive(id, icon, iconData, iconPath, nameof(SaveSkillIcon), noted);
    }

    public void SaveGlobalEventIcon(int id, Sprite? icon, string iconData, string iconPath)
    {
        // The picture may come before its event, so a record holding just the identifier is put in
        // as a place for it. TryAdd leaves an existing record alone, which makes the indexer on
        // the next line certain to find one.
        prefabsdatadata.globalEvents.TryAdd(id, new GlobalEventData { id = id });
        store.Save(prefabsdatadata.globalEvents[id], icon, iconData, iconPath);
    }

    /// <summary>
    /// Both pictures of a setting arrive in one call and share one date. The pair of identifiers
    /// names the setting, as a setting number has meaning only within its profile.
    /// </summary>
    public void SaveResourceNodeIcon(
        int id, int settingId, Sprite? selectedIcon, string selectedIconData, string selectedIconPath,
        Texture? cursorIcon, string cursorIconData, string cursorIconPath, long date) => nodeIcons.Save(
        id, settingId, selectedIcon, selectedIconData, selectedIconPath, cursorIcon, cursorIconData, cursorIconPath, date);

    /// <inheritdoc cref="KindIcons{T}.AskFor"/>
    public void AskForItemIcons(List<int> templateIds) => icons.itemIconGet.AskFor(templateIds);

    public void LoadItemIcons(int limit) => icons.itemIconGet.AskForMissing(limit);

    public void LoadSkillIcons(int limit) => icons.skillIconGet.AskForMissing(limit);

    public void LoadCurrencyIcons(int limit) => icons.currencyIconGet.AskForMissing(limit);

    public void LoadEffectsIcons(int limit) => icons.effectsIconGet.AskForMissing(limit);

    public int GetCountLoadedItemIcons() => icons.itemIconGet.CountLoaded();

    public int GetCountLoadedAbilityIcons() => icons.abilityIconGet.CountLoaded();

    public int GetCountLoadedEffectIcons() => icons.effectsIconGet.CountLoaded();

    public int GetCountLoadedSkillIcons() => icons.skillIconGet.CountLoaded();

    public int GetCountLoadedRecipeIcons() => icons.craftRecipesIconGet.CountLoaded();

    public int GetCountLoadedBuildingIcons() => icons.buildObjectsIconGet.CountLoaded();

    public int GetCountLoadedCurrencyIcons() => icons.currencyIconGet.CountLoaded();

    public int GetCountLoadedResourceNodeIcons() => nodeIcons.CountLoaded();

    /// <summary>
    /// Gives null when either the race or the class is unknown, and callers rely on that to chain
    /// further with a null check.
    /// </summary>
    ClassData? FindClass(int raceId, int classId) =>
        prefabsdatadata.races.GetValueOrDefault(raceId)?.classList.GetValueOrDefault(classId);
}
