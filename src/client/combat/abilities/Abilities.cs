namespace Zuvan;

/// <summary>
/// The ability manager: the definitions of abilities and effects, what the server says of the player's own, and the client's
/// side of using one.
/// </summary>
public sealed partial class Abilities : Component
{
    public const string DefaultMarker = "AoeAbilityMarkerPrefab";

    const string DrawnProperty = "weaponIsDrawn", DrawRequest = "inventory.DRAW_WEAPON";

    /// <summary>The draggable icon that windows show an ability with.</summary>
    public UGUIZuvanActivatable uguiZuvanAbilityPrefab = null!;

    /// <summary>The ability whose cooldown holds back a dodge; 0 or less for none.</summary>
    public int dodgeAbility = -1;

    /// <summary>The layers on which an area may be placed.</summary>
    public LayerMask layerMask;

    /// <summary>The layers that the aiming ray passes through.</summary>
    public LayerMask ignoreLayers;

    readonly Dictionary<int, ZuvanAbility> abilities = [];
    readonly Dictionary<int, ZuvanEffect> effects = [];
    bool effectsLoaded;

    public Abilities() => Area = new(RangeTable);

    public static Abilities? Instance => Singleton<Abilities>.Instance;

    public static Abilities Required => Singleton<Abilities>.Required;

    /// <summary>The definitions server has sent the last of the abilities.</summary>
    public bool AbilityLoaded { get; private set; }

    public CooldownBook Cooldowns { get; } = new();

    public AreaAiming Area { get; }

    /// <inheritdoc cref="AreaAiming.IsAiming"/>
    public bool isAbilityAoe => Area.IsAiming;

    public StatTable RangeTable { get; } = new();

    public StatTable CostTable { get; } = new();

    public StatTable CastTimeTable { get; } = new();

    static ZuvanPrefabManager Cache => ZuvanPrefabManager.Required;

    /// <summary>The player's own object for a known ability, otherwise a copy of the definition.</summary>
    public ZuvanAbility? GetAbility(int abilityID) =>
        GetPlayerAbility(abilityID) ?? abilities.GetOrLoad(abilityID, id => Cache.LoadAbility(id))?.Clone();

    /// <summary>The definition itself: clone it before changing it.</summary>
    public ZuvanEffect? GetEffect(int effectID) => effects.GetOrLoad(effectID, id => Cache.LoadEffect(id));

    public void HandleStatRange(Props props) => RangeTable.Read(props, nameof(HandleStatRange));

    public void HandleStatCost(Props props) => CostTable.Read(props, nameof(HandleStatCost));

    public void HandleStatCastTime(Props props) => CastTimeTable.Read(props, nameof(HandleStatCastTime));

    public void HandleTrap(Props props) => StartRoutine(TrapModels.MakeTrap(props));

    public void ClientReady()
    {
        ZuvanLogger.LogDebugMessage("Ability ClientReady");
        this.ListenForDefinitions("Ability", AbilitiesPrefabHandler);
        this.ListenForDefinitions("AbilityIcon", HandleAbilityIcon);
        this.ListenForDefinitions("Effect", EffectsPrefabHandler);
        this.ListenForDefinitions("EffectIcon", HandleEffectIcon);
        this.WatchAll("abilities", AbilitiesPropertyHandler);
        this.WatchAll("effects", EffectsPropertyHandler);
        this.WatchPlayer(DrawnProperty, _ => NetworkAPI.EndWait(DrawRequest));
        this.ListenToServer("statRange", HandleStatRange);
        this.ListenToServer("statCost", HandleStatCost);
        this.ListenToServer("statCastTime", HandleStatCastTime);
        this.ListenToServer("Trap", HandleTrap);
        this.ListenToServer("cooldown", Cooldowns.HandleCooldown);
        this.ListenToServer("activeToggle", HandleToggle);
        this.ListenToServer("powerUp", HandlePowerUp);
        this.ListenToServer("powerUpEnd", HandlePowerUpEnd);
        foreach (string refusal in NetworkAPI.Refusals)
            this.ListenToServer(refusal, _ => letGo.IsRefused = true);
    }

    protected override void OnCreate()
    {
        this.ListenForLeavingWorld(Forget);

        // The marker goes with its scene.
        Scenes.Loaded.Add(this, _ => Area.End());
    }

    protected override void OnStart()
    {
        if (Singleton<Abilities>.Claim(this))
            this.Listen(ClientEvents.LoadPrefab, TakeAbilitiesFromCache);
    }

    protected override void OnLateUpdate()
    {
        Area.Aim(layerMask, ignoreLayers);
        WatchDrawKey();
    }

    // The manager outlives the character, and the next one is told nothing about what it does not have.
    void Forget()
    {
        Cooldowns.Clear();
        activeToggle.Clear();
        PlayerEffects.Clear();
        abilityPowerUp = -1;
        letGo = default;
        Area.End();
    }

    void WatchDrawKey()
    {
        if (Hotkeys.Bindings?.showHideWeapon is not { } binding || !Hotkeys.WasReleased(binding.key))
            return;
        if (ClientAPI.GetPlayerObject() is not { } player)
            return;
        if (!player.CheckBooleanProperty("weaponIsDrawing") && SpentPress.IsFirst(DrawRequest))
            NetworkAPI.SendForPlayerOnce(DrawRequest, new() { ["draw"] = !player.CheckBooleanProperty(DrawnProperty) }, costs: false);
    }
}
