namespace Zuvan;

/// <summary>What all tiles of the item shop have: a picture, shown sharp and once more as its own backdrop.</summary>
public abstract class ShopTile : Component
{
    protected const string TokenSprite = "<sprite=17>";

    public Image icon = null!, iconBackground = null!;

    /// <summary>An empty address, or a download that fails, leaves the picture as it is.</summary>
    public void DownloadImage(string? url)
    {
        if (string.IsNullOrEmpty(url))
            return;
        if (CatalogItemPrefab.imageCache.TryGetValue(url, out Sprite? cached))
            ShowPicture(cached);
        else
            StartRoutine(Download(url));
    }

    protected void ShowPicture(Sprite picture) => icon.Sprite = iconBackground.Sprite = picture;

    /// <summary>Shows a message for some real seconds. Stop the routine before the same message is shown again.</summary>
    protected static IEnumerator<Wait> Flash(SceneObject message, float seconds)
    {
        message.Active = true;
        yield return Wait.RealSeconds(seconds);
        message.Active = false;
    }

    IEnumerator<Wait> Download(string url)
    {
        Task<Texture?> download = PictureDownloads.Fetch(url);
        yield return Wait.For(download);
        if (download.Result is not { } texture)
            yield break;

        // Another tile may have fetched the same picture meanwhile.
        CatalogItemPrefab.imageCache.TryAdd(url, Sprite.FromTexture(texture));
        ShowPicture(CatalogItemPrefab.imageCache[url]);
    }
}
