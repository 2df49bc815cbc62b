namespace Zuvan.Engine;

public enum PointerButton
{
    Left,
    Right,
    Middle,
}

/// <summary>What one mouse button or finger is doing. It is reused, so copy out what must outlast the call.</summary>
[Shared]
public sealed class PointerEvent
{
    public PointerButton Button { get; init; }

    /// <summary>Pixels from the bottom left.</summary>
    public Vector2 Position { get; set; }

    /// <summary>Pixels moved since the last drag event, or since the press.</summary>
    public Vector2 Delta { get; set; }

    public Vector2 PressPosition { get; set; }

    /// <summary>Notches of the wheel.</summary>
    public Vector2 Scroll { get; set; }

    public Modifiers Modifiers { get; set; }

    /// <summary>2 for the second press of a double click.</summary>
    public int ClickCount { get; set; }

    /// <summary>The topmost element under the pointer.</summary>
    public SceneObject? Over { get; set; }

    /// <summary>The object that is being dragged.</summary>
    public SceneObject? Dragged { get; set; }

    public bool IsLeft => Button == PointerButton.Left;

    public bool IsRight => Button == PointerButton.Right;
}
