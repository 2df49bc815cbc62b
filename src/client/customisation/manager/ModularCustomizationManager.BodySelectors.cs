/*
 * Lets the creation screen walk through the models of each body part. The bool overloads step to a
 * neighbour and the int overloads go to a given position, and both end in PickPart, which stores
 * the position and passes the model's name to UpdateBodyModel. With modularModelSwapping on, the
 * torso goes through replacementItems and PickReplacement instead.
 */
namespace Quenmark.Zuvan;

// The creation screen's ways through the lists of body parts. The positions move only here, never with a property.
public sealed partial class ModularCustomizationManager
{
    public int switchHead, switchFace, handIndex, lowerArmIndex, upperArmIndex, torsoIndex, hipsIndex, lowerLegIndex, feetIndex;
    public int replacementIndex;

    public void SwitchFace(bool reverse) => StepPart(BodyType.Face, ref switchFace, reverse);

    public void SwitchFace(int id) => PickPart(BodyType.Face, ref switchFace, faceModels.Clamp(id));

    public void SwitchHead(bool reverse) => StepPart(BodyType.Head, ref switchHead, reverse);

    public void SwitchHead(int id) => PickPart(BodyType.Head, ref switchHead, headModels.Clamp(id));

    public void SwitchHands(bool reverse) => StepPart(BodyType.Hands, ref handIndex, reverse);

    /// <summary>
    /// A negative id means the last model here: with five models, -1 becomes int.MaxValue, which
    /// Clamp brings down to 4.
    /// </summary>
    public void SwitchHands(int id) => PickPart(BodyType.Hands, ref handIndex, handModels.Clamp(id < 0 ? int.MaxValue : id));

    public void SwitchLowerArm(bool reverse) => StepPart(BodyType.LowerArms, ref lowerArmIndex, reverse);

    public void SwitchLowerArm(int id) => PickPart(BodyType.LowerArms, ref lowerArmIndex, lowerArmModels.Clamp(id));

    public void SwitchUpperArm(bool reverse) => StepPart(BodyType.Upperarms, ref upperArmIndex, reverse);

    public void SwitchUpperArm(int id) => PickPart(BodyType.Upperarms, ref upperArmIndex, upperArmModels.Clamp(id));

    public void SwitchHips(bool reverse) => StepPart(BodyType.Hips, ref hipsIndex, reverse);

    public void SwitchHips(int id) => PickPart(BodyType.Hips, ref hipsIndex, hipModels.Clamp(id));

    public void SwitchLowerLegs(bool reverse) => StepPart(BodyType.LowerLegs, ref lowerLegIndex, reverse);

    public void SwitchLowerLegs(int id) => PickPart(BodyType.LowerLegs, ref lowerLegIndex, lowerLegModels.Clamp(id));

    public void SwitchFeet(bool reverse) => StepPart(BodyType.Feet, ref feetIndex, reverse);

    /// <summary>
    /// Feet wrap an id that is out of range, where the other parts clamp it.
    /// </summary>
    public void SwitchFeet(int id) => PickPart(BodyType.Feet, ref feetIndex, feetModels.Wrap(id));

    public void SwitchTorso(bool reverse)
    {
        if (modularModelSwapping)
            PickReplacement(replacementItems.Step(Math.Max(replacementIndex, 0), reverse));
        else
            StepPart(BodyType.Torso, ref torsoIndex, reverse);
    }

    public void SwitchTorso(int id)
    {
        if (modularModelSwapping)
            PickReplacement(replacementItems.Wrap(id));
        else
            PickPart(BodyType.Torso, ref torsoIndex, torsoModels.Clamp(id));
    }

    /// <summary>
    /// A negative position counts as 0, so stepping starts from the first model.
    /// </summary>
    void StepPart(BodyType part, ref int index, bool reverse) =>
        PickPart(part, ref index, Models(part).Step(Math.Max(index, 0), reverse));

    void PickPart(BodyType part, ref int index, int picked)
    {
        List<SceneObject?> models = Models(part);
        // Must run before index changes, as it hides the model at the old position.
        models.ElementAtOrDefault(Math.Max(index, 0)).OrNone?.Active = false;
        // The position moves even onto an empty entry, so the next step goes on from there.
        index = picked;
        if (models.ElementAtOrDefault(picked).OrNone is not { } model)
            return;
        // Needed when the same model is picked again: it was just hidden, and UpdateBodyModel does
        // not show a model that its list already holds.
        model.Active = true;
        UpdateBodyModel(model.Name, part);
    }

    /// <summary>
    /// Hides nothing itself, since the items are assets whose meshes ChangeBody puts on the
    /// character's own objects.
    /// </summary>
    void PickReplacement(int picked)
    {
        replacementIndex = picked;
        if (replacementItems.ElementAtOrDefault(picked) is { } item)
            UpdateBodyModel(item.Name, BodyType.Torso);
    }
}
