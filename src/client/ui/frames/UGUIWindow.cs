namespace Zuvan;

/// <summary>
/// Brings a window to the front when it is pressed. When the windows are reset, puts it at its saved place, or else where its
/// scene had it or near the middle of the screen.
/// </summary>
public sealed class UGUIWindow : Component, IPressWatcher
{
    const float Stagger = 0.25f;

    public bool resetPositionOnStartup;

    /// <summary>A reset puts it back where its scene had it.</summary>
    public bool hasOwnPlace;

    Vector2 ownPlace;

    public void OnPressWithin(PointerEvent pointer) => Owner.MakeLastSibling();

    protected override void OnCreate()
    {
        this.Listen(ClientEvents.WindowsReset, () => Place(-Stagger));
        if (resetPositionOnStartup)
            Place(Stagger);
        ownPlace = Owner.Rect.Offset;
    }

    void Place(float shareOfSize)
    {
        Vector3 saved = ZuvanSettings.Instance?.GetWindowPosition(Owner.Name) ?? default;
        if (saved != default)
        {
            Owner.LocalPosition = saved;
            return;
        }

        if (hasOwnPlace)
        {
            Owner.Rect.Offset = ownPlace;
            return;
        }

        Owner.Rect.LayOutNow();
        Vector2 middle = Screen.Middle;
        Owner.Position = (middle + Owner.Rect.ScreenBounds.Size * shareOfSize).WithZ();
        Owner.Rect.KeepOnScreen();
    }
}
