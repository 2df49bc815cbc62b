namespace Zuvan;

/// <summary>Watches the key that opens the game's menu. A press that was meant for something else does not count.</summary>
sealed class MenuKey
{
    bool keyChange;
    bool pressWasTaken;

    /// <summary>From now on the key is ignored while a key binding is being changed.</summary>
    public void ListenAs(Component menu) => menu.Listen(ClientEvents.ChangeKey, arguments => keyChange = arguments is ["T", ..]);

    /// <summary>Ask in every frame.</summary>
    public bool WasReleased()
    {
        Key key = ZuvanSettings.Instance?.openGameSettingsKey ?? Key.None;

        // Escape also clears a binding, leaves a text field, ends an aim, and closes the More panel or an open list. All that is over
        // by its release.
        if (Input.WasPressed(key))
        {
            bool closesOther = key == Key.Escape
                && (MoreMenu.Instance is { IsOpen: true } || Dropdown.IsAnyOpen || ClickWalking.IsAimingAtArea);
            pressWasTaken = keyChange || closesOther || ZuvanSettings.UIHasFocus();
        }

        return Input.WasReleased(key) && !pressWasTaken && !keyChange;
    }
}
