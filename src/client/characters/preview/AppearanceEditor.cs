/*
 * Turns the creation screen's buttons and sliders into changes on the figure that CharacterPreview
 * holds. Hair, beard, eyes and the like go through the figure's Head, body parts through its
 * Selectors, and materials through its MaterialChoices. The switches fetch the figure through
 * LookToEdit at each call, so they keep no reference to one that has been replaced. DnaRows binds
 * many of the overloads that take a number as the actions of its sliders. The scar and tattoo
 * buttons depend on the active head, so a switch of head ends with ShowMarkingButtons, and a fresh
 * figure calls for ResetMarkingButtons.
 */
using Quenmark.Zuvan;

namespace Zuvan;

/// <summary>
/// What the creation screen's controls do to the figure. Here are its models and materials: a step through a list, or an entry
/// by its number.
/// </summary>
public sealed partial class AppearanceEditor : Component
{
    public CharacterPreview preview = null!;

    // Each is shown for the heads that have that marking.
    public Button scarbutton = null!, tattoobutton = null!;

    /// <summary>None while there is no figure, or it is not put together from parts.</summary>
    public ModularCustomizationManager? Look => preview.Look;

    /// <summary>Offers the markings that a fresh figure's head has.</summary>
    public void ResetMarkingButtons()
    {
        // Both go on first because ShowMarkingButtons leaves them alone for a head whose name it
        // does not list, and the last figure may have left one off. A fresh figure with an
        // unlisted head thus shows both, and one with Char_Head_Male_00 only the scar button.
        scarbutton.Owner.Active = true;
        tattoobutton.Owner.Active = true;
        ShowMarkingButtons();
    }

    public void SwitchHair()
    {
        // Hair is looked for in two places, a separate CustomisedHair component and the modular
        // head, and each gets the step. A missing component passes silently, while a missing
        // modular look logs an error even if the separate hair has changed.
        preview.Character?.Get<CustomisedHair>()?.SwitchHairForward();
        LookToEdit()?.Head.SwitchHairForward();
    }

    /// <summary>Separate hair takes one step, whatever the number.</summary>
    public void SwitchHair(int id)
    {
        preview.Character?.Get<CustomisedHair>()?.SwitchHairForward();
        // Here the number counts. DnaRows sends the slider's value cast to int, so 2.9 becomes 2,
        // and its range runs from 0 to the number of hair models less one.
        LookToEdit()?.Head.SwitchHairForward(id);
    }

    public void SwitchHairBack() => LookToEdit()?.Head.SwitchHairBack();

    public void SwitchBeard() => LookToEdit()?.Head.SwitchBeardForward();
    public void SwitchBeard(int id) => LookToEdit()?.Head.SwitchBeardForward(id);
    public void SwitchBeardBack() => LookToEdit()?.Head.SwitchBeardBack();

    public void SwitchEyebrow() => LookToEdit()?.Head.SwitchEyebrowForward();
    public void SwitchEyebrow(int id) => LookToEdit()?.Head.SwitchEyebrowForward(id);
    public void SwitchEyebrowBack() => LookToEdit()?.Head.SwitchEyebrowBack();

    public void SwitchEye() => LookToEdit()?.Head.SwitchEyeForward();
    public void SwitchEye(int id) => LookToEdit()?.Head.SwitchEyeForward(id);
    public void SwitchEyeBack() => LookToEdit()?.Head.SwitchEyeBack();

    public void SwitchMouth() => LookToEdit()?.Head.SwitchMouthForward();
    public void SwitchMouth(int id) => LookToEdit()?.Head.SwitchMouthForward(id);
    public void SwitchMouthBack() => LookToEdit()?.Head.SwitchMouthBack();

    /// <summary>
    /// DnaRows knows no DNA name for ears or tusks, so a slider row cannot reach these two groups.
    /// </summary>
    public void SwitchEar() => LookToEdit()?.Head.SwitchEarsForward();
    public void SwitchEar(int id) => LookToEdit()?.Head.SwitchEarsForward(id);
    public void SwitchEarBack() => LookToEdit()?.Head.SwitchEarsBack();

    public void SwitchTusk() => LookToEdit()?.Head.SwitchTusksForward();
    public void SwitchTusk(int id) => LookToEdit()?.Head.SwitchTusksForward(id);
    public void SwitchTuskBack() => LookToEdit()?.Head.SwitchTusksBack();

    public void SwitchHands() => LookToEdit()?.Selectors.SwitchHands(reverse: false);
    /// <summary>
    /// DnaRows stores an Action&lt;int&gt;, so naming SwitchHands there binds this overload and not
    /// the step above.
    /// </summary>
    public void SwitchHands(int id) => LookToEdit()?.Selectors.SwitchHands(id);

    public void SwitchLowerArms() => LookToEdit()?.Selectors.SwitchLowerArm(reverse: false);
    public void SwitchLowerArms(int id) => LookToEdit()?.Selectors.SwitchLowerArm(id);

    public void SwitchUpperArms() => LookToEdit()?.Selectors.SwitchUpperArm(reverse: false);
    public void SwitchUpperArms(int id) => LookToEdit()?.Selectors.SwitchUpperArm(id);

    public void SwitchHips() => LookToEdit()?.Selectors.SwitchHips(reverse: false);
    public void SwitchHips(int id) => LookToEdit()?.Selectors.SwitchHips(id);

    public void SwitchLowerLegs() => LookToEdit()?.Selectors.SwitchLowerLegs(reverse: false);
    public void SwitchLowerLegs(int id) => LookToEdit()?.Selectors.SwitchLowerLegs(id);

    // The torso's pair runs against the order of its list.
    public void SwitchTorsoForward() => LookToEdit()?.Selectors.SwitchTorso(reverse: true);
    public void SwitchTorsoBack() => LookToEdit()?.Selectors.SwitchTorso(reverse: false);
    /// <summary>
    /// A number is not turned round as the steps are: 2 reaches the selector as 2.
    /// </summary>
    public void SwitchTorsoForward(int id) => LookToEdit()?.Selectors.SwitchTorso(id);
    public void SwitchTorso() => SwitchTorsoForward();
    public void SwitchTorso(int id) => SwitchTorsoForward(id);

    /// <summary>
    /// Unlike the torso's, the forward step of the feet passes reverse: false.
    /// </summary>
    public void SwitchFeetForward() => LookToEdit()?.Selectors.SwitchFeet(reverse: false);
    public void SwitchFeetBackward() => LookToEdit()?.Selectors.SwitchFeet(reverse: true);
    public void SwitchFeetForward(int id) => LookToEdit()?.Selectors.SwitchFeet(id);
    public void SwitchFeet(int id) => SwitchFeetForward(id);

    /// <summary>
    /// The face is one of the body's lists and goes through Selectors, whereas the eyes and mouth
    /// belong to the Head.
    /// </summary>
    public void SwitchFaceForward() => LookToEdit()?.Selectors.SwitchFace(reverse: false);
    public void SwitchFaceBack() => LookToEdit()?.Selectors.SwitchFace(reverse: true);
    public void SwitchFaceForward(int id) => LookToEdit()?.Selectors.SwitchFace(id);
    public void SwitchFace() => SwitchFaceForward();
    public void SwitchFace(int id) => SwitchFaceForward(id);

    /// <summary>
    /// Only the BodyType tells the four groups of material methods apart, so a wrong one in a
    /// copied line would change another part's material.
    /// </summary>
    public void SwitchEyeMaterialForward() => LookToEdit()?.MaterialChoices.SwitchMaterial(BodyType.Eye, reverse: false);
    public void SwitchEyeMaterialBackward() => LookToEdit()?.MaterialChoices.SwitchMaterial(BodyType.Eye, reverse: true);
    public void SwitchEyeMaterialForward(int id) => LookToEdit()?.MaterialChoices.SwitchMaterial(BodyType.Eye, id);

    public void SwitchSkinMaterialForward() => LookToEdit()?.MaterialChoices.SwitchMaterial(BodyType.Skin, reverse: false);
    public void SwitchSkinMaterialBackward() => LookToEdit()?.MaterialChoices.SwitchMaterial(BodyType.Skin, reverse: true);
    public void SwitchSkinMaterialForward(int id) => LookToEdit()?.MaterialChoices.SwitchMaterial(BodyType.Skin, id);

    public void SwitchHairMaterialForward() => LookToEdit()?.MaterialChoices.SwitchMaterial(BodyType.Hair, reverse: false);
    public void SwitchHairMaterialBackward() => LookToEdit()?.MaterialChoices.SwitchMaterial(BodyType.Hair, reverse: true);
    public void SwitchHairMaterialForward(int id) => LookToEdit()?.MaterialChoices.SwitchMaterial(BodyType.Hair, id);

    public void SwitchMouthMaterialForward() => LookToEdit()?.MaterialChoices.SwitchMaterial(BodyType.Mouth, reverse: false);
    public void SwitchMouthMaterialBackward() => LookToEdit()?.MaterialChoices.SwitchMaterial(BodyType.Mouth, reverse: true);
    public void SwitchMouthMaterialForward(int id) => LookToEdit()?.MaterialChoices.SwitchMaterial(BodyType.Mouth, id);

    public void SwitchHead()
    {
        // The switch has to come first: ShowMarkingButtons reads the active head, and called
        // earlier would judge by the old one.
        LookToEdit()?.Selectors.SwitchHead(reverse: false);
        ShowMarkingButtons();
    }

    public void SwitchHead(int id)
    {
        LookToEdit()?.Selectors.SwitchHead(id);
        ShowMarkingButtons();
    }

    public void SwitchHeadBack()
    {
        LookToEdit()?.Selectors.SwitchHead(reverse: true);
        ShowMarkingButtons();
    }

    /// <summary>
    /// Returns null after logging when there is no figure, and the callers' null-conditional calls
    /// then do nothing. Code for which a missing figure is normal, such as ShowMarkingButtons,
    /// reads Look instead and logs nothing.
    /// </summary>
    ModularCustomizationManager? LookToEdit()
    {
        if (Look is null)
            Log.Error("no ModularCustomizationManager Component attached to the model ");
        return Look;
    }

    void ShowMarkingButtons()
    {
        // Without a figure the empty list ends the loop at once and the buttons stay as they were.
        // With several active heads, the last one with a listed name decides.
        foreach (SceneObject head in Look?.Body.ActiveHead ?? [])
        {
            // Names are compared whole and by case, so renaming a head's object takes it out of
            // these lists.
            bool scarred = head.Name is "Char_Head_Male_00" or "Char_Head_Female_00";
            bool painted = head.Name is "Char_Head_Male_10" or "Char_Head_Male_11" or "Char_Head_Female_10" or "Char_Head_Female_11";
            if (!scarred && !painted)
                continue;
            // No name is in both lists, so one button goes on and the other off:
            // Char_Head_Female_10 hides the scar button and shows the tattoo button.
            scarbutton.Owner.Active = scarred;
            tattoobutton.Owner.Active = painted;
        }
    }
}
