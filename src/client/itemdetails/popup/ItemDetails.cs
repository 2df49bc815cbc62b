/*
 * Fills the lines of the item popup from an item, or from a bare name and description, and keeps
 * the expiry line current while an item is shown. Lines are set through Write, which hides a line
 * and its spacer when the text is empty, and ItemText composes most of the texts. Clear has to run
 * before either Describe, because each leaves alone the lines and sockets it has nothing to say
 * about, and they would still show the previous item. Describe remembers the item and its place,
 * which OnUpdate needs to rewrite the expiry.
 */
using Zuvan;

namespace Dornwix;

/// <summary>What the item popup says: its title, and a line for each section that has a text.</summary>
public sealed class ItemDetails : Component
{
    const float ExpiryRefreshSeconds = 1;
    const int EmptySocket = -1;

    /// <summary>Prices in this currency show its coin, and all others the token.</summary>
    const int CoinCurrency = 1;

    const int CoinSprite = 11, TokenSprite = 17;

    public Label itemName = null!;
    public Label levelRequirement = null!, bonuses = null!, dynamicBonuses = null!, itemDescription = null!;
    public Label itemExpiration = null!, itemType = null!, itemWearable = null!, itemPrice = null!;
    public Label itemDurability = null!;
    public SceneObject dynamicBonusesSpacer = null!;
    public SceneObject? levelRequirementSpacer, bonusesSpacer, itemDescriptionSpacer;
    public SceneObject nftIcon = null!;
    public readonly List<ItemOptionSocket> itemSockets = [];

    /// <summary>The picture of an empty socket.</summary>
    public Sprite placeholderImage = null!;

    /// <summary>None while the lines are about an effect, an event or nothing.</summary>
    ZuvanInventoryItem? item;

    ItemOptionType type;
    float timer;

    Label[] Lines =>
    [
        levelRequirement, bonuses, dynamicBonuses, itemDescription, itemDurability, itemExpiration, itemType, itemWearable,
        itemPrice,
    ];

    /// <summary>Hides everything but the title.</summary>
    public void Clear()
    {
        // Without an item OnUpdate returns at once, so the expiry line hidden below is not written
        // again a moment later.
        item = null;
        itemName.Rich = false;
        foreach (Label line in Lines)
            Write(line, "");
        nftIcon.Active = dynamicBonusesSpacer.Active = false;
        levelRequirementSpacer?.Active = false;
        bonusesSpacer?.Active = false;
        itemDescriptionSpacer?.Active = false;
        itemSockets.ForEach(socket => socket.SetShown(false));
    }

    public void Describe(ZuvanInventoryItem shown, ItemOptionType place)
    {
        item = shown;
        type = place;
        // Has to come before the texts are composed, since ItemText.Stats reads the stats that
        // this adds.
        if (shown.stats.Count == 0)
            TakeStatsFromEffects(shown);

        nftIcon.Active = itemName.Rich = shown.is_nft;
        itemName.Text = shown.is_nft ? shown.Title() : ItemText.Title(shown);
        Write(levelRequirement, ItemText.Level(shown), levelRequirementSpacer);
        Write(itemWearable, ItemText.Races(shown));
        Write(itemType, ItemText.Kind(shown));
        Write(bonuses, ItemText.Stats(shown), bonusesSpacer);
        Write(dynamicBonuses, ItemText.BonusesAndCounters(shown), dynamicBonusesSpacer);
        Write(itemDescription, ItemText.Description(shown), itemDescriptionSpacer);
        Write(itemDurability, ItemText.Durability(shown));
        WriteExpiry(shown);
        ShowSockets(shown);
    }

    public void Describe(string name, string? description)
    {
        itemName.Text = name.Translate();
        Write(itemDescription, description?.Translate() ?? "", itemDescriptionSpacer);
    }

    /// <summary>
    /// The sprite follows the currency that comes out of the conversion, not the one passed in.
    /// </summary>
    public void WritePrice(int currency, long amount)
    {
        (int baseCurrency, long price) = Sums.InBase(currency, amount);
        UpdatePrice(price, baseCurrency == CoinCurrency ? CoinSprite : TokenSprite);
    }

    public void UpdatePrice(long cost, int sprite = CoinSprite) =>
        Write(itemPrice, $"{"Price".Translate()}: {cost:n0} <sprite={sprite}>");

    protected override void OnUpdate()
    {
        // The null test comes first, so time adds up only while an item is shown.
        if (item is null || (timer += Clock.Delta) < ExpiryRefreshSeconds)
            return;
        timer = 0;
        WriteExpiry(item);
    }

    /// <summary>A line and its spacer show while there is a text.</summary>
    static void Write(Label line, string text, SceneObject? spacer = null)
    {
        line.Text = text;
        line.Owner.Active = text.Length > 0;
        spacer?.Active = text.Length > 0;
    }

    /// <summary>An item that is built from its definition alone has its stats only among its effects.</summary>
    static void TakeStatsFromEffects(ZuvanInventoryItem item)
    {
        foreach (int i in item.GetEffectPositionsOfTypes("Stat"))
        {
            // An effect whose value is not a whole number is skipped, and of two with the same
            // name the first counts. The stats go into the item itself, so once one has been added
            // a later Describe does not come here again.
            if (int.TryParse(item.itemEffectValues[i], out int value))
                item.stats.TryAdd(item.itemEffectNames[i], value);
        }
    }

    /// <summary>
    /// A positive remainingTime is shown as it stands, except in a preview or on the character,
    /// where expireTime in Unix seconds is compared with the clock: 90 seconds ahead is formatted
    /// as 90, and a moment that has come gives "Expired". With neither time the line is left as it
    /// was.
    /// </summary>
    void WriteExpiry(ZuvanInventoryItem shown)
    {
        long left;
        if (shown.remainingTime > 0 && type is not (ItemOptionType.Preview or ItemOptionType.Character))
            left = shown.remainingTime;
        else if (shown.expireTime > 0)
            left = shown.expireTime - Clock.Wall.ToUnixTimeSeconds();
        else
            return;
        Write(itemExpiration, left > 0 ? ((float)left).FormatTimer() : "Expired");
    }

    void ShowSockets(ZuvanInventoryItem shown)
    {
        bool isJewel = ItemText.IsJewellery(shown);
        if (shown.socketSlots.Count == 0 || !(isJewel || shown.itemType is "Weapon" or "Armor"))
            return;
        // Only the first entry of socketSlots is shown. Its count limits how many widgets are
        // used, and stones beyond the last widget are not shown.
        OrderedDictionary<int, int> stones = shown.socketSlots.GetAt(0).Value;
        foreach ((int number, ItemOptionSocket widget) in itemSockets.Take(stones.Count).Index())
        {
            // A number missing from the map counts as empty, and so does a template the inventory
            // does not know. A jewel then shows the placeholder, while a weapon or armor leaves
            // the widget hidden.
            int template = stones.GetValueOrDefault(number, EmptySocket);
            if (template != EmptySocket && Inventory.Required.GetItemByTemplateID(template) is { } stone)
            {
                string bonus = isJewel ? ItemText.JewelBonus(shown, number) : stone.tooltip.Translate();
                widget.Show(stone.Icon, stone.name.Translate(), bonus);
            }
            else if (isJewel)
            {
                widget.Show(placeholderImage, "Empty".Translate(), "");
            }
        }
    }
}
