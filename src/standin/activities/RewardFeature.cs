namespace Vorlesk.StandIn;

/// <summary>What the features that hand out prizes have in common.</summary>
public abstract class RewardFeature : Feature
{
    /// <summary>Takes the price and gives all the prizes, or else refuses and changes nothing.</summary>
    protected bool Award(Player player, IReadOnlyList<(int Template, int Count)> prizes, (int Template, int Count)? price = null)
    {
        if (!Bags.HasRoomFor(player, prizes, price is null ? null : [price.Value]))
            return player.Refuse("There is not enough room in your bags.");

        if (price is var (template, count))
            Bags.Take(player, template, count);
        foreach ((int prize, int amount) in prizes)
        {
            Bags.Give(player, prize, amount);
            Talk.Inform(player, $"You receive {World.Feature<ItemTable>()[prize].Name} x{amount}.");
        }

        return true;
    }
}
