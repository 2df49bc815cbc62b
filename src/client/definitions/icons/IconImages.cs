namespace Zuvan;

/// <summary>Pictures from the Base64 image files that the definitions server sends. Unreadable data gives none.</summary>
public static class IconImages
{
    extension(Sprite? icon)
    {
        public Sprite? OrDefaultIcon => icon ?? ZuvanSettings.Instance?.defaultItemIcon;
    }

    public static Texture? DecodeTexture(string? base64)
    {
        if (string.IsNullOrEmpty(base64))
            return null;
        byte[] file = new byte[base64.Length];
        return Convert.TryFromBase64String(base64, file, out int length) ? Texture.Decode(file.AsSpan(0, length)) : null;
    }

    public static Sprite? DecodeSprite(string? base64) =>
        DecodeTexture(base64) is { } texture ? Sprite.FromTexture(texture) : null;
}
