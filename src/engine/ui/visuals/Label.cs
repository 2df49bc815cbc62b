using System.Diagnostics.CodeAnalysis;

namespace Zuvan.Engine;

/// <summary>Text in an element's rectangle. It is plain, unless it is <see cref="Rich"/>.</summary>
public sealed class Label : Visual
{
    // Text may stick out of its box by this much, as descenders and rounding do, and still count as fitting.
    const float Slack = 1;
    const float ShrinkStep = 0.5f;

    [Transient]
    TextBlock? block;

    [Transient]
    (int Revision, Vector2 Room, float Zoom)? shrunk;
    [Transient] float legibleSize;

    [AllowNull]
    public string Text { get; set => SetShape(ref field, value ?? ""); } = "";

    /// <summary>Reads the tags in its text, which are otherwise shown as they are written.</summary>
    public bool Rich { get; set => SetShape(ref field, value); }

    public float FontSize { get => Style.BaseSize; set => Style = Style with { BaseSize = MathF.Max(value, RichText.MinSize) }; }

    public FontWeight Weight { get => Style.BaseWeight; set => Style = Style with { BaseWeight = value }; }

    public TextAlign Align { get; set => SetLook(ref field, value); } = TextAlign.Left;

    public bool Wraps { get; set => SetShape(ref field, value); } = true;

    /// <summary>A line that is too long ends in an ellipsis, whether or not the label <see cref="Wraps"/>.</summary>
    public bool CutsOff { get; set => SetShape(ref field, value); }

    /// <summary>The distance between lines, as a multiple of the usual.</summary>
    public float LineSpacing { get; set => SetShape(ref field, value); } = 1;

    /// <summary>The smallest font size that the text may shrink to in order to fit; with none, it never shrinks.</summary>
    public float? ShrinksTo { get; set => SetLook(ref field, value); }

    public float OutlineWidth { get; set => SetLook(ref field, value); }

    public Color OutlineColor { get; set => SetLook(ref field, value); } = Color.Black;

    /// <summary>With none, sprite tags use <see cref="SpriteSheet.Default"/>.</summary>
    public SpriteSheet? Sprites { get; set => SetLook(ref field, value); }

    /// <summary>What a player reads: the text without its tags.</summary>
    public string PlainText => Rich ? RichText.Strip(Text) : Text;

    public int LineCount => Arranged(out _).Rows.Length;

    /// <summary>The box that the text takes up, in the object's own space.</summary>
    public Rect TextBounds
    {
        get
        {
            Vector2 size = Arranged(out float zoom).Size * zoom, shares = Align.Shares;
            Vector2 corner = Rect.Bounds.Min + (Rect.Size - size) * new Vector2(shares.X, 1 - shares.Y) + (Scroll ?? default);
            return new(corner.X, corner.Y, size.X, size.Y);
        }
    }

    /// <summary>The font size after enlarging and shrinking.</summary>
    public float ShownSize => FontSize * Zoom();

    /// <summary>The text does not fit its rectangle, even after wrapping and shrinking.</summary>
    public bool Overflows => Scroll is null && Text.Length > 0 && !Fits(TextBounds.Size, Slack);

    public override Rect DrawnBounds =>
        Engine.Rect.FromCorners(Vector2.Min(Rect.Bounds.Min, TextBounds.Min), Vector2.Max(Rect.Bounds.Max, TextBounds.Max));

    /// <summary>How far an input field has moved the text to keep its caret in view; none for any other label.</summary>
    internal Vector2? Scroll { get; set => SetLook(ref field, value); }

    TextStyle Style { get; set => SetShape(ref field, value); } = new(14, FontWeight.Regular);

    /// <summary>By how much the text would like to grow, to be legible on a canvas that is scaled down.</summary>
    float Enlargement => MathF.Max(legibleSize / FontSize, 1);

    TextBlock Shaped
    {
        get
        {
            (block ??= new()).SetText(Text, Style, Rich);
            return block;
        }
    }

    public override float PreferredWidth() => Scroll is null ? MathF.Ceiling(Shaped.NaturalWidth * Enlargement) : 0;

    public override float PreferredHeight(float atWidth) =>
        Text.Length == 0 ? 0 : MathF.Ceiling(Arrange(atWidth / Enlargement).Size.Y * Enlargement);

    /// <summary>The id of the link at a point of the screen.</summary>
    public string? LinkAt(Vector2 screenPoint) => Arranged(out _).LinkAt(ToBlock(Rect.FromScreen(screenPoint)), Align.Shares.X);

    /// <summary>Where a link is on the screen; its first line, if it has several.</summary>
    public Rect? ScreenBoundsOfLink(string id) =>
        Arranged(out _).BoxesOf((glyph, _) => glyph.Style.Link == id, Align.Shares.X) is [var first, ..]
            ? UiRect.Enclose(FromBlock(first), Owner.LocalToWorld)
            : null;

    // Characters are counted in the plain text, and boxes are in the object's own space.
    internal int IndexAt(Vector2 point) => Arranged(out _).IndexAt(ToBlock(point), Align.Shares.X);

    internal Rect CaretBox(int index) => FromBlock(Arranged(out _).CaretAt(index, Align.Shares.X));

    internal IEnumerable<Rect> BoxesBetween(int start, int end) =>
        Arranged(out _).BoxesOf((_, index) => index >= start && index < end, Align.Shares.X).Select(FromBlock);

    internal void FollowCanvas() => SetShape(ref legibleSize, Rect.RootCanvas?.LegibleSize ?? 0);

    protected override void OnEnable()
    {
        base.OnEnable();
        FollowCanvas();
    }

    protected override void OnAncestryChanged() => FollowCanvas();

    private protected override void Paint(Painter painter)
    {
        Rect box = TextBounds;
        TextBlock text = Arranged(out float zoom);
        painter.Text(text, new(box.X, box.Max.Y), new(Color, Align.Shares.X, OutlineColor, OutlineWidth, Sprites), zoom);
    }

    Vector2 ToBlock(Vector2 point)
    {
        Rect box = TextBounds;
        return new Vector2(point.X - box.X, box.Max.Y - point.Y) / Zoom();
    }

    Rect FromBlock(Rect part)
    {
        Rect box = TextBounds;
        float zoom = Zoom();
        return new(box.X + part.X * zoom, box.Max.Y - part.Max.Y * zoom, part.Width * zoom, part.Height * zoom);
    }

    TextBlock Arranged(out float zoom) => Arrange(Rect.Width / (zoom = Zoom()));

    // A box of no width has not been laid out, or is only a point to align the text on.
    TextBlock Arrange(float width)
    {
        TextBlock text = Shaped;
        text.Arrange((Wraps || CutsOff) && width > 0 ? width : float.PositiveInfinity, LineSpacing, CutsOff);
        return text;
    }

    /// <summary>
    /// Zooming scales the text as it was shaped, so trying a size costs only the line breaking. Enlarged text goes back towards
    /// its own size where its box has no room, unless it scrolls there.
    /// </summary>
    float Zoom()
    {
        if (Scroll is not null || (ShrinksTo is null && Enlargement == 1))
            return Enlargement;
        if (shrunk is var (revision, room, known) && revision == Revision && room == Rect.Size)
            return known;

        float smallest = MathF.Max(ShrinksTo ?? FontSize, RichText.MinSize), size = FontSize * Enlargement;
        while (size > smallest && !FitsAt(size))
            size = MathF.Max(smallest, size - ShrinkStep);
        shrunk = (Revision, Rect.Size, size / FontSize);
        return size / FontSize;
    }

    bool FitsAt(float size) =>
        Fits(Arrange(Rect.Width * FontSize / size).Size * size / FontSize, size > FontSize ? Slack : Slack / 2);

    bool Fits(Vector2 size, float slack) => size.X <= Rect.Width + slack && size.Y <= Rect.Height + slack;
}
