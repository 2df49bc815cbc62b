namespace Zuvan;

/// <summary>A hint that follows the pointer for as long as what it describes can be seen. Its pivot is its bottom left.</summary>
public abstract class PointerPopup : Component
{
    /// <summary>Pixels between the pointer and the hint.</summary>
    protected const float Clearance = 5;

    public SceneObject? target;
    public bool showing;

    /// <summary>In pixels.</summary>
    protected Vector2 ScreenSize
    {
        get
        {
            Owner.Rect.LayOutNow();
            return Owner.Rect.ScreenBounds.Size;
        }
    }

    /// <summary>A colour channel as a byte, rounded down.</summary>
    public static byte ToByte(float value) => ColorTypeConverter.ToByte(value);

    public virtual void Hide()
    {
        Owner.GetOrAdd<CanvasGroup>().Alpha = 0;
        showing = false;
    }

    protected void Open(SceneObject? described)
    {
        Owner.GetOrAdd<CanvasGroup>().Alpha = 1;
        Owner.Position = Vector2.Min(Input.Pointer + new Vector2(Clearance), Screen.Size - ScreenSize).WithZ();
        target = described;
        showing = true;
    }

    protected abstract void FollowPointer();

    protected override void OnStart() => Hide();

    protected override void OnUpdate()
    {
        if (!showing)
            return;
        if (target.OrNone is { ActiveInHierarchy: true } described && CanvasGroup.AlphaOf(described) > 0)
            FollowPointer();
        else
            Hide();
    }
}
