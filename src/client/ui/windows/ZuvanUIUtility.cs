namespace Zuvan;

public static class ZuvanUIUtility
{
    /// <summary>Makes the object the topmost child of the nearest canvas around it, where it is on screen.</summary>
    public static void BringToFront(SceneObject obj)
    {
        if (FindInParents<Canvas>(obj.Parent) is { } canvas)
            obj.SetParent(canvas.Owner);
        obj.MakeLastSibling();
    }

    public static T? FindInParents<T>(SceneObject? obj)
        where T : Component => obj.OrNone?.GetInParents<T>();

    /// <summary>What the player has taken out of a list is faded for as long as it keeps its place there.</summary>
    public static void ShowTaken(this SceneObject row, bool isTaken) => row.GetOrAdd<CanvasGroup>().Alpha = isTaken ? 0.25f : 1;

    /// <summary>Seen and usable, or neither. The tree stays active.</summary>
    public static void SetVisible(this CanvasGroup group, bool visible)
    {
        group.Alpha = visible ? 1 : 0;
        group.BlocksPointer = visible;
        group.Interactable = visible;
    }

    /// <summary>Opening it closes whichever other context menu is open.</summary>
    public static void SetContextMenuOpen(this UiRect menu, bool open)
    {
        menu.Owner.Active = open;
        ZuvanSettings.Instance?.TkContextMenu(open ? menu.Owner : null);
    }

    /// <summary>Shows a menu with its pivot at the pointer, or as near to that as the screen allows.</summary>
    public static void OpenAtPointer(this UiRect menu)
    {
        menu.Owner.Active = true;
        menu.LayOutNow();
        menu.Owner.Position = Input.Pointer.WithZ();
        menu.KeepOnScreen();
    }

    /// <summary>Sets a text that takes no room while it is empty.</summary>
    public static void ShowText(this Label label, string? text)
    {
        label.Text = text;
        label.Enabled = !string.IsNullOrEmpty(text);
    }
}
