/*
 * Keeps one owner's saved objects under their simple type names, each entry being either the
 * JsonElement that was loaded or the live object that Get has put in its place. Entries are
 * converted on first request only, so later callers share and change the same instance.
 */
using System.Text.Json;

namespace Vorlesk.StandIn;

/// <summary>What features keep for one owner, by type name. A value stays as loaded until it is asked for.</summary>
sealed class SavedState : Dictionary<string, object>
{
    public T Get<T>(string owner)
        where T : class, new()
    {
        string name = typeof(T).Name;
        T state = this.GetValueOrDefault(name) switch
        {
            null => new T(),
            T live => live,
            JsonElement stored => Restore<T>(stored, owner),
            _ => throw new InvalidOperationException($"Two saved types are called {name}."),
        };
        // Even a new object is stored, or changes made to it would be lost to the next caller.
        this[name] = state;
        return state;
    }

    static T Restore<T>(JsonElement stored, string owner)
        where T : class, new()
    {
        try
        {
            return stored.Deserialize<T>(StoredJson.Options) ?? new T();
        }
        catch (JsonException e)
        {
            Log.Warning($"The saved {typeof(T).Name} of {owner} cannot be read, and starts afresh: {e.Message}");
            return new T();
        }
    }
}
