/*
 * Finds the scene loader and its resource, with a logged warning and null when there is none, and
 * starts background loads.
 */
namespace Zuvan;

public static class SceneLoaderUtils
{
    public static SceneLoader? GetLoader => OrWarn(Scenes.Find<SceneLoader>(), "Don't have any scene loader in this scene.");

    public static SceneLoaderManager? GetSceneLoaderManager() => OrWarn(
        Resources.Load<SceneLoaderManager>(SceneLoaderManager.ResourceKey),
        "Not found any scene loader manager in resources folder!");

    public static SceneLoad? LoadLevelAsync(string name) => Scenes.LoadAsync(name);

    /// <summary>
    /// Returns null as it came, so callers still have to check.
    /// </summary>
    static T? OrWarn<T>(T? found, string warning)
    {
        if (found is null)
            Log.Warning(warning);
        return found;
    }
}
