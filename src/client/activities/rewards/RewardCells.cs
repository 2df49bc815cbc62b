namespace Zuvan;

static class RewardCells
{
    /// <summary>Shows so many of an item, and gives that item. One without a definition leaves the cell empty.</summary>
    public static ZuvanInventoryItem? ShowReward(this UGUIItemDisplay cell, int template, int count)
    {
        bool isDefined = ZuvanPrefabManager.Required.GetItemTemplateByID(template) is not null;
        ZuvanInventoryItem? item = isDefined ? Inventory.Required.NewStack(template, count) : null;
        cell.SetItemData(item);
        return item;
    }
}
