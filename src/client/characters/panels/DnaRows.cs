using Quenmark.Zuvan;

namespace Zuvan;

/// <summary>
/// Ties the creation screen's slider and colour rows to the figure. Each says by its DNA name what it is for; a row with an
/// unknown name is listed and does nothing.
/// </summary>
public sealed class DnaRows : Component
{
    public AppearanceEditor editor = null!;

    /// <summary>When false, the hair's picker colours the beard and the eyebrows too.</summary>
    public bool allowDifferentHairColors;

    readonly List<ModularCharacterSlider> modularCharacterSliderList = [];
    readonly List<ModularCharacterColor> modularCharacterColorPanelList = [];

    public void RegisterModularCharacterSlider(ModularCharacterSlider row)
    {
        if (modularCharacterSliderList.Contains(row))
            return;
        if (ModelsFor(row.dna)?.Pick is { } pick)
            row.slider.Changed.Add(value => pick((int)value));
        modularCharacterSliderList.Add(row);
        ResetSlider(row);
    }

    public void RegisterModularCharacterPicker(ModularCharacterColor row)
    {
        if (!modularCharacterColorPanelList.Contains(row))
            AddPicker(row);
        if (editor.Look is { } look && ColorFor(row.dna) is { } feature)
            row.ShowPalette(feature.Palette(look.Palettes));
    }

    public void ModularCharacterSetColor(string dna, Color color)
    {
        if (editor.Look is not null)
            ColorFor(dna)?.Paint(color);
    }

    public void ClosePickers() => modularCharacterColorPanelList.ForEach(row => row.pickerCanvas?.Enabled = false);

    /// <summary>Fits the rows to a fresh figure, and paints that in its default colours.</summary>
    public void Reset(ModularCustomizationManager look)
    {
        modularCharacterSliderList.ForEach(ResetSlider);
        foreach (ModularCharacterColor row in modularCharacterColorPanelList)
        {
            if (ColorFor(row.dna) is not { } feature)
                continue;
            Color32 color = feature.Default(look.Colors);
            feature.Paint(color);
            row.picker?.Show(color);
            row.ShowPalette(feature.Palette(look.Palettes));
        }
    }

    void AddPicker(ModularCharacterColor row)
    {
        modularCharacterColorPanelList.Add(row);
        if (row.picker is not { } picker || ColorFor(row.dna) is not { } feature)
            return;
        Action<Color32> pick = feature.Pick ?? feature.Paint;
        picker.Changed.Add(color => pick(color));
        if (editor.Look is { } look)
            picker.Show(feature.Default(look.Colors));
    }

    // The knob goes back first: a shorter range would move it, and that would count as the player's choice.
    void ResetSlider(ModularCharacterSlider row)
    {
        if (editor.Look is not { } look || ModelsFor(row.dna) is not { } feature)
            return;
        row.slider.SetSilently(0);
        row.slider.Min = 0;
        row.slider.Max = Math.Max(feature.Models(look).Count - 1, 0);
    }

    ModelFeature? ModelsFor(string dna) => dna switch
    {
        "Hair" => new(editor.SwitchHair, look => look.Head.hairModels),
        "Beard" => new(editor.SwitchBeard, look => look.Head.beardModels),
        "Eyebrow" => new(editor.SwitchEyebrow, look => look.Head.eyebrowModels),
        "Eyes" => new(editor.SwitchEye, look => look.Head.eyeModels),
        "Mouth" => new(editor.SwitchMouth, look => look.Head.mouthModels),
        "Face" => new(editor.SwitchFaceForward, look => look.Body.faceModels),
        "Head" => new(editor.SwitchHead, look => look.Body.headModels),
        "Hands" => new(editor.SwitchHands, look => look.Body.handModels),
        "LowerArms" => new(editor.SwitchLowerArms, look => look.Body.lowerArmModels),
        "UpperArms" => new(editor.SwitchUpperArms, look => look.Body.upperArmModels),
        "Torso" => new(editor.SwitchTorsoForward, look => look.Body.torsoModels),
        "Hips" => new(editor.SwitchHips, look => look.Body.hipModels),
        "LowerLegs" => new(editor.SwitchLowerLegs, look => look.Body.lowerLegModels),
        "Feet" => new(editor.SwitchFeetForward, look => look.Body.feetModels),
        "Helmet" => new(null, look => look.Body.helmetModels),
        _ => null,
    };

    ColorFeature? ColorFor(string dna) => dna switch
    {
        "SkinColor" => new(editor.SwitchSkinColortoColor, own => own.defaultSkinColor, all => all.skinColors),
        "StubbleColor" => new(editor.SwitchStubbleColortoColor, own => own.defaultStubbleColor, all => all.stubbleColors),
        "BeardColor" => new(editor.SwitchBeardColortoColor, own => own.defaultHairColor, all => all.hairColors),
        "EyebrowColor" => new(editor.SwitchEyebrowColortoColor, own => own.defaultHairColor, all => all.hairColors),
        "MouthColor" => new(editor.SwitchMouthColortoColor, own => own.defaultMouthColor, all => all.hairColors),
        "EyeColor" => new(editor.SwitchEyeColortoColor, own => own.defaultEyeColor, all => all.eyeColors),
        "ScarColor" => new(editor.SwitchSkinScarColortoColor, own => own.defaultScarColor, all => all.scarColors),
        "BodyArtColor" => new(editor.SwitchBodyArtColortoColor, own => own.defaultBodyArtColor, all => all.bodyArtColors),
        "HairColor" => new(editor.SwitchHairColortoColor, own => own.defaultHairColor, all => all.hairColors, PickHairColor),
        _ => null,
    };

    void PickHairColor(Color32 color)
    {
        editor.SwitchHairColortoColor(color);
        if (allowDifferentHairColors)
            return;
        editor.SwitchBeardColortoColor(color);
        editor.SwitchEyebrowColortoColor(color);

        // The eyebrows share a colour of the head with the body art, and it is the body art's that the world will show.
        if (editor.Look?.Colors is { } colors)
            colors.BodyArtColorSet(colors.ActiveBodyArtColor);
    }

    /// <summary>One of a figure's lists, and how a slider chooses from it.</summary>
    sealed record ModelFeature(Action<int>? Pick, Func<ModularCustomizationManager, List<SceneObject?>> Models);

    /// <summary>One thing about a figure that a colour row can paint.</summary>
    /// <param name="Pick">What the row's picker does, where that is more than its swatches do.</param>
    sealed record ColorFeature(
        Action<Color32> Paint, Func<BodyColors, Color32> Default, Func<ColorPalettes, Color32[]> Palette,
        Action<Color32>? Pick = null);
}
