/*
 * Dyes a character's armour: writes one of nine kinds of colour into the material that
 * InstancedMaterials gives for a body part, and keeps a record of the choice. The PrimaryColorSet
 * family forwards to UpdateShaderColor by kind, which notes the colour, writes it to the material
 * and then has RecordPartColors read the whole part back as text. That text comes from the
 * material, so the write has to precede it. The materials must exist before a colour can reach
 * them.
 */
namespace Quenmark.Zuvan;

/// <summary>
/// Hair to Beard, eight kinds in all, are turned down by RecordArmourColor, so UpdateShaderColor
/// does nothing for them.
/// </summary>
public enum ShaderColorType
{
    Primary,
    Secondary,
    LeatherPrimary,
    LeatherSecondary,
    MetalPrimary,
    MetalDark,
    MetalSecondary,
    Hair,
    Skin,
    Stubble,
    Scar,
    BodyArt,
    Eyes,
    Mouth,
    Beard,
    /// <summary>
    /// The numbers follow the order of the members, so a kind inserted higher up renumbers those
    /// after it; Beard is 14 and this one 15.
    /// </summary>
    LeatherTertiary,
    Tertiary,
}

/// <summary>The nine armour colours of each body part.</summary>
public sealed class ArmourColors(InstancedMaterials materials)
{
    // The colour of each kind that was chosen last, for whichever part.
    public Color32 ActivePrimaryColor { get; set; }
    public Color32 ActiveSecondaryColor { get; set; }
    public Color32 ActiveTertiaryColor { get; set; }
    public Color32 ActiveLeatherPrimaryColor { get; set; }
    public Color32 ActiveLeatherSecondaryColor { get; set; }
    public Color32 ActiveLeatherTertiaryColor { get; set; }
    public Color32 ActiveMetalPrimaryColor { get; set; }
    public Color32 ActiveMetalSecondaryColor { get; set; }
    public Color32 ActiveMetalDarkColor { get; set; }

    // All colours of a part as they travel; none until one of them has been set.
    public string? ActiveHelmetColor { get; set; }
    public string? ActiveHeadColor { get; set; }
    public string? ActiveHandsColor { get; set; }
    public string? ActiveLowerArmsColor { get; set; }
    public string? ActiveUpperArmsColor { get; set; }
    public string? ActiveTorsoColor { get; set; }
    public string? ActiveHipsColor { get; set; }
    public string? ActiveLowerLegsColor { get; set; }
    public string? ActiveFeetColor { get; set; }

    /// <summary>
    /// Null if the part has no material. Otherwise the text is built afresh from the material, so
    /// it includes what either overload of UpdateShaderColor has written.
    /// </summary>
    public string? ReturnMaterialString(BodyType bodyType) =>
        materials.ReturnMaterial(bodyType) is { } material ? ColorText.WriteArmour(material) : null;

    /// <summary>Sets a colour by the name of its shader property.</summary>
    public void UpdateShaderColor(Color32 color, string colorToChange, BodyType bodyType)
    {
        if (materials.ReturnMaterial(bodyType) is not { } material)
            return;
        material.SetColor(colorToChange, color);
        // Only the part's text is renewed. The last chosen colours above stay as they were, since
        // a property name is not matched to a kind.
        RecordPartColors(bodyType);
    }

    /// <summary>Sets a colour by its kind. <see cref="BodyType.None"/> means the body's material.</summary>
    public void UpdateShaderColor(Color32 color, ShaderColorType colorType, BodyType bodyType)
    {
        // The colour is recorded before the material is looked up, so the record changes even when
        // the part turns out to have none.
        if (RecordArmourColor(colorType, color) is not { } region)
            return;
        // Without enableMultipleCharacterColors, parts can get the same body material here, and a
        // colour set for one shows on the others that share it.
        Material? material = bodyType == BodyType.None ? materials.internalMat : materials.ReturnMaterial(bodyType);
        // ColorRegion.None is the material's main colour. With directSetSkinColor each kind is
        // written there, whatever its region.
        material?.SetColor((materials.directSetSkinColor ? ColorRegion.None : region).Property, color);
        RecordPartColors(bodyType);
    }

    /// <summary>
    /// With directSetSkinColor off, red for Torso sets ActivePrimaryColor to red, writes the
    /// Primary region of the torso's material, and rebuilds ActiveTorsoColor.
    /// </summary>
    public void PrimaryColorSet(Color32 color32, BodyType bodyType) =>
        UpdateShaderColor(color32, ShaderColorType.Primary, bodyType);

    public void SecondaryColorSet(Color32 color32, BodyType bodyType) =>
        UpdateShaderColor(color32, ShaderColorType.Secondary, bodyType);

    public void TertiaryColorSet(Color32 color32, BodyType bodyType) =>
        UpdateShaderColor(color32, ShaderColorType.Tertiary, bodyType);

    public void LeatherPrimaryColorSet(Color32 color32, BodyType bodyType) =>
        UpdateShaderColor(color32, ShaderColorType.LeatherPrimary, bodyType);

    public void LeatherSecondaryColorSet(Color32 color32, BodyType bodyType) =>
        UpdateShaderColor(color32, ShaderColorType.LeatherSecondary, bodyType);

    public void LeatherTertiaryColorSet(Color32 color32, BodyType bodyType) =>
        UpdateShaderColor(color32, ShaderColorType.LeatherTertiary, bodyType);

    public void MetalPrimaryColorSet(Color32 color32, BodyType bodyType) =>
        UpdateShaderColor(color32, ShaderColorType.MetalPrimary, bodyType);

    public void MetalSecondaryColorSet(Color32 color32, BodyType bodyType) =>
        UpdateShaderColor(color32, ShaderColorType.MetalSecondary, bodyType);

    public void MetalDarkColorSet(Color32 color32, BodyType bodyType) =>
        UpdateShaderColor(color32, ShaderColorType.MetalDark, bodyType);

    /// <summary>Gives the region that wears the kind of colour; none if it is no armour colour.</summary>
    ColorRegion? RecordArmourColor(ShaderColorType kind, Color32 color)
    {
        switch (kind)
        {
            case ShaderColorType.Primary: ActivePrimaryColor = color; return ColorRegion.Primary;
            case ShaderColorType.Secondary: ActiveSecondaryColor = color; return ColorRegion.Secondary;
            case ShaderColorType.Tertiary: ActiveTertiaryColor = color; return ColorRegion.Tertiary;
            case ShaderColorType.LeatherPrimary: ActiveLeatherPrimaryColor = color; return ColorRegion.LeatherPrimary;
            case ShaderColorType.LeatherSecondary: ActiveLeatherSecondaryColor = color; return ColorRegion.LeatherSecondary;
            case ShaderColorType.LeatherTertiary: ActiveLeatherTertiaryColor = color; return ColorRegion.LeatherTertiary;
            case ShaderColorType.MetalPrimary: ActiveMetalPrimaryColor = color; return ColorRegion.MetalPrimary;
            case ShaderColorType.MetalSecondary: ActiveMetalSecondaryColor = color; return ColorRegion.MetalSecondary;
            case ShaderColorType.MetalDark: ActiveMetalDarkColor = color; return ColorRegion.MetalDark;
            // Null stops the caller. It is not the same as ColorRegion.None, which is a real place
            // to write to.
            default: return null;
        }
    }

    void RecordPartColors(BodyType part)
    {
        // Null for a part without a material, which then empties that part's record.
        string? colors = ReturnMaterialString(part);
        // Parts without a case, such as None and Cape, keep no text. A colour set through None
        // changes the body's material and leaves these nine records alone.
        switch (part)
        {
            case BodyType.Helmet: ActiveHelmetColor = colors; break;
            case BodyType.Head: ActiveHeadColor = colors; break;
            case BodyType.Hands: ActiveHandsColor = colors; break;
            case BodyType.LowerArms: ActiveLowerArmsColor = colors; break;
            case BodyType.Upperarms: ActiveUpperArmsColor = colors; break;
            case BodyType.Torso: ActiveTorsoColor = colors; break;
            case BodyType.Hips: ActiveHipsColor = colors; break;
            case BodyType.LowerLegs: ActiveLowerLegsColor = colors; break;
            case BodyType.Feet: ActiveFeetColor = colors; break;
        }
    }
}
