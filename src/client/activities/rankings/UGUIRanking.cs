/*
 * Shows the server's leaderboards through a chain of requests and replies. Opening the window or
 * finishing a scene load asks for the categories; handleRankingListUpdate fills the menu and
 * selects its first entry. SelectRanking asks for one category's ranks and shows the loading sign,
 * which handleRankingUpdate takes away once the rows are filled.
 */
namespace Zuvan;

/// <summary>The server's leaderboards. Nothing is stored: each opening and each scene asks again.</summary>
public sealed class UGUIRanking : ZuvanWindow
{
    const int ReservedRows = 100;
    const int Unranked = -1;

    public SceneObject loading = null!;

    /// <summary>Repeats the player's own row.</summary>
    public UGUIRankingSlot my_rank = null!;

    public RowPool<UGUIRankingSlot> slots = null!;
    public RowPool<UGUIRankingMenuSlot> menus = null!;

    /// <summary>Kept when a later list is empty.</summary>
    UGUIRankingMenuSlot? firstMenu;

    public void SelectRanking(int id)
    {
        RequestRanking(id);
        loading.Active = true;
    }

    public void handleRankingListUpdate(Props props)
    {
        List<(int Id, string Name, string Description)> categories =
            props.Rows("num", "*#").ReadEach(row => (row.Int("id"), row.String("name"), row.String("desc")));
        menus.Show(categories, (entry, category) => entry.UpdateInfo(category.Id, category.Name, category.Description));
        if (menus.Count > 0)
            firstMenu = menus[0];

        // A request would be dropped while the next scene loads, and that scene asks for itself.
        if (ClientAPI.WorldManager.SceneLoaded)
            firstMenu?.Select();
    }

    public void handleRankingUpdate(Props props)
    {
        int id = props.Int("id");
        // All rows are read before anything is drawn, so the table is not touched until the
        // message has been read to its end.
        List<(int Position, string Name, int Value)> ranks =
            props.Rows("num", "*#").ReadEach(row => (row.Int("pos"), row.String("name"), row.Int("value")));
        string ownName = ClientAPI.GetPlayerObject()?.Name ?? "";
        // Resets the player's own row first, so that a player missing from this ranking does not
        // keep the place held in the one shown before. The loop below overwrites it when a rank
        // bears the player's name.
        my_rank.UpdateInfo(Unranked, ownName, Unranked);
        slots.Show(ranks, (row, rank) =>
        {
            row.UpdateInfo(rank.Position, rank.Name, rank.Value);
            if (rank.Name == ownName)
                my_rank.UpdateInfo(rank.Position, rank.Name, rank.Value);
        });
        // Uses the id from the reply, not the last click, so the menu is matched to the ranking
        // whose rows are shown.
        foreach (UGUIRankingMenuSlot entry in menus)
            entry.checkSelected(id);
        loading.Active = false;
    }

    internal static void RequestRanking(int id) => NetworkAPI.SendForPlayer("zv.GET_RANKING", ("id", id));

    protected override void OnStart()
    {
        slots.Reserve(ReservedRows);
        this.ListenToServer("zv.RANKING_LIST", handleRankingListUpdate);
        this.ListenToServer("zv.RANKING_UPDATE", handleRankingUpdate);
        this.Listen(ClientEvents.LoadingSceneEnd, RequestCategories);
        Hide();
    }

    protected override void OnShow() => RequestCategories();

    static void RequestCategories() => NetworkAPI.SendForPlayer("zv.GET_RANKING_LIST");
}
