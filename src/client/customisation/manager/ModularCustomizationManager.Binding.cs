/*
 * Turns property values into the character's look, by two ways in. ObjectNodeReady watches the
 * properties of a ZuvanNode and applies their present values, while ApplyAppearance takes one set
 * of values from a function and watches nothing. Both lead to the Handle methods, which pass the
 * untyped value through WithIndex, WithColor, ApplyModels, ApplyHair or ApplyArmour. Those check
 * it and call the Update methods that change the models, materials and colours. In both ways
 * materials must be set before colours.
 */
using Zuvan;

namespace Quenmark.Zuvan;

// From property values to the look. Other players choose them: one of the wrong type, form or range is skipped, and no other.
public sealed partial class ModularCustomizationManager
{
    /// <summary>Applies the node's appearance, and follows it from now on.</summary>
    public void ObjectNodeReady()
    {
        // Without a ZuvanNode on the same object nothing is watched or applied.
        if (Get<ZuvanNode>() is not { } node)
            return;

        // Watches one property and applies its present value at once. The handler takes any object
        // and checks the type itself, but atFirst takes an int, so its value has to pass WithIndex
        // here.
        void Bind(string name, Action<object?> onChange, Action<int>? atFirst = null)
        {
            // The callback brings no value, so the property is read again at each change.
            this.Watch(node.Node, name, () => onChange(node.GetProperty(name)));
            // The default of null lets a property that is not set run through the same path: the
            // type checks further on drop it.
            object? value = node.GetProperty<object?>(name, null);
            if (atFirst is null)
                onChange(value);
            else
                WithIndex(value, atFirst);
        }

        // Each call also applies a value, so the order of this list counts. The four materials
        // stand before the first colour, because a material put on later would wipe the colours
        // already set.
        Bind(hairPropertyName, HandleHairChange);
        // The material properties use two methods: UpdateEyeMaterial for the value found now, and
        // WearMaterial, through the handler, for later changes. The same holds for skin, mouth and
        // hair.
        Bind(EyeMaterialPropertyName, HandleEyeMaterialChange, atFirst: UpdateEyeMaterial);
        Bind(SkinMaterialPropertyName, HandleSkinMaterialChange, atFirst: UpdateSkinMaterial);
        Bind(MouthMaterialPropertyName, HandleMouthMaterialChange, atFirst: UpdateMouthMaterial);
        Bind(HairMaterialPropertyName, HandleHairMaterialChange, atFirst: UpdateHairMaterial);
        Bind(beardPropertyName, HandleBeardChange);
        Bind(mouthPropertyName, HandleMouthChange);
        Bind(eyesPropertyName, HandleEyesChange);
        Bind(earsPropertyName, HandleEarsChange);
        Bind(tuskPropertyName, HandleTusksChange);
        Bind(eyebrowPropertyName, HandleEyebrowChange);
        Bind(headPropertyName, HandleHeadChange);
        Bind(faceTexPropertyName, HandleFaceChange);
        Bind(handsPropertyName, HandleHandsChange);
        Bind(lowerArmsPropertyName, HandleLowerArmsChange);
        Bind(upperArmsPropertyName, HandleUpperArmsChange);
        Bind(torsoPropertyName, HandleTorsoChange);
        Bind(hipsPropertyName, HandleHipsChange);
        Bind(lowerLegsPropertyName, HandleLowerLegsChange);
        Bind(feetPropertyName, HandleFeetChange);
        Bind(bodyColorPropertyName, HandleBodyColorChange);
        Bind(scarColorPropertyName, HandleScarColorChange);
        Bind(mouthColorPropertyName, HandleMouthColorChange);
        Bind(hairColorPropertyName, HandleHairColorChange);
        Bind(stubbleColorPropertyName, HandleStubbleColorChange);
        Bind(bodyArtColorPropertyName, HandleBodyArtColorChange);
        Bind(eyeColorPropertyName, HandleEyeColorChange);
        Bind(helmetColorPropertyName, HandleHelmetColorChange);
        Bind(torsoColorPropertyName, HandleTorsoColorChange);
        Bind(upperArmsColorPropertyName, HandleUpperArmsColorChange);
        Bind(lowerArmsColorPropertyName, HandleLowerArmsColorChange);
        Bind(hipsColorPropertyName, HandleHipsColorChange);
        Bind(handsColorPropertyName, HandleHandsColorChange);
        Bind(lowerLegsColorPropertyName, HandleLowerLegsColorChange);
        Bind(feetColorPropertyName, HandleFeetColorChange);
    }

    /// <summary>Applies a whole appearance once. Materials come first, since switching one resets its colours.</summary>
    /// <param name="valueOf">Gives a property's value by its name; none if it is missing.</param>
    /// <param name="withHair">False leaves the models of hair, beard and eyebrows alone, which a helmet may be hiding.</param>
    public void ApplyAppearance(Func<string, object?> valueOf, bool withHair = true)
    {
        // These call the Update methods directly, as the first pass of ObjectNodeReady does, and
        // not the handlers, which go to WearMaterial.
        WithIndex(valueOf(EyeMaterialPropertyName), UpdateEyeMaterial);
        WithIndex(valueOf(HairMaterialPropertyName), UpdateHairMaterial);
        WithIndex(valueOf(SkinMaterialPropertyName), UpdateSkinMaterial);
        WithIndex(valueOf(MouthMaterialPropertyName), UpdateMouthMaterial);
        ApplyColors(valueOf);
        if (withHair)
        {
            // Each of these three lays the equipment on again if its value is an int, so a worn
            // helmet is taken into account for the new model.
            HandleHairChange(valueOf(hairPropertyName));
            HandleBeardChange(valueOf(beardPropertyName));
            HandleEyebrowChange(valueOf(eyebrowPropertyName));
        }

        // From here to the feet, each string value ends in UpdateBodyModel, which lays the
        // equipment over the body again even when withHair is false.
        HandleHeadChange(valueOf(headPropertyName));
        HandleFaceChange(valueOf(faceTexPropertyName));
        HandleHandsChange(valueOf(handsPropertyName));
        HandleLowerArmsChange(valueOf(lowerArmsPropertyName));
        HandleUpperArmsChange(valueOf(upperArmsPropertyName));
        HandleTorsoChange(valueOf(torsoPropertyName));
        HandleHipsChange(valueOf(hipsPropertyName));
        HandleLowerLegsChange(valueOf(lowerLegsPropertyName));
        HandleFeetChange(valueOf(feetPropertyName));
        HandleMouthChange(valueOf(mouthPropertyName));
        HandleEyesChange(valueOf(eyesPropertyName));
        HandleTusksChange(valueOf(tuskPropertyName));
        HandleEarsChange(valueOf(earsPropertyName));
        if (valueOf(faithPropertyName) is string faith)
            SetFaith(faith);
    }

    /// <summary>
    /// Lets only an int through. Null, a long or the text "3" leaves the look as it was. The range
    /// is not checked here, so apply also receives negative and too large numbers.
    /// </summary>
    static void WithIndex(object? value, Action<int> apply)
    {
        if (value is int index)
            apply(index);
    }

    /// <summary>
    /// Needs a string that ColorText.Read can turn into a colour. For other text Read gives null,
    /// and the old colour stays.
    /// </summary>
    static void WithColor(object? value, Action<Color32> apply)
    {
        if (value is string text && ColorText.Read(text) is { } color)
            apply(color);
    }

    /// <summary>
    /// Drops the names that are no choice for this part and joins the rest again. If A and B are
    /// choices and X is not, "A|X|B" becomes "A|B", so one bad name does not spoil the others. If
    /// no name is left, UpdateBodyModel finds no model to show and does not replace the current
    /// ones.
    /// </summary>
    void ApplyModels(object? value, BodyType part)
    {
        if (value is string names)
            UpdateBodyModel(string.Join(NameSeparator, names.Split(NameSeparator).Where(name => IsChoiceFor(part, name))), part);
    }

    // Any other name could be that of any object of the figure, which armour would then hide.
    bool IsChoiceFor(BodyType part, string name) =>
        Models(part).Exists(model => model?.Name == name)
        || DefaultNames(part).Contains(name)
        || (part == BodyType.Torso && replacementItems.Exists(item => item.ReplacementName == name));

    /// <summary>A helmet hides only the hair that was there when it was put on.</summary>
    void ApplyHair(object? value, Action<int> show)
    {
        // A value of another type returns before the equipment is touched, so it costs no new
        // display.
        if (value is not int index)
            return;
        show(index);
        // This has to follow show: laid on earlier, the equipment would act on the old model, and
        // the new one would stick out of the helmet.
        Get<ZuvanMobAppearance>()?.ReApplyEquipDisplay();
    }

    void ApplyArmour(object? value, BodyType part)
    {
        // One value can hold several colours, each with the shader property it belongs to, and
        // they are painted on this part only. A value that is not a string is read as empty text.
        foreach (var (property, color) in ColorText.ReadArmour(value as string ?? ""))
            UpdateShaderColor(color, property, part);
    }

    /// <summary>
    /// Expects the materials to be in place already. Each colour is checked by itself, so a missing
    /// or unreadable one does not stop those after it.
    /// </summary>
    void ApplyColors(Func<string, object?> valueOf)
    {
        HandleBodyColorChange(valueOf(bodyColorPropertyName));
        HandleScarColorChange(valueOf(scarColorPropertyName));
        HandleMouthColorChange(valueOf(mouthColorPropertyName));
        HandleHairColorChange(valueOf(hairColorPropertyName));
        // Beard and eyebrow colours have no Handle method, so their text is checked right here.
        WithColor(valueOf(beardColorPropertyName), UpdateBeardColor);
        WithColor(valueOf(eyeBrowColorPropertyName), UpdateEyebrowColor);
        HandleStubbleColorChange(valueOf(stubbleColorPropertyName));
        HandleBodyArtColorChange(valueOf(bodyArtColorPropertyName));
        HandleEyeColorChange(valueOf(eyeColorPropertyName));
        HandleHelmetColorChange(valueOf(helmetColorPropertyName));
        HandleTorsoColorChange(valueOf(torsoColorPropertyName));
        HandleUpperArmsColorChange(valueOf(upperArmsColorPropertyName));
        HandleLowerArmsColorChange(valueOf(lowerArmsColorPropertyName));
        HandleHipsColorChange(valueOf(hipsColorPropertyName));
        HandleLowerLegsColorChange(valueOf(lowerLegsColorPropertyName));
        HandleFeetColorChange(valueOf(feetColorPropertyName));
        HandleHandsColorChange(valueOf(handsColorPropertyName));
    }

    /// <summary>
    /// Hair, beard and eyebrows go through ApplyHair because a helmet may have to hide them. Mouth,
    /// eyes, ears and tusks need only the check for an int.
    /// </summary>
    void HandleHairChange(object? value) => ApplyHair(value, UpdateHairModel);
    void HandleBeardChange(object? value) => ApplyHair(value, UpdateBeardModel);
    void HandleMouthChange(object? value) => WithIndex(value, UpdateMouthModel);
    void HandleEyesChange(object? value) => WithIndex(value, UpdateEyeModel);
    void HandleEarsChange(object? value) => WithIndex(value, UpdateEarModel);
    void HandleTusksChange(object? value) => WithIndex(value, UpdateTuskModel);
    void HandleEyebrowChange(object? value) => ApplyHair(value, UpdateEyebrowModel);

    /// <summary>
    /// Serves later changes of the property. The number goes to WearMaterial together with the kind
    /// of material, where the first value goes to an Update method.
    /// </summary>
    void HandleEyeMaterialChange(object? value) => WithIndex(value, number => WearMaterial(BodyType.Eye, number));
    void HandleSkinMaterialChange(object? value) => WithIndex(value, number => WearMaterial(BodyType.Skin, number));
    void HandleMouthMaterialChange(object? value) => WithIndex(value, number => WearMaterial(BodyType.Mouth, number));
    void HandleHairMaterialChange(object? value) => WithIndex(value, number => WearMaterial(BodyType.Hair, number));

    /// <summary>
    /// For the body parts the value is text with model names joined by "|", not a number, so one
    /// part can show several models at once.
    /// </summary>
    void HandleHeadChange(object? value) => ApplyModels(value, BodyType.Head);
    void HandleFaceChange(object? value) => ApplyModels(value, BodyType.Face);
    void HandleHandsChange(object? value) => ApplyModels(value, BodyType.Hands);
    void HandleLowerArmsChange(object? value) => ApplyModels(value, BodyType.LowerArms);
    void HandleUpperArmsChange(object? value) => ApplyModels(value, BodyType.Upperarms);
    void HandleTorsoChange(object? value) => ApplyModels(value, BodyType.Torso);
    void HandleHipsChange(object? value) => ApplyModels(value, BodyType.Hips);
    void HandleLowerLegsChange(object? value) => ApplyModels(value, BodyType.LowerLegs);
    void HandleFeetChange(object? value) => ApplyModels(value, BodyType.Feet);

    /// <summary>
    /// Each of these properties holds a single colour, with its own Update method.
    /// </summary>
    void HandleBodyColorChange(object? value) => WithColor(value, UpdateBodyColor);
    void HandleScarColorChange(object? value) => WithColor(value, UpdateBodyScarColor);
    void HandleMouthColorChange(object? value) => WithColor(value, UpdateMouthColor);
    void HandleHairColorChange(object? value) => WithColor(value, UpdateHairColor);
    void HandleStubbleColorChange(object? value) => WithColor(value, UpdateStubbleColor);
    void HandleBodyArtColorChange(object? value) => WithColor(value, UpdateBodyArtColor);
    void HandleEyeColorChange(object? value) => WithColor(value, UpdateEyeColor);

    /// <summary>
    /// Armour colours share one path, and the body part given here decides which models
    /// UpdateShaderColor paints. The helmet has colours here but no property that chooses its
    /// model.
    /// </summary>
    void HandleHelmetColorChange(object? value) => ApplyArmour(value, BodyType.Helmet);
    void HandleTorsoColorChange(object? value) => ApplyArmour(value, BodyType.Torso);
    void HandleUpperArmsColorChange(object? value) => ApplyArmour(value, BodyType.Upperarms);
    void HandleLowerArmsColorChange(object? value) => ApplyArmour(value, BodyType.LowerArms);
    void HandleHipsColorChange(object? value) => ApplyArmour(value, BodyType.Hips);
    void HandleHandsColorChange(object? value) => ApplyArmour(value, BodyType.Hands);
    void HandleLowerLegsColorChange(object? value) => ApplyArmour(value, BodyType.LowerLegs);
    void HandleFeetColorChange(object? value) => ApplyArmour(value, BodyType.Feet);
}
