/*
 * Fills the administrator's panel with places to go to and timed restarts. Every scene except
 * login and character selection gets an entry.
 */
namespace Vorlesk.Content;

/// <summary>The places and the restarts that the administrator's panel offers. The server knows a place by its name.</summary>
static class AdminSettings
{
    public static void Configure(ZuvanSettings store)
    {
        // The heights are plain zeros, not taken from the ground as Valley.On is used for
        // elsewhere.
        List<TkAdminLocation> places =
        [
            new("Thornwick", new(0, 0, -8)),
            new(Valley.MarketGreenName, new(Valley.MarketGreen.X, 0, Valley.MarketGreen.Y)),
            new(Valley.PlotsName, new(Valley.WestPlot.X, 0, Valley.WestPlot.Y)),
            new("Pine Hollow", new(0, 0, -12)),
            new(WorldScenes.WorkshopName, new(0, 0, -6)),
        ];
        IEnumerable<string> worlds = Scenes.Names.Except([LoginScene.Name, CharacterScene.Name]);
        // Each world is given the same whole list, so the valley's entry offers Pine Hollow as
        // well.
        store.adminLocationSettings = [.. worlds.Select(scene => new TkAdminPanelSettings(scene, places))];
        store.adminRestartSettings =
        [
            new("Quick restart", "We will be right back.", "now", CountdownTime: 10),
            new("Update", "An update is coming. Find a safe place.", "now", CountdownTime: 60),
            new("Maintenance", "The realm closes for maintenance.", "now", CountdownTime: 300),
        ];
    }
}
