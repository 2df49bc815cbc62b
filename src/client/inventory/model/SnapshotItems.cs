namespace Zuvan;

/// <summary>Makes the items and bags of one message from their definitions, and asks once for the icons that they lack.</summary>
sealed class SnapshotItems
{
    readonly List<int> missingIcons = [];

    static ZuvanPrefabManager Cache => ZuvanPrefabManager.Required;

    public static List<MessageRow> BagRows(Props snapshot) => snapshot.Rows("numBags", "bag_#*");

    /// <param name="earlier">The bags of the last snapshot.</param>
    public static Bag ReadBag(MessageRow row, Dictionary<int, Bag> earlier)
    {
        var bag = new Bag { slotNum = row.Index, id = row.Int("ID"), name = row.String("Name") };
        bag.awaited = earlier.GetValueOrDefault(row.Index)?.awaited ?? bag.awaited;
        bag.itemTemplate = Cache.LoadItem(bag.name);
        bag.icon = bag.itemTemplate?.Icon;
        ZuvanLogger.LogDebugMessage($"Got bag with name: {bag.name}");
        int slots = row.Int("NumSlots");
        if (slots > Bag.MaxSlots)
            ZuvanLogger.LogWarning($"Bag {row.Index} has {slots} slots; only the first {Bag.MaxSlots} are used");
        bag.numSlots = Math.Clamp(slots, 0, Bag.MaxSlots);
        bag.isActive = slots != 0;
        return bag;
    }

    /// <summary>None, with an error in the log, without a definition: the other items must not go missing with it.</summary>
    public ZuvanInventoryItem? NewItem(int templateId) => NoteIcon(Cache.LoadItem(templateId));

    /// <inheritdoc cref="NewItem(int)"/>
    public ZuvanInventoryItem? NewItem(string baseName)
    {
        ZuvanInventoryItem? item = Cache.LoadItem(baseName);
        if (item is null)
            ZuvanLogger.LogError($"Item \"{baseName}\" has no definition.");
        return NoteIcon(item);
    }

    public ZuvanInventoryItem? NoteIcon(ZuvanInventoryItem? item)
    {
        if (item is { Icon: null })
            missingIcons.Add(item.templateId);
        return item;
    }

    public void RequestIcons()
    {
        if (missingIcons.Count > 0)
            Cache.AskForItemIcons(missingIcons);
    }
}
