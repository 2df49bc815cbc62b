namespace Zuvan;

/// <summary>Turns an icon path or a record into its picture: a shipped sprite, or an image that the server has sent.</summary>
sealed class IconStore
{
    const string ShippedRoot = "Assets/Resources/";

    /// <summary>The received images by path. This is what the icon file holds.</summary>
    public OrderedDictionary<string, ZuvanIconData> prefabIconData = [];

    /// <summary>Images are kept inside their records instead.</summary>
    public bool KeepsInRecords { get; set; }

    /// <summary>The shipped sprite of that path, or else the image that the server sent for it.</summary>
    public Sprite? GetIcon(string? path)
    {
        LogIconLookup(path);
        if (path is null)
            return null;
        string key = Path.ChangeExtension(path.StartsWith(ShippedRoot) ? path[ShippedRoot.Length..] : path, null);
        if (Resources.Load<Sprite>(key) is { } shipped)
        {
            Save(null, shipped, "", path);
            return shipped;
        }

        return StoredIcon(path, nameof(GetIcon)) is { } entry ? entry.icon ??= Decode(entry, IconImages.DecodeSprite) : null;
    }

    /// <summary>The image that the server sent for the path, as a texture for the cursor.</summary>
    public Texture? GetIcon2d(string? path)
    {
        LogIconLookup(path);
        return StoredIcon(path, nameof(GetIcon2d)) is { } entry ? entry.icon2d ??= Decode(entry, IconImages.DecodeTexture) : null;
    }

    public Sprite? IconOf(IconRecord? record) => record is null ? null
        : KeepsInRecords ? record.icon ??= IconImages.DecodeSprite(record.iconData)
        : GetIcon(record.iconPath);

    /// <summary>In either way of storing, a shipped sprite and an image kept from an earlier run both count.</summary>
    public bool LacksPicture(IconRecord record) =>
        !string.IsNullOrEmpty(record.iconPath) && GetIcon(record.iconPath) is null && record.iconData is null or "";

    /// <summary>Keeps the image under its path, or else in the record, if there is one.</summary>
    public void Save(IconRecord? record, Sprite? icon, string iconData, string iconPath)
    {
        if (!KeepsInRecords)
        {
            Entry(iconPath, iconData).icon = icon;
        }
        else if (record is not null)
        {
            record.icon = icon;
            record.iconData = iconData;
        }
    }

    /// <summary>The entry of the path, new if need be, with this image data.</summary>
    public ZuvanIconData Entry(string path, string iconData)
    {
        if (!prefabIconData.TryGetValue(path, out ZuvanIconData? entry))
            prefabIconData[path] = entry = new();
        entry.iconData = iconData;
        return entry;
    }

    /// <summary>The picture may have changed with its definition, so it is fetched again.</summary>
    public void ForgetIconOf(object? record)
    {
        if (record is IconRecord { iconPath: { } path })
            prefabIconData.Remove(path);
    }

    /// <summary>Data that is no image is dropped, so that it is not decoded again every frame.</summary>
    static T? Decode<T>(ZuvanIconData entry, Func<string, T?> decode)
        where T : class
    {
        T? picture = decode(entry.iconData);
        if (picture is null)
            entry.iconData = "";
        return picture;
    }

    ZuvanIconData? StoredIcon(string? path, string operation)
    {
        if (path is not null && prefabIconData.TryGetValue(path, out ZuvanIconData? entry))
            return entry;
        if (ZuvanLogger.isLogDebug)
            ZuvanLogger.LogDebugMessage($"ZuvanPrefabManager.{operation}: not found icon {path}");
        return null;
    }

    void LogIconLookup(string? path)
    {
        if (ZuvanLogger.isLogDebug)
            ZuvanLogger.LogDebugMessage($"GetIcon {path} prefabIconData count {prefabIconData.Count}");
    }
}
