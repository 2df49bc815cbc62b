/*
 * Plays through a villager's services so that the messages named as recorded can arise in the
 * course of it. Arrange gives Odda a merchant's trade, a dialogue and a quest, then talks, buys,
 * takes the quest, gathers pelts and hands it in.
 */
namespace Vorlesk.Journeys;

[Recorded("npc_interactions", "npc_dialogue", "close_dialogue", "MerchantList", "item_purchase_result")]
[Recorded("zv.QUEST_OFFER", "zv.QUEST_PROGRESS", "zv.QUEST_LOG_INFO", "zv.QUEST_STATE_INFO", "zv.QUEST_HISTORY_LOG_INFO")]
[Recorded("quest_event")]
public sealed class HostileVillagersJourney : HostileMessagesJourney
{
    protected override void Arrange()
    {
        Creature odda = Creature.Villager("Odda", "Merchant", Hero.Position);
        Show(odda);
        VillagerRole role = StandIn.World.Feature<Conversations>().RoleOf(odda);
        role.StartsQuests = role.EndsQuests = [QuestRows.Pelts];
        role.StartsDialogues = [100];
        // Sends the commands to Odda in order, then steps half a second for the answers. With no
        // commands it just lets that time pass.
        void Say(params string[] commands)
        {
            Array.ForEach(commands, command => NetworkAPI.SendTargetedCommand(odda.Oid, command));
            StepSeconds(0.5f);
        }

        Say("/getNpcInteractions", "/startInteraction 100 dialogue", "/dialogueOption 100 farewell 0");
        Say("/startInteraction 0 merchant", $"/purchaseItem {ItemIds.Amulet} 1", "/startInteraction 103 offered_quest");
        StandIn.World.Feature<Questing>().Start(Hero, QuestRows.Pelts);
        StandIn.World.Feature<Bags>().Give(Hero, ItemIds.Pelt);
        Say();
        // The pelts come as one and then two, with a step between, so the client can hear of the
        // quest part done.
        StandIn.World.Feature<Bags>().Give(Hero, ItemIds.Pelt, 2);
        // The quest id is read from the client's log, which must have an entry by now.
        Say("/startInteraction 103 progress_quest", $"/completeQuest {Quests.Required.QuestLogEntries[0].QuestId} -1");
    }
}
