/*
 * Writes and removes cached definitions as answers come in. Most kinds share the two generic
 * methods at the end, which also drop the icon of the record being replaced or deleted, so that an
 * outdated picture is not shown for the new one. Global events skip this on saving, and item sets
 * add a step that keeps setId on their items in line with the set. Nothing here touches the cache
 * files, which are written at teardown.
 */
namespace Zuvan;

public sealed partial class ZuvanPrefabManager
{
    public void SaveItem(ItemPrefabData item) => Save(prefabsdatadata.items, item.templateId, item, item.name);

    public void DeleteItem(int id) => Delete(prefabsdatadata.items, id);

    public void SaveCrafringRecipe(CraftingRecipePrefabData recipe) =>
        Save(prefabsdatadata.craftRecipes, recipe.recipeID, recipe, recipe.recipeName, logAs: nameof(SaveCrafringRecipe));

    public void DeleteCrafringRecipe(int id) => Delete(prefabsdatadata.craftRecipes, id);

    public void SaveCurrency(CurrencyPrefabData currency) =>
        Save(prefabsdatadata.currencies, currency.id, currency, currency.name);

    public void DeleteCurrency(int id) => Delete(prefabsdatadata.currencies, id);

    public void SaveBuildObject(BuildObjPrefabData building) =>
        Save(prefabsdatadata.buildObjects, building.id, building, building.buildObjectName);

    public void DeleteBuildObject(int id) => Delete(prefabsdatadata.buildObjects, id);

    public void SaveSkill(SkillPrefabData skill) => Save(prefabsdatadata.skills, skill.id, skill, skill.skillname);

    public void DeleteSkill(int id) => Delete(prefabsdatadata.skills, id);

    public void SaveAbility(AbilityPrefabData ability) => Save(prefabsdatadata.abilities, ability.id, ability, ability.name);

    public void DeleteAbility(int id) => Delete(prefabsdatadata.abilities, id);

    public void SaveEffects(EffectsPrefabData effect) => Save(prefabsdatadata.effects, effect.id, effect, effect.name);

    public void DeleteEffect(int id) => Delete(prefabsdatadata.effects, id);

    /// <summary>
    /// Deleting does drop the icon, although saving an event over an old one leaves it.
    /// </summary>
    public void DeleteGlobalEvent(int id) => Delete(prefabsdatadata.globalEvents, id);

    public void SaveQuest(QuestData quest) => Save(prefabsdatadata.quests, quest.id, quest, quest.title);

    public void DeleteQuest(int id) => Delete(prefabsdatadata.quests, id);

    public void SaveWeaponProfile(WeaponProfileData profile) =>
        Save(prefabsdatadata.weaponProfiles, profile.id, profile, profile.name);

    public void DeleteWeaponProfile(int id) => Delete(prefabsdatadata.weaponProfiles, id);

    public void SaveItemAudioProfile(ItemAudioProfileData profile) =>
        Save(prefabsdatadata.itemAudioProfiles, profile.id, profile, profile.name);

    public void DeleteItemAudioProfile(int id) => Delete(prefabsdatadata.itemAudioProfiles, id);

    /// <summary>Unlike the other kinds, it keeps the icon of the record that it replaces.</summary>
    public void SaveGlobalEvent(GlobalEventData globalEvent) => prefabsdatadata.globalEvents[globalEvent.id] = globalEvent;

    /// <summary>Also marks the set's cached items as its parts.</summary>
    public void SaveItemSet(ItemSetPrefabData set)
    {
        Save(prefabsdatadata.itemSets, set.Setid, set, set.Name);
        MarkParts(set, set.Setid);
    }

    public void DeleteItemSet(int id)
    {
        // The removed record is needed after it has left the map, since its itemList tells which
        // items to clear. An unknown identifier changes nothing.
        if (prefabsdatadata.itemSets.Remove(id, out ItemSetPrefabData? set))
            MarkParts(set, setId: 0);
    }

    /// <summary>
    /// A setId of 0 takes the mark off. Items that are not cached are skipped: for a set of 10 and
    /// 11 with just 10 held, only 10 is marked.
    /// </summary>
    void MarkParts(ItemSetPrefabData set, int setId)
    {
        foreach (int templateId in set.itemList)
            GetItemTemplateByID(templateId)?.setId = setId;
    }

    /// <summary>
    /// The name is used for the log line alone. Without logAs the record type stands in, so skill 7
    /// named Mining logs "Save SkillPrefabData id=7 name=Mining".
    /// </summary>
    void Save<T>(OrderedDictionary<int, T> map, int id, T record, string? name, string? logAs = null)
    {
        ZuvanLogger.LogDebugMessage($"Save {logAs ?? typeof(T).Name} id={id} name={name}");
        // Must come before the assignment, while the map still holds the old record. For a new
        // identifier this passes null.
        store.ForgetIconOf(map.GetValueOrDefault(id));
        // Replacing a record keeps its place in the map, so the order of the lists given out by
        // the look-ups does not change.
        map[id] = record;
    }

    void Delete<T>(OrderedDictionary<int, T> map, int id)
    {
        // Removes first and takes the record out with it, so the icon is dropped only if there was
        // something to delete.
        if (map.Remove(id, out T? record))
            store.ForgetIconOf(record);
    }
}
