/*
 * Measures how long the administrator's item chooser takes to open with 200 and with 2000 items in
 * the prefab cache. Run prepares one signed-in session for both sizes, TimeToOpen brings the
 * shared cache to the wanted count, and OpenOnce times a single opening. The scaling figure is the
 * larger median over the smaller.
 */
using System.Diagnostics;
using Vorlesk.StandIn;

namespace Vorlesk.Bench;

/// <summary>Opening the administrator's item chooser, with the frame that lays it out, as the items grow tenfold.</summary>
sealed class AdminBenchmark : Benchmark
{
    const int WarmUps = 40, Samples = 31;

    public override void Run()
    {
        using var session = new Session(DataFolder);
        session.Servers.Accounts.OwnerOf(session.Character).Role = StaffRole.Administrator;
        session.World.Feature<Population>().IsWanted = false;
        session.SignIn();
        session.EnterWorld();
        session.Await(ClientAPI.IsPlayerAdmin);
        UGUIAdminPanel.Instance!.Show();

        double few = TimeToOpen(session, items: 200), many = TimeToOpen(session, items: 2000);
        Report("chooser_200_ms", few);
        Report("chooser_2000_ms", many);
        Report("chooser_scaling", many / few);
    }

    static double TimeToOpen(Session session, int items)
    {
        ZuvanPrefabManager cache = ZuvanPrefabManager.Required;
        string? icon = cache.GetItemPrefabData()[0].iconPath;
        // Trims from the end or fills up, so either call reaches its exact count whatever the
        // cache held before.
        while (cache.GetCountItems() > items)
            cache.DeleteItem(cache.GetItemPrefabData()[^1].templateId);
        for (int id = 100_000; cache.GetCountItems() < items; id++)
            cache.SaveItem(new() { templateId = id, name = $"Item {id}", iconPath = icon });
        double[] times = [.. Enumerable.Range(0, WarmUps + Samples).Select(_ => OpenOnce(session))];
        // Drops the 40 warm-ups and takes index 15 of the 31 sorted times, the median, which one
        // interrupted opening cannot move.
        return times[WarmUps..].Order().ElementAt(Samples / 2);
    }

    /// <summary>The game plays on in between, or the connection would time out.</summary>
    static double OpenOnce(Session session)
    {
        long start = Stopwatch.GetTimestamp();
        UGUIAdminPanel.Instance!.ChooseItem();
        session.Host.Step();
        double milliseconds = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
        session.Play(0.05f);
        return milliseconds;
    }
}
