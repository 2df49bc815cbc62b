namespace Zuvan;

/// <summary>Deals a list of effects out to a row of icons. Some effects are states of the game, and get none.</summary>
static class EffectIcons
{
    const string SafeZone = "Safe-Zone", Combo = "isPlayingCombo";

    /// <summary>Each effect keeps its place, shown or not. Gives the hidden icon that holds the combo, if one does.</summary>
    public static UGUIEffect? Show(
        List<UGUIEffect> icons, List<ZuvanEffect> effects, bool onlyActive, SceneObject? safeZoneMarker, bool showText = true)
    {
        UGUIEffect? combo = null;
        bool isSafe = false;
        foreach ((int i, UGUIEffect icon) in icons.Index())
        {
            if (effects.ElementAtOrDefault(i) is not { } effect || (onlyActive && !effect.active))
            {
                icon.Owner.Active = false;
                continue;
            }

            icon.SetEffect(effect, i, showText);
            icon.Owner.Active = effect.name is not (SafeZone or Combo or "xPortal" or "canShowXName");
            isSafe |= effect.name == SafeZone;
            if (effect.name == Combo)
                combo = icon;
        }

        safeZoneMarker?.Active = isSafe;
        return combo;
    }
}
