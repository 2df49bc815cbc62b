namespace Zuvan;

/// <summary>The picture of one item on one map.</summary>
public sealed class MiniMapMark : Component
{
    public Image icon = null!;
    public UGUIMiniTooltipEvent hint = null!;

    /// <param name="place">From the middle of the map.</param>
    public void Show(MiniMapItem item, Vector2 place, float size)
    {
        icon.Sprite = item.Icon;
        icon.Color = item.Color;
        icon.CatchesPointer = item.InfoText != "";
        Owner.Rect.Offset = place;
        Owner.Rect.Size = new(size);
        hint.dectName = item.InfoText;
    }
}
