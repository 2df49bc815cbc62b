namespace Zuvan;

/// <summary>Asks for the icons of one kind, and remembers when, since windows ask for a missing one every frame.</summary>
sealed class IconRequests<TKey>(string type, string logName = "")
    where TKey : notnull
{
    const float RepeatAfterSeconds = 2;

    readonly Dictionary<TKey, float> askedAt = [];

    public bool IsDue(TKey key) => !askedAt.TryGetValue(key, out float time) || Clock.Now > time + RepeatAfterSeconds;

    public void AskIfDue(TKey key)
    {
        if (!IsDue(key))
            return;
        Ask([key]);
        if (logName.Length > 0)
            ZuvanLogger.LogDebugMessage($"Get {logName} Icon for id {key}");
    }

    public void Ask(List<TKey> keys)
    {
        foreach (TKey key in keys)
            askedAt[key] = Clock.Now;
        Send(keys);
    }

    /// <summary>Asks without holding back the next request.</summary>
    public void Send(List<TKey> keys)
    {
        if (keys.Count > 0)
            ZuvanNetworkHelper.Instance?.GetIconPrefabs(new Props { ["objs"] = string.Join(';', keys) + ';' }, type);
    }
}
