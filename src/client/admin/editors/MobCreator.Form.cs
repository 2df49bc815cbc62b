/*
 * Draws the builder's menu, the spawn picker and the spawn form, and acts on their clicks in the
 * same pass. OnUpdate chooses the panel from mobCreationState, and the buttons change that state
 * or propertySelectState, which decides what stands beside the form. The form has no apply step:
 * its widgets write straight into the spawn in creation, and the server hears of it when a spawn,
 * save or delete button is clicked. A widget that is skipped is missing for that frame, so clicks
 * are often stored first and acted on after the drawing.
 */
namespace Zuvan;

// The main panels. Each is asked for anew in every frame.
public sealed partial class MobCreator
{
    const float ShortestTime = 5, LongestTime = 300, WidestRoam = 10;

    public OverlaySkin skin = null!;
    public int uiLayer = 3;

    float spawnScrollPosition;

    static Rect MenuArea => new(10, 100, 200, 200);

    public void DrawEnterBuildMode()
    {
        using var window = Overlay.Window("Build mode", new(150, Screen.Height - 30, 150, 20), skin, uiLayer, framed: false);
        if (Overlay.Button("Enter Build Mode"))
            StartBuilder(getTemplates: true);
    }

    protected override void OnUpdate()
    {
        // The base class looks for a click on a marker here, which it does while the state is
        // SelectSpawn.
        base.OnUpdate();
        switch (mobCreationState)
        {
            case MobCreationState.Menu:
                DrawMenu();
                break;
            case MobCreationState.SelectSpawn:
                DrawSelectSpawn();
                break;
            // The guard covers both states, so without a spawn neither panel is drawn. The spawn
            // is caught once for both calls: a click in DrawForm that deletes it does not take it
            // away from DrawSidePanel in the same frame.
            case MobCreationState.SpawnMob or MobCreationState.EditSpawn when spawnInCreation is { } spawn:
                DrawForm(spawn);
                DrawSidePanel(spawn);
                break;
        }
    }

    /// <summary>True when its "X" is clicked.</summary>
    static bool TitleRow(string title)
    {
        using Overlay.Scope row = Overlay.Row();
        Overlay.Title(title);
        return Overlay.Button("X", narrow: true);
    }

    static bool CloseAtFoot()
    {
        Overlay.Space();
        return Overlay.Button("Close");
    }

    static int TimeSlider(string what, int seconds)
    {
        // A moved slider is cut to whole seconds, so 42.9 becomes 42. When the float comes back
        // equal, the old number is kept as it was, since a large int may not survive the trip
        // through float.
        float slid = Overlay.Slider($"{what} Time: {seconds} secs", seconds, ShortestTime, LongestTime);
        return slid == seconds ? seconds : (int)slid;
    }

    Overlay.Scope Panel(string name, Rect area) => Overlay.Window(name, area, skin, uiLayer);

    void DrawMenu()
    {
        using Overlay.Scope window = Panel("Builder Menu", MenuArea);
        bool closes = TitleRow("Builder Menu");
        if (Overlay.Button("Spawn New Mob"))
            StartMobSpawner();
        if (Overlay.Button("Select Spawn"))
            mobCreationState = MobCreationState.SelectSpawn;
        // The button at the foot is asked for first. With the operands swapped, a click on "X"
        // would skip drawing it.
        if (CloseAtFoot() || closes)
            SwitchOff();
    }

    void DrawSelectSpawn()
    {
        using Overlay.Scope window = Panel("Select Spawn", MenuArea);
        bool closes = TitleRow("Select Spawn");
        Overlay.Label("Click on the spawn you wish to edit");
        if (!CloseAtFoot() && !closes)
            return;
        mobCreationState = MobCreationState.Menu;
        ZuvanUiSystem.RemoveFrame(MainFrame);
    }

    void DrawForm(MobSpawn spawn)
    {
        using Overlay.Scope window = Panel("Mob Spawner", MenuArea with { Height = 430 });
        // Nothing returns here, so the rest of the form is still drawn for this frame from the
        // spawn that was passed in.
        if (TitleRow("Mob Spawner"))
            StartBuilder(getTemplates: false);
        Overlay.Label($"Template: {spawn.GetMobTemplateName(1)}");
        using Overlay.Scope rows = Overlay.ScrollView(ref spawnScrollPosition);
        DrawTemplatesAndTimes(spawn);
        DrawMovement(spawn);
        DrawOffers(spawn);
        // Without a first template there is nothing to place or save, and the action buttons are
        // left out. After "Spawn Here" the form stays open with the same spawn, so it can be
        // placed again; the side panel closes if the request was sent.
        if (spawn.mobTemplate[0] is null)
            Overlay.Space(20);
        else if (mobCreationState == MobCreationState.EditSpawn)
            DrawEditButtons();
        else if (Overlay.Button("Spawn Here") && SpawnMobHere())
            propertySelectState = MobPropertySelectState.None;
    }

    void DrawTemplatesAndTimes(MobSpawn spawn)
    {
        SidePanelButton("Change Template", MobPropertySelectState.MobTemplate);
        spawn.despawnTime = TimeSlider("Despawn", spawn.despawnTime);
        spawn.respawnTime = TimeSlider("Respawn", spawn.respawnTime);
        Overlay.Label("Spawns between Hours: ");
        // The hours are stored just as the field returns them, with no check here. An entry that
        // is no number makes the later send fail instead.
        spawn.spawnActiveStartHour = Overlay.TextField("Start Hour: ", spawn.spawnActiveStartHour);
        spawn.spawnActiveEndHour = Overlay.TextField("End Hour: ", spawn.spawnActiveEndHour);
        Overlay.Label($"Alternate Template: {spawn.GetAlternateMobTemplateName(1)}");
        SidePanelButton("Change Alternate Template", MobPropertySelectState.AlternateMobTemplate);
    }

    void DrawMovement(MobSpawn spawn)
    {
        // The label shows one decimal, but the spawn keeps the full value: 3.14159 reads as 3.1.
        spawn.roamRadius = Overlay.Slider($"Roam Radius: {spawn.roamRadius:N1}", spawn.roamRadius, 0, WidestRoam);
        using Overlay.Scope row = Overlay.Row();
        SidePanelButton($"Patrol Path: {spawn.patrolPath}", MobPropertySelectState.SelectPatrolPath);
        // The path number -1 stands for a new path, made of the points that are drawn in the side
        // panel.
        if (SidePanelButton("Create", MobPropertySelectState.CreatePatrolPath, narrow: true))
            spawn.patrolPath = -1;
    }

    void DrawOffers(MobSpawn spawn)
    {
        // The text is made from the stored number in each frame. An empty field or "12a" does not
        // parse, and leaves the earlier item in place.
        if (int.TryParse(Overlay.TextField("Pickup Item: ", $"{spawn.pickupItemID}"), out int item))
            spawn.pickupItemID = item;
        spawn.isChest = Overlay.Toggle("Is Chest: ", spawn.isChest);
        SidePanelButton("Starts Quests", MobPropertySelectState.StartQuest);
        SidePanelButton("Ends Quests", MobPropertySelectState.EndQuest);
        SidePanelButton("Dialogues", MobPropertySelectState.StartDialogue);
        SidePanelButton($"Merchant Table: {spawn.merchantTable}", MobPropertySelectState.MerchantTable);
        spawn.OffersBank = Overlay.Toggle("Offers Bank: ", spawn.OffersBank);
    }

    void DrawEditButtons()
    {
        if (Overlay.Button("Edit Position"))
            propertySelectState = MobPropertySelectState.SpawnPositioning;
        bool isDone;
        // The single | asks for "Cancel" even when "Save" has just succeeded, where || would skip
        // it. A save that sends nothing gives false, and the edit stays open.
        using (Overlay.Row())
            isDone = (Overlay.Button("Save") && UpdateSpawn()) | Overlay.Button("Cancel");
        Overlay.Space(10);
        bool deletes = Overlay.Button("Delete");
        if (deletes)
            DeleteSpawn();
        // StartBuilder puts an unsaved position back. A save has already kept the new place by
        // then, and a delete has let go of the spawn, so this undoes the move just for "Cancel".
        if (isDone || deletes)
            StartBuilder(getTemplates: false);
    }

    /// <summary>
    /// Returns whether it was clicked, for callers that have more to do than open the panel. The
    /// lists of the new panel start at the top.
    /// </summary>
    bool SidePanelButton(string text, MobPropertySelectState opens, bool narrow = false)
    {
        if (!Overlay.Button(text, narrow))
            return false;
        propertySelectState = opens;
        selectedListScrollPosition = 0;
        // The template list has a scroll position of its own, which is not reset, so it reopens
        // where it was left. The other panels share questListScrollPosition and would otherwise
        // inherit each other's.
        if (opens is not (MobPropertySelectState.MobTemplate or MobPropertySelectState.AlternateMobTemplate))
            questListScrollPosition = 0;
        return true;
    }
}
