namespace Zuvan;

/// <summary>
/// Brings a window to the front when it is pressed, and keeps it where the player has put it, also in later games, until the
/// windows are reset.
/// </summary>
public sealed class UGUIWindow : Component, IPressWatcher
{
    const float Stagger = 0.25f;

    /// <summary>Starts near the middle of the screen, unless the player has put it elsewhere.</summary>
    public bool resetPositionOnStartup;

    /// <summary>The scene's place for it.</summary>
    Vector2 ownPlace;

    /// <summary>It is where an earlier game has left it, on a screen that may have been larger.</summary>
    bool isRestored;

    /// <summary>What it has to make room for in this frame.</summary>
    SceneObject? neighbour;

    /// <summary>It has left its own place for that, until it closes.</summary>
    bool hasMadeRoom;

    /// <summary>In the last frame.</summary>
    bool wasShown;

    Vector3 SavedPlace => ZuvanSettings.Instance?.GetWindowPosition(Owner.Name) ?? default;

    public void OnPressWithin(PointerEvent pointer) => Owner.MakeLastSibling();

    /// <summary>From now on it is the player who says where it is, also over the screen's edge.</summary>
    public void PickUp() => isRestored = hasMadeRoom = false;

    /// <summary>The player has put it here.</summary>
    public void KeepPlace()
    {
        ZuvanSettings.Instance?.SetWindowPosition(Owner.Name, Owner.LocalPosition);
        ZuvanSettings.Instance?.Save();
    }

    /// <summary>
    /// Makes room for a window that it is used with, and that may have been moved, as one of them opens. Where the player has put it,
    /// it stays.
    /// </summary>
    public void StandClearOf(UGUIWindow other)
    {
        if (SavedPlace == default && !(wasShown && other.wasShown))
            neighbour = other.Owner;
    }

    protected override void OnCreate()
    {
        ownPlace = Owner.Rect.Offset;
        this.Listen(ClientEvents.WindowsReset, GoBack);
        if (SavedPlace is var saved && saved != default)
        {
            Owner.LocalPosition = saved;
            isRestored = true;
        }
        else if (resetPositionOnStartup)
        {
            Owner.Rect.LayOutNow();
            Owner.Position = (Screen.Middle + Owner.Rect.ScreenBounds.Size * Stagger).WithZ();
            Owner.Rect.KeepOnScreen();
        }
    }

    // Only by now is it filled, and has its size.
    protected override void OnLateUpdate()
    {
        bool isShown = Get<CanvasGroup>() is not { Alpha: 0 };
        if (isShown && neighbour.Alive)
        {
            Owner.Rect.Offset = ownPlace;
            Sidestep.Clear(Owner, neighbour);
            hasMadeRoom = true;
        }
        else if (!isShown && hasMadeRoom)
        {
            Owner.Rect.Offset = ownPlace;
            hasMadeRoom = false;
        }

        if (isShown && isRestored)
            Owner.Rect.KeepOnScreen();
        wasShown = isShown;
        neighbour = null;
    }

    void GoBack()
    {
        isRestored = false;
        Owner.Rect.Offset = ownPlace;
    }
}
