/*
 * Changes which material the skin, eyes, hair or mouth wear. The SwitchMaterial overloads choose a
 * position through ChooseMaterial, which stores it and calls an Update method; a caller who knows
 * the number can call that method directly. Both ways lead through WearMaterial, which checks the
 * number, to SwitchMaterialWorker, which makes the copy, records it with its colour and puts it
 * into the renderers.
 */
namespace Quenmark.Zuvan;

// Skin, eyes, hair and mouth can each be switched to a fresh copy of a listed material. Its colours replace those chosen before.
public sealed partial class ModularCustomizationManager
{
    public List<Material> bodyMatList = [], hairMatList = [], eyeMatList = [], mouthMatList = [];

    /// <summary>
    /// Where the SwitchMaterial calls stand in each list. Calling an Update method directly changes
    /// the matching Active id but not these.
    /// </summary>
    public int skinMaterialIndex, eyeMaterialIndex, hairMaterialIndex, mouthMaterialIndex;

    public int ActiveSkinMaterialId { get; set; }
    public int ActiveEyeMaterialId { get; set; }
    public int ActiveHairMaterialId { get; set; }
    public int ActiveMouthMaterialId { get; set; }

    public void UpdateSkinMaterial(int ModelValue)
    {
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
    /// A negative index is raised to 0 before stepping, so -1 steps from the first entry.
    /// </summary>
    public void SwitchMaterial(BodyType thistype, bool reverse) =>
        ChooseMaterial(thistype, (list, index) => list.Step(Math.Max(index, 0), reverse));

    /// <summary>
    /// A number outside the list is wrapped for eyes and clamped for the other kinds: with three
    /// skin materials, 7 gives position 2.
    /// </summary>
    public void SwitchMaterial(BodyType thistype, int id) =>
        ChooseMaterial(thistype, (list, _) => thistype == BodyType.Eye ? list.Wrap(id) : list.Clamp(id));

    public void SwitchMaterialWorker(
        Material? maerialToChangeFrom, Material maerialToSwitchTo, Shader? shaderToUse,
        string materialName, BodyType thisBodyType)
    {
        // No main colour is passed, so the copy keeps the listed material's own, which is then
        // recorded as the active colour.
        Material fresh = Instance(maerialToSwitchTo, shaderToUse, materialName);
        switch (thisBodyType)
        {
            case BodyType.Skin:
                internalMat = fresh;
                ActiveBodyColor = fresh.Color;
                break;
            case BodyType.Eye:
                internalEyeMat = fresh;
                ActiveEyeColor = fresh.Color;
                break;
            case BodyType.Hair:
                internalHairMat = internalBeardMat = internalEyebrowMat = fresh;
                ActiveHairColor = fresh.Color;
                break;
            case BodyType.Mouth:
                internalMouthMat = fresh;
                ActiveMouthColor = fresh.Color;
                break;
        }

        // Slots are found by the name of the material worn until now. WearMaterial gives the new
        // copy the usual field name and GUID, so the next switch can find it in turn. If nothing
        // was worn, no renderer changes.
        ReplaceModelShaders(maerialToChangeFrom, fresh);
    }

    void ChooseMaterial(BodyType kind, Func<List<Material>, int, int> choose)
    {
        switch (kind)
        {
            case BodyType.Skin:
                UpdateSkinMaterial(skinMaterialIndex = choose(bodyMatList, skinMaterialIndex));
                break;
            case BodyType.Eye:
                UpdateEyeMaterial(eyeMaterialIndex = choose(eyeMatList, eyeMaterialIndex));
                break;
            case BodyType.Mouth:
                UpdateMouthMaterial(mouthMaterialIndex = choose(mouthMatList, mouthMaterialIndex));
                break;
            // With an empty list the hair would stay as it is, yet the beard and eyebrow slots
            // would still be moved to its material, so the case is skipped.
            case BodyType.Hair when hairMatList.Count > 0:
                // Beard and eyebrows change over too, or their colours would go to a material that is not on screen.
                (Material? beard, Material? eyebrows) = (internalBeardMat, internalEyebrowMat);
                // This call overwrites the beard and eyebrow fields with the new hair copy, which
                // is why the old ones are read beforehand; they are needed to find the slots
                // below.
                UpdateHairMaterial(hairMaterialIndex = choose(hairMatList, hairMaterialIndex));
                ReplaceModelShaders(beard, internalHairMat!);
                ReplaceModelShaders(eyebrows, internalHairMat!);
                break;
        }
    }

    /// <summary>False, with nothing changed, for a number outside the kind's list.</summary>
    bool WearMaterial(BodyType kind, int number)
    {
        var (list, worn, shader, name) = kind switch
        {
            BodyType.Skin => (bodyMatList, internalMat, bodyShader, nameof(internalMat)),
            BodyType.Eye => (eyeMatList, internalEyeMat, eyeShader, nameof(internalEyeMat)),
            BodyType.Hair => (hairMatList, internalHairMat, hairShader, nameof(internalHairMat)),
            _ => (mouthMatList, internalMouthMat, mouthShader, nameof(internalMouthMat)),
        };
        // The check comes before the indexing below, and its result tells the Update methods
        // whether to record the number.
        if (!list.Holds(number))
            return false;
        SwitchMaterialWorker(worn, list[number], shader, name, kind);
        return true;
    }
}
