namespace Zuvan;

/// <summary>For the records of one kind, by identifier.</summary>
static class RecordMaps
{
    extension<T>(OrderedDictionary<int, T> map)
    {
        public void Drop(Func<T, bool> isUnwanted)
        {
            for (int i = map.Count - 1; i >= 0; i--)
            {
                if (isUnwanted(map.GetAt(i).Value))
                    map.RemoveAt(i);
            }
        }

        public void LogEach(Func<T, string> line)
        {
            if (!ZuvanLogger.isLogDebug)
                return;
            foreach (T record in map.Values)
                ZuvanLogger.LogDebugMessage(line(record));
        }

        /// <summary>What a request says of the records held: the identifier and date of each.</summary>
        public Props Listing(Func<T, long> dateOf)
        {
            var listing = new Props();
            foreach ((int i, (int id, T record)) in map.Index())
            {
                listing[$"iId{i}"] = id;
                listing[$"iDate{i}"] = dateOf(record);
            }

            listing["c"] = map.Count;
            return listing;
        }
    }
}
