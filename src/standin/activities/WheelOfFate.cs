using static Vorlesk.StandIn.ItemIds;

namespace Vorlesk.StandIn;

/// <summary>A character's wheel, as it is saved.</summary>
public sealed class WheelStanding
{
    /// <summary>Not 0: the client's first spin is its quick one, which opening the window should use up.</summary>
    public int Position { get; set; } = 3;

    public int Rolls { get; set; }
    public HashSet<int> OpenedChests { get; init; } = [];
    public bool WasGivenTickets { get; set; }
}

/// <summary>Rolls for tickets, and chests for rolls.</summary>
public sealed class WheelOfFate : RewardFeature
{
    public const int Ticket = 1222;

    const int FirstTickets = 12;
    const int RollAction = 0, ClaimAction = 1;

    static readonly (int Template, int Count)[] prizes =
    [
        (HealingDraught, 3), (Ruby, 1), (IronOre, 10), (Elixir, 1), (Pelt, 4), (Sapphire, 1), (Herb, 6),
        (ManaDraught, 3), (Emerald, 1), (Logs, 10), (Pouch, 1), (Meat, 5), (Amethyst, 1), (Ring, 1),
    ];

    static readonly (int Template, int Count)[] chests =
        [(Elixir, 3), (AddBonus, 5), (Backpack, 1), (Windwalkers, 1), (Amulet, 1)];

    /// <summary>The rolls that open each chest.</summary>
    static readonly int[] chestTargets = [10, 30, 60, 100, 200];

    /// <summary>After the bags have been sent.</summary>
    public override int Order => 20;

    protected internal override void SetUp()
    {
        Define(ItemRows.Thing(Ticket, "Ticket of Fate", "Material", "Ticket", quality: 4, cost: 0, stack: 99).Bound() with
        {
            Tooltip = "Good for one roll of the wheel of fate.",
        });
        OnExtension("zv.WHEEL_OF_FATE_ROLL", Answer);
    }

    protected internal override void OnEntered(Player player)
    {
        WheelStanding wheel = player.Saved<WheelStanding>();
        if (!wheel.WasGivenTickets && Bags.HasRoomFor(player, [(Ticket, FirstTickets)]))
            wheel.WasGivenTickets = Bags.Give(player, Ticket, FirstTickets);
    }

    /// <summary>
    /// How long clients let the wheel turn. Its light goes on to the last cell, once round and to the new one, and stays on each a
    /// little longer than on the one before, and until the next frame, which a slow computer takes its time for. It sets out late
    /// when the news of the roll does.
    /// </summary>
    static double SecondsToTurn(int from, int to)
    {
        const double Pace = 2.5, Frame = 0.05, LateStart = 2;
        int cells = prizes.Length, end = 4 * cells - from + 1;
        return LateStart
            + Enumerable.Range(from, 2 * cells + to - from + 1).Sum(step => Frame + Pace * (step / cells + 1) / (end - step));
    }

    static Props Describe(WheelStanding wheel)
    {
        var state = new Props { ["wheelOfFateCurrentPos"] = wheel.Position, ["wheelOfFateTotalRolls"] = wheel.Rolls };
        for (int chest = 0; chest < chests.Length; chest++)
            state[$"wheelOfFate{chest}Chest"] = wheel.OpenedChests.Contains(chest);
        for (int cell = 0; cell < prizes.Length; cell++)
            (state[$"wheelOfFate{cell}Reward"], state[$"wheelOfFate{cell}Count"]) = prizes[cell];
        return state;
    }

    void Answer(Player player, Props request)
    {
        WheelStanding wheel = player.Saved<WheelStanding>();
        if (request.Int("action") == RollAction)
            Roll(player, wheel, request.Int("index"));
        else if (request.Int("action") == ClaimAction)
            Open(player, wheel, request.Int("index"));
        player.Send("wheel_of_fate_update", Describe(wheel));
    }

    void Roll(Player player, WheelStanding wheel, int times)
    {
        if (times is not (1 or 5) || Owned(player).CountOf(Ticket) < times)
        {
            player.Refuse("You do not have enough tickets.");
            return;
        }

        // The client spins only to a cell that it does not show already.
        int[] cells = [.. Enumerable.Range(0, prizes.Length).Where(cell => cell != wheel.Position)];
        World.Random.Shuffle(cells);
        double seconds = SecondsToTurn(wheel.Position, cells[times - 1]);
        if (!Award(player, [.. cells[..times].Select(cell => prizes[cell])], price: (Ticket, times), seconds))
            return;
        wheel.Position = cells[times - 1];
        wheel.Rolls += times;
    }

    void Open(Player player, WheelStanding wheel, int chest)
    {
        bool isReached = chest >= 0 && chest < chests.Length && wheel.Rolls >= chestTargets[chest];
        if (!isReached || wheel.OpenedChests.Contains(chest))
            player.Refuse("That chest cannot be opened now.");
        else if (Award(player, [chests[chest]]))
            wheel.OpenedChests.Add(chest);
    }
}
