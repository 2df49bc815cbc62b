namespace Zuvan;

/// <summary>The player's action bars. The server owns them: the client asks for a change, and is sent them anew.</summary>
public sealed partial class Actions : Component
{
    const string ChangeRequest = "combat.UPDATE_ACTIONBAR";

    /// <summary>Clears the slot of an item that the player no longer has.</summary>
    public bool removeEmptyItemsFromActionBar = true;

    /// <summary>Does so for weapons too.</summary>
    public bool removeWeaponItemsFromActionBar;

    readonly HeldMessages actionsMsgQueue = new();
    readonly Dictionary<int, int> combosHistory = [];
    int lastCombo = -1;

    public static Actions? Instance => Singleton<Actions>.Instance;

    /// <summary>The bars, each in slot order.</summary>
    public List<List<ZuvanAction>> PlayerActions { get; } = [];

    /// <summary>The bar whose slots answer to their keys.</summary>
    public int MainActionBar { get; set; }

    /// <summary>What the combo slot shows, and what the weapon's keys use in place of their own ability.</summary>
    public ZuvanAction? ComboAction { get; private set; }

    /// <summary>Seconds that a dead player waits before releasing.</summary>
    public float ReleaseCooldown { get; private set; } = 3;

    /// <summary>
    /// The player has just changed the bars, and the server has yet to send them anew. Drawn now, they would seem unchanged.
    /// </summary>
    public static bool AreChanging => NetworkAPI.IsWaiting(ChangeRequest);

    static bool DefinitionsAreLoaded =>
        Abilities.Instance is { AbilityLoaded: true } && Inventory.Instance is { itemdataloaded: true };

    public void SetAction(int bar, int slot, Activatable? action, bool movingSlot, int sourceBar, int sourceSlot)
    {
        string code = action switch
        {
            ZuvanAbility ability => $"a{ability.id}",
            ZuvanInventoryItem item => $"i{item.templateId}",
            _ => "",
        };

        // Whoever moves something there and back may move it there again.
        NetworkAPI.BeginWait(ChangeRequest, costs: false);
        NetworkAPI.SendForPlayer(
            ChangeRequest, ("bar", bar), ("slot", slot), ("action", code), ("movingSlot", movingSlot),
            ("sourceBar", sourceBar), ("sourceSlot", sourceSlot));
    }

    public void HandleActionsUpdate(Props props)
    {
        ZuvanLogger.LogInfoMessage("Got Actions Update");
        if (DefinitionsAreLoaded)
        {
            // Whatever still waits is older, and must not overwrite this.
            actionsMsgQueue.Clear();
            RebuildBars(props);
        }
        else
        {
            actionsMsgQueue.Hold(props);
        }

        ZuvanLogger.LogDebugMessage("HandleActionsUpdate End");
    }

    /// <summary>Makes the player's property "actions" the only bar.</summary>
    public void UpdateActions()
    {
        if (ClientAPI.GetPlayerObject() is not { } player || !player.PropertyExists("actions"))
            return;
        List<string> codes = [.. player.Properties.Items<string>("actions")];
        NetworkAPI.EndWait(ChangeRequest);
        PlayerActions.Clear();
        ZuvanLogger.LogDebugMessage($"Got player actions property change: {string.Join(' ', codes)}");
        PlayerActions.Add([.. codes.Select(ReadAction)]);
        ZuvanEventSystem.DispatchEvent(ClientEvents.ActionUpdate);
    }

    /// <summary>Offers the next ability of a combo in place of the one before it, or ends the combo.</summary>
    public void HandleComboUpdate(Props props)
    {
        int comboId = props.Int("cId");
        int replacedId = props.Int("aId");
        bool reset = props.Bool("r");
        if (comboId >= 1)
            combosHistory[comboId] = replacedId;

        if (comboId < 1 || (reset && comboId == lastCombo))
            ComboAction = null;
        else if (!reset)
            OfferCombo(comboId, replacedId);
        ZuvanEventSystem.DispatchEvent(ClientEvents.ActionUpdate);
    }

    protected override void OnStart()
    {
        if (!Singleton<Actions>.Claim(this))
            return;
        this.ListenToServer("release_cooldown", props => ReleaseCooldown = props.Float("cooldown", ReleaseCooldown));
        this.ListenToServer("actions", HandleActionsUpdate);
        this.Listen(ClientEvents.AbilityUpdate, ReplayQueue);
        this.Listen(ClientEvents.InventoryUpdate, OnInventoryUpdate);
        this.ListenForLeavingWorld(Forget);
    }

    // The next character's bags come before its bars. Held against these, they would have its slots cleared.
    void Forget()
    {
        PlayerActions.Clear();
        actionsMsgQueue.Clear();
        ComboAction = null;
    }

    void OfferCombo(int comboId, int replacedId)
    {
        ComboAction = new() { actionObject = Abilities.Required.GetAbility(comboId) };
        lastCombo = comboId;
        foreach (List<ZuvanAction> bar in PlayerActions)
        {
            for (int slot = 0; slot < bar.Count; slot++)
            {
                if (bar[slot].actionObject is ZuvanAbility held && held.id == replacedId)
                    bar[slot] = ComboAction;
            }
        }
    }

    void RebuildBars(Props props) => MessageGuard.Run(MessageGuard.WithTrace("Auction.HandleActionsUpdate Exeption "), () =>
    {
        NetworkAPI.EndWait(ChangeRequest);
        PlayerActions.Clear();
        foreach (MessageRow bar in props.Rows("numBars", "*#"))
        {
            List<string> codes = props.List<string>(bar.Key("barActionCount"), $"bar{bar.Index}action");
            PlayerActions.Add([.. codes.Select(ReadAction)]);
        }

        ZuvanEventSystem.DispatchEvent(ClientEvents.ActionUpdate);
    });

    static ZuvanAction ReadAction(string code)
    {
        (ActionType Type, Activatable? Object) held = code switch
        {
            ['a', .. var id] => (ActionType.Ability, Abilities.Required.GetAbility(int.Parse(id))),
            ['i', .. var id] => (ActionType.Item, Inventory.Instance?.GetItemByTemplateID(int.Parse(id))),
            _ => (ActionType.None, null),
        };
        return new() { actionType = held.Type, actionObject = held.Object };
    }

    void ReplayQueue() => actionsMsgQueue.Replay(HandleActionsUpdate);

    void OnInventoryUpdate()
    {
        ReplayQueue();

        // Before the bags have come, all items seem to be gone.
        if (!removeEmptyItemsFromActionBar || Inventory.Instance is not { bags.Count: > 0 })
            return;
        foreach ((int bar, List<ZuvanAction> slots) in PlayerActions.Index())
        {
            foreach ((int slot, ZuvanAction action) in slots.Index())
            {
                if (action.actionObject is ZuvanInventoryItem item && IsGone(item))
                    SetAction(bar, slot, null, false, 0, 0);
            }
        }
    }

    bool IsGone(ZuvanInventoryItem item) =>
        (item.itemType != "Weapon" || removeWeaponItemsFromActionBar)
        && Inventory.Instance?.GetCountOfItemAdnEquip(item.templateId) < 1;
}
