/*
 * Carries a quest from offer to log to history, all kept in the player's saved QuestBook. A
 * villager's talk options lead to Offer or Ask; the client answers with a response message or a
 * command, which is checked again against the book and the villager's role before anything
 * changes. Kills come in through the list that SetUp joins. Start, CountKill and Remove each end
 * in Reports.Update, so the client hears at once instead of at the next timed look.
 */
namespace Vorlesk.StandIn;

/// <summary>Offering quests, counting kills, and handing quests in. <see cref="QuestReports"/> tells the client.</summary>
public sealed class Questing : ItemFeature
{
    /// <summary>A quest's identifier is made of the character's and the definition's, with a bit that no item's has.</summary>
    const long QuestBit = 1L << 31;

    QuestTable Quests => field ??= World.Feature<QuestTable>();

    QuestReports Reports => field ??= World.Feature<QuestReports>();

    Conversations Conversations => field ??= World.Feature<Conversations>();

    public static QuestBook BookOf(Player player) => player.Saved<QuestBook>();

    /// <summary>
    /// An abandoned quest is in neither list and can be taken again, with its kills back at zero. A
    /// finished one cannot.
    /// </summary>
    public static bool CanTake(Player player, QuestRow quest)
    {
        QuestBook book = BookOf(player);
        return book.Find(quest.Id) is null && !book.HasFinished(quest.Id) && (quest.After == 0 || book.HasFinished(quest.After));
    }

    /// <summary>How much of a task is done, up to what it asks.</summary>
    public static int Done(Player player, TakenQuest quest, QuestTask task) => Math.Min(task.Count,
        task.Type == QuestTask.Bring ? Owned(player).CountOf(task.Template) : quest.Kills.GetValueOrDefault(task.Name));

    /// <summary>
    /// True for a quest without tasks. It can turn false again, because Bring tasks count what the
    /// player owns at this moment.
    /// </summary>
    public bool IsComplete(Player player, TakenQuest quest) =>
        Quests[quest.Definition].Tasks.All(task => Done(player, quest, task) == task.Count);

    /// <summary>Puts a quest into the player's log, whoever gives it.</summary>
    public void Start(Player player, int definition)
    {
        // Nothing here asks whether the player may have the quest or has it already, so the caller
        // must. Respond does so through OffersAt.
        BookOf(player).Active.Add(new(definition, OidOf(player, definition)));
        Chronicle.Record(player, $"takes on {Quests[definition].Title}");
        Reports.Update(player);
    }

    public IEnumerable<TalkOption> OptionsAt(Player player, Creature villager)
    {
        VillagerRole role = Conversations.RoleOf(villager);
        // FindAll copies the matches, so the book may change while the caller is still drawing
        // options.
        foreach (TakenQuest taken in BookOf(player).Active.FindAll(quest => role.EndsQuests.Contains(quest.Definition)))
        {
            QuestRow quest = Quests[taken.Definition];
            yield return new("progress_quest", quest.Id, quest.Title, () => Ask(player, villager, taken));
        }

        foreach (QuestRow quest in OffersAt(player, villager))
            yield return new("offered_quest", quest.Id, quest.Title, () => Offer(player, villager, quest));
    }

    protected internal override void SetUp()
    {
        OnMessage<QuestResponseMessage>(Respond);
        OnCommand("/abandonQuest", (player, command) => Remove(player, Named(player, command.Text)));
        OnCommand("/completeQuest", HandIn);
        World.Feature<Creatures>().Killed.Add(kill => CountKill(kill.Killer, kill.Victim));
    }

    protected internal override void OnJoining(Player player)
    {
        QuestBook book = BookOf(player);
        // Must come before anything looks up the rows of saved quests, as the counting and
        // reporting code does for each active one without a check.
        book.Active.RemoveAll(quest => Quests.Find(quest.Definition) is null);
        book.History.RemoveAll(quest => Quests.Find(quest.Definition) is null);
        // TryAdd leaves earned standings alone and gives only missing factions their 0. In a new
        // book the first property then reads "0 Thornwick 0 0".
        Array.ForEach(QuestRows.Factions, faction => book.Standings.TryAdd(faction, 0));
        player.Properties.SetAll(Standings(book));
    }

    /// <summary>
    /// The same player and definition always give the same number, which lets Respond match an
    /// answer to an offer that was never stored. For player 5 and quest 100 it is 5 * 2^32 + 2^31 +
    /// 100 = 23622320228.
    /// </summary>
    static long OidOf(Player player, int definition) => (player.Oid << 32) + QuestBit + definition;

    static TakenQuest? Named(Player player, string oid) => BookOf(player).Active.Find(quest => quest.Oid == OID.NumberIn(oid));

    /// <summary>The client reads the name between the first field and the last two, of which the last is the standing.</summary>
    static Props Standings(QuestBook book) => new(book.Standings.Select((standing, i) =>
        new KeyValuePair<string, object?>($"Reputation_{i}", $"{i} {standing.Key} 0 {standing.Value}")));

    /// <summary>The client's panels show the first quest of a list, so a list holds only the one that was chosen.</summary>
    static Props One(Player player, Creature villager, QuestRow quest) => new()
    {
        ["numQuests"] = 1,
        ["npcID"] = OID.fromLong(villager.Oid),
        ["qId0"] = quest.Id,
        ["questID0"] = OID.fromLong(OidOf(player, quest.Id)),
    };

    static void Offer(Player player, Creature villager, QuestRow quest) =>
        player.Send("zv.QUEST_OFFER", One(player, villager, quest));

    /// <summary>
    /// OfType drops the nulls that Find gives for a number without a row.
    /// </summary>
    IEnumerable<QuestRow> OffersAt(Player player, Creature villager) =>
        Conversations.RoleOf(villager).StartsQuests.Select(Quests.Find).OfType<QuestRow>().Where(quest => CanTake(player, quest));

    void Ask(Player player, Creature villager, TakenQuest taken)
    {
        QuestRow quest = Quests[taken.Definition];
        Props progress = One(player, villager, quest);
        progress["title0"] = quest.Title;
        progress["complete0"] = IsComplete(player, taken);
        player.Send("zv.QUEST_PROGRESS", progress);
    }

    void Respond(Player player, QuestResponseMessage response)
    {
        // The offers are worked out afresh, so an answer counts only while this villager still has
        // that quest for this player. A second acceptance finds nothing, because the quest is then
        // active.
        if (response.Accepted && Conversations.Address(player, response.ObjectId) is { } villager
            && OffersAt(player, villager).FirstOrDefault(quest => OidOf(player, quest.Id) == response.QuestId) is { } offered)
        {
            Start(player, offered.Id);
            Talk.Inform(player, $"Quest accepted: {offered.Title}. Tick it in your quest log to track it.");
        }
    }

    void CountKill(Player killer, WorldObject victim)
    {
        foreach (TakenQuest quest in BookOf(killer).Active)
        {
            // One kill adds one to each quest that asks for the name, however many of its tasks
            // match. The count runs on past the goal: a fourth boar makes it 4, and Done still
            // says 3.
            if (Quests[quest.Definition].Tasks.Any(task => task.Type == QuestTask.Kill && task.Name == victim.Name))
                quest.Kills[victim.Name] = quest.Kills.GetValueOrDefault(victim.Name) + 1;
        }

        Reports.Update(killer);
    }

    void Remove(Player player, TakenQuest? quest)
    {
        if (quest is null)
            return;
        BookOf(player).Active.Remove(quest);
        Reports.Update(player);
    }

    void HandIn(Player player, Command command)
    {
        // Both words must be there, even for a quest without choices, where the second is ignored.
        // The quest must be active and complete, and the villager addressed must be one who ends
        // it; otherwise nothing happens and nothing is said.
        if (command.Words is not [var oid, var choice] || Named(player, oid) is not { } taken || !IsComplete(player, taken)
            || Conversations.Address(player, command.Target) is not { } villager
            || !Conversations.RoleOf(villager).EndsQuests.Contains(taken.Definition))
        {
            return;
        }

        QuestRow quest = Quests[taken.Definition];
        var chosen = Array.FindAll(quest.Choices, item => choice == $"{item.Id}");
        if (chosen.Length == 0 && quest.Choices.Length > 0)
        {
            player.RefuseWithCode("InvalidItem");
            return;
        }

        // The last step that can refuse, so it comes before the book or the purse is touched.
        if (!Exchange(player, quest, [.. quest.Items, .. chosen]))
            return;
        taken.Level = player.Stat(Stats.Level);
        BookOf(player).History.Add(taken);
        Talk.Inform(player, $"Quest completed: {quest.Title}.");
        Pay(player, quest);
        QuestReports.SendHistory(player);
        // Last, because it also updates the client. The quest is in the history by now, so it is
        // not listed as available again, and one that names it in After can appear in the same
        // update.
        Remove(player, taken);
    }

    /// <summary>Takes what the quest asked for and gives its items; or does neither, when they would not fit.</summary>
    bool Exchange(Player player, QuestRow quest, List<(int Template, int Count)> given)
    {
        List<(int Template, int Count)> taken =
            [.. quest.Tasks.Where(task => task.Type == QuestTask.Bring).Select(task => (task.Template, task.Count))];
        // The check weighs both lists, so room freed by the goods handed over can count. For the
        // same reason they are taken before the rewards are given.
        if (!Bags.HasRoomFor(player, given, taken))
            return player.RefuseWithCode("InventoryFull");
        taken.ForEach(item => Bags.Take(player, item.Template, item.Count));
        given.ForEach(item => World.Feature<BodyLoot>().Hand(player, new(item.Template) { Count = item.Count }));
        return true;
    }

    void Pay(Player player, QuestRow quest)
    {
        foreach ((int id, int amount) in quest.Money)
        {
            (int currency, long earned) = Currencies.InBase(id, amount);
            Purse.Earn(player, earned, currency);
        }

        QuestBook book = BookOf(player);
        // Adds to what the player has, and a faction missing from the book starts from 0. The
        // properties are set once, after all the sums.
        foreach ((string faction, int amount) in quest.Reputation)
            book.Standings[faction] = book.Standings.GetValueOrDefault(faction) + amount;
        player.Set(Standings(book));
        if (quest.Experience > 0)
            World.Feature<Progression>().Award(player, quest.Experience);
    }
}
