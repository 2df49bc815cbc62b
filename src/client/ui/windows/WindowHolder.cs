namespace Zuvan;

/// <summary>Marks an element whose children are windows, which a popup then keeps clear of.</summary>
public sealed class WindowHolder : Staged<WindowHolder>;
