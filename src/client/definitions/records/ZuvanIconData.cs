namespace Zuvan;

/// <summary>An entry of the icon store. The pictures are decoded again in each run.</summary>
[Shared]
public sealed class ZuvanIconData
{
    [NotStored] public Sprite? icon;
    [NotStored] public Texture? icon2d;

    /// <summary>The image file as Base64. Empty for a shipped sprite.</summary>
    public string iconData = "";
}
