namespace Zuvan.Engine;

/// <summary>
/// The game's templates and assets by key, in any letter case. Keys often come from servers and other players, so they
/// are only ever looked up here and never become file paths. An entry is built on first use.
/// </summary>
public static class Resources
{
    static readonly GameLocal<Dictionary<string, List<Entry>>> table = new(() => new(StringComparer.OrdinalIgnoreCase));

    public static IEnumerable<string> Keys => table.Value.Keys;

    /// <summary>One key can hold one entry of each type. A scene object becomes a template.</summary>
    public static void Add<T>(string key, Func<T> build)
        where T : class
    {
        if (!table.Value.TryGetValue(key, out var entries))
            table.Value[key] = entries = [];
        entries.RemoveAll(entry => entry.Type == typeof(T));
        entries.Add(new Entry(typeof(T), build));
    }

    /// <summary>The entry, or none. Asking for a component gives that component of a template's root.</summary>
    public static T? Load<T>(string? key)
        where T : class
    {
        if (key is null || !table.Value.TryGetValue(key, out var entries))
            return null;
        foreach (Entry entry in entries)
        {
            if (entry.Type.IsAssignableTo(typeof(T)))
                return (T)entry.Value;
            if (entry.Type == typeof(SceneObject) && typeof(T).IsAssignableTo(typeof(Component)))
                return ((SceneObject)entry.Value).Get<T>();
        }

        return null;
    }

    /// <summary>Every entry of a type whose key begins with the prefix.</summary>
    public static List<T> LoadAll<T>(string prefix)
        where T : class =>
        [.. Keys.Where(key => key.StartsWith(prefix, StringComparison.OrdinalIgnoreCase)).ToList().Select(Load<T>).OfType<T>()];

    sealed class Entry(Type type, Func<object> build)
    {
        public Type Type { get; } = type;

        public object Value => field ??= build() switch
        {
            SceneObject template => template.AsTemplate(),
            var asset => asset,
        };
    }
}
