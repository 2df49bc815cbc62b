global using Elements = System.Collections.Generic.IEnumerable<Zuvan.Engine.SceneObject>;

namespace Vorlesk.Content;

/// <summary>
/// The builders that windows are written in. Each gives an inert element that sizes itself to what it holds; the extensions
/// in <see cref="Sizing"/>, <see cref="Styling"/> and <see cref="Wiring"/> adjust it and give it back.
/// </summary>
public static partial class Kit
{
    const float PairedButtonWidth = 132;

    /// <summary>An empty element, which places no children: they keep their own anchors.</summary>
    public static SceneObject Element(string name = "Element") => new SceneObject(name) { Layer = Layers.UI }.With<UiRect>();

    /// <summary>Top to bottom, each as wide as the column.</summary>
    public static SceneObject Column(params Elements children) =>
        Element("Column").With<ColumnLayout>(layout => layout.Gap = Theme.Gap).With(children);

    /// <summary>Left to right, centred in height.</summary>
    public static SceneObject Row(params Elements children) =>
        Element("Row").With<RowLayout>(layout =>
        {
            layout.Gap = Theme.Gap;
            layout.Align = Align.Center;
        }).With(children);

    /// <summary>A row of parts that are all as high as the row.</summary>
    public static SceneObject Panes(params Elements children) => Row(children).Aligned(Align.Stretch).Gap(Theme.WindowPadding);

    /// <summary>A row of parts that are all equally wide and high.</summary>
    public static SceneObject EvenRow(params Elements children) =>
        Row(children).Aligned(Align.Stretch).Set<RowLayout>(layout => layout.EqualWidths = true);

    /// <summary>The buttons at the foot of a window, gathered at the right.</summary>
    public static SceneObject Actions(params Elements children) => Row(children).Justified(Align.End).Named("Actions");

    /// <summary>A window's last line: a hint at the left, and the buttons at the right.</summary>
    public static SceneObject Footer(string hint, params Elements buttons) => Actions([Caption(hint).Grow(), .. buttons]);

    /// <summary>On top of one another, as large as the largest: for pages, and for layers of a picture.</summary>
    public static SceneObject Stack(params Elements children) => Element("Stack").With<StackLayout>().With(children);

    /// <summary>Equal cells in reading order; with 0 columns, as many as fit.</summary>
    public static SceneObject Grid(int columns, params Elements children) =>
        Element("Grid").With<GridLayout>(layout => layout.Columns = columns).Gap(Theme.Gap).With(children);

    /// <summary>Buttons in pairs. One that is alone takes the whole row.</summary>
    public static SceneObject ButtonGrid(float height, params Elements buttons) =>
        Grid(2, buttons).Gap(6).CellSize(PairedButtonWidth, height).Set<GridLayout>(grid => grid.StretchesLoneCell = true);

    /// <summary>Takes up the spare room of its row or column.</summary>
    public static SceneObject Spacer() => Element("Spacer").Grow();

    public static SceneObject Space(float size) => Element("Space").Size(size, size);

    public static SceneObject Divider() => Picture(null, Theme.Line).Named("Divider").Height(1);

    public static SceneObject VerticalDivider() => Picture(null, Theme.Line).Named("Divider").Width(1).AlignSelf(Align.Stretch);

    /// <summary>A heading with a rule after it, over a column.</summary>
    public static SceneObject Section(string heading, params Elements children) =>
        Column([Row(Heading(heading), Divider().Grow()), .. children]).Named(heading);

    /// <summary>A caption and the control that it names. The row takes the caption as its name.</summary>
    public static SceneObject FormRow(string caption, SceneObject control, float captionWidth = 112) =>
        Row(Label(caption).Muted().Width(captionWidth), control.Rect.FixedWidth is null ? control.Grow() : control)
            .Named(caption);

    /// <summary>A caption at the left and its value at the right.</summary>
    public static SceneObject ValueRow(string caption, SceneObject value) =>
        Row(Label(caption).Muted().Grow(), value).Named(caption);

    public static SceneObject[] Repeat(int count, Func<int, SceneObject> build) => [.. Enumerable.Range(0, count).Select(build)];

    /// <summary>Builds an element round a new component, which the builder fills in and which then goes on the element.</summary>
    public static SceneObject Bound<T>(Func<T, SceneObject> build)
        where T : Component, new()
    {
        var component = new T();
        return build(component).Add(component).Owner;
    }

    /// <summary>As <see cref="Bound{T}"/>, sealed as a template for the game to clone.</summary>
    public static T Template<T>(Func<T, SceneObject> build)
        where T : Component, new() => Bound(build).AsTemplate().Require<T>();

    /// <summary>Children keep their own anchors, so pin them or let them fill.</summary>
    public static SceneObject ScreenCanvas(string name, params Elements children) =>
        Element(name).With<Canvas>(canvas => canvas.SmallestText = Theme.SmallestTextSize).With(children);

    /// <summary>Stands on its object's position, fitted to its content.</summary>
    public static SceneObject WorldCanvas(SceneObject content, float metresPerUnit = 0.01f)
    {
        SceneObject canvas = Stack(content).Named("World canvas").With<Canvas>(canvas => canvas.InWorld = true)
            .Pinned(Anchor.Bottom);
        canvas.LocalScale = new(metresPerUnit);
        canvas.SetLayerOfTree(Layers.Default);
        return canvas;
    }
}
