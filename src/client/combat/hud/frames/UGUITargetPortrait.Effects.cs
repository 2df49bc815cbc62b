namespace Zuvan;

public sealed partial class UGUITargetPortrait
{
    public SceneObject safe_zone_status = null!;
    public List<UGUIEffect> effectButtons = [];

    /// <summary>Shows only the effects that are active.</summary>
    public bool activeEffect = true;

    List<ZuvanEffect> targetEffects = [];

    public void CheckEffects()
    {
        if (ClientAPI.GetTargetObject()?.Properties is not { } properties)
            return;
        List<string> entries = properties.GetValueOrDefault("effects") is null ? [] : [.. properties.Items<string>("effects")];

        // The times in the list count from its arrival, which may be long before the target was chosen.
        float age = Clock.Now - properties.Float($"effects{ZuvanObjectNode.ArrivalTimeSuffix}", Clock.Now);
        UpdateLeval();
        ZuvanLogger.LogDebugMessage($"Got target effects property change: {string.Join(' ', entries)}");

        List<ZuvanEffect> seen = [.. entries.Select(text => ReadEffect(text, age)).OfType<ZuvanEffect>()];
        targetEffects = [.. seen.OrderBy(effect => effect.startTime)];
        new IconRequests<int>("EffectIcon").Send(seen.FindAll(effect => effect.Icon is null).ConvertAll(effect => effect.id));
        UpdateEffects();
    }

    public void UpdateEffects() => EffectIcons.Show(effectButtons, targetEffects, activeEffect, safe_zone_status);

    /// <summary>None for an effect that is not to be seen.</summary>
    static ZuvanEffect? ReadEffect(string text, float age)
    {
        try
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
        catch (Exception error) when (error is FormatException or OverflowException)
        {
            ZuvanLogger.LogError($"The target's effect \"{text}\" cannot be read: {error.Message}");
            return null;
        }
    }

    void ClearEffects()
    {
        targetEffects.Clear();
        UpdateEffects();
    }
}
