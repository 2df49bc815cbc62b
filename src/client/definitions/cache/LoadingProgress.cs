/*
 * Drives the loading display while definitions and icons arrive. Read takes the announced counts,
 * and Run is a routine that counts the cache twice a second, reports the sums and asks for missing
 * icons. Run reads the totals anew in each round, so a Read during the loop takes effect at once.
 * It ends when all is there, or when only icons are missing and none has come for a while.
 */
namespace Zuvan;

/// <summary>How many records and icons the definitions server has announced, and how many of them the cache holds.</summary>
sealed class LoadingProgress(ZuvanPrefabManager cache, DefinitionIcons icons)
{
    const float ProgressInterval = 0.5f;
    /// <summary>
    /// Seconds without any gain before Run gives up. This applies to icons only, since records are
    /// waited for without a limit.
    /// </summary>
    const float IconPatienceSeconds = 10;

    /// <summary>
    /// The table is static, so its functions take the cache as an argument instead of using the
    /// constructor's. Kinds without an icon counter are left out of both the expected and the
    /// counted icons.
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

    int prefabCount, iconsCount;

    /// <summary>
    /// Run needs this besides the totals. Before Read both totals are 0, and comparing counts alone
    /// would end the loop before anything had arrived.
    /// </summary>
    bool AllKindsAreComplete => cache.reloaded >= cache.ToReload;

    /// <summary>Takes the server's counts.</summary>
    public void Read(Props props)
    {
        // An optional kind falls back on the count it had before, which is 0 at first.
        foreach (CountedKind kind in countedKinds)
            expectedCounts[kind.Key] = kind.IsOptional ? props.Int(kind.Key, Expected(kind)) : props.Int(kind.Key);
        prefabCount = countedKinds.Sum(Expected);
        iconsCount = countedKinds.Where(kind => kind.Icons is not null).Sum(Expected);
    }

    /// <summary>Feeds the loading display until everything that the server announced is here.</summary>
    public IEnumerator<Wait> Run()
    {
        // The loop condition sees the counts of the round before. If all kinds are complete and
        // nothing was announced, the loop is skipped and only the hide event is sent.
        int loadedprefab = 0, loadedicons = 0;
        float lastProgress = Clock.Now;
        while (!AllKindsAreComplete || loadedprefab < prefabCount || loadedicons < iconsCount)
        {
            // Kept to tell whether this round brought anything new.
            int before = loadedprefab + loadedicons;
            loadedprefab = countedKinds.Sum(kind => kind.Records(cache));
            loadedicons = countedKinds.Sum(kind => kind.Icons?.Invoke(cache) ?? 0);
            LogProgress(loadedprefab, loadedicons);
            int total = prefabCount + iconsCount;
            ZuvanEventSystem.DispatchEvent(ClientEvents.LoadingPrefabUpdate, $"{loadedicons + loadedprefab}", $"{total}");

            bool onlyIconsAreMissing = AllKindsAreComplete && loadedprefab >= prefabCount;
            // The clock restarts while records are missing or the sum grows. With all records here
            // and icons stuck at 30 of 40, it runs on, and after 10 seconds the loop ends with 10
            // missing. A 31st icon in between would start the wait afresh.
            if (!onlyIconsAreMissing || loadedprefab + loadedicons > before)
            {
                lastProgress = Clock.Now;
            }
            else if (Clock.Now - lastProgress >= IconPatienceSeconds)
            {
                int missing = iconsCount - loadedicons;
                Log.Warning($"Going on without {missing} icons that the definitions server has not sent.");
                break;
            }

            // On a first start the effects arrive after "ITEM_RELOAD", and nothing else would ask for their icons.
            icons.FetchEffects();
            // Stragglers are asked for only after a round without gain, so icons that still flow
            // in are left to the regular batches.
            if (loadedprefab + loadedicons <= before && AllKindsAreComplete)
                icons.FetchStragglers();
            // Waiting comes last, so the first round reports without delay.
            yield return Wait.Seconds(ProgressInterval);
        }

        // Sent after a full load and after giving up alike, so the display does not stay open.
        ZuvanEventSystem.DispatchEvent(ClientEvents.LoadingPrefabHide);
    }

    void LogProgress(int records, int pictures)
    {
        if (!ZuvanLogger.isLogDebug)
            return;
        string[] lines =
        [
            $"ZuvanPrefabManager: Loaded prefabs {records} / {prefabCount} Loaded icons {pictures} / {iconsCount}",
            .. countedKinds.Select(kind => $"{kind.Key} {kind.Records(cache)} / {Expected(kind)}"),
            .. countedKinds.Where(kind => kind.Icons is not null).Select(kind => $"{kind.Key} icons {kind.Icons!(cache)}"),
        ];
        ZuvanLogger.LogDebugMessage(string.Join('\n', lines));
    }

    int Expected(CountedKind kind) => expectedCounts.GetValueOrDefault(kind.Key);

    /// <summary>A key of the count answer, and how many records and icons of that kind are here.</summary>
    sealed record CountedKind(
        string Key, Func<ZuvanPrefabManager, int> Records, Func<ZuvanPrefabManager, int>? Icons = null, bool IsOptional = false);
}
