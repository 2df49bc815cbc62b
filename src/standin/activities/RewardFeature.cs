namespace Vorlesk.StandIn;

/// <summary>What the features that hand out prizes have in common.</summary>
public abstract class RewardFeature : Feature
{
    /// <summary>Takes the price and gives all the prizes, or else refuses and changes nothing.</summary>
    /// <param name="secondsToNews">How long the chat keeps them to itself.</param>
    protected bool Award(
        Player player, IReadOnlyList<(int Template, int Count)> prizes, (int Template, int Count)? price = null,
        double secondsToNews = 0)
    {
        if (!Bags.HasRoomFor(player, prizes, price is null ? null : [price.Value]))
            return player.Refuse("There is not enough room in your bags.");

        if (price is var (template, count))
            Bags.Take(player, template, count);
        foreach ((int prize, int amount) in prizes)
        {
            Bags.Give(player, prize, amount);
            World.After(secondsToNews, () =>
                Talk.Inform(player, $"You receive {World.Feature<ItemTable>()[prize].Name} x{amount}."));
        }

        return true;
    }
}
