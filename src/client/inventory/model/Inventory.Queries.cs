namespace Zuvan;

public sealed partial class Inventory
{
    /// <summary>The one template that can be picked up however full the bags are.</summary>
    const int AlwaysFittingTemplate = 376;

    public IEnumerable<ZuvanInventoryItem> BagItems => bags.Values.SelectMany(bag => bag.items.Values);

    /// <summary>A new item, built from the first definition of that name.</summary>
    public ZuvanInventoryItem? LoadItemPrefabData(string itemBaseName) => Definitions.LoadItem(itemBaseName);

    /// <inheritdoc cref="GetItemByTemplateID"/>
    public ZuvanInventoryItem? LoadItemPrefabData(int templateId) => GetItemByTemplateID(templateId);

    /// <summary>A new item, built from its definition.</summary>
    public ZuvanInventoryItem? GetItemByTemplateID(int templateId) => Definitions.LoadItem(templateId);

    /// <summary>A new item with a count, for showing a reward or a price.</summary>
    public ZuvanInventoryItem? NewStack(int templateId, int count)
    {
        ZuvanInventoryItem? item = GetItemByTemplateID(templateId);
        item?.count = count;
        return item;
    }

    /// <summary>A copy of the set.</summary>
    public ZuvanInventoryItemSet? LoadItemSetPrefabData(int setId) => GetItemBySetID(setId)?.Clone();

    public ZuvanInventoryItemSet? GetItemBySetID(int setId) => Cached(itemSets, setId, id => Definitions.LoadItemSet(id));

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

    public bool IsItemInStorage(ZuvanInventoryItem item) =>
        storageItems.Values.SelectMany(bag => bag.items.Values).Any(stored => Equals(stored.itemId, item.itemId));

    public Bag? GetBagData(int bagNum) => bags.GetValueOrDefault(bagNum);

    /// <summary>The first empty slot.</summary>
    public bool FindFreeInventorySlot(out int bagNum, out int slotNum) => FindSlot(bags, _ => false, out bagNum, out slotNum);

    /// <summary>The first slot with room for one more item of the template.</summary>
    public bool FindFreeInventorySlot(int templateId, out int bagNum, out int slotNum) => FindSlot(
        bags,
        item => templateId == AlwaysFittingTemplate || (item.templateId == templateId && item.count < item.stackLimit),
        out bagNum,
        out slotNum);

    public ZuvanCraftingRecipe? GetCraftingRecipe(int recipeId) =>
        Cached(craftingRecipes, recipeId, id => Definitions.LoadCraftingRecipe(id));

    /// <summary>Those of the recipes that belong to the skill.</summary>
    public List<ZuvanCraftingRecipe> GetCraftingRecipeMatch(IEnumerable<int> recipeIds, int skillId) =>
        [.. Recipes(recipeIds).Where(recipe => recipe.skillID == skillId)];

    /// <summary>The skills with a recipe that can be made at the station; at "", all of them.</summary>
    public List<int> GetCraftingRecipeMatch(IEnumerable<int> recipeIds, string station) =>
    [
        .. Recipes(recipeIds)
            .Where(recipe => station.Length == 0 || recipe.stationReq == station || recipe.stationReq is "~ none ~" or "none")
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

    /// <summary>A miss is not remembered: the definition may yet arrive.</summary>
    static T? Cached<T>(OrderedDictionary<int, T> cache, int id, Func<int, T?> load)
        where T : class
    {
        if (!cache.TryGetValue(id, out T? value) && (value = load(id)) is not null)
            cache[id] = value;
        return value;
    }

    /// <summary>The first slot that is empty, or whose item has room for more.</summary>
    static bool FindSlot(
        OrderedDictionary<int, Bag> among, Func<ZuvanInventoryItem, bool> hasRoom, out int bagNum, out int slotNum)
    {
        foreach ((int number, Bag bag) in among)
        {
            for (int slot = 0; slot < bag.numSlots; slot++)
            {
                if (bag.items.TryGetValue(slot, out ZuvanInventoryItem? item) && !hasRoom(item))
                    continue;
                bagNum = number;
                slotNum = slot;
                return true;
            }
        }

        bagNum = -1;
        slotNum = -1;
        return false;
    }

    IEnumerable<ZuvanCraftingRecipe> Recipes(IEnumerable<int> ids) => ids.Select(GetCraftingRecipe).OfType<ZuvanCraftingRecipe>();
}
