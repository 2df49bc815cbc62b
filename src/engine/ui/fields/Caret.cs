namespace Zuvan.Engine;

/// <summary>Draws an input field's caret and selection, on the object of its label.</summary>
sealed class Caret : Visual
{
    const float Width = 1;

    public Caret() => CatchesPointer = false;

    /// <summary>None while the field is not being edited.</summary>
    [field: Transient]
    public (int Start, int End)? Span { get; set => SetLook(ref field, value); }

    [field: Transient]
    public bool IsLit { get; set => SetLook(ref field, value); }

    /// <summary>Says that the text under it has changed or moved.</summary>
    public void FollowText() => Repaint();

    private protected override void Paint(Painter painter)
    {
        if (Span is not var (start, end))
            return;
        Label label = Require<Label>();
        painter.SetColor(start == end ? label.Color : Color);
        if (start == end && IsLit)
            painter.Box(painter.ToPixels(label.CaretBox(start) with { Width = Width }));
        foreach (Rect box in label.BoxesBetween(start, end))
            painter.Box(painter.ToPixels(box));
    }
}
