namespace Zuvan;

public sealed partial class ZuvanPrefabManager
{
    const string ShippedRoot = "Assets/Resources/";

    readonly IconRequests<int> itemIconGet = new("ItemIcon", " Item");
    readonly IconRequests<int> abilityIconGet = new("AbilityIcon", " Ability");
    readonly IconRequests<int> effectsIconGet = new("EffectIcon", "Effect");
    readonly IconRequests<int> skillIconGet = new("SkillIcon", "Skill");
    readonly IconRequests<int> craftRecipesIconGet = new("CraftingRecipeIcon", "Crafting Recipe");
    readonly IconRequests<int> buildObjectsIconGet = new("BuildingObjectIcon", "Building Object");
    readonly IconRequests<int> currencyIconGet = new("CurrencyIcon", "Currency");
    readonly IconRequests<int> globalEventsIconGet = new("GlobalEvents", "Global Event");

    public OrderedDictionary<string, ZuvanIconData> GetIconsPrefabData() => prefabIconData;

    /// <summary>The shipped sprite of that path, or else the image that the server sent for it.</summary>
    public Sprite? GetIcon(string? path)
    {
        LogIconLookup(path);
        if (path is null)
            return null;
        string key = Path.ChangeExtension(path.StartsWith(ShippedRoot) ? path[ShippedRoot.Length..] : path, null);
        if (Resources.Load<Sprite>(key) is { } shipped)
        {
            SaveIcon(shipped, "", path);
            return shipped;
        }

        return StoredIcon(path, nameof(GetIcon)) is { } entry ? entry.icon ??= Decode(entry, IconImages.DecodeSprite) : null;
    }

    /// <summary>The image that the server sent for the path, as a texture for the cursor.</summary>
    public Texture? GetIcon2d(string? path)
    {
        LogIconLookup(path);
        return StoredIcon(path, nameof(GetIcon2d)) is { } entry ? entry.icon2d ??= Decode(entry, IconImages.DecodeTexture) : null;
    }

    public Sprite? GetItemIconByID(int id) => IconOrAsk(prefabsdatadata.items, id, itemIconGet);

    public Sprite? GetAbilityIconByID(int id) => IconOrAsk(prefabsdatadata.abilities, id, abilityIconGet);

    public Sprite? GetEffectIconByID(int id) => IconOrAsk(prefabsdatadata.effects, id, effectsIconGet);

    public Sprite? GetSkillIconByID(int id) => IconOrAsk(prefabsdatadata.skills, id, skillIconGet);

    public Sprite? GetCraftingRecipeIconByID(int id) => IconOrAsk(prefabsdatadata.craftRecipes, id, craftRecipesIconGet);

    public Sprite? GetBuildingObjectIconByID(int id) => IconOrAsk(prefabsdatadata.buildObjects, id, buildObjectsIconGet);

    public Sprite? GetCurrencyIconByID(int id) => IconOrAsk(prefabsdatadata.currencies, id, currencyIconGet);

    public Sprite? GetGlobalEventIconByID(int id) => IconOrAsk(prefabsdatadata.globalEvents, id, globalEventsIconGet);

    public Sprite? GetRaceIconByID(int raceid) => IconOf(prefabsdatadata.races.GetValueOrDefault(raceid));

    public Sprite? GetClassIconByID(int raceid, int classId) => IconOf(FindClass(raceid, classId));

    public Sprite? GetGenderIconByID(int raceid, int classId, int genderId) =>
        IconOf(FindClass(raceid, classId)?.genderList.GetValueOrDefault(genderId));

    /// <summary>In one request, however lately they were asked for.</summary>
    public void AskForItemIcons(List<int> templateIds) => itemIconGet.Send(templateIds);

    public void SaveIcon(Sprite? icon, string iconData, string iconPath)
    {
        if (!useOldStoreIconsInDefinitions)
            StoreEntry(iconPath, iconData).icon = icon;
    }

    public void SaveItemsIcon(int id, Sprite? icon, string iconData, string iconPath) =>
        Receive(prefabsdatadata.items.GetValueOrDefault(id), icon, iconData, iconPath, $"SaveItemsIcon id={id}");

    public void SaveAbilityIcon(int id, Sprite? icon, string iconData, string iconPath) =>
        Receive(prefabsdatadata.abilities.GetValueOrDefault(id), icon, iconData, iconPath, $"SaveAbilityIcon id={id}");

    public void SaveEffectsIcon(int id, Sprite? icon, string iconData, string iconPath) =>
        Receive(prefabsdatadata.effects.GetValueOrDefault(id), icon, iconData, iconPath, $"SaveEffectsIcon id={id}");

    public void SaveCrafringRecipeIcon(int id, Sprite? icon, string iconData, string iconPath) =>
        Receive(prefabsdatadata.craftRecipes.GetValueOrDefault(id), icon, iconData, iconPath, $"SaveCrafringRecipeIcon id={id}");

    public void SaveBuildObjectIcon(int id, Sprite? icon, string iconData, string iconPath) =>
        Receive(prefabsdatadata.buildObjects.GetValueOrDefault(id), icon, iconData, iconPath);

    public void SaveCurrencyIcon(int id, Sprite? icon, string iconData, string iconPath) =>
        Receive(prefabsdatadata.currencies.GetValueOrDefault(id), icon, iconData, iconPath, $"SaveCurrencyIcon id={id}");

    public void SaveSkillIcon(int id, Sprite? icon, string iconData, string iconPath)
    {
        // A picture in the store speaks for itself. An answer without one is noted, or the loading display would wait for ever.
        bool isNoted = useOldStoreIconsInDefinitions || icon is null;
        SkillPrefabData? holder = isNoted ? prefabsdatadata.skills.GetValueOrDefault(id) : null;
        Receive(holder, icon, iconData, iconPath, $"SaveSkillIcon id={id}");
    }

    public void SaveGlobalEventIcon(int id, Sprite? icon, string iconData, string iconPath)
    {
        SaveIcon(icon, iconData, iconPath);
        prefabsdatadata.globalEvents.TryAdd(id, new GlobalEventData { id = id });
        GlobalEventData record = prefabsdatadata.globalEvents[id];
        if (useOldStoreIconsInDefinitions)
        {
            record.icon = icon;
            record.iconData = iconData;
        }
    }

    /// <summary>Data that is no image is dropped, so that it is not decoded again every frame.</summary>
    static T? Decode<T>(ZuvanIconData entry, Func<string, T?> decode)
        where T : class
    {
        T? picture = decode(entry.iconData);
        if (picture is null)
            entry.iconData = "";
        return picture;
    }

    ClassData? FindClass(int raceId, int classId) =>
        prefabsdatadata.races.GetValueOrDefault(raceId)?.classList.GetValueOrDefault(classId);

    Sprite? IconOf(IconRecord? record) => record is null ? null
        : useOldStoreIconsInDefinitions ? record.icon ??= IconImages.DecodeSprite(record.iconData)
        : GetIcon(record.iconPath);

    Sprite? IconOrAsk<T>(OrderedDictionary<int, T> map, int id, IconRequests<int> requests)
        where T : IconRecord
    {
        T? record = map.GetValueOrDefault(id);
        Sprite? icon = IconOf(record);
        if (icon is null && !string.IsNullOrEmpty(record?.iconPath))
            requests.AskIfDue(id);
        return icon;
    }

    void Receive(IconRecord? record, Sprite? icon, string iconData, string iconPath, string? logLine = null)
    {
        SaveIcon(icon, iconData, iconPath);
        if (logLine is not null)
            ZuvanLogger.LogDebugMessage($"Save {logLine}");
        if (record is null)
            return;
        if (useOldStoreIconsInDefinitions)
        {
            record.icon = icon;
            record.iconData = iconData;
        }

        record.iconloaded = true;
    }

    ZuvanIconData StoreEntry(string path, string iconData)
    {
        if (!prefabIconData.TryGetValue(path, out ZuvanIconData? entry))
            prefabIconData[path] = entry = new();
        entry.iconData = iconData;
        return entry;
    }

    ZuvanIconData? StoredIcon(string? path, string operation)
    {
        if (path is not null && prefabIconData.TryGetValue(path, out ZuvanIconData? entry))
            return entry;
        if (ZuvanLogger.isLogDebug)
            ZuvanLogger.LogDebugMessage($"ZuvanPrefabManager.{operation}: not found icon {path}");
        return null;
    }

    void LogIconLookup(string? path)
    {
        if (ZuvanLogger.isLogDebug)
            ZuvanLogger.LogDebugMessage($"GetIcon {path} prefabIconData count {prefabIconData.Count}");
    }
}
