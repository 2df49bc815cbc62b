/*
 * Turns stored definitions into the objects that the game's features work with. Lookups by
 * identifier go through Build, which gives null for an unknown one, and most whole lists go
 * through BuildAll, which first asks for the kind's icons. Some overloads take an object from the
 * caller and join it with its definition instead of making one. The definitions come from
 * prefabsdatadata, which these methods only read.
 */
namespace Zuvan;

// Every call makes new objects. The feature managers keep those that they need.
public sealed partial class ZuvanPrefabManager
{
    /// <summary>
    /// The new item starts with the definition's durability and slot, which Unworn sets.
    /// </summary>
    public ZuvanInventoryItem? LoadItem(int id) => Build(prefabsdatadata.items, id, "item", item => Unworn(new(), item));

    public ZuvanInventoryItem? LoadItem(string name) => LoadItem(name, new ZuvanInventoryItem());

    /// <summary>Joins the item with the first definition of that name.</summary>
    public ZuvanInventoryItem? LoadItem(string name, ZuvanInventoryItem item)
    {
        // This walks the items in their stored order and compares names exactly, including case.
        // If two share a name, the earlier one is used.
        foreach (ItemPrefabData definition in prefabsdatadata.items.Values)
        {
            // The check stands outside the call so that no string is built for each item when
            // debug logging is off.
            if (ZuvanLogger.isLogDebug)
                ZuvanLogger.LogDebugMessage($"LoadItem by name {name} prefName={definition.name}");
            if (definition.name == name)
                return Unworn(item, definition);
        }

        // An unknown name leaves the passed item untouched and logs no error, unlike a lookup by
        // identifier.
        return null;
    }

    /// <summary>Refills the item from its definition. It keeps its wear and its place.</summary>
    public ZuvanInventoryItem? LoadItem(ZuvanInventoryItem? item)
    {
        ZuvanLogger.LogDebugMessage($"LoadItem  {item}");
        // Joins directly instead of through Unworn, which would reset durability and slot. Without
        // an item or a definition the result is null.
        return item is not null && GetItemTemplateByID(item.templateId) is { } definition ? item.Join(definition) : null;
    }

    public ZuvanInventoryItemSet? LoadItemSet(int id) =>
        Build(prefabsdatadata.itemSets, id, "item set", ZuvanInventoryItemSet.From);

    /// <summary>
    /// Converts the sets directly, without the icon request that BuildAll makes first.
    /// </summary>
    public List<ZuvanInventoryItemSet> LoadAllItemSet() =>
        [.. prefabsdatadata.itemSets.Values.Select(ZuvanInventoryItemSet.From)];

    public ZuvanCraftingRecipe? LoadCraftingRecipe(int id) =>
        Build(prefabsdatadata.craftRecipes, id, "CraftingRecipe", ZuvanCraftingRecipe.From);

    public List<ZuvanCraftingRecipe> LoadAllCraftingRecipe() =>
        BuildAll(prefabsdatadata.craftRecipes, icons.craftRecipesIconGet, ZuvanCraftingRecipe.From);

    public ZuvanBuildObjectTemplate? LoadBuildObject(int id) =>
        Build(prefabsdatadata.buildObjects, id, "BuildObject", ZuvanBuildObjectTemplate.From);

    public List<ZuvanBuildObjectTemplate> LoadAllBuildObject() =>
        BuildAll(prefabsdatadata.buildObjects, icons.buildObjectsIconGet, ZuvanBuildObjectTemplate.From);

    public Currency? LoadCurrency(int id) => Build(prefabsdatadata.currencies, id, "Currency", Currency.From);

    public List<Currency> LoadAllCurrency() => BuildAll(prefabsdatadata.currencies, icons.currencyIconGet, Currency.From);

    public ZuvanEffect? LoadEffect(int id) => Build(prefabsdatadata.effects, id, "effect", ZuvanEffect.From);

    public ZuvanAbility? LoadAbility(int id) => Build(prefabsdatadata.abilities, id, "ability", NewAbility);

    /// <summary>Refills the ability from its definition.</summary>
    public ZuvanAbility? LoadAbility(ZuvanAbility? ability) =>
        ability is not null && GetAbilityPrefab(ability.id) is { } definition ? ability.Join(definition) : null;

    /// <summary>
    /// Asks for the icons of all abilities as a side effect, which LoadAbility does not do.
    /// </summary>
    public List<ZuvanAbility> LoadAllAbilities() => BuildAll(prefabsdatadata.abilities, icons.abilityIconGet, NewAbility);

    public Skill? LoadSkill(int id) => Build(prefabsdatadata.skills, id, "skill", Skill.From);

    public List<Skill> LoadAllSkill() => BuildAll(prefabsdatadata.skills, icons.skillIconGet, Skill.From);

    static ZuvanAbility NewAbility(AbilityPrefabData definition) => new ZuvanAbility().Join(definition);

    /// <summary>
    /// Changes the item it is given and returns what Join gives back, so callers should go on with
    /// the result.
    /// </summary>
    static ZuvanInventoryItem Unworn(ZuvanInventoryItem item, ItemPrefabData definition)
    {
        item.durability = definition.durability;
        item.slot = definition.slot;
        return item.Join(definition);
    }

    /// <summary>Identifiers of 0 and below stand for nothing, and are no error.</summary>
    static TBuilt? Build<T, TBuilt>(OrderedDictionary<int, T> map, int id, string kind, Func<T, TBuilt> build)
        where TBuilt : class
    {
        // The lookup comes first, so a stored record is built whatever its identifier. When
        // nothing is found, 7 logs an error and 0 does not, and both give null.
        if (map.TryGetValue(id, out T? definition))
            return build(definition);
        if (id > 0)
            ZuvanLogger.LogError($"Storage doesn't contain {kind} definition id={id}");
        return null;
    }

    static List<TBuilt> BuildAll<T, TBuilt>(OrderedDictionary<int, T> map, KindIcons<T> kindIcons, Func<T, TBuilt> build)
        where T : IconRecord
    {
        // The objects are built right after the request, without waiting here for its answer.
        // Callers may therefore get objects whose icons are still to come.
        kindIcons.AskForAll();
        // A new list in the map's order. Later changes to the map do not add to it or remove from
        // it.
        return [.. map.Values.Select(build)];
    }
}
