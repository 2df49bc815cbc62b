using System.Diagnostics.CodeAnalysis;

namespace Quenmark.Zuvan;

/// <summary>
/// A character's own copies of the materials that all characters share, so that its colours can differ from theirs.
/// </summary>
public sealed class InstancedMaterials(Component figure)
{
    // A slot is recognised by one of these names appearing in its material's name.
    public Material? bodyMat, headMat, hairMat, eyeMat, mouthMat;

    public Shader? bodyShader, headShader, hairShader, eyeShader, mouthShader;

    // Further materials that follow the skin and the hair colour, and this character's copies of them.
    public List<Material> skinMaterialsToSync = [], skinMaterialsSynced = [];
    public List<Material> hairMaterialsToSync = [], hairMaterialsSynced = [];

    /// <summary>Each body part has a material of its own, and so armour colours of its own.</summary>
    public bool enableMultipleCharacterColors;

    /// <summary>Beard and eyebrows have materials of their own.</summary>
    public bool allowDifferentHairColors;

    /// <summary>Every model keeps the materials that it comes with.</summary>
    public bool completelyDisableInstancedMaterials;

    // True: the colour is a material's main colour. False: it is one of the shader's named colours.
    public bool directSetHairColor = true, directSetEyeColor = true, directSetSkinColor = true;

    public Material? internalMat, internalHeadMat, internalHelmetMat;
    public Material? internalHandsMat, internalLowerArmsMat, internalUpperArmsMat, internalTorsoMat;
    public Material? internalHipsMat, internalLowerLegsMat, internalFeetMat;
    public Material? internalHairMat, internalBeardMat, internalEyebrowMat, internalMouthMat, internalEyeMat;

    /// <summary>Ends the name of every material made for this character.</summary>
    public Guid myGUID;

    /// <summary>The body's material, and those of the parts that have their own.</summary>
    public Material?[] Skins => [internalMat, .. BodyModels.Dyeable.Select(PartMaterial)];

    public static List<SceneObject> ChildObjects(SceneObject thisParent) => [.. thisParent.Children];

    /// <summary>Makes the copies, each in the main colour given for its kind.</summary>
    public void Create(Color32 skin, Color32 hair, Color32 mouth, Color32 eyes)
    {
        myGUID = Guid.NewGuid();
        AdoptShader(bodyMat, ref bodyShader, "Body");
        AdoptShader(headMat, ref headShader, "Head");
        AdoptShader(hairMat, ref hairShader, "Hair");
        AdoptShader(eyeMat, ref eyeShader, "Eye");
        AdoptShader(mouthMat, ref mouthShader, "Mouth");
        CreateSkinMaterials(skin);
        CreateHairMaterials(hair);
        internalMouthMat ??= Instance(mouthMat, mouthShader, nameof(internalMouthMat), mouth) ?? internalMat;
        internalEyeMat ??= Instance(eyeMat, eyeShader, nameof(internalEyeMat), eyes) ?? internalMat;
    }

    /// <summary>A copy that is this character's alone.</summary>
    [return: NotNullIfNotNull(nameof(source))]
    public Material? Instance(Material? source, Shader? shader, string name, Color32? mainColor = null)
    {
        if (source?.Duplicate(shader) is not { } copy)
            return null;
        copy.Name = $"{name}{myGUID}";
        copy.IsExclusive = true;
        if (mainColor is { } color)
            copy.Color = color;
        return copy;
    }

    /// <summary>The material that holds a part's armour colours.</summary>
    public Material? ReturnMaterial(BodyType bodyType)
    {
        if (enableMultipleCharacterColors)
            return PartMaterial(bodyType);
        if (bodyType == BodyType.Head)
            return internalHeadMat ?? internalMat;
        return BodyModels.Dyeable.Contains(bodyType) ? internalMat : null;
    }

    /// <summary>Puts the copies into the character's renderers.</summary>
    /// <param name="partOf">Tells which body part a model shows.</param>
    /// <param name="withHair">False leaves the hair's slots alone.</param>
    public void ReplaceAllModelShaders(Func<SceneObject, BodyType> partOf, bool withHair)
    {
        foreach (SceneObject model in figure.Owner.Tree())
        {
            if (RendererOn(model) is not { } renderer)
                continue;
            BodyType part = partOf(model);
            if (renderer.Materials.Any(material => IsNamedAfter(material, bodyMat)))
                ReplaceChildShaders(part, ChildObjects(model));
            renderer.Materials = [.. renderer.Materials.Select(material => InstanceFor(material, part, withHair))];
        }
    }

    public void ReplaceChildShaders(BodyType bodyType, List<SceneObject> goChildObjects)
    {
        if (bodyMat is null || (bodyType != BodyType.None && !BodyModels.Dyeable.Contains(bodyType)))
            return;
        foreach (SceneObject child in goChildObjects.Where(child => child.Alive))
            RendererOn(child)?.Material = BodyMaterialOf(bodyType);
    }

    public void ReplaceModelShaders(Material? maerialToChangeFrom, Material maerialToSwitchTo)
    {
        foreach (MeshRenderer renderer in figure.Owner.Tree().Select(RendererOn).OfType<MeshRenderer>())
            renderer.Materials =
                [.. renderer.Materials.Select(old => IsNamedAfter(old, maerialToChangeFrom) ? maerialToSwitchTo : old)];
    }

    static MeshRenderer? RendererOn(SceneObject model) => model.Get<SkinnedRenderer>() ?? model.Get<MeshRenderer>();

    static bool IsNamedAfter(Material? material, Material? template) =>
        material is not null && template is not null && material.Name.Contains(template.Name);

    static void AdoptShader(Material? template, ref Shader? shader, string kind)
    {
        if (template is null)
            return;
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

    Material? BodyMaterialOf(BodyType part) => PartMaterial(part) ?? internalMat ?? bodyMat;

    /// <summary>What takes the place of a slot's material. Of several templates that match, the last one wins.</summary>
    Material? InstanceFor(Material? shared, BodyType part, bool withHair)
    {
        Material? instance = shared;
        if (IsNamedAfter(shared, bodyMat))
            instance = BodyMaterialOf(part);
        if (IsNamedAfter(shared, headMat) && part is BodyType.Head or BodyType.Helmet or BodyType.None)
            instance = internalHeadMat ?? internalMat;
        if (IsNamedAfter(shared, eyeMat))
            instance = internalEyeMat ?? eyeMat;
        if (IsNamedAfter(shared, hairMat) && withHair)
            instance = internalHairMat ?? hairMat;
        var synced = skinMaterialsToSync.Zip(skinMaterialsSynced).Concat(hairMaterialsToSync.Zip(hairMaterialsSynced));
        foreach (var (template, copy) in synced)
        {
            if (IsNamedAfter(shared, template))
                instance = copy;
        }

        return instance;
    }

    void CreateSkinMaterials(Color32 color)
    {
        Material? Skin(string name) => Instance(bodyMat, bodyShader, name, color);

        internalMat ??= Skin(nameof(internalMat));
        if (bodyShader is not null)
            skinMaterialsSynced.AddRange(skinMaterialsToSync.Select(source => Synced(source, source, bodyShader, color)));
        internalHeadMat ??= headShader is null
            ? Skin("internalBodyHeadMat")
            : Instance(headMat, headShader, nameof(internalHeadMat), color);
        if (!enableMultipleCharacterColors)
            return;

        internalHandsMat ??= Skin(nameof(internalHandsMat));
        internalLowerArmsMat ??= Skin(nameof(internalLowerArmsMat));
        internalUpperArmsMat ??= Skin(nameof(internalUpperArmsMat));
        internalTorsoMat ??= Skin(nameof(internalTorsoMat));
        internalHipsMat ??= Skin(nameof(internalHipsMat));
        internalFeetMat ??= Skin(nameof(internalFeetMat));
        internalLowerLegsMat ??= Skin(nameof(internalLowerLegsMat));
        if (headMat is not null)
            internalHelmetMat ??= Instance(bodyMat, bodyShader, nameof(internalHelmetMat));
    }

    void CreateHairMaterials(Color32 color)
    {
        Material? Hair(string name) => Instance(hairMat ?? bodyMat, hairShader ?? bodyShader, name, color);

        hairMaterialsSynced.AddRange(hairMaterialsToSync.Select(source => Synced(source, hairMat ?? source, hairShader, color)));
        internalHairMat = Hair(nameof(internalHairMat));
        if (!allowDifferentHairColors || internalBeardMat is not null)
            return;
        internalBeardMat = Hair(nameof(internalBeardMat));
        internalEyebrowMat = Hair(nameof(internalEyebrowMat));
    }

    Material Synced(Material namesake, Material source, Shader? shader, Color32 mainColor) =>
        Instance(source, shader, $"{namesake.Name}_internalSynced", mainColor);
}
