namespace Zuvan.Engine;

/// <summary>Turns hovering over an element into signals, for a listener that is no component of that element.</summary>
public sealed class HoverSignals : Component, IHoverHandler
{
    public Signal Entered { get; } = new();

    public Signal Exited { get; } = new();

    public void OnPointerEnter(PointerEvent pointer) => Entered.Raise();

    public void OnPointerExit(PointerEvent pointer) => Exited.Raise();
}
