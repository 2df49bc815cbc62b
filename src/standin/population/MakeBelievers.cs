/*
 * Builds characters that look like players and dresses them through the same equipment and
 * progression features that give looks and stats. Person sets identity, level and class; Dress
 * fills the Outfit and derives properties from it; Add then hands the traveller to the population.
 * The Outfit stays with the traveller, so a later change of weapon edits it and describes the
 * whole again.
 */
using static Vorlesk.StandIn.EquipmentSlots;
using static Vorlesk.StandIn.ItemIds;

namespace Vorlesk.StandIn;

/// <summary>The people who pose as other players, with all that inspecting them shows.</summary>
public sealed class MakeBelievers : Feature
{
    public const string GuildName = "Wardens of the Gate";
    public const double SecondsBetweenWeapons = 20;

    /// <summary>Long enough to be clicked on.</summary>
    const float LongRest = 25;

    /// <summary>The races, under their identifiers.</summary>
    enum Folk
    {
        /// <summary>
        /// These names are also part of model and portrait names, such as
        /// Characters/Human_Male_Assassin, so renaming one changes those strings. The number
        /// becomes the race property.
        /// </summary>
        Human = 22,
        Beast = 143,
        Undead = 448,
        Elf = 454,
    }

    /// <summary>
    /// Neither dressed nor added to the population, so it has only the properties that Person sets.
    /// </summary>
    public static Traveller Absentee() => Person("Osric", Folk.Human, "Male", "Assassin", level: 6, Vector3.Zero, Vector3.Zero);

    /// <summary>One who only sits at a shop, and takes no part in anything else.</summary>
    public WorldObject Shopkeeper(string name)
    {
        // This traveller is never added to the population. It exists to have its looks and stats
        // worked out, which the plain object then takes over.
        Traveller looks = Person(name, Folk.Human, "Female", "Hunter", level: 7, Vector3.Zero, Vector3.Zero);
        Dress(looks, ("Chest", new(Jerkin)), ("Legs", new(Trousers)), ("Feet", new(Boots)));
        return new(name, looks.Model) { Type = looks.Type, Properties = looks.Properties };
    }

    /// <summary>Puts the four who are online into the valley.</summary>
    public void Arrive()
    {
        Traveller brannoch = Person("Brannoch", Folk.Human, "Male", "Warrior", level: 8,
            At(-3, 6), At(-6, 0), At(-3, -5), At(4, -5), At(6, 0), At(3, 6));
        // Set before Add, so that the guild is there when he joins the population.
        brannoch.Properties["guildName"] = GuildName;
        var heirloom = new Item(Cuirass) { EnchantLevel = 3, Gems = [Ruby], Bonuses = { [Stats.HealthMax] = 40 } };
        Add(brannoch, (MainHand, new(IronSword)), (OffHand, new(KnightShield)), ("Chest", heirloom), ("Hands", new(Gauntlets)),
            ("Legs", new(Greaves)), ("Feet", new(Sabatons)));
        // Comes after Add, because ChangeWeapon reads the main hand that Add fills.
        World.Every(SecondsBetweenWeapons, () => ChangeWeapon(brannoch));

        // The points out to 42, -4 are listed again in reverse, so she rides back along the same
        // path instead of cutting across.
        Traveller ilsevet = Person("Ilsevet", Folk.Elf, "Female", "Hunter", level: 8,
            At(13, 0), At(20, -1), At(30, -5), At(42, -4), At(30, -5), At(20, -1));
        ilsevet.Properties["mount"] = Mounts.Horse;
        Add(ilsevet, (MainHand, new(Longbow)), ("Chest", new(Jerkin)), ("Legs", new(Trousers)), ("Feet", new(Windwalkers)),
            ("Main Earring", new(Earring)));

        Traveller morwick = Person("Morwick", Folk.Undead, "Male", "Wizard", level: 11, At(1.4f, 10), At(0.8f, 17));
        morwick.RestSeconds = LongRest;
        Add(morwick, (MainHand, new(EmberStaff)), ("Head", new(Hat)), ("Chest", new(Robe)), ("Main Ring", new(SapphireRing)));

        Traveller tashka = Person("Tashka", Folk.Beast, "Female", "Shaman", level: 5, At(10, 0.4f), At(18, -0.6f));
        tashka.RestSeconds = LongRest;
        Add(tashka, (MainHand, new(Staff)), ("Chest", new(Tunic)), ("Back", new(Cloak)), ("Feet", new(Boots)));
    }

    static Vector3 At(float x, float z) => new(x, 0, z);

    /// <summary>
    /// The calling must be the name of exactly one combat class, or Single throws. Race, gender and
    /// calling together also make the model's name, so each combination used needs a model of that
    /// name.
    /// </summary>
    static Traveller Person(string name, Folk race, string gender, string calling, int level, params Vector3[] circuit) =>
        new(name, $"Characters/{race}_{gender}_{calling}", circuit)
        {
            Properties =
            {
                ["model"] = $"Characters/{race}_{gender}_{calling}",
                [Stats.Level] = level,
                ["race"] = (int)race,
                ["aspect"] = CombatClass.All.Single(known => known.Name == calling).Aspect,
                ["gender"] = gender,
                ["genderId"] = gender == "Male" ? 1 : 2,
                ["portrait"] = $"{race}_{gender}_{calling}_1",
            },
        };

    void Add(Traveller traveller, params (string Slot, Item Item)[] gear)
    {
        // Dressing comes first, so the traveller joins with its looks, stats and full vitals
        // already set.
        Dress(traveller, gear);
        World.Feature<Population>().Add(traveller);
    }

    void Dress(Traveller traveller, params (string Slot, Item Item)[] gear)
    {
        Dictionary<string, Item> worn = traveller.State<Outfit>().Worn;
        // A slot named twice keeps the last item, and slots not named keep what they had.
        foreach ((string slot, Item item) in gear)
            worn[slot] = item;
        traveller.Properties.SetAll(Describe(traveller));
        // Health and mana are filled from the maxima, so this must follow the line that sets the
        // derived stats. ChangeWeapon has no such step.
        traveller.Properties[Stats.Health] = traveller.Stat(Stats.HealthMax);
        traveller.Properties[Stats.Mana] = traveller.Stat(Stats.ManaMax);
    }

    void ChangeWeapon(Traveller fighter)
    {
        Dictionary<string, Item> worn = fighter.State<Outfit>().Worn;
        // Anything but the iron sword becomes the iron sword. Brannoch starts with it, so the
        // first change gives him the axe and the second the sword again. The weapon is a new plain
        // item, so an enchantment or gems on the old one would be lost.
        worn[MainHand] = new(worn[MainHand].Template == IronSword ? Axe : IronSword);
        fighter.Change(Describe(fighter));
    }

    /// <summary>
    /// Reads the outfit and changes nothing itself; the callers apply the result. Item stats go
    /// through Derive with the traveller, and what comes out is merged into the looks.
    /// </summary>
    Props Describe(Traveller traveller)
    {
        Dictionary<string, Item> worn = traveller.State<Outfit>().Worn;
        Equipment equipment = World.Feature<Equipment>();
        var stats = World.Feature<Progression>().Derive(traveller, equipment.Stats(worn.Values));
        return equipment.Looks(worn).SetAll(stats);
    }

    sealed class Outfit
    {
        /// <summary>
        /// Keyed by slot name, one item to a slot.
        /// </summary>
        public Dictionary<string, Item> Worn { get; } = [];
    }
}
