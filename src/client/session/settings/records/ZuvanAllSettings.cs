namespace Zuvan;

/// <summary>
/// Everything that the player has set. In this record and those under it, the fields' names and order are the settings
/// file's format.
/// </summary>
public sealed class ZuvanAllSettings
{
    public ZuvanVideoSettings videoSettings = new();
    public ZuvanAudioSettings audioSettings = new();
    public ZuvanGeneralSettings generalSettings = new();
    public Dictionary<string, ZuvanWindowsSettings> windowsSettings = [];

    /// <summary>The tracked quests of each character.</summary>
    public Dictionary<long, List<long>> questListSelected = [];
    public ZuvanKeySettings keySettings = new();
    public ZuCred credential = new();
}

public sealed class ZuvanWindowsSettings
{
    public string windowName = "";
    public float x;
    public float y;
    public float z;
}
