/*
 * Connects slider and colour rows to the figure by their DNA names. Registering a row attaches its
 * handler once and, if a figure is present, sets the row to match it; ResetRows does the same for
 * all listed rows when given a new figure. Player input runs through the Switch methods, which
 * look the figure up on each change, so handlers outlive the figure. ColorFeature instead holds
 * one figure's own colours, and is therefore fetched afresh for each use.
 */
using Quenmark.Zuvan;

namespace Zuvan;

// The slider and colour rows. Each says by its DNA name what it is for; a row with an unknown name is listed and does nothing.
public sealed partial class CharacterSelectionCreationManager
{
    public readonly List<ModularCharacterSlider> modularCharacterSliderList = [];
    public readonly List<ModularCharacterColor> modularCharacterColorPanelList = [];

    /// <summary>When false, the hair's picker colours the beard and the eyebrows too.</summary>
    public bool allowDifferentHairColors;

    public void RegisterModularCharacterSlider(ModularCharacterSlider row)
    {
        // Registering a row twice would attach a second handler, and each move of the knob would
        // then count twice.
        if (row.slider is null || modularCharacterSliderList.Contains(row))
            return;
        // The cast cuts off the fraction, so 2.9 picks entry 2. The handler is attached even while
        // no figure is present.
        if (SliderOperation(row.dna) is { } pick)
            row.slider.Changed.Add(value => pick((int)value));
        modularCharacterSliderList.Add(row);
        // Without a figure the range is unknown; the row waits in the list until ResetRows sets
        // it.
        if (Look is { } look)
            ResetSlider(row, look);
    }

    public void RegisterModularCharacterPicker(ModularCharacterColor row)
    {
        // Only the first registration attaches the handler and moves the picker to the default. A
        // repeated one refreshes the palette below and leaves the picked colour alone.
        if (!modularCharacterColorPanelList.Contains(row))
        {
            if (PickerOperation(row.dna) is { } paint)
                row.picker?.Changed.Add(color => paint(color));
            modularCharacterColorPanelList.Add(row);
            if (ColorFeature.Of(Look, row.dna) is { } fresh)
                row.picker?.Show(fresh.Default);
        }

        if (ColorFeature.Of(Look, row.dna) is { } feature)
            row.ShowPalette(feature.Palette);
    }

    /// <summary>
    /// Sets just the named colour: "HairColor" here does not spread to the beard and eyebrows as
    /// the picker does. No figure or an unknown name means no change.
    /// </summary>
    public void ModularCharacterSetColor(string dna, Color color) => ColorFeature.Of(Look, dna)?.Set(color);

    /// <summary>
    /// The lists may hold null entries, and those count towards the slider's range.
    /// </summary>
    static List<SceneObject?>? ModelsOf(ModularCustomizationManager look, string dna) => dna switch
    {
        "Hair" => look.Head.hairModels,
        "Beard" => look.Head.beardModels,
        "Face" => look.Body.faceModels,
        "Eyebrow" => look.Head.eyebrowModels,
        "Hands" => look.Body.handModels,
        "LowerArms" => look.Body.lowerArmModels,
        "UpperArms" => look.Body.upperArmModels,
        "Torso" => look.Body.torsoModels,
        "Hips" => look.Body.hipModels,
        "LowerLegs" => look.Body.lowerLegModels,
        "Eyes" => look.Head.eyeModels,
        "Mouth" => look.Head.mouthModels,
        "Head" => look.Body.headModels,
        "Feet" => look.Body.feetModels,
        "Helmet" => look.Body.helmetModels,
        _ => null,
    };

    // The knob goes back first: a shorter range would move it, and that would count as the player's choice.
    static void ResetSlider(ModularCharacterSlider row, ModularCustomizationManager look)
    {
        // The range runs over list indices: 5 models give 0 to 4, and an empty list gives 0 to 0
        // rather than a maximum of -1.
        if (row.slider is not { } slider || ModelsOf(look, row.dna) is not { } models)
            return;
        slider.SetSilently(0);
        (slider.Min, slider.Max) = (0, Math.Max(models.Count - 1, 0));
    }

    /// <summary>
    /// The Action return type selects the int overloads, so the knob's position is the entry's
    /// number, for the torso too. Separate hair is the exception, as SwitchHair moves it one step
    /// per change.
    /// </summary>
    Action<int>? SliderOperation(string dna) => dna switch
    {
        "Hair" => SwitchHair,
        "Beard" => SwitchBeard,
        "Face" => SwitchFaceForward,
        "Eyebrow" => SwitchEyebrow,
        "Hands" => SwitchHands,
        "LowerArms" => SwitchLowerArms,
        "UpperArms" => SwitchUpperArms,
        "Torso" => SwitchTorsoForward,
        "Hips" => SwitchHips,
        "LowerLegs" => SwitchLowerLegs,
        "Eyes" => SwitchEye,
        "Mouth" => SwitchMouth,
        "Head" => SwitchHead,
        "Feet" => SwitchFeetForward,
        _ => null,
    };

    Action<Color32>? PickerOperation(string dna) => dna switch
    {
        "SkinColor" => SwitchSkinColortoColor,
        "StubbleColor" => SwitchStubbleColortoColor,
        "BeardColor" => SwitchBeardColortoColor,
        "EyebrowColor" => SwitchEyebrowColortoColor,
        "MouthColor" => SwitchMouthColortoColor,
        "EyeColor" => SwitchEyeColortoColor,
        "ScarColor" => SwitchSkinScarColortoColor,
        "BodyArtColor" => SwitchBodyArtColortoColor,
        "HairColor" => PickHairColor,
        _ => null,
    };

    void PickHairColor(Color32 color)
    {
        SwitchHairColortoColor(color);
        // Returning here also skips the body art step, which is needed only after the eyebrows
        // have been painted.
        if (allowDifferentHairColors)
            return;
        SwitchBeardColortoColor(color);
        SwitchEyebrowColortoColor(color);

        // The eyebrows share a colour of the head with the body art, and it is the body art's that the world will show.
        Look?.Colors.BodyArtColorSet(Look.Colors.ActiveBodyArtColor);
    }

    /// <summary>
    /// Expects the new figure to be in place already, as sliders and colours are read from the look
    /// passed in.
    /// </summary>
    void ResetRows(ModularCustomizationManager look)
    {
        modularCharacterSliderList.ForEach(row => ResetSlider(row, look));
        foreach (ModularCharacterColor row in modularCharacterColorPanelList)
        {
            if (ColorFeature.Of(look, row.dna) is not { } feature)
                continue;
            // The figure is painted too, not just the row, so both start from the same default.
            // Rows run in the order they were registered; where two names write one shared colour,
            // the later row's default remains.
            feature.Set(feature.Default);
            row.picker?.Show(feature.Default);
            row.ShowPalette(feature.Palette);
        }
    }

    /// <summary>One thing about a figure that a colour row can paint.</summary>
    sealed record ColorFeature(Color32 Default, Color32[] Palette, Action<Color32> Set)
    {
        /// <summary>
        /// Set is bound to the Colors of this look, so a feature kept past the figure's life would
        /// go on painting the old one. The beard and the eyebrows start from the hair's default and
        /// offer its palette, though each has its own setter.
        /// </summary>
        public static ColorFeature? Of(ModularCustomizationManager? look, string dna) => look is null ? null : dna switch
        {
            "SkinColor" => new(look.Colors.defaultSkinColor, look.Palettes.skinColors, look.Colors.SkinColorSet),
            "StubbleColor" => new(look.Colors.defaultStubbleColor, look.Palettes.stubbleColors, look.Colors.StubbleColorSet),
            "BeardColor" => new(look.Colors.defaultHairColor, look.Palettes.hairColors, look.Colors.BeardColorSet),
            "EyebrowColor" => new(look.Colors.defaultHairColor, look.Palettes.hairColors, look.Colors.EyebrowColorSet),
            "MouthColor" => new(look.Colors.defaultMouthColor, look.Palettes.hairColors, look.Colors.MouthColorSet),
            "EyeColor" => new(look.Colors.defaultEyeColor, look.Palettes.eyeColors, look.Colors.EyeColorSet),
            "ScarColor" => new(look.Colors.defaultScarColor, look.Palettes.scarColors, look.Colors.ScarColorSet),
            "BodyArtColor" => new(look.Colors.defaultBodyArtColor, look.Palettes.bodyArtColors, look.Colors.BodyArtColorSet),
            "HairColor" => new(look.Colors.defaultHairColor, look.Palettes.hairColors, look.Colors.HairColorSet),
            _ => null,
        };
    }
}
