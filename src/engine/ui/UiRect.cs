namespace Zuvan.Engine;

/// <summary>
/// The rectangle of a UI element. Anchors are fractions of the parent's rectangle, from its bottom left; the pivot is the
/// fraction of this one at which the object sits. Moving the object moves the rectangle, and the other way round.
/// </summary>
public sealed partial class UiRect : Component
{
    static readonly Vector2 Middle = new(0.5f);

    Vector2 anchorMin = Middle, anchorMax = Middle, pivot = Middle;
    Vector2 offset, sizeOffset;

    public Vector2 AnchorMin { get => anchorMin; set => Set(ref anchorMin, value); }

    public Vector2 AnchorMax { get => anchorMax; set => Set(ref anchorMax, value); }

    public Vector2 Pivot { get => pivot; set => Set(ref pivot, value); }

    /// <summary>From the anchors to the pivot.</summary>
    public Vector2 Offset { get => offset; set => Set(ref offset, value); }

    /// <summary>What the size adds to the span between the anchors.</summary>
    public Vector2 SizeOffset { get => sizeOffset; set => Set(ref sizeOffset, value); }

    /// <summary>The size as it is now. Setting it also fixes it against layouts and fitting.</summary>
    public Vector2 Size
    {
        get => Bounds.Size;
        set => (Width, Height) = (value.X, value.Y);
    }

    /// <inheritdoc cref="Size"/>
    public float Width
    {
        get => Bounds.Width;
        set
        {
            FixedWidth = value;
            Resize(new(value, Height));
        }
    }

    /// <inheritdoc cref="Size"/>
    public float Height
    {
        get => Bounds.Height;
        set
        {
            FixedHeight = value;
            Resize(new(Width, value));
        }
    }

    /// <summary>In the object's own space, where the pivot is the origin.</summary>
    public Rect Bounds { get; private set; }

    /// <summary>The upright box around the element, in pixels. It means that only under a screen canvas.</summary>
    public Rect ScreenBounds => Enclose(Bounds, Owner.LocalToWorld);

    Rect ParentBounds => Owner.Parent?.RectOrNone?.Bounds ?? default;

    Vector2 AnchorSpan => ParentBounds.Size * (anchorMax - anchorMin);

    Vector2 AnchorPoint => ParentBounds.Min + ParentBounds.Size * anchorMin + AnchorSpan * pivot;

    /// <summary>Puts both anchors and the pivot at one fraction, such as (1, 1) for the top right corner.</summary>
    public void Pin(Vector2 anchor, Vector2 offsetFromAnchor = default)
    {
        Vector2 size = Size;
        anchorMin = anchorMax = pivot = anchor;
        offset = offsetFromAnchor;
        sizeOffset = size;
        Apply();
    }

    /// <summary>Follows the parent's rectangle, less a margin.</summary>
    public void Fill(Insets margin = default) => Span(Vector2.Zero, Vector2.One, margin);

    /// <summary>Follows a part of the parent's rectangle, less a margin.</summary>
    public void Span(Vector2 from, Vector2 to, Insets margin = default)
    {
        anchorMin = from;
        anchorMax = to;
        sizeOffset = -margin.Size;
        offset = new Vector2(margin.Left, margin.Bottom) + sizeOffset * pivot;
        Apply();
    }

    /// <summary>A point of the screen in the object's own space.</summary>
    public Vector2 FromScreen(Vector2 point) => Owner.PointToLocal(point.WithZ()).XY;

    /// <summary>Where a point of the screen lies, from (0, 0) at the bottom left to (1, 1); not clamped.</summary>
    public Vector2 FractionAt(Vector2 screenPoint) => (FromScreen(screenPoint) - Bounds.Min) / Vector2.Max(Size, new(1e-3f));

    public bool ContainsScreenPoint(Vector2 point) => Bounds.Contains(FromScreen(point));

    /// <summary>Moves the element as little as brings it on screen. If it is too large, its top left corner wins.</summary>
    public void KeepOnScreen()
    {
        LayOutNow();
        Rect box = ScreenBounds;
        float x = MathF.Max(MathF.Min(box.X, Screen.Width - box.Width), 0);
        float y = MathF.Min(MathF.Max(box.Y, 0), Screen.Height - box.Height);
        if (new Vector2(x, y) - box.Min is { IsNearZero: false } push)
            Owner.Position += push.WithZ();
    }

    internal static Rect Enclose(Rect rect, in Matrix4x4 matrix)
    {
        var center = Vector2.Transform(rect.Center, matrix);
        Vector2 half = (Vector2.Abs(new(matrix.M11, matrix.M12)) * rect.Width +
            Vector2.Abs(new(matrix.M21, matrix.M22)) * rect.Height) / 2;
        return Rect.FromCorners(center - half, center + half);
    }

    internal void FollowOwner() => offset = Owner.LocalPosition.XY - AnchorPoint;

    internal void Reparented(bool keepWorldPose)
    {
        if (keepWorldPose)
        {
            sizeOffset = Size - AnchorSpan;
            FollowOwner();
        }

        Apply();
        InvalidateLayout();
    }

    /// <summary>Changes the size about the pivot, whatever the anchors are.</summary>
    internal void Resize(Vector2 size) => SizeOffset = size - AnchorSpan;

    /// <summary>Takes a box that is measured down from the parent's top left corner, as layouts count.</summary>
    internal void Occupy(Vector2 fromTopLeft, Vector2 size)
    {
        anchorMin = anchorMax = Vector2.UnitY;
        sizeOffset = size;
        offset = new Vector2(fromTopLeft.X, -fromTopLeft.Y - size.Y) + size * pivot;
        Apply();
    }

    void Set(ref Vector2 part, Vector2 value)
    {
        if (part == value || !value.WithZ().AllFinite)
            return;
        part = value;
        Apply();
    }

    void Apply()
    {
        Owner.PlaceByRect(AnchorPoint + offset);
        Vector2 size = AnchorSpan + sizeOffset;
        var bounds = new Rect(-pivot.X * size.X, -pivot.Y * size.Y, size.X, size.Y);
        if (bounds == Bounds)
            return;
        Bounds = bounds;
        NoteResized();
        for (int i = 0; i < Owner.Children.Count; i++)
            Owner.Children[i].RectOrNone?.Apply();
    }
}
