/*
 * Passes model and material choices from the creation screen to the figure on the stage. Each
 * control asks LookToEdit for the current figure and calls the matching method there, so this
 * class keeps no index of its own and the figure knows what is worn. Hair may also sit in a
 * separate CustomisedHair component, which is stepped alongside. Changing the head has a second
 * effect: ShowMarkingButtons then reads the active heads and sets the scar and tattoo buttons.
 */
using Quenmark.Zuvan;
using BodyType = Quenmark.Zuvan.ModularCustomizationManager.BodyType;

namespace Zuvan;

// What the creation screen's controls do to the figure's models and materials: a step through a list, or an entry by number.
public sealed partial class CharacterSelectionCreationManager
{
    // Each is shown for the heads that have that marking.
    public Button scarbutton = null!, tattoobutton = null!;

    /// <summary>
    /// The two hair systems are tried independently: a figure may carry either component, and the
    /// one it lacks is passed over.
    /// </summary>
    public void SwitchHair()
    {
        Character?.Get<CustomisedHair>()?.SwitchHairForward();
        LookToEdit()?.SwitchHairForward();
    }

    /// <summary>Separate hair takes one step, whatever the number.</summary>
    public void SwitchHair(int id)
    {
        // CustomisedHair is only ever stepped here, so calls with 2 and then 5 move it two styles
        // on, while the modular hair is given 2 and then 5.
        Character?.Get<CustomisedHair>()?.SwitchHairForward();
        LookToEdit()?.SwitchHairForward(id);
    }

    public void SwitchHairBack() => LookToEdit()?.SwitchHairBack();

    /// <summary>
    /// The overloads with an int are also what the slider rows bind to, through SliderOperation.
    /// Their parameter must stay a single int for the method group to resolve.
    /// </summary>
    public void SwitchBeard() => LookToEdit()?.SwitchBeardForward();
    public void SwitchBeard(int id) => LookToEdit()?.SwitchBeardForward(id);
    public void SwitchBeardBack() => LookToEdit()?.SwitchBeardBack();

    public void SwitchEyebrow() => LookToEdit()?.SwitchEyebrowForward();
    public void SwitchEyebrow(int id) => LookToEdit()?.SwitchEyebrowForward(id);
    public void SwitchEyebrowBack() => LookToEdit()?.SwitchEyebrowBack();

    public void SwitchEye() => LookToEdit()?.SwitchEyeForward();
    public void SwitchEye(int id) => LookToEdit()?.SwitchEyeForward(id);
    public void SwitchEyeBack() => LookToEdit()?.SwitchEyeBack();

    public void SwitchMouth() => LookToEdit()?.SwitchMouthForward();
    public void SwitchMouth(int id) => LookToEdit()?.SwitchMouthForward(id);
    public void SwitchMouthBack() => LookToEdit()?.SwitchMouthBack();

    public void SwitchEar() => LookToEdit()?.SwitchEarsForward();
    public void SwitchEar(int id) => LookToEdit()?.SwitchEarsForward(id);
    public void SwitchEarBack() => LookToEdit()?.SwitchEarsBack();

    public void SwitchTusk() => LookToEdit()?.SwitchTusksForward();
    public void SwitchTusk(int id) => LookToEdit()?.SwitchTusksForward(id);
    public void SwitchTuskBack() => LookToEdit()?.SwitchTusksBack();

    /// <summary>
    /// From here down to the face, one method of the figure serves both directions through its
    /// reverse flag, and an overload with an int takes the entry's number.
    /// </summary>
    public void SwitchHands() => LookToEdit()?.SwitchHands(reverse: false);
    public void SwitchHands(int id) => LookToEdit()?.SwitchHands(id);

    public void SwitchLowerArms() => LookToEdit()?.SwitchLowerArm(reverse: false);
    public void SwitchLowerArms(int id) => LookToEdit()?.SwitchLowerArm(id);

    public void SwitchUpperArms() => LookToEdit()?.SwitchUpperArm(reverse: false);
    public void SwitchUpperArms(int id) => LookToEdit()?.SwitchUpperArm(id);

    public void SwitchHips() => LookToEdit()?.SwitchHips(reverse: false);
    public void SwitchHips(int id) => LookToEdit()?.SwitchHips(id);

    public void SwitchLowerLegs() => LookToEdit()?.SwitchLowerLegs(reverse: false);
    public void SwitchLowerLegs(int id) => LookToEdit()?.SwitchLowerLegs(id);

    // The torso's pair runs against the order of its list.
    public void SwitchTorsoForward() => LookToEdit()?.SwitchTorso(reverse: true);
    /// <summary>
    /// Back passes reverse: false, which for the feet and the face means forward. Keep the flags as
    /// they are when making the pairs look alike, or the torso's two buttons change places.
    /// </summary>
    public void SwitchTorsoBack() => LookToEdit()?.SwitchTorso(reverse: false);
    public void SwitchTorsoForward(int id) => LookToEdit()?.SwitchTorso(id);
    /// <summary>
    /// Another name for the forward step, so the reversed flag is kept in one place.
    /// </summary>
    public void SwitchTorso() => SwitchTorsoForward();
    public void SwitchTorso(int id) => SwitchTorsoForward(id);

    public void SwitchFeetForward() => LookToEdit()?.SwitchFeet(reverse: false);
    public void SwitchFeetBackward() => LookToEdit()?.SwitchFeet(reverse: true);
    public void SwitchFeetForward(int id) => LookToEdit()?.SwitchFeet(id);
    public void SwitchFeet(int id) => SwitchFeetForward(id);

    public void SwitchFaceForward() => LookToEdit()?.SwitchFace(reverse: false);
    public void SwitchFaceBack() => LookToEdit()?.SwitchFace(reverse: true);
    public void SwitchFaceForward(int id) => LookToEdit()?.SwitchFace(id);
    public void SwitchFace() => SwitchFaceForward();
    public void SwitchFace(int id) => SwitchFaceForward(id);

    /// <summary>
    /// Materials share one method of the figure, and the BodyType says which of them changes. A new
    /// material control needs only its own BodyType here, with the same three forms.
    /// </summary>
    public void SwitchEyeMaterialForward() => LookToEdit()?.SwitchMaterial(BodyType.Eye, reverse: false);
    public void SwitchEyeMaterialBackward() => LookToEdit()?.SwitchMaterial(BodyType.Eye, reverse: true);
    public void SwitchEyeMaterialForward(int id) => LookToEdit()?.SwitchMaterial(BodyType.Eye, id);

    public void SwitchSkinMaterialForward() => LookToEdit()?.SwitchMaterial(BodyType.Skin, reverse: false);
    public void SwitchSkinMaterialBackward() => LookToEdit()?.SwitchMaterial(BodyType.Skin, reverse: true);
    public void SwitchSkinMaterialForward(int id) => LookToEdit()?.SwitchMaterial(BodyType.Skin, id);

    public void SwitchHairMaterialForward() => LookToEdit()?.SwitchMaterial(BodyType.Hair, reverse: false);
    public void SwitchHairMaterialBackward() => LookToEdit()?.SwitchMaterial(BodyType.Hair, reverse: true);
    public void SwitchHairMaterialForward(int id) => LookToEdit()?.SwitchMaterial(BodyType.Hair, id);

    public void SwitchMouthMaterialForward() => LookToEdit()?.SwitchMaterial(BodyType.Mouth, reverse: false);
    public void SwitchMouthMaterialBackward() => LookToEdit()?.SwitchMaterial(BodyType.Mouth, reverse: true);
    public void SwitchMouthMaterialForward(int id) => LookToEdit()?.SwitchMaterial(BodyType.Mouth, id);

    public void SwitchHead()
    {
        LookToEdit()?.SwitchHead(reverse: false);
        // Must follow the switch, since the buttons are set from the head that is active
        // afterwards. Look is passed as it is, because LookToEdit has already logged a missing
        // figure.
        ShowMarkingButtons(Look);
    }

    public void SwitchHead(int id)
    {
        LookToEdit()?.SwitchHead(id);
        ShowMarkingButtons(Look);
    }

    /// <summary>
    /// Look is searched for anew on each call, so no reference to a replaced figure is kept. Null
    /// is a normal result for callers, which use ?. and so turn the control into a no-op.
    /// </summary>
    ModularCustomizationManager? LookToEdit()
    {
        if (Look is null)
            Log.Error("no ModularCustomizationManager Component attached to the model ");
        return Look;
    }

    void ShowMarkingButtons(ModularCustomizationManager? look)
    {
        // No figure or no list of active heads becomes an empty list, and the buttons stay
        // untouched.
        foreach (SceneObject head in look?.ActiveHead ?? [])
        {
            // The match is on exact object names, so renaming a head model silently ends its
            // marking. Char_Head_Male_00 shows the scar button and hides the tattoo button; 10 and
            // 11 do the reverse.
            bool scarred = head.Name == "Char_Head_Male_00", painted = head.Name is "Char_Head_Male_10" or "Char_Head_Male_11";
            if (!scarred && !painted)
                continue;
            // Both buttons are set together, so showing one hides the other. With several marked
            // heads active, the last in the list decides.
            scarbutton.Owner.Active = scarred;
            tattoobutton.Owner.Active = painted;
        }
    }
}
