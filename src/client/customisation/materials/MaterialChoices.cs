/*
 * Exchanges the material that a character wears for skin, eyes, hair or mouth. SwitchMaterial
 * chooses a list position through ChooseMaterial and hands it to an Update method; WearMaterial
 * checks it and finds the worn material, and SwitchMaterialWorker makes the copy, stores it in
 * InstancedMaterials, records its colour in BodyColors and puts it into the renderers. Colours
 * chosen before are lost in a switch, so a colour that is to last must be set afterwards.
 */
namespace Quenmark.Zuvan;

/// <summary>
/// Switches skin, eyes, hair or mouth to a fresh copy of a listed material, whose colours replace those chosen before.
/// </summary>
public sealed class MaterialChoices(InstancedMaterials materials, BodyColors colors)
{
    public List<Material> bodyMatList = [], hairMatList = [], eyeMatList = [], mouthMatList = [];

    /// <summary>
    /// Where browsing stands, moved by SwitchMaterial. A direct call to an Update method leaves
    /// these alone and changes only the Active id.
    /// </summary>
    public int skinMaterialIndex, eyeMaterialIndex, hairMaterialIndex, mouthMaterialIndex;

    public int ActiveSkinMaterialId { get; set; }
    public int ActiveEyeMaterialId { get; set; }
    public int ActiveHairMaterialId { get; set; }
    public int ActiveMouthMaterialId { get; set; }

    public void UpdateSkinMaterial(int ModelValue)
    {
        // The id follows only a successful switch, so a number outside the list keeps the old one.
        if (WearMaterial(BodyType.Skin, ModelValue))
            ActiveSkinMaterialId = ModelValue;
    }

    public void UpdateEyeMaterial(int ModelValue)
    {
        if (WearMaterial(BodyType.Eye, ModelValue))
            ActiveEyeMaterialId = ModelValue;
    }

    public void UpdateHairMaterial(int ModelValue)
    {
        if (WearMaterial(BodyType.Hair, ModelValue))
            ActiveHairMaterialId = ModelValue;
    }

    public void UpdateMouthMaterial(int ModelValue)
    {
        if (WearMaterial(BodyType.Mouth, ModelValue))
            ActiveMouthMaterialId = ModelValue;
    }

    /// <summary>
    /// A negative index counts as 0, so the step then starts from the first entry.
    /// </summary>
    public void SwitchMaterial(BodyType thistype, bool reverse) =>
        ChooseMaterial(thistype, (list, index) => list.Step(Math.Max(index, 0), reverse));

    /// <summary>
    /// With four hair materials, 9 is clamped to 3. Eye numbers go through Wrap instead.
    /// </summary>
    public void SwitchMaterial(BodyType thistype, int id) =>
        ChooseMaterial(thistype, (list, _) => thistype == BodyType.Eye ? list.Wrap(id) : list.Clamp(id));

    /// <summary>Switches without recording the number. False, with nothing changed, for one outside the kind's list.</summary>
    public bool WearMaterial(BodyType kind, int number)
    {
        // The worn material is read before the switch overwrites its field, because its name is
        // needed to find the slots that show it.
        var (list, worn, shader, name) = kind switch
        {
            BodyType.Skin => (bodyMatList, materials.internalMat, materials.bodyShader, nameof(materials.internalMat)),
            BodyType.Eye => (eyeMatList, materials.internalEyeMat, materials.eyeShader, nameof(materials.internalEyeMat)),
            BodyType.Hair => (hairMatList, materials.internalHairMat, materials.hairShader, nameof(materials.internalHairMat)),
            _ => (mouthMatList, materials.internalMouthMat, materials.mouthShader, nameof(materials.internalMouthMat)),
        };
        if (!list.Holds(number))
            return false;
        SwitchMaterialWorker(worn, list[number], shader, name, kind);
        return true;
    }

    public void SwitchMaterialWorker(
        Material? maerialToChangeFrom, Material maerialToSwitchTo, Shader? shaderToUse,
        string materialName, BodyType thisBodyType)
    {
        // No main colour is passed, so the character's earlier colour is not carried over; the
        // cases below record the copy's own.
        Material fresh = materials.Instance(maerialToSwitchTo, shaderToUse, materialName);
        switch (thisBodyType)
        {
            case BodyType.Skin:
                materials.internalMat = fresh;
                colors.ActiveBodyColor = fresh.Color;
                break;
            case BodyType.Eye:
                materials.internalEyeMat = fresh;
                colors.ActiveEyeColor = fresh.Color;
                break;
            case BodyType.Hair:
                // One copy serves all three, so hair, beard and eyebrows no longer have separate
                // materials, even with allowDifferentHairColors.
                materials.internalHairMat = materials.internalBeardMat = materials.internalEyebrowMat = fresh;
                colors.ActiveHairColor = fresh.Color;
                break;
            case BodyType.Mouth:
                materials.internalMouthMat = fresh;
                colors.ActiveMouthColor = fresh.Color;
                break;
        }

        // Slots are found by name, not by identity. Copies made under the same materialName and
        // myGUID are named alike, so the next switch finds these slots again.
        materials.ReplaceModelShaders(maerialToChangeFrom, fresh);
    }

    void ChooseMaterial(BodyType kind, Func<List<Material>, int, int> choose)
    {
        switch (kind)
        {
            case BodyType.Skin:
                // The index is stored before the update runs, so it moves even if the number is
                // then refused.
                UpdateSkinMaterial(skinMaterialIndex = choose(bodyMatList, skinMaterialIndex));
                break;
            case BodyType.Eye:
                UpdateEyeMaterial(eyeMaterialIndex = choose(eyeMatList, eyeMaterialIndex));
                break;
            case BodyType.Mouth:
                UpdateMouthMaterial(mouthMaterialIndex = choose(mouthMatList, mouthMaterialIndex));
                break;
            // Without this condition an empty list would leave the hair as it is, yet put its
            // material on beard and eyebrows.
            case BodyType.Hair when hairMatList.Count > 0:
                // Beard and eyebrows change over too, or their colours would go to a material that is not on screen.
                Material? beard = materials.internalBeardMat, eyebrows = materials.internalEyebrowMat;
                // Both old materials had to be read before this call, which points their fields at
                // the new hair copy.
                UpdateHairMaterial(hairMaterialIndex = choose(hairMatList, hairMaterialIndex));
                // A null beard material matches no slot, so nothing is replaced for it.
                materials.ReplaceModelShaders(beard, materials.internalHairMat!);
                materials.ReplaceModelShaders(eyebrows, materials.internalHairMat!);
                break;
        }
    }
}
