/*
 * Adds six recorded message names to the behaviour that it inherits.
 */
namespace Vorlesk.Journeys;

[Recorded("GlobalEventList", "zv.ACHIEVEMENTS_UPDATE", "zv.VIP_UPDATE", "zv.ALL_VIP_UPDATE",
    "zv.RANKING_LIST", "zv.RANKING_UPDATE")]
public sealed class HostileEventsJourney : HostileMessagesJourney;
