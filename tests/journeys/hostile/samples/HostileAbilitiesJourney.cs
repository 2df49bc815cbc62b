namespace Vorlesk.Journeys;

[Recorded("actions", "skills", "combatSettings")]
public sealed class HostileAbilitiesJourney : HostileMessagesJourney
{
    static int Known => Manager.PlayerAbilities[0].id;

    [Sample("release_cooldown")]
    static Props ReleaseCooldown() => new() { ["cooldown"] = 5f };

    [Sample("statRange", "statCost", "statCastTime")]
    static Props StatTable() => new() { ["stat"] = Stats.Health, ["num"] = 1, ["def0T"] = 100, ["def0P"] = 10 };

    [Sample("cooldown")]
    static Props Cooldown() => new() { ["CdType"] = "GLOBAL", ["CdLength"] = 1000L, ["CdStart"] = 1000L };

    [Sample("activeToggle")]
    static Props Toggles() => new() { ["num"] = 1, ["a0"] = Known };

    [Sample("powerUp")]
    Props PowerUp()
    {
        // Set first, so that the message names the same ability that the client holds, one with
        // power-up stages.
        Manager.abilityPowerUp = StandIn.World.Feature<AbilityTable>().Rows.First(row => row.PowerUpStages.Length > 0).Id;
        return new() { ["ability"] = Manager.abilityPowerUp };
    }

    [Sample("Trap")]
    Props Trap() => new() { ["oid"] = WolfOid, ["point"] = Wolf.Position, ["model"] = "Assets/Resources/Traps/Snare.prefab" };
}
