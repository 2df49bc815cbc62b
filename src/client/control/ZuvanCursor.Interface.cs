namespace Zuvan;

// Whether the interface is in the way of the world. The static forms also serve scenes without a cursor.
public sealed partial class ZuvanCursor
{
    public static bool PointerIsOverUI => UiEvents.IsPointerOverUi || ZuvanUiSystem.IsMouseOverFrame();

    public static bool TapIsOverUI => Input.Touches is [var first, ..] && UiEvents.TopAt(first.Position) is not null;
}
