namespace Zuvan.Engine;

/// <summary>
/// Immediate-mode drawing over all canvases: what is asked for in a frame is drawn in that frame, in that order, and then
/// forgotten. Rectangles are in pixels, with y running down from the top of the screen.
/// </summary>
public static partial class Overlay
{
    const float FontSize = 13;

    static readonly Color boxColor = Color.Black.WithAlpha(0.75f);
    static readonly GameLocal<State> state = new(() => new());

    /// <summary>What this frame has asked for so far.</summary>
    public static IReadOnlyList<OverlayItem> Items => ThisFrame;

    static List<OverlayItem> ThisFrame
    {
        get
        {
            State now = state.Value;
            if (now.Frame != Clock.Frame)
                now.Items.Clear();
            now.Frame = Clock.Frame;
            return now.Items;
        }
    }

    /// <summary>A panel, with the text as its title.</summary>
    public static void Box(Rect area, string text = "", Color? color = null)
    {
        ThisFrame.Add(new(area, color ?? boxColor));
        if (text.Length > 0)
            Label(area, text, align: TextAlign.Top);
    }

    public static void Label(Rect area, string text, Color? color = null, TextAlign align = TextAlign.TopLeft) =>
        ThisFrame.Add(new(area, color ?? Color.White) { Text = text, Align = align });

    public static void Picture(Rect area, Texture texture, Color? tint = null) =>
        ThisFrame.Add(new(area, tint ?? Color.White) { Texture = texture });

    internal static void Paint(Painter painter, UiMesh mesh)
    {
        painter.Begin(mesh, new(Matrix3x2.Identity, CanvasItem.Unclipped, Color.White));
        foreach (OverlayItem item in ThisFrame)
        {
            Rect box = painter.ToPixels(item.Area with { Y = Screen.Height - item.Area.Max.Y });
            painter.SetColor(item.Color);
            if (item.Text is not null)
                PaintText(painter, item, box);
            else if (item.Texture is not null)
                painter.Quad(box, new(item.Texture), new(0, 0, 1, 1));
            else
                painter.Box(box);
        }
    }

    static void PaintText(Painter painter, OverlayItem item, Rect box)
    {
        TextBlock block = state.Value.Block;
        block.SetText(item.Text!, new(FontSize, FontWeight.Regular), rich: true);
        block.Arrange(box.Width);
        Vector2 inset = (box.Size - block.Size) * item.Align.Shares;
        painter.Text(block, new(box.X + inset.X, box.Max.Y - inset.Y), new(item.Color, item.Align.Shares.X));
    }

    sealed class State
    {
        public List<OverlayItem> Items { get; } = [];
        public TextBlock Block { get; } = new();
        public int Frame { get; set; }
    }
}

/// <summary>A text, a picture, or with neither a plain box.</summary>
public readonly record struct OverlayItem(Rect Area, Color Color)
{
    public string? Text { get; init; }

    public TextAlign Align { get; init; }

    public Texture? Texture { get; init; }
}
