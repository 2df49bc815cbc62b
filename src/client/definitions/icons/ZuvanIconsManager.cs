namespace Zuvan;

/// <summary>A hand-made list of icons by path.</summary>
public sealed class ZuvanIconsManager : Asset
{
    public List<IconSettings> List = [];
    public Sprite? defaultSptite;

    /// <summary>An unlisted icon is reported to the server and replaced by the default.</summary>
    public Sprite? GetIcon(string path)
    {
        if (List.Find(entry => entry.name == path) is { } found)
            return found.sprite;
        NetworkAPI.Send("rep.GET_ICON", ("iconPath", path));
        Log.Info($"Not found  icon with this path: {path}");
        return defaultSptite;
    }
}

public sealed class IconSettings
{
    public string name = "";
    public Sprite? sprite;
}
