namespace Zuvan.Engine;

/// <summary>A number in a range, from left to right. Without a handle and made non-interactable, it is a gauge.</summary>
public sealed class Slider : ValueControl<float>, IDragHandler
{
    public float Min { get; set => SetRule(ref field, value); }

    public float Max { get; set => SetRule(ref field, value); } = 1;

    public bool WholeNumbers { get; set => SetRule(ref field, value); }

    /// <summary>The highest value is at the left.</summary>
    public bool Reversed { get; set => SetRule(ref field, value); }

    /// <summary>Stretched over the value's share of its parent.</summary>
    public UiRect? Fill { get; set; }

    /// <summary>Anchored at the value's place along its parent.</summary>
    public UiRect? Handle { get; set; }

    /// <summary>The value as a share of the range, from the left.</summary>
    public float Fraction
    {
        get => Reversed ? Maths.InverseLerp(Max, Min, Value) : Maths.InverseLerp(Min, Max, Value);
        set => Value = Maths.Lerp(Min, Max, Reversed ? 1 - value : value);
    }

    public override void OnPointerDown(PointerEvent pointer)
    {
        base.OnPointerDown(pointer);
        OnDrag(pointer);
    }

    public bool AcceptsDrag(PointerEvent pointer) => pointer.IsLeft && IsInteractable;

    public void OnDrag(PointerEvent pointer)
    {
        if (AcceptsDrag(pointer))
            Fraction = ((Handle ?? Fill)?.Owner.Parent?.Rect ?? Rect).FractionAt(pointer.Position).X;
    }

    protected override float Coerce(float value)
    {
        float within = value > Min ? MathF.Min(value, MathF.Max(Max, Min)) : Min;
        return WholeNumbers ? MathF.Round(within) : within;
    }

    protected override void ShowValue()
    {
        Fill?.AnchorMax = Fill.AnchorMax with { X = Fraction };
        Handle?.AnchorMin = Handle.AnchorMin with { X = Fraction };
        Handle?.AnchorMax = Handle.AnchorMax with { X = Fraction };
    }

    void SetRule<T>(ref T rule, T value)
    {
        rule = value;
        Value = Coerce(Value);
    }
}
