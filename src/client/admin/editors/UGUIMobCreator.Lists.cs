/*
 * Fills the lists from which a spawn's templates, quests, dialogues, merchant table and patrol
 * path are chosen, and writes the clicks into the spawn in creation. A Show method opens a panel
 * and fills its grids, a row hands its identifier to the matching click method, and that changes
 * the spawn. The grids hold what they were last given, so a change to the data must be followed by
 * another Show call. With no spawn in creation, clicks change nothing.
 */
namespace Zuvan;

// The side panels that choose a spawn's templates, quests, dialogues, goods and path.
public sealed partial class UGUIMobCreator
{
    /// <summary>What the linger input holds after each point.</summary>
    const string lingerTime = "0";

    public RowPool<UGUIMobCreatorEntry> mobTemplateGrid = null!, merchantGrid = null!, patrolPathGrid = null!;
    public RowPool<UGUIMobCreatorEntry> startQuestSelectedGrid = null!, startQuestAvailableGrid = null!;
    public RowPool<UGUIMobCreatorEntry> endQuestSelectedGrid = null!, endQuestAvailableGrid = null!;
    public RowPool<UGUIMobCreatorEntry> dialogSelectedGrid = null!, dialogAvailableGrid = null!;
    public RowPool<UGUIMobCreatorPathEntry> patrolPathCreateGrid = null!;
    public InputField mobSearchInput = null!, lingerTimeInput = null!, PathNameInput = null!;
    public Toggle travelReverse = null!;

    /// <summary>
    /// These two remember which template the list was opened for, from the Show call until
    /// SelectTemplate or ClearTemplate uses them.
    /// </summary>
    bool alternateTemplate;
    int templSelectId = 1;

    /// <summary>
    /// Built on each use around the spawn's own list. Without a spawn it wraps an empty list that
    /// is thrown away, so a toggle has no lasting effect.
    /// </summary>
    SpawnOffers StartQuests => new(spawnInCreation?.startsQuests ?? [], questTemplates);

    SpawnOffers EndQuests => new(spawnInCreation?.endsQuests ?? [], questTemplates);

    SpawnOffers Dialogues => new(spawnInCreation?.startsDialogues ?? [], dialogueTemplates);

    public void ShowMobTemplates(int slot) => ChooseTemplateFor(slot, alternate: false);

    public void ShowMobTemplatesAlter(int slot) => ChooseTemplateFor(slot, alternate: true);

    public void ShowMobTemplatesSearch()
    {
        Open(mobListPanel);
        // The match is by exact case, so "wolf" does not find "Wolf". An empty search lists all
        // the templates. Text left from an earlier search still filters when the list is opened
        // for another slot.
        Fill(mobTemplateGrid, TemplateChoices.Where(choice => choice.Name.Contains(mobSearchInput.Text)), SelectTemplate);
    }

    public void SelectTemplate(int id)
    {
        // The server may have sent a new template list since the rows were filled. An identifier
        // that is no longer found leaves the slot as it was.
        if (GetMobTemplateByID(id) is { } template)
            spawnInCreation?.SetTemplate(templSelectId, alternateTemplate, template);
        HideMobTemplate();
        ShowSpawnMob();
    }

    public void ClearTemplate()
    {
        // Null empties the slot, which SelectTemplate does not do.
        spawnInCreation?.SetTemplate(templSelectId, alternateTemplate, null);
        HideMobTemplate();
        ShowSpawnMob();
    }

    public void HideMobTemplate() => mobListPanel.Active = false;

    public void ShowStartQuest() =>
        ShowOffers(startQuestPanel, StartQuests, startQuestSelectedGrid, startQuestAvailableGrid, StartQuestClicked);

    public void StartQuestClicked(int id)
    {
        StartQuests.Toggle(id);
        // Shows the panel again because the toggled quest has to move from one grid to the other.
        ShowStartQuest();
    }

    public void HideStartQuest() => startQuestPanel.Active = false;

    public void ShowEndQuest() =>
        ShowOffers(endQuestPanel, EndQuests, endQuestSelectedGrid, endQuestAvailableGrid, EndQuestClicked);

    public void EndQuestClicked(int id)
    {
        EndQuests.Toggle(id);
        ShowEndQuest();
    }

    public void HideEndQuest() => endQuestPanel.Active = false;

    public void ShowDialogues() => ShowOffers(dialogPanel, Dialogues, dialogSelectedGrid, dialogAvailableGrid, DialoguesClicked);

    public void DialoguesClicked(int id)
    {
        Dialogues.Toggle(id);
        ShowDialogues();
    }

    public void HideDialogues() => dialogPanel.Active = false;

    public void ShowMerchandTables()
    {
        Open(merchantPanel);
        Fill(merchantGrid, merchantTables, MerchandTableClicked);
    }

    public void MerchandTableClicked(int id)
    {
        spawnInCreation?.merchantTable = id;
        HideMerchantTable();
        ShowSpawnMob();
    }

    public void HideMerchantTable() => merchantPanel.Active = false;

    public void ShowPatrolPath()
    {
        Open(patrolPathPanel);
        Fill(patrolPathGrid, patrolPaths.Values, PatrolPathClicked);
    }

    public void PatrolPathClicked(int id)
    {
        if (spawnInCreation is not { } spawn)
            return;
        // A path that exists already takes the place of one being drawn, so the drawn points are
        // dropped. This does not go through ClearPatrolPath, which would also empty the typed path
        // name.
        spawn.ClearPatrolPoints();
        patrolPathCreateGrid.Clear();
        spawn.patrolPath = id;
        ShowPathName(spawn);
        HidePatrolPath();
    }

    public void HidePatrolPath() => patrolPathPanel.Active = false;

    public void ShowPatrolPathCreate()
    {
        if (spawnInCreation is not { } spawn)
            return;
        // Runs again after a point is added or deleted, to rebuild the rows. That also sets the
        // linger input back to its starting text.
        patrolPathCreateGrid.Show(spawn.patrolPoints, (row, point) => row.SetEntryDetails(point.Caption, point, this));
        lingerTimeInput.Text = lingerTime;
        travelReverse.SetSilently(spawn.travelReverse);
        Open(patrolPathCreatePanel);
        HidePatrolPath();
    }

    public void PatrolPathAddPointClicked()
    {
        // Leaves before the panel is shown again, so the faulty entry is not overwritten and can
        // be corrected.
        if (!TypedNumber.TryRead(lingerTimeInput, out int seconds))
            return;
        AddPointOnPlayer(seconds);
        ShowPatrolPathCreate();
    }

    public void PatrolPathDeletePointClicked(PatrolPoint point)
    {
        spawnInCreation?.RemovePatrolPoint(point);
        ShowPatrolPathCreate();
    }

    public void SetTravelReverse() => spawnInCreation?.travelReverse = travelReverse.Value;

    /// <summary>The drawn points go out as a new path, under the typed name.</summary>
    public void HidePatrolPathCreate()
    {
        patrolPathCreatePanel.Active = false;
        // With "Harbour" typed, the form shows "New Harbour".
        selectedPatrolPathName.Text = $"New {PathNameInput.Text}";
        // The number -1 marks the path as new, where PatrolPathClicked stores the identifier of
        // one that exists.
        spawnInCreation?.patrolPath = -1;
    }

    /// <summary>
    /// The base class calls this when an edit is left and after a create, edit or delete is sent,
    /// so the rows and names vanish together with the points.
    /// </summary>
    public override void ClearPatrolPath()
    {
        base.ClearPatrolPath();
        patrolPathCreateGrid.Clear();
        PathNameInput.Text = selectedPatrolPathName.Text = "";
    }

    static void Fill(RowPool<UGUIMobCreatorEntry> grid, IEnumerable<SpawnChoice> choices, Action<int> clicked) =>
        grid.Show(choices, (row, choice) => row.SetEntryDetails(choice, clicked));

    /// <summary>
    /// Both grids get the same click method, since Toggle works in either direction: a chosen entry
    /// is taken out and an available one is added.
    /// </summary>
    void ShowOffers(SceneObject sidePanel, SpawnOffers offers, RowPool<UGUIMobCreatorEntry> selected,
        RowPool<UGUIMobCreatorEntry> available, Action<int> clicked)
    {
        Open(sidePanel);
        Fill(selected, offers.Chosen, clicked);
        Fill(available, offers.Available, clicked);
    }

    void ChooseTemplateFor(int slot, bool alternate)
    {
        // Both must be set before the list is shown, as the rows pass on a template's identifier
        // and not the slot it is meant for.
        alternateTemplate = alternate;
        templSelectId = slot;
        ShowMobTemplatesSearch();
    }

    /// <summary>
    /// Path 7 named "Harbour" gives "7 Harbour". A number that is not among the known paths is
    /// shown with no name after it.
    /// </summary>
    void ShowPathName(MobSpawn spawn) =>
        selectedPatrolPathName.Text = $"{spawn.patrolPath} {patrolPaths.GetValueOrDefault(spawn.patrolPath)?.name}";
}
