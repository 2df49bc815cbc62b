namespace Zuvan;

/// <summary>The section of the key-binding page that lists an action.</summary>
public enum KeyControlType
{
    Movement,
    Window,
}

/// <summary>One key binding. Its modifiers are recorded and shown, but play no part in whether it counts as pressed.</summary>
public sealed class ZuvanKeyDefinition
{
    public string name = "";
    public Key key;
    public Key altKey;
    public bool useKeyAlt;
    public bool useKeyShift;
    public bool useKeyControl;
    public bool useAltKeyAlt;
    public bool useAltKeyShift;
    public bool useAltKeyControl;
    public bool useCommand;

    // Whether a newly captured key records that modifier.
    public bool defAlt;
    public bool defControl;
    public bool defShift;
    public bool defCommand;

    public bool canChange = true;
    public bool show = true;
    public KeyControlType type;

    public bool IsHeld => Hotkeys.IsHeld(key) || Hotkeys.IsHeld(altKey);

    public bool WasPressed => Input.WasPressed(key) || Input.WasPressed(altKey);

    public bool WasReleased => Input.WasReleased(key) || Input.WasReleased(altKey);

    public bool Has(Key pressed) => pressed == key || pressed == altKey;

    /// <summary>Sets one of the two slots. A modifier that the action does not record keeps its value.</summary>
    public void Bind(bool alternative, Key pressed, bool shift, bool alt, bool control)
    {
        (alternative ? ref altKey : ref key) = pressed;
        if (defShift)
            (alternative ? ref useAltKeyShift : ref useKeyShift) = shift;
        if (defAlt)
            (alternative ? ref useAltKeyAlt : ref useKeyAlt) = alt;
        if (defControl)
            (alternative ? ref useAltKeyControl : ref useKeyControl) = control;
    }
}
