/*
 * Shows one quest of the log and passes the player's clicks on. SetQuestEntryDetails ties the row
 * to an entry, a position and a list, then draws it. A click stores the position in Quests as the
 * selection of the list on show, while the toggle edits Quests.Tracked, saves the settings and
 * dispatches QuestLogListUpdate for the HUD.
 */
namespace Zuvan;

/// <summary>One row of the quest log.</summary>
public sealed class UGUIQuestListEntry : Component
{
    public Label questTitleText = null!;
    public Label? questLevelText;

    /// <summary>The highlight of the selected row.</summary>
    public SceneObject select = null!;

    /// <summary>On while the quest is tracked.</summary>
    public Toggle questSelectedToggle = null!;

    QuestLogEntry? entry;
    UGUIQuestList? questList;
    int questPos;

    public bool selected => select.Active;

    public void SetQuestEntryDetails(QuestLogEntry entry, int pos, UGUIQuestList questList)
    {
        this.entry = entry;
        this.questList = questList;
        questPos = pos;
        UpdateDisplay();
    }

    public void UpdateDisplay()
    {
        if (entry is null || questList is null)
            return;
        select.Active = questList.Selected == entry;
        questSelectedToggle.Owner.Active = !questList.History;
        questSelectedToggle.SetSilently(Quests.IsTracked(entry));
        questTitleText.Text = entry.TitleAndState;
        questLevelText?.Text = "1";
    }

    public void QuestEntryClicked()
    {
        if (questList is { History: true })
            Quests.Required.QuestHistoryLogEntrySelected(questPos);
        else
            Quests.Required.QuestLogEntrySelected(questPos);
        questList?.SetQuestDetails();
    }

    public void ClickQuestListToogle()
    {
        if (entry?.QuestId?.ToLong() is not { } quest)
            return;
        // The toggle's value is taken as the wanted state: off removes the quest, on adds it
        // unless it is tracked already. If TryTrack refuses, nothing is saved.
        if (!questSelectedToggle.Value)
            Quests.Tracked.Remove(quest);
        else if (!Quests.IsTracked(entry) && !TryTrack(quest))
            return;
        ZuvanSettings.Instance?.Save();
        ZuvanEventSystem.DispatchEvent(ClientEvents.QuestLogListUpdate);
    }

    public void HideTooltip() => UGUITooltip.Instance?.Hide();

    bool TryTrack(long quest)
    {
        // Drops tracked quests that have left the log before counting, so they don't use up the
        // limit. With a limit of 4 and four tracked, one of them gone, the count falls to 3 and
        // the new quest fits.
        Quests.Required.UpdateQuestListSelected();
        int limit = ZuvanSettings.Required.GetQuestPrevLimit;
        if (Quests.Tracked.Count < limit)
        {
            Quests.Tracked.Add(quest);
            return true;
        }

        // Turns the toggle back off, so that it agrees with the unchanged list.
        questSelectedToggle.SetSilently(false);
        ZuvanEventSystem.DispatchEvent(ClientEvents.ErrorMessage, $"Limit selected quests is {limit}");
        return false;
    }
}
