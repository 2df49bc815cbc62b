namespace Zuvan;

readonly record struct PointerTint(Color Color, float Strength)
{
    public static readonly PointerTint OutOfReach = new(new(0.5f, 0.5f, 0.5f, 1), 0.2f);
    public static readonly PointerTint LeftBehind = OutOfReach with { Strength = 0.4f };
    public static readonly PointerTint Refused = new(new(1, 0, 0, 1), 0.2f);
}

/// <summary>Hands the desktop the pointer's picture.</summary>
sealed class PointerImage
{
    // A hovered object declares itself in every frame, and the desktop should not get a new cursor as often.
    (Texture? Picture, PointerTint? Tint) shown;

    /// <summary>A copy whose colours are moved towards the tint, and whose alpha is kept.</summary>
    public static Texture? tintTexture2D(Texture? texture, Color tintColor, float colorStrength)
    {
        if (texture is null)
            return null;
        var pixels = new Color32[texture.Width * texture.Height];
        for (int i = 0; i < pixels.Length; i++)
        {
            Color source = texture.PixelAt(i % texture.Width, i / texture.Width);
            pixels[i] = source.LerpTo(tintColor, Math.Clamp(colorStrength, 0, 1)).WithAlpha(source.A);
        }

        return new(texture.Width, texture.Height, pixels) { Name = texture.Name };
    }

    /// <summary>Without a picture the pointer keeps the one that it has.</summary>
    public void Show(Texture? picture, PointerTint? tint = null)
    {
        if (picture is null || shown == (picture, tint))
            return;
        shown = (picture, tint);
        if (tint is var (color, strength))
            picture = tintTexture2D(picture, color, strength)!;
        Mouse.Image = new(picture.Width, picture.Height, picture.Pixels.ToArray());
    }
}
