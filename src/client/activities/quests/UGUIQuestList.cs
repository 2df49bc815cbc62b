/*
 * Draws the quest log window, with History deciding whether the running or the finished quests are
 * listed. The selection is kept in Quests as one index for each list, so rows and tabs change it
 * there, and the QuestLogUpdate that follows leads back to SetQuestDetails. That method redraws
 * the rows through Rebuild and then fills the details from Selected.
 */
namespace Zuvan;

/// <summary>The quest log: the quests in hand or those that are finished, and the details of the selected one.</summary>
public sealed class UGUIQuestList : ZuList<UGUIQuestListEntry>
{
    public CanvasGroup questDetailsPanel = null!;
    public ScrollView questDetailScroll = null!;
    public Label questTitle = null!, questObjective = null!, questDescription = null!;
    public List<Label> objectiveTexts = [];
    public QuestRewardBlock rewards = null!;
    public Button abandonButton = null!;
    public Button? localizeButton;

    /// <summary>Shows while the list is empty.</summary>
    public SceneObject emptyNote = null!;

    /// <summary>Stands in for the details while there are quests and none is selected.</summary>
    public SceneObject chooseNote = null!;

    public Image activeButton = null!, historicalButton = null!;
    public Label activeButtonText = null!, historicalButtonText = null!;
    public Color buttonMenuSelectedColor = Color.Green, buttonMenuNormalColor = Color.White;
    public Color buttonMenuSelectedTextColor = Color.Black, buttonMenuNormalTextColor = Color.Black;

    /// <summary>The list shows the finished quests.</summary>
    public bool History { get; private set; }

    /// <summary>
    /// Null when the stored index lies outside the list, which is how NoSelection (-1) comes to
    /// mean that nothing is selected.
    /// </summary>
    public QuestLogEntry? Selected => History ? Manager.GetSelectedQuestHistoryLogEntry() : Manager.GetSelectedQuestLogEntry();

    protected override ZuvanKeyDefinition? ToggleBinding => ZuvanSettings.Instance?.GetKeySettings().quest;

    static Quests Manager => Quests.Required;

    IReadOnlyList<QuestLogEntry> Listed => History ? Manager.QuestHistoryLogEntries : Manager.QuestLogEntries;

    public override int NumberOfCells() => Listed.Count;

    public override void UpdateCell(int index, UGUIQuestListEntry cell) => cell.SetQuestEntryDetails(Listed[index], index, this);

    public void ActiveQuests()
    {
        // Clears the selection of the list being left, so that coming back to it does not reopen
        // old details. This dispatches QuestLogUpdate while History still has its former value;
        // SwitchTo then changes it and rebuilds.
        Manager.QuestHistoryLogEntrySelected(Quests.NoSelection);
        SwitchTo(history: false);
    }

    public void HistoryQuests()
    {
        Manager.QuestLogEntrySelected(Quests.NoSelection);
        SwitchTo(history: true);
    }

    public void QuestExitClicked()
    {
        // Clears both lists' selections, as this also runs from OnHide, whichever list was
        // showing.
        Manager.QuestLogEntrySelected(Quests.NoSelection);
        Manager.QuestHistoryLogEntrySelected(Quests.NoSelection);
        questDetailsPanel.SetVisible(false);
    }

    public void SetQuestDetails()
    {
        Rebuild();
        questDetailScroll.Position = 1;
        QuestLogEntry? quest = Selected;
        abandonButton.Interactable = quest is not null;
        // The events that lead here are listened to from OnStart, so they can arrive while the
        // window is hidden. Testing showing keeps the details from opening by themselves then.
        questDetailsPanel.SetVisible(quest is not null && showing);
        if (quest is null)
            return;

        // Abandoning and localizing both work on the selection of the running log, so their
        // buttons are switched off for finished quests.
        abandonButton.Owner.Active = !History;
        localizeButton?.Owner.Active = !History;
        questTitle.Text = quest.Title;
        questObjective.Text = quest.Objective;
        objectiveTexts.ShowEach(quest.FirstGrade?.objectives ?? [], (label, line) => label.Text = line);
        questDescription.Text = quest.Description;
        rewards.Show(quest.FirstGrade);
        if (quest.FirstGrade is not { expReward: >= 1 })
            ZuvanLogger.LogDebugMessage("No Exp reward");
    }

    public void AbandonQuest()
    {
        // The identifier travels with the question, so the answer applies to the quest named in it
        // even if the selection has moved meanwhile.
        if (Manager.GetSelectedQuestLogEntry() is { } quest)
            this.Ask($"Are you sure you want abandon {quest.Title}?", quest.QuestId, AbandonQuest);
    }

    public void AbandonQuest(OID? questId, bool accepted)
    {
        if (!accepted)
            return;
        // Sends nothing if the quest has left the log while the question was open. The details
        // close at once, without waiting for the server's removal message.
        Manager.AbandonQuest(questId);
        questDetailsPanel.SetVisible(false);
        Rebuild();
    }

    public void LocalizeTargets() => Manager.ClickedQuest(Manager.GetSelectedQuestLogEntry());

    protected override void OnStart()
    {
        this.Listen(ClientEvents.QuestLogUpdate, SetQuestDetails);
        this.Listen(ClientEvents.UpdateLanguage, SetQuestDetails);
        // Quests dispatches this event in answer to ItemIconUpdate, so the rewards are drawn again
        // when item icons change.
        this.Listen(ClientEvents.QuestItemUpdate, SetQuestDetails);
        Hide();
        ActiveQuests();
    }

    protected override void OnShow() => Rebuild();

    protected override void OnHide() => QuestExitClicked();

    void SwitchTo(bool history)
    {
        History = history;
        Paint(activeButton, activeButtonText, selected: !history);
        Paint(historicalButton, historicalButtonText, selected: history);
        Rebuild();
        questDetailsPanel.SetVisible(false);
    }

    void Paint(Image button, Label text, bool selected)
    {
        button.Color = selected ? buttonMenuSelectedColor : buttonMenuNormalColor;
        text.Color = selected ? buttonMenuSelectedTextColor : buttonMenuNormalTextColor;
    }

    void Rebuild()
    {
        // Must come first, because both notes are decided by the number of cells. With no cells
        // emptyNote shows; with three cells and no selection chooseNote shows; with three and a
        // selection neither does.
        Refresh();
        emptyNote.Active = cells.Count == 0;
        chooseNote.Active = cells.Count > 0 && Selected is null;
    }
}
