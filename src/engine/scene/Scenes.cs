namespace Zuvan.Engine;

/// <summary>The game's scenes by name, in any letter case, and searches through all that is live.</summary>
public static class Scenes
{
    /// <summary>The name of the loaded scene as it was registered; empty before the first load.</summary>
    public static string ActiveName => Switcher.ActiveName;

    public static IEnumerable<string> Names => Switcher.Builders.Keys;

    /// <summary>Raised with the scene's name, after its creation callbacks and before its start callbacks.</summary>
    public static Signal<string> Loaded => Switcher.Loaded;

    public static IReadOnlyList<SceneObject> Roots => Game.Current.World.Roots;

    static SceneSwitcher Switcher => Game.Current.World.Loader;

    /// <summary>The builder gives the scene's inert root objects, afresh at each load.</summary>
    public static void Register(string name, Func<IEnumerable<SceneObject>> build) => Switcher.Builders[name] = (name, build);

    public static bool Exists(string name) => Switcher.Builders.ContainsKey(name);

    /// <summary>Replaces the scene: at the end of this frame, or at once between frames. An unknown name logs an error.</summary>
    public static void Load(string name) => Switcher.Load(name);

    /// <summary>Replaces the scene a few frames from now. An unknown name logs an error and gives none.</summary>
    public static SceneLoad? LoadAsync(string name) => Switcher.LoadAsync(name);

    /// <summary>
    /// For a table that outlives scenes to drop its destroyed objects, any one of which keeps its whole tree in memory. The
    /// sweep runs after every load, once however often it is added.
    /// </summary>
    public static void SweepAfterLoads(Action sweep) => Switcher.Sweeps.Add(sweep);

    /// <summary>An active object by name, or by a path that may begin at any active object.</summary>
    public static SceneObject? Find(string path)
    {
        string[] parts = path.TrimStart('/').Split('/', 2);
        return ActiveObjects()
            .Where(candidate => candidate.Name == parts[0] && (!path.StartsWith('/') || candidate.Parent is null))
            .Select(start => parts.Length == 1 ? start : start.FindChild(parts[1]))
            .FirstOrDefault(found => found is { ActiveInHierarchy: true });
    }

    public static SceneObject? FindTagged(string tag) => ActiveObjects().FirstOrDefault(candidate => candidate.Tag == tag);

    public static List<SceneObject> FindAllTagged(string tag) => [.. ActiveObjects().Where(candidate => candidate.Tag == tag)];

    public static T? Find<T>(bool includeInactive = false)
        where T : class => Roots
        .Where(root => includeInactive || root.Active)
        .Select(root => root.GetInChildren<T>(includeInactive))
        .OfType<T>()
        .FirstOrDefault();

    public static List<T> FindAll<T>(bool includeInactive = false)
        where T : class
    {
        List<T> found = [];
        foreach (SceneObject root in Roots.Where(root => includeInactive || root.Active))
            root.CollectInChildren(found, includeInactive);
        return found;
    }

    static IEnumerable<SceneObject> ActiveObjects() =>
        Roots.Where(root => root.Active).SelectMany(root => root.Tree(includeInactive: false));
}
