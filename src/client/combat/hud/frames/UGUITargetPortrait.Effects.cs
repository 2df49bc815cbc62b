/*
 * Shows the target's effects as icons. CheckEffects reads them anew from the target's properties,
 * while UpdateEffects only redraws the list that was read last.
 */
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
        // Without a target the old list stays; clearing it is left to ClearEffects.
        if (ClientAPI.GetTargetObject()?.Properties is not { } properties)
            return;
        UpdateLeval();
        var entries = properties.GetValueOrDefault("effects") as IEnumerable<object?> ?? [];
        ZuvanLogger.LogDebugMessage($"Got target effects property change: {string.Join(' ', entries)}");
        targetEffects = SeenEffects.In(properties);
        UpdateEffects();
    }

    public void UpdateEffects() => EffectIcons.Show(effectButtons, targetEffects, activeEffect, safe_zone_status);

    void ClearEffects()
    {
        // Redrawing from an empty list hides every icon and the safe-zone marker.
        targetEffects.Clear();
        UpdateEffects();
    }
}
