namespace Dornwix;

/// <summary>On a model whose six armour meshes are reskinned, not replaced, when armour is worn.</summary>
public sealed class ModularCharacterController : ModularArmorSet
{
    /// <summary>Dresses all but the head.</summary>
    public const string CostumeSlot = "Costume";

    /// <summary>Dresses only the head.</summary>
    public const string HairSlot = "Hair";

    static readonly ModularArmorPart[] belowTheHead =
        [ModularArmorPart.Arm, ModularArmorPart.Leg, ModularArmorPart.Lower, ModularArmorPart.Shoulder, ModularArmorPart.Upper];

    public ModularCharacter modularCharacter;
    public SceneObject boneRoot = null!;
    public ModularCharacterArmorTemplate noviceArmor = null!;

    readonly Dictionary<string, SceneObject> boneMap = [];

    /// <summary>The first bone of a name wins, and nothing below a later one is looked at.</summary>
    public void GenerateBoneMap(SceneObject parent)
    {
        foreach (SceneObject child in parent.Children)
        {
            if (boneMap.TryAdd(child.Name, child))
                GenerateBoneMap(child);
        }
    }

    /// <summary>Without a template, the part gets the novice armour. A bone that the model lacks stays empty.</summary>
    public void ChangePart(ModularArmorPart part, ModularCharacterArmorTemplate? bodyPart)
    {
        if (GetPart(part) is not { } worn || (bodyPart ?? noviceArmor).GetPart(part) is not { } wanted
            || worn.Mesh == wanted.Mesh)
            return;
        worn.RootBone = OwnBone(wanted.RootBone);
        worn.Bones = [.. wanted.Bones.Select(OwnBone)];
        worn.Mesh = wanted.Mesh;
        worn.Materials = wanted.Materials;
        worn.Enabled = true;
    }

    /// <summary>As <see cref="ChangePart"/>, for every part but the head.</summary>
    public void ChangeBody(ModularCharacterArmorTemplate? template)
    {
        foreach (ModularArmorPart part in belowTheHead)
            ChangePart(part, template);
    }

    /// <summary>Puts the novice armour back on the parts that an equipment slot governs.</summary>
    public void ResetBody(string slot)
    {
        if (slot != CostumeSlot)
            ChangePart(ModularArmorPart.Head, null);
        if (slot != HairSlot)
            ChangeBody(null);
    }

    protected override void OnCreate()
    {
        GenerateBoneMap(boneRoot);
        ResetBody("");
    }

    SceneObject? OwnBone(SceneObject? bone) => bone is null ? null : boneMap.GetValueOrDefault(bone.Name);
}
