using System.Runtime.InteropServices;

namespace Zuvan.Engine;

/// <summary>This frame's keys, pointer and touches. Edges last one frame, and every reader sees them.</summary>
public static class Input
{
    const float AxisPerPixel = 0.1f;
    const float AxisPerNotch = 0.1f;

    /// <summary>Pixels from the bottom left.</summary>
    public static Vector2 Pointer => State.Pointer;

    public static Vector2 PointerMotion => State.PointerMotion;

    /// <summary>Notches of the wheel.</summary>
    public static Vector2 Scroll => State.Scroll;

    public static bool AnyPressed => State.Pressed.Count > 0;

    public static bool AnyHeld => State.Down.Count + State.Pressed.Count > 0;

    /// <summary>A key or button went down or up in this frame, or the wheel turned.</summary>
    public static bool AnyUsed => State.Pressed.Count + State.Released.Count > 0 || Scroll != default;

    /// <summary>The left or right mouse button went down or up in this frame.</summary>
    public static bool AnyClicked => State.AnyClicked;

    /// <summary>Those held at this frame's last press, so that quick chords work; without a press, those held now.</summary>
    public static Modifiers Modifiers => LastPress(null)?.Modifiers ?? InputState.ModifiersIn(State.Down);

    public static ReadOnlySpan<Touch> Touches => CollectionsMarshal.AsSpan(State.Touches);

    /// <summary>Everything that happened in this frame, in order.</summary>
    public static ReadOnlySpan<InputEvent> Events => CollectionsMarshal.AsSpan(State.Events);

    /// <summary>Each press of a key or mouse button, before the UI acts on it.</summary>
    public static Signal<InputEvent> RawPress => State.RawPress;

    public static bool HasFocus => State.HasFocus;

    public static bool HasTouchScreen => Game.Current.Platform.HasTouchScreen;

    public static string Clipboard
    {
        get => Game.Current.Platform.Clipboard;
        set => Game.Current.Platform.Clipboard = value;
    }

    static InputState State => Game.Current.Input;

    /// <summary>A key that went down and up within this frame counts as held in it, so that quick chords work.</summary>
    public static bool IsHeld(Key key) => State.Down.Contains(key) || State.Pressed.Contains(key);

    public static bool WasPressed(Key key) => State.Pressed.Contains(key);

    /// <summary>The key went down in this frame while these modifiers were held.</summary>
    public static bool WasPressed(Key key, Modifiers held) => LastPress(key) is { } press && (press.Modifiers & held) == held;

    public static bool WasReleased(Key key) => State.Released.Contains(key);

    /// <summary>The mouse button was let go in this frame, soon after its press and without a drag.</summary>
    public static bool WasClicked(Key button) => State.Clicks.Contains(button);

    /// <summary>"Mouse X", "Mouse Y", "Mouse ScrollWheel", or an axis that the game defined; any other reads 0.</summary>
    public static float Axis(string name) => name switch
    {
        "Mouse X" => PointerMotion.X / Screen.Density * AxisPerPixel,
        "Mouse Y" => PointerMotion.Y / Screen.Density * AxisPerPixel,
        "Mouse ScrollWheel" => Scroll.Y * AxisPerNotch,
        _ => State.Axes.TryGetValue(name, out var read) ? Math.Clamp(read(), -1, 1) : 0,
    };

    /// <summary>Defines an axis such as "Horizontal". It is read at each use, so rebinding a key takes effect at once.</summary>
    public static void DefineAxis(string name, Func<float> read) => State.Axes[name] = read;

    static InputEvent? LastPress(Key? key)
    {
        ReadOnlySpan<InputEvent> events = Events;
        for (int i = events.Length - 1; i >= 0; i--)
        {
            if (events[i].Kind == InputKind.Press && (key is null || events[i].Key == key))
                return events[i];
        }

        return null;
    }
}
