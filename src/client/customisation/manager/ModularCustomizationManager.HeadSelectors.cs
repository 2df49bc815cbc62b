/*
 * Moves through the model lists for hair, beard, eyebrows, mouth, eyes, ears and tusks. A call
 * works out a position with Step or Clamp, stores it in the matching switch field and passes the
 * same number to the matching Update method. The field is where the next step starts, so the
 * forward and back calls depend on the last choice, while the calls with an id do not.
 */
namespace Quenmark.Zuvan;

// The creation screen's ways through the lists of head features.
public sealed partial class ModularCustomizationManager
{
    // -1 until something is chosen. A model that comes from a property does not move them.
    public int switchHair = -1, switchBeard = -1, switchEyebrow = -1;
    public int switchEye = -1, switchMouth = -1, switchTusk = -1, switchEar = -1;

    /// <summary>
    /// The assignment is evaluated first, so switchHair already holds the new position when
    /// UpdateHairModel runs.
    /// </summary>
    public void SwitchHairForward() => UpdateHairModel(switchHair = hairModels.Step(switchHair));

    public void SwitchHairBack() => UpdateHairModel(switchHair = hairModels.Step(switchHair, reverse: true));

    /// <summary>
    /// Despite the name, this overload does not step: id is a position in the list, and Clamp
    /// brings it into range. With five models, 9 selects position 4.
    /// </summary>
    public void SwitchHairForward(int id) => UpdateHairModel(switchHair = hairModels.Clamp(id));

    public void SwitchBeardForward() => UpdateBeardModel(switchBeard = beardModels.Step(switchBeard));

    public void SwitchBeardBack() => UpdateBeardModel(switchBeard = beardModels.Step(switchBeard, reverse: true));

    public void SwitchBeardForward(int id) => UpdateBeardModel(switchBeard = beardModels.Clamp(id));

    public void SwitchEyebrowForward() => UpdateEyebrowModel(switchEyebrow = eyebrowModels.Step(switchEyebrow));

    public void SwitchEyebrowBack() => UpdateEyebrowModel(switchEyebrow = eyebrowModels.Step(switchEyebrow, reverse: true));

    public void SwitchEyebrowForward(int id) => UpdateEyebrowModel(switchEyebrow = eyebrowModels.Clamp(id));

    public void SwitchMouthForward() => UpdateMouthModel(switchMouth = mouthModels.Step(switchMouth));

    public void SwitchMouthBack() => UpdateMouthModel(switchMouth = mouthModels.Step(switchMouth, reverse: true));

    public void SwitchMouthForward(int id) => UpdateMouthModel(switchMouth = mouthModels.Clamp(id));

    public void SwitchEyeForward() => UpdateEyeModel(switchEye = eyeModels.Step(switchEye));

    public void SwitchEyeBack() => UpdateEyeModel(switchEye = eyeModels.Step(switchEye, reverse: true));

    public void SwitchEyeForward(int id) => UpdateEyeModel(switchEye = eyeModels.Clamp(id));

    public void SwitchEarsForward() => UpdateEarModel(switchEar = earModels.Step(switchEar));

    public void SwitchEarsBack() => UpdateEarModel(switchEar = earModels.Step(switchEar, reverse: true));

    public void SwitchEarsForward(int id) => UpdateEarModel(switchEar = earModels.Clamp(id));

    public void SwitchTusksForward() => UpdateTuskModel(switchTusk = tuskModels.Step(switchTusk));

    public void SwitchTusksBack() => UpdateTuskModel(switchTusk = tuskModels.Step(switchTusk, reverse: true));

    public void SwitchTusksForward(int id) => UpdateTuskModel(switchTusk = tuskModels.Clamp(id));
}
