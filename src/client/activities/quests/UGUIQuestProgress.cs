namespace Zuvan;

/// <summary>What an NPC says of a quest that the player has taken. It leads on to the conclusion.</summary>
public sealed class UGUIQuestProgress : QuestPanel
{
    public Label questProgress = null!;

    public void UpdateQuestProgressDetails(int questPos = 0) => ShowQuest(questPos);

    public void Continue()
    {
        dialoguePanel.ShowConcludeQuestPanel();
        Forget();
    }

    protected override void OnStart()
    {
        base.OnStart();
        this.Listen(ClientEvents.QuestItemUpdate, Redraw);
    }

    protected override QuestLogEntry? QuestAt(int position) => Quests.Required.GetQuestProgressInfo(position);

    protected override void Fill(QuestLogEntry quest) => questProgress.Text = quest.ProgressText;
}
