/*
 * Colours what is not armour: skin, scars, mouth, stubble, body art, hair, eyes, beard and
 * eyebrows. Each Update method takes its materials from InstancedMaterials at the time of the
 * call, records the colour in an Active property and writes it, as a rule through Tint; the
 * ColorSet methods only forward. Flags in InstancedMaterials decide whether skin, hair and eye
 * colours become a material's main colour or one of the shader's named ones. RecordDefaultColors
 * fills the records without writing to a material.
 */
namespace Quenmark.Zuvan;

/// <summary>The colours of skin, face and hair. Each is written into the character's own materials, and recorded.</summary>
public sealed class BodyColors(InstancedMaterials materials)
{
    public Color32 defaultSkinColor = new(255, 204, 174);
    public Color32 defaultHairColor = new(79, 65, 45);
    public Color32 defaultScarColor = new(237, 175, 151);
    public Color32 defaultStubbleColor = new(13, 172, 251);
    public Color32 defaultBodyArtColor = new(13, 172, 251);
    public Color32 defaultEyeColor = new(58, 148, 193);
    public Color32 defaultMouthColor = new(255, 204, 174);

    /// <summary>Drawn only while their colour has some alpha. A face without a scar is one whose scar has none.</summary>
    public List<Renderer> scars = [];

    /// <summary>The beard colour is the second colour of the hair's material.</summary>
    public bool useBeardColorForColor2;

    /// <summary>
    /// Assigning this directly changes the record and no material; UpdateBodyColor does both.
    /// </summary>
    public Color32 ActiveBodyColor { get; set; }

    public Color32 ActiveScarColor
    {
        get;
        set
        {
            field = value;
            // Alpha 0 hides each scar, 1 to 255 shows it. A renderer added to the list later keeps
            // its own state until the next assignment.
            scars.ForEach(scar => scar.Enabled = value.A > 0);
        }
    }

    public Color32 ActiveMouthColor { get; set; }
    public Color32 ActiveHairColor { get; set; }
    public Color32 ActiveStubbleColor { get; set; }
    public Color32 ActiveBodyArtColor { get; set; }
    public Color32 ActiveEyeColor { get; set; }
    public Color32 ActiveBeardColor { get; set; }
    public Color32 ActiveEyebrowColor { get; set; }

    /// <summary>
    /// Looked up at each read, because MaterialChoices can put another hair or body material in
    /// place.
    /// </summary>
    Material? HairOrBody => materials.internalHairMat ?? materials.internalMat;

    ColorRegion HairRegion => materials.directSetHairColor ? ColorRegion.None : ColorRegion.Hair;

    /// <summary>Takes the default colours as those that the character has.</summary>
    public void RecordDefaultColors()
    {
        // Beard and eyebrows have no default of their own and start with the hair's.
        ActiveHairColor = ActiveBeardColor = ActiveEyebrowColor = defaultHairColor;
        ActiveBodyColor = defaultSkinColor;
        // Through its setter, this also shows or hides the scars.
        ActiveScarColor = defaultScarColor;
        ActiveStubbleColor = defaultStubbleColor;
        ActiveBodyArtColor = defaultBodyArtColor;
        ActiveEyeColor = defaultEyeColor;
        ActiveMouthColor = defaultMouthColor;
    }

    /// <summary>
    /// A colour of 200, 150, 120 with alpha 40 is recorded and written to the skins as it is, but
    /// reaches the followers with alpha 255.
    /// </summary>
    public void UpdateBodyColor(Color32 color)
    {
        ActiveBodyColor = color;
        ColorRegion region = materials.directSetSkinColor ? ColorRegion.None : ColorRegion.Skin;
        // Skins holds null for a part without its own material; Tint passes over those.
        Tint(region, color, materials.Skins);
        // With copies disabled the models keep the materials they come with, so the listed
        // materials themselves are coloured.
        List<Material> followers =
            materials.completelyDisableInstancedMaterials ? materials.skinMaterialsToSync : materials.skinMaterialsSynced;

        // Their main colour's alpha is that of the whole piece of armour.
        if (materials.internalMat is not null)
            Tint(ColorRegion.None, color with { A = 255 }, [.. followers]);
    }

    public void UpdateBodyScarColor(Color32 color)
    {
        // The assignment inside the argument list yields the colour and, by its setter, switches
        // the scars. Without a body material, neither the record nor the scars change.
        if (materials.internalMat is not null)
            Tint(ColorRegion.Scar, ActiveScarColor = color, materials.internalMat, materials.internalHeadMat);
    }

    public void UpdateMouthColor(Color32 color)
    {
        // The mouth's material is the condition for recording; the head's gets the colour too if
        // there is one.
        if (materials.internalMouthMat is not null)
            Tint(ColorRegion.Mouth, ActiveMouthColor = color, materials.internalMouthMat, materials.internalHeadMat);
    }

    /// <summary>
    /// There is no condition here: the colour is recorded even if both materials are missing.
    /// </summary>
    public void UpdateStubbleColor(Color32 color) =>
        Tint(ColorRegion.Stubble, ActiveStubbleColor = color, materials.internalMat, materials.internalHeadMat);

    public void UpdateBodyArtColor(Color32 color) =>
        Tint(ColorRegion.BodyArt, ActiveBodyArtColor = color, materials.internalMat, materials.internalHeadMat);

    public void UpdateHairColor(Color32 color)
    {
        // Leaves before recording, so ActiveHairColor keeps its old value when there is nothing to
        // colour.
        if (HairOrBody is not { } target)
            return;
        ActiveHairColor = color;
        Tint(HairRegion, color, target);
        List<Material> followers = materials.directSetHairColor ? materials.hairMaterialsSynced : materials.hairMaterialsToSync;
        Tint(ColorRegion.None, color, [.. followers]);
    }

    public void UpdateEyeColor(Color32 color)
    {
        if ((materials.internalEyeMat ?? materials.internalMat) is not { } target)
            return;
        ActiveEyeColor = color;
        // As a main colour it goes to the target alone; as a named colour, to the head's material
        // too.
        if (materials.directSetEyeColor)
            target.Color = color;
        else
            Tint(ColorRegion.Eyes, color, materials.internalHeadMat, target);
    }

    public void UpdateEyebrowColor(Color32 color)
    {
        // Without allowDifferentHairColors the target is the hair's material, or else the body's,
        // and the eyebrow colour replaces the hair colour there. Without a target the record stays
        // unchanged.
        if ((materials.allowDifferentHairColors ? materials.internalEyebrowMat : HairOrBody) is { } target)
            TintFacialHair(target, ColorRegion.BodyArt, ActiveEyebrowColor = color);
    }

    public void UpdateBeardColor(Color32 color)
    {
        // Recorded before the target is looked up, so it changes even when no material is found.
        ActiveBeardColor = color;
        Material? separate = useBeardColorForColor2 ? materials.internalHairMat : materials.internalBeardMat;
        // When allowDifferentHairColors is false, the separate material is ignored, whatever
        // useBeardColorForColor2 says.
        if ((materials.allowDifferentHairColors ? separate : HairOrBody) is not { } target)
            return;
        if (useBeardColorForColor2)
            Tint(ColorRegion.SecondHair, color, target, materials.internalHeadMat);
        else
            TintFacialHair(target, ColorRegion.Hair, color);
    }

    public void SkinColorSet(Color32 color32) => UpdateBodyColor(color32);

    public void ScarColorSet(Color32 color32) => UpdateBodyScarColor(color32);

    public void MouthColorSet(Color32 color32) => UpdateMouthColor(color32);

    public void HairColorSet(Color32 color32) => UpdateHairColor(color32);

    public void StubbleColorSet(Color32 color32) => UpdateStubbleColor(color32);

    public void BodyArtColorSet(Color32 color32) => UpdateBodyArtColor(color32);

    public void EyeColorSet(Color32 color32) => UpdateEyeColor(color32);

    public void BeardColorSet(Color32 color32) => UpdateBeardColor(color32);

    public void EyebrowColorSet(Color32 color32) => UpdateEyebrowColor(color32);

    static void Tint(ColorRegion region, Color32 color, params ReadOnlySpan<Material?> materials)
    {
        foreach (Material? material in materials)
            material?.SetColor(region.Property, color);
    }

    void TintFacialHair(Material target, ColorRegion regionOfHead, Color32 color)
    {
        Tint(HairRegion, color, target);
        // With directSetHairColor the head's material is left alone. Otherwise it takes the colour
        // in the region the caller names: Hair for the beard, BodyArt for the eyebrows.
        if (!materials.directSetHairColor)
            Tint(regionOfHead, color, materials.internalHeadMat);
    }
}
