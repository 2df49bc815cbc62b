/*
 * Holds back a callback until a freshly loaded scene has streamed in. AwaitLoaded collects the
 * streamers once, pauses, then polls HaveStreamed until it gives true and calls the callback. The
 * loop has no time limit, so a streamer that stays below 1 keeps the callback waiting.
 */
namespace Zuvan;

/// <summary>Waits for all the streamers of a scene that has just been loaded.</summary>
static class StreamedScene
{
    const float StreamerStartSeconds = 2;
    const float StreamerCheckSeconds = 0.3f;

    public static IEnumerator<Wait> AwaitLoaded(Action loaded)
    {
        // Runs at the first step of the routine, so streamers that appear later are not waited
        // for.
        List<ZuvanStreamer> streamers =
            [.. Scenes.FindAllTagged(ZuvanStreamer.Tag).SelectMany(found => found.GetAll<ZuvanStreamer>())];
        ZuvanLogger.LogDebugMessage($"ZuvanClient OnSceneLoaded streamers # ->{streamers.Count}");
        yield return Wait.Seconds(StreamerStartSeconds);
        while (!HaveStreamed(streamers))
            yield return Wait.Seconds(StreamerCheckSeconds);
        ZuvanLogger.LogInfoMessage("Level was loaded checkStreamer ");
        loaded();
    }

    static bool HaveStreamed(List<ZuvanStreamer> streamers)
    {
        try
        {
            foreach (ZuvanStreamer next in streamers)
            {
                ZuvanLogger.LogDebugMessage(
                    $"ZuvanClient.checkStreamer.streamers.for loaded->{next.GetTilesLoaded()} / {next.GetTilesToLoad()}");
            }

            // True for an empty list, so a scene without streamers is reported after the 2-second
            // start pause alone.
            return streamers.TrueForAll(next => next.GetLoadingProgress() >= 1);
        }
        catch (Exception e)
        {
            // An error in a streamer counts as finished; otherwise the loop could repeat it
            // forever and the callback would not run.
            ZuvanLogger.LogError($"checkStreamer: Exception {e.Message} {e}");
            return true;
        }
    }
}
