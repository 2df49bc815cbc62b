namespace Zuvan.Engine;

/// <summary>
/// Handlers by key, in the order of registration. One added twice runs twice. A method of a destroyed component counts as
/// none, and so does a handler whose owner is destroyed. Adding and removing take effect from the next walk.
/// </summary>
[Shared]
public sealed class HandlerTable<TKey, THandler>
    where TKey : notnull
    where THandler : Delegate
{
    readonly Dictionary<TKey, Entry[]> table = [];

    public IEnumerable<TKey> Keys => table.Keys;

    /// <summary>A lambda needs an <paramref name="owner"/> to end with, because its target is not the component.</summary>
    public void Add(TKey key, THandler handler, Component? owner = null) =>
        table[key] = [.. Entries(key).Where(entry => entry.Counts), new(handler, owner)];

    /// <summary>Removes the first handler that calls the same method on the same object.</summary>
    public void Remove(TKey key, THandler handler)
    {
        Entry[] entries = Entries(key);
        int index = Array.FindIndex(entries, entry => entry.Handler.Equals(handler));
        if (index < 0)
            return;
        if (entries.Length == 1)
            table.Remove(key);
        else
            table[key] = [.. entries[..index], .. entries[(index + 1)..]];
    }

    /// <summary>Lets go of the handlers that count as none, which otherwise stay until their key gets another.</summary>
    public void Sweep()
    {
        foreach ((TKey key, Entry[] entries) in table.ToList())
            table[key] = Array.FindAll(entries, static entry => entry.Counts);
    }

    public int Count(TKey key) => Entries(key).Count(static entry => entry.Counts);

    /// <summary>The key's handlers, for a <c>foreach</c> that allocates nothing.</summary>
    public Walk For(TKey key) => new(Entries(key));

    Entry[] Entries(TKey key) => table.GetValueOrDefault(key) ?? [];

    public struct Walk
    {
        readonly Entry[] entries;
        int index = -1;

        internal Walk(Entry[] entries) => this.entries = entries;

        public readonly THandler Current => entries[index].Handler;

        public readonly Walk GetEnumerator() => this;

        public bool MoveNext()
        {
            while (++index < entries.Length)
            {
                if (entries[index].Counts)
                    return true;
            }

            return false;
        }
    }

    internal readonly record struct Entry(THandler Handler, Component? Owner)
    {
        public bool Counts => Handler.Alive && (Owner is null || Owner.Alive);
    }
}
