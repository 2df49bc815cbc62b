/*
 * Gives a character its own copies of shared materials, so that its colours can change without
 * changing the templates. CreateInstancedMaterials first settles the shaders, then makes the skin
 * copies, the hair copies, and last the mouth and eyes, which may fall back on the body's copy.
 * ReplaceAllModelShaders then walks the owner's objects, finds each one's body part and lets
 * InstanceFor choose what goes into each material slot. Templates and copies are matched by name,
 * so material names matter throughout.
 */
using Zuvan;

namespace Quenmark.Zuvan;

// The character's own copies of the shared materials, and putting them into its renderers.
public sealed partial class ModularCustomizationManager
{
    /// <summary>The order in which the model lists are asked which part an object belongs to.</summary>
    static readonly BodyType[] partsByPrecedence =
    [
        BodyType.Helmet, BodyType.Head, BodyType.Feet, BodyType.LowerLegs, BodyType.Hips,
        BodyType.Upperarms, BodyType.LowerArms, BodyType.Hands, BodyType.Torso,
    ];

    // A slot is recognised by one of these names appearing in its material's name.
    public Material? bodyMat, headMat, hairMat, eyeMat, mouthMat;

    public Shader? bodyShader, headShader, hairShader, eyeShader, mouthShader;

    // Further materials that follow the skin and the hair colour, and this character's copies of them.
    public List<Material> skinMaterialsToSync = [], skinMaterialsSynced = [];
    /// <summary>
    /// The two lists are paired by position: the first copy belongs to the first template.
    /// Reordering one without the other gives models the wrong material.
    /// </summary>
    public List<Material> hairMaterialsToSync = [], hairMaterialsSynced = [];

    /// <summary>Each body part has a material of its own, and so armour colours of its own.</summary>
    public bool enableMultipleCharacterColors;

    /// <summary>Beard and eyebrows have materials of their own.</summary>
    public bool allowDifferentHairColors;

    /// <summary>Every model keeps the materials that it comes with.</summary>
    public bool completelyDisableInstancedMaterials;

    /// <summary>
    /// These stay null until CreateInstancedMaterials runs or a caller sets them. Most are made
    /// with ??=, so a material set beforehand is kept.
    /// </summary>
    public Material? internalMat, internalHeadMat, internalHelmetMat;
    public Material? internalHandsMat, internalLowerArmsMat, internalUpperArmsMat, internalTorsoMat;
    public Material? internalHipsMat, internalLowerLegsMat, internalFeetMat;
    public Material? internalHairMat, internalBeardMat, internalEyebrowMat, internalMouthMat, internalEyeMat;

    /// <summary>Ends the name of every material made for this character.</summary>
    public Guid myGUID;

    public static List<SceneObject> ChildObjects(SceneObject thisParent) => [.. thisParent.Children];

    /// <summary>The material that holds a part's armour colours.</summary>
    public Material? ReturnMaterial(BodyType bodyType)
    {
        // There is no fallback here: a part whose own material was not made gives null, where
        // BodyMaterialOf would give the body's.
        if (enableMultipleCharacterColors)
            return PartMaterial(bodyType);
        if (bodyType == BodyType.Head)
            return internalHeadMat ?? internalMat;
        // With a single body material, Torso gives internalMat, but a kind that is no body part,
        // such as Hair, gives null.
        return partsByPrecedence.Contains(bodyType) ? internalMat : null;
    }

    public void ReplaceAllModelShaders()
    {
        foreach (SceneObject model in Owner.Tree())
        {
            if (RendererOn(model) is not { } renderer)
                continue;
            // An object in none of the part lists gets None, which InstanceFor treats as general
            // body. If several lists hold it, the earliest in partsByPrecedence decides.
            BodyType part = partsByPrecedence.FirstOrDefault(part => Models(part).Contains(model), BodyType.None);
            // This must look at the slots before they are replaced below, because the copies need
            // not carry the template's name. The children get the part's material here since they
            // may be in no model list themselves, and would otherwise count as None.
            if (renderer.Materials.Any(material => IsNamedAfter(material, bodyMat)))
                ReplaceChildShaders(part, ChildObjects(model));
            renderer.Materials = [.. renderer.Materials.Select(material => InstanceFor(material, part))];
        }
    }

    public void ReplaceChildShaders(BodyType bodyType, List<SceneObject> goChildObjects)
    {
        // None is allowed and leads to the general body material. A kind such as Hair or Eye is
        // refused, so its children are left alone.
        if (bodyMat is null || (bodyType != BodyType.None && !partsByPrecedence.Contains(bodyType)))
            return;
        foreach (SceneObject child in goChildObjects.Where(child => child.Alive))
            RendererOn(child)?.Material = BodyMaterialOf(bodyType);
    }

    public void ReplaceModelShaders(Material? maerialToChangeFrom, Material maerialToSwitchTo)
    {
        // Objects without a renderer give null, which OfType drops. Slots that do not match are
        // put back unchanged, so the number and order of slots stay the same.
        foreach (MeshRenderer renderer in Owner.Tree().Select(RendererOn).OfType<MeshRenderer>())
            renderer.Materials =
                [.. renderer.Materials.Select(old => IsNamedAfter(old, maerialToChangeFrom) ? maerialToSwitchTo : old)];
    }

    static MeshRenderer? RendererOn(SceneObject model) => model.Get<SkinnedRenderer>() ?? model.Get<MeshRenderer>();

    /// <summary>
    /// The test is a case-sensitive search within the name: a template called "Body" matches "Body
    /// (Instance)" and also "BodyArmour". A template's name should therefore not be contained in
    /// the name of an unrelated material.
    /// </summary>
    static bool IsNamedAfter(Material? material, Material? template) =>
        material is not null && template is not null && material.Name.Contains(template.Name);

    static void AdoptShader(Material? template, ref Shader? shader, string kind)
    {
        if (template is null)
            return;
        // A shader set by hand that differs from the template's is only logged; the template's
        // shader wins. Without a template, the one set by hand stays.
        if (shader is not null && shader != template.Shader)
            ZuvanLogger.LogDebugMessage($"Modular Warning: {kind} shader replaced for the correct item.");
        shader = template.Shader;
    }

    Material? PartMaterial(BodyType part) => part switch
    {
        BodyType.Hands => internalHandsMat,
        BodyType.LowerArms => internalLowerArmsMat,
        BodyType.Upperarms => internalUpperArmsMat,
        BodyType.Torso => internalTorsoMat,
        BodyType.Hips => internalHipsMat,
        BodyType.LowerLegs => internalLowerLegsMat,
        BodyType.Head => internalHeadMat,
        BodyType.Helmet => internalHelmetMat,
        BodyType.Feet => internalFeetMat,
        _ => null,
    };

    /// <summary>
    /// The part's own material comes first, then the general copy, then the shared template if no
    /// copy exists.
    /// </summary>
    Material? BodyMaterialOf(BodyType part) => PartMaterial(part) ?? internalMat ?? bodyMat;

    /// <summary>What takes the place of a slot's material. Of several templates that match, the last one wins.</summary>
    Material? InstanceFor(Material? shared, BodyType part)
    {
        Material? instance = shared;
        if (IsNamedAfter(shared, bodyMat))
            instance = BodyMaterialOf(part);
        // The head template counts only on a head, a helmet or an object in no part list. A torso
        // slot with that name is not given the head's copy.
        if (IsNamedAfter(shared, headMat) && part is BodyType.Head or BodyType.Helmet or BodyType.None)
            instance = internalHeadMat ?? internalMat;
        if (IsNamedAfter(shared, eyeMat))
            instance = internalEyeMat ?? eyeMat;
        if (IsNamedAfter(shared, hairMat) && internalHairModels)
            instance = internalHairMat ?? hairMat;
        // Zip stops at the shorter list, so a template without a copy is not matched here.
        var synced = skinMaterialsToSync.Zip(skinMaterialsSynced).Concat(hairMaterialsToSync.Zip(hairMaterialsSynced));
        foreach (var (template, copy) in synced)
        {
            if (IsNamedAfter(shared, template))
                instance = copy;
        }

        return instance;
    }

    void CreateInstancedMaterials()
    {
        // The shaders are settled before any copy is made, because the copies are created with
        // them.
        AdoptShader(bodyMat, ref bodyShader, "Body");
        AdoptShader(headMat, ref headShader, "Head");
        AdoptShader(hairMat, ref hairShader, "Hair");
        AdoptShader(eyeMat, ref eyeShader, "Eye");
        AdoptShader(mouthMat, ref mouthShader, "Mouth");
        // The skin comes before the mouth and eyes, whose fallback is internalMat when they have
        // no template.
        CreateSkinMaterials();
        CreateHairMaterials();
        internalMouthMat ??= Instance(mouthMat, mouthShader, nameof(internalMouthMat), defaultMouthColor) ?? internalMat;
        internalEyeMat ??= Instance(eyeMat, eyeShader, nameof(internalEyeMat), defaultEyeColor) ?? internalMat;
    }

    void CreateSkinMaterials()
    {
        Material? Skin(string name) => Instance(bodyMat, bodyShader, name, defaultSkinColor);

        internalMat ??= Skin(nameof(internalMat));
        if (bodyShader is not null)
            skinMaterialsSynced.AddRange(
                skinMaterialsToSync.Select(source => Synced(source, source, bodyShader, defaultSkinColor)));
        // Without a head shader the head gets its own copy of the body material, so it can still
        // be coloured apart from the body.
        internalHeadMat ??= headShader is null
            ? Skin("internalBodyHeadMat")
            : Instance(headMat, headShader, nameof(internalHeadMat), defaultSkinColor);
        if (!enableMultipleCharacterColors)
            return;

        internalHandsMat ??= Skin(nameof(internalHandsMat));
        internalLowerArmsMat ??= Skin(nameof(internalLowerArmsMat));
        internalUpperArmsMat ??= Skin(nameof(internalUpperArmsMat));
        internalTorsoMat ??= Skin(nameof(internalTorsoMat));
        internalHipsMat ??= Skin(nameof(internalHipsMat));
        internalFeetMat ??= Skin(nameof(internalFeetMat));
        internalLowerLegsMat ??= Skin(nameof(internalLowerLegsMat));
        // The helmet's copy is given no main colour and keeps the body template's. If it is not
        // made, BodyMaterialOf falls back to internalMat.
        if (headMat is not null)
            internalHelmetMat ??= Instance(bodyMat, bodyShader, nameof(internalHelmetMat));
    }

    void CreateHairMaterials()
    {
        // With no hair template or hair shader, the body's is used in its place, still in the hair
        // colour.
        Material? Hair(string name) => Instance(hairMat ?? bodyMat, hairShader ?? bodyShader, name, defaultHairColor);

        // When there is a hair template, the copies are made from it and take only their name from
        // the listed material.
        hairMaterialsSynced.AddRange(
            hairMaterialsToSync.Select(source => Synced(source, hairMat ?? source, hairShader, defaultHairColor)));
        internalHairMat = Hair(nameof(internalHairMat));
        // Beard and eyebrows are made as a pair, and only the beard is checked, so a beard
        // material that is already set also leaves the eyebrows' as it is.
        if (allowDifferentHairColors && internalBeardMat is null)
            (internalBeardMat, internalEyebrowMat) = (Hair(nameof(internalBeardMat)), Hair(nameof(internalEyebrowMat)));
    }

    /// <summary>
    /// The copy's name begins with the template's, as in "Fur_internalSynced" followed by the GUID
    /// for "Fur". A later ReplaceAllModelShaders therefore still matches it and puts the same copy
    /// back.
    /// </summary>
    Material Synced(Material namesake, Material source, Shader? shader, Color32 mainColor) =>
        Instance(source, shader, $"{namesake.Name}_internalSynced", mainColor);

    /// <summary>
    /// The attribute promises a result for any source that is not null, which lets Synced and
    /// SwitchMaterialWorker use it without a null check.
    /// </summary>
    [return: System.Diagnostics.CodeAnalysis.NotNullIfNotNull(nameof(source))]
    Material? Instance(Material? source, Shader? shader, string name, Color32? mainColor = null)
    {
        if (source?.Duplicate(shader) is not { } copy)
            return null;
        copy.Name = $"{name}{myGUID}";
        copy.IsExclusive = true;
        if (mainColor is { } color)
            copy.Color = color;
        return copy;
    }
}
