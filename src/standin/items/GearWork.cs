namespace Vorlesk.StandIn;

/// <summary>
/// Socketing, emptying sockets and enchanting. Each is a short, paid job, which walking off interrupts. Clients name no chance
/// of success, so none fails by chance.
/// </summary>
public sealed class GearWork : ItemFeature
{
    const int HighestLevel = 9;
    const long SocketingPrice = 2_50, ResetPrice = 1_20;

    /// <summary>Of the first level. The second costs four times as much, the third nine times, and so on.</summary>
    internal const long EnchantingPrice = 12_75;

    public float Seconds { get; set; } = 2;

    /// <summary>False when the gear has no empty socket of the gem's type.</summary>
    internal bool Insert(Item gem, Item gear)
    {
        if (!Fits(gem, gear))
            return false;
        gear.Gems = [.. gear.Gems, gem.Template];
        return true;
    }

    protected internal override void SetUp()
    {
        Offer("Socketing", "inventory.SOCKETING_DETAIL", "inventory.INSERT_TO_SOCKET", Socketing);
        Offer("SocketReset", "inventory.SOCKETING_RESET_DETAIL", "inventory.SOCKETING_RESET", Resetting);
        Offer("Enchanting", "inventory.ENCHANTING_DETAIL", "inventory.ENCHANT", Enchanting);
    }

    static void Report(Player player, string kind, string stage, Props? details = null) =>
        player.Send($"{kind}Msg", new Props(details ?? []) { ["PluginMessageType"] = kind + stage });

    static void Fail(Player player, string kind, string why) => Report(player, kind, "Failed", new() { ["ErrorMsg"] = why });

    static Plan Resetting(Belongings owned, Props request) => owned.InBags(ItemOid(request))?.Item is { } gear
        ? new(ResetPrice * Math.Max(gear.Gems.Length, 1), () => gear.Gems = [])
        {
            Obstacle = gear.Gems.Length == 0 ? "Its sockets are empty already" : null,
            Freed = gear.Gems,
        }
        : Plan.Missing;

    string? Obstacle(Player player, Plan plan)
    {
        if (plan.Obstacle is not null)
            return plan.Obstacle;
        if (Owned(player).MoneyIn() < plan.Price)
            return "You cannot afford that";
        return Bags.HasRoomFor(player, plan.Freed.Select(gem => (gem, 1))) ? null : "There is no room in your bags for the gems";
    }

    bool Fits(Item gem, Item gear) =>
        RowOf(gear).Sockets is var (type, count) && type == RowOf(gem).SocketType && gear.Gems.Length < count;

    // "socketItemOid" is the item that has the sockets.
    Plan Socketing(Belongings owned, Props request) =>
        owned.InBags(ItemOid(request)) is { Item: { } gem } from
        && owned.InBags(ItemOid(request, "socketItemOid"))?.Item is { } gear
            ? new(SocketingPrice * RowOf(gear).Quality, () => Insert(owned.Lift(from, 1), gear))
            {
                Obstacle = Fits(gem, gear) ? null : "It has no empty socket for that",
            }
            : Plan.Missing;

    Plan Enchanting(Belongings owned, Props request)
    {
        if (owned.InBags(ItemOid(request))?.Item is not { } gear || RowOf(gear).EnchantProfile < 1)
            return Plan.Missing;
        int next = Math.Min(gear.EnchantLevel + 1, HighestLevel);
        return new(EnchantingPrice * next * next, () => gear.EnchantLevel = next)
        {
            Obstacle = gear.EnchantLevel == HighestLevel ? "It cannot be enchanted any further" : null,
            Success = $"Your {RowOf(gear).Name} is now enchanted to +{next}.",
            Details = new Props { ["nextLevel"] = next }.SetList(
                "statNumber",
                ItemMessages.EnchantmentOf(RowOf(gear), next)
                    .Where(gain => !gain.Name.EndsWith("_max", StringComparison.Ordinal)),
                (props, i, gain) =>
                {
                    props[$"stat{i}name"] = Caption(gain.Name);
                    props[$"stat{i}value"] = $"+{gain.Value}";
                }),
        };
    }

    /// <summary>The client prints a stat's name as it comes, but for the one that it knows as damage.</summary>
    static string Caption(string stat) => stat switch
    {
        "attack_value_min" => "dmg-base",
        "defence" => "Defence",
        _ => "Spell damage",
    };

    void Offer(string kind, string priceRequest, string workRequest, Func<Belongings, Props, Plan> planFor)
    {
        OnExtension(priceRequest, (player, request) =>
        {
            Plan plan = planFor(Owned(player), request);
            var quote = new Props(plan.Details) { ["creationCost"] = plan.Price, ["creationCurrency"] = CurrencyTable.Copper };
            if (plan != Plan.Missing)
                Report(player, kind, "Update", quote);
        });

        // The plan is made again at the end, since the bags may change meanwhile.
        OnExtension(workRequest, (player, request) => Start(player, kind, () => planFor(Owned(player), request)));
    }

    void Start(Player player, string kind, Func<Plan> plan)
    {
        // To report a failure would end the bar of the work that goes on.
        if (Labour.IsBusy(player))
        {
            player.Refuse("You are busy");
            return;
        }

        if (Obstacle(player, plan()) is { } obstacle)
        {
            Fail(player, kind, obstacle);
            return;
        }

        var job = new Job(Seconds, Effect: null, () => Finish(player, kind, plan()), () => Report(player, kind, "Interrupted"));
        World.Feature<Labour>().Begin(player, job);
        Report(player, kind, "Started", new() { ["creationTime"] = Seconds });
    }

    void Finish(Player player, string kind, Plan plan)
    {
        if (Obstacle(player, plan) is { } obstacle)
        {
            Fail(player, kind, obstacle);
            return;
        }

        Purse.Spend(player, plan.Price);
        plan.Apply();
        Array.ForEach(plan.Freed, gem => Bags.Give(player, gem));
        Report(player, kind, "Completed");
        if (plan.Success is { } news)
            Talk.Inform(player, news);
        SendBags(player);
    }

    sealed record Plan(long Price, Action Apply)
    {
        public static Plan Missing { get; } = new(0, () => { }) { Obstacle = "That item is not in your bags" };

        /// <summary>Why the job cannot be done, if it cannot.</summary>
        public string? Obstacle { get; init; }

        /// <summary>The gems that go back into the bags.</summary>
        public int[] Freed { get; init; } = [];

        /// <summary>What the chat says when it is done.</summary>
        public string? Success { get; init; }

        /// <summary>What is sent with the price.</summary>
        public Props Details { get; init; } = [];
    }
}
