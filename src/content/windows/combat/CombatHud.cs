namespace Vorlesk.Content;

/// <summary>Puts all that a fight needs into the HUD.</summary>
static class CombatHud
{
    /// <summary>Gives the one part that is a window of its own.</summary>
    public static SceneObject Build(Hud hud)
    {
        hud.Add(HudRegion.PlayerFrame, UnitFrames.Player());
        hud.Add(HudRegion.PlayerFrame, UnitFrames.Shield("Barrier"));
        hud.Add(HudRegion.Effects, EffectsHud.Panel());
        hud.Add(HudRegion.Pet, PetBar.Build());
        hud.Add(HudRegion.TargetFrame, TargetFrame.Build());
        hud.Add(HudRegion.CastingBar, CastingBars.Build());
        hud.Add(HudRegion.ActionBars, ActionBarsHud.Build(hud.Controls));
        hud.Add(HudRegion.ExperienceBar, ActionBarsHud.Experience());
        return DeathPopup.Build();
    }
}
