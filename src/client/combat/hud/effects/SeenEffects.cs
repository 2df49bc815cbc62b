namespace Zuvan;

/// <summary>Reads the effects on somebody else: the target, or a member of the group.</summary>
static class SeenEffects
{
    /// <summary>Oldest first.</summary>
    public static List<ZuvanEffect> In(Props properties)
    {
        var entries = properties.GetValueOrDefault("effects") as IEnumerable<object?> ?? [];

        // The times in the list count from its arrival, which may be long ago.
        float age = properties.TryGet($"effects{ZuvanObjectNode.ArrivalTimeSuffix}", out float arrival) ? Clock.Now - arrival : 0;
        List<ZuvanEffect> seen = [];
        entries.HandleEach(entry =>
        {
            if (Read($"{entry}", age) is { } effect)
                seen.Add(effect);
        });
        new IconRequests<int>("EffectIcon").Send(seen.FindAll(effect => effect.Icon is null).ConvertAll(effect => effect.id));
        return [.. seen.OrderBy(effect => effect.startTime)];
    }

    /// <summary>None for an effect that is not to be seen.</summary>
    static ZuvanEffect? Read(string text, float age)
    {
        var entry = new EffectEntry(text);
        switch (Abilities.Instance?.GetEffect(entry.Id))
        {
            case null:
                ZuvanLogger.LogWarning($"Effect {entry.Id} does not exist");
                return null;
            case { show: false }:
                ZuvanLogger.LogDebugMessage($"Effect {entry.Id} cant be showed");
                return null;
            case var definition:
                ZuvanEffect effect = entry.Seen(definition);
                effect.expiration -= age;
                return effect;
        }
    }
}
