namespace Zuvan;

/// <summary>A definition that is shown with a picture.</summary>
[Shared]
public abstract class IconRecord
{
    [NotStored] public Sprite? icon;
    [NotStored] public bool iconloaded;

    /// <summary>The image as Base64, when images are kept inside their definitions.</summary>
    public string iconData = "";

    /// <summary>Names a shipped sprite, or else an entry of the icon store.</summary>
    public string? iconPath = "";
}
