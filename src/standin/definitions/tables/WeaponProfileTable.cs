/*
 * Defines what the weapon keys do for each kind of weapon. OfKind picks the profile's identifier
 * from the kind, and Describe writes the profile's actions under numbered keys.
 */
namespace Vorlesk.StandIn;

public sealed record WeaponProfileRow(int Id, string Name, params WeaponAction[] Actions) : Definition(Id);

public sealed record WeaponAction(string Action, int Ability, string Slot, string Effect = "", bool Zooms = false);

public sealed class WeaponProfileTable() : DefinitionTable<WeaponProfileRow>("WeaponProfile",
[
    new(Melee, "Melee", new WeaponAction(SkillKey, AbilityIds.Strike, Hand)),
    new(Bow, "Bow", new WeaponAction(SkillKey, AbilityIds.PowerShot, Hand), new WeaponAction(AimKey, -1, Hand, Zooms: true)),
    new(Staff, "Staff", new WeaponAction(SkillKey, AbilityIds.ArcaneLance, Hand)),
])
{
    const int Melee = 1, Bow = 2, Staff = 3;
    /// <summary>
    /// Keys and the actions in the rows share these texts, so that a bound key and its action have
    /// the same name.
    /// </summary>
    const string SkillKey = "Weapon skill", AimKey = "Aim bow", Hand = EquipmentSlots.MainHand;

    /// <summary>The player binds them under Controls.</summary>
    public static IReadOnlyList<string> Keys { get; } = [SkillKey, AimKey];

    /// <summary>
    /// Kinds without a case of their own, such as a sword, get Melee.
    /// </summary>
    public static int OfKind(string weaponKind) => weaponKind switch
    {
        "Bow" => Bow,
        "Staff" => Staff,
        _ => Melee,
    };

    protected override Props Describe(WeaponProfileRow profile) =>
        new Props { ["name"] = profile.Name }.SetList("sNum", profile.Actions, (props, i, action) =>
        {
            props[$"s{i}ac"] = action.Action;
            props[$"s{i}ab"] = action.Ability;
            props[$"s{i}s"] = action.Slot;
            props[$"s{i}c"] = action.Effect;
            props[$"s{i}z"] = action.Zooms;
        });
}
