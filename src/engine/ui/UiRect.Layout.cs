namespace Zuvan.Engine;

public sealed partial class UiRect
{
    [Transient]
    bool needsLayout = true;

    [Transient]
    float? measuredWidth;

    [Transient]
    (float AtWidth, float Height)? measuredHeight;

    /// <summary>The width that layouts give the element, instead of measuring its content.</summary>
    public float? FixedWidth { get; set => SetHint(ref field, value); }

    /// <summary>The height that layouts give the element, instead of measuring its content.</summary>
    public float? FixedHeight { get; set => SetHint(ref field, value); }

    public Vector2 MinSize { get; set => SetHint(ref field, value); }

    public Vector2 MaxSize { get; set => SetHint(ref field, value); } = new(float.PositiveInfinity);

    /// <summary>The element's share of the spare room along its row or column. It is also the first to give room up.</summary>
    public float Grow { get; set => SetHint(ref field, value); }

    /// <summary>Where the element sits across its row or column, when that differs from its siblings.</summary>
    public Align? AlignSelf { get; set => SetHint(ref field, value); }

    /// <summary>The parent's layout leaves this element to its anchors.</summary>
    public bool IgnoreLayout { get; set => SetHint(ref field, value); }

    /// <summary>Takes its preferred width by itself, where no layout places it.</summary>
    public bool FitWidth { get; set => SetHint(ref field, value); }

    /// <summary>Takes its preferred height by itself, where no layout places it.</summary>
    public bool FitHeight { get; set => SetHint(ref field, value); }

    /// <summary>The root canvas that shows the element.</summary>
    public Canvas? RootCanvas => Canvas.RootAbove(Owner);

    [field: Transient]
    internal CanvasGroup? Group { get; set; }

    [field: Transient]
    internal Canvas? OwnCanvas { get; set; }

    /// <summary>Nothing at or below this element can be seen, so none of it is worth laying out.</summary>
    internal bool IsConcealed => OwnCanvas is { Enabled: false } || Group is { Conceals: true };

    /// <summary>Nothing at or below this element can be seen or hit.</summary>
    internal bool IsAbsent => OwnCanvas is { Enabled: false } || Group is { BlocksPointer: false, Conceals: true };

    Layout? OwnLayout => Get<Layout>() is { Enabled: true } layout ? layout : null;

    bool IsPlacedByLayout => !IgnoreLayout && Owner.Parent?.RectOrNone?.OwnLayout is not null;

    public float PreferredWidth() => measuredWidth ??= Limit(FixedWidth ?? MeasureContent(null), 0);

    public float PreferredHeight(float atWidth)
    {
        if (measuredHeight is not { } known || known.AtWidth != atWidth)
            measuredHeight = known = (atWidth, Limit(FixedHeight ?? MeasureContent(atWidth), 1));
        return known.Height;
    }

    /// <summary>Says that the content's size may have changed. The layout follows at the end of the frame.</summary>
    public void InvalidateLayout()
    {
        Repaint();
        for (SceneObject? next = Owner; next is not null; next = next.Parent)
        {
            if (next.RectOrNone is not { } rect)
                continue;
            rect.needsLayout = true;
            rect.measuredWidth = null;
            rect.measuredHeight = null;
            if (rect != this && rect.IsConcealed && !rect.IsPlacedByLayout)
                return;
        }
    }

    /// <summary>Says that the element looks different, at the same size.</summary>
    public void Repaint()
    {
        if (!Owner.IsLive || OwnCanvas is { IsWorldRoot: true })
            return;
        for (SceneObject? next = Owner; next is not null; next = next.Parent)
        {
            if (next.RectOrNone is not { } rect)
                continue;
            if (rect != this && rect.Group is { Conceals: true, BlocksPointer: false })
                return;
            rect.OwnCanvas?.NoteChange();
        }
    }

    /// <summary>
    /// Brings the layout of this element, and of those that place it, up to date at once, even while it is hidden.
    /// </summary>
    public void LayOutNow()
    {
        if (IsPlacedByLayout)
        {
            Owner.Parent!.Rect.LayOutNow();
            return;
        }

        using var pass = LayoutPass.Begin();
        LayOut(evenIfConcealed: true);
    }

    internal float Limit(float length, int axis) => MathF.Max(MathF.Min(length, MaxSize[axis]), MinSize[axis]);

    internal void LayOut(bool evenIfConcealed)
    {
        if (!needsLayout || (!evenIfConcealed && IsConcealed))
            return;
        LayoutPass.Count();
        if ((FitWidth || FitHeight) && !IsPlacedByLayout)
        {
            float width = FitWidth ? PreferredWidth() : Width;
            Resize(new(width, FitHeight ? PreferredHeight(width) : Height));
        }

        needsLayout = false;
        OwnLayout?.Arrange();
        LayOutChildren(Owner, evenIfConcealed);
    }

    protected override void OnEnable() => InvalidateLayout();

    protected override void OnDisable() => InvalidateLayout();

    protected override void OnChildrenChanged()
    {
        InvalidateLayout();
        OwnCanvas?.NoteChange();
    }

    static void LayOutChildren(SceneObject parent, bool evenIfConcealed)
    {
        for (int i = 0; i < parent.Children.Count; i++)
        {
            SceneObject child = parent.Children[i];
            if (!child.Active)
                continue;
            if (child.RectOrNone is { } rect)
                rect.LayOut(evenIfConcealed);
            else
                LayOutChildren(child, evenIfConcealed);
        }
    }

    void NoteResized()
    {
        // A pass goes from the top down, and reaches this element without being led to it.
        if (LayoutPass.IsRunning)
        {
            needsLayout = true;
            Repaint();
        }
        else
        {
            InvalidateLayout();
        }

        OwnCanvas?.NoteChange();
    }

    /// <summary>The width, or the height at a width. A layout speaks for the element; else its largest visual does.</summary>
    float MeasureContent(float? atWidth)
    {
        if (OwnLayout is { } layout)
            return atWidth is { } width ? layout.PreferredHeight(width) : layout.PreferredWidth();
        float largest = 0;
        foreach (Component component in Owner.Components)
        {
            if (component is Visual { Enabled: true } visual)
                largest = MathF.Max(largest, atWidth is { } width ? visual.PreferredHeight(width) : visual.PreferredWidth());
        }

        return largest;
    }

    void SetHint<T>(ref T hint, T value)
    {
        if (EqualityComparer<T>.Default.Equals(hint, value))
            return;
        hint = value;
        InvalidateLayout();
    }
}
