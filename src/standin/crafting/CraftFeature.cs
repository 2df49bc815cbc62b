namespace Vorlesk.StandIn;

/// <summary>What crafts and upgrades have in common: checking and taking their price, and reporting how they went.</summary>
public abstract class CraftFeature : ItemFeature
{
    protected const string TooFar = "You are too far away to do that";
    protected const string NoMaterials = "You do not have the required materials";

    /// <summary>In metres. Clients close a station at 5, and the stand-in hears of their steps a little late.</summary>
    protected const float Reach = 6;

    protected static void Report(Player player, string stage, Props? details = null) =>
        player.Send("CraftingMsg", new Props(details ?? []) { ["PluginMessageType"] = $"Crafting{stage}" });

    protected static void Fail(Player player, string reason) => Report(player, "Failed", new() { ["ErrorMsg"] = reason });

    /// <summary>Clients count the bags when they hear this, so those must have been sent.</summary>
    /// <param name="failed">Only for an upgrade.</param>
    protected static void Complete(Player player, int item, int count, bool? failed = null)
    {
        var result = new Props { ["num"] = 1, ["item0Id"] = item, ["item0Count"] = count };
        if (failed is not null)
            result["failed"] = failed;
        Report(player, "Completed", result);
    }

    /// <summary>Why the player cannot pay, or none.</summary>
    protected static string? Shortfall(Player player, IEnumerable<(int Item, int Count)> needs, long cost) =>
        player.IsDead ? "You cannot perform that action while you are dead"
        : needs.Any(need => Owned(player).CountOf(need.Item) < need.Count) ? NoMaterials
        : Owned(player).MoneyIn() < cost ? "You do not have enough money"
        : null;

    protected void Charge(Player player, IEnumerable<(int Item, int Count)> needs, long cost)
    {
        Bags.Take(player, needs);
        Purse.Spend(player, cost);
    }

    /// <summary>Whether the source is a villager with the property of a trade, and the player stands by them.</summary>
    protected bool IsBeside(Player player, long source, string trade) =>
        World.Find(source) is { } villager && villager.Is(trade) && player.IsWithin(Reach, villager);
}
