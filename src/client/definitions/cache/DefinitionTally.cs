/*
 * Compares what the server has announced with what a cache holds, using one table of kinds for
 * both sides. Read stores the announced counts and sums them up. RecordsIn and IconsIn do the
 * counting in a cache that the caller passes, and LogProgress prints both sides per kind. Until
 * Read has run, the expected numbers are all 0.
 */
namespace Zuvan;

/// <summary>How many records and icons the definitions server has announced, and how many of them a cache holds.</summary>
sealed class DefinitionTally
{
    /// <summary>
    /// Each key serves both to read the server's answer and to look up the stored count. A kind
    /// without an icon counter is left out of the expected icons and of the counted ones, so the
    /// two sums stay comparable.
    /// </summary>
    static readonly CountedKind[] countedKinds =
    [
        new("Item", cache => cache.GetCountItems(), cache => cache.GetCountLoadedItemIcons()),
        new("CraftingRecipe", cache => cache.GetCountRecipe(), cache => cache.GetCountLoadedRecipeIcons()),
        new("Currency", cache => cache.GetCountCurrencies(), cache => cache.GetCountLoadedCurrencyIcons()),
        new("ItemSet", cache => cache.GetCountItemSets()),
        new("Skill", cache => cache.GetCountSkills(), cache => cache.GetCountLoadedSkillIcons()),
        new("Ability", cache => cache.GetCountAbilities(), cache => cache.GetCountLoadedAbilityIcons()),
        new("Effect", cache => cache.GetCountEffects(), cache => cache.GetCountLoadedEffectIcons()),
        new("BuildingObject", cache => cache.GetCountBuildings(), cache => cache.GetCountLoadedBuildingIcons()),
        new("ResourceNode", cache => cache.GetCountResourceNodes(), cache => cache.GetCountLoadedResourceNodeIcons()),
        new("Race", cache => cache.GetCountRaces()),
        new("GlobalEvents", cache => cache.GetCountGlobalEvents()),
        new("Quests", cache => cache.GetCountQuestNodes(), IsOptional: true),
        new("WeaponProfile", cache => cache.GetCountWeaponProfiles(), IsOptional: true),
        new("ItemAudioProfile", cache => cache.GetCountItemAudioProfiles(), IsOptional: true),
    ];

    readonly Dictionary<string, int> expectedCounts = [];

    /// <summary>
    /// Both are derived in Read from the counts per kind.
    /// </summary>
    public int prefabCount, iconsCount;

    public static int RecordsIn(ZuvanPrefabManager cache) => countedKinds.Sum(kind => kind.Records(cache));

    public static int IconsIn(ZuvanPrefabManager cache) => countedKinds.Sum(kind => kind.Icons?.Invoke(cache) ?? 0);

    public void Read(Props props)
    {
        // An optional kind passes its earlier count as the fallback. If 12 quests were announced
        // before, the fallback is 12, and on the first answer it is 0.
        foreach (CountedKind kind in countedKinds)
            expectedCounts[kind.Key] = kind.IsOptional ? props.Int(kind.Key, Expected(kind)) : props.Int(kind.Key);
        prefabCount = countedKinds.Sum(Expected);
        // One icon is expected per record. With 40 items and 3 races alone, prefabCount is 43 and
        // iconsCount is 40, as races have no icon counter.
        iconsCount = countedKinds.Where(kind => kind.Icons is not null).Sum(Expected);
    }

    public void LogProgress(ZuvanPrefabManager cache, int records, int icons)
    {
        // Leaves early because the lines below count each kind in the cache again.
        if (!ZuvanLogger.isLogDebug)
            return;
        string[] lines =
        [
            $"ZuvanPrefabManager: Loaded prefabs {records} / {prefabCount} Loaded icons {icons} / {iconsCount}",
            .. countedKinds.Select(kind => $"{kind.Key} {kind.Records(cache)} / {Expected(kind)}"),
            .. countedKinds.Where(kind => kind.Icons is not null).Select(kind => $"{kind.Key} icons {kind.Icons!(cache)}"),
        ];
        ZuvanLogger.LogDebugMessage(string.Join('\n', lines));
    }

    /// <summary>
    /// A kind that has not been read yet counts as 0.
    /// </summary>
    int Expected(CountedKind kind) => expectedCounts.GetValueOrDefault(kind.Key);

    /// <summary>A key of the count answer, and how many records and icons of that kind are here.</summary>
    sealed record CountedKind(
        string Key, Func<ZuvanPrefabManager, int> Records, Func<ZuvanPrefabManager, int>? Icons = null, bool IsOptional = false);
}
