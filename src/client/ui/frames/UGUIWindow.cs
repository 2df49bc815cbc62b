namespace Zuvan;

/// <summary>Brings a window to the front when it is pressed, and back to its scene's place for it when the windows are reset.</summary>
public sealed class UGUIWindow : Component, IPressWatcher
{
    const float Stagger = 0.25f;

    /// <summary>Starts at its saved place, or else near the middle of the screen.</summary>
    public bool resetPositionOnStartup;

    public void OnPressWithin(PointerEvent pointer) => Owner.MakeLastSibling();

    protected override void OnCreate()
    {
        Vector2 ownPlace = Owner.Rect.Offset;
        this.Listen(ClientEvents.WindowsReset, () => Owner.Rect.Offset = ownPlace);
        if (resetPositionOnStartup)
            Place();
    }

    void Place()
    {
        Vector3 saved = ZuvanSettings.Instance?.GetWindowPosition(Owner.Name) ?? default;
        if (saved != default)
        {
            Owner.LocalPosition = saved;
            return;
        }

        Owner.Rect.LayOutNow();
        Vector2 middle = Screen.Middle;
        Owner.Position = (middle + Owner.Rect.ScreenBounds.Size * Stagger).WithZ();
        Owner.Rect.KeepOnScreen();
    }
}
