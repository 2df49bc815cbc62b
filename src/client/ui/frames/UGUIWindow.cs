namespace Zuvan;

/// <summary>
/// Brings a window to the front when it is pressed. When the windows are reset, puts it at its saved place, or else near the
/// middle of the screen.
/// </summary>
public sealed class UGUIWindow : Component, IPressWatcher
{
    const float Stagger = 0.25f;

    public bool resetPositionOnStartup;

    public void OnPressWithin(PointerEvent pointer) => Owner.MakeLastSibling();

    protected override void OnCreate()
    {
        this.Listen(ClientEvents.WindowsReset, () => Place(-Stagger));
        if (resetPositionOnStartup)
            Place(Stagger);
    }

    void Place(float shareOfSize)
    {
        Vector3 saved = ZuvanSettings.Instance?.GetWindowPosition(Owner.Name) ?? default;
        if (saved != default)
        {
            Owner.LocalPosition = saved;
            return;
        }

        Owner.Rect.LayOutNow();
        Vector2 middle = Screen.Middle;
        Owner.Position = (middle + Owner.Rect.ScreenBounds.Size * shareOfSize).WithZ();
        Owner.Rect.KeepOnScreen();
    }
}
