/*
 * Passes colour choices on to the current figure's ModularCustomizationManager. Palette steps and
 * numbered entries go to its Palettes, free colours to its Colors, and armour colours to its
 * Armour, together with a body part read from the picker. LookToEdit usually supplies the figure;
 * when there is none it logs an error and the call ends there. DnaRows uses the free-colour
 * methods as the paint actions of its rows, so swatches, pickers and the reset to default colours
 * all arrive through them.
 */
using Quenmark.Zuvan;

namespace Zuvan;

// The figure's colours: the next of a palette, one by its number, or any colour.
public sealed partial class AppearanceEditor
{
    public void SwitchSkinColor() => LookToEdit()?.Palettes.SkinColorUP();
    public void SwitchSkinColor(int id) => LookToEdit()?.Palettes.SkinColorUP(id);

    public void SwitchHairColor() => LookToEdit()?.Palettes.HairColorUP();
    public void SwitchHairColor(int id) => LookToEdit()?.Palettes.HairColorUP(id);

    public void SwitchAllHairColors() => LookToEdit()?.Palettes.SyncHairColorUP();
    public void SwitchAllHairColors(int id) => LookToEdit()?.Palettes.SyncHairColorUP(id);

    public void SwitchBeardColor() => LookToEdit()?.Palettes.BeardColorUP();
    public void SwitchBeardColor(int id) => LookToEdit()?.Palettes.BeardColorUP(id);

    public void SwitchEyeBrowColor() => LookToEdit()?.Palettes.EyebrowColorUP();
    public void SwitchEyeBrowColor(int id) => LookToEdit()?.Palettes.EyebrowColorUP(id);

    public void SwitchSkinScarColor() => LookToEdit()?.Palettes.SkinScarColorUP();
    public void SwitchSkinScarColor(int id) => LookToEdit()?.Palettes.SkinScarColorUP(id);

    public void SwitchStubbleColor() => LookToEdit()?.Palettes.StubbleColorUP();
    public void SwitchStubbleColor(int id) => LookToEdit()?.Palettes.StubbleColorUP(id);

    public void SwitchBodyArtColor() => LookToEdit()?.Palettes.BodyArtColorUP();
    public void SwitchBodyArtColor(int id) => Look?.Palettes.BodyArtColorUP(id);

    public void SwitchEyeColor() => LookToEdit()?.Palettes.EyeColorUP();
    public void SwitchEyeColor(int id) => LookToEdit()?.Palettes.EyeColorUP(id);

    /// <summary>
    /// DnaRows.ColorFor binds this and the eight setters after it as Action&lt;Color32&gt;, so a
    /// change of their parameters breaks the colour rows.
    /// </summary>
    public void SwitchHairColortoColor(Color32 color) => LookToEdit()?.Colors.HairColorSet(color);
    public void SwitchStubbleColortoColor(Color32 color) => LookToEdit()?.Colors.StubbleColorSet(color);
    public void SwitchSkinColortoColor(Color32 color) => LookToEdit()?.Colors.SkinColorSet(color);
    public void SwitchEyeColortoColor(Color32 color) => LookToEdit()?.Colors.EyeColorSet(color);
    public void SwitchSkinScarColortoColor(Color32 color) => LookToEdit()?.Colors.ScarColorSet(color);
    public void SwitchBodyArtColortoColor(Color32 color) => LookToEdit()?.Colors.BodyArtColorSet(color);
    public void SwitchBeardColortoColor(Color32 color) => LookToEdit()?.Colors.BeardColorSet(color);
    /// <summary>
    /// The eyebrows share a colour of the head with the body art, so DnaRows.PickHairColor sets the
    /// body art's colour again after calling this. That order matters: the later call decides the
    /// shared colour.
    /// </summary>
    public void SwitchEyebrowColortoColor(Color32 color) => LookToEdit()?.Colors.EyebrowColorSet(color);
    public void SwitchMouthColortoColor(Color32 color) => LookToEdit()?.Colors.MouthColorSet(color);

    /// <summary>
    /// Color.Black is converted to Color32 and takes the same path as a skin colour picked by the
    /// player.
    /// </summary>
    public void blahblahRace() => SwitchSkinColortoColor(Color.Black);

    /// <summary>
    /// The null-conditional call skips its arguments too, so without a figure the picker is not
    /// read. With one, the body part is read afresh on each call, and the same picker paints
    /// another part once its currentBodyPart has changed.
    /// </summary>
    public void SwitchPrimaryColortoColor(Color32 color, ZuvanColorPicker picker) =>
        LookToEdit()?.Armour.PrimaryColorSet(color, ReturnBodyType(picker));

    public void SwitchSecondaryColortoColor(Color32 color, ZuvanColorPicker picker) =>
        LookToEdit()?.Armour.SecondaryColorSet(color, ReturnBodyType(picker));

    public void SwitchTertiaryColortoColor(Color32 color, ZuvanColorPicker picker) =>
        LookToEdit()?.Armour.TertiaryColorSet(color, ReturnBodyType(picker));

    public void SwitchMetalPrimaryColortoColor(Color32 color, ZuvanColorPicker picker) =>
        LookToEdit()?.Armour.MetalPrimaryColorSet(color, ReturnBodyType(picker));

    public void SwitchMetalSecondaryColortoColor(Color32 color, ZuvanColorPicker picker) =>
        LookToEdit()?.Armour.MetalSecondaryColorSet(color, ReturnBodyType(picker));

    public void SwitchMetalDarkColortoColor(Color32 color, ZuvanColorPicker picker) =>
        LookToEdit()?.Armour.MetalDarkColorSet(color, ReturnBodyType(picker));

    public void SwitchLeatherPrimaryColortoColor(Color32 color, ZuvanColorPicker picker) =>
        LookToEdit()?.Armour.LeatherPrimaryColorSet(color, ReturnBodyType(picker));

    public void SwitchLeatherSecondaryColortoColor(Color32 color, ZuvanColorPicker picker) =>
        LookToEdit()?.Armour.LeatherSecondaryColorSet(color, ReturnBodyType(picker));

    public void SwitchLeatherTertiaryColortoColor(Color32 color, ZuvanColorPicker picker) =>
        LookToEdit()?.Armour.LeatherTertiaryColorSet(color, ReturnBodyType(picker));

    /// <summary>
    /// Turns the picker's part number into the body type that the armour setters take. 3 gives
    /// LowerLegs; 7 or -1 gives None, and the setter is still called with that. If the pickers'
    /// parts are renumbered, this table has to change with them.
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
