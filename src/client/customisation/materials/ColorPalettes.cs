/*
 * Moves through a character's palettes and applies the colour arrived at. A method without a
 * number steps on from its stored index and calls its twin that takes one; that goes through
 * PickColor to the matching Update method of BodyColors and stores the position it gets back. The
 * palettes have to be filled first, since an empty one applies nothing.
 */
namespace Quenmark.Zuvan;

/// <summary>The colours on offer for a character, and where in each palette the creation screen stands.</summary>
public sealed class ColorPalettes(BodyColors colors)
{
    public Color32[] skinColors = [], hairColors = [], eyeColors = [], stubbleColors = [], bodyArtColors = [], scarColors = [];

    /// <summary>
    /// Hair, beard and eyebrows each have their own position, but all three are positions in
    /// hairColors.
    /// </summary>
    public int skinColorIndex, hairColorIndex, beardColorIndex, eyebrowColorIndex;
    public int eyeColorIndex, stubbleColorIndex, skinScarColorIndex, bodyArtColorIndex;

    public void SkinColorUP() => SkinColorUP(skinColors.Step(skinColorIndex));

    public void SkinColorUP(int id) => skinColorIndex = PickColor(skinColors, id, colors.UpdateBodyColor);

    public void SyncHairColorUP() => SyncHairColorUP(hairColors.Step(hairColorIndex));

    /// <summary>
    /// Colours hair, beard and eyebrows alike, but moves hairColorIndex only.
    /// </summary>
    public void SyncHairColorUP(int id) => hairColorIndex = PickColor(hairColors, id, UpdateAllHairColors);

    public void HairColorUP() => HairColorUP(hairColors.Step(hairColorIndex));

    public void HairColorUP(int id) => hairColorIndex = PickColor(hairColors, id, colors.UpdateHairColor);

    public void BeardColorUP() => BeardColorUP(hairColors.Step(beardColorIndex));

    public void BeardColorUP(int id) => beardColorIndex = PickColor(hairColors, id, colors.UpdateBeardColor);

    public void EyebrowColorUP() => EyebrowColorUP(hairColors.Step(eyebrowColorIndex));

    public void EyebrowColorUP(int id) => eyebrowColorIndex = PickColor(hairColors, id, colors.UpdateEyebrowColor);

    public void EyeColorUP() => EyeColorUP(eyeColors.Step(eyeColorIndex));

    public void EyeColorUP(int id) => eyeColorIndex = PickColor(eyeColors, id, colors.UpdateEyeColor);

    public void StubbleColorUP() => StubbleColorUP(stubbleColors.Step(stubbleColorIndex));

    public void StubbleColorUP(int id) => stubbleColorIndex = PickColor(stubbleColors, id, colors.UpdateStubbleColor);

    public void SkinScarColorUP() => SkinScarColorUP(scarColors.Step(skinScarColorIndex));

    public void SkinScarColorUP(int id) => skinScarColorIndex = PickColor(scarColors, id, colors.UpdateBodyScarColor);

    public void BodyArtColorUP() => BodyArtColorUP(bodyArtColors.Step(bodyArtColorIndex));

    public void BodyArtColorUP(int id) => bodyArtColorIndex = PickColor(bodyArtColors, id, colors.UpdateBodyArtColor);

    /// <summary>Applies the entry nearest to a number, and gives its position.</summary>
    static int PickColor(Color32[] palette, int id, Action<Color32> apply)
    {
        // With five colours, 9 becomes 4 and the last colour is applied.
        int index = palette.Clamp(id);
        // No position is valid in an empty palette, so apply is not called; the index is returned
        // and stored all the same.
        if (palette.Holds(index))
            apply(palette[index]);
        return index;
    }

    void UpdateAllHairColors(Color32 color)
    {
        colors.UpdateHairColor(color);
        colors.UpdateBeardColor(color);
        colors.UpdateEyebrowColor(color);
    }
}
