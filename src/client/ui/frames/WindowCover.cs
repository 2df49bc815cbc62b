namespace Zuvan;

/// <summary>
/// A dialog over the whole of its window. It covers the title bar too, so it brings a window that hangs over the screen's edge
/// back into view: its own buttons could be out of reach otherwise.
/// </summary>
public sealed class WindowCover : Component
{
    protected override void OnEnable() => Owner.GetInParents<UGUIWindow>()?.Owner.Rect.KeepOnScreen();
}
