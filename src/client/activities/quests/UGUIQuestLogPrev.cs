/*
 * Draws a tracked quest's title, objective and first-grade objective lines, and passes a click on
 * the title to Quests.
 */
namespace Zuvan;

/// <summary>One tracked quest. Its list redraws it.</summary>
public sealed class UGUIQuestLogPrev : Component
{
    public Label questTitle = null!, questObjective = null!;
    public List<Label> objectiveTexts = [];

    QuestLogEntry? quest;

    public void SetQuestPrev(QuestLogEntry? selectedQuest)
    {
        quest = selectedQuest;
        UpdateQuestPrev();
    }

    public void UpdateQuestPrev()
    {
        // A null quest leaves the old texts in place; UGUIQuestLogPrevList hides them by switching
        // the slot's owner off.
        if (quest is null)
            return;
        questTitle.Text = quest.TitleAndState;
        questObjective.Text = quest.Objective;
        objectiveTexts.ShowEach(quest.FirstGrade?.objectives ?? [], (label, line) => label.Text = line);
    }

    public void ClickTitle() => Quests.Required.ClickedQuest(quest);
}
