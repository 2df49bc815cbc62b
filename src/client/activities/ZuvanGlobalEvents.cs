/*
 * Receives the definitions of global events in batches and stores each one with its icon.
 * Listeners hear of every batch, but the cache's reload counter rises only when the transfer is
 * complete.
 */
namespace Zuvan;

/// <summary>The manager of server-wide events. It keeps their icons in the definitions cache.</summary>
public sealed class ZuvanGlobalEvents : Component
{
    public static ZuvanGlobalEvents? Instance => Singleton<ZuvanGlobalEvents>.Instance;

    public void ClientReady()
    {
        ZuvanLogger.LogDebugMessage("Global Events ClientReady");
        this.ListenForDefinitions("GlobalEventIcons", HandleGlobalEventsData);
    }

    public void HandleGlobalEventsData(Props props)
    {
        ZuvanPrefabManager cache = ZuvanPrefabManager.Required;
        bool complete = props.ApplyDefinitions(Save, cache.DeleteGlobalEvent);
        // Sent before completeness is looked at, so that the icons saved so far can be shown while
        // the rest is outstanding.
        ZuvanEventSystem.DispatchEvent(ClientEvents.GloablEventsIcon);
        if (complete)
        {
            cache.reloaded++;
            ZuvanLogger.LogDebugMessage("All data received. Running Queued Global Events update message.");
        }
        else
        {
            cache.LoadGlobalEventsData();
            ZuvanLogger.LogWarning("Not all global events data was sent by Prefab server");
        }
    }

    protected override void OnStart() => Singleton<ZuvanGlobalEvents>.Claim(this);

    /// <summary>
    /// The icon field holds a path and icon2 the encoded image. The image is cached both decoded
    /// and as it came, under the same id and path as the event.
    /// </summary>
    static void Save(MessageRow row)
    {
        (int id, string path, string image) = (row.Int("id"), row.String("icon"), row.String("icon2"));
        ZuvanPrefabManager.Required.SaveGlobalEvent(new() { id = id, iconPath = path, date = row.Long("date") });
        ZuvanPrefabManager.Required.SaveGlobalEventIcon(id, IconImages.DecodeSprite(image), image, path);
    }
}
