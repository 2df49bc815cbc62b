namespace Vorlesk.Content;

// A control is named as its caption. Its first image is its face, and its first label the caption.
public static partial class Kit
{
    const float NarrowestButton = 80;

    static readonly ImageGradient Sheen = new(Color.White, Color.White.Shaded(0.85f));

    public static SceneObject Button(string text, Action? clicked = null) =>
        Captioned(text, Theme.ButtonFace, Theme.ButtonEdge, clicked).Inked();

    /// <summary>The one thing that a window is for. It is to be <see cref="Wiring.Final"/> if it makes a deal.</summary>
    public static SceneObject PrimaryButton(string text, Action? clicked = null) =>
        Captioned(text, Theme.PrimaryFace, null, clicked).Inked(Theme.InkOnAccent);

    /// <summary>For what cannot be undone.</summary>
    public static SceneObject DangerButton(string text, Action? clicked = null) =>
        Captioned(text, Theme.DangerFace, null, clicked).Inked().Final();

    /// <summary>For a row of a list.</summary>
    public static SceneObject SmallButton(string text, Action? clicked = null) =>
        Button(text, clicked).FontSize(Theme.CaptionSize).Height(Theme.SmallControlHeight).Padding(new(Theme.Gap, 0)).MinWidth(0);

    /// <summary>Only text until the pointer is over it.</summary>
    public static SceneObject LinkButton(string text, Action? clicked = null) =>
        FlatButton(clicked, Label(text).OneLine().Colored(Theme.Accent)).Named(text).Padding(new(Theme.TightGap, 2));

    /// <summary>A square button with a picture, named as the sprite.</summary>
    public static SceneObject IconButton(Sprite? icon, Action? clicked = null, float size = Theme.ControlHeight)
    {
        float iconSize = MathF.Min(size - Theme.Gap, icon?.Size.X ?? size);
        return Button(clicked, Icon(icon, iconSize)).ClickedAs(icon).Named(icon?.Name ?? "Button").Size(size, size).Padding(0);
    }

    /// <summary>A small bare sign, named as the glyph.</summary>
    public static SceneObject GlyphButton(Sprite glyph, Action? clicked = null) =>
        FlatButton(clicked, Icon(glyph, 16)).ClickedAs(glyph).Named(glyph.Name)
            .Size(Theme.SmallControlHeight, Theme.SmallControlHeight).Justified(Align.Center).Inked(Theme.QuietInk);

    /// <summary>A button round a row of anything.</summary>
    public static SceneObject Button(Action? clicked, params Elements content) =>
        Faced<Button>(Row(content), Theme.ButtonFace, Theme.ButtonEdge).Named("Button").OnClick(clicked)
            .Padding(new(Theme.WindowPadding, Theme.TightGap)).Justified(Align.Center).Inked();

    /// <summary>A row of anything that can be clicked, and has no face until the pointer is over it.</summary>
    public static SceneObject FlatButton(Action? clicked, params Elements content) =>
        Faced<Button>(Row(content), Theme.FlatFace).Named("Button").OnClick(clicked).Inked();

    /// <summary>A line of a menu. Most act on somebody at once.</summary>
    public static SceneObject MenuItem(string text, Action? clicked = null) =>
        FlatButton(clicked, Label(text).OneLine()).Final().Named(text).Padding(new(Theme.Gap, 0)).Height(28);

    /// <summary>A popup of menu items.</summary>
    public static SceneObject Menu(params Elements items) =>
        Panel(items).Named("Menu").Padding(Theme.TightGap).Gap(0).MinWidth(140);

    /// <summary>A cross may decline or delete. An arrow, a plus and a minus are clicked on and on.</summary>
    static SceneObject ClickedAs(this SceneObject button, Sprite? sign) =>
        sign == Glyphs.Close ? button.Final()
        : sign == Glyphs.Plus || sign == Glyphs.Minus || sign == Glyphs.Left || sign == Glyphs.Right ? button.EachClick()
        : button;

    static SceneObject Captioned(string text, StateColors face, StateColors? edge, Action? clicked) =>
        Faced<Button>(Row(Label(text).Bold().Centered().OneLine()), face, edge).Named(text).OnClick(clicked)
            .Set<Image>(image => image.Gradient = Sheen)
            .Padding(new(Theme.WindowPadding, 0)).Justified(Align.Center).Height(Theme.ControlHeight).MinWidth(NarrowestButton);

    /// <summary>Makes an element a control, with a face and perhaps an edge that show its state.</summary>
    static SceneObject Faced<T>(SceneObject element, StateColors face, StateColors? edge = null)
        where T : Control, new()
    {
        T control = element.Add<T>();
        control.ShowStateOn(element.Add(new Image { Sprite = Shapes.Box }), face);
        if (edge is { } colors)
            control.ShowStateOn(element.Add(new Image { Sprite = Shapes.BoxEdge }), colors);
        return element;
    }

    /// <summary>
    /// Makes all inside a control fade when it is disabled, or else take the given colours in place of its own.
    /// </summary>
    static SceneObject Inked(this SceneObject element, StateColors? colors = null)
    {
        Control control = element.Require<Control>();
        foreach (Visual visual in element.Children.SelectMany(child => child.GetAllInChildren<Visual>(includeInactive: true)))
        {
            if (visual.Owner.GetInParents<Control>() != control)
                continue;
            control.ShowStateOn(visual, colors ?? Theme.Ink);
            if (colors is not null)
                visual.Color = Color.White;
        }

        return element;
    }
}
