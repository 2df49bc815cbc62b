/*
 * Holds a resource node's id, date and settings keyed by an integer; each setting keeps its icon
 * data and paths as strings, while the pictures are NotStored and have to be rebuilt after
 * loading.
 */
namespace Zuvan;

[Shared]
public sealed class RecourceNodeProfileData
{
    public int id = -1;
    public long date;
    public OrderedDictionary<int, RecourceNodeProfileSettingData> settingList = [];
}

/// <summary>The cursor over a resource node, and its picture when selected.</summary>
[Shared]
public sealed class RecourceNodeProfileSettingData
{
    public int id = -1;
    [NotStored] public Texture? cursorIcon;
    public string cursorIconData = "";
    public string? cursorIconPath = "";
    [NotStored] public Sprite? selectedIcon;
    public string selectedIconData = "";
    public string? selectedIconPath = "";
    [NotStored] public bool iconloaded;
    public long date;
}
