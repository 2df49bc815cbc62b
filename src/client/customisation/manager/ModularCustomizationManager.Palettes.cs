/*
 * Turns the creation screen's colour choices into calls to the Update methods. The ColorSet
 * methods pass on a free colour, while the ColorUP methods take one from a palette: without an id
 * they step from the stored index and hand the result to the overload with an id, which applies
 * the colour through PickColor and stores the position. A free colour leaves the index alone, so
 * the next step goes on from the last palette choice.
 */
namespace Quenmark.Zuvan;

// The creation screen's colour controls: any colour, the next of a palette, or one by its number.
public sealed partial class ModularCustomizationManager
{
    public Color32[] skinColors = [], hairColors = [], eyeColors = [], stubbleColors = [], bodyArtColors = [], scarColors = [];

    /// <summary>
    /// Beard and eyebrows have no palette of their own: they use hairColors, each with a separate
    /// position.
    /// </summary>
    public int skinColorIndex, hairColorIndex, beardColorIndex, eyebrowColorIndex;
    public int eyeColorIndex, stubbleColorIndex, skinScarColorIndex, bodyArtColorIndex;

    public void SkinColorSet(Color32 color32) => UpdateBodyColor(color32);

    public void ScarColorSet(Color32 color32) => UpdateBodyScarColor(color32);

    public void MouthColorSet(Color32 color32) => UpdateMouthColor(color32);

    public void HairColorSet(Color32 color32) => UpdateHairColor(color32);

    public void StubbleColorSet(Color32 color32) => UpdateStubbleColor(color32);

    public void BodyArtColorSet(Color32 color32) => UpdateBodyArtColor(color32);

    public void EyeColorSet(Color32 color32) => UpdateEyeColor(color32);

    public void BeardColorSet(Color32 color32) => UpdateBeardColor(color32);

    public void EyebrowColorSet(Color32 color32) => UpdateEyebrowColor(color32);

    public void SkinColorUP() => SkinColorUP(skinColors.Step(skinColorIndex));

    public void SkinColorUP(int id) => skinColorIndex = PickColor(skinColors, id, UpdateBodyColor);

    /// <summary>
    /// Steps from the hair's index and moves only that one. With hair at 2 and beard at 0, this
    /// colours all three from the hair's next entry, but a later BeardColorUP still steps from 0.
    /// </summary>
    public void SyncHairColorUP() => SyncHairColorUP(hairColors.Step(hairColorIndex));

    public void SyncHairColorUP(int id) => hairColorIndex = PickColor(hairColors, id, UpdateAllHairColors);

    public void HairColorUP() => HairColorUP(hairColors.Step(hairColorIndex));

    public void HairColorUP(int id) => hairColorIndex = PickColor(hairColors, id, UpdateHairColor);

    public void BeardColorUP() => BeardColorUP(hairColors.Step(beardColorIndex));

    public void BeardColorUP(int id) => beardColorIndex = PickColor(hairColors, id, UpdateBeardColor);

    public void EyebrowColorUP() => EyebrowColorUP(hairColors.Step(eyebrowColorIndex));

    public void EyebrowColorUP(int id) => eyebrowColorIndex = PickColor(hairColors, id, UpdateEyebrowColor);

    public void EyeColorUP() => EyeColorUP(eyeColors.Step(eyeColorIndex));

    public void EyeColorUP(int id) => eyeColorIndex = PickColor(eyeColors, id, UpdateEyeColor);

    public void StubbleColorUP() => StubbleColorUP(stubbleColors.Step(stubbleColorIndex));

    public void StubbleColorUP(int id) => stubbleColorIndex = PickColor(stubbleColors, id, UpdateStubbleColor);

    public void SkinScarColorUP() => SkinScarColorUP(scarColors.Step(skinScarColorIndex));

    public void SkinScarColorUP(int id) => skinScarColorIndex = PickColor(scarColors, id, UpdateBodyScarColor);

    public void BodyArtColorUP() => BodyArtColorUP(bodyArtColors.Step(bodyArtColorIndex));

    public void BodyArtColorUP(int id) => bodyArtColorIndex = PickColor(bodyArtColors, id, UpdateBodyArtColor);

    /// <summary>Applies the entry nearest to a number, and gives its position.</summary>
    static int PickColor(Color32[] palette, int id, Action<Color32> apply)
    {
        int index = palette.Clamp(id);
        // An empty palette has no entry to apply, so no colour changes, though the caller still
        // stores the index.
        if (palette.Holds(index))
            apply(palette[index]);
        // The position is returned whether or not the Update method found a material to tint, so
        // the index can move without a visible change.
        return index;
    }

    /// <summary>
    /// Where the three share one material they write the same colour to it. The beard and eyebrow
    /// calls are still needed, since they also record their own colours and can reach the head
    /// material.
    /// </summary>
    void UpdateAllHairColors(Color32 color)
    {
        UpdateHairColor(color);
        UpdateBeardColor(color);
        UpdateEyebrowColor(color);
    }
}
