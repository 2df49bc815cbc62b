namespace Dornwix;

/// <summary>The race kind of a model.</summary>
public enum ModularCharacter
{
    Human,
    Beast,
    Undead,
    Elf,
}

public enum ModularArmorPart
{
    Arm,
    Head,
    Leg,
    Lower,
    Shoulder,
    Upper,
}

/// <summary>The six renderers that make up a body in armour.</summary>
public abstract class ModularArmorSet : Component
{
    public SkinnedRenderer? armorArm, armorHead, armorLeg, armorLower, armorShoulder, armorUpper;

    public SkinnedRenderer? GetPart(ModularArmorPart part) => part switch
    {
        ModularArmorPart.Arm => armorArm,
        ModularArmorPart.Head => armorHead,
        ModularArmorPart.Leg => armorLeg,
        ModularArmorPart.Lower => armorLower,
        ModularArmorPart.Shoulder => armorShoulder,
        ModularArmorPart.Upper => armorUpper,
        _ => null,
    };
}

/// <summary>One armour look. It may leave parts out.</summary>
public sealed class ModularCharacterArmorTemplate : ModularArmorSet;
