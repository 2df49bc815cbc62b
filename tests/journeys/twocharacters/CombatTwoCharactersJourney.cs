/*
 * Gives the first character combat state by several routes, such as a server effect, pushed
 * messages and fields set directly, and registers each as a trace that the base class checks again
 * on the second character.
 */
namespace Vorlesk.Journeys;

public sealed class CombatTwoCharactersJourney : TwoCharactersJourney
{
    protected override void PlayFirst()
    {
        Leaves(() => Manager.PlayerAbilities.Exists(known => known.name == "Cleave"));
        Leaves(() => Actions.Instance!.PlayerActions.SelectMany(bar => bar).Any(slot => slot.actionObject?.name == "Cleave"));

        StandIn.World.Feature<Auras>().Apply(Hero, EffectIds.Might, Hero);
        Leaves(() => Manager.GetPlayerEffect(EffectIds.Might) is not null);

        Push("cooldown", new() { ["CdType"] = "Long", ["CdLength"] = 600_000L, ["CdStart"] = 600_000L });
        Leaves(() => Manager.Cooldowns.GetCooldown("Long", globalCooldown: false) is not null);

        Push("activeToggle", new() { ["num"] = 1, ["a0"] = 99 });
        Leaves(() => Manager.isToggleActive(99));

        Manager.abilityPowerUp = 99;
        Leaves(() => Manager.abilityPowerUp > 0);

        ClientAPI.SetTarget(WolfAt(0, 9).Oid);
        // Either the target or its frame is enough here, so for the second character both must be
        // gone.
        Leaves(() => ClientAPI.GetTargetOid() > 0 || Player.Sees("Target frame"));

        Push("Duel_Challenge", new() { ["challenger"] = "Quarrelsome" });
        LeavesWord("Quarrelsome");
    }
}
