namespace Zuvan;

// Pointing at it, clicking it, and its states.
public sealed partial class ClaimObject : IMouseHandler
{
    /// <summary>Beyond it the cursor turns red.</summary>
    const float CursorReach = 4;

    public Texture? cursorIcon;

    /// <summary>Their names are the states, in the order in which the object goes through them.</summary>
    public List<SceneObject> coordEffects = [];

    /// <summary>It can be used although it has no states.</summary>
    public bool interactable;

    public float interactionDistance = 5;
    public string currentState = "";

    bool mouseOver;

    /// <summary>It may be picked for editing.</summary>
    public bool Active { get; set; }

    static WorldBuilder Builder => WorldBuilder.Required;

    static bool IsPlacing => Builder.BuildingState is WorldBuildingState.CreateObject or WorldBuildingState.PlaceItem;

    static bool IsAimingByCrosshair => ZuvanCursor.IsAiming && AbilityCommand.AimsByCrosshair;

    // An object looks the same whether it is pointed at, may be placed or may not.
    public void Highlight()
    {
    }

    public void HighlightError()
    {
    }

    public void ResetHighlight()
    {
    }

    public void Interact() => sendNextState(coordEffects, Owner);

    /// <summary>Whether a prompt may offer it.</summary>
    public bool InteractiveCheck()
    {
        string? refusal = Claim is not { AdmitsPlayer: true } ? "no permition" : IsPlacing ? "Place / create" : null;
        if (refusal is not null)
            ZuvanLogger.LogDebugMessage(refusal);
        return refusal is null && Builder.ActiveClaim is not null && (interactable || coordEffects.Count > 0);
    }

    /// <summary>Asks to use it, or for the next of the states. Nothing changes until the server answers.</summary>
    /// <param name="target">The part that the player must be near to.</param>
    public void sendNextState(List<SceneObject> states, SceneObject target)
    {
        if (!IsAimingByCrosshair)
            Builder.SelectedClaimObject = this;
        if (Claim is not { AdmitsPlayer: true } || ClientAPI.GetPlayerObject() is not { } player)
            return;
        if (Vector3.Distance(player.Position, target.Position) > interactionDistance)
        {
            ZuvanEventSystem.DispatchEvent(ClientEvents.ErrorMessage, "You are too far away from the object");
            return;
        }

        if (Builder.BuildingState == WorldBuildingState.SelectItem)
            return;
        bool needsHands = totalTime > 0 && Template is { buildTaskReqPlayer: true };
        if (states.Count == 0 && interactable && (Builder.BuildingState == WorldBuildingState.None || needsHands))
            ClaimRequests.SendObjectAction("use", claimID, id);

        // An object without a state yet counts as being in its first.
        int current = states.FindIndex(state => currentState == "" || state.Name == currentState);
        if (current >= 0)
            ClaimRequests.SendObjectAction("state", claimID, id, ("state", states[(current + 1) % states.Count].Name));
    }

    public void StateUpdated(string? state)
    {
        if (state is null or "null" || state == currentState)
            return;
        currentState = state;
        SceneObject shownOn = Owner.GetInChildren<ClaimInteractiveObjectChild>()?.Owner ?? Owner;
        CoordinatedEffectSystem.ExecuteCoordinatedEffect(
            state, new() { ["gameObject"] = shownOn, ["ceId"] = CoordinatedEffect.Untracked });
    }

    public void OnMouseOver()
    {
        if (ZuvanCursor.PointerIsOverUI)
        {
            OnMouseExit();
            return;
        }

        mouseOver = true;
        if (Get<ZuvanNode>() is { } node)
            ZuvanCursor.Instance?.SetMouseOverObject(node, cursorIcon, CursorReach);
        if (Active && Builder.BuildingState == WorldBuildingState.EditItem)
            Highlight();
    }

    public void OnMouseExit()
    {
        if (mouseOver)
            ZuvanCursor.Instance?.ClearMouseOverObject(Get<ZuvanNode>());
        mouseOver = false;
    }

    public void OnMouseDown()
    {
        if (IsAimingByCrosshair || ZuvanCursor.PointerIsOverUI || ClickWalking.IsPressTaken)
            return;
        if (IsPlacing || Builder.ActiveClaim is null)
        {
            Builder.SelectedClaimObject = this;
            return;
        }

        // A door would be closed again by the second click of a double-click. Whoever picks one has yet to spend the press.
        Interact();
        if (coordEffects.Count > 0 && Builder.BuildingState != WorldBuildingState.SelectItem)
            SpentPress.Note();
    }

    protected override void OnStart()
    {
        foreach (Collider collider in Owner.GetAllInChildren<Collider>())
        {
            if (collider.Owner != Owner)
                collider.Owner.GetOrAdd<ClaimObjectChild>();
        }

        Owner.GetOrAdd<ZuvanNode>().AddLocalProperty("claimObject", true);
    }

    protected override void OnUpdate()
    {
        if (!mouseOver || !Input.WasPressed(Key.Mouse0) || Builder.BuildingState != WorldBuildingState.SelectItem)
            return;
        if (UGUIWorldBuilder.Instance is not { showing: true } || !Builder.IsOnActiveClaim(this))
            return;
        if (ClickWalking.IsPressTaken)
            return;
        PieceBuilder.Instance?.EditIfIdle();
        Builder.SelectedObject = this;
    }

    protected override void OnDisable() => OnMouseExit();
}

/// <summary>Passes what the pointer does on a part's collider up to the claim object.</summary>
public sealed class ClaimObjectChild : Component, IMouseHandler
{
    ClaimObject? Whole => Owner.Parent?.GetInParents<ClaimObject>();

    public void OnMouseOver() => Whole?.OnMouseOver();

    public void OnMouseExit() => Whole?.OnMouseExit();

    public void OnMouseDown() => Whole?.OnMouseDown();
}

/// <summary>A part of a claim object that has states of its own, such as a door.</summary>
public sealed class ClaimInteractiveObjectChild : Component, IMouseHandler
{
    public List<SceneObject> coordEffects = [];

    public void OnMouseDown()
    {
        if (ZuvanCursor.PointerIsOverUI || ClickWalking.IsPressTaken)
            return;
        Log.Info("Door clicked");
        Owner.GetInParents<ClaimObject>()?.sendNextState(coordEffects, Owner);
    }
}
