/*
 * Gives each player at most one pet, kept in their Kennel from Summon to Dismiss. Creatures does
 * the fighting: orders, Defend and the pet's own hunting only give it a foe or call it off.
 * Whenever it has none, Tend, which runs on a timer for every player, lets it recover, hunt or
 * come to heel. Tend also reports its health, and dismisses it when its master changes scene. A
 * pet must be enlisted with Creatures for as long as it is in the Kennel, since SetOn and FindPrey
 * look up its mind there.
 */
namespace Vorlesk.StandIn;

/// <summary>The wolf that a player can call, and the orders that it takes.</summary>
public sealed class Pets : CombatFeature
{
    const string Model = "Creatures/Wolf";
    const double ThinkSeconds = 0.3, BodySeconds = 3;
    const float RunSpeed = 6, WalkSpeed = 2.5f, HeelDistance = 3, LostDistance = 40, HuntRange = 10;

    /// <summary>Beside its master and a little behind.</summary>
    static readonly Vector3 heel = new(1.5f, 0, -0.8f);

    public static bool IsPet(WorldObject body) => body is Pet;

    public static bool IsPassive(WorldObject body) => body is Pet { Stance: "passive" };

    /// <summary>Anyone but a pet is their own master.</summary>
    public static WorldObject MasterOf(WorldObject body) => (body as Pet)?.Master ?? body;

    public static WorldObject? PetOf(Player player) => player.State<Kennel>().Pet;

    public void Summon(Player player, string name = "Tame Wolf", string model = Model)
    {
        // The old pet goes first, or it would stay in the world with nobody to dismiss it.
        Dismiss(player);
        var pet = new Pet(player, name, model)
        {
            Scene = player.Scene,
            Position = Heel(player),
            Rotation = player.Rotation,
            Properties =
            {
                ["pet"] = true,
                ["petOwner"] = OID.fromLong(player.Oid),
                ["subTitle"] = $"{player.Name}'s pet",
                ["species"] = "Beast",
                ["reaction"] = 1,
                ["targetType"] = 1,
            },
        };
        // These must be set before Enlist, which only fills in what is missing: the pet keeps its
        // own attack and gets the critical chance and the flags from there.
        pet.Properties.SetAll(StatsAt(player.Stat(Stats.Level)));
        Creatures.Enlist(pet);
        player.State<Kennel>().Pet = World.Spawn(pet);

        // The bar reads "aP" when it hears of "hasPet".
        player.Set("aP", OID.fromLong(pet.Oid));
        player.Set("hasPet", true);
    }

    public void Dismiss(Player player)
    {
        if (player.State<Kennel>().Pet is not { } pet)
            return;
        // Emptied first, so that from here on no order, tending or second dismissal reaches this
        // pet.
        player.State<Kennel>().Pet = null;
        player.Set("hasPet", false);
        Auras.Clear(pet);
        Creatures.Forget(pet);
        // A dead pet's body lies for three seconds; a living one goes without that wait.
        World.After(pet.IsDead ? BodySeconds : 0, () => World.Remove(pet));
    }

    /// <summary>A pet joins its master's fights, unless it is told not to.</summary>
    internal void Defend(WorldObject master, WorldObject foe)
    {
        // Provoke leaves a passive pet alone, and one that is already fighting keeps its foe.
        if (master is Player player && PetOf(player) is { } pet && Combat.CanHarm(pet, foe))
            Creatures.Provoke(pet, foe);
    }

    /// <summary>
    /// The cast holds because Creatures calls this only after IsPet. The master may call a new pet
    /// at once, while the old body still lies there.
    /// </summary>
    internal void OnKilled(WorldObject pet) => Dismiss(((Pet)pet).Master);

    protected internal override void SetUp()
    {
        OnCommand("/petCommand", Command);
        World.Every(ThinkSeconds, () => World.Players.ForEach(Tend));
        // The new stats include full health, so a rise in level also heals: from level 1 to 2, the
        // maximum goes from 45 to 60 and health with it.
        Progression.LevelGained.Add(player => PetOf(player)?.Change(StatsAt(player.Stat(Stats.Level))));
    }

    protected internal override void OnJoining(Player player) => player.Properties["hasPet"] = false;

    protected internal override void OnLeaving(Player player) => Dismiss(player);

    /// <summary>Of a pet in full health. It rises with its master.</summary>
    static Props StatsAt(int level)
    {
        int health = Creatures.HealthAt(level);
        return new()
        {
            [Stats.Level] = level,
            [Stats.HealthMax] = health,
            [Stats.Health] = health,
            [$"{Stats.Attack}_min"] = 12 + 3 * level,
            [$"{Stats.Attack}_max"] = 20 + 4 * level,
        };
    }

    /// <summary>Or where its master stands, if a wall is there.</summary>
    Vector3 Heel(Player player) =>
        player.Position + player.Rotation * heel is var place && World.Ways.IsClear(player.Scene, player.Position, place)
            ? place
            : player.Position;

    void Command(Player player, Command command)
    {
        if (player.State<Kennel>().Pet is not { } pet)
            return;
        switch (command.Text)
        {
            case "passive" or "defensive" or "aggressive":
                pet.Stance = command.Text;
                // The other two stances leave a running fight alone.
                if (IsPassive(pet))
                    Creatures.CallOff(pet);
                break;
            case "stay" or "follow":
                pet.Follows = command.Text == "follow";
                Creatures.CallOff(pet);
                // CallOff returns early for a pet without a foe, so one that is only walking to
                // its master must be stopped here. "follow" ends a fight too, and the next Tend
                // brings the pet along.
                pet.Stop();
                break;
            case "attack" when World.Find(command.Target) is { } foe && Combat.CanHarm(pet, foe):
                // Unlike Provoke, this changes the foe in the middle of a fight and works for a
                // passive pet as well.
                Creatures.SetOn(pet, foe);
                break;
            // Reached only when the case above finds no target, or none that the pet can harm.
            case "attack":
                player.Decline("Your pet has no target to attack");
                break;
            case "despawn":
                Dismiss(player);
                break;
        }
    }

    void Tend(Player player)
    {
        if (player.State<Kennel>().Pet is not { } pet)
            return;
        if (pet.Scene != player.Scene)
        {
            Dismiss(player);
            return;
        }

        if (Creatures.FoeOf(pet) is null)
            Idle(pet);
        // Health is sent only when it has changed. ReportedHealth starts at 0, so a new pet is
        // reported at its first tending.
        if (pet.ReportedHealth != pet.Stat(Stats.Health))
        {
            pet.ReportedHealth = pet.Stat(Stats.Health);
            player.Send(
                "zv.pet_stats", new() { [Stats.Health] = pet.ReportedHealth, [Stats.HealthMax] = pet.Stat(Stats.HealthMax) });
        }
    }

    void Idle(Pet pet)
    {
        pet.Restore(Stats.Health, Stats.HealthMax, 1);
        float behind = pet.DistanceTo(pet.Master.Position);
        // FindPrey passes over foes it finds no way to, and after a search in vain it returns
        // nobody for a while, so the pet goes on following meanwhile.
        if (pet.Stance == "aggressive" && Creatures.FindPrey(pet, Combat.FoesAround(pet, pet.Position, HuntRange)) is { } prey)
            Creatures.SetOn(pet, prey);
        else if (pet.Follows && behind > HeelDistance)
            ComeToHeel(pet, behind);
    }

    /// <summary>One that is far behind, or shut out, is there at once.</summary>
    void ComeToHeel(Pet pet, float behind)
    {
        Vector3 place = Heel(pet.Master);
        // From 3 to 4.5 away it walks, beyond that it runs, and from 40 on, or without a way, it
        // is placed there directly.
        if (behind < LostDistance && pet.WayTo(place) is { } way)
            pet.Walk(behind > 1.5f * HeelDistance ? RunSpeed : WalkSpeed, way);
        else
            pet.Place(place);
    }

    sealed class Pet(Player master, string name, string model) : WorldObject(name, model)
    {
        public Player Master => master;
        public string Stance { get; set; } = "defensive";
        /// <summary>
        /// Concerns only coming to heel: a pet told to stay still defends its master.
        /// </summary>
        public bool Follows { get; set; } = true;
        public int ReportedHealth { get; set; }
    }

    sealed class Kennel
    {
        public Pet? Pet { get; set; }
    }
}
