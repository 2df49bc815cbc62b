using Zuvan;

namespace Quenmark.Zuvan;

// Changing a part's look without showing another object: a source's mesh and materials are put on the character's skeleton.
public sealed partial class ModularCustomizationManager
{
    /// <summary>Torso values name <see cref="replacementItems"/> instead of <see cref="torsoModels"/>.</summary>
    public bool modularModelSwapping;

    public List<ModularReplacementItem> replacementItems = [];

    /// <summary>Wears a swapped torso or whole body.</summary>
    public SceneObject? replacementObject;

    // These wear the single parts of a replacement item.
    public SceneObject? headReplacementObject, torsoReplacementObject, upperArmsReplacementObject, lowerArmsReplacementObject;
    public SceneObject? hipsReplacementObject, lowerLegsReplacementObject, feetReplacementObject, handsReplacementObject;

    /// <summary>What hangs on the source bone that was looked at last.</summary>
    public List<SkinnedMeshRendererChildObjectDictionary> skinnedMeshRendererChildObjectDictionary = [];

    /// <summary>The copies that the last swap hung on the character's bones.</summary>
    public List<SceneObject> skinnedMeshRendererChildObjectDictionarySpawned = [];

    /// <summary>For each part whose list names a swap's source, the object that really shows it.</summary>
    readonly Dictionary<BodyType, SceneObject> swappedParts = [];

    // The lists that the last swap started from: the same lists, not copies.
    public List<SceneObject>? DefaultHead { get; set; }
    public List<SceneObject>? DefaultHands { get; set; }
    public List<SceneObject>? DefaultLowerArms { get; set; }
    public List<SceneObject>? DefaultUpperArms { get; set; }
    public List<SceneObject>? DefaultTorso { get; set; }
    public List<SceneObject>? DefaultHips { get; set; }
    public List<SceneObject>? DefaultLowerLegs { get; set; }
    public List<SceneObject>? DefaultFeet { get; set; }

    public static List<MeshRenderer> GetChildren(SceneObject thisObject) =>
        thisObject.GetAll<MeshRenderer>().FindAll(renderer => renderer is not SkinnedRenderer);

    public static int GetChildCount(SceneObject thisObject) => thisObject.Children.Count;

    public void ChangeBody(SceneObject? targetBody)
    {
        if (targetBody is null)
            return;
        DefaultTorso = ActiveTorso;
        if (replacementObject is not null)
        {
            replacementObject.Active = true;
            SetActive(ActiveTorso.Where(model => model != replacementObject), false);
            ChangeRenderer(replacementObject, targetBody);
            swappedParts[BodyType.Torso] = replacementObject;
        }
        else
        {
            ActiveTorso.ForEach(model => ChangeRenderer(model, targetBody));
        }

        Refill(ActiveTorso, targetBody);
    }

    public void ChangeBody(ModularReplacementItem? targetBody)
    {
        if (targetBody is null)
            return;
        DefaultHead = Uncover(headReplacementObject, ActiveHead) ?? DefaultHead;
        DefaultTorso = Uncover(torsoReplacementObject, ActiveTorso) ?? DefaultTorso;
        DefaultUpperArms = Uncover(upperArmsReplacementObject, ActiveUpperArms) ?? DefaultUpperArms;
        DefaultLowerArms = Uncover(lowerArmsReplacementObject, ActiveLowerArms) ?? DefaultLowerArms;
        DefaultHips = Uncover(hipsReplacementObject, ActiveHips) ?? DefaultHips;
        DefaultLowerLegs = Uncover(lowerLegsReplacementObject, ActiveLowerLegs) ?? DefaultLowerLegs;
        DefaultFeet = Uncover(feetReplacementObject, ActiveFeet) ?? DefaultFeet;
        DefaultHands = Uncover(handsReplacementObject, ActiveHands) ?? DefaultHands;

        if (targetBody.fullModelReplacement is not { } model)
            return;
        foreach (ReplacementItems entry in targetBody.replacementItems)
        {
            if (entry == ReplacementItems.FullBody)
                SwapFullBody(model, targetBody.FullModelReplacement);
            else if (SwapFor(entry, targetBody) is var (part, wearer, name) && FindDeepChild(model, name) is { } source)
                SwapPart(part, wearer, source);
        }
    }

    /// <summary>Makes one object look like another.</summary>
    public void ChangeRenderer(SceneObject? current, SceneObject? target)
    {
        if (current?.GetInChildren<SkinnedRenderer>() is not { } worn
            || target?.GetInChildren<SkinnedRenderer>() is not { } source)
            return;
        worn.Owner.Name = $"ReplacementItem:{target.Name}";
        SwapSkinnedMeshRenderer(worn, source);
        worn.Mesh = source.Mesh;
        worn.Materials = source.Materials;
    }

    /// <summary>
    /// Binds a renderer to the character's bones that are named like the target's, and copies what hangs on those.
    /// </summary>
    public void SwapSkinnedMeshRenderer(SkinnedRenderer currentSkin, SkinnedRenderer targetSkin)
    {
        DestroyChildenObjects();
        currentSkin.Bones = [.. targetSkin.Bones.Select(AdoptBone)];
    }

    /// <summary>Removes what the last swap hung on the bones. The source's own objects stay.</summary>
    public void DestroyChildenObjects()
    {
        skinnedMeshRendererChildObjectDictionary.Clear();
        skinnedMeshRendererChildObjectDictionarySpawned.ForEach(copy => copy.DestroyNow());
        skinnedMeshRendererChildObjectDictionarySpawned.Clear();
    }

    public void ProcessChildenObjects(SceneObject thisobject) => skinnedMeshRendererChildObjectDictionary =
    [
        .. thisobject.Children.Where(child => child.Active).SelectMany(GetChildren)
            .Select(renderer => new SkinnedMeshRendererChildObjectDictionary(thisobject, renderer.Owner)),
    ];

    public void SpawnChildenObjects(List<SkinnedMeshRendererChildObjectDictionary> thisobject, SceneObject parent)
    {
        foreach (var (bone, attached) in thisobject)
        {
            ZuvanLogger.LogDebugMessage($"SpawnChildenObjects at transform {bone.Name} with name {attached.Name}");
            skinnedMeshRendererChildObjectDictionarySpawned.Add(attached.Clone(parent));
        }
    }

    /// <summary>Copies the skinned mesh that stands in for an equipment model under the character.</summary>
    public List<SceneObject>? enableBrimlet(SceneObject? thisobject)
    {
        if (thisobject is null)
            return null;
        if (Resources.Load<brimletReplacementItem>($@"brimletReplacementItems\{thisobject.Name}") is not { } item)
        {
            item = new() { Name = thisobject.Name, modelReplacement = thisobject, modelMaterial = internalMat };
            internalMat?.Color = defaultSkinColor;
        }

        if (item.modelReplacement?.GetInChildren<SkinnedRenderer>()?.Owner.Clone(Owner) is not { } copy)
            return null;
        copy.Name = item.Name;
        return [copy];
    }

    public void brimletIt(SceneObject? targetBody)
    {
        if (targetBody is not null)
            Refill(ActiveTorso, targetBody);
    }

    // Without an object to wear it, a torso model is shown like any other part: a swap would overwrite the one it leaves.
    void SwapTorso(string[] names)
    {
        foreach (string name in names)
        {
            if (modularModelSwapping)
                ChangeBody(replacementItems.Find(item => item.ReplacementName == name));
            else if (replacementObject is not null)
                ChangeBody(torsoModels.Find(model => model?.Name == name));
        }
    }

    /// <summary>
    /// Shows the object that wears a part in place of the part's models, and gives their list; none without such an object.
    /// </summary>
    List<SceneObject>? Uncover(SceneObject? wearer, List<SceneObject> models)
    {
        if (wearer is null)
            return null;
        SetActive(models, false);
        wearer.Active = true;
        return models;
    }

    (BodyType Part, SceneObject? Wearer, string SourceName)? SwapFor(
        ReplacementItems entry, ModularReplacementItem item) => entry switch
        {
            ReplacementItems.Head => (BodyType.Head, headReplacementObject, item.HeadModelReplacement),
            ReplacementItems.Torso => (BodyType.Torso, torsoReplacementObject, item.TorsoModelReplacement),
            ReplacementItems.UpperArms => (BodyType.Upperarms, upperArmsReplacementObject, item.UpperArmsModelReplacement),
            ReplacementItems.LowerArms => (BodyType.LowerArms, lowerArmsReplacementObject, item.LowerArmsModelReplacement),
            ReplacementItems.Hips => (BodyType.Hips, hipsReplacementObject, item.HipsModelReplacement),
            ReplacementItems.LowerLegs => (BodyType.LowerLegs, lowerLegsReplacementObject, item.LowerLegsModelReplacement),
            ReplacementItems.Feet => (BodyType.Feet, feetReplacementObject, item.FeetModelReplacement),
            ReplacementItems.Hands => (BodyType.Hands, handsReplacementObject, item.HandsModelReplacement),
            _ => null,
        };

    void SwapPart(BodyType part, SceneObject? wearer, SceneObject source)
    {
        ChangeRenderer(wearer, source);
        List<SceneObject> models = ActiveModels(part)!;
        SetActive(models, false);
        Refill(models, source);
        if (wearer is not null)
            swappedParts[part] = wearer;
    }

    void SwapFullBody(SceneObject model, string bodyName)
    {
        SceneObject? source = FindDeepChild(model, model.Name)
            ?? (bodyName == "" ? null : FindDeepChild(model, bodyName))
            ?? FindDeepChild(model.Name);
        if (source is null || replacementObject is null)
            return;
        ChangeRenderer(replacementObject, source);
        SetActive(ActiveTorso, false);
        Refill(ActiveTorso, replacementObject);
        swappedParts.Remove(BodyType.Torso);
        replacementObject.Active = true;
    }

    SceneObject? AdoptBone(SceneObject? sourceBone, int index)
    {
        if (sourceBone is null)
            return null;
        SceneObject? bone = FindDeepChild(sourceBone.Name);
        ProcessChildenObjects(sourceBone);
        if (bone is null)
            Log.Warning(
                $"Model has Extra bones that have not been accounted for at transform {index} with name {sourceBone.Name}");
        else
            SpawnChildenObjects(skinnedMeshRendererChildObjectDictionary, bone);
        return bone;
    }

    /// <summary>A bone of a source's skeleton, and an object that hangs on it.</summary>
    public sealed record SkinnedMeshRendererChildObjectDictionary(SceneObject Bone, SceneObject Attached);
}
