/*
 * Builds the combat elements and adds each to its HUD region, except the death popup, which goes
 * to the interface itself.
 */
namespace Vorlesk.Content;

/// <summary>Puts all that a fight needs into the HUD.</summary>
static class CombatHud
{
    public static void AddTo(WorldInterface ui)
    {
        Hud hud = ui.Hud;
        hud.Add(HudRegion.PlayerFrame, UnitFrames.Player());
        hud.Add(HudRegion.PlayerFrame, UnitFrames.Shield("Barrier"));
        // The finished panel component is also passed to ui.Offer, which the other elements do not
        // need here.
        hud.Add(HudRegion.Effects, EffectsHud.Panel().Set<UGUIEffectsPanel>(ui.Offer));
        hud.Add(HudRegion.Pet, PetBar.Build());
        hud.Add(HudRegion.TargetFrame, TargetFrame.Build());
        hud.Add(HudRegion.CastingBar, CastingBars.Build());
        hud.Add(HudRegion.ActionBars, ActionBarsHud.Build(hud.Controls));
        hud.Add(HudRegion.ExperienceBar, ActionBarsHud.Experience());
        ui.Add(DeathPopup.Build());
    }
}
