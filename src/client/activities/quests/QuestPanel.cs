namespace Zuvan;

/// <summary>One step of a conversation about a quest. The dialogue window shows it, and lends it its buttons.</summary>
public abstract class QuestPanel : Component
{
    const int NoQuest = -1;

    public UGUIDialoguePanel dialoguePanel = null!;
    public Label questTitle = null!;

    /// <summary>The quest's position in the manager's list.</summary>
    int questPos = NoQuest;

    public void Cancel()
    {
        dialoguePanel.Hide();
        Forget();
    }

    /// <summary>The player has answered, and the villager may have more to say at once.</summary>
    protected void Finish()
    {
        dialoguePanel.EndTalk();
        Forget();
    }

    protected abstract QuestLogEntry? QuestAt(int position);

    protected abstract void Fill(QuestLogEntry quest);

    protected void ShowQuest(int position)
    {
        questPos = position;
        Redraw();
    }

    protected void Forget() => questPos = NoQuest;

    protected void Redraw()
    {
        if (QuestAt(questPos) is not { } quest)
            return;
        questTitle.Text = quest.Title;
        Fill(quest);
    }

    protected override void OnStart() => this.Listen(ClientEvents.UpdateLanguage, Redraw);
}
