namespace Zuvan;

/// <summary>Items that grant bonuses when worn together. It shares its lists with its definition.</summary>
[Shared]
public sealed class ZuvanInventoryItemSet
{
    public int Setid;
    public string Name = "name";
    public List<int> itemList = [];
    public List<ZuvanInventoryItemSetLevel> levelList = [];

    public static ZuvanInventoryItemSet From(ItemSetPrefabData definition) => new()
    {
        Setid = definition.Setid,
        Name = definition.Name,
        itemList = definition.itemList,
        levelList = definition.levelList,
    };

    public static byte ToByte(float f) => ColorTypeConverter.ToByte(f);

    /// <summary>The name and the same list of items, without the identifier and the bonuses.</summary>
    public ZuvanInventoryItemSet Clone() => new() { Name = Name, itemList = itemList };

    public void ClearLevels() => levelList.Clear();
}
