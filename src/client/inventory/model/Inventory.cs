namespace Zuvan;

/// <summary>
/// What the player owns and what lies open before them. Only the server changes it, with whole snapshots: windows read the
/// tables again on each client event, and ask for changes through the requests.
/// </summary>
public sealed partial class Inventory : Component
{
    /// <summary>How far, in metres, the player may walk from an open body or bank before its window closes.</summary>
    const float WindowReach = 5;

    static readonly Vector3 noStorage = new(float.MinValue);

    /// <summary>The template of item icons, for a window that finds none in the settings.</summary>
    public UGUIZuvanActivatable uguiZuvanItemPrefab = null!;

    public int mainCurrencyGroup = 80;

    /// <summary>The group of the game token.</summary>
    public int secondCurrencyGroup = 538;

    /// <summary>The share of an item's cost that a merchant pays for it.</summary>
    public float sellFactor = 1;

    /// <summary>Where the player stood when the bank's contents came.</summary>
    public Vector3 storageOpenLoc = noStorage;

    public OrderedDictionary<int, ZuvanInventoryItemSet> itemSets = [];
    public OrderedDictionary<int, Currency> currencies = [];
    public OrderedDictionary<int, ZuvanCraftingRecipe> craftingRecipes = [];
    public OrderedDictionary<int, Bag> bags = [];

    /// <summary>By the index of the equipment slot; empty slots leave gaps.</summary>
    public OrderedDictionary<int, ZuvanInventoryItem> equippedItems = [];

    public ZuvanInventoryItem? equippedAmmo;

    /// <summary>The bank's bags.</summary>
    public OrderedDictionary<int, Bag> storageItems = [];

    /// <summary>By loot slot; empty slots leave gaps.</summary>
    public OrderedDictionary<int, ZuvanInventoryItem> loot = [];

    /// <summary>The amount of each currency in the open loot.</summary>
    public OrderedDictionary<int, int> lootCurr = [];

    public OID? lootTarget;

    /// <summary>The name of the weapon set in use, one of <see cref="sets"/>.</summary>
    public string setSelected = "";

    public List<string> sets = [];
    public OrderedDictionary<string, ItemSlot> itemSlots = [];
    public OrderedDictionary<string, ItemGroupSlot> itemGroupSlots = [];

    /// <summary>While false, bag and equipment updates are held.</summary>
    public bool itemdataloaded;

    /// <summary>While false, currency updates are held.</summary>
    public bool currencydataloaded;

    /// <summary>The reach of the loot-all key, in metres.</summary>
    public float lootdistance = 5;

    /// <summary>A discarded item is dropped on the ground rather than deleted.</summary>
    public bool itemsOnGround;

    public string referralCode = "";

    /// <summary>While true, nothing can be dragged between the bags and the equipment slots.</summary>
    public bool equipCooldown;

    readonly HeldMessages itemMsgQueue = new();
    readonly HeldMessages itemEqMsgQueue = new();
    readonly HeldMessages currMsgQueue = new();

    public static Inventory? Instance => Singleton<Inventory>.Instance;

    /// <summary>The instance, for callers that cannot work without it.</summary>
    public static Inventory Required => Singleton<Inventory>.Required;

    static ZuvanPrefabManager Definitions => ZuvanPrefabManager.Required;

    public void ClientReady()
    {
        ZuvanLogger.LogDebugMessage("Inventory ClientReady");
        this.ListenForDefinitions("Item", HandleInvPrefabData);
        this.ListenForDefinitions("ItemIcon", HandleInvItemIcon);
        this.ListenForDefinitions("ItemSet", HandleInvSetPrefabData);
        this.ListenForDefinitions("CraftingRecipe", HandleCraftRecipePrefabData);
        this.ListenForDefinitions("CraftingRecipeIcon", HandleCraftingRecipeIcon);
        this.ListenForDefinitions("Currency", HandleInvCurrPrefabData);
        this.ListenForDefinitions("CurrencyIcon", HandleInvCurrIcon);
        this.ListenForDefinitions("WeaponProfile", HandleWeaponProfilePrefabData);
        this.ListenForDefinitions("ItemAudioProfile", HandleItemAudioProfilePrefabData);
    }

    public void StorageClosed() => storageOpenLoc = noStorage;

    public void HandleSlotsData(Props props) => MessageGuard.Run("HandleSlotsData  Exception:", () =>
    {
        List<MessageRow> slotRows = props.Rows("num", "*#");
        lootdistance = props.Int("lDist") / 1000f;
        itemsOnGround = props.Bool("ilog");
        ZuvanLogger.LogDebugMessage($"Got Slots list with num : {slotRows.Count}");
        foreach (MessageRow row in slotRows)
        {
            var slot = new ItemSlot { name = row.String("sN"), type = row.String("sT").Split(';') };
            itemSlots[slot.name] = slot;
        }

        ZuvanLogger.LogDebugMessage($"Got Slots Group list with num : {props.Int("gnum")}");
        foreach (MessageRow row in props.Rows("gnum", "*#"))
        {
            var group = new ItemGroupSlot { name = row.String("gs"), all = row.Bool("gsa") };
            group.slots = props.List<string>($"gs{row.Index}num", $"gs{row.Index}s").ConvertAll(name => itemSlots[name]);
            itemGroupSlots[group.name] = group;
        }

        sets = props.List<string>("s_num", "s_");
        ZuvanEventSystem.DispatchEvent(ClientEvents.SlotsUpdate);
    });

    protected override void OnStart()
    {
        if (!Singleton<Inventory>.Claim(this))
            return;
        this.ListenToServer("InvPrefabData", HandleInvPrefabData);
        this.ListenToServer("InvItemIcon", HandleInvItemIcon);
        this.ListenToServer("InvSetsPrefabData", HandleInvSetPrefabData);
        this.ListenToServer("CraftRecPrefabData", HandleCraftRecipePrefabData);
        this.ListenToServer("CraftingRecipeIcon", HandleCraftingRecipeIcon);
        this.ListenToServer("InvCurrPrefabData", HandleInvCurrPrefabData);
        this.ListenToServer("InvCurrIcon", HandleInvCurrIcon);
        this.ListenToServer("BagInventoryUpdate", HandleBagInventoryUpdate);
        this.ListenToServer("EquippedInventoryUpdate", HandleEquippedInventoryUpdate);
        this.ListenToServer("BankInventoryUpdate", HandleBankInventoryUpdate);
        this.ListenToServer("StorageInventoryUpdate", HandleBankInventoryUpdate);
        this.ListenToServer("StorageInventoryClose", HandleCloseBankInventory);
        this.ListenToServer("currencies", HandleCurrencies);
        this.ListenToServer("LootList", HandleLootList);
        this.ListenToServer("inventory_event", HandleInventoryEvent);
        this.ListenToServer("inventory_definition", HandleSlotsData);
        this.ListenToServer("item_broken", HandleItemBroken);
        this.ListenForLeavingWorld(Forget);
    }

    protected override void OnUpdate()
    {
        if (Instance != this || ClientAPI.GetPlayerObject() is not { } player)
            return;
        if (ZuvanSettings.Instance?.GetKeySettings().switchWeapon.WasPressed == true && !ClientAPI.UIHasFocus())
            AskForNextWeaponSet();
        if ((Input.WasPressed(Key.Z) || Input.WasPressed(Key.BackQuote)) && !ClientAPI.UIHasFocus())
            LootAllInReach(player.Position);
        CloseDistantLoot(player.Position);
        CloseDistantStorage(player.Position);
    }

    void Forget()
    {
        bags.Clear();
        equippedItems.Clear();
        equippedAmmo = null;
        equipCooldown = false;
        storageItems.Clear();
        StorageClosed();
        loot.Clear();
        lootCurr.Clear();
        lootTarget = null;
        foreach (Currency currency in currencies.Values)
            currency.current = 0;
        itemMsgQueue.Clear();
        itemEqMsgQueue.Clear();
        currMsgQueue.Clear();
    }

    void AskForNextWeaponSet()
    {
        if (sets.Count > 0)
            NetworkAPI.SendForPlayer("inventory.SWITCH_WEAPON", ("set", sets[(sets.IndexOf(setSelected) + 1) % sets.Count]));
    }

    void CloseDistantStorage(Vector3 playerPosition)
    {
        if (storageOpenLoc == noStorage || Vector3.Distance(playerPosition, storageOpenLoc) <= WindowReach)
            return;
        StorageClosed();
        ZuvanEventSystem.DispatchEvent(ClientEvents.CloseStorageWindow);
    }
}
