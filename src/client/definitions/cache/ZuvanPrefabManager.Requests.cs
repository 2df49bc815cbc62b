/*
 * Builds the requests that bring the cache up to date. Each Load method lists what is held of one
 * kind and sends it under that kind's name; the answers are handled elsewhere. LoadEveryKind runs
 * at start and again, without quests, when the "Login" scene loads, while HandleReloaded runs when
 * the server reports a reload. Both end up in LoadCurrenciesAndLaterKinds for the kinds they have
 * in common there.
 */
namespace Zuvan;

// A request lists the identifier and date of every record held. The server decides what is out of date.
public sealed partial class ZuvanPrefabManager
{
    static ZuvanNetworkHelper Server => ZuvanClient.Required.NetworkHelper;

    public void LoadRaceData()
    {
        prefabsdatadata.races.LogEach(race => $"LodRaceData {race.id} {race.name}");
        Ask("Race", prefabsdatadata.races, race => race.date);
    }

    public void LoadItemPrefabData()
    {
        prefabsdatadata.items.LogEach(item => $"LoadItemPrefabData {item.templateId} {item.name}");
        Ask("Item", prefabsdatadata.items, item => item.date);
    }

    public void LoadItemSetPrefabData() => Ask("ItemSet", prefabsdatadata.itemSets, set => set.date);

    public void LoadWeaponProfilesPrefabData()
    {
        prefabsdatadata.weaponProfiles.LogEach(profile => $"LoadWeaponProfilesPrefabData {profile.id} {profile.name}");
        Ask("WeaponProfile", prefabsdatadata.weaponProfiles, profile => profile.date);
    }

    public void LoadItemAudioProfilesPrefabData()
    {
        prefabsdatadata.itemAudioProfiles.LogEach(profile => $"LoadItemAudioProfilesPrefabData {profile.id} {profile.name}");
        Ask("ItemAudioProfile", prefabsdatadata.itemAudioProfiles, profile => profile.date);
    }

    public void LoadQuestPrefabData() => Ask("Quest", prefabsdatadata.quests, quest => quest.date);

    public void LoadCurrencyPrefabData() => Ask("Currency", prefabsdatadata.currencies, currency => currency.date);

    public void LoadSkillsPrefabData() => Ask("Skill", prefabsdatadata.skills, skill => skill.date);

    public void LoadAbilitiesPrefabData() => Ask("Ability", prefabsdatadata.abilities, ability => ability.date);

    public void LoadEffectsPrefabData() => Ask("Effect", prefabsdatadata.effects, effect => effect.date);

    public void LoadResourceNodePrefabData() => Ask("ResourceNode", prefabsdatadata.recourceNode, profile => profile.date);

    public void LoadBuldingObjectsPrefabData() => Ask("BuildingObject", prefabsdatadata.buildObjects, building => building.date);

    public void LoadCraftingRecipePrefabData() => Ask("CraftingRecipe", prefabsdatadata.craftRecipes, recipe => recipe.date);

    /// <summary>
    /// Goes through GetIconPrefabs and not through Ask, under the same "GlobalEvents" name that the
    /// icon look-up for events uses.
    /// </summary>
    public void LoadGlobalEventsData() =>
        Server.GetIconPrefabs(prefabsdatadata.globalEvents.Listing(globalEvent => globalEvent.date), "GlobalEvents");

    /// <summary>The cached record. One that is missing is asked for.</summary>
    public GlobalEventData? LoadGlobalEventsData(int eventId)
    {
        // A listing of one, written by hand: index 0 holds the identifier, the date is 0 because
        // no record is held, and "c" gives the count of 1. The caller gets null this time and can
        // find the event on a later call, once an answer has been saved.
        if (!prefabsdatadata.globalEvents.TryGetValue(eventId, out GlobalEventData? cached))
            Server.GetIconPrefabs(new Props { ["iId0"] = eventId, ["iDate0"] = 0L, ["c"] = 1 }, "GlobalEvents");
        return cached;
    }

    /// <summary>
    /// Asks for the same kinds as LoadEveryKind with quests, but sends quests and weapon profiles
    /// last.
    /// </summary>
    public void HandleReloaded(Props props)
    {
        ZuvanLogger.LogDebugMessage("HandleReloaded");
        LoadRaceData();
        LoadItemPrefabData();
        LoadItemSetPrefabData();
        LoadItemAudioProfilesPrefabData();
        LoadCurrenciesAndLaterKinds();
        LoadQuestPrefabData();
        LoadWeaponProfilesPrefabData();
        ZuvanLogger.LogDebugMessage("HandleReloaded End");
    }

    /// <summary>
    /// The date comes in as a function because each kind has its own record type. An empty map is
    /// still sent, which is how a first start gets its definitions.
    /// </summary>
    static void Ask<T>(string kind, OrderedDictionary<int, T> held, Func<T, long> dateOf) =>
        Server.GetPrefabs(held.Listing(dateOf), kind);

    void LoadEveryKind(bool withQuests)
    {
        LoadRaceData();
        LoadItemPrefabData();
        LoadItemSetPrefabData();
        LoadWeaponProfilesPrefabData();
        LoadItemAudioProfilesPrefabData();
        if (withQuests)
            LoadQuestPrefabData();
        LoadCurrenciesAndLaterKinds();
    }

    /// <summary>
    /// A kind added here is asked for at start, at login and after a reload. One added to
    /// LoadEveryKind alone would be left out when the server reports a reload.
    /// </summary>
    void LoadCurrenciesAndLaterKinds()
    {
        LoadCurrencyPrefabData();
        LoadSkillsPrefabData();
        LoadAbilitiesPrefabData();
        LoadEffectsPrefabData();
        LoadResourceNodePrefabData();
        LoadBuldingObjectsPrefabData();
        LoadCraftingRecipePrefabData();
        LoadGlobalEventsData();
    }
}
