/*
 * Builds the controls that take a value: text fields, check boxes, radios, toggles, sliders and
 * dropdowns. The text fields all come from Entry, and check boxes and radios from Choice. Whatever
 * holds a Toggle ends in Switching, which sets its mark, start state and callback. Faces and
 * fading come from the Faced and Inked helpers that the buttons use. Callbacks are optional, and
 * are attached after the control has been set up.
 */
namespace Vorlesk.Content;

public static partial class Kit
{
    const float NarrowestInput = 120;

    /// <summary>In characters, which take up to three bytes. A message of more than 4,056 would end the session.</summary>
    const int LongestEntry = 1000;

    /// <summary>
    /// The box is larger than either mark put in it: 14 for the check, 10 for the radio's disc.
    /// </summary>
    const float CheckSize = 18;
    const float KnobSize = 16;
    const float TallestDropdownList = 240;
    /// <summary>
    /// A high canvas order, to draw an open list over canvases of lower order.
    /// </summary>
    const int PopupOrder = 1000;

    /// <summary>A line of text entry, named as its placeholder.</summary>
    public static SceneObject Field(string placeholder = "", Action<string>? changed = null) =>
        Entry(placeholder, changed, new(10, 0)).Height(Theme.ControlHeight);

    public static SceneObject PasswordField(string placeholder = "", Action<string>? changed = null) =>
        Field(placeholder, changed).Set<InputField>(field => field.IsPassword = true);

    /// <summary>Digits only, and few enough of them to fit an int.</summary>
    public static SceneObject NumberField(string placeholder = "", Action<string>? changed = null) =>
        Field(placeholder, changed).Width(80).Set<InputField>(field =>
        {
            field.DigitsOnly = true;
            // Nine digits reach 999,999,999, under the int limit of 2,147,483,647, which ten
            // digits could pass. This replaces the LongestEntry limit that Entry has set.
            field.Limit = 9;
        });

    /// <summary>
    /// The height is a minimum, not fixed as in Field.
    /// </summary>
    public static SceneObject TextArea(string placeholder = "", Action<string>? changed = null, float height = 96) =>
        Entry(placeholder, changed, new(10, 7)).MinHeight(height).Set<InputField>(field => field.IsMultiLine = true);

    public static SceneObject CheckBox(string text = "", Action<bool>? changed = null, bool on = false) =>
        Choice(text, changed, on, Shapes.Box, Shapes.BoxEdge, Icon(Glyphs.Check, 14));

    /// <summary>Make the element round several of them <see cref="Wiring.Exclusive"/>.</summary>
    public static SceneObject Radio(string text = "", Action<bool>? changed = null, bool on = false) =>
        Choice(text, changed, on, Shapes.Disc, Shapes.Ring, Icon(Shapes.Disc, 10));

    /// <summary>A count's field between the buttons that step it.</summary>
    public static SceneObject Stepper(Action less, SceneObject field, Action more) =>
        Row(GlyphButton(Glyphs.Minus, less), field, GlyphButton(Glyphs.Plus, more)).Named("Stepper").Gap(Theme.TightGap);

    /// <summary>A stepper that also jumps to its ends.</summary>
    public static SceneObject Stepper(Action fewest, Action less, SceneObject field, Action more, Action most) =>
        Row(GlyphButton(Glyphs.First, fewest), Stepper(less, field, more), GlyphButton(Glyphs.Last, most)).Gap(Theme.TightGap);

    /// <summary>A button that stays lit while it is on.</summary>
    public static SceneObject ToggleButton(SceneObject content, Action<bool>? changed = null, bool on = false)
    {
        SceneObject mark = EdgedSelectionMark();
        // Named after the content's label, or "Toggle" when it has none.
        return Faced<Toggle>(Row(mark, content), Theme.ButtonFace, Theme.ButtonEdge).Named(content.Get<Label>()?.Text ?? "Toggle")
            .Padding(new(Theme.Gap, Theme.TightGap)).Justified(Align.Center).MinHeight(Theme.ControlHeight)
            .Inked().Switching(mark, changed, on);
    }

    public static SceneObject Slider(float min = 0, float max = 1, Action<float>? changed = null, bool wholeNumbers = false)
    {
        SceneObject fill = Picture(Shapes.Strip, Theme.Accent).Named("Fill").Filling();
        SceneObject knob = Picture(Shapes.Disc).Named("Knob").Size(KnobSize, KnobSize);
        SceneObject track = Picture(Shapes.Strip, Theme.Line).Named("Track").With(fill, knob);
        // Inset by half a knob, 8, at each end, so that the knob stays within the element at the
        // minimum and maximum. The -2 spreads the strip 2 above and 2 below the middle, making it
        // 4 thick.
        track.Rect.Span(Anchor.Left, Anchor.Right, new(KnobSize / 2, -2));
        SceneObject element = Element("Slider").Height(Theme.SmallControlHeight).MinWidth(NarrowestInput).Catching();
        return element.With(track).With<Slider>(slider =>
        {
            slider.Fill = fill.Rect;
            slider.Handle = knob.Rect;
            slider.Max = max;
            slider.Min = min;
            slider.WholeNumbers = wholeNumbers;
            slider.ShowStateOn(knob.Require<Image>(), Theme.Knob);
            slider.ShowStateOn(fill.Require<Image>(), Theme.Ink);
            // Added last, so that setting the range above is not reported as a change.
            if (changed is not null)
                slider.Changed.Add(changed);
        });
    }

    public static SceneObject Dropdown(IEnumerable<string>? options = null, Action<int>? changed = null)
    {
        SceneObject caption = Label().OneLine().Grow();
        SceneObject list = Scroll(Column().Gap(0), height: null).MaxHeight(TallestDropdownList);
        SceneObject popup = Menu(list).Named("Options").MinWidth(0);
        // An area reaching far beyond the popup on all sides, to take clicks that miss the list.
        SceneObject outside = Element("Outside").With<HitArea>().Filling(-LargestWindow.X * 4);
        popup.With(outside).With<Canvas>(canvas => canvas.Order = PopupOrder).Inactive();
        // First among the children, so it lies behind the list and does not cover the options.
        outside.SiblingIndex = 0;
        // The popup becomes a child of the dropdown's own row, and would otherwise take up room in
        // it.
        popup.Rect.IgnoreLayout = true;
        popup.Rect.FitHeight = true;

        // Inked comes before the popup is added, since it goes through all the children present:
        // the options are thus left out of the dropdown's fading.
        return Faced<Dropdown>(Row(caption, Glyph(Glyphs.Down)), Theme.ButtonFace, Theme.ButtonEdge).Named("Dropdown").Inked()
            .Padding(new(10, 0, Theme.Gap, 0)).Height(Theme.ControlHeight).MinWidth(NarrowestInput).With(popup)
            .Set<Dropdown>(dropdown =>
            {
                dropdown.Caption = caption.Require<Label>();
                dropdown.Popup = popup;
                dropdown.List = list.Require<ScrollView>();
                dropdown.Row = DropdownRow().AsTemplate().Require<Toggle>();
                // Null options give an empty list.
                dropdown.Options = [.. options ?? []];
                if (changed is not null)
                    dropdown.Changed.Add(changed);
            });
    }

    static SceneObject DropdownRow()
    {
        // Filling the row and placed before the label, so the highlight lies behind the text.
        SceneObject mark = Picture(Shapes.Box, Theme.Selection).Filling();
        return Faced<Toggle>(Row(mark, Label()), Theme.FlatFace).Padding(new(6, 5)).Switching(mark, null, on: false);
    }

    static SceneObject Entry(string placeholder, Action<string>? changed, Insets padding)
    {
        // Every text field starts here. Without a placeholder the element is named "Field".
        SceneObject element = Element(placeholder.Length > 0 ? placeholder : "Field")
            .MinWidth(NarrowestInput).Backed(Shapes.Box, Theme.Well);
        InputField field = InputField.AddTo(element, padding);
        field.ShowStateOn(element.Add(new Image { Sprite = Shapes.BoxEdge }), Theme.WellEdge);
        field.ShowStateOn(field.TextLabel, Theme.Ink);
        field.ShowStateOn(field.Placeholder, Theme.Ink);
        field.TextLabel.Color = Theme.Text;
        field.SelectionColor = Theme.Accent.WithAlpha(0.35f);
        // A default for all entries; a caller may lower it afterwards, as NumberField does.
        field.Limit = LongestEntry;
        field.Placeholder.Color = Theme.Muted.WithAlpha(0.75f);
        field.Placeholder.Text = placeholder;
        // A long placeholder shrinks to fit, down to the smallest text size.
        field.Placeholder.ShrinksTo = Theme.SmallestTextSize;
        if (changed is not null)
            field.Changed.Add(changed);
        return element;
    }

    static SceneObject Choice(string text, Action<bool>? changed, bool on, Sprite shape, Sprite outline, SceneObject mark)
    {
        SceneObject box = Element("Box").Size(CheckSize, CheckSize).Backed(shape, Theme.Well)
            .With(mark.Named("Mark").Colored(Theme.Accent));
        // The hit area covers the whole row, so clicking the caption works as well as the box. The
        // Toggle has to be added before Inked, which requires a control.
        SceneObject choice = (text.Length > 0 ? Row(box, Label(text)).Named(text) : Row(box).Named("Toggle"))
            .MinHeight(Theme.SmallControlHeight).With<HitArea>().With<Toggle>().Inked();
        Toggle toggle = choice.Require<Toggle>();
        toggle.CountsEachClick = true;
        // Added after Inked, so the outline follows the button edge colours and not the ink.
        toggle.ShowStateOn(box.Add(new Image { Sprite = outline }), Theme.ButtonEdge);
        return choice.Switching(mark, changed, on);
    }

    static SceneObject Switching(this SceneObject element, SceneObject mark, Action<bool>? changed, bool on)
    {
        Toggle toggle = element.Require<Toggle>();
        toggle.Mark = mark;
        // Set silently and before the callback is attached, so a control built with on set to true
        // reports no change. The element must already hold a Toggle.
        toggle.SetSilently(on);
        if (changed is not null)
            toggle.Changed.Add(changed);
        return element;
    }
}
