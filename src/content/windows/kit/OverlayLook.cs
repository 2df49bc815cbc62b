/*
 * Builds the templates for an overlay's window, rows and controls out of the kit's ordinary
 * elements, with Text as the shared caption and Key as the button.
 */
using static Vorlesk.Content.Kit;

namespace Vorlesk.Content;

/// <summary>The overlay's controls, in the theme's colours and small enough for panels 200 wide.</summary>
public static class OverlayLook
{
    /// <summary>
    /// In TextField the field keeps its 80 units and the text grows into the rest: a window 200
    /// wide with 8 of padding on each side leaves it at most 184 - 80 = 104.
    /// </summary>
    public static OverlaySkin Skin() => new()
    {
        Window = Panel().Padding(Theme.Gap).Gap(Theme.TightGap).AsTemplate(),
        Row = Row().Gap(Theme.TightGap).AsTemplate(),
        ScrollView = Scroll(Column().Gap(Theme.TightGap), height: Theme.SmallControlHeight).AsTemplate(),
        Title = Label().Bold().OneLine().AsTemplate(),
        Label = Text().AsTemplate(),
        Button = Key().AsTemplate(),
        TextField = Row(Text().Grow(), Field().Size(80, Theme.SmallControlHeight)).AsTemplate(),
        Toggle = CheckBox("Toggle").FontSize(Theme.CaptionSize).AsTemplate(),
        Slider = Column(Text(), Slider()).Gap(0).AsTemplate(),
        Space = Element("Space").AsTemplate(),
    };

    static SceneObject Text() => Caption().Colored(Theme.Text);

    /// <summary>It wraps a long text.</summary>
    static SceneObject Key() => Button(null, Text().Centered()).Padding(new(6, 2)).MinHeight(20);
}
