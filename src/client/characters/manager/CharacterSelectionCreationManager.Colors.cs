/*
 * Passes colour choices from the creation screen to the ModularCustomizationManager of the figure
 * on the stage. Most calls fetch the figure through LookToEdit at that moment, so a control keeps
 * working after the figure is replaced; with no such figure the change is dropped and an error
 * logged. The primary, secondary, tertiary, metal and leather colours also need a body part, which
 * ReturnBodyType reads from the colour picker.
 */
using Quenmark.Zuvan;
using BodyType = Quenmark.Zuvan.ModularCustomizationManager.BodyType;

namespace Zuvan;

// What the creation screen's controls do to the figure's colours: the next of a palette, one by its number, or any colour.
public sealed partial class CharacterSelectionCreationManager
{
    /// <summary>
    /// Both overloads hand over to the figure's method of the same name, so what an id outside the
    /// palette does is settled there, not here.
    /// </summary>
    public void SwitchSkinColor() => LookToEdit()?.SkinColorUP();
    public void SwitchSkinColor(int id) => LookToEdit()?.SkinColorUP(id);

    public void SwitchHairColor() => LookToEdit()?.HairColorUP();
    public void SwitchHairColor(int id) => LookToEdit()?.HairColorUP(id);

    public void SwitchAllHairColors() => LookToEdit()?.SyncHairColorUP();
    public void SwitchAllHairColors(int id) => LookToEdit()?.SyncHairColorUP(id);

    public void SwitchBeardColor() => LookToEdit()?.BeardColorUP();
    public void SwitchBeardColor(int id) => LookToEdit()?.BeardColorUP(id);

    public void SwitchEyeBrowColor() => LookToEdit()?.EyebrowColorUP();
    public void SwitchEyeBrowColor(int id) => LookToEdit()?.EyebrowColorUP(id);

    public void SwitchSkinScarColor() => LookToEdit()?.SkinScarColorUP();
    public void SwitchSkinScarColor(int id) => LookToEdit()?.SkinScarColorUP(id);

    public void SwitchStubbleColor() => LookToEdit()?.StubbleColorUP();
    public void SwitchStubbleColor(int id) => LookToEdit()?.StubbleColorUP(id);

    public void SwitchBodyArtColor() => LookToEdit()?.BodyArtColorUP();
    public void SwitchBodyArtColor(int id) => Look?.BodyArtColorUP(id);

    public void SwitchEyeColor() => LookToEdit()?.EyeColorUP();
    public void SwitchEyeColor(int id) => LookToEdit()?.EyeColorUP(id);

    /// <summary>
    /// The colour rows bind several of these as actions that take one Color32, so a changed
    /// parameter list would break PickerOperation.
    /// </summary>
    public void SwitchHairColortoColor(Color32 color) => LookToEdit()?.HairColorSet(color);
    public void SwitchStubbleColortoColor(Color32 color) => LookToEdit()?.StubbleColorSet(color);
    public void SwitchSkinColortoColor(Color32 color) => LookToEdit()?.SkinColorSet(color);
    public void SwitchEyeColortoColor(Color32 color) => LookToEdit()?.EyeColorSet(color);
    public void SwitchSkinScarColortoColor(Color32 color) => LookToEdit()?.ScarColorSet(color);
    public void SwitchBodyArtColortoColor(Color32 color) => LookToEdit()?.BodyArtColorSet(color);
    public void SwitchBeardColortoColor(Color32 color) => LookToEdit()?.BeardColorSet(color);
    public void SwitchEyebrowColortoColor(Color32 color) => LookToEdit()?.EyebrowColorSet(color);
    public void SwitchMouthColortoColor(Color32 color) => LookToEdit()?.MouthColorSet(color);

    public void blahblahRace() => SwitchSkinColortoColor(Color.Black);

    /// <summary>
    /// The body part is read from the picker when the colour is set, so one picker can serve
    /// several parts, provided currentBodyPart is right before the call. With no figure the picker
    /// is not read at all.
    /// </summary>
    public void SwitchPrimaryColortoColor(Color32 color, ZuvanColorPicker picker) =>
        LookToEdit()?.PrimaryColorSet(color, ReturnBodyType(picker));

    public void SwitchSecondaryColortoColor(Color32 color, ZuvanColorPicker picker) =>
        LookToEdit()?.SecondaryColorSet(color, ReturnBodyType(picker));

    public void SwitchTertiaryColortoColor(Color32 color, ZuvanColorPicker picker) =>
        LookToEdit()?.TertiaryColorSet(color, ReturnBodyType(picker));

    public void SwitchMetalPrimaryColortoColor(Color32 color, ZuvanColorPicker picker) =>
        LookToEdit()?.MetalPrimaryColorSet(color, ReturnBodyType(picker));

    public void SwitchMetalSecondaryColortoColor(Color32 color, ZuvanColorPicker picker) =>
        LookToEdit()?.MetalSecondaryColorSet(color, ReturnBodyType(picker));

    public void SwitchMetalDarkColortoColor(Color32 color, ZuvanColorPicker picker) =>
        LookToEdit()?.MetalDarkColorSet(color, ReturnBodyType(picker));

    public void SwitchLeatherPrimaryColortoColor(Color32 color, ZuvanColorPicker picker) =>
        LookToEdit()?.LeatherPrimaryColorSet(color, ReturnBodyType(picker));

    public void SwitchLeatherSecondaryColortoColor(Color32 color, ZuvanColorPicker picker) =>
        LookToEdit()?.LeatherSecondaryColorSet(color, ReturnBodyType(picker));

    public void SwitchLeatherTertiaryColortoColor(Color32 color, ZuvanColorPicker picker) =>
        LookToEdit()?.LeatherTertiaryColorSet(color, ReturnBodyType(picker));

    /// <summary>
    /// The numbers must agree with those the picker holds in currentBodyPart: 3 gives LowerLegs and
    /// 4 gives Upperarms. A number outside 0 to 6, such as 7 or -1, gives None, and the colour call
    /// still goes out with it.
    /// </summary>
    public static BodyType ReturnBodyType(ZuvanColorPicker picker) => picker.currentBodyPart switch
    {
        0 => BodyType.Hips,
        1 => BodyType.Torso,
        2 => BodyType.Hands,
        3 => BodyType.LowerLegs,
        4 => BodyType.Upperarms,
        5 => BodyType.LowerArms,
        6 => BodyType.Feet,
        _ => BodyType.None,
    };
}
