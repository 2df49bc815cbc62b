namespace Zuvan;

/// <summary>For the tables in which a manager keeps, by identifier, what the cache has built for it.</summary>
public static class RuntimeTables
{
    extension<T>(IDictionary<int, T> table)
        where T : class
    {
        /// <summary>A miss is not remembered: the definition may yet arrive.</summary>
        public T? GetOrLoad(int id, Func<int, T?> load)
        {
            if (!table.TryGetValue(id, out T? entry) && (entry = load(id)) is not null)
                table[id] = entry;
            return entry;
        }

        public void Refill(List<T> entries, Func<T, int> idOf)
        {
            table.Clear();
            foreach (T entry in entries)
                table[idOf(entry)] = entry;
        }
    }
}
