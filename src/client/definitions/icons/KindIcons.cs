namespace Zuvan;

/// <summary>The icons of one kind of definition: finds them, takes those that arrive, and asks for the missing.</summary>
sealed class KindIcons<T>(IconStore store, Func<OrderedDictionary<int, T>> records, IconRequests<int> requests)
    where T : IconRecord
{
    /// <summary>The debug line for a record that a count finds without its icon.</summary>
    public Func<T, string>? MissingLine { get; init; }

    /// <summary>None while the icon is missing, and then it is asked for.</summary>
    public Sprite? Get(int id)
    {
        T? record = records().GetValueOrDefault(id);
        Sprite? icon = store.IconOf(record);
        if (icon is null && !string.IsNullOrEmpty(record?.iconPath))
            requests.AskIfDue(id);
        return icon;
    }

    /// <param name="noted">The record counts as answered from now on, even if the answer holds no picture.</param>
    public void Receive(int id, Sprite? icon, string iconData, string iconPath, string? logAs, bool noted = true)
    {
        T? record = records().GetValueOrDefault(id);
        store.Save(record, icon, iconData, iconPath);
        if (logAs is not null)
            ZuvanLogger.LogDebugMessage($"Save {logAs} id={id}");
        if (noted)
            record?.iconloaded = true;
    }

    public int CountLoaded()
    {
        int loaded = 0;
        foreach (T record in records().Values)
        {
            if (IsLoaded(record))
                loaded++;
            else if (MissingLine is not null)
                ZuvanLogger.LogDebugMessage(MissingLine(record));
        }

        return loaded;
    }

    /// <summary>In one request, however lately they were asked for.</summary>
    public void AskFor(List<int> ids) => requests.Send(ids);

    /// <summary>Looking each icon up asks for the missing ones. Those without even a default are asked for together.</summary>
    public void AskForAll() => AskFor([.. records().Keys.Where(id => Get(id).OrDefaultIcon is null)]);

    /// <summary>A batch of the records without a picture, answered before or not.</summary>
    public void AskForMissing(int limit) => AskForBatch(store.LacksPicture, limit);

    /// <summary>A batch of the records without a picture that have had no answer.</summary>
    public void AskForUnanswered(int limit) => AskForBatch(record => !IsLoaded(record), limit);

    /// <summary>The next batch, unless the kind has all its icons.</summary>
    public void Fetch(int limit)
    {
        if (records().Count > CountLoaded())
            AskForMissing(limit);
    }

    bool IsLoaded(T record) => record.iconloaded || !store.LacksPicture(record);

    void AskForBatch(Func<T, bool> isWanted, int limit) => requests.Ask(
        [.. records().Where(held => isWanted(held.Value) && requests.IsDue(held.Key)).Select(held => held.Key).Take(limit)]);
}
