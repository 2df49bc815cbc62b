/*
 * Supplies combat, duel, pet and shield messages, written by hand around the hero and the wolf.
 * Event and Happened each build the shape that several samples share, and a sample that returns an
 * array gives several messages under one name.
 */
namespace Vorlesk.Journeys;

public sealed class HostileCombatJourney : HostileMessagesJourney
{
    [Sample("shieldUpdate")]
    static Props Shield() => new()
    {
        ["name"] = Scenes.Find<UGUIShieldDisplay>()!.shieldName,
        ["sMax"] = 50,
        ["sCur"] = 20,
        ["cMax"] = 3,
        ["cCur"] = 1,
    };

    [Sample("zv.pet_stats")]
    static Props PetStats() => new() { [Stats.Health] = 20, [Stats.HealthMax] = 50 };

    [Sample("Duel_Challenge")]
    static Props Challenge() => new() { ["challenger"] = "Rook" };

    /// <summary>
    /// The first message copies Event's result in order to add a name, which the other two do
    /// without.
    /// </summary>
    [Sample("general_event")]
    static Props[] GeneralEvents() =>
    [
        new(Event("ReputationChanged", "5")) { ["name"] = "Wardens" },
        Event("DuelVictory", $"{CharacterName},Rook"),
        Event("GuildMemberJoined", "Rook"),
    ];

    [Sample("error_event")]
    static Props ErrorEvent() => Event("InventoryFull", "");

    [Sample("requirement_failed_event")]
    static Props RequirementFailed() => Event("RequirementResultSkillTooLow", "Mining");

    static Props Event(string code, string data) => new() { ["event"] = code, ["val"] = 1, ["data"] = data };

    [Sample("combat_event")]
    Props[] CombatEvents() => [Happened("CombatDamageCritical"), Happened("CombatBuffGained"), Happened("CastingStarted")];

    /// <summary>
    /// The three combat events differ in their event code alone. The player must already know an
    /// ability, since indexing an empty list would throw.
    /// </summary>
    Props Happened(string what) => new()
    {
        ["event"] = what,
        ["caster"] = HeroOid,
        ["target"] = WolfOid,
        ["abilityID"] = Manager.PlayerAbilities[0].id,
        ["effectID"] = -1,
        ["value1"] = 7,
        ["value2"] = 1,
        ["value3"] = "",
        ["value4"] = "",
    };
}
