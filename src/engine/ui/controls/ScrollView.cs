namespace Zuvan.Engine;

/// <summary>
/// Shows a part of its content, which gets its preferred size along the axis that scrolls and the view's size across it. The
/// element needs a <see cref="Clip"/>, and something that catches the pointer.
/// </summary>
public sealed class ScrollView : Layout, IScrollHandler, IDragHandler
{
    const float UnitsPerNotch = 52;
    const float Slack = 0.5f;

    /// <summary>How far the content is moved from its start, and how far it can be.</summary>
    float scrolled, range;

    /// <summary>A position that was set ahead of the layout that it is meant for.</summary>
    float? wanted;

    public UiRect Content { get; set => SetShape(ref field, value); } = null!;

    public bool Horizontal { get; set => SetShape(ref field, value); }

    /// <summary>The room that the view asks for along its axis; with none, enough for all of its content.</summary>
    public float? PreferredLength { get; set => SetShape(ref field, value); }

    /// <summary>Active only while there is something to scroll. It should ignore the layout.</summary>
    public ScrollBar? Bar
    {
        get;
        set
        {
            field?.Changed.Remove(FollowBar);
            field = value;
            value?.SetSilently(Position);
            value?.Changed.Add(FollowBar);
        }
    }

    /// <summary>What the content leaves free for the bar while that shows.</summary>
    public float Gutter { get; set => SetShape(ref field, value); }

    /// <summary>Leaves the gutter free even without a bar, so that the content's width does not depend on its length.</summary>
    public bool KeepsGutter { get; set => SetShape(ref field, value); }

    /// <summary>While the view is at the end, it stays there as the content grows.</summary>
    public bool StickToEnd { get; set; }

    /// <summary>Raised with the position whenever the content has moved.</summary>
    public Signal<float> Scrolled { get; } = new();

    /// <summary>1 is the top, or the right; 0 is the bottom, or the left.</summary>
    public float Position
    {
        get => wanted ?? Flipped(range > 0 ? scrolled / range : StickToEnd ? 1 : 0);
        set
        {
            ScrollTo(Flipped(Maths.Clamp01(value)) * range);
            wanted = Maths.Clamp01(value);
            Bar?.SetSilently(wanted.Value);
            Rect.InvalidateLayout();
        }
    }

    public bool CanScroll => range > 0;

    public override float PreferredWidth() => Horizontal
        ? PreferredLength ?? Content.PreferredWidth() + Padding.Size.X
        : Content.PreferredWidth() + Padding.Size.X + Gutter;

    public override float PreferredHeight(float atWidth) => Horizontal
        ? Content.PreferredHeight(Content.PreferredWidth()) + Padding.Size.Y + Gutter
        : PreferredLength ?? Content.PreferredHeight(atWidth - Padding.Size.X) + Padding.Size.Y;

    /// <summary>Scrolls as little as brings an element of the content into view.</summary>
    public void Reveal(UiRect element)
    {
        Rect.LayOutNow();
        Rect box = UiRect.Enclose(element.Bounds, element.Owner.LocalToWorld * Content.Owner.WorldToLocal);
        float start = Horizontal ? box.X - Content.Bounds.X : Content.Bounds.Max.Y - box.Max.Y;
        float overhang = Horizontal ? box.Width - Room.X : box.Height - Room.Y;
        float showingItsEnd = MathF.Max(scrolled, start + overhang);
        ScrollTo(MathF.Min(showingItsEnd, start));
    }

    public void OnScroll(PointerEvent pointer)
    {
        if (CanScroll)
            ScrollTo(scrolled + ((Horizontal ? pointer.Scroll.X : 0) - pointer.Scroll.Y) * UnitsPerNotch);
        else
            Handlers.Bubble<IScrollHandler>(Owner.Parent, pointer, static (outer, e) => outer.OnScroll(e));
    }

    public bool AcceptsDrag(PointerEvent pointer) => pointer.IsLeft && CanScroll;

    public void OnDrag(PointerEvent pointer)
    {
        Vector2 moved = Rect.FromScreen(pointer.Position) - Rect.FromScreen(pointer.Position - pointer.Delta);
        ScrollTo(scrolled + (Horizontal ? -moved.X : moved.Y));
    }

    protected internal override void Arrange()
    {
        bool atEnd = scrolled >= range - Slack;
        Vector2 size = ContentSize(KeepsGutter ? Gutter : 0);
        if (Overhang(size) > 0)
            size = ContentSize(Gutter);
        range = Overhang(size);
        Place(Content, default, size);
        float target = wanted is { } position ? Flipped(position) * range : StickToEnd && atEnd ? range : scrolled;
        ScrollTo(target);
        Bar?.Owner.Active = CanScroll;
        Bar?.VisibleShare = 1 - range / (Horizontal ? size.X : size.Y);
    }

    float Flipped(float share) => Horizontal ? share : 1 - share;

    float Overhang(Vector2 size) => (Horizontal ? size.X - Room.X : size.Y - Room.Y) is var over and > Slack ? over : 0;

    Vector2 ContentSize(float gutter) => Horizontal
        ? new(MathF.Max(Content.PreferredWidth(), Room.X), Room.Y - gutter)
        : new(Room.X - gutter, MathF.Max(Content.PreferredHeight(Room.X - gutter), Room.Y));

    void FollowBar(float position) => Position = position;

    void ScrollTo(float distance)
    {
        float before = scrolled;
        scrolled = Math.Clamp(distance, 0, range);
        wanted = null;
        Place(Content, Horizontal ? new(-scrolled, 0) : new(0, -scrolled), Content.Size);
        Bar?.SetSilently(Position);
        if (scrolled != before)
            Scrolled.Raise(Position);
    }
}
