/*
 * Builds the tools for placing and editing spawns. In the workshop it is a single HUD button bound
 * to a MobCreator; elsewhere a UGUIMobCreator gets a toolbar at the top, the spawn form at the
 * right and a set of side panels at the left. The form's buttons ask the editor to show a side
 * panel, and each side panel is closed by an editor method of its own. The builders only make the
 * panels and fill the editor's fields; loading, showing and saving are left to the editor.
 */
using static Vorlesk.Content.Kit;

namespace Vorlesk.Content;

/// <summary>The spawn editor's panels, at the edges of the screen. The workshop has the overlay's editor instead.</summary>
public static class SpawnEditors
{
    const float FormWidth = 380, SideWidth = 300, SideHeight = 384, SideFromTop = 104;

    /// <summary>To the right of the middle, between the admin panel and the form.</summary>
    const float ToolbarShift = 30;

    public static void AddTo(WorldInterface ui)
    {
        // Just one of the two editors is created in a scene, so other code cannot count on finding
        // both.
        if (ui.SceneName == WorldScenes.WorkshopName)
            ui.Hud.Add(HudRegion.Buttons, WorkshopButton());
        else
            ui.Add(Editor());
    }

    static SceneObject WorkshopButton() => Bound<MobCreator>(editor =>
    {
        GiveMarkers(editor);
        editor.skin = OverlayLook.Skin();
        return Button("Mob creator", editor.ToggleBuildingModeEnabled);
    });

    /// <summary>
    /// Both editors need these two templates. Roam and aggro templates are given only to the
    /// UGUIMobCreator.
    /// </summary>
    static void GiveMarkers(SpawnEditor editor)
    {
        editor.spawnMarkerTemplate = ToolMarkers.Spawn();
        editor.patrolMarkerTemplate = ToolMarkers.PatrolPoint();
    }

    static SceneObject Editor() => Bound<UGUIMobCreator>(editor =>
    {
        GiveMarkers(editor);
        editor.spawnRoamTemplate = ToolMarkers.Roam();
        editor.spawnAggroTemplate = ToolMarkers.Aggro();
        // The panels sit in a child of the Spawner element, with a canvas of their own, so that
        // all of them can be hidden at once while the element around them stays. Panels that are
        // made first lie below later ones where they overlap.
        SceneObject panels = Element("Panels").Filling().With<Canvas>().Into(out editor.panel).With(
            Toolbar(editor).Pinned(Anchor.Top, ToolbarShift, -Theme.Gap),
            Form(editor).Pinned(Anchor.TopRight, -Theme.Gap, -Theme.Gap).Into(out editor.spawnPanel),
            Side("Select a spawn", editor.HideSelectSpawnPanel, height: null,
                Paragraph("Click on the marker of the spawn to edit. Markers must be switched on."))
                .Into(out editor.selectSpawnPanel),
            Templates(editor).Into(out editor.mobListPanel),
            Offers("Quests it starts", editor.HideStartQuest,
                out editor.startQuestSelectedGrid, out editor.startQuestAvailableGrid).Into(out editor.startQuestPanel),
            Offers("Quests it ends", editor.HideEndQuest, out editor.endQuestSelectedGrid, out editor.endQuestAvailableGrid)
                .Into(out editor.endQuestPanel),
            Offers("Its dialogues", editor.HideDialogues, out editor.dialogSelectedGrid, out editor.dialogAvailableGrid)
                .Into(out editor.dialogPanel),
            Side("Merchant tables", editor.HideMerchantTable, SideHeight, Choices(out editor.merchantGrid))
                .Into(out editor.merchantPanel),
            Side("Patrol paths", editor.HidePatrolPath, SideHeight,
                Choices(out editor.patrolPathGrid), Actions(Button("Draw a new path", editor.ShowPatrolPathCreate)))
                .Into(out editor.patrolPathPanel),
            PathDrawing(editor).Into(out editor.patrolPathCreatePanel),
            Position(editor).Into(out editor.editPositionPanel));
        return Element("Spawner").Filling().With(panels);
    });

    static SceneObject Toolbar(UGUIMobCreator editor) => Window("Spawn editor", Size(), Row(
            SmallButton("New spawn", editor.ShowSpawnMobPanel),
            SmallButton("Select spawn", editor.ShowSelectSpawnPanel),
            VerticalDivider(),
            Switch("Markers", editor.ToggleSpawns).Into(out editor.markersButton),
            Switch("Roam", editor.ToggleRoam).Into(out editor.roamButton),
            Switch("Aggro", editor.ToggleAggro).Into(out editor.aggroButton)))
        .ClosedBy(editor.ToggleBuildingModeEnabled);

    /// <summary>Its text turns pure red or green, which needs a dark face.</summary>
    static SceneObject Switch(string text, Action clicked) => SmallButton(text, clicked).Colored(Theme.Line);

    static SceneObject Form(UGUIMobCreator editor)
    {
        // All seven number fields report to the same method when an edit ends, not at each key.
        // The text is not passed on, so ApplyChangespawn gets no hint of which field changed.
        SceneObject Number(string name, out InputField field) => Column(
            Caption(name).OneLine(),
            Field().Named(name).MinWidth(0).OnEditEnded(_ => editor.ApplyChangespawn()).Into(out field)).Gap(2);

        // Delete, Move, Save and Spawn here are bound to fields, so the editor can offer those
        // that suit a new or an existing spawn. Cancel has no field and runs the same method as
        // the window's close button, so both ways out behave alike.
        return Window("Spawn", Size(FormWidth), Column(
            Caption("Click a slot to choose who spawns. Below, -1 means none."),
            EvenRow(
                Slots("Templates", editor.ShowMobTemplates, editor.templateName),
                Slots("Alternates", editor.ShowMobTemplatesAlter, editor.alternateTemplateName)),
            EvenRow(
                Number("Despawn time", out editor.despawnTimeInput), Number("Respawn time", out editor.respawnTimeInput),
                Number("Longest respawn", out editor.respawnTimeMaxInput)),
            EvenRow(
                Number("Start hour", out editor.startTimeInput), Number("End hour", out editor.endTimeInput),
                Number("Roam radius", out editor.roamRatiusInput), Number("Spawn radius", out editor.spawnRadiusInput)),
            Divider(),
            EvenRow(
                SmallButton("Starts quests", editor.ShowStartQuest), SmallButton("Ends quests", editor.ShowEndQuest),
                SmallButton("Dialogues", editor.ShowDialogues)),
            Chosen("Merchant table", editor.ShowMerchandTables, out editor.merchantTableValue),
            Chosen("Patrol path", editor.ShowPatrolPath, out editor.selectedPatrolPathName),
            Row(
                CheckBox("Offers the bank", _ => editor.SetBank()).Grow().Into(out editor.offersBank),
                SmallButton("Move", editor.ShowEditPosition).Into(out editor.positionButton)),
            Divider(),
            Row(
                DangerButton("Delete", editor.DeleteSpawn).Into(out editor.deleteButton),
                Spacer(),
                Button("Cancel", editor.CancelSpawn),
                PrimaryButton("Save", editor.UpdateSpawn).Into(out editor.saveButton),
                PrimaryButton("Spawn here", editor.SpawnMobHere).Into(out editor.spawnButton))))
            .ClosedBy(editor.CancelSpawn);
    }

    /// <summary>
    /// Slots are counted from 1 for the reader and for the choose method, but the labels are stored
    /// from 0. The first button has i = 0: it shows 1, calls choose(1), and its name is names[0].
    /// Code that writes the name of slot n therefore needs names[n - 1]. The list has to be empty
    /// beforehand for this to hold.
    /// </summary>
    static SceneObject Slots(string heading, Action<int> choose, List<Label> names) => Column([
        Heading(heading),
        .. Repeat(MobSpawn.TemplateSlots, i =>
            Button(() => choose(i + 1), Caption($"{i + 1}"), Caption().Colored(Theme.Text).OneLine().Grow().AddTo(names))
                .Named($"Slot {i + 1}").Padding(new(Theme.Gap, 0)).Height(Theme.SmallControlHeight)),
    ]).Named(heading).Gap(Theme.TightGap);

    /// <summary>
    /// The button opens the panel for choosing, and the label beside it stays blank until the
    /// editor writes the present choice there.
    /// </summary>
    static SceneObject Chosen(string what, Action choose, out Label value) =>
        Row(SmallButton(what, choose).Width(113), Label().OneLine().Grow().Into(out value));

    /// <summary>
    /// Every side panel gets the same corner, 104 below the top, so two that are open together
    /// cover each other; the editor has to hide one before it shows the next. With the usual height
    /// they end at 104 + 384 = 488. A null height sets none, for panels with little in them.
    /// </summary>
    static SceneObject Side(string title, OnPanelClose close, float? height, params Elements content) =>
        Window(title, Size(SideWidth, height), Column(content)).ClosedBy(close).Pinned(Anchor.TopLeft, Theme.Gap, -SideFromTop);

    /// <summary>
    /// Each call makes a new pool and a new template, so the lists share their looks but not their
    /// rows.
    /// </summary>
    static SceneObject Choices(out RowPool<UGUIMobCreatorEntry> rows) => ScrollList(
        Rows().Pooling(out rows, Template<UGUIMobCreatorEntry>(row => ListRow(row.EntryClicked, Label().Into(out row.Name)))),
        height: Theme.SlotSize);

    /// <summary>
    /// The search handler drops the typed text, so the editor has to take it from mobSearchInput.
    /// </summary>
    static SceneObject Templates(UGUIMobCreator editor) => Side("Mob templates", editor.HideMobTemplate, SideHeight,
        Field("Search (capitals count)", _ => editor.ShowMobTemplatesSearch()).Named("Search").Into(out editor.mobSearchInput),
        Choices(out editor.mobTemplateGrid),
        Actions(Button("Empty the slot", editor.ClearTemplate)));

    /// <summary>
    /// Quests to start, quests to end and dialogues differ only in title, closing method and pools,
    /// so a change here reaches all three. The available list gets a growth weight of 2, which
    /// favors it when spare height is shared out, since it is usually the longer one.
    /// </summary>
    static SceneObject Offers(
        string title, OnPanelClose close, out RowPool<UGUIMobCreatorEntry> chosen, out RowPool<UGUIMobCreatorEntry> available) =>
        Side(title, close, SideHeight,
            Caption("Chosen. Click one to remove it."), Choices(out chosen).Named("Chosen"),
            Caption("Available. Click one to add it."), Choices(out available).Named("Available").Grow(2));

    /// <summary>
    /// The points are collected one at a time: Add point calls the editor, which has the linger
    /// time in lingerTimeInput and a pool for the rows. Use path runs the same method as closing
    /// the panel, so a change to HidePatrolPathCreate affects both.
    /// </summary>
    static SceneObject PathDrawing(UGUIMobCreator editor)
    {
        // The whole row takes the click; the cross at its end is a picture without a handler of
        // its own.
        UGUIMobCreatorPathEntry point = Template<UGUIMobCreatorPathEntry>(row =>
            ListRow(row.EntryClicked, Caption().Colored(Theme.Text).OneLine().Grow().Into(out row.Name), Glyph(Glyphs.Close)));
        return Side("New patrol path", editor.HidePatrolPathCreate, SideHeight,
            Field("Path name").Into(out editor.PathNameInput),
            Caption("Walk to each point and add it."),
            ScrollList(Rows().Pooling(out editor.patrolPathCreateGrid, point), height: Theme.SlotSize),
            Row(
                Label("Linger").Muted(),
                Field().Named("Linger time").MinWidth(0).Grow().Into(out editor.lingerTimeInput),
                Button("Add point", editor.PatrolPathAddPointClicked)),
            Row(
                CheckBox("Back and forth", _ => editor.SetTravelReverse()).Grow().Into(out editor.travelReverse),
                PrimaryButton("Use path", editor.HidePatrolPathCreate)));
    }

    static SceneObject Position(UGUIMobCreator editor)
    {
        static SceneObject Axis(string name, out InputField field) => FormRow(name, Field().Named(name).Into(out field), 16);

        // Apply and the close button both run HideEditPosition, so that method cannot tell them
        // apart. The axis fields have no handler, which means that typing alone does not call the
        // editor.
        return Side("Position", editor.HideEditPosition, height: null,
            Axis("X", out editor.positionXInput), Axis("Y", out editor.positionYInput), Axis("Z", out editor.positionZInput),
            Actions(Button("Move to me", editor.SetPlayerPosition), PrimaryButton("Apply", editor.HideEditPosition)));
    }
}
