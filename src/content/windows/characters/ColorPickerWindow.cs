/*
 * Builds the colour picker: a field of shades for one hue, and a slider that chooses the hue. Both
 * work on one HsvPicker, which holds the field, its marker and the slider.
 */
using static Vorlesk.Content.Kit;

namespace Vorlesk.Content;

/// <summary>Where any colour at all is picked for a colour row.</summary>
static class ColorPickerWindow
{
    const int Hues = 6;

    /// <summary>
    /// Six wedges of 60 degrees: the one with i = 2 is turned by 120 and has the hue 2/6, a green.
    /// Hues has to divide 360, as the division is between integers.
    /// </summary>
    public static Sprite Wheel { get; } = Sprite.FromSvg(16, 16, string.Concat(Enumerable.Range(0, Hues).Select(i => $"""
        <path d="M8 8V.5a7.5 7.5 0 0 1 6.5 3.75z" transform="rotate({360 / Hues * i} 8 8)"
              fill="#{Color.FromHsv((float)i / Hues, 0.7f, 0.95f).ToHex()}"/>
        """)), name: "Picker");

    /// <summary>It hangs under the place that it is put in, and takes no room there.</summary>
    public static ZuvanPicker Build() => Template<ZuvanPicker>(window =>
    {
        // Comes first, as it sets window.picker, which the slider needs.
        SceneObject field = ShadeField().Into(out window.picker);
        return Panel(Heading().Into(out window.title), field, HueSlider(window.picker)).Named("Colour picker")
            .Width(352).With<Canvas>().Pinned(Anchor.Top, 0, -(Theme.WindowPadding + Theme.Gap));
    });

    static SceneObject ShadeField() => Bound<HsvPicker>(picker => Element("Shades").Height(130).Backed(null, Color.Red)
        .Into(out picker.shades).With(
            Fade(Color.White, Color.White.WithAlpha(0), horizontal: true).Filling(),
            Fade(Color.Clear, Color.Black, horizontal: false).Filling(),
            Picture(Shapes.Ring, Color.Black).Size(14, 14).Into(out picker.marker).With(Picture(Shapes.Ring).Filling(1))));

    static SceneObject HueSlider(HsvPicker picker)
    {
        // Steps 0 and 6 are both red, so the rainbow ends as it begins.
        static Color Hue(int step) => Color.FromHsv((float)step / Hues, 1, 1);

        SceneObject slider = Slider(changed: picker.HueMoved).Named("Hue").Into(out picker.hue);
        slider.Part("Fill").Inactive();
        SceneObject rainbow = EvenRow(Repeat(Hues, i => Fade(Hue(i), Hue(i + 1), horizontal: true))).Gap(0).Filling(new(0, -3));
        slider.Part("Track").With(rainbow);
        // Puts the rainbow behind the track's other children.
        rainbow.SiblingIndex = 0;
        return slider;
    }

    static SceneObject Fade(Color from, Color to, bool horizontal) =>
        Picture().Set<Image>(image => image.Gradient = new(from, to, horizontal));
}
