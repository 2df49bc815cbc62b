/*
 * Builds the key settings that GameSettings puts on the store. The helpers sort actions by what
 * the player may do with them: Control and Window give a default key, Fixed one that cannot be
 * changed, and Reserved and Unlisted set no key and hide the entry.
 */
namespace Vorlesk.Content;

/// <summary>The keys of a fresh installation. An action that a key cannot trigger is not listed.</summary>
static class DefaultKeys
{
    public static ZuvanKeySettings Build() => new()
    {
        moveForward = Control(Key.W, Key.UpArrow),
        moveBackward = Control(Key.S, Key.DownArrow),
        turnLeft = Control(Key.A, Key.LeftArrow),
        turnRight = Control(Key.D, Key.RightArrow),
        strafeLeft = Unlisted(),
        strafeRight = Unlisted(),
        autoRun = Unlisted(),
        walkRun = Unlisted(),
        attack = Fixed(Key.Space),
        showHideWeapon = Control(Key.X),
        sprint = Unlisted(),
        loot = Fixed(Key.Z, Key.BackQuote),
        dodge = Control(Key.V),
        switchWeapon = Control(Key.Q),
        action = Control(Key.E),

        inventory = Window(Key.I),
        character = Window(Key.C),
        mail = Window(Key.N),
        guild = Reserved(),
        quest = Window(Key.L),
        skills = Window(Key.K),
        map = Unlisted(),
        arena = Window(Key.H),
        social = Reserved(),
    };

    static ZuvanKeyDefinition Control(Key key = Key.None, Key altKey = Key.None) => new() { key = key, altKey = altKey };

    /// <summary>
    /// canChange covers the whole definition, so for looting both Z and the back quote are fixed.
    /// </summary>
    static ZuvanKeyDefinition Fixed(Key key, Key altKey = Key.None) => new() { key = key, altKey = altKey, canChange = false };

    /// <summary>
    /// Marks the key as belonging to a window, and sets no alternative key.
    /// </summary>
    static ZuvanKeyDefinition Window(Key key) => new() { key = key, type = KeyControlType.Window };

    /// <summary>For a window that no scene has, or whose key is fixed.</summary>
    static ZuvanKeyDefinition Reserved() => new() { type = KeyControlType.Window, show = false };

    /// <summary>
    /// Unlike Reserved, it leaves the type at its default.
    /// </summary>
    static ZuvanKeyDefinition Unlisted() => new() { show = false };
}
