namespace Zuvan;

/// <summary>
/// Gives an element its own place, size or visibility on phones and on desktops. A vector with a zero in it is not set.
/// </summary>
public sealed class PlatformSpecificUI : Component
{
    public Vector2 mobilePosition, desktopPosition;
    public Vector2 mobileSize, desktopSize;
    public bool enableOnMobile = true, enableOnDesktop = true;

    protected override void OnCreate()
    {
        if (OperatingSystem.IsAndroid() || OperatingSystem.IsIOS())
            Apply("MOBILE PLATFORM UI", mobilePosition, mobileSize, enableOnMobile);
        else
            Apply("DESKTOP PLATFORM UI", desktopPosition, desktopSize, enableOnDesktop);
    }

    static bool IsSet(Vector2 vector) => vector is { X: not 0, Y: not 0 };

    void Apply(string notice, Vector2 position, Vector2 size, bool active)
    {
        ZuvanLogger.LogDebugMessage(notice);
        if (IsSet(position))
            Owner.Rect.Offset = position;
        if (IsSet(size))
            Owner.Rect.Size = size;
        Owner.Active = active;
    }
}
