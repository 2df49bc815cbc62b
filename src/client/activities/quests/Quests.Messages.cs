/*
 * Turns the server's quest messages into the lists that the windows read, then dispatches an event
 * so that they redraw. Offers, progress and history replace their whole list through ReadQuests,
 * while log, state and removal messages change a single entry found by PlaceInLog. Progress and
 * history wait in a queue until the definitions are loaded, since a quest without a definition is
 * left out. TurnTo records the NPC to whom a later accept or decline is sent.
 */
namespace Zuvan;

// The server's messages. Each is read to its end before anything changes.
public sealed partial class Quests
{
    readonly HeldMessages questMsgQueue = new();
    readonly HeldMessages questHistoryMsgQueue = new();

    public void _HandleQuestOfferResponse(Props props)
    {
        OID? npc = props.OidOrNone("npcID");
        questsOffered = ReadQuests(props, (row, definition) => QuestLogEntry.WithGrades(definition, row.Oid("questID"), npc));
        // Comes after the list is read, so a damaged message that throws leaves npcID as it was,
        // along with the old offers.
        TurnTo(npc);
        ZuvanEventSystem.DispatchEvent(ClientEvents.QuestOfferedUpdate);
    }

    public void _HandleQuestProgressInfo(Props props)
    {
        if (IsHeld(props, questMsgQueue, nameof(_HandleQuestProgressInfo)))
            return;
        OID? npc = props.OidOrNone("npcID");
        questsInProgress = ReadQuests(props, (row, definition) =>
        {
            QuestLogEntry quest = QuestLogEntry.WithGrades(definition, row.Oid("questID"), npc);
            quest.Title = row.String("title");
            quest.ProgressText = definition.progress ?? "";
            quest.Complete = row.Bool("complete");
            return quest;
        });
        TurnTo(npc);
        ZuvanEventSystem.DispatchEvent(ClientEvents.QuestProgressUpdate);
        UpdateQuestListSelected();
    }

    public void _HandleQuestLogInfo(Props props)
    {
        if (DefinitionOf(props.Int("qId")) is not { } definition)
            return;
        QuestLogEntry quest = QuestLogEntry.WithGrades(definition, SubjectOf(props));
        quest.Complete = props.Bool("complete");
        // Runs before the entry is placed, so a fault in the objectives leaves the log untouched.
        ReadObjectives(props, quest);
        // PlaceInLog gives -1 for an unknown quest, which is then appended. A known quest is
        // replaced at its own index, so questLogSelectedIndex still points at it.
        if (PlaceInLog(quest.QuestId) is >= 0 and int known)
            questLogEntries[known] = quest;
        else
            questLogEntries.Add(quest);
        ZuvanEventSystem.DispatchEvent(ClientEvents.QuestLogUpdate);
    }

    public void _HandleQuestStateInfo(Props props)
    {
        // A state for a quest outside the log changes no entry, though the event still goes out.
        if (PlaceInLog(SubjectOf(props)) is >= 0 and int known)
            ReadObjectives(props, questLogEntries[known]);
        ZuvanEventSystem.DispatchEvent(ClientEvents.QuestLogUpdate);
    }

    public void _HandleQuestHistoryLogInfo(Props props)
    {
        if (IsHeld(props, questHistoryMsgQueue, nameof(_HandleQuestHistoryLogInfo)))
            return;
        questHistoryLogEntries = ReadQuests(props, (row, definition) =>
        {
            QuestLogEntry quest = QuestLogEntry.Of(definition, OID.fromLong(row.Long("questId")));
            quest.CompleteText = definition.rewardsGrades.GetValueOrDefault(0)?.completeText ?? "";
            quest.reqLeval = row.Int("level");
            return quest;
        });
        ZuvanEventSystem.DispatchEvent(ClientEvents.QuestHistoryLogUpdate);
    }

    public void _HandleRemoveQuestResponse(Props props)
    {
        if (PlaceInLog(SubjectOf(props)) is >= 0 and int removed)
        {
            questLogEntries.RemoveAt(removed);
            // Keeps the selection on the same quest as the list closes up. With index 3 selected,
            // removing 1 moves the selection to 2, and removing 3 itself falls back to the first
            // quest. NoSelection is below any valid index, so it passes through both tests
            // unchanged.
            if (removed == questLogSelectedIndex)
                questLogSelectedIndex = 0;
            else if (removed < questLogSelectedIndex)
                questLogSelectedIndex--;
        }

        ZuvanEventSystem.DispatchEvent(ClientEvents.QuestLogUpdate);
        UpdateQuestListSelected();
    }

    public void _HandleQuestEvent(Props props)
    {
        if (props.String("event") == "QuestProgress")
            ZuvanEventSystem.DispatchEvent(ClientEvents.Announcement, props.String("data"));
    }

    static OID? SubjectOf(Props props) => OID.fromLong(props.Long("ext_msg_subject_oid"));

    static QuestData? DefinitionOf(int id)
    {
        QuestData? definition = ZuvanPrefabManager.Required.GetQuestByID(id);
        if (definition is null)
            ZuvanLogger.LogError($"Quest {id} has no definition, and is left out");
        return definition;
    }

    static List<QuestLogEntry> ReadQuests(Props props, Func<MessageRow, QuestData, QuestLogEntry> read)
    {
        // With a quest that has no number, the message itself is damaged, and changes nothing.
        List<(MessageRow Row, int Id)> quests = props.Rows("numQuests", "*#").ConvertAll(row => (row, row.Int("qId")));
        // A quest without a definition becomes null and OfType drops it, so later quests move up:
        // if the second of three is unknown, the third ends at position 1.
        return [.. quests
            .ReadEach(quest => DefinitionOf(quest.Id) is { } definition ? read(quest.Row, definition) : null)
            .OfType<QuestLogEntry>()];
    }

    static void ReadObjectives(Props props, QuestLogEntry quest)
    {
        // Reads the lines of all grades before assigning any, so a fault cannot leave an entry
        // half updated. The entry's own gradeInfo sets how many grades are read; grade 0 uses
        // "numObjectives0" and "objective0_".
        List<List<string>> lines =
            [.. quest.gradeInfo.Select((_, grade) => props.List<string>($"numObjectives{grade}", $"objective{grade}_"))];
        for (int grade = 0; grade < lines.Count; grade++)
            quest.gradeInfo[grade].objectives = lines[grade];
    }

    /// <summary>
    /// True tells the handler to stop, because the message now waits in the queue. It comes back to
    /// that handler once HandleQuestPrefabData has set questdataloaded.
    /// </summary>
    bool IsHeld(Props props, HeldMessages queue, string handler)
    {
        if (questdataloaded)
            return false;
        queue.Hold(props);
        ZuvanLogger.LogDebugMessage($"{handler} quest definition not loaded add queue");
        return true;
    }

    void TurnTo(OID? npc)
    {
        npcID = npc;
        Get<NpcInteraction>()?.TurnTo(npc);
    }
}
