namespace Zuvan;

/// <summary>
/// Takes the definitions of items and of what goes with them into the cache, and keeps the sets and recipes built from them. A
/// kind may come in several answers, and only the last, which says that the kind is complete, changes anything else.
/// </summary>
public sealed class ItemDefinitions
{
    public readonly OrderedDictionary<int, ZuvanInventoryItemSet> itemSets = [];
    public readonly OrderedDictionary<int, ZuvanCraftingRecipe> craftingRecipes = [];

    /// <summary>The identifier in the row that is being read, for an error to name.</summary>
    int rowId;

    static ZuvanPrefabManager Cache => ZuvanPrefabManager.Required;

    public ZuvanInventoryItemSet? GetItemBySetID(int setId) => itemSets.GetOrLoad(setId, id => Cache.LoadItemSet(id));

    public ZuvanCraftingRecipe? GetCraftingRecipe(int recipeId) =>
        craftingRecipes.GetOrLoad(recipeId, id => Cache.LoadCraftingRecipe(id));

    /// <summary>Identifiers without a recipe are left out.</summary>
    public IEnumerable<ZuvanCraftingRecipe> Recipes(IEnumerable<int> ids) =>
        ids.Select(GetCraftingRecipe).OfType<ZuvanCraftingRecipe>();

    /// <param name="whenComplete">Runs before the windows hear of the new items.</param>
    public void ReadItems(Props props, Action whenComplete) => NamingRows("HandleInvPrefabData", "item", () =>
    {
        void Save(MessageRow row) => Cache.SaveItem(ItemDefinitionRows.ReadItem(Noted(row)));
        if (!props.CompletesKind("items", Save, Cache.DeleteItem, Cache.LoadItemPrefabData))
            return;
        whenComplete();
        ZuvanEventSystem.DispatchEvent(ClientEvents.ItemReload);
        Cache.CountCompleted("All data received. Running Queued Item update message.");
    });

    public void HandleInvSetPrefabData(Props props) => MessageGuard.Run("Exception loading itemset  prefab data ", () =>
    {
        void Save(MessageRow row) => Cache.SaveItemSet(ItemDefinitionRows.ReadItemSet(row));
        if (!props.CompletesKind("item sets", Save, Cache.DeleteItemSet, Cache.LoadItemSetPrefabData))
            return;
        itemSets.Refill(Cache.LoadAllItemSet(), set => set.Setid);
        Cache.CountCompleted("All data received. Running Queued Item Sets update message.");
    });

    public void HandleCraftRecipePrefabData(Props props) =>
        MessageGuard.Run("Exception loading crafting recipe prefab data ", () =>
        {
            void Save(MessageRow row) => Cache.SaveCrafringRecipe(ItemDefinitionRows.ReadRecipe(row));
            if (!props.CompletesKind("crafting recipes", Save, Cache.DeleteCrafringRecipe, Cache.LoadCraftingRecipePrefabData))
                return;
            craftingRecipes.Refill(Cache.LoadAllCraftingRecipe(), recipe => recipe.recipeID);
            Cache.CountCompleted("All data received. Running Queued Crafting Recipes update message.");
        });

    public void HandleWeaponProfilePrefabData(Props props) =>
        NamingRows(nameof(HandleWeaponProfilePrefabData), "weapon profile", () =>
        {
            void Save(MessageRow row) => Cache.SaveWeaponProfile(ItemDefinitionRows.ReadWeaponProfile(Noted(row)));
            if (!props.CompletesKind("weapon profiles", Save, Cache.DeleteWeaponProfile, Cache.LoadWeaponProfilesPrefabData))
                return;
            ZuvanEventSystem.DispatchEvent(ClientEvents.ItemReload);
            Cache.CountCompleted("All data received for Weapon Profiles update message.");
        });

    public void HandleItemAudioProfilePrefabData(Props props) =>
        NamingRows(nameof(HandleItemAudioProfilePrefabData), "item audio", () =>
        {
            void Save(MessageRow row) => Cache.SaveItemAudioProfile(ItemDefinitionRows.ReadAudioProfile(Noted(row)));
            Action askAgain = Cache.LoadItemAudioProfilesPrefabData;
            if (props.CompletesKind("item audio profiles", Save, Cache.DeleteItemAudioProfile, askAgain))
                Cache.CountCompleted("All data received for Item Audio Profiles update message.");
        });

    public void HandleCraftingRecipeIcon(Props props) => MessageGuard.Run("", () =>
    {
        props.ApplyIcons(Cache.SaveCrafringRecipeIcon);
        ZuvanEventSystem.DispatchEvent(ClientEvents.CraftingRecipeUpdate);
    });

    /// <summary>Guards an answer whose rows all pass through <see cref="Noted"/>, so that an error can name the row.</summary>
    void NamingRows(string handler, string kind, Action read)
    {
        ZuvanLogger.LogDebugMessage($"{handler} {Clock.Now}");
        rowId = 0;
        MessageGuard.Run(fault => $"Exception loading {kind} prefab data item id={rowId} Exception:{fault}", read);
        ZuvanLogger.LogDebugMessage($"{handler} End");
    }

    MessageRow Noted(MessageRow row)
    {
        rowId = row.Int("id");
        return row;
    }
}
