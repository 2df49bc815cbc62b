namespace Zuvan.Engine;

public enum InputKind
{
    Press,

    /// <summary>A held key repeating, for text editing; it is no new press.</summary>
    Repeat,
    Release,
    Text,
    PointerMove,
    Scroll,
    Touch,
    FocusGained,
    FocusLost,
}

/// <summary>One thing that the player did.</summary>
public readonly record struct InputEvent(InputKind Kind)
{
    public Key Key { get; init; }

    /// <summary>The modifier keys held at that moment.</summary>
    public Modifiers Modifiers { get; init; }

    /// <summary>Where the pointer or the finger was.</summary>
    public Vector2 Position { get; init; }

    /// <summary>Pixels for a pointer move, notches for a scroll.</summary>
    public Vector2 Delta { get; init; }

    public string? Text { get; init; }

    public int Finger { get; init; }

    public TouchPhase Phase { get; init; }

    /// <summary>Set on the mouse events that the first finger also produces.</summary>
    public bool FromTouch { get; init; }
}

public enum TouchPhase
{
    Began,
    Moved,
    Resting,
    Ended,
    Cancelled,
}

/// <summary>A finger in this frame; <paramref name="Delta"/> is how far it moved since the last.</summary>
public readonly record struct Touch(int Finger, TouchPhase Phase, Vector2 Position, Vector2 Delta)
{
    public bool IsOver => Phase is TouchPhase.Ended or TouchPhase.Cancelled;
}
