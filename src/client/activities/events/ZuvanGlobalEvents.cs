/*
 * Keeps the list of running global events and feeds their icons to the prefab cache. A
 * GlobalEventList message replaces List, asks the cache for the data of each event, and raises the
 * event on which the strip redraws. Icon definitions come separately, once ClientReady has begun
 * to listen: they are saved or deleted in the cache, and GloablEventsIcon makes the cells load
 * their icons again.
 */
namespace Zuvan;

/// <summary>The manager of server-wide events. It lists those that run, and keeps their icons in the cache.</summary>
public sealed class ZuvanGlobalEvents : Component
{
    public static ZuvanGlobalEvents? Instance => Singleton<ZuvanGlobalEvents>.Instance;

    /// <summary>The running events, in the server's order.</summary>
    public IReadOnlyList<GlobalEvent> List { get; private set; } = [];

    public void ClientReady()
    {
        ZuvanLogger.LogDebugMessage("Global Events ClientReady");
        this.ListenForDefinitions("GlobalEventIcons", HandleGlobalEventsData);
    }

    public void HandleGlobalEvents(Props props)
    {
        List = props.Rows("num", "*#").ReadEach(row =>
            new GlobalEvent { id = row.Int("id"), name = row.String("name"), description = row.String("desc") });
        foreach (GlobalEvent running in List)
            ZuvanPrefabManager.Required.LoadGlobalEventsData(running.id);
        // Raised after List is replaced, because the strip reads List when it refreshes.
        ZuvanEventSystem.DispatchEvent(ClientEvents.GloablEventsUpdate);
    }

    public void HandleGlobalEventsData(Props props)
    {
        ZuvanPrefabManager cache = ZuvanPrefabManager.Required;
        bool complete = props.ApplyDefinitions(Save, cache.DeleteGlobalEvent);
        ZuvanEventSystem.DispatchEvent(ClientEvents.GloablEventsIcon);
        if (complete)
        {
            cache.CountCompleted("All data received. Running Queued Global Events update message.");
        }
        else
        {
            // What came so far is already saved and announced; this asks the cache to load again.
            cache.LoadGlobalEventsData();
            ZuvanLogger.LogDebugMessage("Not all global events data was sent by Prefab server");
        }
    }

    protected override void OnStart()
    {
        // A second copy that fails the claim registers no listeners, so a message isn't handled
        // twice.
        if (!Singleton<ZuvanGlobalEvents>.Claim(this))
            return;
        this.ListenToServer("GlobalEventList", HandleGlobalEvents);
        this.ListenForLeavingWorld(() => List = []);
    }

    static void Save(MessageRow row)
    {
        int id = row.Int("id");
        string path = row.String("icon");
        string image = row.String("icon2");
        ZuvanPrefabManager.Required.SaveGlobalEvent(new() { id = id, iconPath = path, date = row.Long("date") });
        ZuvanPrefabManager.Required.SaveGlobalEventIcon(id, IconImages.DecodeSprite(image), image, path);
    }
}
