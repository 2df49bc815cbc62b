/*
 * Holds the client's picture of the player's bags, equipment, slot layout and weapon sets, and
 * connects server messages to the handlers that fill it. OnStart claims the singleton and
 * registers for the messages, while ClientReady registers for the definition kinds. Handlers write
 * their tables first and dispatch client events afterwards, so that a window reading again finds
 * the new state. OnUpdate turns key presses into requests and lets Looting and Bank close what the
 * player has walked away from. Forget empties the player's own tables, together with Money, Bank
 * and Looting, when the world is left.
 */
namespace Zuvan;

/// <summary>
/// What the player owns and what lies open before them. Only the server changes it, with whole snapshots: windows read the
/// tables again on each client event, and ask for changes through the requests.
/// </summary>
public sealed partial class Inventory : Component
{
    /// <summary>The template of item icons, for a window that finds none in the settings.</summary>
    public UGUIZuvanActivatable uguiZuvanItemPrefab = null!;

    public int mainCurrencyGroup = 80;

    /// <summary>The group of the game token.</summary>
    public int secondCurrencyGroup = 538;

    public OrderedDictionary<int, Bag> bags = [];

    /// <summary>By the index of the equipment slot; empty slots leave gaps.</summary>
    public OrderedDictionary<int, ZuvanInventoryItem> equippedItems = [];

    public ZuvanInventoryItem? equippedAmmo;

    /// <summary>The name of the weapon set in use, one of <see cref="sets"/>.</summary>
    public string setSelected = "";

    /// <summary>
    /// Replaced as a whole by HandleSlotsData. The order matters, since AskForNextWeaponSet steps
    /// through it.
    /// </summary>
    public List<string> sets = [];
    /// <summary>
    /// Keyed by slot name. Forget leaves this table alone, as it describes the layout and not what
    /// the player owns.
    /// </summary>
    public OrderedDictionary<string, ItemSlot> itemSlots = [];
    /// <summary>
    /// Keyed by group name. The groups hold the same ItemSlot objects as the slot table, not
    /// copies.
    /// </summary>
    public OrderedDictionary<string, ItemGroupSlot> itemGroupSlots = [];

    /// <summary>While false, bag and equipment updates are held.</summary>
    public bool itemdataloaded;

    /// <summary>A discarded item is dropped on the ground rather than deleted.</summary>
    public bool itemsOnGround;

    public string referralCode = "";

    /// <summary>While true, nothing can be dragged between the bags and the equipment slots.</summary>
    public bool equipCooldown;

    public static Inventory? Instance => Singleton<Inventory>.Instance;

    /// <summary>The instance, for callers that cannot work without it.</summary>
    public static Inventory Required => Singleton<Inventory>.Required;

    public ItemDefinitions Definitions { get; } = new();

    public PlayerMoney Money { get; } = new();

    public BankStorage Bank { get; } = new();

    public Looting Looting { get; } = new();

    static ZuvanPrefabManager Cache => ZuvanPrefabManager.Required;

    /// <summary>
    /// Items, sets, recipes, currencies and their icons go to the same handlers that OnStart
    /// registers under message names, so a change to one of those handlers affects both routes.
    /// Weapon and audio profiles have no counterpart in OnStart.
    /// </summary>
    public void ClientReady()
    {
        ZuvanLogger.LogDebugMessage("Inventory ClientReady");
        this.ListenForDefinitions("Item", HandleInvPrefabData);
        this.ListenForDefinitions("ItemIcon", HandleInvItemIcon);
        this.ListenForDefinitions("ItemSet", Definitions.HandleInvSetPrefabData);
        this.ListenForDefinitions("CraftingRecipe", Definitions.HandleCraftRecipePrefabData);
        this.ListenForDefinitions("CraftingRecipeIcon", Definitions.HandleCraftingRecipeIcon);
        this.ListenForDefinitions("Currency", Money.HandleInvCurrPrefabData);
        this.ListenForDefinitions("CurrencyIcon", Money.HandleInvCurrIcon);
        this.ListenForDefinitions("WeaponProfile", Definitions.HandleWeaponProfilePrefabData);
        this.ListenForDefinitions("ItemAudioProfile", Definitions.HandleItemAudioProfilePrefabData);
    }

    public void HandleInvItemIcon(Props props) => MessageGuard.Run("", () =>
    {
        ZuvanLogger.LogDebugMessage($"HandleInvItemIcon {Clock.Now}");
        props.ApplyIcons(Cache.SaveItemsIcon);
        ZuvanEventSystem.DispatchEvent(ClientEvents.InventoryUpdate);
        ZuvanEventSystem.DispatchEvent(ClientEvents.QuestLogUpdate);
        ZuvanEventSystem.DispatchEvent(ClientEvents.ItemIconUpdate);
        // Icons matter to the loot window only while it has items; loot made up of currencies
        // alone sends no event here.
        if (Looting.loot.Count > 0)
            ZuvanEventSystem.DispatchEvent(ClientEvents.LootUpdate);
        ZuvanLogger.LogDebugMessage("HandleInvItemIcon End");
    });

    public void HandleInventoryEvent(Props props) => MessageGuard.Run("HandleInventoryEvent  Exception:", () =>
    {
        ZuvanLogger.LogDebugMessage("HandleInventoryEvent");
        ZuvanEventSystem.DispatchEvent(
            ClientEvents.InventoryEvent, props.String("event"), $"{props.Int("itemID")}", $"{props.Int("count")}",
            props.String("data"));
    });

    /// <summary>
    /// The message names a template, not a single item. When the lookup finds nothing, no sound is
    /// played.
    /// </summary>
    public void HandleItemBroken(Props props) => GetItemByTemplateID(props.Int("item"))?.PlaySound(sounds => sounds.broke);

    /// <summary>
    /// Slots are read before groups, because groups refer to them by name. An exception on the way
    /// skips everything after it, the closing SlotsUpdate included, but what was already stored
    /// stays.
    /// </summary>
    public void HandleSlotsData(Props props) => MessageGuard.Run("HandleSlotsData  Exception:", () =>
    {
        List<MessageRow> slotRows = props.Rows("num", "*#");
        // The distance travels in thousandths of a metre: 7500 becomes 7.5. The float divisor
        // keeps the fraction, which integer division would drop.
        Looting.lootdistance = props.Int("lDist") / 1000f;
        itemsOnGround = props.Bool("ilog");
        ZuvanLogger.LogDebugMessage($"Got Slots list with num : {slotRows.Count}");
        foreach (MessageRow row in slotRows)
        {
            // One slot can accept several types: "a;b" gives two entries. Text without a semicolon
            // gives a single entry.
            var slot = new ItemSlot { name = row.String("sN"), type = row.String("sT").Split(';') };
            itemSlots[slot.name] = slot;
        }

        ZuvanLogger.LogDebugMessage($"Got Slots Group list with num : {props.Int("gnum")}");
        foreach (MessageRow row in props.Rows("gnum", "*#"))
        {
            var group = new ItemGroupSlot { name = row.String("gs"), all = row.Bool("gsa") };
            // The keys carry the group's index, so group 2 reads its count from "gs2num" and its
            // names under "gs2s". The indexer throws on a name that is missing from the slot
            // table.
            group.slots = props.List<string>($"gs{row.Index}num", $"gs{row.Index}s").ConvertAll(name => itemSlots[name]);
            itemGroupSlots[group.name] = group;
        }

        sets = props.List<string>("s_num", "s_");
        ZuvanEventSystem.DispatchEvent(ClientEvents.SlotsUpdate);
    });

    protected override void OnStart()
    {
        // A component that fails to claim the singleton registers nothing, and OnUpdate turns it
        // away as well, so messages are not handled twice.
        if (!Singleton<Inventory>.Claim(this))
            return;
        this.ListenToServer("InvPrefabData", HandleInvPrefabData);
        this.ListenToServer("InvItemIcon", HandleInvItemIcon);
        this.ListenToServer("InvSetsPrefabData", Definitions.HandleInvSetPrefabData);
        this.ListenToServer("CraftRecPrefabData", Definitions.HandleCraftRecipePrefabData);
        this.ListenToServer("CraftingRecipeIcon", Definitions.HandleCraftingRecipeIcon);
        this.ListenToServer("InvCurrPrefabData", Money.HandleInvCurrPrefabData);
        this.ListenToServer("InvCurrIcon", Money.HandleInvCurrIcon);
        this.ListenToServer("BagInventoryUpdate", HandleBagInventoryUpdate);
        this.ListenToServer("EquippedInventoryUpdate", HandleEquippedInventoryUpdate);
        this.ListenToServer("BankInventoryUpdate", Bank.HandleBankInventoryUpdate);
        // Storage and bank snapshots share one handler, so a change to it affects both.
        this.ListenToServer("StorageInventoryUpdate", Bank.HandleBankInventoryUpdate);
        this.ListenToServer("StorageInventoryClose", Bank.HandleCloseBankInventory);
        this.ListenToServer("currencies", Money.HandleCurrencies);
        this.ListenToServer("LootList", Looting.HandleLootList);
        this.ListenToServer("inventory_event", HandleInventoryEvent);
        this.ListenToServer("inventory_definition", HandleSlotsData);
        this.ListenToServer("item_broken", HandleItemBroken);
        this.ListenForLeavingWorld(Forget);
    }

    protected override void OnUpdate()
    {
        // Without a player object nothing below runs: an owed update waits, and there is no
        // position to measure distances from.
        if (Instance != this || ClientAPI.GetPlayerObject() is not { } player)
            return;
        SendOwedUpdate();
        // With no settings instance the comparison is null == true, which is false, so the key
        // does nothing. The focus check keeps typing in a window from switching weapons.
        if (ZuvanSettings.Instance?.GetKeySettings().switchWeapon.WasPressed == true && !ClientAPI.UIHasFocus())
            AskForNextWeaponSet();
        if ((Input.WasPressed(Key.Z) || Input.WasPressed(Key.BackQuote)) && !ClientAPI.UIHasFocus())
            Looting.LootAllInReach(player.Position);
        Looting.CloseIfLeft(player.Position);
        Bank.CloseIfLeft(player.Position);
    }

    /// <summary>
    /// Slot layout, weapon sets and definitions are kept. The two message queues go with the
    /// tables, so that updates held for the old world are not left behind.
    /// </summary>
    void Forget()
    {
        bags.Clear();
        equippedItems.Clear();
        equippedAmmo = null;
        equipCooldown = false;
        itemMsgQueue.Clear();
        itemEqMsgQueue.Clear();
        Money.Forget();
        Bank.Forget();
        Looting.Forget();
    }

    void AskForNextWeaponSet()
    {
        // The remainder wraps round: with three sets and the last in use, (2 + 1) % 3 gives 0, the
        // first. A selected name that is not in the list has index -1 and also leads to the first.
        // The count check comes first because a remainder by zero throws. The selection itself is
        // not changed here, only asked for.
        if (sets.Count > 0 && SpentPress.IsFirst(sets))
            NetworkAPI.SendForPlayer("inventory.SWITCH_WEAPON", ("set", sets[(sets.IndexOf(setSelected) + 1) % sets.Count]));
    }
}
