namespace Vorlesk.Content;

public static partial class Kit
{
    const float UsualListHeight = 200;
    const float Gutter = Theme.ScrollBarWidth + Theme.TightGap;

    /// <summary>A column for the rows of a list, close together.</summary>
    public static SceneObject Rows(params Elements rows) => Column(rows).Named("Rows").Gap(2);

    /// <summary>A column for the cells of a list window, which are cloned from the template.</summary>
    public static SceneObject Rows<T>(ZuList<T> list, T template)
        where T : Component
    {
        list.cellPrefab = template;
        return Rows().Into(out list.gridTransform);
    }

    /// <summary>Makes a column, row or grid the home of pooled rows.</summary>
    public static SceneObject Pooling<T>(this SceneObject parent, out RowPool<T> pool, T template)
        where T : Component
    {
        pool = new(parent, template);
        return parent;
    }

    /// <summary>A well in which the content scrolls. It asks for the height, and takes the spare room of its window.</summary>
    public static SceneObject ScrollList(SceneObject content, float? height = UsualListHeight) =>
        Stack(Scroll(content, height)).Named("List").Padding(Theme.TightGap).Sunken().Grow();

    /// <summary>
    /// Scrolling with no frame. With no height it is as high as its content, until its window runs out of room.
    /// </summary>
    public static SceneObject Scroll(SceneObject content, float? height = UsualListHeight) =>
        Scroller(content, height, horizontal: false);

    public static SceneObject ScrollSideways(SceneObject content, float? width = null) =>
        Scroller(content, width, horizontal: true);

    /// <summary>A line over the middle of a list, which says how to fill it while it is empty.</summary>
    public static SceneObject EmptyNote(string text) => Caption(text).Named("Empty").Centered().Filling(Theme.WindowPadding);

    public static SceneObject ScrollBar(bool horizontal = false)
    {
        SceneObject thumb = Picture(Shapes.Box).Named("Thumb");
        return Element("Scroll bar").Backed(Shapes.Box, Theme.Raised.WithAlpha(0.5f)).With(thumb).With<ScrollBar>(bar =>
        {
            bar.Horizontal = horizontal;
            bar.Handle = thumb.Rect;
            bar.ShowStateOn(thumb.Require<Image>(), Theme.Thumb);
        });
    }

    /// <summary>A row that can be clicked. Its inactive part "Selected" marks it as the chosen one.</summary>
    public static SceneObject ListRow(Action? clicked, params Elements cells) =>
        RowOfCells<Button>(cells).OnClick(clicked);

    /// <summary>A row that lights up under the pointer, and leaves clicks to what is in it or on it.</summary>
    public static SceneObject ListRow(params Elements cells) => RowOfCells<Highlight>(cells);

    /// <summary>A scroll list under a header row.</summary>
    public static SceneObject Table(SceneObject header, SceneObject rows, float? height = UsualListHeight) =>
        Column(header, ScrollList(rows, height).Set<ScrollView>(view => view.KeepsGutter = true))
            .Named("Table").Gap(Theme.TightGap).Grow();

    /// <summary>The captions of a table, which line up with the cells of its list rows when given the same widths.</summary>
    public static SceneObject HeaderRow(params Elements cells)
    {
        const float ToFirstCell = Theme.TightGap + Theme.Gap;
        return Row(cells).Named("Header").Padding(new(ToFirstCell, 0, ToFirstCell + Gutter, 0));
    }

    /// <summary>An inactive highlight over its whole parent, named "Selected". Put it first, to lie behind the rest.</summary>
    public static SceneObject SelectionMark() => Picture(Shapes.Box, Theme.Selection).Named("Selected").Filling().Inactive();

    /// <summary>The mark of a chosen button, which is edged as well.</summary>
    public static SceneObject EdgedSelectionMark() =>
        SelectionMark().Backed(Shapes.BoxEdge, Theme.Accent.WithAlpha(0.7f)).ClickThrough();

    /// <summary>
    /// Tabs that switch their own pages, starting at the first. Give the window a size, or it follows the open page.
    /// </summary>
    public static SceneObject Tabs(params (string Title, SceneObject Page)[] tabs)
    {
        foreach (var (index, (_, page)) in tabs.Index())
            page.Active = index == 0;
        SceneObject bar = TabBar(tabs.Select(tab => Tab(tab.Title, on => tab.Page.Active = on, tab.Page.Active)));
        return Column(bar.Exclusive(), Stack(tabs.Select(tab => tab.Page)).Named("Pages").Grow()).Named("Tabs").Grow();
    }

    public static SceneObject TabBar(params Elements tabs) =>
        Row([Picture(null, Theme.Line).Named("Rule").Along(Anchor.Bottom, 1), .. tabs]).Named("Tab bar").Gap(2);

    /// <summary>A tab that is a toggle, for a bar that is <see cref="Wiring.Exclusive"/>.</summary>
    public static SceneObject Tab(string text, Action<bool>? changed = null, bool on = false)
    {
        SceneObject tab = MarkedTab<Toggle>(text);
        return tab.Switching(tab.Part("Selected"), changed, on);
    }

    /// <summary>A tab that is a button, for a window that switches its pages itself, and with them the part "Selected".</summary>
    public static SceneObject TabButton(string text, Action? clicked = null) => MarkedTab<Button>(text).OnClick(clicked);

    /// <summary>A tab that is a button, for a window that marks the open one by colouring its text and its underline.</summary>
    public static SceneObject UnderlinedTab(string title, Action chosen, out Label text, out Image underline) =>
        TabShape<Button>(title, Underline(Color.Clear).Into(out underline)).OnClick(chosen).Into("Label", out text);

    public static SceneObject Underline(Color color) => Picture(null, color).Named("Underline").Along(Anchor.Bottom, 2);

    static SceneObject MarkedTab<T>(string text)
        where T : Control, new() => Bound<TabInk>(ink =>
            TabShape<T>(text, Underline(Theme.Accent).Named("Selected").Inactive().Into(out ink.mark)).Into(out ink.title));

    static SceneObject TabShape<T>(string text, SceneObject mark)
        where T : Control, new() =>
        Faced<T>(Row(mark, Label(text).Bold().OneLine()), Theme.FlatFace).Named(text)
            .Set<Image>(face => face.Sprite = Shapes.Cap)
            .Padding(new(Theme.WindowPadding, 0)).Justified(Align.Center).Height(Theme.ControlHeight).Inked();

    static SceneObject RowOfCells<T>(Elements cells)
        where T : Control, new() =>
        Faced<T>(Row([SelectionMark(), .. cells]), Theme.FlatFace).Named("List row")
            .Padding(new(Theme.Gap, Theme.TightGap)).MinHeight(28).Inked();

    static SceneObject Scroller(SceneObject content, float? length, bool horizontal)
    {
        SceneObject bar = ScrollBar(horizontal).Along(horizontal ? Anchor.Bottom : Anchor.Right, Theme.ScrollBarWidth).Inactive();
        return Element("Scroll").Grow().With<HitArea>().With<Clip>().With(content, bar).With<ScrollView>(view =>
        {
            view.Content = content.Rect;
            view.Horizontal = horizontal;
            view.PreferredLength = length;
            view.Bar = bar.Require<ScrollBar>();
            view.Gutter = Gutter;
        });
    }
}
