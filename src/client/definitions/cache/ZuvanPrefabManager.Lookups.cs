/*
 * Reads the cached definitions without asking the server for anything. A look-up by identifier
 * gives null when the record is not held, so callers must be ready for that while answers are
 * still arriving. The list methods expose the values of the same maps, in the order in which the
 * keys were first added, and the count methods give the sizes of those maps. Races are the
 * exception: their count adds up classes, so it can differ from the length of the race list.
 */
namespace Zuvan;

// Look-ups give the stored records themselves, and the lists follow later changes.
public sealed partial class ZuvanPrefabManager
{
    /// <summary>
    /// MarkParts in the item set code writes setId through this result, so it has to stay the
    /// stored record and not become a copy.
    /// </summary>
    public ItemPrefabData? GetItemTemplateByID(int id) => prefabsdatadata.items.GetValueOrDefault(id);

    public AbilityPrefabData? GetAbilityPrefab(int id) => prefabsdatadata.abilities.GetValueOrDefault(id);

    public EffectsPrefabData? GetEffectPrefab(int id) => prefabsdatadata.effects.GetValueOrDefault(id);

    public QuestData? GetQuestByID(int id) => prefabsdatadata.quests.GetValueOrDefault(id);

    public WeaponProfileData? GetWeaponProfileByID(int id) => prefabsdatadata.weaponProfiles.GetValueOrDefault(id);

    public ItemAudioProfileData? GetItemAudioProfileByID(int id) => prefabsdatadata.itemAudioProfiles.GetValueOrDefault(id);

    /// <summary>
    /// A view of the map and not a snapshot: adding an item during a foreach over it makes the loop
    /// throw. Copy the list first if the loop body can save records.
    /// </summary>
    public IReadOnlyList<ItemPrefabData> GetItemPrefabData() => prefabsdatadata.items.Values;

    public IReadOnlyList<ItemSetPrefabData> GetItemSetPrefabData() => prefabsdatadata.itemSets.Values;

    public IReadOnlyList<CraftingRecipePrefabData> GetCraftingRecipesPrefabData() => prefabsdatadata.craftRecipes.Values;

    public IReadOnlyList<CurrencyPrefabData> GetCurrencyPrefabData() => prefabsdatadata.currencies.Values;

    public IReadOnlyList<BuildObjPrefabData> GetBuildObjPrefabData() => prefabsdatadata.buildObjects.Values;

    public IReadOnlyList<SkillPrefabData> GetSkillPrefabData() => prefabsdatadata.skills.Values;

    public IReadOnlyList<AbilityPrefabData> GetAbilityPrefabData() => prefabsdatadata.abilities.Values;

    public IReadOnlyList<EffectsPrefabData> GetEffectPrefabData() => prefabsdatadata.effects.Values;

    /// <summary>
    /// One entry for each race. With two races of 3 and 2 classes this list has 2 entries, while
    /// GetCountRaces gives 5.
    /// </summary>
    public IReadOnlyList<RaceData> GetRacesPrefabData() => prefabsdatadata.races.Values;

    public IReadOnlyList<RecourceNodeProfileData> GetResourceNodePrefabData() => prefabsdatadata.recourceNode.Values;

    public IReadOnlyList<GlobalEventData> GetGlobalEventPrefabData() => prefabsdatadata.globalEvents.Values;

    public IReadOnlyList<QuestData> GetQuestsPrefabData() => prefabsdatadata.quests.Values;

    public IReadOnlyList<WeaponProfileData> GetWeaponProfilePrefabData() => prefabsdatadata.weaponProfiles.Values;

    public IReadOnlyList<ItemAudioProfileData> GetItemAudioProfilePrefabData() => prefabsdatadata.itemAudioProfiles.Values;

    /// <summary>The map itself, which the handler of the race answer refills.</summary>
    public OrderedDictionary<int, RaceData> GetRaceData() => prefabsdatadata.races;

    public int GetCountItems() => prefabsdatadata.items.Count;

    public int GetCountItemSets() => prefabsdatadata.itemSets.Count;

    public int GetCountRecipe() => prefabsdatadata.craftRecipes.Count;

    public int GetCountCurrencies() => prefabsdatadata.currencies.Count;

    public int GetCountBuildings() => prefabsdatadata.buildObjects.Count;

    public int GetCountSkills() => prefabsdatadata.skills.Count;

    public int GetCountAbilities() => prefabsdatadata.abilities.Count;

    public int GetCountEffects() => prefabsdatadata.effects.Count;

    /// <summary>
    /// Counts profiles, not the settings inside them: a profile with three settings adds one.
    /// </summary>
    public int GetCountResourceNodes() => prefabsdatadata.recourceNode.Count;

    /// <summary>
    /// Includes records that SaveGlobalEventIcon put in for a picture whose event was not yet held.
    /// </summary>
    public int GetCountGlobalEvents() => prefabsdatadata.globalEvents.Count;

    public int GetCountQuestNodes() => prefabsdatadata.quests.Count;

    public int GetCountWeaponProfiles() => prefabsdatadata.weaponProfiles.Count;

    public int GetCountItemAudioProfiles() => prefabsdatadata.itemAudioProfiles.Count;

    /// <summary>Each class of each race counts, as it does for the server.</summary>
    public int GetCountRaces() => prefabsdatadata.races.Values.Sum(race => race.classList.Count);
}
