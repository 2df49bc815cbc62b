namespace Zuvan.Engine;

/// <summary>
/// The looks of the overlay's controls: a template for each. The first label in one takes its text. A container's children go
/// after those that it has already.
/// </summary>
[Shared]
public sealed class OverlaySkin
{
    /// <summary>A column that catches the pointer.</summary>
    public required SceneObject Window { get; init; }

    public required SceneObject Row { get; init; }

    /// <summary>Holds a scroll view, whose content is a column.</summary>
    public required SceneObject ScrollView { get; init; }

    public required SceneObject Title { get; init; }

    public required SceneObject Label { get; init; }

    public required SceneObject Button { get; init; }

    /// <summary>A caption, then the field.</summary>
    public required SceneObject TextField { get; init; }

    public required SceneObject Toggle { get; init; }

    /// <summary>A caption, then the slider.</summary>
    public required SceneObject Slider { get; init; }

    /// <summary>An empty element.</summary>
    public required SceneObject Space { get; init; }
}
