namespace Zuvan.Engine;

public sealed partial class SceneObject
{
    /// <summary>The rectangle that makes this object a UI element. It is added on first use.</summary>
    public UiRect Rect => RectOrNone ?? Add<UiRect>();

    public UiRect? RectOrNone { get; private set; }

    /// <summary>The rectangle's way of moving its object, which must not be reported back to it.</summary>
    internal void PlaceByRect(Vector2 position) => SetPosePart(ref localPosition, new Vector3(position, localPosition.Z));
}
