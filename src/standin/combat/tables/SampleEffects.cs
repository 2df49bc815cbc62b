using static Vorlesk.StandIn.EffectIds;

namespace Vorlesk.StandIn;

public static class EffectIds
{
    public const int Regrowth = 1, Burning = 2, Might = 3, Guard = 4, Barrier = 5, Poisoned = 6, Bleeding = 7;
    public const int Combo = 8;
}

static class SampleEffects
{
    public static EffectRow[] All { get; } =
    [
        Buff(Regrowth, "Regrowth", "Regeneration", "Wounds close by themselves.") with { Seconds = 12, Pulse = 4 },
        Buff(Might, "Battle Might", "Might", "Your blows and spells do more damage.") with { Seconds = 30, Attack = 4 },
        Buff(Guard, "Guard Stance", "Guard", "You take less damage, and deal less.") with { Attack = -2, Defence = 25 },
        Buff(EffectIds.Barrier, "Barrier", "Barrier", "Absorbs the next blows.") with { Seconds = 30, Absorbs = (40, 6) },
        Wound(Burning, "Burning", "Firebolt", "Takes fire damage over time.", School.Fire),
        Wound(Poisoned, "Poisoned", "Poison", "Takes poison damage over time.", School.Nature) with
        {
            Seconds = 9, StackLimit = 3,
        },
        Wound(Bleeding, "Bleeding", "Bleed", "Loses blood over time.", School.Physical),

        // The client knows this one by its name: it hides the icon, and removes the buff to end a combo.
        Buff(Combo, "isPlayingCombo", "Attack", ""),
    ];

    static EffectRow Buff(int id, string name, string icon, string tooltip) =>
        new(id, name, tooltip) { Icon = DefinitionIcon.Shipped($"Icons/{icon}"), IsBuff = true };

    static EffectRow Wound(int id, string name, string icon, string tooltip, School school) =>
        Buff(id, name, icon, tooltip) with { IsBuff = false, Seconds = 6, Pulse = -1, School = school };
}
