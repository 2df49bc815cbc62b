namespace Zuvan;

/// <summary>Hands out the models that are installed beside the game instead of being built into it.</summary>
public sealed class ZuvanAssetBundlesManager : Component
{
    /// <summary>Files in the bundles folder. Where two hold a model of one name, the earlier wins.</summary>
    public List<string> listBundlesNames = [];

    readonly List<ModelBundle> assetBundles = [];
    readonly Dictionary<string, SceneObject> modelsAssets = [];

    public static ZuvanAssetBundlesManager? Instance => Singleton<ZuvanAssetBundlesManager>.Instance;

    /// <summary>None until a bundle that holds it has loaded, so callers ask again.</summary>
    public SceneObject? GetModel(string modelName)
    {
        if (modelsAssets.TryGetValue(modelName, out SceneObject? model))
            return model;
        model = assetBundles.Select(bundle => bundle.Find(modelName)).FirstOrDefault(found => found is not null);
        if (model is not null)
            modelsAssets[modelName] = model;
        return model;
    }

    protected override void OnCreate()
    {
        if (Singleton<ZuvanAssetBundlesManager>.Claim(this))
            StartRoutine(LoadAssets());
    }

    IEnumerator<Wait> LoadAssets()
    {
        foreach (string name in listBundlesNames.Where(name => !string.IsNullOrEmpty(name)).Distinct())
        {
            string path = Path.Combine(Folders.Bundles, name);
            if (!File.Exists(path))
            {
                Log.Error($"Asset Bundle File {name} not exist");
                continue;
            }

            Task<ModelBundle?> opening = Task.Run(() => ModelBundle.Open(path));
            yield return Wait.For(opening);
            if (opening.Result is not { } bundle)
            {
                ZuvanLogger.LogError($"Failed to load Asset {name}!");
                yield break;
            }

            assetBundles.Add(bundle);
        }
    }
}
