namespace Zuvan.Engine;

/// <summary>Shows hover and press on an element whose clicks and drags are another component's business.</summary>
public sealed class Highlight : Control;
