namespace Zuvan;

/// <summary>Keys that do nothing while the player is typing.</summary>
public static class Hotkeys
{
    /// <summary>None until the settings have started.</summary>
    public static ZuvanKeySettings? Bindings => ZuvanSettings.Instance?.GetKeySettings();

    /// <summary>While the options dim the game, a window would open in the dark behind them.</summary>
    public static bool OpenWindows => Dornwix.UGUIGameOptions.Instance is not { showing: true };

    /// <summary>A quick typist leaves a field before the last key is up, and that key must do nothing either.</summary>
    public static bool IsHeld(Key key) => Input.IsHeld(key) && !UiEvents.WasTyped(key);

    public static bool WasPressed(Key key) => key != Key.None && Input.WasPressed(key) && !ClientAPI.UIHasFocus();

    /// <inheritdoc cref="IsHeld"/>
    public static bool WasReleased(Key key) => Input.WasReleased(key) && !UiEvents.WasTyped(key) && !ClientAPI.UIHasFocus();

    /// <summary>For a window's key.</summary>
    public static bool WasPressedWithAlt(Key key) =>
        Input.WasPressed(key, Modifiers.Alt) && !ClientAPI.UIHasFocus() && OpenWindows;

    /// <summary>Either key of the binding.</summary>
    public static bool WasPressed(ZuvanKeyDefinition? binding) => binding is { WasPressed: true } && !ClientAPI.UIHasFocus();
}
