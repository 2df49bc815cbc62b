namespace Zuvan;

/// <summary>
/// The ability manager: the definitions of abilities and effects, what the server says of the player's own, and the client's
/// side of using one.
/// </summary>
public sealed partial class Abilities : Component
{
    /// <summary>The draggable icon that windows show an ability with.</summary>
    public UGUIZuvanActivatable uguiZuvanAbilityPrefab = null!;

    /// <summary>The ability whose cooldown holds back a dodge; 0 or less for none.</summary>
    public int dodgeAbility = -1;

    readonly Dictionary<int, ZuvanAbility> abilities = [];
    readonly Dictionary<int, ZuvanEffect> effects = [];
    bool effectsLoaded;

    public static Abilities? Instance => Singleton<Abilities>.Instance;

    public static Abilities Required => Singleton<Abilities>.Required;

    /// <summary>The definitions server has sent the last of the abilities.</summary>
    public bool AbilityLoaded { get; private set; }

    static ZuvanPrefabManager Cache => ZuvanPrefabManager.Required;

    /// <summary>The player's own object for a known ability, otherwise a copy of the definition.</summary>
    public ZuvanAbility? GetAbility(int abilityID)
    {
        if (GetPlayerAbility(abilityID) is { } known)
            return known;
        if (!abilities.TryGetValue(abilityID, out ZuvanAbility? ability) && (ability = Cache.LoadAbility(abilityID)) is not null)
            abilities[abilityID] = ability;
        return ability?.Clone();
    }

    /// <summary>The definition itself: clone it before changing it.</summary>
    public ZuvanEffect? GetEffect(int effectID)
    {
        if (!effects.TryGetValue(effectID, out ZuvanEffect? effect) && (effect = Cache.LoadEffect(effectID)) is not null)
            effects[effectID] = effect;
        return effect;
    }

    public void ClientReady()
    {
        ZuvanLogger.LogDebugMessage("Ability ClientReady");
        this.ListenForDefinitions("Ability", AbilitiesPrefabHandler);
        this.ListenForDefinitions("AbilityIcon", HandleAbilityIcon);
        this.ListenForDefinitions("Effect", EffectsPrefabHandler);
        this.ListenForDefinitions("EffectIcon", HandleEffectIcon);
        this.WatchAll("abilities", AbilitiesPropertyHandler);
        this.WatchAll("effects", EffectsPropertyHandler);
        this.ListenToServer("statRange", HandleStatRange);
        this.ListenToServer("statCost", HandleStatCost);
        this.ListenToServer("statCastTime", HandleStatCastTime);
        this.ListenToServer("Trap", HandleTrap);
        this.ListenToServer("cooldown", HandleCooldown);
        this.ListenToServer("activeToggle", HandleToggle);
        this.ListenToServer("powerUp", HandlePowerUp);
        this.ListenToServer("powerUpEnd", HandlePowerUpEnd);
    }

    protected override void OnCreate() => this.ListenForLeavingWorld(Forget);

    protected override void OnStart()
    {
        if (Singleton<Abilities>.Claim(this))
            this.Listen(ClientEvents.LoadPrefab, TakeAbilitiesFromCache);
    }

    protected override void OnLateUpdate()
    {
        if (isAbilityAoe)
            AimArea();
        WatchDrawKey();
    }

    // The manager outlives the character, and the next one is told nothing about what it does not have.
    void Forget()
    {
        cooldowns.Clear();
        activeToggle.Clear();
        abilityPowerUp = -1;
        EndAiming();
    }

    static void WatchDrawKey()
    {
        if (ZuvanSettings.Instance?.GetKeySettings().showHideWeapon is not { } binding || !Input.WasReleased(binding.key))
            return;
        if (ClientAPI.UIHasFocus() || ClientAPI.GetPlayerObject() is not { } player)
            return;
        if (!player.CheckBooleanProperty("weaponIsDrawing"))
            NetworkAPI.SendForPlayer("inventory.DRAW_WEAPON", ("draw", !player.CheckBooleanProperty("weaponIsDrawn")));
    }

    static SceneObject? LoadTemplate(string path) =>
        Resources.Load<SceneObject>(TemplateName.IsFilePath(path) ? TemplateName.KeyOf(path) : path);
}
