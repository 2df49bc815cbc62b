/*
 * Turns a character's property values into calls on its materials, colours, armour and models.
 * ObjectNodeReady applies the node's present values and subscribes to later changes, while
 * ApplyAppearance applies a whole set from a lookup without subscribing. Both lead mostly through
 * the Handle methods, which pass the value to a helper that checks its type and form, so that null
 * or a wrong type changes nothing. Order matters in both: materials precede colours, and new hair
 * or body models are followed by laying the equipment over them again.
 */
using Zuvan;

namespace Quenmark.Zuvan;

// From property values to the look. Other players choose them: one of the wrong type, form or range is skipped, and no other.
public sealed partial class ModularCustomizationManager
{
    /// <summary>Applies the node's appearance, and follows it from now on.</summary>
    public void ObjectNodeReady()
    {
        // Without a node nothing is applied or watched; such a character is dressed by direct
        // calls.
        if (Get<ZuvanNode>() is not { } node)
            return;

        // Watches one property and applies its present value. If atFirst is given, it takes that
        // first value in place of onChange, and only if the value is an int; later changes still
        // go to onChange.
        void Bind(string name, Action<object?> onChange, Action<int>? atFirst = null)
        {
            this.Watch(node.Node, name, () => onChange(node.GetProperty(name)));
            // The default makes a missing property arrive as null, which the handlers ignore, so
            // the character keeps its look there.
            object? value = node.GetProperty<object?>(name, null);
            if (atFirst is null)
                onChange(value);
            else
                WithIndex(value, atFirst);
        }

        Bind(Names.hairPropertyName, HandleHairChange);
        // The first value of a material goes through its Update method, later ones through
        // WearMaterial. These four must stay above the colours below, or the switch would undo
        // colours already applied.
        Bind(Names.EyeMaterialPropertyName, HandleEyeMaterialChange, atFirst: MaterialChoices.UpdateEyeMaterial);
        Bind(Names.SkinMaterialPropertyName, HandleSkinMaterialChange, atFirst: MaterialChoices.UpdateSkinMaterial);
        Bind(Names.MouthMaterialPropertyName, HandleMouthMaterialChange, atFirst: MaterialChoices.UpdateMouthMaterial);
        Bind(Names.HairMaterialPropertyName, HandleHairMaterialChange, atFirst: MaterialChoices.UpdateHairMaterial);
        Bind(Names.beardPropertyName, HandleBeardChange);
        Bind(Names.mouthPropertyName, HandleMouthChange);
        Bind(Names.eyesPropertyName, HandleEyesChange);
        Bind(Names.earsPropertyName, HandleEarsChange);
        Bind(Names.tuskPropertyName, HandleTusksChange);
        Bind(Names.eyebrowPropertyName, HandleEyebrowChange);
        Bind(Names.headPropertyName, HandleHeadChange);
        Bind(Names.faceTexPropertyName, HandleFaceChange);
        Bind(Names.handsPropertyName, HandleHandsChange);
        Bind(Names.lowerArmsPropertyName, HandleLowerArmsChange);
        Bind(Names.upperArmsPropertyName, HandleUpperArmsChange);
        Bind(Names.torsoPropertyName, HandleTorsoChange);
        Bind(Names.hipsPropertyName, HandleHipsChange);
        Bind(Names.lowerLegsPropertyName, HandleLowerLegsChange);
        Bind(Names.feetPropertyName, HandleFeetChange);
        Bind(Names.bodyColorPropertyName, HandleBodyColorChange);
        Bind(Names.scarColorPropertyName, HandleScarColorChange);
        Bind(Names.mouthColorPropertyName, HandleMouthColorChange);
        Bind(Names.hairColorPropertyName, HandleHairColorChange);
        Bind(Names.stubbleColorPropertyName, HandleStubbleColorChange);
        Bind(Names.bodyArtColorPropertyName, HandleBodyArtColorChange);
        Bind(Names.eyeColorPropertyName, HandleEyeColorChange);
        Bind(Names.helmetColorPropertyName, HandleHelmetColorChange);
        Bind(Names.torsoColorPropertyName, HandleTorsoColorChange);
        Bind(Names.upperArmsColorPropertyName, HandleUpperArmsColorChange);
        Bind(Names.lowerArmsColorPropertyName, HandleLowerArmsColorChange);
        Bind(Names.hipsColorPropertyName, HandleHipsColorChange);
        Bind(Names.handsColorPropertyName, HandleHandsColorChange);
        Bind(Names.lowerLegsColorPropertyName, HandleLowerLegsColorChange);
        Bind(Names.feetColorPropertyName, HandleFeetColorChange);
    }

    /// <summary>Applies a whole appearance once. Materials come first, since switching one resets its colours.</summary>
    /// <param name="valueOf">Gives a property's value by its name; none if it is missing.</param>
    /// <param name="withHair">False leaves the models of hair, beard and eyebrows alone, which a helmet may be hiding.</param>
    public void ApplyAppearance(Func<string, object?> valueOf, bool withHair = true)
    {
        // The same Update methods that ObjectNodeReady uses for first values, not the material
        // handlers.
        WithIndex(valueOf(Names.EyeMaterialPropertyName), MaterialChoices.UpdateEyeMaterial);
        WithIndex(valueOf(Names.HairMaterialPropertyName), MaterialChoices.UpdateHairMaterial);
        WithIndex(valueOf(Names.SkinMaterialPropertyName), MaterialChoices.UpdateSkinMaterial);
        WithIndex(valueOf(Names.MouthMaterialPropertyName), MaterialChoices.UpdateMouthMaterial);
        ApplyColors(valueOf);
        // Only the three models are held back; the hair material and the colours of hair, beard
        // and eyebrows have been applied by now.
        if (withHair)
        {
            HandleHairChange(valueOf(Names.hairPropertyName));
            HandleBeardChange(valueOf(Names.beardPropertyName));
            HandleEyebrowChange(valueOf(Names.eyebrowPropertyName));
        }

        HandleHeadChange(valueOf(Names.headPropertyName));
        HandleFaceChange(valueOf(Names.faceTexPropertyName));
        HandleHandsChange(valueOf(Names.handsPropertyName));
        HandleLowerArmsChange(valueOf(Names.lowerArmsPropertyName));
        HandleUpperArmsChange(valueOf(Names.upperArmsPropertyName));
        HandleTorsoChange(valueOf(Names.torsoPropertyName));
        HandleHipsChange(valueOf(Names.hipsPropertyName));
        HandleLowerLegsChange(valueOf(Names.lowerLegsPropertyName));
        HandleFeetChange(valueOf(Names.feetPropertyName));
        HandleMouthChange(valueOf(Names.mouthPropertyName));
        HandleEyesChange(valueOf(Names.eyesPropertyName));
        HandleTusksChange(valueOf(Names.tuskPropertyName));
        HandleEarsChange(valueOf(Names.earsPropertyName));
        // A missing faith, or one that is not text, leaves ActiveFaith as it was.
        if (valueOf(Names.faithPropertyName) is string faith)
            SetFaith(faith);
    }

    /// <summary>
    /// Only a boxed int passes: a long, or the text "3", is skipped. The range is not checked here,
    /// so a negative or too large number reaches the receiving method as it is.
    /// </summary>
    static void WithIndex(object? value, Action<int> apply)
    {
        if (value is int index)
            apply(index);
    }

    /// <summary>
    /// Expects text of at least four byte values. "255,204,174,255" is applied; "255,204,174" lacks
    /// a channel and "255,204,300,255" exceeds a byte, so both leave the colour alone.
    /// </summary>
    static void WithColor(object? value, Action<Color32> apply)
    {
        if (value is string text && ColorText.Read(text) is { } color)
            apply(color);
    }

    void ApplyMaterial(object? value, BodyType kind) => WithIndex(value, number => MaterialChoices.WearMaterial(kind, number));

    void ApplyModels(object? value, BodyType part)
    {
        // Names are tested one by one, so an unknown name does not cost the others their place.
        // The torso also accepts the names that Swap offers, since UpdateBodyModel hands torso
        // names to SwapTorso. UpdateBodyModel runs for any text, even if no name passes the test.
        if (value is string names)
            UpdateBodyModel(BodyModels.Filter(names, name => IsChoiceFor(part, name)), part);
    }

    // Any other name could be that of any object of the figure, which armour would then hide.
    bool IsChoiceFor(BodyType part, string name) => Body.Offers(part, name) || (part == BodyType.Torso && Swap.Offers(name));

    /// <summary>A helmet hides only the hair that was there when it was put on.</summary>
    void ApplyHair(object? value, Action<int> show)
    {
        // Returns before the equipment is touched, as no model has changed.
        if (value is not int index)
            return;
        // The new model must be shown first: the equipment laid over it afterwards can then hide
        // it, where a helmet already worn would otherwise leave it visible.
        show(index);
        Get<ZuvanMobAppearance>()?.ReApplyEquipDisplay();
    }

    void ApplyArmour(object? value, BodyType part)
    {
        // A value that is not text becomes "", which yields no entries. Each entry stands alone:
        // in "_Color_Primary:62,107,158,255@_Color_Secondary:1,2" the first is applied and the
        // second dropped. Colours that are not named stay as they are.
        foreach (var (property, color) in ColorText.ReadArmour(value as string ?? ""))
            Armour.UpdateShaderColor(color, property, part);
    }

    /// <summary>
    /// Part of ApplyAppearance, which must have switched the materials by now.
    /// </summary>
    void ApplyColors(Func<string, object?> valueOf)
    {
        HandleBodyColorChange(valueOf(Names.bodyColorPropertyName));
        HandleScarColorChange(valueOf(Names.scarColorPropertyName));
        HandleMouthColorChange(valueOf(Names.mouthColorPropertyName));
        HandleHairColorChange(valueOf(Names.hairColorPropertyName));
        // Beard and eyebrow colours have no Handle method, but pass the same check of text and
        // form.
        WithColor(valueOf(Names.beardColorPropertyName), Colors.UpdateBeardColor);
        WithColor(valueOf(Names.eyeBrowColorPropertyName), Colors.UpdateEyebrowColor);
        HandleStubbleColorChange(valueOf(Names.stubbleColorPropertyName));
        HandleBodyArtColorChange(valueOf(Names.bodyArtColorPropertyName));
        HandleEyeColorChange(valueOf(Names.eyeColorPropertyName));
        HandleHelmetColorChange(valueOf(Names.helmetColorPropertyName));
        HandleTorsoColorChange(valueOf(Names.torsoColorPropertyName));
        HandleUpperArmsColorChange(valueOf(Names.upperArmsColorPropertyName));
        HandleLowerArmsColorChange(valueOf(Names.lowerArmsColorPropertyName));
        HandleHipsColorChange(valueOf(Names.hipsColorPropertyName));
        HandleLowerLegsColorChange(valueOf(Names.lowerLegsColorPropertyName));
        HandleFeetColorChange(valueOf(Names.feetColorPropertyName));
        HandleHandsColorChange(valueOf(Names.handsColorPropertyName));
    }

    void HandleHairChange(object? value) => ApplyHair(value, Head.UpdateHairModel);
    void HandleBeardChange(object? value) => ApplyHair(value, Head.UpdateBeardModel);
    /// <summary>
    /// Mouth, eyes, ears and tusks go straight to the head features, without laying the equipment
    /// on again as hair, beard and eyebrows do.
    /// </summary>
    void HandleMouthChange(object? value) => WithIndex(value, Head.UpdateMouthModel);
    void HandleEyesChange(object? value) => WithIndex(value, Head.UpdateEyeModel);
    void HandleEarsChange(object? value) => WithIndex(value, Head.UpdateEarModel);
    void HandleTusksChange(object? value) => WithIndex(value, Head.UpdateTuskModel);
    void HandleEyebrowChange(object? value) => ApplyHair(value, Head.UpdateEyebrowModel);

    /// <summary>
    /// These four serve changes that arrive after the first value has been applied.
    /// </summary>
    void HandleEyeMaterialChange(object? value) => ApplyMaterial(value, BodyType.Eye);
    void HandleSkinMaterialChange(object? value) => ApplyMaterial(value, BodyType.Skin);
    void HandleMouthMaterialChange(object? value) => ApplyMaterial(value, BodyType.Mouth);
    void HandleHairMaterialChange(object? value) => ApplyMaterial(value, BodyType.Hair);

    /// <summary>
    /// Each of these nine ends in UpdateBodyModel, which lays the equipment on again. With hair,
    /// beard and eyebrows, one ApplyAppearance can do so twelve times.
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
    /// The single colours are accepted as text only; a Color32 object as the value would be
    /// skipped.
    /// </summary>
    void HandleBodyColorChange(object? value) => WithColor(value, Colors.UpdateBodyColor);
    void HandleScarColorChange(object? value) => WithColor(value, Colors.UpdateBodyScarColor);
    void HandleMouthColorChange(object? value) => WithColor(value, Colors.UpdateMouthColor);
    void HandleHairColorChange(object? value) => WithColor(value, Colors.UpdateHairColor);
    void HandleStubbleColorChange(object? value) => WithColor(value, Colors.UpdateStubbleColor);
    void HandleBodyArtColorChange(object? value) => WithColor(value, Colors.UpdateBodyArtColor);
    void HandleEyeColorChange(object? value) => WithColor(value, Colors.UpdateEyeColor);

    /// <summary>
    /// Helmet colours belong to BodyType.Helmet, while the head's models are shown under
    /// BodyType.Head. The two are not interchangeable here.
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
