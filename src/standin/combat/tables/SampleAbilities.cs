/*
 * Defines the sample abilities as a table of rows, with the numbers and kinds that the rows use.
 * Each row starts in one of the helpers at the end, which fill in what its sort has in common, and
 * a with expression then adds or replaces values. The numbers in AbilityIds tie the rows to the
 * rest: CombatClass lists them for each class, and Training stores the ones a player has been
 * taught.
 */
using static Vorlesk.StandIn.AbilityIds;

namespace Vorlesk.StandIn;

public static class AbilityIds
{
    /// <summary>
    /// Each number must be unique and keep its meaning, since players' saved lessons refer to
    /// abilities by number. They follow no order, so look through all the groups here before
    /// choosing a new one.
    /// </summary>
    public const int Strike = 1, Firebolt = 2, Mend = 3, Might = 4, Guard = 5, Firestorm = 6, PowerShot = 7, Throw = 26;
    public const int Spikes = 9, Barrier = 10, Dodge = 11, Leap = 15, CallWolf = 16, Snare = 17, Cleave = 18, QuickShot = 19;
    public const int Spark = 20, Venom = 21, ArcaneLance = 22, Drink = 23, Regrowth = 25;

    // The client's combo picks among these by the weapon in hand.
    public const int WeaponCombo = 12, HandsCombo = 13, MountCombo = 14, DaggerCombo = 68, MountDaggerCombo = 149;
    /// <summary>
    /// The bow and staff combos are the ones whose rows get a range of 25; the other combos leave
    /// the range as AbilityRow has it.
    /// </summary>
    public const int BowCombo = 77, MountBowCombo = 78, StaffCombo = 127, MountStaffCombo = 128;
}

/// <summary>What an ability does once it is paid for.</summary>
public enum Deed
{
    /// <summary>
    /// No row here names this deed: Melee and Ranged leave Deed unset, while Own and Combo always
    /// give one.
    /// </summary>
    Harm,
    /// <summary>
    /// Centred on the player. Cleave pairs it with the area type PlayerRadius and a radius of 4.
    /// </summary>
    HarmAround,
    /// <summary>
    /// Centred on a chosen place. Firestorm pairs it with the target Location, a radius of 4 and a
    /// marker, and may be aimed up to 20 away.
    /// </summary>
    HarmArea,
    /// <summary>
    /// Power is then a share of health and not of attack: Mend's 0.4 is the two fifths in its
    /// tooltip.
    /// </summary>
    Heal,
    /// <summary>
    /// The effect comes from Leaves, which the Blessing helper fills in, and these rows set no
    /// Power.
    /// </summary>
    Bless,
    /// <summary>
    /// Guard pairs it with IsToggle and sets neither a cost nor a cooldown.
    /// </summary>
    Toggle,
    Summon,
    /// <summary>
    /// The row is kept with the trap, and Traps strikes with it later, so Snare's Power of 2
    /// belongs to the bite and not to the setting.
    /// </summary>
    SetTrap,

    /// <summary>Only its visual, which moves the player.</summary>
    Move,

    /// <summary>Only its visual and its cooldown: the item that uses it does the rest.</summary>
    Item,

    /// <summary>Repeated for as long as the attack key is held.</summary>
    Combo,
}

/// <summary>
/// Rows name a school only where it is not Physical, as with Firebolt or the staff combos.
/// </summary>
public enum School
{
    Physical,
    Fire,
    Lightning,
    Nature,
}

static class SampleAbilities
{
    const int Far = 25;
    const float MissileSpeed = 25;

    /// <summary>
    /// Built once, so every reader shares the same array. What a row sets in its with expression
    /// wins over its helper: Hurl's range of 15 replaces 25, Barrier's visual replaces Buff, and
    /// Brawl's power of 0.4 replaces 0.48. Quick Shot is paid for in ammunition instead of the
    /// usual stat; a Hunter holds 5, and Progression gives back one every two seconds.
    /// </summary>
    public static AbilityRow[] All { get; } =
    [
        Melee(Strike, "Strike", "Slash", "A quick blow with the weapon in hand.") with
        {
            Power = 1.4f, Cost = 4, Cooldown = 1.5f,
        },
        Melee(Venom, "Venom Strike", "Poison", "A poisoned cut. The poison stacks three times.") with
        {
            Power = 0.5f, Cost = 8, Cooldown = 3, Leaves = EffectIds.Poisoned,
        },
        Own(Cleave, "Cleave", "Cleave", "A wide blow that hits every enemy within reach.", Deed.HarmAround, Visuals.Cleave) with
        {
            Power = 0.9f, Cost = 14, Cooldown = 8, Target = "AoE", AreaType = "PlayerRadius", AreaRadius = 4,
        },
        Ranged(Throw, "Hurl", "Throw", "Throws your weapon, which comes back to your hand.", Visuals.ThrowWeapon) with
        {
            Power = 0.6f, Cost = 8, Cooldown = 6, Range = 15, Leaves = EffectIds.Bleeding,
        },
        Ranged(QuickShot, "Quick Shot", "Shot", "Looses one of your readied arrows.", Visuals.Arrow) with
        {
            Power = 1.6f, Cost = 1, CostStat = Stats.Ammo, Cooldown = 1.5f,
        },
        Ranged(PowerShot, "Power Shot", "PowerShot", "Hold to draw further, and let go to shoot.", Visuals.AimedBolt) with
        {
            Power = 0.8f, Cost = 12, Cooldown = 6, PowerUpStages = [0.6f, 1.2f, 2],
        },
        Ranged(Spark, "Spark", "Lightning", "A quick jolt of lightning.", Visuals.Spark) with
        {
            Power = 1.5f, Cost = 5, Cooldown = 1.5f, School = School.Lightning,
        },
        Ranged(Firebolt, "Firebolt", "Firebolt", "Hurls a bolt of fire that sets its target alight.", Visuals.Firebolt) with
        {
            Power = 1.6f, Cost = 12, CastTime = 1.5f, School = School.Fire, Leaves = EffectIds.Burning,
        },
        Ranged(ArcaneLance, "Arcane Lance", "Frostbolt", "Hold to gather power, and let go to hurl it.", Visuals.AimedBolt) with
        {
            Power = 0.8f, Cost = 14, Cooldown = 6, School = School.Lightning, PowerUpStages = [0.6f, 1.2f, 2],
        },
        Ranged(Spikes, "Earth Spikes", "Spikes", "A line of stone spikes runs to the target.", Visuals.Spikes) with
        {
            Power = 1.2f, Cost = 12, Cooldown = 6, Range = 15, School = School.Nature,
        },
        Own(Firestorm, "Firestorm", "Firestorm", "Rains fire on a place of your choice.", Deed.HarmArea, Visuals.Firestorm) with
        {
            Power = 1.2f, Cost = 20, Cooldown = 10, School = School.Fire, Leaves = EffectIds.Burning, Range = 20,
            Target = "Location", AreaType = "LocationRadius", AreaRadius = 4, AreaMarker = "AoeAbilityMarkerPrefab",
        },
        Own(Mend, "Mend", "Heal", "Restores two fifths of your health.", Deed.Heal, Visuals.Heal) with
        {
            Power = 0.4f, Cost = 16, CastTime = 1.2f, Cooldown = 12,
        },
        Blessing(Regrowth, "Regrowth", "Regeneration", "Your wounds close by themselves for a while.", EffectIds.Regrowth),
        Blessing(Might, "Battle Might", "Might", "Raises your attack for half a minute.", EffectIds.Might),
        Blessing(AbilityIds.Barrier, "Barrier", "Barrier", "A shield that takes the next blows for you.", EffectIds.Barrier) with
        {
            Visual = Visuals.Barrier,
        },
        Own(Guard, "Guard Stance", "Guard", "Trades attack for defence while it is on.", Deed.Toggle, Visuals.Buff) with
        {
            IsToggle = true, Leaves = EffectIds.Guard,
        },
        Own(CallWolf, "Call Wolf", "Pet", "Calls a wolf to fight at your side.", Deed.Summon, Visuals.Buff) with
        {
            Cost = 20, CastTime = 1.5f, Cooldown = 15,
        },
        Own(Snare, "Snare", "Trap", "Sets a trap that bites the first enemy to step on it.", Deed.SetTrap, "") with
        {
            Power = 2, Cost = 10, Cooldown = 12, Leaves = EffectIds.Bleeding,
        },
        Own(Leap, "Leap", "Leap", "A long jump forwards.", Deed.Move, Visuals.Leap) with { Cost = 5, Cooldown = 6 },
        Own(Dodge, "Dodge", "Dodge", "Rolls out of harm's way.", Deed.Move, Visuals.Dodge) with
        {
            Cooldown = 2, CooldownType = "Dodge", IsQuick = true,
        },
        Own(Drink, "Drink", "HealthPotion", "All potions share one cooldown.", Deed.Item, Visuals.Heal) with
        {
            Cooldown = 1, CooldownType = "Potion", IsQuick = true,
        },
        Combo(WeaponCombo, "Weapon Combo", "Attack"),
        Combo(HandsCombo, "Brawl", "Attack") with { Power = 0.4f },
        Combo(MountCombo, "Mounted Combo", "Attack"),
        Combo(DaggerCombo, "Dagger Combo", "Dagger"),
        Combo(MountDaggerCombo, "Mounted Dagger Combo", "Dagger"),
        Combo(BowCombo, "Volley", "Shot") with { Range = Far },
        Combo(MountBowCombo, "Mounted Volley", "Shot") with { Range = Far },
        Combo(StaffCombo, "Staff Bolts", "Staff") with { Range = Far, School = School.Lightning },
        Combo(MountStaffCombo, "Mounted Staff Bolts", "Staff") with { Range = Far, School = School.Lightning },
    ];

    /// <summary>
    /// The icon is a bare name that gets its folder here, so "Slash" becomes "Icons/Slash". Several
    /// rows may share one.
    /// </summary>
    static AbilityRow Row(int id, string name, string icon, string tooltip) =>
        new(id, name, tooltip) { Icon = DefinitionIcon.Shipped($"Icons/{icon}") };

    /// <summary>
    /// Sets no range, so such a row keeps the one that AbilityRow starts with.
    /// </summary>
    static AbilityRow Melee(int id, string name, string icon, string tooltip) =>
        Row(id, name, icon, tooltip) with { Visual = Visuals.Swing };

    /// <summary>
    /// In the last assignment the left side is the row's property and the right side this class's
    /// constant.
    /// </summary>
    static AbilityRow Ranged(int id, string name, string icon, string tooltip, string visual) =>
        Row(id, name, icon, tooltip) with { Visual = visual, Range = Far, MissileSpeed = MissileSpeed };

    /// <summary>
    /// The side is Self even for abilities that harm, such as Cleave and Firestorm: they start from
    /// the player, and their area values say where they reach.
    /// </summary>
    static AbilityRow Own(int id, string name, string icon, string tooltip, Deed deed, string visual) =>
        Row(id, name, icon, tooltip) with { TargetSide = "Self", Deed = deed, Visual = visual };

    /// <summary>
    /// The shared cost of 10 and cooldown of 20 hold for Regrowth, Battle Might and Barrier alike,
    /// so a change here alters all three.
    /// </summary>
    static AbilityRow Blessing(int id, string name, string icon, string tooltip, int effect) =>
        Own(id, name, icon, tooltip, Deed.Bless, Visuals.Buff) with { Cost = 10, Cooldown = 20, Leaves = effect };

    /// <summary>
    /// Sets no cost or cooldown, and no combo row adds one.
    /// </summary>
    static AbilityRow Combo(int id, string name, string icon) =>
        Row(id, name, icon, "Attacks for as long as the attack key is held.") with { Deed = Deed.Combo, Power = 0.48f };
}
