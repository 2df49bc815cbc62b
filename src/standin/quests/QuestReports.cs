/*
 * Works out, four times a second and at once when Questing changes something, a player's task
 * counts, quest lists and villager marks, and sends those that differ from the copies in that
 * player's Sent state. Quests gone from the book are withdrawn first; then come tasks, lists and
 * marks, the marks being derived from the lists just made. Each report stores its new value before
 * sending, so a look that finds no change sends nothing. The history is outside this comparison
 * and goes out on entering and at each hand-in.
 */
namespace Vorlesk.StandIn;

/// <summary>
/// Keeps a client's quest log, its player's lists of quests and the marks over the villagers true. It compares them with what
/// it sent last, so that items and roles can change anywhere without a word to it.
/// </summary>
public sealed class QuestReports : Feature
{
    const double SecondsBetweenLooks = 0.25;

    /// <summary>
    /// Flags, because one villager can both start an available quest and end a finished one, which
    /// gives 1 | 4 = 5.
    /// </summary>
    [Flags]
    enum Marks
    {
        None = 0,
        Available = 1,
        InProgress = 2,
        Concludable = 4,
    }

    QuestTable Quests => field ??= World.Feature<QuestTable>();

    public void Update(Player player)
    {
        if (!player.InScene)
            return;
        Sent sent = player.State<Sent>();
        List<TakenQuest> active = Questing.BookOf(player).Active;
        // ToList takes a copy, because the loop removes from the dictionary whose keys it reads.
        foreach (TakenQuest gone in sent.Tasks.Keys.Except(active).ToList())
        {
            sent.Tasks.Remove(gone);
            Send(player, gone, "zv.REMOVE_QUEST_RESP", []);
        }

        active.ForEach(quest => ReportTasks(player, quest, sent));

        // A lookup gives an empty sequence for a key it lacks, so neither side needs a check when
        // no quest is complete or all are.
        ILookup<bool, int> byCompletion = active.ToLookup(
            quest => World.Feature<Questing>().IsComplete(player, quest), quest => quest.Definition);
        var lists = new Lists(
            [.. Quests.Rows.Where(quest => Questing.CanTake(player, quest)).Select(quest => quest.Id)],
            [.. byCompletion[false]],
            [.. byCompletion[true]]);
        ReportLists(player, lists, sent);
        ReportMarks(player, lists, sent);
    }

    public static void SendHistory(Player player) => player.Send("zv.QUEST_HISTORY_LOG_INFO",
        new Props().SetList("numQuests", Questing.BookOf(player).History, (props, i, quest) =>
        {
            props[$"questId{i}"] = quest.Oid;
            props[$"qId{i}"] = quest.Definition;
            props[$"level{i}"] = quest.Level;
        }));

    protected internal override void SetUp() => World.Every(SecondsBetweenLooks, () => World.Players.ForEach(Update));

    protected internal override void OnEntered(Player player) => SendHistory(player);

    protected internal override void OnSceneEntered(Player player)
    {
        // Lists and task counts outlast a change of scene, but marks must be sent again. Were they
        // kept, ReportMarks would skip a villager whose mark is the same as on an earlier visit.
        player.State<Sent>().Marks.Clear();
        Update(player);
    }

    static void Send(Player player, TakenQuest quest, string subtype, Props props) =>
        player.Send(ServerMessages.Extension(quest.Oid, player.Oid, subtype, props));

    static void Announce(Player player, string line) => player.Send(
        "quest_event", new() { ["event"] = "QuestProgress", ["val1"] = 0, ["val2"] = 0, ["val3"] = 0, ["data"] = line });

    /// <summary>All three at once: the client reads them when the last one comes.</summary>
    static void ReportLists(Player player, Lists lists, Sent sent)
    {
        // Before the first report Lists is null, the comparison is not true, and even three empty
        // lists are sent.
        if (sent.Lists?.IsLike(lists) == true)
            return;
        sent.Lists = lists;
        player.Send(ServerMessages.Properties(player.Oid, new()
        {
            ["availableQuests"] = lists.Available.Cast<object?>().ToList(),
            ["progressQuests"] = lists.InProgress.Cast<object?>().ToList(),
            ["completedQuests"] = lists.Completed.Cast<object?>().ToList(),
        }));
    }

    void ReportTasks(Player player, TakenQuest quest, Sent sent)
    {
        QuestTask[] tasks = Quests[quest.Definition].Tasks;
        int[] done = Array.ConvertAll(tasks, task => Questing.Done(player, quest, task));
        int[]? before = sent.Tasks.GetValueOrDefault(quest);
        // A quest not yet reported has no earlier counts and passes, even one without tasks. After
        // that its empty array equals the stored one and it stays silent.
        if (before?.SequenceEqual(done) == true)
            return;
        sent.Tasks[quest] = done;

        // Done never exceeds the task's count, so equality with these numbers is the whole test
        // for completion.
        int[] wanted = Array.ConvertAll(tasks, task => task.Count);

        // The log would call an errand complete before its player has set out.
        bool complete = tasks.Length > 0 && done.SequenceEqual(wanted);
        string[] lines = [.. tasks.Select((task, i) => $"{task.Name}: {done[i]}/{task.Count}")];
        // The entry with qId and complete is sent for a new quest and whenever completion flips;
        // otherwise the objectives alone go out. Of three boars, going from 1 to 2 sends the
        // state, and going from 2 to 3 sends the entry.
        Props report = new Props().SetList("numObjectives0", "objective0_", lines);
        if (before?.SequenceEqual(wanted) == complete)
            Send(player, quest, "zv.QUEST_STATE_INFO", report);
        else
            Send(player, quest, "zv.QUEST_LOG_INFO", new(report) { ["qId"] = quest.Definition, ["complete"] = complete });

        // A comparison with null is false, so the first report announces nothing, even if pelts
        // were already in the bags. A count that falls is not announced either.
        foreach (string line in lines.Where((_, i) => done[i] > before?.ElementAtOrDefault(i)))
            Announce(player, line);
    }

    /// <summary>Each player sees their own. A mark that is off has no value, since a prompt heeds even a false one.</summary>
    void ReportMarks(Player player, Lists lists, Sent sent)
    {
        Conversations conversations = World.Feature<Conversations>();
        foreach (Creature villager in World.Objects.OfType<Creature>().Where(creature => creature.Scene == player.Scene))
        {
            VillagerRole role = conversations.RoleOf(villager);
            Marks marks = (role.StartsQuests.Exists(lists.Available.Contains) ? Marks.Available : 0)
                | (role.EndsQuests.Exists(lists.InProgress.Contains) ? Marks.InProgress : 0)
                | (role.EndsQuests.Exists(lists.Completed.Contains) ? Marks.Concludable : 0);
            // A villager not yet reported counts as None, so those without a mark cost no message.
            // A mark that goes out, say from 4 to 0, differs and sends the nulls that clear it.
            if (marks == sent.Marks.GetValueOrDefault(villager))
                continue;
            sent.Marks[villager] = marks;
            player.Send(ServerMessages.Properties(villager.Oid, new()
            {
                ["questavailable"] = marks.HasFlag(Marks.Available) ? true : null,
                ["questinprogress"] = marks.HasFlag(Marks.InProgress) ? true : null,
                ["questconcludable"] = marks.HasFlag(Marks.Concludable) ? true : null,
            }));
        }
    }

    /// <summary>Definitions, by what the player can do with them.</summary>
    sealed record Lists(List<int> Available, List<int> InProgress, List<int> Completed)
    {
        /// <summary>
        /// The record's own equality would compare the lists by reference, and they are new at each
        /// look.
        /// </summary>
        public bool IsLike(Lists other) => Available.SequenceEqual(other.Available)
            && InProgress.SequenceEqual(other.InProgress) && Completed.SequenceEqual(other.Completed);
    }

    /// <summary>
    /// What the client was last told. Tasks finds its keys by reference because a TakenQuest is a
    /// record whose Level enters its hash code: HandIn sets Level before the quest is withdrawn,
    /// and a lookup by value would then miss the entry.
    /// </summary>
    sealed class Sent
    {
        /// <summary>How much of each task was done.</summary>
        public Dictionary<TakenQuest, int[]> Tasks { get; } = new(ReferenceEqualityComparer.Instance);

        public Dictionary<Creature, Marks> Marks { get; } = [];

        public Lists? Lists { get; set; }
    }
}
