/*
 * Shows a quest on offer and sends the player's answer. The texts come from
 * Quests.GetQuestOfferedInfo, and both answers go through Quests to the NPC recorded with the
 * latest offer or progress message, for the first quest on offer.
 */
namespace Zuvan;

/// <summary>A quest that an NPC offers, to accept or to decline.</summary>
public sealed class UGUIQuestOffer : QuestPanel
{
    public Label questDescription = null!, questObjective = null!;
    public QuestRewardBlock rewards = null!;

    public void UpdateQuestOfferDetails(int questPos = 0) => ShowQuest(questPos);

    public void AcceptQuest()
    {
        Quests.Required.AcceptQuest(0);
        Finish();
    }

    public void DeclineQuest()
    {
        Quests.Required.DeclineQuest(0);
        Finish();
    }

    protected override void OnStart()
    {
        base.OnStart();
        // Draws the offer again when Quests reports changed item icons, since the rewards may
        // already be on screen.
        this.Listen(ClientEvents.QuestItemUpdate, Redraw);
    }

    protected override QuestLogEntry? QuestAt(int position) => Quests.Required.GetQuestOfferedInfo(position);

    protected override void Fill(QuestLogEntry quest)
    {
        questDescription.Text = quest.Description;
        questObjective.Text = quest.Objective;
        rewards.Show(quest.FirstGrade);
    }
}
