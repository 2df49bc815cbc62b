namespace Zuvan;

/// <summary>The models of what is built, which the server names by their file paths.</summary>
static class BuildModels
{
    /// <summary>A name that is no longer is a resource key already.</summary>
    const int LongestPlainKey = 10;

    /// <summary>None, with an error in the log, when there is no such model.</summary>
    public static SceneObject? Load(string path)
    {
        string key = path.Length > LongestPlainKey ? TemplateName.KeyOf(path) : path;
        SceneObject? model = Resources.Load<SceneObject>(key);
        if (model is null)
            ZuvanLogger.LogError($"Builder prefab {key} not found in the resources");
        return model;
    }
}
