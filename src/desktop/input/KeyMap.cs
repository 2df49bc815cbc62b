/*
 * Translates SDL's keys and mouse buttons into the engine's Key, and finds the text that a key
 * press types. A keycode that is itself a defined Key is used directly; otherwise At decides by
 * the key's position. TextOf works apart from this, from the position and the modifiers held, and
 * uses At only to recognise keypad digits.
 */
using System.Text;
using SDL;
using static SDL.SDL3;
using static SDL.SDL_Scancode;

namespace Zuvan.Desktop;

static class KeyMap
{
    /// <summary>
    /// A key that types a character goes by that character, so it matches its cap on any layout; others go by place.
    /// </summary>
    public static Key Of(SDL_Keycode code, SDL_Scancode place) =>
        (uint)code is > 0 and <= (uint)Key.Delete && Enum.IsDefined((Key)code) ? (Key)code : At(place);

    /// <summary>
    /// The first extra button becomes Mouse3 and the second Mouse4. A result outside Mouse3 to
    /// Mouse6 becomes None.
    /// </summary>
    public static Key Of(SDLButton button) => button switch
    {
        SDLButton.SDL_BUTTON_LEFT => Key.Mouse0,
        SDLButton.SDL_BUTTON_RIGHT => Key.Mouse1,
        SDLButton.SDL_BUTTON_MIDDLE => Key.Mouse2,
        _ => Key.Mouse3 + (button - SDLButton.SDL_BUTTON_X1) is var key and >= Key.Mouse3 and <= Key.Mouse6 ? key : Key.None,
    };

    /// <summary>What a pressed key types on the player's own layout; none for a shortcut, or a key that types nothing.</summary>
    public static string? TextOf(in SDL_KeyboardEvent pressed)
    {
        // Shift is left out of the test, since it takes part in ordinary typing.
        if ((pressed.mod & (SDL_Keymod.SDL_KMOD_CTRL | SDL_Keymod.SDL_KMOD_ALT | SDL_Keymod.SDL_KMOD_GUI)) != 0)
            return null;
        // Keypad digits are handled apart because SDL's keycodes for them are not characters. With
        // Num Lock on, Keypad7 types "7"; with it off, nothing.
        if (At(pressed.scancode) is >= Key.Keypad0 and <= Key.Keypad9 and var digit)
            return (pressed.mod & SDL_Keymod.SDL_KMOD_NUM) == 0 ? null : $"{digit - Key.Keypad0}";
        // The false asks for the character with modifiers applied, so Shift and A give "A" and not
        // "a".
        var character = (uint)SDL_GetKeyFromScancode(pressed.scancode, pressed.mod, false);
        // Keys such as the arrows have codes far above the Unicode range and fail the first test.
        // Enter, Tab and Backspace are valid but control characters, so they type nothing either.
        return Rune.IsValid(character) && !Rune.IsControl(new(character)) ? new Rune(character).ToString() : null;
    }

    /// <summary>
    /// The ranges rely on both enums numbering these keys in the same order: F3 lies 2 after F1 in
    /// each. Keypad 0 has its own case because SDL places it after 9.
    /// </summary>
    static Key At(SDL_Scancode place) => place switch
    {
        >= SDL_SCANCODE_F1 and <= SDL_SCANCODE_F12 => Key.F1 + (place - SDL_SCANCODE_F1),
        >= SDL_SCANCODE_KP_1 and <= SDL_SCANCODE_KP_9 => Key.Keypad1 + (place - SDL_SCANCODE_KP_1),
        SDL_SCANCODE_KP_0 => Key.Keypad0,
        SDL_SCANCODE_KP_PERIOD => Key.KeypadPeriod,
        SDL_SCANCODE_KP_DIVIDE => Key.KeypadDivide,
        SDL_SCANCODE_KP_MULTIPLY => Key.KeypadMultiply,
        SDL_SCANCODE_KP_MINUS => Key.KeypadMinus,
        SDL_SCANCODE_KP_PLUS => Key.KeypadPlus,
        SDL_SCANCODE_KP_ENTER => Key.KeypadEnter,
        SDL_SCANCODE_KP_EQUALS => Key.KeypadEquals,
        SDL_SCANCODE_GRAVE => Key.BackQuote,
        SDL_SCANCODE_UP => Key.UpArrow,
        SDL_SCANCODE_DOWN => Key.DownArrow,
        SDL_SCANCODE_RIGHT => Key.RightArrow,
        SDL_SCANCODE_LEFT => Key.LeftArrow,
        SDL_SCANCODE_INSERT => Key.Insert,
        SDL_SCANCODE_HOME => Key.Home,
        SDL_SCANCODE_END => Key.End,
        SDL_SCANCODE_PAGEUP => Key.PageUp,
        SDL_SCANCODE_PAGEDOWN => Key.PageDown,
        SDL_SCANCODE_PAUSE => Key.Pause,
        SDL_SCANCODE_NUMLOCKCLEAR => Key.NumLock,
        SDL_SCANCODE_CAPSLOCK => Key.CapsLock,
        SDL_SCANCODE_SCROLLLOCK => Key.ScrollLock,
        SDL_SCANCODE_LSHIFT => Key.LeftShift,
        SDL_SCANCODE_RSHIFT => Key.RightShift,
        SDL_SCANCODE_LCTRL => Key.LeftControl,
        SDL_SCANCODE_RCTRL => Key.RightControl,
        SDL_SCANCODE_LALT => Key.LeftAlt,
        SDL_SCANCODE_RALT => Key.RightAlt,
        SDL_SCANCODE_LGUI => Key.LeftCommand,
        SDL_SCANCODE_RGUI => Key.RightCommand,
        _ => Key.None,
    };
}
