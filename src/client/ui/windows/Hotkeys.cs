namespace Zuvan;

/// <summary>Keys that do nothing while the player is typing.</summary>
public static class Hotkeys
{
    /// <summary>None until the settings have started.</summary>
    public static ZuvanKeySettings? Bindings => ZuvanSettings.Instance?.GetKeySettings();

    /// <summary>A quick typist leaves a field before the last key is up, and that key must do nothing either.</summary>
    public static bool IsHeld(Key key) => Input.IsHeld(key) && !UiEvents.WasTyped(key);

    public static bool WasPressed(Key key) => key != Key.None && Input.WasPressed(key) && !ClientAPI.UIHasFocus();

    /// <inheritdoc cref="IsHeld"/>
    public static bool WasReleased(Key key) => Input.WasReleased(key) && !UiEvents.WasTyped(key) && !ClientAPI.UIHasFocus();

    public static bool WasPressedWithAlt(Key key) => Input.WasPressed(key, Modifiers.Alt) && !ClientAPI.UIHasFocus();

    /// <summary>Either key of the binding.</summary>
    public static bool WasPressed(ZuvanKeyDefinition? binding) => binding is { WasPressed: true } && !ClientAPI.UIHasFocus();
}
