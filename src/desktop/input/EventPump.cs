/*
 * Pump empties SDL's event queue, and Handle sends each event on: window changes to the platform,
 * mouse motion and buttons to the pointer, and keys, text, scrolling and fingers to the game's
 * input queue. Keys are translated by KeyMap first. The only state kept between events is the list
 * that gives each touching finger a small number.
 */
using SDL;
using static SDL.SDL_EventType;
using static SDL.SDL3;

namespace Zuvan.Desktop;

/// <summary>Moves the desktop's events into the game's input queue, all of them and in order.</summary>
sealed unsafe class EventPump(Game game, DesktopPlatform platform, DesktopPointer pointer)
{
    // A finger's number is its place here: the desktop's own ids are large and never repeat.
    readonly List<SDL_FingerID?> fingers = [];

    InputQueue Queue => game.InputQueue;

    public static bool IsTouchScreen(SDL_TouchID device) =>
        SDL_GetTouchDeviceType(device) == SDL_TouchDeviceType.SDL_TOUCH_DEVICE_DIRECT;

    public void Pump()
    {
        SDL_Event happened;
        while (SDL_PollEvent(&happened))
            Handle(happened);
    }

    void Handle(in SDL_Event happened)
    {
        switch (happened.Type)
        {
            case SDL_EVENT_QUIT or SDL_EVENT_WINDOW_CLOSE_REQUESTED:
                game.Quit();
                break;
            case SDL_EVENT_WINDOW_PIXEL_SIZE_CHANGED or SDL_EVENT_WINDOW_DISPLAY_SCALE_CHANGED:
                platform.Measure();
                break;
            case SDL_EVENT_WINDOW_DISPLAY_CHANGED:
                platform.LimitSize();
                break;
            case SDL_EVENT_WINDOW_FOCUS_GAINED or SDL_EVENT_WINDOW_FOCUS_LOST:
                Queue.SetFocus(happened.Type == SDL_EVENT_WINDOW_FOCUS_GAINED);
                break;
            case SDL_EVENT_KEY_DOWN or SDL_EVENT_KEY_UP:
                HandleKey(happened.key);
                break;
            case SDL_EVENT_TEXT_INPUT:
                Queue.Type(happened.text.GetText() ?? "");
                break;
            case SDL_EVENT_MOUSE_MOTION:
                pointer.Move(happened.motion, Queue);
                break;
            case SDL_EVENT_MOUSE_BUTTON_DOWN or SDL_EVENT_MOUSE_BUTTON_UP:
                pointer.Click(happened.button, Queue);
                break;
            case SDL_EVENT_MOUSE_WHEEL:
                Queue.Scroll(happened.wheel.y, happened.wheel.x);
                break;
            case SDL_EVENT_FINGER_DOWN or SDL_EVENT_FINGER_MOTION or SDL_EVENT_FINGER_UP or SDL_EVENT_FINGER_CANCELED:
                HandleFinger(happened.tfinger);
                break;
        }
    }

    void HandleKey(in SDL_KeyboardEvent happened)
    {
        // A key without a counterpart gives None and is not queued as a key, but it can still type
        // text below.
        Key key = KeyMap.Of(happened.key, happened.scancode);
        if (key != Key.None)
        {
            if (!happened.down)
                Queue.Release(key);
            else if (happened.repeat)
                Queue.Repeat(key);
            else
                Queue.Press(key);
        }

        // The desktop tells what a key types only once a field is being edited. In a long frame, the click into the field and the
        // first letters come together, before the game has seen that click.
        if (happened.down && !happened.repeat && platform.TextEntryArea is null && KeyMap.TextOf(happened) is { } text)
            Queue.Type(text);
    }

    void HandleFinger(in SDL_TouchFingerEvent happened)
    {
        TouchPhase phase = happened.type switch
        {
            SDL_EVENT_FINGER_DOWN => TouchPhase.Began,
            SDL_EVENT_FINGER_MOTION => TouchPhase.Moved,
            SDL_EVENT_FINGER_UP => TouchPhase.Ended,
            _ => TouchPhase.Cancelled,
        };
        // Only a landing on a touch screen gets a number. Fingers on other devices, such as a
        // touchpad, are never entered, so their later events find -1 and are dropped.
        bool lands = phase == TouchPhase.Began && IsTouchScreen(happened.touchID);
        int finger = lands ? Number(happened.fingerID) : fingers.IndexOf(happened.fingerID);
        if (finger < 0)
            return;

        // SDL gives places as fractions from the top left, and the game counts from the bottom
        // left. On a screen of 800x600, (0.25, 0.25) becomes (200, 450).
        Queue.Touch(finger, phase, new Vector2(happened.x, 1 - happened.y) * Screen.Size);
        if (phase is TouchPhase.Ended or TouchPhase.Cancelled)
            fingers[finger] = null;
    }

    /// <summary>
    /// Gives the lowest free number, growing the list only when none is free. With fingers A and B
    /// down as 0 and 1, lifting A empties place 0; C then gets 0 and D gets 2. Places are emptied
    /// rather than removed, since removal would renumber the fingers still down.
    /// </summary>
    int Number(SDL_FingerID id)
    {
        if (!fingers.Contains(null))
            fingers.Add(null);
        int free = fingers.IndexOf(null);
        fingers[free] = id;
        return free;
    }
}
