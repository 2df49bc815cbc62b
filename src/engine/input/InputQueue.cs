namespace Zuvan.Engine;

/// <summary>What the player has done and the game has not seen yet. A host or a test fills it, on the main thread.</summary>
public sealed class InputQueue
{
    Vector2 pointer;
    int? leadingFinger;

    public bool IsEmpty => Events.Count == 0;

    internal Queue<InputEvent> Events { get; } = new();

    public void Press(Key key) => Events.Enqueue(new(InputKind.Press) { Key = key });

    public void Repeat(Key key) => Events.Enqueue(new(InputKind.Repeat) { Key = key });

    public void Release(Key key) => Events.Enqueue(new(InputKind.Release) { Key = key });

    public void Tap(Key key)
    {
        Press(key);
        Release(key);
    }

    public void Type(string text) => Events.Enqueue(new(InputKind.Text) { Text = text });

    public void MovePointer(Vector2 position) => MovePointer(position, position - pointer);

    /// <summary>
    /// The motion is given apart because a locked pointer, or one at the screen's edge, moves without going anywhere.
    /// </summary>
    public void MovePointer(Vector2 position, Vector2 motion)
    {
        pointer = position;
        Events.Enqueue(new(InputKind.PointerMove) { Position = position, Delta = motion });
    }

    /// <summary>Positive is away from the player, and to the right.</summary>
    public void Scroll(float notches, float sideways = 0) =>
        Events.Enqueue(new(InputKind.Scroll) { Delta = new(sideways, notches) });

    /// <summary>The first finger down also acts as the pointer and mouse button 0.</summary>
    public void Touch(int finger, TouchPhase phase, Vector2 position)
    {
        Events.Enqueue(new(InputKind.Touch) { Finger = finger, Phase = phase, Position = position });
        if (phase == TouchPhase.Began)
            leadingFinger ??= finger;
        if (leadingFinger != finger)
            return;

        Vector2 motion = phase == TouchPhase.Began ? default : position - pointer;
        pointer = position;
        Events.Enqueue(new(InputKind.PointerMove) { Position = position, Delta = motion, FromTouch = true });
        if (phase == TouchPhase.Began)
        {
            Events.Enqueue(new(InputKind.Press) { Key = Key.Mouse0, FromTouch = true });
        }
        else if (phase is TouchPhase.Ended or TouchPhase.Cancelled)
        {
            Events.Enqueue(new(InputKind.Release) { Key = Key.Mouse0, FromTouch = true });
            leadingFinger = null;
        }
    }

    public void SetFocus(bool focused) => Events.Enqueue(new(focused ? InputKind.FocusGained : InputKind.FocusLost));
}
