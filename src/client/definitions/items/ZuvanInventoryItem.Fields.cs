namespace Zuvan;

public sealed partial class ZuvanInventoryItem
{
    // From the definition. The six lists are the definition's own, three parallel ones for effects and for requirements.
    public int templateId = -1;
    public string itemType = "";
    public string subType = "";
    public string slot = "";
    public int quality;
    public int binding;
    public bool unique;
    public int stackLimit = 1;
    public int currencyType;
    public long cost;
    public bool sellable = true;
    public int damageValue;
    public int damageMaxValue;
    public int weaponSpeed = 2000;
    public bool repairable = true;
    public int setId;
    public int enchantId;
    public bool auctionHouse;
    public int gear_score;
    public int weaponProfile = -1;
    public string sockettype = "";
    public int weight;
    public int autoattack = -1;
    public int ammoType = -1;
    public int deathLoss;
    public bool parry;
    public List<string> itemEffectTypes = [];
    public List<string> itemEffectNames = [];
    public List<string> itemEffectValues = [];
    public List<string> itemReqTypes = [];
    public List<string> itemReqNames = [];
    public List<string> itemReqValues = [];
    public int maxDurability;

    // Of this instance.
    public OID? itemId;
    public int count = 1;
    public bool isBound;
    public int energyCost;
    public int durability;
    public int setCount;
    public int enchantLeval;
    public int reqLevel = -1;
    public string damageType = "";
    public int toolMinExp;
    public int toolMaxExp;
    public long expireTime;
    public OrderedDictionary<string, int> dynamicStats = [];
    public OrderedDictionary<string, int> resistances = [];
    public OrderedDictionary<string, int> stats = [];
    public OrderedDictionary<string, int> enchantStats = [];
    public OrderedDictionary<int, int> enchantAbilities = [];
    public OrderedDictionary<int, int> enchantEffects = [];

    /// <summary>By socket type and socket number, the template of the item in it.</summary>
    public OrderedDictionary<string, OrderedDictionary<int, int>> socketSlots = [];

    /// <summary>The same for the items' object identifiers.</summary>
    public OrderedDictionary<string, OrderedDictionary<int, long>> socketSlotsOid = [];

    /// <summary>-1 for an item that does not expire.</summary>
    public long remainingTime = -1;

    /// <summary>How many of the stack the player has put into the mail being written.</summary>
    public int usedCount;

    // Of an NFT.
    public string identifier = "";
    public string collection = "";
    public int nonce;
    public bool is_nft;
    public bool is_equipped;
    public bool is_borrowed;
    public bool is_lend;
    public bool isProcessing;
    public int crystals;
    public int sockets;
    public int bonuses;
    public int nft_slot;
    public string nft_equip_slot = "";
    public string currentRoute = "";

    /// <summary>Tokens staked in it, in their smallest unit (18 decimals).</summary>
    public BigInteger kvr_count;

    /// <summary>Tokens stored in it, in the same unit.</summary>
    public BigInteger kvr_storage;

    /// <summary>Takes the definition's values and leaves those of the instance, such as its wear and where it is worn.</summary>
    internal ZuvanInventoryItem Join(ItemPrefabData definition)
    {
        name = definition.name ?? "";
        tooltip = definition.tooltip ?? "";
        templateId = definition.templateId;
        itemType = definition.itemType;
        subType = definition.subType;
        quality = definition.quality;
        binding = definition.binding;
        unique = definition.unique;
        stackLimit = definition.stackLimit;
        currencyType = definition.currencyType;
        cost = definition.cost;
        sellable = definition.sellable;
        damageValue = definition.damageValue;
        damageMaxValue = definition.damageMaxValue;
        weaponSpeed = definition.weaponSpeed;
        repairable = definition.repairable;
        setId = definition.setId;
        enchantId = definition.enchantId;
        auctionHouse = definition.auctionHouse;
        gear_score = definition.gear_score;
        weaponProfile = definition.weaponProfile;
        sockettype = definition.sockettype;
        weight = definition.weight;
        autoattack = definition.autoattack;
        ammoType = definition.ammoType;
        deathLoss = definition.deathLoss;
        parry = definition.parry;
        itemEffectTypes = definition.itemEffectTypes;
        itemEffectNames = definition.itemEffectNames;
        itemEffectValues = definition.itemEffectValues;
        itemReqTypes = definition.itemReqTypes;
        itemReqNames = definition.itemReqNames;
        itemReqValues = definition.itemReqValues;
        maxDurability = definition.durability;
        return this;
    }
}
