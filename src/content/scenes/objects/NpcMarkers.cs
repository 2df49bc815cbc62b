using Dornwix;

namespace Vorlesk.Content;

/// <summary>Where the quest givers and traders live, for the maps. The numbers are the server's own.</summary>
public static class NpcMarkers
{
    /// <summary>A marker's name tells its craft, as in "blacksmith" or "medic". The later lie over the earlier.</summary>
    public static SceneObject OfValley() => new SceneObject("NPC markers").With(
        Marker("Odda, merchant", 6.2f, 5.6f, new() { merchantTable = 100 }),
        Marker("Aldous, banker", -6.5f, -5.5f, new() { otherActions = ["Bank"] }),
        Marker("Torvald, blacksmith", -6.8f, 3.2f, new()),
        Auctioneer("Maud, auctioneer", 19.5f, -44),
        Marker("Old Emrys, elder", 2.2f, -1.6f, new() { startsQuests = [100, 1], endsQuests = [1] }),
        Marker("Wat, farmer", -1, -16, new() { startsQuests = [101], endsQuests = [100, 101] }),
        Marker("Berrin, captain", 2.8f, 21, new() { startsQuests = [102], endsQuests = [102] }),
        Marker("Nessa, medic", -9, 1.4f, new() { startsQuests = [103], endsQuests = [103] }));

    /// <summary>Hers is no trade that a <see cref="VirtualMarker"/> knows.</summary>
    static SceneObject Auctioneer(string name, float x, float z) =>
        new SceneObject(name).At(Valley.On(new(x, z))).With<MiniMapItem>(mark =>
        {
            mark.SetLook(Marks.Auction, Maps.IconSize, Color.White);
            mark.SetOffScreen(keepAtEdge: false, keepOnFullMap: true);
            mark.InfoText = "Auction house";
        });

    static SceneObject Marker(string name, float x, float z, ZuvanMobSpawnMarker spawn) =>
        new SceneObject(name).At(Valley.On(new(x, z))).Add(spawn).Owner.With<VirtualMarker>();
}
