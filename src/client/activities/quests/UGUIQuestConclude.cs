/*
 * Shows the closing text and rewards of a quest in progress and hands the quest in. The chosen
 * item is stored on the quest entry itself, where Quests.CompleteQuest finds it when it builds the
 * command, so ItemChosen has to come before CompleteQuest if there is a reward to choose.
 */
namespace Zuvan;

/// <summary>The end of a quest, where the player picks a reward and hands it in.</summary>
public sealed class UGUIQuestConclude : QuestPanel
{
    const string ChooseFirst = "You must select an item reward before completing this Quest.";

    public Label questCompletionText = null!;
    public QuestRewardBlock rewards = null!;

    public void UpdateQuestConcludeDetails(int questPos = 0) => ShowQuest(questPos);

    public void ItemChosen(ZuvanInventoryItem? item)
    {
        if (item is null || QuestAt(0) is not { } quest)
            return;
        quest.itemChosen = item.templateId;
        rewards.MarkChoice(item);
    }

    public void CompleteQuest()
    {
        // The panel finishes when the command has gone out. On a refusal it stays open, so the
        // player can pick an item and try again.
        if (Quests.Required.CompleteQuest())
            Finish();
        else
            ZuvanEventSystem.DispatchEvent(ClientEvents.ErrorMessage, ChooseFirst);
    }

    protected override QuestLogEntry? QuestAt(int position) => Quests.Required.GetQuestProgressInfo(position);

    protected override void Fill(QuestLogEntry quest)
    {
        questCompletionText.Text = quest.FirstGrade?.completionText ?? "";
        rewards.Show(quest.FirstGrade, ItemChosen);
    }
}
