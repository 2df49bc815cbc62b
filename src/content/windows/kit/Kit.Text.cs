namespace Vorlesk.Content;

// Text and plain pictures let the pointer through to whatever they lie on.
public static partial class Kit
{
    /// <summary>Plain text, which wraps when it gets less room than it wants.</summary>
    public static SceneObject Label(string text = "") => Element("Label").With<Label>(label =>
    {
        label.Text = text;
        label.FontSize = Theme.TextSize;
        label.Color = Theme.Text;
        label.CatchesPointer = false;
    });

    public static SceneObject Title(string text = "") => Label(text).Named("Title").FontSize(Theme.TitleSize).Bold();

    public static SceneObject Heading(string text = "") => Label(text).Named("Heading").Bold().Colored(Theme.Accent);

    public static SceneObject Caption(string text = "") => Label(text).Named("Caption").FontSize(Theme.CaptionSize).Muted();

    /// <summary>Several lines, from the top. It needs a width from somewhere above, such as its window.</summary>
    public static SceneObject Paragraph(string text = "") =>
        Label(text).Set<Label>(label =>
        {
            label.Align = TextAlign.TopLeft;
            label.LineSpacing = 1.15f;
        });

    /// <summary>A name and a word on it, close together, in the spare room of a row.</summary>
    public static SceneObject TwoLines(SceneObject upper, SceneObject lower) => Column(upper, lower).Gap(2).Grow();

    /// <summary>One line that ends in an ellipsis where its room does, for what players write.</summary>
    public static SceneObject CutOff(SceneObject label) =>
        Element("Cut off").Size(0, 20).With<Clip>()
            .With(label.Set<Label>(text => text.CutsOff = true).Filling().Set<UiRect>(rect => rect.FitHeight = true));

    /// <summary>Large outlined text, to stand over the world.</summary>
    public static SceneObject Banner(string text = "") =>
        Label(text).Named("Banner").FontSize(Theme.BannerSize).Bold().Centered().Outlined();

    /// <summary>A short text or number on a coloured chip.</summary>
    public static SceneObject Badge(string text = "", Color? color = null) =>
        Stack(Caption(text).Bold().Centered().Colored(color is null ? Theme.TextOnAccent : Theme.Text))
            .Named("Badge").Padding(new(5, 1)).MinWidth(18).Backed(Shapes.Box, color ?? Theme.Accent).ClickThrough();

    /// <summary>A sprite stretched over the element; with none, a box of the colour.</summary>
    public static SceneObject Picture(Sprite? sprite = null, Color? color = null) => Element("Picture").With<Image>(image =>
    {
        image.Sprite = sprite;
        image.Color = color ?? Color.White;
        image.CatchesPointer = false;
    });

    /// <summary>A square picture that keeps its shape, and shows nothing until it has a sprite.</summary>
    public static SceneObject Icon(Sprite? sprite = null, float size = 24) =>
        Picture(sprite).Named("Icon").Size(size, size).Set<Image>(image => image.KeepsAspect = image.HidesWhenEmpty = true);

    /// <summary>One of the <see cref="Glyphs"/>, in the colour of text.</summary>
    public static SceneObject Glyph(Sprite glyph, float size = 16) => Icon(glyph, size).Colored(Theme.Text);
}
