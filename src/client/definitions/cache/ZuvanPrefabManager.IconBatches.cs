/*
 * Asks the server for missing icons in small portions and counts those that are here. OnEvent
 * starts the requests for items, skills, currencies and effects on a reload, and each icon update
 * leads to the next portion of its kind. The Fetch methods first compare counts and stop the chain
 * when nothing is missing. AskForMissing then picks the identifiers, leaving out those that are
 * not due. FetchStragglers covers leftovers, including kinds that have no event here.
 */
namespace Zuvan;

// Each answer raises an event that asks for the next batch, until no icon is missing.
public sealed partial class ZuvanPrefabManager
{
    /// <summary>
    /// Used for effects, and for the first requests after a reload, when four kinds ask at once.
    /// </summary>
    const int SmallBatch = 5;
    const int LargeBatch = 10;

    public void OnEvent(ZuvanEventData e)
    {
        ZuvanLogger.LogDebugMessage($"ZuvanPrefabManager: {e.eventType}");
        // Without loadOnStartup the events are logged but request nothing.
        if (!loadOnStartup)
            return;
        switch (e.eventType)
        {
            case ClientEvents.ItemIconUpdate:
                FetchItemIcons(LargeBatch);
                break;
            case ClientEvents.SkillIconUpdate:
                FetchSkillIcons(LargeBatch);
                break;
            case ClientEvents.CurrencyIconUpdate:
                FetchCurrencyIcons(LargeBatch);
                break;
            case ClientEvents.EffectIconUpdate:
                FetchEffectIcons(SmallBatch);
                break;
            // Starts up to four chains of 5 icons each. Follow-up requests ask for 10, except for
            // effects, which stay at 5.
            case ClientEvents.ItemReload:
                FetchItemIcons(SmallBatch);
                FetchSkillIcons(SmallBatch);
                FetchCurrencyIcons(SmallBatch);
                FetchEffectIcons(SmallBatch);
                break;
        }
    }

    /// <summary>
    /// Public and without the count check of FetchItemIcons, so it looks for missing pictures each
    /// time it is called.
    /// </summary>
    public void LoadItemIcons(int limit) => AskForMissing(prefabsdatadata.items, itemIconGet, limit);

    public void LoadSkillIcons(int limit) => AskForMissing(prefabsdatadata.skills, skillIconGet, limit);

    public void LoadCurrencyIcons(int limit) => AskForMissing(prefabsdatadata.currencies, currencyIconGet, limit);

    public void LoadEffectsIcons(int limit) => AskForMissing(prefabsdatadata.effects, effectsIconGet, limit);

    /// <summary>
    /// An item with an empty icon path counts as loaded too, because there is no picture to wait
    /// for.
    /// </summary>
    public int GetCountLoadedItemIcons() => prefabsdatadata.items.Values.Count(HasIcon);

    public int GetCountLoadedAbilityIcons() => prefabsdatadata.abilities.Values.Count(HasIcon);

    public int GetCountLoadedSkillIcons() => prefabsdatadata.skills.Values.Count(HasIcon);

    public int GetCountLoadedRecipeIcons() => prefabsdatadata.craftRecipes.Values.Count(HasIcon);

    public int GetCountLoadedBuildingIcons() => prefabsdatadata.buildObjects.Values.Count(HasIcon);

    public int GetCountLoadedCurrencyIcons() => prefabsdatadata.currencies.Values.Count(HasIcon);

    public int GetCountLoadedEffectIcons()
    {
        // The missing effects are collected so that each can be named in the log. With 20 effects
        // and 3 of them missing, the result is 17.
        EffectsPrefabData[] missing = [.. prefabsdatadata.effects.Values.Where(effect => !HasIcon(effect))];
        foreach (EffectsPrefabData effect in missing)
            ZuvanLogger.LogDebugMessage($"Effect Icon Not loaded for {effect.name}:{effect.id} {effect.iconPath}");
        return GetCountEffects() - missing.Length;
    }

    /// <summary>
    /// Once the two counts are equal no request goes out, which ends the chain of answers and
    /// events.
    /// </summary>
    void FetchItemIcons(int limit)
    {
        if (GetCountItems() > GetCountLoadedItemIcons())
            LoadItemIcons(limit);
    }

    void FetchSkillIcons(int limit)
    {
        if (GetCountSkills() > GetCountLoadedSkillIcons())
            LoadSkillIcons(limit);
    }

    void FetchCurrencyIcons(int limit)
    {
        if (GetCountCurrencies() > GetCountLoadedCurrencyIcons())
            LoadCurrencyIcons(limit);
    }

    void FetchEffectIcons(int limit)
    {
        if (GetCountEffects() > GetCountLoadedEffectIcons())
            LoadEffectsIcons(limit);
    }

    /// <summary>
    /// Records can share a picture, and removing one takes it from the others, whose batches may be over by then.
    /// </summary>
    void FetchStragglers()
    {
        // Each kind has its own limit of 10, so one call picks at most 60 identifiers. Effects are
        // not among them.
        Fetch(prefabsdatadata.items, itemIconGet);
        Fetch(prefabsdatadata.skills, skillIconGet);
        Fetch(prefabsdatadata.currencies, currencyIconGet);
        Fetch(prefabsdatadata.abilities, abilityIconGet);
        Fetch(prefabsdatadata.craftRecipes, craftRecipesIconGet);
        Fetch(prefabsdatadata.buildObjects, buildObjectsIconGet);

        // IsDue is tested before Take, so identifiers that are not due use up no places. With 25
        // icons missing and 8 of them not due, 10 of the other 17 are asked for.
        void Fetch<T>(OrderedDictionary<int, T> map, IconRequests<int> requests)
            where T : IconRecord =>
            requests.Ask([.. map.Keys.Where(id => !HasIcon(map[id]) && requests.IsDue(id)).Take(LargeBatch)]);
    }

    /// <summary>
    /// The flag is tested first and spares the icon lookup. Without it, a record still counts if it
    /// has no path, if GetIcon finds its picture or if it carries image data itself.
    /// </summary>
    bool HasIcon(IconRecord record) => record.iconloaded || !LacksPicture(record);

    // In either way of storing, a shipped sprite and an image kept from an earlier run both count.
    bool LacksPicture(IconRecord record) =>
        !string.IsNullOrEmpty(record.iconPath) && GetIcon(record.iconPath) is null && record.iconData is null or "";

    /// <summary>
    /// Selects by LacksPicture alone, so a set iconloaded flag does not keep a record out.
    /// Identifiers are taken in the map's order, up to the limit.
    /// </summary>
    void AskForMissing<T>(OrderedDictionary<int, T> map, IconRequests<int> requests, int limit)
        where T : IconRecord =>
        requests.Ask([.. map.Keys.Where(id => LacksPicture(map[id]) && requests.IsDue(id)).Take(limit)]);
}
