namespace Zuvan;

/// <summary>Something in the world that can be gathered from, such as a vein of ore. The server keeps its state.</summary>
public sealed partial class ResourceNode : PointableObject, IUsedOnArrival
{
    const int SecondsBetweenAttempts = 3;
    const long NoEffectId = -1;

    static readonly Vector3 nudge = new(0.1f, 0, 0.1f);

    public int id = -1, profileId = -1, settingId = -1;
    public float cooldown = 2, deactivateDelay;
    public float maxDistanceInteraction = 4;

    /// <summary>Stands on the casting bar while the node is harvested.</summary>
    [Transient]
    public Sprite? selectedIcon;

    /// <summary>One object for each setting of the profile. Without any, the node's own object is what comes and goes.</summary>
    public List<SceneObject> subProfileObjects = [];

    /// <summary>The parent object is what comes and goes.</summary>
    public bool isLODChild;

    public string activateCoordEffect = "", deactivateCoordEffect = "";

    bool active = true;
    float cooldownEnds;
    long lastActivate;

    public int ID { set => id = value; }

    public int SettingId
    {
        get => settingId;
        set
        {
            settingId = value;
            TakeIconsFromCache();
        }
    }

    /// <summary>Switching on is immediate. Switching off waits for <see cref="deactivateDelay"/>.</summary>
    public bool Active
    {
        get => active;
        set
        {
            bool goes = active && !value;
            if (value != active)
                AnnounceChange(value);
            TakeIconsFromCache();
            active = value;
            if (goes)
                StartRoutine(Deactivate());
            else
                ShowState();
        }
    }

    public void Apply(ResourceNodeQueue state)
    {
        activateCoordEffect = state.activeCoordinatedEffect;
        deactivateCoordEffect = state.deactiveCoordinatedEffect;
        cooldown = state.cooldown;
        deactivateDelay = state.deactivateDelay;
        SettingId = state.settingId;
        maxDistanceInteraction = state.maxDistanceInteraction;
        Active = state.active;
        ResetHighlight();
        if (Get<FallingBody>() is { } body)
        {
            body.IsHeld = false;
            body.Push(nudge * Clock.FixedDelta);
        }
    }

    public void HarvestResource()
    {
        long now = Clock.Wall.ToUnixTimeSeconds();

        // Either way, because the computer's clock may have been set back.
        if (Math.Abs(now - lastActivate) < SecondsBetweenAttempts)
            return;
        lastActivate = now;
        if (Clock.Now < cooldownEnds)
        {
            ZuvanEventSystem.DispatchEvent(ClientEvents.ErrorMessage, "You cannot perform that action yet.");
            return;
        }

        Crafting.Required.HarvestResource(id);
        cooldownEnds = Clock.Now + cooldown;
        ZuvanLogger.LogInfoMessage("Sending harvest resource");
    }

    /// <summary>It goes by the state at the end of the delay, so a node that is back by then stays.</summary>
    public IEnumerator<Wait> Deactivate()
    {
        yield return Wait.Seconds(deactivateDelay);
        OnMouseExit();
        ShowState();
    }

    void IUsedOnArrival.UseOnArrival() => HarvestResource();

    protected override void OnStart()
    {
        // It cannot be clicked until the server has said that it is there.
        Get<BoxCollider>()?.Enabled = false;
        this.Listen(ClientEvents.ResourceNodeUpdate, TakeIconsFromCache);
        TakeIconsFromCache();
        PreparePointing(material => material.Has(highlightParam));
        Crafting.Instance?.RegisterResourceNode(this);
    }

    protected override void OnDestroy() => Crafting.Instance?.RemoveResourceNode(id);

    void TakeIconsFromCache()
    {
        if (ZuvanPrefabManager.Instance is not { } cache || cache.LoadResourceNodeData(profileId, settingId) is null)
            return;
        selectedIcon = cache.GetResourceNodeIconById(profileId, settingId);
        cursorIcon = cache.GetResourceNodeCursorIconById(profileId, settingId);
    }

    void AnnounceChange(bool returns)
    {
        if ((returns ? activateCoordEffect : deactivateCoordEffect) is { Length: > 0 } effect)
            CoordinatedEffectSystem.ExecuteCoordinatedEffect(effect, new() { ["gameObject"] = Owner, ["ceId"] = NoEffectId });
        Get<MiniMapItem>()?.Enabled = returns;
    }

    void ShowState()
    {
        node?.AddLocalProperty("active", active);
        Get<MeshRenderer>()?.Enabled = active;
        Get<BoxCollider>()?.Enabled = active;
        if (subProfileObjects.Count == 0)
            ShowChildren();

        if (isLODChild)
            Owner.Parent?.Active = active;
        else if (subProfileObjects.Count == 0)
            Owner.Active = active;
        else
            ShowSetting();
    }

    void ShowChildren()
    {
        foreach (SceneObject child in Owner.Children)
        {
            child.Get<MeshRenderer>()?.Enabled = active;
            child.Get<Collider>()?.Enabled = active;
            child.Active = active;
        }
    }

    void ShowSetting()
    {
        foreach ((int setting, SceneObject look) in subProfileObjects.Index())
            look.Active = active && setting == settingId;
    }
}
