/*
 * Drives the loading display from the answer to "GetCountData" to the event that hides it. The
 * handler stores the announced totals first and then starts PrefabLoading, whose loop compares
 * them with what the cache holds. Missing kinds or records keep the loop going, while missing
 * icons alone are given up after a time without progress.
 */
namespace Zuvan;

public sealed partial class ZuvanPrefabManager
{
    const float ProgressInterval = 0.5f;
    /// <summary>
    /// Measured from the last pass that raised the total, so at half a second a pass about 20 idle
    /// passes end the wait.
    /// </summary>
    const float IconPatienceSeconds = 10;

    readonly DefinitionTally announced = new();

    public void HandleGetCountData(Props props)
    {
        announced.Read(props);
        StartRoutine(PrefabLoading());
    }

    /// <summary>Feeds the loading display until everything that the server announced is here.</summary>
    public IEnumerator<Wait> PrefabLoading()
    {
        // Starting at zero makes the first check enter the loop whenever a record or icon was
        // announced, even if the cache is already full.
        int loadedprefab = 0, loadedicons = 0;
        float lastProgress = Clock.Now;
        while (reloaded < ToReload || loadedprefab < announced.prefabCount || loadedicons < announced.iconsCount)
        {
            int before = loadedprefab + loadedicons;
            loadedprefab = DefinitionTally.RecordsIn(this);
            loadedicons = DefinitionTally.IconsIn(this);
            announced.LogProgress(this, loadedprefab, loadedicons);
            int total = announced.prefabCount + announced.iconsCount;
            ZuvanEventSystem.DispatchEvent(ClientEvents.LoadingPrefabUpdate, $"{loadedicons + loadedprefab}", $"{total}");

            // While this is false the patience timer is restarted on each pass.
            bool onlyIconsAreMissing = reloaded >= ToReload && loadedprefab >= announced.prefabCount;
            if (!onlyIconsAreMissing || loadedprefab + loadedicons > before)
            {
                lastProgress = Clock.Now;
            }
            else if (Clock.Now - lastProgress >= IconPatienceSeconds)
            {
                int missing = announced.iconsCount - loadedicons;
                Log.Warning($"Going on without {missing} icons that the definitions server has not sent.");
                break;
            }

            // On a first start the effects arrive after "ITEM_RELOAD", and nothing else would ask for their icons.
            FetchEffectIcons(SmallBatch);
            if (loadedprefab + loadedicons <= before && reloaded >= ToReload)
                FetchStragglers();
            yield return Wait.Seconds(ProgressInterval);
        }

        ZuvanEventSystem.DispatchEvent(ClientEvents.LoadingPrefabHide);
    }
}
