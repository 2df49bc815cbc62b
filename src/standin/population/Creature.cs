namespace Vorlesk.StandIn;

public enum CreatureKind
{
    Villager,
    Wolf,
    Boar,
    Bandit,
}

/// <summary>Someone whom the server plays. It stands at home unless it is given a range or a round.</summary>
public sealed class Creature : WorldObject
{
    /// <summary>Ends the property that names what a slot shows.</summary>
    const string DisplaySuffix = "DisplayID";

    Creature(CreatureKind kind, string name, string model, Vector3 home, int level, int reaction)
        : base(name, model)
    {
        Home = home;
        Position = home;
        (int hide, int critical) = kind switch
        {
            CreatureKind.Boar => (155, 20),
            CreatureKind.Wolf => (145, 20),
            _ => (105, 35),
        };
        Properties = new Props
        {
            ["displayName"] = name,
            ["mobType"] = 0,
            ["defence"] = hide,
            ["magical_defence"] = hide / 2,
            ["critical_hit_percentage"] = critical,
            ["reaction"] = reaction,
            ["attackable"] = kind != CreatureKind.Villager,
            ["targetType"] = kind == CreatureKind.Villager ? 1 : -1,
            ["species"] = kind is CreatureKind.Wolf or CreatureKind.Boar ? "Beast" : "Humanoid",
            ["deadstate"] = false,
            ["stealth"] = 0,
        };
        OfLevel(level);
    }

    /// <summary>Another of the same name, looks and properties, which stands still.</summary>
    public Creature(Creature kind, Vector3 home)
        : base(kind.Name, kind.Model)
    {
        Position = Home = home;
        Properties = new(kind.Properties);
    }

    public Vector3 Home { get; }

    /// <summary>How far from home it strays.</summary>
    public float Range { get; private set; }

    /// <summary>The points that it walks through, over and over, on its way back home.</summary>
    public IReadOnlyList<Vector3> Round { get; private set; } = [];

    /// <summary>Another feature has taken it over, as for a fight.</summary>
    public bool IsBusy { get; set; }

    /// <summary>A player is talking to it, so it stands still.</summary>
    public bool IsTalking { get; set; }

    internal bool IsAtLeisure => !IsBusy && !IsTalking
        && !IsWalking && !Properties.Bool("deadstate", false) && !Properties.Bool("combatstate", false);

    public static Creature Wolf(Vector3 home) =>
        new(CreatureKind.Wolf, "Grey Wolf", "Creatures/Wolf", home, level: 2, reaction: -1);

    public static Creature Boar(Vector3 home) =>
        new(CreatureKind.Boar, "Wild Boar", "Creatures/Boar", home, level: 1, reaction: 0);

    /// <summary>A tame one, which cannot be attacked.</summary>
    public static Creature Hog(string name, Vector3 home) =>
        new(CreatureKind.Villager, name, "Creatures/Hog", home, level: 1, reaction: 1) { Properties = { ["species"] = "Beast" } };

    public static Creature Bandit(Vector3 home) =>
        new(CreatureKind.Bandit, "Bandit", "Creatures/Bandit", home, level: 4, reaction: -1);

    /// <param name="trade">Stands under the name.</param>
    /// <param name="looks">The model, if not the trade's: Farmer, Merchant, Smith, Banker, Elder, Herbalist or Guard.</param>
    public static Creature Villager(string name, string trade, Vector3 home, string? looks = null)
    {
        looks ??= trade;
        var villager = new Creature(CreatureKind.Villager, name, $"Villagers/{looks}", home, level: 5, reaction: 1)
        {
            Properties = { ["subTitle"] = trade, ["gender"] = looks is "Merchant" or "Herbalist" ? "Female" : "Male" },
        };

        // Only what is true: a prompt goes by which properties are there, whatever their values.
        villager.Properties.SetAll(trade switch
        {
            "Smith" => new Props { ["blacksmith"] = true, ["dialogue_available"] = 1 },
            "Banker" => new() { ["bankteller"] = true },
            "Merchant" => new() { ["itemstosell"] = true, ["dialogue_available"] = 1 },
            "Herbalist" => new() { ["medic"] = true, ["dialogue_available"] = 1 },
            _ => new() { ["dialogue_available"] = 1 },
        });
        return villager;
    }

    /// <summary>Unlike a villager's, its clothes are display properties: see <see cref="Wearing"/>.</summary>
    public static Creature Sentinel(string name, Vector3 home) => OfTheWatch(name, "Sentinel", "Characters/Sentinel", home);

    public static Creature Captain(string name, Vector3 home)
    {
        Creature captain = OfTheWatch(name, "Captain", "Characters/SentinelCaptain", home);
        captain.Properties["TorsoModel"] = "Sentinel";
        return captain;
    }

    public Creature Wearing(string slot, string display) =>
        Do(() => Properties[slot + DisplaySuffix] = $"Assets/Resources/Equipment/{display}.prefab");

    public Creature Roaming(float range) => Do(() => Range = range);

    public Creature Walking(params Vector3[] round) => Do(() => Round = round);

    public Creature Facing(float yaw) => Do(() => Rotation = Quaternion.Euler(0, yaw, 0));

    /// <summary>Attacks a player who comes near, without waiting to be struck.</summary>
    public Creature Aggressive() => Do(() => Properties["aggressive"] = true);

    /// <summary>Gives it the same identifier at every start, for a client that remembers it.</summary>
    public Creature KnownAs(long oid) => Do(() => Oid = oid);

    public Creature OfLevel(int level) => Do(() =>
    {
        Properties[Stats.Level] = level;
        Properties[Stats.Health] = Properties[Stats.HealthMax] = Creatures.HealthAt(level);
    });

    public Creature Returning(int afterSeconds) => Do(() => State<Rebirth>().AbsenceSeconds = afterSeconds);

    public Creature In(WorldScene scene) => Do(() => Scene = scene);

    static Creature OfTheWatch(string name, string rank, string model, Vector3 home)
    {
        var watcher = new Creature(CreatureKind.Villager, name, model, home, level: 10, reaction: 1);
        watcher.Properties["subTitle"] = rank;
        watcher.Properties["gender"] = "Male";
        watcher.Properties["dialogue_available"] = 1;
        foreach (string slot in EquipmentSlots.Names)
            watcher.Properties[slot + DisplaySuffix] = "";
        return watcher;
    }

    Creature Do(Action change)
    {
        change();
        return this;
    }
}
