namespace Zuvan;

/// <summary>The building manager. It mirrors the server's claims and what stands on them, and asks for every change.</summary>
public sealed partial class WorldBuilder : Component
{
    public const int PERMISSION_INTERACTION = 1, PERMISSION_ADD_ONLY = 2, PERMISSION_ADD_DELETE = 3;
    public const int PERMISSION_ADD_USERS = 4, PERMISSION_MANAGE_USERS = 5, PERMISSION_OWNER = 6;

    const float Thousand = 1000;

    /// <summary>The edited object is dropped when the player is further from it.</summary>
    public float deselectDistance = 6;

    public bool showInConstructMaterialsFromBackpack;
    public bool itemsForUpgradeMustBeInserted = true;

    /// <summary>What the player has put into the material slots.</summary>
    public readonly List<ZuvanInventoryItem> itemsPlacedToUpgrade = [];

    ClaimObject? selectedObject, selectedClaimObject;

    public static WorldBuilder? Instance => Singleton<WorldBuilder>.Instance;

    public static WorldBuilder Required => Singleton<WorldBuilder>.Required;

    public WorldBuildingState BuildingState { get; set; } = WorldBuildingState.None;

    /// <summary>The object that is being edited.</summary>
    public ClaimObject? SelectedObject
    {
        get => selectedObject.OrNone;
        set
        {
            SelectedObject?.ResetHighlight();
            if (BuildingState == WorldBuildingState.EditItem && value != SelectedObject)
                BuildingState = WorldBuildingState.None;
            selectedObject = value;
            if (value is null)
                return;
            RequestClaimObjectInfo(value.id);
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
            ZuvanEventSystem.DispatchEvent(ClientEvents.ObjectTargetChanged, "", "");
        }
    }

    /// <summary>Whether it stands on the active claim. Its number alone does not tell: each claim counts its own.</summary>
    public bool IsOnActiveClaim(ClaimObject built) => ActiveClaim?.Object(built.id) == built;

    public void AddItemPlacedForUpgrade(ZuvanInventoryItem item) => itemsPlacedToUpgrade.Add(item);

    public void RemoveItemPlacedForUpgrade(ZuvanInventoryItem item) => itemsPlacedToUpgrade.Remove(item);

    public void ClientReady()
    {
        ZuvanLogger.LogDebugMessage("WorldBuilder ClientReady");
        this.ListenForDefinitions("BuildingObject", HandleBuildObjectPrefabData);
        this.ListenForDefinitions("BuildingObjectIcon", HandleBuilObjIcon);
        this.ListenForLeavingWorld(ForgetWorld);
    }

    protected override void OnStart()
    {
        if (!Singleton<WorldBuilder>.Claim(this))
            return;
        this.Listen(ClientEvents.ClaimTargetClear, DropTarget);
        this.Listen(ClientEvents.TargetClear, DropTarget);
        this.Listen(ClientEvents.PlayerTargetChanged, YieldToCreature);
        this.Listen(ClientEvents.ClaimAdded, OnMarkerAdded);
        this.Listen(ClientEvents.ClaimRemoved, OnMarkerRemoved);
        this.Listen(ClientEvents.LoggedOut, ForgetWorld);

        this.ListenToServer("claim_own", ClaimOwnMessage);
        this.ListenToServer("claim_data", ClaimIDMessage);
        this.ListenToServer("remove_claim_data", ClaimRemoveDataMessage);
        this.ListenToServer("claim_updated", ClaimUpdatedMessage);
        this.ListenToServer("remove_claim", RemoveClaimMessage);
        this.ListenToServer("claim_deleted", RemoveClaimMessage);
        this.ListenToServer("claim_made", ClaimMadeMessage);
        this.ListenToServer("claim_upgrade", ClaimUpgradeMessage);
        this.ListenToServer("claim_tax_pay", ClaimTaxPaymentMessage);
        this.ListenToServer("claim_object", ClaimObjectMessage);
        this.ListenToServer("claim_object_bulk", ClaimObjectBulkMessage);
        this.ListenToServer("move_claim_object", MoveClaimObjectMessage);
        this.ListenToServer("update_claim_object_state", UpdateClaimObjectStateMessage);
        this.ListenToServer("claim_object_info", ClaimObjectInfoMessage);
        this.ListenToServer("remove_claim_object", RemoveClaimObjectMessage);
        this.ListenToServer("buildingResources", HandleBuildingResources);
        this.ListenToServer("start_build_object", HandleStartBuildObject);
        this.ListenToServer("start_build_task", HandleStartBuildTask);
        this.ListenToServer("build_task_interrupted", HandleInterruptBuildTask);
        this.ListenToServer("BuildObjPrefabData", HandleBuildObjectPrefabData);
        this.ListenToServer("BuildObjIcon", HandleBuilObjIcon);
        this.ListenToServer("remove_claim_object_confirm", RemoveClaimObjectConfirmMessage);
        this.ListenToServer("move_claim_object_confirm", MoveClaimObjectConfirmMessage);
        this.ListenToServer("builder_settings", BuilderSettingsMessage);
    }

    protected override void OnUpdate()
    {
        Vector3? player = ClientAPI.GetPlayerObject()?.Position;
        if (player is { } position)
            FollowPlayer(position);
        DropDistantSelection(player);
        SpawnFromQueue();
    }

    void DropTarget() => selectedClaimObject = null;

    // The target key and the crosshair choose a creature without clearing the building, which would go on taking the blows.
    void YieldToCreature()
    {
        if (ClientAPI.GetTargetObject() is not null)
            DropTarget();
    }

    void FollowPlayer(Vector3 position)
    {
        if (ActiveClaim is null)
        {
            for (int i = 0; i < claims.Count && ActiveClaim is null; i++)
            {
                if (InsideClaimArea(claims[i], position))
                    SetActiveClaim(claims[i]);
            }
        }
        else if (!InsideClaimArea(ActiveClaim, position))
        {
            BuildingState = WorldBuildingState.None;
            PieceBuilder.Instance?.Mode = BuildMode.None;
            SetActiveClaim(null);
        }
    }

    void SetActiveClaim(Claim? claim)
    {
        ActiveClaim = claim;
        ZuvanEventSystem.DispatchEvent(ClientEvents.ClaimChanged);
    }

    void DropDistantSelection(Vector3? player)
    {
        if (SelectedObject is not { } edited || BuildingState == WorldBuildingState.MoveItem)
            return;
        if (player is { } position && Vector3.Distance(position, edited.Owner.Position) <= deselectDistance)
            return;
        SelectedObject = null;
        PieceBuilder.Instance?.Mode = BuildMode.None;
        BuildingState = WorldBuildingState.SelectItem;
    }

    void ForgetWorld()
    {
        foreach (Claim claim in claims.Concat(forgottenClaims))
            DestroyObjects(claim);
        claims.Clear();
        forgottenClaims.Clear();
        objectsToLoad.Clear();
        itemsPlacedToUpgrade.Clear();
        buildingResources = [];
        PlayerClaims = [];
        ActiveClaim = null;
        selectedID = null;
        BuildingState = WorldBuildingState.None;
    }
}
