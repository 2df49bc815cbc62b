/*
 * Puts the better items of a kill to the dice between a player and the nearby members of the
 * group. Claim takes them off the body and queues them as stakes in the player's state. The head
 * of the queue is the one on offer: the client's reply or the timer in Offer leads to Settle,
 * which removes it, rolls, hands out the prize and offers the next.
 */
namespace Vorlesk.StandIn;

/// <summary>Has a group roll for the items of a kill, one item at a time.</summary>
public sealed class LootDice : ItemFeature
{
    public const int SecondsToRoll = 20;

    /// <summary>In metres from the body: whoever is farther away has no part in it.</summary>
    public const float Reach = 40;

    /// <summary>
    /// With luck a throw is 1 to 100. Without it the player throws 100 and each rival 50.
    /// </summary>
    const int Sides = 100;

    /// <summary>Takes what the group's rules put to the dice off the body, if there is anyone to roll against.</summary>
    public void Claim(Player player, WorldObject body)
    {
        if (player.State<Group>() is not { Loot.Dice: 1 } group)
            return;
        List<WorldObject> rivals = group.Others.FindAll(other => IsNear(other, body));
        if (rivals.Count == 0)
            return;
        Queue<Stake> stakes = player.State<Queue<Stake>>();
        // The comparison is strict: under the rules that Answer sets, a common item stays on the
        // body and anything better is taken.
        foreach (Item item in World.Feature<BodyLoot>().TakeOut(body, item => RowOf(item).Quality > group.Loot.Grade))
        {
            stakes.Enqueue(new(item, body, rivals));
            // Only a stake that finds the queue empty is offered here; later ones wait for Settle
            // to reach them.
            if (stakes.Count == 1)
                Offer(player);
        }
    }

    protected internal override void SetUp() => OnExtension("inventory.LOOT_ROLL", (player, props) =>
    {
        // The reply must name the body of the stake now at the head, or it is ignored. Any roll
        // other than 1 is a pass.
        if (player.State<Queue<Stake>>().TryPeek(out Stake? stake) && stake.Body.Oid == props.OidOrNone("loottarget")?.ToLong())
            Settle(player, playerRolls: props.Int("roll") == 1);
    });

    bool IsNear(WorldObject rival, WorldObject body) => People.IsOnline(rival) && rival.IsWithin(Reach, body);

    void Offer(Player player)
    {
        Queue<Stake> stakes = player.State<Queue<Stake>>();
        if (!stakes.TryPeek(out Stake? stake))
            return;
        player.Send("zv.GROUP_DICE", new()
        {
            ["itemId"] = stake.Item.Template,
            ["time"] = SecondsToRoll,
            ["mob"] = OID.fromLong(stake.Body.Oid),
        });
        World.After(SecondsToRoll, () =>
        {
            // If the stake has been settled in the meantime, it is no longer at the head and the
            // timer does nothing. Otherwise silence counts as a pass.
            if (!player.HasLeft && stakes.TryPeek(out Stake? open) && open == stake)
                Settle(player, playerRolls: false);
        });
    }

    void Settle(Player player, bool playerRolls)
    {
        // Dequeue throws on an empty queue, so both callers peek first.
        Stake stake = player.State<Queue<Stake>>().Dequeue();
        string prize = RowOf(stake.Item).Name;

        // Whoever has gone off meanwhile has passed.
        List<WorldObject> rollers = stake.Rivals.FindAll(rival => IsNear(rival, stake.Body));
        // First place settles ties, as MaxBy keeps the first of equal throws: at 70 each, the
        // player wins.
        if (playerRolls)
            rollers.Insert(0, player);
        List<(WorldObject Roller, int Pips)> throws = rollers.ConvertAll(roller => (roller, Throw(roller)));
        // With nobody rolling, the item is laid on the ground where the body is, since it has
        // already been taken off it.
        if (throws.Count == 0)
        {
            Talk.Inform(player, $"Everyone passes on {prize}.");
            World.Feature<GroundLoot>().Place(stake.Body.Scene, stake.Body.Position, stake.Item.Template, stake.Item.Count);
        }
        else
        {
            WorldObject winner = throws.MaxBy(each => each.Pips).Roller;
            string scores = string.Join(", ", throws.Select(each => $"{each.Roller.Name} {each.Pips}"));
            Talk.Inform(player, RichText.Escape($"{winner.Name} wins {prize} ({scores})."));
            // A rival's win needs no handing over; the item is simply gone from the body.
            if (winner == player)
                Award(player, stake.Item);
        }

        Offer(player);
    }

    /// <summary>Without luck, the player always wins.</summary>
    int Throw(WorldObject roller) =>
        World.Feature<Combat>().HasLuck ? World.Random.Next(Sides) + 1 : roller is Player ? Sides : Sides / 2;

    void Award(Player player, Item item)
    {
        // When the item cannot be handed over, it is sent on by post so that the prize is not
        // lost.
        if (!World.Feature<BodyLoot>().Hand(player, item))
            World.Feature<PostOffice>().SendOn(player, (item.Template, item.Count));
    }

    /// <summary>
    /// Rivals are those who were near at the claim. Settle can only narrow them, so nobody joins a
    /// roll by coming closer later.
    /// </summary>
    sealed record Stake(Item Item, WorldObject Body, List<WorldObject> Rivals);
}
