namespace Zuvan;

/// <summary>Any colour at all: a slider for the hue, and a field with the saturation across it and the value up it.</summary>
public sealed class HsvPicker : Control, IDragHandler
{
    /// <summary>The field, which is painted in the pure hue under its gradients.</summary>
    public Image shades = null!;

    public UiRect marker = null!;
    public Slider hue = null!;

    Vector2 shade = Vector2.One;

    /// <summary>The player has picked a colour.</summary>
    public Signal<Color> Changed { get; } = new();

    public Color Color => Color.FromHsv(hue.Value, shade.X, shade.Y);

    /// <summary>Raises nothing.</summary>
    public void Show(Color color)
    {
        (float angle, shade.X, shade.Y) = color.ToHsv();
        hue.SetSilently(angle);
        Paint();
    }

    public void HueMoved(float value) => Announce();

    public override void OnPointerDown(PointerEvent pointer)
    {
        base.OnPointerDown(pointer);
        OnDrag(pointer);
    }

    public bool AcceptsDrag(PointerEvent pointer) => pointer.IsLeft && IsInteractable;

    public void OnDrag(PointerEvent pointer)
    {
        if (!AcceptsDrag(pointer))
            return;
        shade = Vector2.Clamp(shades.Rect.FractionAt(pointer.Position), Vector2.Zero, Vector2.One);
        Announce();
    }

    void Announce()
    {
        Paint();
        Changed.Raise(Color);
    }

    void Paint()
    {
        shades.Color = Color.FromHsv(hue.Value, 1, 1);
        marker.AnchorMin = marker.AnchorMax = shade;
    }
}
