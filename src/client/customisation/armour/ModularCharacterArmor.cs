namespace Dornwix;

/// <summary>On an equipment object: dresses one part of the model that the object hangs under.</summary>
public sealed class ModularCharacterArmor : Component
{
    public ModularArmorPart armorPart;

    /// <summary>For the race kinds that have no template of their own.</summary>
    public ModularCharacterArmorTemplate? armorTemplate;

    public ModularCharacterArmorTemplate? humanTemplate, beastTemplate, undeadTemplate, elfTemplate;
    public ModularCharacterController? modularCharacterController;

    public void Init() =>
        modularCharacterController = modularCharacterController.OrNone ?? Owner.Parent?.Get<ModularCharacterController>();

    public ModularCharacterArmorTemplate? GetTemplate() => modularCharacterController?.modularCharacter switch
    {
        ModularCharacter.Human => humanTemplate,
        ModularCharacter.Beast => beastTemplate,
        ModularCharacter.Undead => undeadTemplate,
        ModularCharacter.Elf => elfTemplate,
        _ => null,
    } ?? armorTemplate;

    public void UpdateDisplay()
    {
        Init();
        modularCharacterController?.ChangePart(armorPart, GetTemplate());
    }
}
