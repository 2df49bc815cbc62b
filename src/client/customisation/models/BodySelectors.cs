/*
 * Moves through the models of each body part for the creation screen, by one step or to a given
 * id. The public methods work out a list number and hand it to PickPart, which hides the old
 * entry, stores the new position and passes the model's name to the show callback. The torso has a
 * second path: while the swap uses replacement items, PickReplacement keeps a position of its own
 * and passes on an item's name.
 */
namespace Quenmark.Zuvan;

/// <summary>Where the creation screen stands in each list of body parts. A property never moves these positions.</summary>
/// <param name="show">Shows the model of a name as a part.</param>
public sealed class BodySelectors(BodyModels body, BodySwap swap, Action<string, BodyType> show)
{
    public int switchHead, switchFace, handIndex, lowerArmIndex, upperArmIndex, torsoIndex, hipsIndex, lowerLegIndex, feetIndex;
    public int replacementIndex;

    public void SwitchFace(bool reverse) => StepPart(BodyType.Face, ref switchFace, reverse);

    public void SwitchFace(int id) => PickPart(BodyType.Face, ref switchFace, body.faceModels.Clamp(id));

    public void SwitchHead(bool reverse) => StepPart(BodyType.Head, ref switchHead, reverse);

    public void SwitchHead(int id) => PickPart(BodyType.Head, ref switchHead, body.headModels.Clamp(id));

    public void SwitchHands(bool reverse) => StepPart(BodyType.Hands, ref handIndex, reverse);

    /// <summary>
    /// A negative id becomes int.MaxValue before the clamp, so -1 asks for the high end of the list
    /// and not the low one.
    /// </summary>
    public void SwitchHands(int id) =>
        PickPart(BodyType.Hands, ref handIndex, body.handModels.Clamp(id < 0 ? int.MaxValue : id));

    public void SwitchLowerArm(bool reverse) => StepPart(BodyType.LowerArms, ref lowerArmIndex, reverse);

    public void SwitchLowerArm(int id) => PickPart(BodyType.LowerArms, ref lowerArmIndex, body.lowerArmModels.Clamp(id));

    public void SwitchUpperArm(bool reverse) => StepPart(BodyType.Upperarms, ref upperArmIndex, reverse);

    public void SwitchUpperArm(int id) => PickPart(BodyType.Upperarms, ref upperArmIndex, body.upperArmModels.Clamp(id));

    public void SwitchHips(bool reverse) => StepPart(BodyType.Hips, ref hipsIndex, reverse);

    public void SwitchHips(int id) => PickPart(BodyType.Hips, ref hipsIndex, body.hipModels.Clamp(id));

    public void SwitchLowerLegs(bool reverse) => StepPart(BodyType.LowerLegs, ref lowerLegIndex, reverse);

    public void SwitchLowerLegs(int id) => PickPart(BodyType.LowerLegs, ref lowerLegIndex, body.lowerLegModels.Clamp(id));

    public void SwitchFeet(bool reverse) => StepPart(BodyType.Feet, ref feetIndex, reverse);

    public void SwitchFeet(int id) => PickPart(BodyType.Feet, ref feetIndex, body.feetModels.Wrap(id));

    public void SwitchTorso(bool reverse)
    {
        // The flag is read at each call and the two modes keep separate positions, so torsoIndex
        // stays put while replacement items are stepped through.
        if (swap.modularModelSwapping)
            PickReplacement(swap.replacementItems.Step(Math.Max(replacementIndex, 0), reverse));
        else
            StepPart(BodyType.Torso, ref torsoIndex, reverse);
    }

    public void SwitchTorso(int id)
    {
        if (swap.modularModelSwapping)
            PickReplacement(swap.replacementItems.Wrap(id));
        else
            PickPart(BodyType.Torso, ref torsoIndex, body.torsoModels.Clamp(id));
    }

    void StepPart(BodyType part, ref int index, bool reverse) =>
        PickPart(part, ref index, body.Models(part).Step(Math.Max(index, 0), reverse));

    void PickPart(BodyType part, ref int index, int picked)
    {
        List<SceneObject?> models = body.Models(part);
        // A negative position counts as entry 0, and one past the end finds nothing to hide, as
        // when the list is empty.
        models.ElementAtOrDefault(Math.Max(index, 0)).OrNone?.Active = false;
        // Stored before the entry is checked: if entry 3 is empty, the position becomes 3, the old
        // model stays hidden and show is not called.
        index = picked;
        if (models.ElementAtOrDefault(picked).OrNone is not { } model)
            return;
        model.Active = true;
        show(model.Name, part);
    }

    void PickReplacement(int picked)
    {
        replacementIndex = picked;
        if (swap.replacementItems.ElementAtOrDefault(picked) is { } item)
            show(item.Name, BodyType.Torso);
    }
}
