namespace Vorlesk.Journeys;

public sealed class HostileCoverageJourney : HostileJourney
{
    [Fact]
    public void EverySubtypeThatReadsKeysHasASample()
    {
        HashSet<string> settled = [.. HostileMessagesJourney.Sampled];
        Arrive();
        foreach (WorldScene scene in WorldScene.All)
        {
            if (Hero.Scene != scene)
                Hero.Travel(scene);
            AwaitScene(scene.Name);
            ExpectNoReads([.. Delivery.Subtypes.Where(settled.Add)]);
        }

        PlayOn();
    }

    void ExpectNoReads(string[] subtypes)
    {
        Dictionary<string, Delivery> deliveries = [];
        foreach (string subtype in subtypes)
            Survive($"{subtype} with no keys", () => deliveries[subtype] = new(subtype, []));
        Survive("A late read of a message with no keys", () => StepSeconds(Delivery.LatestRead));
        ExpectQuiet("messages with no keys");
        Faults.UnionWith(
            from delivery in deliveries
            from key in delivery.Value.AskedKeys.Take(1)
            select $"{delivery.Key} reads \"{key}\", and no {nameof(HostileMessagesJourney)} has a sample of it.");
    }
}
