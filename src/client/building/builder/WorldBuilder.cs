/*
 * Registers the builder's message and event handlers, and each frame follows the player in and out
 * of claims. OnStart wires the messages to this class, Known, Catalogue or queue, and OnUpdate
 * spawns what the queue has due. Two selections are kept apart: SelectedObject is being edited and
 * drives BuildingState, while SelectedClaimObject is the target and excludes a creature as target.
 * Their setters send requests and events, so code that must stay silent writes the fields instead.
 * ForgetWorld empties the world's state on logout and on leaving the world.
 */
namespace Zuvan;

/// <summary>
/// The building manager. It hands each of the server's messages to the part that mirrors it, and knows what the player is doing:
/// the building state, the edited object and the targeted one.
/// </summary>
public sealed partial class WorldBuilder : Component
{
    /// <summary>
    /// The order matters, since a higher level includes the lower ones: Claim.AdmitsPlayer tests
    /// for PERMISSION_INTERACTION or more.
    /// </summary>
    public const int PERMISSION_INTERACTION = 1, PERMISSION_ADD_ONLY = 2, PERMISSION_ADD_DELETE = 3;
    public const int PERMISSION_ADD_USERS = 4, PERMISSION_MANAGE_USERS = 5, PERMISSION_OWNER = 6;

    public ClaimObjectFactory factory = null!;

    /// <summary>The edited object is dropped when the player is further from it.</summary>
    public float deselectDistance = 6;

    /// <summary>The targeted object is. It must be no less than the distance from which a click targets one.</summary>
    public float targetDistance = 30;

    /// <summary>
    /// Objects that the server has announced but that are not yet in the world.
    /// </summary>
    readonly ClaimObjectQueue queue = new();
    ClaimObject? selectedObject, selectedClaimObject;

    public WorldBuilder()
    {
        // Known must be made first, as Catalogue and Requests are built on it. Markers is already
        // set, because property initializers run before the constructor's body.
        Known = new(Markers);
        Catalogue = new(Known);
        Requests = new(Known);
    }

    public static WorldBuilder? Instance => Singleton<WorldBuilder>.Instance;

    public static WorldBuilder Required => Singleton<WorldBuilder>.Required;

    public ClaimMarkers Markers { get; } = new();
    public KnownClaims Known { get; }
    public BuildCatalogue Catalogue { get; }
    public ClaimRequests Requests { get; }

    /// <inheritdoc cref="KnownClaims.ActiveClaim"/>
    public Claim? ActiveClaim => Known.ActiveClaim;

    public WorldBuildingState BuildingState { get; set; } = WorldBuildingState.None;

    /// <summary>The object that is being edited.</summary>
    public ClaimObject? SelectedObject
    {
        get => selectedObject.OrNone;
        set
        {
            // The old object loses its highlight even when the same one is selected again.
            SelectedObject?.ResetHighlight();
            // Compared before the field changes, while the getter still gives the old object. Only
            // EditItem is left this way: setting null during MoveItem keeps MoveItem.
            if (BuildingState == WorldBuildingState.EditItem && value != SelectedObject)
                BuildingState = WorldBuildingState.None;
            selectedObject = value;
            if (value is null)
                return;
            // Details are requested at each selection; the answer arrives in
            // ClaimObjectInfoMessage.
            Requests.RequestClaimObjectInfo(value.id);
            BuildingState = WorldBuildingState.EditItem;
            ZuvanEventSystem.DispatchEvent(ClientEvents.ClaimObjectSelected);
        }
    }

    /// <summary>The object that is the player's target, in place of a creature.</summary>
    public ClaimObject? SelectedClaimObject
    {
        get => selectedClaimObject.OrNone;
        set
        {
            // Not through SetTarget, whose event would arrive after this and take the new target away again.
            if (value is not null && ClientAPI.GetTargetObject() is not null)
                ClientAPI.WorldManager.TargetId = ZuvanWorldManager.NoTarget;
            selectedClaimObject = value;
            // Sent for null as well, so listeners also learn that the target is gone.
            ZuvanEventSystem.DispatchEvent(ClientEvents.ObjectTargetChanged, "", "");
        }
    }

    public Claim? GetClaim(int claimId) => Known.GetClaim(claimId);

    public ZuvanBuildObjectTemplate? GetBuildObjectTemplate(int id) => Catalogue.GetBuildObjectTemplate(id);

    public ZuvanBuildObjectTemplate? GetBuildObjectTemplate(ClaimObject built) =>
        GetBuildObjectTemplate(built.templateID > 0 ? built.templateID : built.Get<BuildPiece>()?.BuildObjDefId ?? 0);

    /// <summary>Whether it stands on the active claim. Its number alone does not tell: each claim counts its own.</summary>
    public bool IsOnActiveClaim(ClaimObject built) => ActiveClaim?.Object(built.id) == built;

    /// <summary>
    /// Serves both remove_claim and claim_deleted. A claim that Known cannot recall is passed over.
    /// </summary>
    public void RemoveClaimMessage(Props props)
    {
        ZuvanLogger.LogDebugMessage($"Got remove claim data {Known.Claims.Count}");
        MessageGuard.Run(fault => $"Got remove claim data Exception {fault.Message} {fault}", () =>
        {
            if (Known.Recall(props.Int("claimID")) is not { } claim)
                return;
            ClaimObjectFactory.DestroyObjects(claim);
            // Objects of this claim that are still waiting are cancelled too, or they would come
            // due for a claim that no longer exists.
            queue.Cancel(waiting => waiting.claimID == claim.id);
            Known.Remove(claim);
        });
        ZuvanLogger.LogDebugMessage($"Got remove claim data end {Known.Claims.Count}");
    }

    /// <summary>
    /// Definitions and leaving the world are listened for here, apart from the messages that
    /// OnStart registers.
    /// </summary>
    public void ClientReady()
    {
        ZuvanLogger.LogDebugMessage("WorldBuilder ClientReady");
        this.ListenForDefinitions("BuildingObject", Catalogue.HandleBuildObjectPrefabData);
        this.ListenForDefinitions("BuildingObjectIcon", Catalogue.HandleBuilObjIcon);
        this.ListenForLeavingWorld(ForgetWorld);
    }

    protected override void OnStart()
    {
        // A second builder stops here without listening; otherwise each message would be handled
        // twice.
        if (!Singleton<WorldBuilder>.Claim(this))
            return;
        this.Listen(ClientEvents.ClaimTargetClear, DropTarget);
        this.Listen(ClientEvents.TargetClear, DropTarget);
        this.Listen(ClientEvents.PlayerTargetChanged, YieldToCreature);
        this.Listen(ClientEvents.ClaimAdded, Markers.OnMarkerAdded);
        this.Listen(ClientEvents.ClaimRemoved, Markers.OnMarkerRemoved);
        this.Listen(ClientEvents.LoggedOut, ForgetWorld);

        this.ListenToServer("claim_own", Known.ClaimOwnMessage);
        this.ListenToServer("claim_data", Known.ClaimIDMessage);
        this.ListenToServer("remove_claim_data", Known.ClaimRemoveDataMessage);
        this.ListenToServer("claim_updated", Known.ClaimUpdatedMessage);
        this.ListenToServer("remove_claim", RemoveClaimMessage);
        this.ListenToServer("claim_deleted", RemoveClaimMessage);
        this.ListenToServer("claim_made", KnownClaims.ClaimMadeMessage);
        this.ListenToServer("claim_upgrade", ClaimUpgradeMessage);
        this.ListenToServer("claim_tax_pay", ClaimTaxPaymentMessage);
        this.ListenToServer("claim_object", queue.ClaimObjectMessage);
        this.ListenToServer("claim_object_bulk", queue.ClaimObjectBulkMessage);
        this.ListenToServer("move_claim_object", MoveClaimObjectMessage);
        this.ListenToServer("update_claim_object_state", UpdateClaimObjectStateMessage);
        this.ListenToServer("claim_object_info", ClaimObjectInfoMessage);
        this.ListenToServer("remove_claim_object", RemoveClaimObjectMessage);
        this.ListenToServer("buildingResources", HandleBuildingResources);
        this.ListenToServer("start_build_object", HandleStartBuildObject);
        this.ListenToServer("start_build_task", HandleStartBuildTask);
        this.ListenToServer("build_task_interrupted", HandleInterruptBuildTask);
        this.ListenToServer("BuildObjPrefabData", Catalogue.HandleBuildObjectPrefabData);
        this.ListenToServer("BuildObjIcon", Catalogue.HandleBuilObjIcon);
        this.ListenToServer("remove_claim_object_confirm", RemoveClaimObjectConfirmMessage);
        this.ListenToServer("move_claim_object_confirm", MoveClaimObjectConfirmMessage);
        this.ListenToServer("builder_settings", Catalogue.BuilderSettingsMessage);
    }

    protected override void OnUpdate()
    {
        Vector3? player = ClientAPI.GetPlayerObject()?.Position;
        if (player is { } position)
            FollowPlayer(position);
        // Runs without a player too: a null position counts as out of range, so the selections are
        // dropped.
        DropDistantSelection(player);
        // At most one object is spawned per frame. TakeDue is reached only once the expected level
        // is the active scene, so until then the objects stay in the queue.
        if (Scenes.ActiveName == ZuvanClient.Instance?.LoadLevelName && queue.TakeDue() is { } next)
            SpawnClaimObject(next);
    }

    /// <summary>
    /// Writes the field, so no ObjectTargetChanged is sent, unlike setting the property to null.
    /// </summary>
    void DropTarget() => selectedClaimObject = null;

    // The target key and the crosshair choose a creature without clearing the building, which would go on taking the blows.
    void YieldToCreature()
    {
        // The event also comes when the creature target is cleared, and then the building stays
        // targeted.
        if (ClientAPI.GetTargetObject() is not null)
            DropTarget();
    }

    void FollowPlayer(Vector3 position)
    {
        // Entering and leaving exclude each other within one call, so a player who steps straight
        // from one claim into the next enters the second on a later frame.
        if (ActiveClaim is null)
        {
            Known.Enter(position);
        }
        else if (!KnownClaims.InsideClaimArea(ActiveClaim, position))
        {
            // Placing and editing end with the claim, before Known lets go of it.
            BuildingState = WorldBuildingState.None;
            PieceBuilder.Instance?.Mode = BuildMode.None;
            Known.Leave();
        }
    }

    void DropDistantSelection(Vector3? player)
    {
        if (SelectedClaimObject is { } target && !IsWithin(targetDistance, target))
            SelectedClaimObject = null;
        // An object being moved may go further than deselectDistance from the player without being
        // dropped.
        if (SelectedObject is not { } edited || BuildingState == WorldBuildingState.MoveItem)
            return;
        if (IsWithin(deselectDistance, edited))
            return;
        // The setter turns EditItem into None, so SelectItem must be set after it. The player thus
        // goes back to choosing an object instead of leaving the builder.
        SelectedObject = null;
        PieceBuilder.Instance?.Mode = BuildMode.None;
        BuildingState = WorldBuildingState.SelectItem;

        // The limit itself is still within: with a deselectDistance of 6, an object at 6 stays and
        // one at 6.1 is dropped.
        bool IsWithin(float distance, ClaimObject built) =>
            player is { } position && Vector3.Distance(position, built.Owner.Position) <= distance;
    }

    void ForgetWorld()
    {
        // The objects are destroyed before Known is cleared, as the claims are the way to reach
        // them.
        foreach (Claim claim in Known.All)
            ClaimObjectFactory.DestroyObjects(claim);
        Known.Clear();
        queue.Clear();
        itemsPlacedToUpgrade.Clear();
        buildingResources = [];
        // Otherwise an object with the same two ids could be selected unasked in the next world.
        selectedID = null;
        BuildingState = WorldBuildingState.None;
    }
}
