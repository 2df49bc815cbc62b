namespace Vorlesk.Content;

public static partial class Kit
{
    /// <summary>An empty well whose edge lights up under the pointer. What goes in it keeps its own anchors.</summary>
    public static SceneObject Slot(float size = Theme.SlotSize) =>
        Faced<Highlight>(Element("Slot"), new(Theme.Well, Theme.Well, Theme.Well, Theme.Well), Theme.WellEdge).Size(size, size);

    /// <summary>A slot that only shows a picture, which is its part "Icon".</summary>
    public static SceneObject IconSlot(float size = Theme.SlotSize) => Slot(size).With(Icon().Filling(Theme.TightGap));

    /// <summary>
    /// What lies in a slot. It is centred rather than stretched, so that it keeps its size while it is dragged. The parts are
    /// "Icon", "Quality" (the edge), "Cooldown" (a sweep, at 0) and "Count".
    /// </summary>
    public static SceneObject SlotItem(
        Sprite? icon = null, string count = "", Color? quality = null, float size = Theme.SlotSize) =>
        Element("Item").Size(size, size).With(
            Icon(icon).Filling(Theme.TightGap),
            Picture(Shapes.Box, Theme.Shade).Named("Cooldown").Filling(1)
                .Set<Image>(image =>
                {
                    image.Fill = ImageFill.Anticlockwise;
                    image.FillAmount = 0;
                }),
            Picture(Shapes.ThickBoxEdge, quality ?? Color.Clear).Named("Quality").Filling(),
            SlotText(TextAlign.BottomRight, count).Named("Count"));

    /// <summary>Small outlined text in a corner of a slot: a count, a key, a level.</summary>
    public static SceneObject SlotText(TextAlign corner, string text = "") =>
        Caption(text).Colored(Theme.Text).Bold().Outlined().OneLine().Filling(new(Theme.TightGap, 2))
            .Set<Label>(label => label.Align = corner);

    /// <summary>For slots, also those that the game adds later.</summary>
    public static SceneObject SlotGrid(int columns, params Elements slots) =>
        Grid(columns, slots).Named("Slots").Gap(Theme.TightGap).CellSize(Theme.SlotSize, Theme.SlotSize);

    /// <summary>A bar that is set through the fill amount of its part "Fill". The part "Text" lies over it.</summary>
    public static SceneObject Bar(Color color, float height = 18, float amount = 1, string text = "") =>
        Element("Bar").Height(height).MinWidth(NarrowestButton).Sunken().ClickThrough().With(
            Picture(Shapes.Strip, color).Named("Fill").Filling(height > Theme.Gap ? 2 : 1)
                .Set<Image>(image =>
                {
                    image.FillAmount = amount;
                    image.Gradient = new(Color.White, Color.White.Shaded(0.72f));
                }),
            Caption(text).Named("Text").Colored(Theme.Text).Bold().Centered().Outlined().OneLine().Filling());

    /// <summary>A bar whose part "Fill" is set through its width.</summary>
    public static SceneObject Track(Color color, float height) => Element("Track").Height(height).Sunken()
        .With(Picture(Shapes.Strip, color).Named("Fill").Size(0, height).Pinned(Anchor.Left));

    /// <summary>A bar that is set through a slider's range and value, and that the player cannot move.</summary>
    public static SceneObject Gauge(Color color, float height = 18)
    {
        SceneObject bar = Bar(color, height), fill = bar.Part("Fill");
        SceneObject track = Element("Track").Filling(fill.Rect.SizeOffset.Y / -2).With(fill.Filling());
        bar.With(track).With<Slider>(slider =>
        {
            slider.Fill = fill.Rect;
            slider.Value = 1;
            slider.Enabled = false;
        });
        track.SiblingIndex = 0;
        return bar;
    }
}
