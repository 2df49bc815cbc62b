/*
 * Groups one table per kind of definition, each an ordered dictionary with an int key that starts
 * empty. Since the stored form depends on class and field names, renaming a table here or a field
 * in a record breaks the match with cache files already written.
 */
namespace Zuvan;

/// <summary>All cached definitions, by identifier. The cache file holds the names of these classes and fields.</summary>
[Shared]
public sealed class ZuvanPrefabData
{
    public OrderedDictionary<int, ItemPrefabData> items = [];
    public OrderedDictionary<int, ItemSetPrefabData> itemSets = [];
    public OrderedDictionary<int, CraftingRecipePrefabData> craftRecipes = [];
    public OrderedDictionary<int, CurrencyPrefabData> currencies = [];
    public OrderedDictionary<int, BuildObjPrefabData> buildObjects = [];
    public OrderedDictionary<int, SkillPrefabData> skills = [];
    public OrderedDictionary<int, AbilityPrefabData> abilities = [];
    public OrderedDictionary<int, EffectsPrefabData> effects = [];
    public OrderedDictionary<int, RaceData> races = [];
    /// <summary>
    /// The spelling is part of the stored form, so changing it would lose touch with entries in an
    /// existing cache file.
    /// </summary>
    public OrderedDictionary<int, RecourceNodeProfileData> recourceNode = [];
    public OrderedDictionary<int, GlobalEventData> globalEvents = [];
    public OrderedDictionary<int, QuestData> quests = [];
    public OrderedDictionary<int, WeaponProfileData> weaponProfiles = [];
    public OrderedDictionary<int, ItemAudioProfileData> itemAudioProfiles = [];
}
