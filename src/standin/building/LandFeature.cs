namespace Vorlesk.StandIn;

/// <summary>What the features that deal in land have in common.</summary>
public abstract class LandFeature : ItemFeature
{
    public Land Land => World.Saved<Land>();

    protected LandMessages Telling => field ??= new(World);

    protected static bool May(Player player, Plot plot, int level) =>
        plot.LevelOf(player) >= level || player.RefuseWithCode("ErrorInsufficientPermission");

    protected List<Player> ViewersOf(Plot plot) =>
        World.Players.FindAll(player => player.InScene && player.Scene.Name == plot.Scene);

    protected void Tell(Plot plot, string subtype, Props props) => ViewersOf(plot).ForEach(viewer => viewer.Send(subtype, props));

    /// <summary>Handles a request about a claim that exists.</summary>
    protected void OnPlot(string subtype, Action<Player, Plot, Props> handle, string key = "claimID") =>
        OnExtension(subtype, (player, request) =>
        {
            if (Land.Plots.Find(plot => plot.Id == request.Int(key)) is { } plot)
                handle(player, plot, request);
            else
                player.Decline("That claim is no longer there");
        });

    /// <summary>False, and the player is told, when one of them is short.</summary>
    protected bool Has(Player player, params (int Item, int Count)[] needs) => needs.All(need =>
        Owned(player).CountOf(need.Item) >= need.Count || player.Decline($"You need {need.Count} {Table[need.Item].Name}"));

    /// <summary>What the bags have no room for comes by mail.</summary>
    protected void Give(Player player, IEnumerable<(int Item, int Count)> goods)
    {
        List<(int, int)> left = [];
        foreach (Item stack in StacksOf(goods))
        {
            if (Bags.HasRoomFor(player, [(stack.Template, stack.Count)]))
                Bags.Give(player, stack);
            else
                left.Add((stack.Template, stack.Count));
        }

        if (left.Count > 0)
            World.Feature<PostOffice>().SendOn(player, left);
    }
}
