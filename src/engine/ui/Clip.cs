namespace Zuvan.Engine;

/// <summary>
/// Cuts this element and all below it off at the upright box around its rectangle, for drawing and for the pointer.
/// </summary>
public sealed class Clip : UiComponent;
