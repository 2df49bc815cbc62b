namespace Vorlesk.StandIn;

/// <summary>Keeps what each character has put on its action bars.</summary>
public sealed class ActionBars : Feature
{
    public const int Bars = 2, SlotsPerBar = 10;

    // After the bags: a client clears the slot of any item that it does not see in them.
    public override int Order => 20;

    /// <summary>The action is "a" and an ability, "i" and an item template, or empty.</summary>
    public void Put(Player player, int bar, int slot, string action)
    {
        Slots(player)[IndexOf(bar, slot)] = action;
        Send(player);
    }

    protected internal override void SetUp() => OnExtension("combat.UPDATE_ACTIONBAR", Update);

    protected internal override void OnEntered(Player player) => Send(player);

    static int IndexOf(int bar, int slot) => bar is >= 0 and < Bars && slot is >= 0 and < SlotsPerBar
        ? bar * SlotsPerBar + slot
        : throw new ArgumentOutOfRangeException(nameof(slot), $"Action bar {bar} has no slot {slot}.");

    static string[] StartingSlots(Player player)
    {
        string[] slots = [.. Enumerable.Repeat("", Bars * SlotsPerBar)];
        foreach ((int slot, int ability) in CombatClass.Of(player).Abilities.Index())
            slots[slot] = $"a{ability}";
        return slots;
    }

    static string[] Slots(Player player) => player.Saved<BarLayout>().Slots ??= StartingSlots(player);

    void Update(Player player, Props request)
    {
        (int bar, int slot) = (request.Int("bar"), request.Int("slot"));
        string[] slots = Slots(player);

        // Moving onto a full slot swaps the two.
        if (request.Bool("movingSlot"))
            slots[IndexOf(request.Int("sourceBar"), request.Int("sourceSlot"))] = slots[IndexOf(bar, slot)];
        Put(player, bar, slot, request.String("action"));
    }

    static void Send(Player player)
    {
        var message = new Props { ["numBars"] = Bars };
        foreach ((int bar, string[] slots) in Slots(player).Chunk(SlotsPerBar).Index())
            message.SetList($"barActionCount{bar}", $"bar{bar}action", slots);
        player.Send("actions", message);
    }

    sealed class BarLayout
    {
        public string[]? Slots { get; set; }
    }
}
