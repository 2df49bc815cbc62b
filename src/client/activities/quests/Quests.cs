namespace Zuvan;

/// <summary>The quest manager. It mirrors what the server says of quests, and sends the player's answers.</summary>
public sealed partial class Quests : Component
{
    public const int NoSelection = -1;

    public int maxQuestsSelected = 4;

    readonly List<QuestLogEntry> questLogEntries = [];
    List<QuestLogEntry> questHistoryLogEntries = [];
    List<QuestLogEntry> questsOffered = [];
    List<QuestLogEntry> questsInProgress = [];
    int questLogSelectedIndex, questHistoryLogSelectedIndex;

    /// <summary>The NPC of the last offer or report of progress.</summary>
    OID? npcID;

    public static Quests? Instance => Singleton<Quests>.Instance;

    /// <summary>The instance, for callers that cannot work without it.</summary>
    public static Quests Required => Singleton<Quests>.Required;

    /// <summary>The identifiers of the quests that this character tracks. The list is saved with the settings.</summary>
    public static List<long> Tracked
    {
        get
        {
            if (ZuvanSettings.Instance?.GetQuestListSelected() is not { } byCharacter)
                return [];
            long character = ClientAPI.GetPlayerOid();
            return byCharacter.GetValueOrDefault(character) ?? (byCharacter[character] = []);
        }
    }

    public IReadOnlyList<QuestLogEntry> QuestLogEntries => questLogEntries;

    public IReadOnlyList<QuestLogEntry> QuestHistoryLogEntries => questHistoryLogEntries;

    public int GetMaxQuestsSelected => maxQuestsSelected;

    public static bool IsTracked(QuestLogEntry quest) => quest.QuestId is { } id && Tracked.Contains(id.ToLong());

    public QuestLogEntry? GetQuestOfferedInfo(int pos) => questsOffered.ElementAtOrDefault(pos);

    public QuestLogEntry? GetQuestProgressInfo(int pos) => questsInProgress.ElementAtOrDefault(pos);

    public QuestLogEntry? GetSelectedQuestLogEntry() => questLogEntries.ElementAtOrDefault(questLogSelectedIndex);

    public QuestLogEntry? GetSelectedQuestHistoryLogEntry() =>
        questHistoryLogEntries.ElementAtOrDefault(questHistoryLogSelectedIndex);

    /// <summary>The tracked quests, in the order of the log.</summary>
    public List<QuestLogEntry> GetSelectedListQuestLog() => questLogEntries.FindAll(IsTracked);

    public void AcceptQuest(int pos) => Respond(pos, accepted: true);

    public void DeclineQuest(int pos) => Respond(pos, accepted: false);

    public void AbandonQuest() => AbandonQuest(GetSelectedQuestLogEntry()?.QuestId);

    /// <summary>The quest stays in the log until the server removes it.</summary>
    public void AbandonQuest(OID? questId)
    {
        if (PlaceInLog(questId) < 0)
            return;
        NetworkAPI.SendCommand($"/abandonQuest {questId}");
        UpdateQuestListSelected();
    }

    /// <summary>Hands in the first quest in progress. False while a reward has yet to be chosen.</summary>
    public bool CompleteQuest()
    {
        if (GetQuestProgressInfo(0) is not { } quest
            || quest is { FirstGrade.RewardItemsToChoose.Count: > 0, itemChosen: QuestLogEntry.NothingChosen })
        {
            return false;
        }

        NetworkAPI.SendTargetedCommand(quest.NpcId?.ToLong() ?? 0, $"/completeQuest {quest.QuestId} {quest.itemChosen}");
        UpdateQuestListSelected();
        return true;
    }

    public void QuestLogEntrySelected(int pos)
    {
        questLogSelectedIndex = pos;
        ZuvanEventSystem.DispatchEvent(ClientEvents.QuestLogUpdate);
    }

    public void QuestHistoryLogEntrySelected(int pos)
    {
        questHistoryLogSelectedIndex = pos;
        ZuvanEventSystem.DispatchEvent(ClientEvents.QuestLogUpdate);
    }

    /// <summary>Stops tracking what is not in the log. It must wait for the whole log, which comes one quest at a time.</summary>
    public void UpdateQuestListSelected() => Tracked.RemoveAll(id => PlaceInLog(OID.fromLong(id)) < 0);

    /// <summary>Windows report a click on a quest here. Nothing comes of it: no map knows where a quest leads.</summary>
    public void ClickedQuest(QuestLogEntry? entry)
    {
    }

    protected override void OnStart()
    {
        if (!Singleton<Quests>.Claim(this))
            return;
        this.ListenToServer("zv.QUEST_OFFER", _HandleQuestOfferResponse);
        this.ListenToServer("zv.QUEST_LOG_INFO", _HandleQuestLogInfo);
        this.ListenToServer("zv.QUEST_HISTORY_LOG_INFO", _HandleQuestHistoryLogInfo);
        this.ListenToServer("zv.QUEST_STATE_INFO", _HandleQuestStateInfo);
        this.ListenToServer("zv.QUEST_PROGRESS", _HandleQuestProgressInfo);
        this.ListenToServer("zv.REMOVE_QUEST_RESP", _HandleRemoveQuestResponse);
        this.ListenToServer("quest_event", _HandleQuestEvent);
        this.Listen(ClientEvents.ItemIconUpdate, () => ZuvanEventSystem.DispatchEvent(ClientEvents.QuestItemUpdate));
        this.ListenForLeavingWorld(ForgetLogs);
    }

    void ForgetLogs()
    {
        questLogEntries.Clear();
        questHistoryLogEntries.Clear();
        questMsgQueue.Clear();
        questHistoryMsgQueue.Clear();
    }

    int PlaceInLog(OID? questId) => questLogEntries.FindIndex(quest => quest.QuestId == questId);

    void Respond(int pos, bool accepted)
    {
        if (npcID is not null && GetQuestOfferedInfo(pos)?.QuestId is { } quest)
            NetworkAPI.SendQuestResponseMessage(npcID.ToLong(), quest.ToLong(), accepted);
    }
}
