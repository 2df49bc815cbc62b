/*
 * Recolours the character and remembers the choice. An Update method picks the material that
 * carries the colour, notes the colour in its Active property and passes it to Tint or
 * TintFacialHair, with the directSet flags choosing between the main colour and a named shader
 * colour. The materials are the copies made by CreateInstancedMaterials, so that has to run first:
 * a material that is still null is skipped. RecordDefaultColors fills the Active properties
 * without touching a material.
 */
namespace Quenmark.Zuvan;

// The colours of skin, face and hair. Each is written into the character's own materials, and recorded.
public sealed partial class ModularCustomizationManager
{
    /// <summary>
    /// The skin, hair, eye and mouth defaults are used twice, as the main colour of newly made
    /// material copies and as the first recorded colours, so changing one here changes both.
    /// </summary>
    public Color32 defaultSkinColor = new(255, 204, 174);
    public Color32 defaultHairColor = new(79, 65, 45);
    public Color32 defaultScarColor = new(237, 175, 151);
    public Color32 defaultStubbleColor = new(13, 172, 251);
    public Color32 defaultBodyArtColor = new(13, 172, 251);
    public Color32 defaultEyeColor = new(58, 148, 193);
    public Color32 defaultMouthColor = new(255, 204, 174);

    // True: the colour is a material's main colour. False: it is one of the shader's named colours.
    public bool directSetHairColor = true, directSetEyeColor = true, directSetSkinColor = true;

    /// <summary>The beard colour is the second colour of the hair's material.</summary>
    public bool useBeardColorForColor2;

    /// <summary>
    /// Setting one of these only records a colour; the Update methods do the drawing.
    /// SwitchMaterialWorker overwrites the body, eye, hair and mouth values with the main colour of
    /// the newly worn material.
    /// </summary>
    public Color32 ActiveBodyColor { get; set; }
    public Color32 ActiveScarColor { get; set; }
    public Color32 ActiveMouthColor { get; set; }
    public Color32 ActiveHairColor { get; set; }
    public Color32 ActiveStubbleColor { get; set; }
    public Color32 ActiveBodyArtColor { get; set; }
    public Color32 ActiveEyeColor { get; set; }
    public Color32 ActiveBeardColor { get; set; }
    public Color32 ActiveEyebrowColor { get; set; }

    Material? HairOrBody => internalHairMat ?? internalMat;

    public void UpdateBodyColor(Color32 color)
    {
        ActiveBodyColor = color;
        ColorRegion region = directSetSkinColor ? ColorRegion.None : ColorRegion.Skin;
        // The part materials are null unless they have been made, and Tint passes over nulls, so
        // the same list serves with one body material or with many.
        Tint(region, color, [internalMat, .. partsByPrecedence.Select(PartMaterial)]);
        if (internalMat is not null)
            Tint(ColorRegion.None, color, [.. completelyDisableInstancedMaterials ? skinMaterialsToSync : skinMaterialsSynced]);
    }

    public void UpdateBodyScarColor(Color32 color)
    {
        // The colour is recorded inside the argument list, so without a body material
        // ActiveScarColor keeps its old value.
        if (internalMat is not null)
            Tint(ColorRegion.Scar, ActiveScarColor = color, internalMat, internalHeadMat);
    }

    public void UpdateMouthColor(Color32 color)
    {
        if (internalMouthMat is not null)
            Tint(ColorRegion.Mouth, ActiveMouthColor = color, internalMouthMat, internalHeadMat);
    }

    public void UpdateStubbleColor(Color32 color) =>
        Tint(ColorRegion.Stubble, ActiveStubbleColor = color, internalMat, internalHeadMat);

    public void UpdateBodyArtColor(Color32 color) =>
        Tint(ColorRegion.BodyArt, ActiveBodyArtColor = color, internalMat, internalHeadMat);

    public void UpdateHairColor(Color32 color)
    {
        // Returns before recording, so ActiveHairColor changes only when there is a material to
        // carry the colour.
        if (HairOrBody is not { } target)
            return;
        ActiveHairColor = color;
        Tint(directSetHairColor ? ColorRegion.None : ColorRegion.Hair, color, target);
        Tint(ColorRegion.None, color, [.. directSetHairColor ? hairMaterialsSynced : hairMaterialsToSync]);
    }

    public void UpdateEyeColor(Color32 color)
    {
        if ((internalEyeMat ?? internalMat) is not { } target)
            return;
        ActiveEyeColor = color;
        if (directSetEyeColor)
            target.Color = color;
        else
            Tint(ColorRegion.Eyes, color, internalHeadMat, target);
    }

    public void UpdateEyebrowColor(Color32 color)
    {
        // Without allowDifferentHairColors the eyebrows share the hair's material, so this
        // recolours the hair too, while ActiveHairColor stays as it was.
        if ((allowDifferentHairColors ? internalEyebrowMat : HairOrBody) is { } target)
            TintFacialHair(target, ColorRegion.BodyArt, ActiveEyebrowColor = color);
    }

    public void UpdateBeardColor(Color32 color)
    {
        // Recorded before the material is looked up, so the choice is kept even when nothing can
        // be tinted.
        ActiveBeardColor = color;
        Material? separate = useBeardColorForColor2 ? internalHairMat : internalBeardMat;
        if ((allowDifferentHairColors ? separate : HairOrBody) is not { } target)
            return;
        if (useBeardColorForColor2)
            Tint(ColorRegion.SecondHair, color, target, internalHeadMat);
        else
            TintFacialHair(target, ColorRegion.Hair, color);
    }

    static void Tint(ColorRegion region, Color32 color, params ReadOnlySpan<Material?> materials)
    {
        foreach (Material? material in materials)
            material?.SetColor(region.Property, color);
    }

    /// <summary>
    /// With named shader colours, the head material gets the colour as well, in the region the
    /// caller names. Eyebrows use BodyArt there, the region UpdateBodyArtColor also writes, so the
    /// later call wins on the head.
    /// </summary>
    void TintFacialHair(Material target, ColorRegion regionOfHead, Color32 color)
    {
        Tint(directSetHairColor ? ColorRegion.None : ColorRegion.Hair, color, target);
        if (!directSetHairColor)
            Tint(regionOfHead, color, internalHeadMat);
    }

    void RecordDefaultColors()
    {
        ActiveHairColor = ActiveBeardColor = ActiveEyebrowColor = defaultHairColor;
        ActiveBodyColor = defaultSkinColor;
        ActiveScarColor = defaultScarColor;
        ActiveStubbleColor = defaultStubbleColor;
        ActiveBodyArtColor = defaultBodyArtColor;
        ActiveEyeColor = defaultEyeColor;
        ActiveMouthColor = defaultMouthColor;
    }
}
