/*
 * Draws the panel beside the spawn form that propertySelectState names, and writes the choices
 * made there into the spawn. DrawSidePanel picks the panel, SidePanel opens its window, and Pick
 * draws a list of choices and reports the one clicked in this frame. Template, merchant and path
 * panels close on a choice, while the quest and dialogue panels stay open so that several can be
 * toggled. The scroll positions and the linger text live in fields because the panels are drawn
 * anew in each frame.
 */
namespace Zuvan;

public sealed partial class MobCreator
{
    float templateListScrollPosition, questListScrollPosition, selectedListScrollPosition;
    /// <summary>
    /// Kept as text while it is being typed, and kept after a point is added, so the next point
    /// starts with the same time.
    /// </summary>
    string lingerTime = "0";

    static int? Pick(IEnumerable<SpawnChoice> choices, ref float scrollPosition)
    {
        using Overlay.Scope list = Overlay.ScrollView(ref scrollPosition);
        // The loop goes on after a click, so that the rest of the list is still drawn. Null means
        // that nothing was clicked in this frame.
        int? picked = null;
        foreach (SpawnChoice choice in choices)
        {
            if (Overlay.Button(choice.Caption))
                picked = choice.Id;
        }
        return picked;
    }

    /// <summary>Rounds to two decimals. Text that is no number changes nothing.</summary>
    static float Coordinate(string caption, float value) =>
        TypedNumber.IsDecimal(Overlay.TextField(caption, $"{value:0.00}"), out float typed) ? typed : value;

    /// <summary>
    /// The window is still open when it is returned, and the caller must dispose it. The menu
    /// starts at 10 and is 200 wide, so 210 sets this panel flush against it. On a screen 1080 high
    /// it starts at 730 and, with the default height, ends at 980.
    /// </summary>
    Overlay.Scope SidePanel(string title, float height = 250)
    {
        Overlay.Scope window = Panel(title, new(210, Screen.Height - 350, 200, height));
        Overlay.Title(title);
        return window;
    }

    void CloseSidePanel()
    {
        propertySelectState = MobPropertySelectState.None;
        ZuvanUiSystem.RemoveFrame("MobInteraction");
    }

    void DrawSidePanel(MobSpawn spawn)
    {
        // None matches no case, so no panel is drawn.
        switch (propertySelectState)
        {
            case MobPropertySelectState.MobTemplate or MobPropertySelectState.AlternateMobTemplate:
                DrawTemplates(spawn, alternate: propertySelectState == MobPropertySelectState.AlternateMobTemplate);
                break;
            case MobPropertySelectState.StartQuest:
                // The offers are built again in each frame around the spawn's own list, so a
                // toggle has to reach that list to last.
                DrawOfferLists("Starts Quests:", "Available Quests:", new(spawn.startsQuests, questTemplates));
                break;
            case MobPropertySelectState.EndQuest:
                DrawOfferLists("Ends Quests:", "Available Quests:", new(spawn.endsQuests, questTemplates));
                break;
            case MobPropertySelectState.StartDialogue:
                DrawOfferLists("Starts Dialogues:", "Available Dialogues:", new(spawn.startsDialogues, dialogueTemplates));
                break;
            case MobPropertySelectState.MerchantTable:
                // The field is passed by reference, so a pick lands in the spawn itself.
                DrawChoice("Merchant Tables:", merchantTables, ref spawn.merchantTable);
                break;
            case MobPropertySelectState.SelectPatrolPath:
                DrawChoice("Patrol Paths:", patrolPaths.Values, ref spawn.patrolPath);
                break;
            case MobPropertySelectState.CreatePatrolPath:
                DrawPatrolPath(spawn);
                break;
            case MobPropertySelectState.SpawnPositioning:
                DrawPosition(spawn);
                break;
        }
    }

    void DrawTemplates(MobSpawn spawn, bool alternate)
    {
        using Overlay.Scope window = SidePanel("Mob Templates:");
        int? picked = Pick(TemplateChoices, ref templateListScrollPosition);
        if (picked is { } id)
            spawn.SetTemplate(1, alternate, GetMobTemplateByID(id));
        // "Close" is asked for before the pick is tested, so the button is drawn in the frame of a
        // pick too.
        if (Overlay.Button("Close") || picked is not null)
            CloseSidePanel();
    }

    void DrawOfferLists(string title, string availableTitle, SpawnOffers offers)
    {
        using Overlay.Scope window = SidePanel(title, height: 300);
        // The removal waits until both lists are drawn, so neither changes while it is being
        // walked.
        int? removed = Pick(offers.Chosen, ref selectedListScrollPosition);
        Overlay.Label(availableTitle);
        // The available list comes first in the ?? because its Pick must run in every frame to
        // draw it. Toggle serves both lists: it takes out a chosen entry and adds an available
        // one.
        if ((Pick(offers.Available, ref questListScrollPosition) ?? removed) is { } id)
            offers.Toggle(id);
        if (Overlay.Button("Close"))
            CloseSidePanel();
    }

    void DrawChoice(string title, IEnumerable<SpawnChoice> choices, ref int chosen)
    {
        using Overlay.Scope window = SidePanel(title);
        if (Pick(choices, ref questListScrollPosition) is not { } id)
            return;
        chosen = id;
        CloseSidePanel();
    }

    void DrawPatrolPath(MobSpawn spawn)
    {
        using Overlay.Scope window = SidePanel("Patrol Path:");
        using (Overlay.ScrollView(ref questListScrollPosition))
        {
            // Walks a copy, because "Delete" removes the point from the real list, and changing a
            // list during its own foreach throws.
            foreach (PatrolPoint point in spawn.patrolPoints.ToList())
            {
                using Overlay.Scope row = Overlay.Row();
                Overlay.Label(point.Caption);
                if (Overlay.Button("Delete", narrow: true))
                    spawn.RemovePatrolPoint(point);
            }
        }
        lingerTime = Overlay.TextField("Linger Time:", lingerTime);
        // The time is read when the button is clicked. If it is no whole number, no point is
        // added.
        if (Overlay.Button("Add Point on Player") && TypedNumber.TryRead(lingerTime, "Linger time", out int seconds))
            AddPointOnPlayer(seconds);
        spawn.travelReverse = Overlay.Toggle("Travel Reverse", spawn.travelReverse);
        using Overlay.Scope buttons = Overlay.Row();
        // "Cancel" throws the drawn points away, while "Close" leaves them on the spawn for the
        // next save. Both hide the panel.
        bool cancels = Overlay.Button("Cancel");
        if (cancels)
            ClearPatrolPath();
        if (Overlay.Button("Close") || cancels)
            propertySelectState = MobPropertySelectState.None;
    }

    void DrawPosition(MobSpawn spawn)
    {
        using Overlay.Scope window = SidePanel("Position:");
        Vector3 at = spawn.position;
        // The fields are read back in each frame, typed in or not, so opening the panel is enough
        // to turn 12.3456 into 12.35. The orientation is passed through as it was.
        spawn.MoveTo(new(Coordinate("x:", at.X), Coordinate("y:", at.Y), Coordinate("z:", at.Z)), spawn.orientation);
        if (Overlay.Button("Move to Player"))
            MoveToPlayer();
        if (CloseAtFoot())
            CloseSidePanel();
    }
}
