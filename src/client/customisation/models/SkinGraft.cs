namespace Quenmark.Zuvan;

/// <summary>Puts another model's skinned mesh on a character's skeleton, with copies of what hangs on its bones.</summary>
public sealed class SkinGraft(Component figure)
{
    /// <summary>What hangs on the source bone that was looked at last.</summary>
    public List<SkinnedMeshRendererChildObjectDictionary> skinnedMeshRendererChildObjectDictionary = [];

    /// <summary>The copies that the last swap hung on the character's bones.</summary>
    public List<SceneObject> skinnedMeshRendererChildObjectDictionarySpawned = [];

    public static List<MeshRenderer> GetChildren(SceneObject thisObject) =>
        thisObject.GetAll<MeshRenderer>().FindAll(renderer => renderer is not SkinnedRenderer);

    public static int GetChildCount(SceneObject thisObject) => thisObject.Children.Count;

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

    SceneObject? AdoptBone(SceneObject? sourceBone, int index)
    {
        if (sourceBone is null)
            return null;
        SceneObject? bone = figure.Owner.FindShallowest(sourceBone.Name);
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
