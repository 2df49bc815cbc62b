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
        if (row.slider is null || modularCharacterSliderList.Contains(row))
            return;
        if (SliderOperation(row.dna) is { } pick)
            row.slider.Changed.Add(value => pick((int)value));
        modularCharacterSliderList.Add(row);
        if (Look is { } look)
            ResetSlider(row, look);
    }

    public void RegisterModularCharacterPicker(ModularCharacterColor row)
    {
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

    public void ModularCharacterSetColor(string dna, Color color) => ColorFeature.Of(Look, dna)?.Set(color);

    static List<SceneObject?>? ModelsOf(ModularCustomizationManager look, string dna) => dna switch
    {
        "Hair" => look.hairModels,
        "Beard" => look.beardModels,
        "Face" => look.faceModels,
        "Eyebrow" => look.eyebrowModels,
        "Hands" => look.handModels,
        "LowerArms" => look.lowerArmModels,
        "UpperArms" => look.upperArmModels,
        "Torso" => look.torsoModels,
        "Hips" => look.hipModels,
        "LowerLegs" => look.lowerLegModels,
        "Eyes" => look.eyeModels,
        "Mouth" => look.mouthModels,
        "Head" => look.headModels,
        "Feet" => look.feetModels,
        "Helmet" => look.helmetModels,
        _ => null,
    };

    // The knob goes back first: a shorter range would move it, and that would count as the player's choice.
    static void ResetSlider(ModularCharacterSlider row, ModularCustomizationManager look)
    {
        if (row.slider is not { } slider || ModelsOf(look, row.dna) is not { } models)
            return;
        slider.SetSilently(0);
        (slider.Min, slider.Max) = (0, Math.Max(models.Count - 1, 0));
    }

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
        if (allowDifferentHairColors)
            return;
        SwitchBeardColortoColor(color);
        SwitchEyebrowColortoColor(color);

        // The eyebrows share a colour of the head with the body art, and it is the body art's that the world will show.
        Look?.BodyArtColorSet(Look.ActiveBodyArtColor);
    }

    void ResetRows(ModularCustomizationManager look)
    {
        modularCharacterSliderList.ForEach(row => ResetSlider(row, look));
        foreach (ModularCharacterColor row in modularCharacterColorPanelList)
        {
            if (ColorFeature.Of(look, row.dna) is not { } feature)
                continue;
            feature.Set(feature.Default);
            row.picker?.Show(feature.Default);
            row.ShowPalette(feature.Palette);
        }
    }

    /// <summary>One thing about a figure that a colour row can paint.</summary>
    sealed record ColorFeature(Color32 Default, Color32[] Palette, Action<Color32> Set)
    {
        public static ColorFeature? Of(ModularCustomizationManager? look, string dna) => look is null ? null : dna switch
        {
            "SkinColor" => new(look.defaultSkinColor, look.skinColors, look.SkinColorSet),
            "StubbleColor" => new(look.defaultStubbleColor, look.stubbleColors, look.StubbleColorSet),
            "BeardColor" => new(look.defaultHairColor, look.hairColors, look.BeardColorSet),
            "EyebrowColor" => new(look.defaultHairColor, look.hairColors, look.EyebrowColorSet),
            "MouthColor" => new(look.defaultMouthColor, look.hairColors, look.MouthColorSet),
            "EyeColor" => new(look.defaultEyeColor, look.eyeColors, look.EyeColorSet),
            "ScarColor" => new(look.defaultScarColor, look.scarColors, look.ScarColorSet),
            "BodyArtColor" => new(look.defaultBodyArtColor, look.bodyArtColors, look.BodyArtColorSet),
            "HairColor" => new(look.defaultHairColor, look.hairColors, look.HairColorSet),
            _ => null,
        };
    }
}
