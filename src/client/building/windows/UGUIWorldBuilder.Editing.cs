/*
 * Runs the panels for the object selected on the claim. A selection enters at OnObjectSelected,
 * which opens the construction panel if the object still has upgrade materials to receive, and
 * otherwise the edit panel; OnObjectUpdated makes a similar choice again when news arrives. The
 * button handlers then steer Builder.BuildingState and PieceBuilder's mode. They all work on
 * Builder.SelectedObject, so a handler has to allow for there being none.
 */
namespace Zuvan;

// The selected object: the materials for its next stage, or moving and removing it.
public sealed partial class UGUIWorldBuilder
{
    public SceneObject editObjectPanel = null!, constructObjectPanel = null!;
    public Label objectName = null!, editMode = null!, constructObjectName = null!, objectStatus = null!;
    public List<UGUIBuildMaterialSlot> requiredItems = [];

    public bool CanBuild => Builder.CanImprove;

    /// <summary>
    /// Lets the event handlers tell whether the player is still looking at an object, or has moved
    /// on to another panel.
    /// </summary>
    bool IsShowingObject => editObjectPanel.Active || constructObjectPanel.Active;

    public void ShowConstructObject()
    {
        ZuvanLogger.LogDebugMessage("ShowConstructObject");
        if (Builder.SelectedObject is not { } edited)
            return;
        Open(constructObjectPanel);
        constructObjectName.Text = edited.TemplateName;
        string health = $"{edited.health}/{edited.maxHealth}";
        // Completeness is tested before health, so an unfinished object at 100/100 still reads "In
        // Construction: 100/100". A finished one at 40/100 reads "Damaged: 40/100".
        objectStatus.Text = !edited.complete ? $"In Construction: {health}"
            : edited.health < edited.maxHealth ? $"Damaged: {health}"
            : "Complete";
        UGUIBuildMaterialSlot.Fill(
            requiredItems, [.. edited.itemReqs.Select(need => (Items.GetItemByTemplateID(need.Key), need.Value))]);
    }

    public void ShowEditObject()
    {
        // Selection events also arrive while the window is hidden, and bag clicks must not be
        // turned into placements then.
        if (showing)
            PlaceClickedItems();
        ShowEditObjectPanel();
    }

    public void ShowEditObjectPanel()
    {
        Open(editObjectPanel);
        objectName.Text = Builder.SelectedObject?.TemplateName ?? "";
        ShowEditMode();
    }

    public void StartSelectObject()
    {
        WorldBuilderInterface.Instance?.ClearCurrentReticle();
        Builder.BuildingState = WorldBuildingState.SelectItem;
        // Undoes PlaceClickedItems, so that a bag click during picking does not start a placement.
        ReleaseBagClicks();
        PieceBuilder.Instance?.Mode = BuildMode.Edit;
    }

    public void StartMoveItem()
    {
        if (Builder.SelectedObject is not { } edited)
        {
            Log.Error("WorldBuilder: SelectedObject is null");
            return;
        }

        // A piece that is being placed keeps the reticle; moving another object would take it
        // over.
        if (PieceBuilder.Instance?.Mode == BuildMode.Placement)
            return;
        if (!edited.canBeMoved)
        {
            ZuvanEventSystem.DispatchEvent(ClientEvents.ErrorMessage, $"{edited.TemplateName} cannot be moved.");
        }
        else if (Builder.BuildingState != WorldBuildingState.MoveItem)
        {
            // The state doubles as a guard: a second click while moving changes nothing. Once the
            // body is the reticle, OnClaimChanged leaves the building state alone.
            Builder.BuildingState = WorldBuildingState.MoveItem;
            edited.objectPlaced = false;
            WorldBuilderInterface.Instance?.SetCurrentReticle(edited.Body);
        }
    }

    public void ChangeEditMode() => WorldBuilderInterface.Instance?.SwitchWheelMode();

    /// <summary>
    /// An object off the active claim is not sent for pickup, but the window goes back to the list
    /// and to selecting either way.
    /// </summary>
    public void RemoveItem()
    {
        // Unconfirmed, so that the server asks before a house goes with its floor.
        if (Builder.SelectedObject is { } edited && Builder.IsOnActiveClaim(edited))
            Builder.PickupClaimObject(edited.id);
        ReturnToList();
        Builder.BuildingState = WorldBuildingState.SelectItem;
        PieceBuilder.Instance?.Mode = BuildMode.Edit;
    }

    public void SaveObjectChanges()
    {
        ReturnToList();
        if (Builder.SelectedObject is not { } edited)
            return;
        Builder.BuildingState = WorldBuildingState.SelectItem;
        PieceBuilder.Instance?.Mode = BuildMode.None;
        edited.objectPlaced = false;
        Builder.SelectedObject = null;
    }

    public void BuildClicked() => Builder.ImproveBuildObject();

    /// <summary>
    /// Anything but MoveVertical reads "Rotate", even when there is no interface to ask.
    /// </summary>
    public void ShowEditMode() => editMode.Text =
        WorldBuilderInterface.Instance?.MouseWheelBuildMode == MouseWheelBuildMode.MoveVertical ? "Vertical" : "Rotate";

    void OnObjectSelected()
    {
        if (Builder.SelectedObject is not { } edited)
        {
            HidePanels();
            return;
        }

        // The slots may still hold materials meant for the object selected before.
        DiscardMaterials();
        if (edited.finalStage || edited.Template is not { upgradeItemsReq.Count: > 0 })
            ShowEditObject();
        else
            ShowConstructObject();
    }

    void OnObjectUpdated()
    {
        // True for no selection, for a final stage and for an empty requirement list. The cases
        // are told apart further down.
        bool needsNothing = Builder.SelectedObject is not { finalStage: false, itemReqs.Count: > 0 };

        // The builder forgets the placed items whenever an object's details arrive, and the slots must not go on showing them.
        if (needsNothing || Builder.itemsPlacedToUpgrade.Count == 0)
            DiscardMaterials();

        // The player has turned to another panel by now, and may be about to click there.
        if (!IsShowingObject)
            return;
        // With the object gone, whoever may build returns to the list if the window is open;
        // otherwise the panels close.
        if (!needsNothing)
            ShowConstructObject();
        else if (Builder.SelectedObject is not null)
            ShowEditObject();
        else if (showing && ActiveClaim is { AdmitsPlayer: true })
            ShowObjectList();
        else
            HidePanels();
    }

    void DiscardMaterials()
    {
        foreach (UGUIBuildMaterialSlot slot in requiredItems.Concat(UpgradeRequiredItems))
            slot.Discarded();
    }
}
