/*
 * Supplies the values that ZuvanInventoryItem.Join copies into an item, along with some that stay
 * here, such as the audio profile.
 */
namespace Zuvan;

/// <summary>An item template. Its effects and its requirements are three parallel lists each.</summary>
public sealed class ItemPrefabData : IconRecord
{
    public int templateId = -1;
    public string? name;
    public string? tooltip;
    public string itemType = "";
    public string subType = "";
    /// <summary>
    /// Join does not copy this, since an item's own slot tells where it is worn.
    /// </summary>
    public string slot = "";
    public int quality;
    public int currencyType;
    public long cost;
    public int binding;
    public bool sellable = true;
    public int damageValue;
    public int damageMaxValue;
    public int setId;
    public int enchantId;
    public int weaponSpeed = 2000;
    public int stackLimit = 1;
    public bool auctionHouse;
    public bool unique;
    public int gear_score;
    public int weaponProfile = -1;
    public string sockettype = "";
    /// <summary>
    /// Becomes the item's maxDurability, so it is the upper limit and not the current wear.
    /// </summary>
    public int durability;
    public int weight;
    public int autoattack = -1;
    public int ammoType = -1;
    public int deathLoss;
    public bool parry;
    public bool repairable = true;
    public string groundPrefab = "";
    /// <summary>
    /// PlaySound looks up values above 0 only, so both -1 and 0 leave the item silent.
    /// </summary>
    public int audioProfile = -1;
    /// <summary>
    /// Join passes on these lists themselves, so adding an effect to an item changes the template.
    /// </summary>
    public List<string> itemEffectTypes = [];
    public List<string> itemEffectNames = [];
    public List<string> itemEffectValues = [];
    public List<string> itemReqTypes = [];
    public List<string> itemReqNames = [];
    public List<string> itemReqValues = [];
    public long date;
}
