namespace Zuvan;

public sealed partial class Inventory
{
    /// <summary>The one template that can be picked up however full the bags are.</summary>
    const int AlwaysFittingTemplate = 376;

    public IEnumerable<ZuvanInventoryItem> BagItems => bags.Items;

    /// <summary>What the player wears, then what the bags hold.</summary>
    public IEnumerable<ZuvanInventoryItem> Owned => equippedItems.Values.Concat(BagItems);

    /// <summary>The item as it is by now, since every update makes new ones; itself if the player no longer has it.</summary>
    public ZuvanInventoryItem AsItStands(ZuvanInventoryItem item) =>
        Owned.FirstOrDefault(owned => item.itemId?.Equals(owned.itemId) == true) ?? item;

    /// <summary>A new item, built from the first definition of that name.</summary>
    public ZuvanInventoryItem? LoadItemPrefabData(string itemBaseName) => Cache.LoadItem(itemBaseName);

    /// <inheritdoc cref="GetItemByTemplateID"/>
    public ZuvanInventoryItem? LoadItemPrefabData(int templateId) => GetItemByTemplateID(templateId);

    /// <summary>A new item, built from its definition.</summary>
    public ZuvanInventoryItem? GetItemByTemplateID(int templateId) => Cache.LoadItem(templateId);

    /// <summary>A new item with a count, for showing a reward or a price.</summary>
    public ZuvanInventoryItem? NewStack(int templateId, int count)
    {
        ZuvanInventoryItem? item = GetItemByTemplateID(templateId);
        item?.count = count;
        return item;
    }

    /// <summary>A copy of the set.</summary>
    public ZuvanInventoryItemSet? LoadItemSetPrefabData(int setId) => Definitions.GetItemBySetID(setId)?.Clone();

    /// <summary>False without any such item, even when none is needed.</summary>
    public bool DoesPlayerHaveSufficientItems(int templateId, int count) =>
        GetInventoryItem(templateId) is not null && GetCountOfItem(templateId) >= count;

    public ZuvanInventoryItem? GetInventoryItem(int templateId) => BagItems.FirstOrDefault(item => item.templateId == templateId);

    public ZuvanInventoryItem? GetInventoryItem(OID? itemOid) => BagItems.FirstOrDefault(item => Equals(item.itemId, itemOid));

    public ZuvanInventoryItem? GetInventoryItemOrEquip(int templateId) =>
        equippedItems.Values.FirstOrDefault(item => item.templateId == templateId) ?? GetInventoryItem(templateId);

    /// <summary>(-1, -1) when the item is not in the bags.</summary>
    public (int BagNum, int SlotNum) GetInventorySlotByOID(OID? itemOid)
    {
        foreach ((int bagNum, Bag bag) in bags)
        {
            foreach ((int slotNum, ZuvanInventoryItem item) in bag.items)
            {
                if (Equals(item.itemId, itemOid))
                    return (bagNum, slotNum);
            }
        }

        return (-1, -1);
    }

    public int GetCountOfItem(int templateId) => BagItems.Where(item => item.templateId == templateId).Sum(item => item.count);

    /// <summary>An equipped stack counts as one.</summary>
    public int GetCountOfItemAdnEquip(int templateId) =>
        GetCountOfItem(templateId) + equippedItems.Values.Count(item => item.templateId == templateId);

    public bool IsItemInInventory(ZuvanInventoryItem item) => GetInventoryItem(item.itemId) is not null;

    public Bag? GetBagData(int bagNum) => bags.GetValueOrDefault(bagNum);

    /// <summary>The first empty slot.</summary>
    public bool FindFreeInventorySlot(out int bagNum, out int slotNum) => bags.FindSlot(out bagNum, out slotNum);

    /// <summary>The first slot with room for one more item of the template.</summary>
    public bool FindFreeInventorySlot(int templateId, out int bagNum, out int slotNum) => bags.FindSlot(
        out bagNum,
        out slotNum,
        hasRoom: item => templateId == AlwaysFittingTemplate || (item.templateId == templateId && item.count < item.stackLimit));

    /// <summary>Those of the recipes that belong to the skill.</summary>
    public List<ZuvanCraftingRecipe> GetCraftingRecipeMatch(IEnumerable<int> recipeIds, int skillId) =>
        [.. Definitions.Recipes(recipeIds).Where(recipe => recipe.skillID == skillId)];

    /// <summary>The skills with a recipe that can be made at the station; at "", all of them.</summary>
    public List<int> GetCraftingRecipeMatch(IEnumerable<int> recipeIds, string station) =>
    [
        .. Definitions.Recipes(recipeIds)
            .Where(recipe => station.Length == 0 || recipe.stationReq == station
                || recipe.stationReq is "~ none ~" or "none" or KnownRecipes.AnyStation)
            .Select(recipe => recipe.skillID)
            .Distinct(),
    ];

    /// <summary>How many unbound, sellable items of each template the bags hold.</summary>
    public OrderedDictionary<int, int> GetItemGruped()
    {
        OrderedDictionary<int, int> counts = [];
        foreach (Bag bag in bags.Values)
        {
            for (int slot = 0; slot < bag.numSlots; slot++)
            {
                if (bag.items.GetValueOrDefault(slot) is { isBound: false, sellable: true } item)
                    counts[item.templateId] = counts.GetValueOrDefault(item.templateId) + item.count;
            }
        }

        return counts;
    }

    public List<string> GetWeaponSlots() =>
        [.. itemSlots.Values.Where(slot => slot.type.Contains("Weapon")).Select(slot => slot.name)];

    /// <summary>
    /// The displays on the template at a path such as "Assets/Resources/Equipment/Sword.prefab"; none without one.
    /// </summary>
    public static List<EquipmentDisplay>? LoadEquipmentDisplay(string path) =>
        Resources.Load<SceneObject>(TemplateName.KeyOf(path))?.GetAll<EquipmentDisplay>();
}
