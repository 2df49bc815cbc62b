/*
 * Keeps the open windows, their stored positions and the current context menu, and frees the mouse
 * cursor when a window or the menu bar opens. Windows register through OpenWindow and leave
 * through CloseWindow, while NeedsCursor combines that list with the menu bar's state.
 */
namespace Zuvan;

public sealed partial class ZuvanSettings
{
    readonly List<Component> openedWindow = [];
    SceneObject? contextMenu;

    public bool isMenuBarOpened
    {
        get;
        set
        {
            // Stored before the check because NeedsCursor reads it: closing the bar still frees
            // the cursor if a window remains open.
            field = value;
            if (!NeedsCursor)
                return;
            FreeCursor();
            ClientAPI.mouseLook = false;
        }
    }

    /// <summary>
    /// Filtered lazily over the live list, so a loop that opens or closes windows must run over a
    /// copy.
    /// </summary>
    public IEnumerable<Component> OpenWindows => openedWindow.Where(window => window.Alive);

    bool NeedsCursor => isMenuBarOpened || isWindowOpened();

    /// <summary>The player is typing, so key shortcuts must not act.</summary>
    public static bool UIHasFocus() => UiEvents.Selected?.Get<InputField>() is not null;

    public void OpenWindow(Component window)
    {
        FreeCursor();
        if (!openedWindow.Contains(window))
            openedWindow.Add(window);
    }

    public void CloseWindow(Component window) => openedWindow.Remove(window);

    public bool isWindowOpened()
    {
        // A window can die without calling CloseWindow, and would otherwise count as open for
        // good.
        openedWindow.RemoveAll(window => !window.Alive);
        return openedWindow.Count > 0;
    }

    /// <summary>Zero for a window whose position was never stored.</summary>
    public Vector3 GetWindowPosition(string winName) =>
        settings.windowsSettings.GetValueOrDefault(winName) is { } saved ? new(saved.x, saved.y, saved.z) : Vector3.Zero;

    public void SetWindowPosition(string winName, Vector3 winPosition) => settings.windowsSettings[winName] =
        new() { windowName = winName, x = winPosition.X, y = winPosition.Y, z = winPosition.Z };

    public void ResetWindows()
    {
        settings.windowsSettings.Clear();
        ZuvanEventSystem.DispatchEvent(ClientEvents.WindowsReset);
    }

    /// <summary>Keeps one context menu open at a time. None closes the one that is open.</summary>
    public void TkContextMenu(SceneObject? menu)
    {
        // Passing the menu that is already current must not deactivate it.
        if (contextMenu != menu)
            contextMenu.OrNone?.Active = false;
        contextMenu = menu;
    }

    static void FreeCursor()
    {
        Mouse.Visible = true;
        Mouse.Locked = false;
    }
}
