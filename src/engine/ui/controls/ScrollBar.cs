namespace Zuvan.Engine;

/// <summary>A place from 0, at the bottom or left, to 1.</summary>
public sealed class ScrollBar : ValueControl<float>, IDragHandler, IClickHandler
{
    const float ShortestHandle = 24;

    /// <summary>Where the handle was gripped, as a share of its length.</summary>
    float grip;

    public ScrollBar() => CountsEachClick = true;

    public bool Horizontal { get; set; }

    /// <summary>Stretched over its share of the bar.</summary>
    public UiRect? Handle { get; set; }

    /// <summary>How much of the content is in view.</summary>
    public float VisibleShare
    {
        get;
        set
        {
            field = Maths.Clamp01(value);
            ShowValue();
        }
    } = 0.2f;

    int Axis => Horizontal ? 0 : 1;

    float HandleShare => MathF.Max(VisibleShare, Maths.Clamp01(ShortestHandle / Rect.Size[Axis]));

    float HandleStart => Value * (1 - HandleShare);

    public override void OnPointerDown(PointerEvent pointer)
    {
        base.OnPointerDown(pointer);
        if (!AcceptsDrag(pointer))
            return;
        float along = (Rect.FractionAt(pointer.Position)[Axis] - HandleStart) / HandleShare;
        grip = along is >= 0 and <= 1 ? along : 0.5f;
        OnDrag(pointer);
    }

    public bool AcceptsDrag(PointerEvent pointer) => pointer.IsLeft && IsInteractable;

    public void OnDrag(PointerEvent pointer)
    {
        if (HandleShare < 1)
            Value = (Rect.FractionAt(pointer.Position)[Axis] - grip * HandleShare) / (1 - HandleShare);
    }

    /// <summary>The press has done it all, and a drop-down that it bubbled to would close.</summary>
    void IClickHandler.OnClick(PointerEvent pointer)
    {
    }

    protected override float Coerce(float value) => Maths.Clamp01(value);

    protected override void ShowValue()
    {
        Vector2 from = Vector2.Zero, to = Vector2.One;
        from[Axis] = HandleStart;
        to[Axis] = HandleStart + HandleShare;
        Handle?.Span(from, to);
    }
}
