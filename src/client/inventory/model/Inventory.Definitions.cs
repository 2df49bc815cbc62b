/*
 * Takes in the server's definitions of items, sets, recipes, currencies and profiles, with their
 * icons, and brings the tables built from them up to date. A definition handler passes its rows to
 * ApplyDefinitions with a way to save and a way to delete; on false it calls the matching load and
 * leaves. On true it rebuilds or replays what depends on that kind and ends in Completed. The icon
 * handlers have no such last step: they save the images and announce them.
 */
namespace Zuvan;

// A kind of definition may come in several answers. The model follows only the last, which says that the kind is complete.
public sealed partial class Inventory
{
    public void HandleInvPrefabData(Props props) => ReadRows("HandleInv", "item", reading =>
    {
        // False leaves the loaded flag and the held messages as they were, so snapshots held for
        // want of definitions go on waiting.
        if (!props.ApplyDefinitions(
            row => Definitions.SaveItem(ItemDefinitionRows.ReadItem(reading(row))), Definitions.DeleteItem))
        {
            Definitions.LoadItemPrefabData();
            ZuvanLogger.LogDebugMessage("Not all items data was sent by Prefab server");
            return;
        }

        // This must come before the replay: HandleBagInventoryUpdate and
        // HandleEquippedInventoryUpdate put a message back in its queue while the flag is false.
        itemdataloaded = true;

        // The bags first: the count of the equipped ammunition is taken from them.
        itemMsgQueue.Replay(HandleBagInventoryUpdate, "Running Queued Item update message");
        itemEqMsgQueue.Replay(HandleEquippedInventoryUpdate, "Running Queued Item Equip update message");
        // Sent after the replay, so that listeners find bags and equipment already read with the
        // new definitions.
        ZuvanEventSystem.DispatchEvent(ClientEvents.ItemReload);
        Completed("All data received. Running Queued Item update message.");
    });

    public void HandleInvSetPrefabData(Props props) => MessageGuard.Run("Exception loading itemset  prefab data ", () =>
    {
        if (!props.ApplyDefinitions(
            row => Definitions.SaveItemSet(ItemDefinitionRows.ReadItemSet(row)), Definitions.DeleteItemSet))
        {
            Definitions.LoadItemSetPrefabData();
            ZuvanLogger.LogDebugMessage("Not all item sets data was sent by Prefab server");
            return;
        }

        // No event follows here; the count raised in Completed is the only sign this handler gives
        // of the new sets.
        Refill(itemSets, Definitions.LoadAllItemSet(), set => set.Setid);
        Completed("All data received. Running Queued Item Sets update message.");
    });

    public void HandleCraftRecipePrefabData(Props props) =>
        MessageGuard.Run("Exception loading crafting recipe prefab data ", () =>
        {
            if (!props.ApplyDefinitions(
                row => Definitions.SaveCrafringRecipe(ItemDefinitionRows.ReadRecipe(row)), Definitions.DeleteCrafringRecipe))
            {
                Definitions.LoadCraftingRecipePrefabData();
                ZuvanLogger.LogDebugMessage("Not all crafting recipes data was sent by Prefab server");
                return;
            }

            // The table is rebuilt whole, so a recipe deleted on the way here drops out of it
            // without a step of its own.
            Refill(craftingRecipes, Definitions.LoadAllCraftingRecipe(), recipe => recipe.recipeID);
            Completed("All data received. Running Queued Crafting Recipes update message.");
        });

    public void HandleInvCurrPrefabData(Props props) => MessageGuard.Run("Exception loading currency prefab data ", () =>
    {
        if (!props.ApplyDefinitions(
            row => Definitions.SaveCurrency(ItemDefinitionRows.ReadCurrency(row)), Definitions.DeleteCurrency))
        {
            Definitions.LoadCurrencyPrefabData();
            ZuvanLogger.LogDebugMessage("Not all currency data was sent by Prefab server");
            return;
        }

        currencydataloaded = true;
        List<Currency> rebuilt = Definitions.LoadAllCurrency();
        // A definition carries no amount, so each new object takes over the old one's before
        // Refill clears the table. With 250 held of currency 3, the new currency 3 starts at 250,
        // while an id not seen before starts at 0.
        foreach (Currency currency in rebuilt)
            currency.current = currencies.GetValueOrDefault(currency.id)?.current ?? 0;
        Refill(currencies, rebuilt, currency => currency.id);
        // Held amounts come after the refill; replayed earlier, they would be set on objects about
        // to be replaced.
        currMsgQueue.Replay(HandleCurrencies, "Running Queued Currency update message");
        ZuvanEventSystem.DispatchEvent(ClientEvents.CurrencyUpdate);
        Completed("All data received. Running Queued Currency update message.");
    });

    public void HandleWeaponProfilePrefabData(Props props) => ReadRows("HandleWeaponProfile", "weapon profile", reading =>
    {
        if (!props.ApplyDefinitions(
            row => Definitions.SaveWeaponProfile(ItemDefinitionRows.ReadWeaponProfile(reading(row))),
            Definitions.DeleteWeaponProfile))
        {
            Definitions.LoadWeaponProfilesPrefabData();
            ZuvanLogger.LogDebugMessage("Not all weapon profiles data was sent by Prefab server");
            return;
        }

        // This class refills no table of weapon profiles, so announcing the reload and raising the
        // count is enough.
        ZuvanEventSystem.DispatchEvent(ClientEvents.ItemReload);
        Completed("All data received for Weapon Profiles update message.");
    });

    public void HandleItemAudioProfilePrefabData(Props props) => ReadRows("HandleItemAudioProfile", "item audio", reading =>
    {
        if (!props.ApplyDefinitions(
            row => Definitions.SaveItemAudioProfile(ItemDefinitionRows.ReadAudioProfile(reading(row))),
            Definitions.DeleteItemAudioProfile))
        {
            Definitions.LoadItemAudioProfilesPrefabData();
            ZuvanLogger.LogDebugMessage("Not all item audio profiles data was sent by Prefab server");
            return;
        }

        // Audio profiles likewise have no table to refill here, and no event is sent for them.
        Completed("All data received for Item Audio Profiles update message.");
    });

    public void HandleInvItemIcon(Props props) => MessageGuard.Run("", () =>
    {
        ZuvanLogger.LogDebugMessage($"HandleInvItemIcon {Clock.Now}");
        props.ApplyIcons(Definitions.SaveItemsIcon);
        ZuvanEventSystem.DispatchEvent(ClientEvents.InventoryUpdate);
        ZuvanEventSystem.DispatchEvent(ClientEvents.QuestLogUpdate);
        ZuvanEventSystem.DispatchEvent(ClientEvents.ItemIconUpdate);
        // The loot window is told only while there is loot whose icons could have changed.
        if (loot.Count > 0)
            ZuvanEventSystem.DispatchEvent(ClientEvents.LootUpdate);
        ZuvanLogger.LogDebugMessage("HandleInvItemIcon End");
    });

    public void HandleCraftingRecipeIcon(Props props) => MessageGuard.Run("", () =>
    {
        props.ApplyIcons(Definitions.SaveCrafringRecipeIcon);
        ZuvanEventSystem.DispatchEvent(ClientEvents.CraftingRecipeUpdate);
    });

    /// <summary>Here one broken image does not cost the others.</summary>
    public void HandleInvCurrIcon(Props props) => MessageGuard.Run("Exception loading currency icon prefab data ", () =>
    {
        // The fields of a row are read outside the inner guard. A fault there ends the loop and
        // skips the event, whereas a fault in decoding or saving costs only that row's icon.
        foreach (MessageRow row in props.DefinitionRows())
        {
            (int id, string path, string image) = (row.Int("id"), row.String("icon"), row.String("icon2"));
            MessageGuard.Run(
                $"Exception loading currency icon prefab for {id} ",
                () => Definitions.SaveCurrencyIcon(id, IconImages.DecodeSprite(image), image, path));
        }

        ZuvanEventSystem.DispatchEvent(ClientEvents.CurrencyIconUpdate);
    });

    /// <summary>Guards an answer whose rows all pass through the given function, so that an error can name the row.</summary>
    static void ReadRows(string handler, string kind, Action<Func<MessageRow, MessageRow>> read)
    {
        ZuvanLogger.LogDebugMessage($"{handler}PrefabData {Clock.Now}");
        // Both functions below share this variable. It is set before a row is parsed, and the
        // message is built only on a fault: if rows 4 and 9 are read and 9 fails, the log names 9.
        // An id of 0 can mean that no row was reached, and a fault after the last row, as in a
        // replay, still names that row.
        int id = 0;
        MessageGuard.Run(fault => $"Exception loading {kind} prefab data item id={id} Exception:{fault}", () => read(row =>
        {
            id = row.Int("id");
            return row;
        }));
        ZuvanLogger.LogDebugMessage($"{handler}PrefabData End");
    }

    static void Completed(string logLine)
    {
        // Rises once for each completed kind, not for partial answers or icons, so a changed value
        // means that some definitions are new.
        Definitions.reloaded++;
        ZuvanLogger.LogDebugMessage(logLine);
    }

    static void Refill<T>(OrderedDictionary<int, T> table, List<T> entries, Func<T, int> idOf)
    {
        // Add throws on a repeated id and would leave the table partly filled, so ids must be
        // unique within the entries. The entries must also be complete before the call, since the
        // old ones are gone after this line.
        table.Clear();
        foreach (T entry in entries)
            table.Add(idOf(entry), entry);
    }
}
