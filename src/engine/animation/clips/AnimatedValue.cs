namespace Zuvan.Engine;

/// <summary>
/// A number on a scene object that a clip can drive. Tracks blend with each other when they name the same instance.
/// </summary>
[Shared]
public sealed class AnimatedValue(Func<SceneObject, float> read, Action<SceneObject, float> write)
{
    /// <summary>The alpha of the object's canvas group.</summary>
    public static AnimatedValue Alpha { get; } = Of<CanvasGroup>(group => group.Alpha, (group, alpha) => group.Alpha = alpha);

    /// <summary>Whether the object's canvas group takes the pointer and its controls work: on above a half.</summary>
    public static AnimatedValue Usable { get; } = Of<CanvasGroup>(
        group => group.BlocksPointer ? 1 : 0, (group, on) => group.BlocksPointer = group.Interactable = on > 0.5f);

    public static AnimatedValue OffsetY { get; } =
        Of<UiRect>(rect => rect.Offset.Y, (rect, y) => rect.Offset = rect.Offset with { Y = y });

    /// <summary>A number of a component. On an object without one, it drives nothing.</summary>
    public static AnimatedValue Of<T>(Func<T, float> read, Action<T, float> write)
        where T : Component => new(
        target => target.Get<T>() is { } component ? read(component) : 0,
        (target, value) =>
        {
            if (target.Get<T>() is { } component)
                write(component, value);
        });

    internal float Read(SceneObject target) => read(target);

    internal void Write(SceneObject target, float value) => write(target, value);
}
