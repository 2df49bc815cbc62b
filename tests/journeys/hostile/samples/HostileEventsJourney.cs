namespace Vorlesk.Journeys;

public sealed class HostileEventsJourney : HostileMessagesJourney
{
    [Sample("GlobalEventList")]
    static Props Running() => new() { ["num"] = 1, ["id0"] = 1, ["name0"] = "Harvest", ["desc0"] = "Double drops." };
}
