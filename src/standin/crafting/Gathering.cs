namespace Vorlesk.StandIn;

/// <summary>Harvesting resource nodes, which grow back, and skinning the beasts that have been looted.</summary>
public sealed class Gathering : ItemFeature
{
    public const double RegrowSeconds = 30;

    const float HarvestSeconds = 3, SkinSeconds = 2;
    const double SecondsToTake = 60;
    const int Experience = 10;
    const string Skinnable = "skinnableLevel";

    // In metres. Clients are told the first; the leeway is for the steps that the stand-in hears of late.
    const float Reach = 4, Leeway = 2;

    readonly Deposit[] deposits = Deposits.OfValley();
    readonly List<Carcass> carcasses = [];

    /// <summary>A player is skinning the body, or has just done so and has yet to take all that it gives.</summary>
    public bool IsHarvested(WorldObject body) => carcasses.Find(carcass => carcass.Body == body) is { } carcass
        && (IsWorkedOn(carcass.Id) || (carcass.Skinner is not null && World.Now < carcass.SkinnedAt + SecondsToTake));

    protected internal override void SetUp()
    {
        OnExtension("crafting.HARVEST_RESOURCE", (player, request) => Harvest(player, request.Int("resourceID")));
        OnExtension("crafting.GATHER_RESOURCE", (player, request) =>
            Gather(player, request.Int("resourceID"), request.Int("itemID")));
        World.Feature<Creatures>().Killed.Add(kill =>
        {
            if (kill.Victim.Properties.String("species", "") == "Beast")
                carcasses.Add(new(kill.Victim));
        });
    }

    protected internal override void OnSceneEntered(Player player)
    {
        if (player.Scene == WorldScene.Valley)
            Array.ForEach(deposits, deposit => Describe(deposit, player));
    }

    protected internal override void OnTick(float seconds)
    {
        foreach (Carcass carcass in carcasses.ToList())
        {
            WorldObject body = carcass.Body;
            bool isGone = World.Find(body.Oid) is null || !body.IsDead;

            // Clients close the list of a node when the player walks off, but not that of a body.
            if (carcass.Skinner is { } skinner && (isGone || !skinner.IsWithin(Reach + Leeway, body)))
            {
                SendDrops(skinner, carcass.Id, []);
                carcass.Skinner = null;
            }

            if (isGone)
                Bury(carcass);
            else if (!carcass.IsOffered && !body.Is("lootable"))
                Offer(carcass);
        }
    }

    static void Describe(Deposit deposit, Player player) => player.Send("resource_state", new()
    {
        ["nodeID"] = deposit.Id,
        ["active"] = deposit.IsThere,
        ["dist"] = (int)(Reach * 1000),
        ["set"] = deposit.Setting,
        ["cool"] = 2000,
        ["del"] = 400,
        ["ac"] = "NodeReturns",
        ["dc"] = deposit.Kind.Goes,
    });

    static void SendDrops(Player player, int node, List<(int Item, int Count)> drops) =>
        player.Send("resource_drops", new Props { ["resourceNode"] = node }.SetList("numDrops", drops, (props, i, drop) =>
        {
            props[$"drop{i}"] = drop.Item;
            props[$"dropCount{i}"] = drop.Count;
        }));

    /// <summary>A click on what can be attacked attacks it, also when it is dead.</summary>
    static void Offer(Carcass carcass)
    {
        carcass.IsOffered = true;
        carcass.Body.Set(new Props { [Skinnable] = 1, [Stats.Attackable] = false });
    }

    static bool CanReach(Player player, WorldScene scene, Vector3 place, float reach) =>
        player.IsDead ? player.RefuseWithCode("ErrorDead")
        : player.IsWithin(reach, scene, place) || player.RefuseWithCode("TooFarAway");

    /// <summary>The same creature comes back to life later.</summary>
    void Bury(Carcass carcass)
    {
        carcasses.Remove(carcass);
        carcass.Body.Properties.Remove(Skinnable);
        carcass.Body.Properties[Stats.Attackable] = true;
    }

    Deposit? DepositOf(int id) => Array.Find(deposits, deposit => deposit.Id == id && deposit.IsThere);

    Carcass? CarcassOf(int id) =>
        carcasses.Find(carcass => carcass.Id == id && carcass.Body.Properties.GetValueOrDefault(Skinnable) is not null);

    bool IsWorkedOn(int node) => World.Players.Exists(player => Labour.JobOf(player)?.Node == node);

    void Harvest(Player player, int id)
    {
        // Whoever clicks once more on what they are working on wants nothing else.
        if (Labour.JobOf(player)?.Node == id)
            return;
        if (Labour.IsBusy(player))
            player.Refuse("You are busy");
        else if (IsWorkedOn(id))
            player.RefuseWithCode("ResourceNodeBusy");
        else if (DepositOf(id) is { } deposit && CanReach(player, WorldScene.Valley, deposit.Position, Reach))
            Work(player, deposit);
        else if (CarcassOf(id) is { } carcass && CanReach(player, carcass.Body.Scene, carcass.Body.Position, Reach + Leeway))
            Skin(player, carcass);
    }

    void Work(Player player, Deposit deposit)
    {
        (int skill, int level) = deposit.Kind.Skill;
        if (Training.LevelIn(player, skill) < level)
            player.RefuseWithCode("SkillLevelTooLow", skill, $"{level}");
        else if (deposit.Drops.Count > 0)
            SendDrops(player, deposit.Id, deposit.Drops);
        else
            Begin(player, deposit.Id, HarvestSeconds, deposit.Kind.Work, Yield);

        void Yield()
        {
            deposit.Drops.AddRange(deposit.Kind.Yields[deposit.Setting]);
            World.Feature<Training>().Practise(player, skill, Experience);
            SendDrops(player, deposit.Id, deposit.Drops);
        }
    }

    void Skin(Player player, Carcass carcass) => Begin(player, carcass.Id, SkinSeconds, "Picking", () =>
    {
        carcass.Skinner = player;
        carcass.SkinnedAt = World.Now;
        SendDrops(player, carcass.Id, carcass.Drops);
    });

    void Begin(Player player, int node, float seconds, string effect, Action finished)
    {
        Combat.Report("CastingStarted", player, player, (int)(seconds * 1000));
        player.Send("start_harvest_task");
        var job = new Job(seconds, effect, finished, () => player.Send("harvest_task_interrupted")) { Node = node };
        World.Feature<Labour>().Begin(player, job);
    }

    void Gather(Player player, int id, int item)
    {
        if (DepositOf(id) is { } deposit && CanReach(player, WorldScene.Valley, deposit.Position, Reach + Leeway))
        {
            if (TakeLast(player, id, deposit.Drops, item))
                UseUp(deposit);
        }
        else if (CarcassOf(id) is { } carcass && carcass.Skinner == player && TakeLast(player, id, carcass.Drops, item))
        {
            carcass.Skinner = null;
            carcass.Body.Set(Skinnable, null);
        }
    }

    /// <summary>Hands a drop over if there is room for it. True when that was the last one.</summary>
    bool TakeLast(Player player, int node, List<(int Item, int Count)> drops, int item)
    {
        int taken = drops.RemoveAll(drop =>
            drop.Item == item && World.Feature<BodyLoot>().Hand(player, new(item) { Count = drop.Count }));
        SendDrops(player, node, drops);
        return taken > 0 && drops.Count == 0;
    }

    void UseUp(Deposit deposit)
    {
        Announce(deposit, isThere: false);
        World.After(RegrowSeconds, () =>
        {
            deposit.Setting = (deposit.Setting + 1) % deposit.Kind.Yields.Length;
            Announce(deposit, isThere: true);
        });
    }

    void Announce(Deposit deposit, bool isThere)
    {
        deposit.IsThere = isThere;
        foreach (Player viewer in World.PlayersIn(WorldScene.Valley))
            Describe(deposit, viewer);
    }

    sealed class Carcass(WorldObject body)
    {
        public WorldObject Body => body;

        /// <summary>What clients call it in a harvest.</summary>
        public int Id => unchecked(-(int)body.Oid);

        public bool IsOffered { get; set; }

        /// <summary>Who has its list open.</summary>
        public Player? Skinner { get; set; }

        public double SkinnedAt { get; set; }

        public List<(int Item, int Count)> Drops { get; } = [(ItemIds.Pelt, 2), (ItemIds.Meat, 1)];
    }
}
