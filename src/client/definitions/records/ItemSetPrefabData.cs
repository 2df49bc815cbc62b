namespace Zuvan;

[Shared]
public sealed class ItemSetPrefabData
{
    public int Setid;
    public string Name = "name";
    public List<int> itemList = [];
    public List<ZuvanInventoryItemSetLevel> levelList = [];
    public long date;
}

/// <summary>The bonus for wearing some parts of a set. The three stat lists are parallel.</summary>
[Shared]
public sealed class ZuvanInventoryItemSetLevel
{
    public int DamageValue;
    public int DamageValuePercentage;
    public int NumerOfParts;
    public List<string> itemStatName = [];
    public List<int> itemStatValues = [];
    public List<int> itemStatValuesPercentage = [];
    public List<int> itemEffects = [];
    public List<int> itemAbilities = [];
}
