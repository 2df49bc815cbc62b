namespace Zuvan;

/// <summary>Something whose state the server keeps, such as a door. Each state is shown by the effect of its name.</summary>
public sealed partial class InteractiveObject : PointableObject
{
    public const string InstancePortal = "InstancePortal";

    /// <summary>The server knows it by this.</summary>
    public int id = -1;

    public string interactionType = "";

    /// <summary>The least time between two requests.</summary>
    public float cooldown = 0.5f;

    /// <summary>They apply to an instance portal only.</summary>
    public int minLevel = 1, maxLevel = 99;

    /// <summary>Their names are the states, in the order in which the object goes through them.</summary>
    public List<SceneObject?> activateCoordEffects = [];

    /// <summary>It is its parent that is switched on and off.</summary>
    public bool isLODChild;

    public string currentState = "";

    float cooldownEnds;

    /// <summary>An inactive object is hidden, and the pointer goes through it.</summary>
    public bool Active
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            if (!value)
                OnMouseExit();
            node?.AddLocalProperty("active", value);
            Get<ContextInfo>()?.PropertyUpdateHandler();
            SwitchBody(Owner, value);
            foreach (SceneObject child in Owner.Children)
            {
                SwitchBody(child, value);
                child.Active = value;
            }
        }
    }

    /// <summary>Asks for the next state. Nothing changes until the server answers.</summary>
    public void StartInteraction()
    {
        if (Refusal() is { } refusal)
        {
            ZuvanEventSystem.DispatchEvent(ClientEvents.ErrorMessage, refusal);
            return;
        }

        NetworkAPI.SendForPlayer("zv.INTERACT_WITH_OBJECT", ("objectID", id), ("state", MoveToNextState()));
        cooldownEnds = Clock.Now + cooldown;
    }

    /// <summary>An object without a state yet counts as being in its first.</summary>
    public string MoveToNextState()
    {
        int current = activateCoordEffects.FindIndex(
            effect => effect is not null && (currentState == "" || effect.Name == currentState));
        return current < 0 ? "" : activateCoordEffects[(current + 1) % activateCoordEffects.Count]?.Name ?? "";
    }

    public void StateUpdated(string? state)
    {
        if (state is null or "" or "null" || state == currentState)
            return;
        currentState = state;
        CoordinatedEffectSystem.ExecuteCoordinatedEffect(
            state, new() { ["gameObject"] = Owner, ["ceId"] = CoordinatedEffect.Untracked });
    }

    protected override void OnStart()
    {
        cooldownEnds = Clock.Now;
        PreparePointing();
        InteractiveObjectsManager.Instance?.RegisterInteractiveObject(this);
    }

    protected override void OnDestroy()
    {
        // Another object may have taken over its number.
        if (InteractiveObjectsManager.Instance is { } manager && manager.getInteractiveObject(id) == this)
            manager.RemoveInteractiveObject(id);
    }

    static void SwitchBody(SceneObject body, bool on)
    {
        body.Get<MeshRenderer>()?.Enabled = on;
        body.Get<Collider>()?.Enabled = on;
    }

    string? Refusal()
    {
        int level = ClientAPI.GetPlayerObject()?.Properties.Int("level", 1) ?? 1;
        if (interactionType == InstancePortal && level > maxLevel)
            return "You cannot permit enter to instance becouse you have level to heigh.";
        if (interactionType == InstancePortal && level < minLevel)
            return "You cannot permit enter to instance becouse you have level to low.";
        return Clock.Now < cooldownEnds ? "You cannot perform that action yet." : null;
    }
}
