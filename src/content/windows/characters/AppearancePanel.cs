/*
 * Builds the appearance panel of the creation screen, with tabs for body, face, colours and
 * armour. Steppers, swatches and sliders call the AppearanceEditor or a component of the character
 * library, which make the change to the figure. Counters read the state back through small
 * functions. Opening a tab also moves the preview camera, near for the face and the colours and
 * far for the rest.
 */
using Quenmark.Zuvan;
using static Vorlesk.Content.Kit;

namespace Vorlesk.Content;

/// <summary>
/// The creation screen's controls for the figure. The face model and the colours of feet, beard and eyebrows have none, because
/// they would not reach the world.
/// </summary>
static class AppearancePanel
{
    const float CaptionWidth = 92;
    /// <summary>
    /// Nine swatches of 22 with eight gaps of 2 take 214 of a colour row. The dye lists below have
    /// nine entries too, but do not follow this number.
    /// </summary>
    const int Swatches = 9;

    /// <summary>
    /// Each list serves three rows of the armour tab. A value is written as red, green and blue, so
    /// 0xB03A34 has red B0, green 3A and blue 34.
    /// </summary>
    static readonly Color[]
        cloths = Dyes(0xB03A34, 0xD9803A, 0xD9B25C, 0x4E7D45, 0x2F8580, 0x3E6B9E, 0x5A4AA8, 0x34303F, 0xE8DCC0),
        hides = Dyes(0x2A2422, 0x4C3526, 0x7A5234, 0xA06C3E, 0xCBBBA0, 0x7E3B33, 0x4A5540, 0x3B4558, 0xE6E6EA),
        metals = Dyes(0xE4EAF2, 0xA9B3C2, 0x4A505A, 0x23262D, 0xE2B659, 0xB8733F, 0x6FA08F, 0x6F8FC4, 0x9E4A48);

    public static SceneObject Build(AppearanceEditor editor, PreviewCamera view)
    {
        SceneObject tabs = Tabs(("Body", Body()), ("Face", Face(editor)), ("Colours", Colors()), ("Armour", Armour(editor)));
        // The tab is looked up by its untranslated name, which must match the one given to Tabs.
        void Zooming(string tab, Action zoom) => tabs.Part(tab).Set<Toggle>(toggle => toggle.Changed.Add(isOpen =>
        {
            // A toggle also reports that it closes. Without this test, going from Body to Face
            // would call both zooms, and the later one would win.
            if (isOpen)
                zoom();
        }));

        Zooming("Body", view.ZoomCameraOut);
        Zooming("Face", view.ZoomCameraIn);
        Zooming("Colours", view.ZoomCameraIn);
        Zooming("Armour", view.ZoomCameraOut);
        // Translation comes last, when all the labels are in place. Names kept in arrays are not
        // labels yet, and are translated where they are set.
        return Panel(Title("Appearance"), tabs).Named("Appearance").Translated();
    }

    static SceneObject Body() => DnaPanel(panel =>
    {
        // The two arrays go together by position: the third slider changes LowerArms and reads
        // "Forearms". Add, remove or move entries in both.
        panel.dnaSliders = ["Torso", "UpperArms", "LowerArms", "Hands", "Hips", "LowerLegs", "Feet"];
        panel.dnaSlidersNames = ["Chest", "Shoulders", "Forearms", "Hands", "Waist", "Legs", "Feet"];
    });

    /// <summary>
    /// Each stepper gets the editor's steps back and forward, and a function that gives the active
    /// choice and the number of choices.
    /// </summary>
    static SceneObject Face(AppearanceEditor editor) => Column(
        Stepper("Head", editor.SwitchHeadBack, editor.SwitchHead, look => (look.Selectors.switchHead, look.Body.headModels.Count)),
        Stepper("Hair", editor.SwitchHairBack, editor.SwitchHair, look => (look.Head.ActiveHairId, look.Head.hairModels.Count)),
        Stepper("Hair finish", editor.SwitchHairMaterialBackward, editor.SwitchHairMaterialForward,
            look => (look.MaterialChoices.ActiveHairMaterialId, look.MaterialChoices.hairMatList.Count)),
        Stepper("Beard", editor.SwitchBeardBack, editor.SwitchBeard,
            look => (look.Head.ActiveBeardId, look.Head.beardModels.Count)),
        Stepper("Eyebrows", editor.SwitchEyebrowBack, editor.SwitchEyebrow,
            look => (look.Head.ActiveEyebrowId, look.Head.eyebrowModels.Count)),
        Stepper("Eyes", editor.SwitchEyeBack, editor.SwitchEye, look => (look.Head.ActiveEyeId, look.Head.eyeModels.Count)),
        Stepper("Eye glow", editor.SwitchEyeMaterialBackward, editor.SwitchEyeMaterialForward,
            look => (look.MaterialChoices.ActiveEyeMaterialId, look.MaterialChoices.eyeMatList.Count)),
        Stepper("Ears", editor.SwitchEarBack, editor.SwitchEar, look => (look.Head.ActiveEarId, look.Head.earModels.Count)),
        Stepper("Mouth", editor.SwitchMouthBack, editor.SwitchMouth,
            look => (look.Head.ActiveMouthId, look.Head.mouthModels.Count)),
        Stepper("Tusks", editor.SwitchTuskBack, editor.SwitchTusk,
            look => (look.Head.ActiveTuskId, look.Head.tuskModels.Count)),
        FormRow(
            "Marking",
            EvenRow(
                Button("Scar", editor.SwitchSkinScarColor).EachClick().Into(out editor.scarbutton),
                Button("War paint", editor.SwitchBodyArtColor).EachClick().Into(out editor.tattoobutton)),
            CaptionWidth)).Gap(6);

    static SceneObject Colors()
    {
        // Made first because the colour rows need it as the place for their picker, but put last
        // in the column, so that a picker hangs below the rows.
        SceneObject pickers = Stack().Named("Pickers");
        return Column(
            DnaPanel(panel =>
            {
                // Paired by position with the names below, as for the sliders: "MouthColor" is
                // shown as "Lips".
                panel.dnaColors =
                    ["SkinColor", "HairColor", "EyeColor", "MouthColor", "StubbleColor", "ScarColor", "BodyArtColor"];
                panel.dnaColorNames = ["Skin", "Hair", "Eyes", "Lips", "Stubble", "Scar", "War paint"];
                panel.ColorPickerPrefab = ColorPickerWindow.Build();
                panel.pickerLoc = pickers;
            }),
            pickers);
    }

    /// <summary>
    /// The picker holds the piece that is being dyed, and each swatch passes it to the editor along
    /// with the colour. One set of rows thus serves all six pieces.
    /// </summary>
    static SceneObject Armour(AppearanceEditor editor) => Bound<ZuvanColorPicker>(picker =>
    {
        SceneObject DyeRow(string caption, Color[] dyes, Action<Color32, ZuvanColorPicker> dye) => FormRow(
            caption,
            Row(dyes.Select(color => Swatch(() => dye(color, picker)).Colored(color))).Gap(Theme.TightGap),
            CaptionWidth);

        string[] pieces = ["Waist", "Chest", "Hands", "Legs", "Shoulders", "Forearms"];
        picker.bodyParts = [.. pieces.Select(piece => piece.Translate())];
        // The start is found in the untranslated names, so it is 1 in every language. The position
        // in the list is what counts, so a new order changes which piece a number means.
        picker.currentBodyPart = pieces.IndexOf("Chest");
        return Column(
            Stepper("Piece", null, picker.togglebodyPart, Label().Into(out picker.bodyPartLabel)),
            Divider(),
            DyeRow("Cloth", cloths, editor.SwitchPrimaryColortoColor),
            DyeRow("Trim", cloths, editor.SwitchSecondaryColortoColor),
            DyeRow("Lining", cloths, editor.SwitchTertiaryColortoColor),
            Divider(),
            DyeRow("Leather", hides, editor.SwitchLeatherPrimaryColortoColor),
            DyeRow("Straps", hides, editor.SwitchLeatherSecondaryColortoColor),
            DyeRow("Fur", hides, editor.SwitchLeatherTertiaryColortoColor),
            Divider(),
            DyeRow("Plate", metals, editor.SwitchMetalPrimaryColortoColor),
            DyeRow("Fittings", metals, editor.SwitchMetalSecondaryColortoColor),
            DyeRow("Chain", metals, editor.SwitchMetalDarkColortoColor));
    });

    /// <summary>
    /// The order matters: the caller's action sets the names, and only then can they be translated.
    /// Body sets only the slider names and Colors only the colour names, yet both arrays are
    /// converted each time.
    /// </summary>
    static SceneObject DnaPanel(Action<ModularCharacterDnaPanel> list) => Column().With<ModularCharacterDnaPanel>(panel =>
    {
        panel.dnaSliderPrefab = SliderRow();
        panel.dnaColorPrefab = ColorRow();
        list(panel);

        // The panel shows its labels as they stand, and the language cannot change in this scene.
        panel.dnaSlidersNames = panel.dnaSlidersNames.ConvertAll(name => name.Translate());
        panel.dnaColorNames = panel.dnaColorNames.ConvertAll(name => name.Translate());
    });

    /// <summary>
    /// The caption is empty because the panel writes it later, through row.label.
    /// </summary>
    static ModularCharacterSlider SliderRow() => Template<ModularCharacterSlider>(row =>
        FormRow("", Slider(wholeNumbers: true).Into(out row.slider), CaptionWidth).Height(28).Into(out row.label));

    static ModularCharacterColor ColorRow() => Template<ModularCharacterColor>(row => Row(
        Label().Muted().OneLine().Width(68).Into(out row.label),
        Row(Repeat(Swatches, _ => Bound<ModularCharacterColorButton>(swatch =>
        {
            // The swatch needs its row to report a click to, and the row needs its swatches in the
            // order in which they stand.
            swatch.panel = row;
            return Swatch(swatch.ColorClicked).AddTo(row.colors);
        }))).Gap(2).Grow(),
        IconButton(ColorPickerWindow.Wheel, row.PickerClicked, 28)).Gap(Theme.TightGap));

    static SceneObject Swatch(Action clicked)
    {
        SceneObject swatch = Element("Swatch").Size(22, 22).Backed(Shapes.Box, Color.White).OnClick(clicked);
        // The button's state is shown on the edge, so that hovering or pressing does not tint the
        // colour that the swatch offers.
        swatch.Require<Button>().ShowStateOn(swatch.Add(new Image { Sprite = Shapes.BoxEdge }), Theme.SwatchEdge);
        return swatch;
    }

    /// <summary>
    /// Puts a counter between the arrows, which gets its numbers from the given function; the
    /// overload below takes any other content.
    /// </summary>
    static SceneObject Stepper(
        string caption, Action? back, Action forward, Func<ModularCustomizationManager, (int, int)> read) =>
        Stepper(caption, back, forward, Bound<ChoiceCounter>(counter =>
        {
            counter.read = read;
            return Label().Into(out counter.label);
        }));

    /// <summary>A list that only goes forward has no arrow back.</summary>
    static SceneObject Stepper(string caption, Action? back, Action forward, SceneObject value) => FormRow(
        caption,
        Row(
            back is null ? Space(Theme.SmallControlHeight) : GlyphButton(Glyphs.Left, back),
            value.Centered().Grow(),
            GlyphButton(Glyphs.Right, forward)).Padding(2).Sunken(),
        CaptionWidth).Named($"{caption} stepper");

    static Color[] Dyes(params uint[] hex) => [.. hex.Select(rgb => Color.Hex(rgb))];
}
