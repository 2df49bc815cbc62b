namespace Vorlesk.Journeys;

public sealed class HostileCoverageJourney : HostileJourney
{
    /// <summary>These take nothing from their message but whom it is about, which the dispatcher adds.</summary>
    static readonly string[] onlyAddressed = ["zv.REMOVE_QUEST_RESP", "zv.TRADE_START"];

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
        // By their code, because a handler that has no use for the message right now returns before it reads.
        Faults.UnionWith(
            from subtype in subtypes.Except(onlyAddressed)
            from handler in Delivery.HandlersOf(subtype)
            where CompiledCode.UsesLastParameter(handler.Method)
            select $"{handler.Method.DeclaringType}.{handler.Method.Name} reads {subtype}, and no journey has a sample of it.");
        foreach (string subtype in subtypes)
            Survive($"{subtype} with no keys", () => _ = new Delivery(subtype, []));
        Survive("What follows a message with no keys", () => StepSeconds(Delivery.LatestRead));
        ExpectQuiet("messages with no keys");
    }
}
