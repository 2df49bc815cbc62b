/*
 * Fills the merchant, quest log, quest history and tracked quests for the first character, then
 * registers all four as traces.
 */
namespace Vorlesk.Journeys;

public sealed class QuestsTwoCharactersJourney : TwoCharactersJourney
{
    protected override void PlayFirst()
    {
        Creature odda = Creature.Villager("Odda", "Merchant", Hero.Position);
        Show(odda);
        StandIn.World.Feature<Merchants>().ShowGoods(Hero, odda);
        StandIn.World.Feature<Questing>().Start(Hero, QuestRows.Pelts);
        Questing.BookOf(Hero).History.Add(new(QuestRows.WordWithWat, 7));
        QuestReports.SendHistory(Hero);
        AwaitAnswer();
        // Tracking takes its id from the first log entry, which is there once the server's answer
        // has come.
        Quests.Tracked.Add(Quests.Required.QuestLogEntries[0].QuestId!.ToLong());

        Leaves(() => NpcInteraction.Required is { NpcId: not null } or { MerchantItems.Count: > 0 });
        Leaves(() => Quests.Required.QuestLogEntries.Count > 0);
        Leaves(() => Quests.Required.QuestHistoryLogEntries.Count > 0);
        Leaves(() => Quests.Tracked.Count > 0);
    }
}
