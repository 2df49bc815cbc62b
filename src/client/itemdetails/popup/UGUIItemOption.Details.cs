/*
 * Writes the popup's texts, sockets and expiry. Reset blanks everything first; then FillForItem or
 * FillForEffect writes what applies, and whatever they leave out stays hidden. Both fills read the
 * type that Reset has set, so the order matters. Once an item is shown, TickExpiry keeps its
 * remaining time current.
 */
using Zuvan;

namespace Dornwix;

// What the popup says.
public sealed partial class UGUIItemOption
{
    const float ExpiryRefreshSeconds = 1;
    const int EmptySocket = -1;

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

    /// <summary>The last fill was for <see cref="item"/>, rather than for an effect, an event or nothing.</summary>
    bool showsItem;

    /// <summary>
    /// Seconds since the last tick of the expiry line. A fill does not restart it, so the first
    /// refresh after one may come early.
    /// </summary>
    float timer;

    /// <summary>
    /// Reset blanks each of these. A new label belongs here, or it keeps the text of the item
    /// before.
    /// </summary>
    Label[] Lines =>
    [
        levelRequirement, bonuses, dynamicBonuses, itemDescription, itemDurability, itemExpiration, itemType, itemWearable,
        itemPrice,
    ];

    /// <summary>
    /// The n0 format groups digits and drops decimals: 1234567 reads 1,234,567 in an English
    /// culture.
    /// </summary>
    public void UpdatePrice(long cost, int sprite = CoinSprite) =>
        Write(itemPrice, $"{"Price".Translate()}: {cost:n0} <sprite={sprite}>");

    /// <summary>A line and its spacer show while there is a text.</summary>
    static void Write(Label? line, string text, SceneObject? spacer = null)
    {
        line?.Text = text;
        line?.Owner.Active = text.Length > 0;
        spacer?.Active = text.Length > 0;
    }

    /// <summary>An item that is built from its definition alone has its stats only among its effects.</summary>
    static void TakeStatsFromEffects(ZuvanInventoryItem item)
    {
        foreach (int i in item.GetEffectPositionsOfTypes("Stat"))
        {
            // TryAdd keeps the first value of a name: effects of 5 and 3 on one stat give 5, not
            // 8. Values that are no whole number are skipped.
            if (int.TryParse(item.itemEffectValues[i], out int value))
                item.stats.TryAdd(item.itemEffectNames[i], value);
        }
    }

    void Reset(ItemOptionType newType)
    {
        type = newType;
        effect = null;
        showsItem = false;
        waitForUpdate = false;
        maxedBonuses = 0;
        // The old icon must be deselected here, before FillForItem replaces it and it is out of
        // reach.
        Icon?.Selected(false);
        itemName.Rich = false;
        foreach (Label line in Lines)
            Write(line, "");

        foreach (SceneObject? part in Buttons.Concat(NftParts).Concat(
            [nftIcon, splitPanel, levelRequirementSpacer, bonusesSpacer, dynamicBonusesSpacer, itemDescriptionSpacer]))
        {
            part?.Active = false;
        }

        itemSockets.ForEach(socket => socket.SetShown(false));
    }

    void FillForItem(ZuvanInventoryItem shown, UGUIZuvanActivatable? icon)
    {
        // Worked out before item is overwritten, as it compares the old item with the new. A count
        // of 3 survives if the same stack now holds 4, but not if it holds 3.
        bool keepsCount = item is not null && Equals(item.itemId, shown.itemId) && count < shown.count;
        item = shown;
        showsItem = true;
        zuvanActivatable = icon ?? zuvanActivatable;
        icon?.Selected(true);
        // Has to come before the texts, since ItemText.Stats is given the same item.
        if (shown.stats.Count == 0)
            TakeStatsFromEffects(shown);

        nftIcon.Active = shown.is_nft;
        itemName.Text = ItemText.Title(shown);
        Write(levelRequirement, ItemText.Level(shown), levelRequirementSpacer);
        Write(itemWearable, ItemText.Races(shown));
        Write(itemType, ItemText.Kind(shown));
        Write(bonuses, ItemText.Stats(shown), bonusesSpacer);
        Write(dynamicBonuses, ItemText.Bonuses(shown), dynamicBonusesSpacer);
        Write(itemDescription, ItemText.Description(shown), itemDescriptionSpacer);
        Write(itemDurability, ItemText.Durability(shown));
        // ChangeBonus compares this with WeightWorthKeeping to decide whether to ask first.
        maxedBonuses = ItemText.MaxedWeight(shown);
        WriteExpiry(shown);
        ShowSockets(shown);
        if (shown.is_nft)
            FillForNft(shown);
        else
            OfferActions(shown, keepsCount);
    }

    /// <summary>
    /// If type and source do not match, nothing is written. The field item keeps the earlier item,
    /// which is why showsItem exists.
    /// </summary>
    void FillForEffect(object? source)
    {
        if (type == ItemOptionType.Affect && source is UGUIEffect { effect: { } affect } icon)
        {
            effect = icon;
            Describe(affect.name, affect.tooltip);
            removeEffectButton.Active = affect.isBuff;
        }
        else if (type == ItemOptionType.Event && source is GlobalEvent running)
        {
            Describe(running.name, running.description);
        }
    }

    void Describe(string name, string? description)
    {
        itemName.Text = name.Translate();
        Write(itemDescription, description?.Translate() ?? "", itemDescriptionSpacer);
    }

    void TickExpiry()
    {
        // The time is added only while an item is shown, because the first test cuts the second
        // short. It also makes sure that item is not null below.
        if (!showsItem || (timer += Clock.Delta) < ExpiryRefreshSeconds)
            return;
        timer = 0;
        WriteExpiry(item!);
    }

    /// <summary>
    /// A remaining time is shown as it stands, except in a preview or on the character; otherwise
    /// the end, in Unix seconds, is held against the clock. An end at 1,000 seen at 940 leaves 60,
    /// and 0 or less reads as expired. With neither, the line stays blank from Reset.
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
        // Only jewellery, weapons and armor show sockets. The count check also keeps GetAt(0) from
        // failing on an empty list.
        if (shown.socketSlots.Count == 0 || !(isJewel || shown.itemType is "Weapon" or "Armor"))
            return;
        OrderedDictionary<int, int> stones = shown.socketSlots.GetAt(0).Value;
        // The widget's index is also the socket's key. Take stops at the shorter of the two: 3
        // sockets with 2 widgets show 2.
        foreach ((int number, ItemOptionSocket widget) in itemSockets.Take(stones.Count).Index())
        {
            int template = stones.GetValueOrDefault(number, EmptySocket);
            if (template != EmptySocket && Inventory.Required.GetItemByTemplateID(template) is { } stone)
            {
                // A jewel's bonus is looked up on the item by socket number, while other gear
                // shows the stone's own tooltip.
                string bonus = isJewel ? ItemText.JewelBonus(shown, number) : stone.tooltip.Translate();
                widget.Show(stone.Icon, stone.name.Translate(), bonus);
            }
            else if (isJewel)
            {
                // Other gear leaves its empty sockets hidden, as Reset left them.
                widget.Show(placeholderImage, "Empty".Translate(), "");
            }
        }
    }
}
