/*
 * Holds the player's VIP state, which the badge and the window read through Instance. GetVipStatus
 * and GetAllVips return nothing and only send requests; the answers arrive as server messages.
 * HandleStatus then replaces the status and HandleTable the table, and each dispatches its event
 * so that the views redraw. Both also write GetUseTime. Leaving the world clears the status and
 * its end time, while the table and the bonus names stay.
 */
namespace Zuvan;

/// <summary>The player's VIP status, and the table of all levels.</summary>
public sealed class ZuvanVip : Component
{
    readonly List<string> bonusesNames = [];
    Dictionary<int, Vip> vips = [];
    Status status = new();

    public static ZuvanVip? Instance => Singleton<ZuvanVip>.Instance;

    /// <summary>By level.</summary>
    public IReadOnlyDictionary<int, Vip> GetVips => vips;

    /// <summary>Every bonus that any table has named.</summary>
    public IReadOnlyList<string> GetBonuseNames => bonusesNames;

    /// <summary>Those in force.</summary>
    public IReadOnlyList<Bonus> GetBonuses => status.Bonuses;

    public int GetLevel => status.Level;

    public string GetName => status.Name;

    public string GetDescription => status.Description;

    public long GetPoints => status.Points;

    public long GetMaxPoints => status.MaxPoints;

    /// <summary>The seconds that were left when the status came; 0 for a level without a limit.</summary>
    public long GetTime => status.Seconds;

    /// <summary>The game time at which a timed level runs out.</summary>
    public float GetTimeElapsed { get; private set; }

    public bool GetUseTime { get; private set; }

    public void GetVipStatus() => NetworkAPI.SendForPlayer("zv.GET_VIP");

    public void GetAllVips() => NetworkAPI.SendForPlayer("zv.GET_ALL_VIP");

    protected override void OnStart()
    {
        // Only the instance that wins the claim listens, so a second one handles no messages.
        if (!Singleton<ZuvanVip>.Claim(this))
            return;
        this.ListenToServer("zv.VIP_UPDATE", HandleStatus);
        this.ListenToServer("zv.ALL_VIP_UPDATE", HandleTable);
        this.ListenForLeavingWorld(Forget);
    }

    static Vip ReadLevel(Props props, MessageRow row) => new()
    {
        level = row.Int("lev"),
        name = row.String("name"),
        desc = row.String("desc"),
        bonuses = new(props.List<string>(row.Key("bNum"), $"b{row.Index}_")
            .Select(Bonus.Parse).Select(bonus => KeyValuePair.Create(bonus.name, bonus))),
    };

    void HandleStatus(Props props)
    {
        bool usesTime = props.Bool("vut");
        status = new()
        {
            Level = props.Int("lev"),
            Points = props.Long("points"),
            MaxPoints = props.Long("mpoints"),
            Seconds = props.Long("time") / 1000,
            Name = props.String("name"),
            Description = props.String("desc"),
            Bonuses = props.List<string>("bNum", "b").ConvertAll(Bonus.Parse),
        };
        // A "time" of 90500 becomes 90 by whole division, and the level ends 90 seconds from now.
        // Below 1 the earlier end time stays, which is why readers test GetTime for 0 first.
        if (status.Seconds >= 1)
            GetTimeElapsed = Clock.Now + status.Seconds;
        GetUseTime = usesTime;
        ZuvanEventSystem.DispatchEvent(ClientEvents.VipUpdate);
    }

    void HandleTable(Props props)
    {
        bool usesTime = props.Bool("vut");
        List<Vip> levels = props.Rows("levNum", "*#").ConvertAll(row => ReadLevel(props, row));
        // The rows are all read before vips changes. A row that throws, or two rows of one level,
        // which ToDictionary refuses, leaves the earlier table standing.
        vips = levels.ToDictionary(vip => vip.level);
        // Except drops known names and repeats: with A and B known, levels that name B, C and C
        // add only C. The result is complete before AddRange changes the list that Except reads.
        bonusesNames.AddRange([.. levels.SelectMany(vip => vip.bonuses.Keys).Except(bonusesNames)]);
        GetUseTime = usesTime;
        ZuvanEventSystem.DispatchEvent(ClientEvents.VipsUpdate);
    }

    void Forget()
    {
        status = new();
        // This lies outside Status, so replacing the status does not reset it.
        GetTimeElapsed = 0;
    }

    /// <summary>
    /// Init-only, so a new message replaces the status whole; the defaults describe a player whose
    /// status has not come.
    /// </summary>
    sealed record Status
    {
        public int Level { get; init; }
        public long Points { get; init; }
        public long MaxPoints { get; init; }
        public long Seconds { get; init; }
        public string Name { get; init; } = "";
        public string Description { get; init; } = "";
        public IReadOnlyList<Bonus> Bonuses { get; init; } = [];
    }
}
