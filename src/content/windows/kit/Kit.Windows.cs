namespace Vorlesk.Content;

public static partial class Kit
{
    // No window outgrows the smallest screen that the canvas is scaled to show; a list in it gives way first.
    static readonly Vector2 LargestWindow = new(1264, 704);

    /// <summary>For a window's size; a side that is left out fits the content.</summary>
    public static WindowSize Size(float? width = null, float? height = null) => new(width, height);

    /// <summary>A window that fits its content.</summary>
    public static SceneObject Window<T>(string title, Func<T, SceneObject> content)
        where T : Component, new() => Window(title, Size(), content);

    /// <summary>
    /// A titled frame in the middle of the canvas, named as its title, with a canvas group and the window's component on it.
    /// The frame is whole by the time that the content is built, so its parts can be wired from the component's owner.
    /// A <see cref="ZuvanWindow"/> starts hidden, and has its title bar.
    /// </summary>
    public static SceneObject Window<T>(string title, WindowSize size, Func<T, SceneObject> content)
        where T : Component, new()
    {
        SceneObject window = Frame(title, size, out SceneObject body);
        T component = window.Add<T>();
        if (component is ZuvanWindow framed)
            window.Hidden().Into(out framed.titleBar).Set<UGUIPanelTitleBar>(bar => bar.closeFunction = framed.Hide);
        body.With(content(component));
        return window;
    }

    /// <summary>A window with no component of its own.</summary>
    public static SceneObject Window(string title, WindowSize size, SceneObject content)
    {
        SceneObject window = Frame(title, size, out SceneObject body);
        body.With(content);
        return window;
    }

    /// <summary>Says what the close button of a window with no component of its own does.</summary>
    public static SceneObject ClosedBy(this SceneObject window, OnPanelClose close) =>
        window.Set<UGUIPanelTitleBar>(bar => bar.closeFunction = close);

    /// <summary>Its parts are named "Title" and "Close".</summary>
    public static SceneObject TitleBar(string title, SceneObject window)
    {
        SceneObject bar = Row(Title(title).OneLine().Grow(), GlyphButton(Glyphs.Close))
            .Named("Title bar").Height(Theme.TitleBarHeight).Padding(new(Theme.WindowPadding, 0, Theme.Gap, 0))
            .Backed(Shapes.Cap, Theme.Raised)
            .Set<Image>(image => image.Gradient = new(Color.White, Color.White.Shaded(0.84f)))
            .With(Picture(null, Theme.Edge.WithAlpha(0.55f)).Named("Rule").Along(Anchor.Bottom, 1));
        WireTitleBar(bar, window);
        return bar;
    }

    /// <summary>A brass-edged column with a shadow and no title: a tooltip, a menu, a frame of the HUD.</summary>
    public static SceneObject Panel(params Elements children) =>
        Column([Shadow(), .. children]).Named("Panel").Padding(Theme.WindowPadding)
            .Backed(Shapes.Panel, Theme.Panel).Backed(Shapes.PanelEdge, Theme.Edge);

    /// <summary>A column that stands out from its window.</summary>
    public static SceneObject Card(params Elements children) =>
        Column(children).Named("Card").Padding(Theme.Gap).Backed(Shapes.Box, Theme.Raised);

    /// <summary>A column that is sunk into its window.</summary>
    public static SceneObject Well(params Elements children) => Column(children).Named("Well").Padding(Theme.Gap).Sunken();

    /// <summary>A column that lets the world show through.</summary>
    public static SceneObject Glass(params Elements children) =>
        Column(children).Named("Glass").Padding(Theme.Gap).Backed(Shapes.Panel, Theme.Glass);

    /// <summary>Dims its whole parent and keeps the pointer from it, with the content in the middle.</summary>
    public static SceneObject Modal(SceneObject content) =>
        Element("Modal").Backed(null, Theme.Shade).With<CanvasGroup>().With<WindowCover>().Filling()
            .With(content.Pinned(Anchor.Center).Fixed());

    /// <summary>
    /// Keeps the windows in an element where they are. One that is no direct child of its canvas needs this, because a drag
    /// would lift it out of its parent.
    /// </summary>
    public static SceneObject Fixed(this SceneObject element)
    {
        element.GetAllInChildren<UGUIPanelTitleBar>(includeInactive: true).ForEach(bar => bar.Enabled = false);
        element.GetAllInChildren<UGUIWindow>(includeInactive: true).ForEach(placement => placement.DestroyNow());
        return element;
    }

    /// <summary>Shows a short text beside the pointer while that rests on the element.</summary>
    public static SceneObject Hint(this SceneObject element, string text = "") =>
        element.Catching().With<UGUIMiniTooltipEvent>(hint => hint.dectName = text);

    static void WireTitleBar(SceneObject bar, SceneObject window) => bar.With<UGUIPanelTitleBar>(behaviour =>
    {
        bar.Into("Title", out behaviour.titleText).Part("Close").OnClick(behaviour.Close);
        behaviour.draggable = true;
        behaviour.moveDraggedObject = window;
        behaviour.closeFunction = () => window.Send("Hide");
    });

    static SceneObject Frame(string title, WindowSize size, out SceneObject body)
    {
        SceneObject window = Panel().Named(title).Padding(1).Gap(0).With<CanvasGroup>().With<UGUIWindow>();
        body = Stack().Named("Body").Padding(Theme.WindowPadding).Grow();
        window.With(TitleBar(title, window), body).Pinned(Anchor.Center);
        window.Rect.FixedWidth = size.Width;
        window.Rect.FixedHeight = size.Height;
        window.Rect.MaxSize = LargestWindow;
        return window;
    }

    static SceneObject Shadow() => Picture(Shapes.Shadow, Theme.Shade).Named("Shadow").Filling(-Shapes.ShadowReach);
}

public readonly record struct WindowSize(float? Width, float? Height);
