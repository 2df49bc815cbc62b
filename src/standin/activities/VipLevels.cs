/*
 * Shows a character's VIP level, points and remaining time, and the table of all levels. OnJoining
 * starts the trial by setting Until, from which SendStatus works out the time left each time it is
 * called. Once that time is up, the status falls back to the level called none, though the saved
 * Level and Points stay as they were.
 */
namespace Vorlesk.StandIn;

/// <summary>A character's VIP standing, as it is saved.</summary>
public sealed class VipPass
{
    /// <summary>
    /// Must match the Number of an entry in VipLevels.levels; any other value is shown as no VIP
    /// level.
    /// </summary>
    public int Level { get; set; } = 2;
    public long Points { get; set; } = 640;

    /// <summary>None until the character first enters the world.</summary>
    public DateTimeOffset? Until { get; set; }
}

/// <summary>Five VIP levels, of which every character has the second for a week. Their bonuses are only shown.</summary>
public sealed class VipLevels : Feature
{
    static readonly TimeSpan trial = TimeSpan.FromDays(7);
    /// <summary>
    /// Stands in for a level when the time has run out or the saved number is unknown, so
    /// SendStatus has no null to handle.
    /// </summary>
    static readonly Level none = new(0, "No VIP level", 0, []);

    /// <summary>
    /// The last level has 0 points to the next, as none follows it.
    /// </summary>
    static readonly Level[] levels =
    [
        new(1, "Bronze", 500, ["Experience|0|2.5", "Health|10|0"]),
        new(2, "Silver", 1000, ["Experience|0|5", "Health|20|0", "Merchant prices|0|-2"]),
        new(3, "Gold", 2500, ["Experience|0|7.5", "Health|30|2", "Merchant prices|0|-4", "Bank slots|7|0"]),
        new(4, "Sapphire", 5000, ["Experience|0|10", "Health|40|4", "Merchant prices|0|-6", "Bank slots|14|0"]),
        new(5, "Amethyst", 0, ["Experience|0|12.5", "Health|50|6", "Merchant prices|0|-10", "Bank slots|21|0"]),
    ];

    public void SendStatus(Player player)
    {
        VipPass pass = player.Saved<VipPass>();
        // A missing Until gives null and so 0, and one that has passed gives a negative span,
        // which is raised to 0. An hour left is sent as 3600000.
        long left = (long)Math.Max((pass.Until - World.WallClock)?.TotalMilliseconds ?? 0, 0);

        // The client counts whole seconds, and takes none for no limit.
        Level level = left < 1000 ? none : Array.Find(levels, each => each.Number == pass.Level) ?? none;
        player.Send("zv.VIP_UPDATE", new Props
        {
            ["lev"] = level.Number,
            ["points"] = pass.Points,
            ["mpoints"] = level.PointsToNext,
            ["time"] = left,
            ["name"] = level.Name,
            ["desc"] = level.Description,
            ["vut"] = true,
        }.SetList("bNum", "b", level.Bonuses));
    }

    protected internal override void SetUp()
    {
        OnExtension("zv.GET_VIP", (player, _) => SendStatus(player));
        OnExtension("zv.GET_ALL_VIP", (player, _) => SendTable(player));
    }

    /// <summary>
    /// Set only while it is null, so joining again does not prolong the trial.
    /// </summary>
    protected internal override void OnJoining(Player player) => player.Saved<VipPass>().Until ??= World.WallClock + trial;

    /// <summary>
    /// The bonuses of each level need keys of their own within one flat map: those of the third
    /// level are counted in bNum2 and prefixed with b2_.
    /// </summary>
    static void SendTable(Player player) =>
        player.Send("zv.ALL_VIP_UPDATE", new Props { ["vut"] = true }.SetList("levNum", levels, (table, i, level) =>
        {
            table[$"lev{i}"] = level.Number;
            table[$"name{i}"] = level.Name;
            table[$"desc{i}"] = level.Description;
            table.SetList($"bNum{i}", $"b{i}_", level.Bonuses);
        }));

    /// <param name="Bonuses">Each is "name|value|percentage".</param>
    sealed record Level(int Number, string Name, long PointsToNext, string[] Bonuses)
    {
        public string Description => $"VIP level {Number}";
    }
}
