/*
 * Holds at most one reticle and lets the builder's state decide, frame by frame, whether the
 * pointer picks a claim object or carries that reticle. A placement starts from an event or from
 * StartPlaceBuildObject, a move from SetCurrentReticle in the state MoveItem. OnUpdate hands the
 * reticle to Carry, which positions it and, on a legal click, calls SendPlacement or SendMove;
 * both take the parent from hitObject, as the last ray or joint left it. The state must be set
 * before the reticle is made, and a reticle that no longer agrees with it is ended.
 */
namespace Zuvan;

/// <summary>What the wheel does to the reticle.</summary>
public enum MouseWheelBuildMode
{
    Rotate,
    /// <summary>
    /// TurnWheel adds each notch to currentVerticalOffset, which OnGrid adds to the height of the
    /// hit.
    /// </summary>
    MoveVertical,
}

/// <summary>Turns the pointer into the placing, moving and picking of objects on the active claim.</summary>
public sealed partial class WorldBuilderInterface : Component
{
    /// <summary>What the selecting ray can hit.</summary>
    public LayerMask objectSelectLayers;

    /// <summary>Shown on the player when a placement is sent.</summary>
    public CoordinatedEffect? placementCoordEffect;

    /// <summary>
    /// Set by SetCurrentReticle and emptied by EndReticle. The input controller's wheel stays
    /// disabled in between, because TurnWheel uses it.
    /// </summary>
    [Transient]
    Reticle? reticle;

    [Transient]
    ClaimObject? hoverObject;

    public static WorldBuilderInterface? Instance => Singleton<WorldBuilderInterface>.Instance;

    public MouseWheelBuildMode MouseWheelBuildMode { get; set; }

    public SceneObject? CurrentReticle => reticle?.Body.OrNone;

    public ZuvanInventoryItem? ItemBeingPlaced => reticle?.Item;

    static WorldBuilder Builder => WorldBuilder.Required;

    /// <summary>The box of the collider on the object's root, whether that is enabled or not.</summary>
    public static Bounds GetSizeOfBase(SceneObject body) => body.Get<Collider>()?.Bounds ?? default;

    public static WorldBuildingState GetBuildingState() => Builder.BuildingState;

    public static void SetBuildingState(WorldBuildingState state) => Builder.BuildingState = state;

    /// <summary>
    /// An unknown template leaves everything as it was. A model that does not load comes too late
    /// for that: the old reticle and the selection are gone by then, though the state is not yet
    /// changed.
    /// </summary>
    public void StartPlaceBuildObject(int templateID)
    {
        if (Builder.GetBuildObjectTemplate(templateID) is not { } template)
            return;
        ClearCurrentReticle();
        Builder.SelectedObject = null;
        if (BuildModels.Load(template.gameObject) is not { } model)
            return;
        // SetCurrentReticle reads this state to tell a new model from a moved object. If MoveItem
        // were still set, the clone would be put back at the end instead of destroyed.
        SetBuildingState(WorldBuildingState.PlaceItem);
        // Called only to refresh hitPoint, so its result is ignored. On a miss the model starts at
        // the last point hit inside a claim, which does not show, as a new body is inactive until
        // Carry runs.
        GetHitLocation();
        SetCurrentReticle(model.Clone(hitPoint, model.LocalRotation));
        reticle?.Template = template;
    }

    /// <summary>In the state <see cref="WorldBuildingState.MoveItem"/> it is a claim object that is moved.</summary>
    public void SetCurrentReticle(SceneObject body)
    {
        // Ends the old one directly and not through EndReticle, which would also set
        // PieceBuilder's mode to None while another reticle is about to begin.
        reticle?.End(sent: false);
        Abilities.Instance?.Area.End();
        // The claim is remembered here, so that IsCurrent can end the reticle once another claim
        // is active.
        reticle = new(body, Builder.ActiveClaim, isMove: GetBuildingState() == WorldBuildingState.MoveItem);
        ClientAPI.GetInputController()?.MouseWheelDisabled = true;
    }

    /// <summary>A new object's model is destroyed, and a moved object is put back.</summary>
    public void ClearCurrentReticle() => EndReticle(sent: false);

    /// <summary>Gives up whatever is being placed, moved or selected.</summary>
    public void Cancel()
    {
        ClearCurrentReticle();
        SetBuildingState(WorldBuildingState.None);
    }

    public void StartSelectObject()
    {
        ClearCurrentReticle();
        if (Builder.ActiveClaim is not { playerOwned: true } claim)
            return;
        SetBuildingState(WorldBuildingState.SelectItem);
        foreach (ClaimObject built in claim.claimObjects.Values)
        {
            built.Active = true;
            built.ResetHighlight();
        }
    }

    /// <summary>
    /// Only switches the objects off: the building state is left to the caller, and without an
    /// active claim there is nothing to do.
    /// </summary>
    public static void StopSelectObject()
    {
        foreach (ClaimObject built in Builder.ActiveClaim?.claimObjects.Values.AsEnumerable() ?? [])
            built.Active = false;
    }

    protected override void OnStart()
    {
        // An instance that does not get the singleton must not listen, or each event would be
        // handled twice.
        if (!Singleton<WorldBuilderInterface>.Claim(this))
            return;
        this.Listen(ClientEvents.PlaceClaimObject, PlaceItem);
        this.Listen(ClientEvents.StartBuildClaimObject, PlaceTemplate);
        this.Listen(ClientEvents.ClaimChanged, OnClaimChanged);
    }

    protected override void OnUpdate()
    {
        // Stands before the checks of claim and cursor, so that an outdated reticle ends even
        // while the pointer is over a window.
        if (reticle is not null && !IsCurrent(reticle))
            ClearCurrentReticle();
        // Comparing with false makes a missing cursor count as being over the UI, so nothing is
        // followed then.
        if (WorldBuilder.Instance?.ActiveClaim is not { AdmitsPlayer: true } claim
            || ZuvanCursor.Instance?.IsMouseOverUI() != false)
        {
            return;
        }

        if (GetBuildingState() == WorldBuildingState.SelectItem)
            Pick();
        else if (reticle is not null && Input.WasClicked(Key.Mouse1))
            Cancel();
        else if (reticle is not null)
            Carry(reticle, claim);
    }

    // Whatever changes the state, or takes the object or the right to build there away, has ended the reticle.
    static bool IsCurrent(Reticle held) =>
        held.Body.Alive && GetBuildingState() == held.State && (!held.IsMove || Builder.SelectedObject == held.Rules)
        && held.Claim is { AdmitsPlayer: true } && held.Claim == Builder.ActiveClaim;

    // A mere update of the claim, such as each new piece brings, leaves the next one in hand, and whoever picks one picking.
    void OnClaimChanged()
    {
        // Without a reticle, only a window that is picking keeps the state; a missing window leads
        // to Cancel.
        bool goesOn = reticle is null ? UGUIWorldBuilder.Instance is { IsPicking: true } : IsCurrent(reticle);
        if (!goesOn)
            Cancel();
    }

    void EndReticle(bool sent)
    {
        // With no reticle the wheel and PieceBuilder's mode stay untouched, so this can be called
        // at any time.
        if (reticle is not { } ended)
            return;
        reticle = null;
        ended.End(sent);
        ClientAPI.GetInputController()?.MouseWheelDisabled = false;
        PieceBuilder.Instance?.Mode = BuildMode.None;
    }

    void PlaceTemplate(string[] args)
    {
        // The first argument must be a whole number, as int.Parse throws on anything else.
        if (Builder.ActiveClaim is not { } claim || Builder.GetBuildObjectTemplate(int.Parse(args[0])) is not { } template)
            return;
        Log.Info($"Checking claim type: {claim.claimType}");
        // A claim type of 0 or less, or an empty list in the template, allows the object. A claim
        // of type 2 refuses a template that lists 1 and 3.
        if (claim.claimType > 0 && template.validClaimTypes.Count > 0 && !template.validClaimTypes.Contains(claim.claimType))
            ZuvanEventSystem.DispatchEvent(ClientEvents.ErrorMessage, "That object cannot be placed in this Claim");
        else
            StartPlaceBuildObject(template.id);
    }

    void PlaceItem(string[] args)
    {
        // The position of the first ClaimObject effect is also the index of its value, which is
        // the template's id as text. With positions 1 and 3 and the value "42" at 1, template 42
        // is placed.
        if (Inventory.Required.GetInventoryItem(OID.fromString(args[0])) is not { } item
            || item.GetEffectPositionsOfTypes("ClaimObject") is not [var position, ..]
            || !int.TryParse(item.itemEffectValues[position], out int templateID))
        {
            return;
        }

        // Without rights the pointer is not followed, so a reticle could be neither placed nor cancelled.
        if (Builder.ActiveClaim is not { AdmitsPlayer: true })
        {
            ZuvanEventSystem.DispatchEvent(ClientEvents.ErrorMessage, "That object cannot be placed in this Claim");
            return;
        }

        PieceBuilder.Place(templateID);
        // Must follow Place, since the item belongs on the new reticle, from where SendPlacement
        // reads it. Place may leave no reticle.
        reticle?.Item = item;
    }

    void Pick()
    {
        SceneObject? struck = AbilityCommand.UnderPointer(objectSelectLayers, Physics.Unlimited)?.Object;
        // Looks on the struck object and below it first, then on its direct parent, but no higher.
        ClaimObject? candidate = struck?.GetInChildren<ClaimObject>() ?? struck?.Parent?.Get<ClaimObject>();
        // Another claim's object is passed over without touching the highlight, which stays on the
        // last candidate.
        if (candidate is not null && !Builder.IsOnActiveClaim(candidate))
            return;
        // The highlight changes only with the candidate; pointing at nothing gives null and so
        // clears it.
        if (candidate != hoverObject)
        {
            hoverObject.OrNone?.ResetHighlight();
            hoverObject = candidate;
            candidate?.Highlight();
        }

        if (candidate is null || !Input.WasPressed(Key.Mouse0) || ClickWalking.IsPressTaken)
            return;
        StopSelectObject();
        Builder.Requests.RequestClaimObjectInfo(candidate.id);
        candidate.Highlight();
        Builder.SelectedObject = candidate;
    }

    void SendPlacement(Reticle placed)
    {
        // Searches upwards from what was hit, so hitting a part of a built object finds the object
        // itself.
        int parent = placed.Rules.canHaveParent && hitObject?.GetInParents<ClaimObject>() is { } below
            ? below.id
            : ClaimRequests.NoParent;
        // Has to come before EndReticle, which destroys the body that is passed here.
        Builder.Requests.SendPlaceClaimObject(placed.Template?.id ?? 0, placed.Item, placed.Body, parent);
        if (placementCoordEffect is not null && ClientAPI.GetPlayerObject()?.GameObject is { } player)
        {
            CoordinatedEffectSystem.ExecuteCoordinatedEffect(
                placementCoordEffect.Owner.Name, new() { ["gameObject"] = player, ["ceId"] = CoordinatedEffect.Untracked });
        }

        ClientAPI.Write("Send place claim object message");
        EndReticle(sent: true);
        SetBuildingState(WorldBuildingState.Standard);
        ZuvanCursor.Instance?.ClearItemClickedOverride(Builder.StartPlaceClaimObject);
    }

    void SendMove(ClaimObject moved)
    {
        Builder.Requests.SendEditObjectPosition(moved, hitObject?.Get<ClaimObject>()?.id ?? ClaimRequests.NoParent);
        SetBuildingState(WorldBuildingState.Standard);
        // With sent set, the object keeps its new position instead of going back, and gets its
        // materials and colliders again. It is not destroyed, so it can still be used below.
        EndReticle(sent: true);
        moved.objectPlaced = true;
        UGUIWorldBuilder.Instance?.SaveObjectChanges();
        Builder.SelectedObject = null;
    }
}
