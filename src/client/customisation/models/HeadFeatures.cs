/*
 * Puts the chosen hair, beard, eyebrows, mouth, eyes, ears and tusks on a character, by showing
 * one of its own objects or by copying a template to a socket. Each Update method packs its list,
 * mode, socket and material into a Feature; ShowFeature then puts away the current model, brings
 * in the new one, paints it and gives back what to record. The Switch methods set a position and
 * go through the same Update methods. CollectDefaults has to come before the first update if that
 * update is to put away the starting hair and beard.
 */
using Zuvan;

namespace Quenmark.Zuvan;

/// <summary>
/// Hair, beard, eyebrows, mouth, eyes, ears and tusks, each chosen by its number. A number outside the list changes nothing.
/// </summary>
public sealed class HeadFeatures(Component figure, InstancedMaterials materials)
{
    public List<SceneObject?> hairModels = [], beardModels = [], eyebrowModels = [], mouthModels = [];
    public List<SceneObject?> eyeModels = [], earModels = [], tuskModels = [];

    // True: the list holds the character's own objects, to be shown and hidden. False: templates, to be copied to a socket.
    public bool internalHairModels, internalBeardModels, internalEyebrowModels, internalMouthModels;
    public bool internalEyeModels, internalEarModels, internalTuskModels;

    // The sockets for such copies. The hair's is the parent slot, and tusks share the mouth's.
    public string? parentSlot, beardSlot, eyebrowSlot, earSlot, eyeSlot, mouthSlot;

    /// <summary>Has those sockets.</summary>
    public ZuvanMobAppearance? zuvanMobAppearance;

    // The names of the objects that are shown at first.
    public string defaultHairName = "", defaultFemaleHairName = "";
    public string defaultBeardName = "", defaultFemaleBeardName = "";

    // Where the creation screen stands; -1 until it has chosen. A model that comes from a property does not move them.
    public int switchHair = -1, switchBeard = -1, switchEyebrow = -1;
    public int switchEye = -1, switchMouth = -1, switchTusk = -1, switchEar = -1;

    /// <summary>
    /// May name a hidden object: when the list holds the character's own objects and an empty entry
    /// is picked, the old model is hidden but stays recorded here.
    /// </summary>
    public SceneObject? ActiveHair { get; set; }
    public SceneObject? ActiveBeard { get; set; }
    public SceneObject? ActiveEyebrow { get; set; }
    public SceneObject? ActiveMouth { get; set; }
    public SceneObject? ActiveEye { get; set; }
    public SceneObject? ActiveEar { get; set; }
    public List<SceneObject> ActiveTusk { get; set; } = [];

    /// <summary>
    /// Starts at 0, which is also the number of the first entry, so 0 alone does not tell that a
    /// model has been shown. CollectDefaults leaves it as it is.
    /// </summary>
    public int ActiveHairId { get; set; }
    public int ActiveBeardId { get; set; }
    public int ActiveEyebrowId { get; set; }
    public int ActiveMouthId { get; set; }
    public int ActiveEyeId { get; set; }
    public int ActiveEarId { get; set; }
    public int ActiveTuskId { get; set; }

    /// <summary>Finds the hair and the beard that a character of the gender starts with.</summary>
    public void CollectDefaults(characterGender gender)
    {
        // Only records the objects; it neither shows nor paints them. An empty name leaves the
        // recorded model alone, while a name that is not found clears it.
        bool isFemale = gender == characterGender.Female;
        if ((isFemale ? defaultFemaleHairName : defaultHairName) is { Length: > 0 } hair)
            ActiveHair = figure.Owner.FindShallowest(hair);
        if ((isFemale ? defaultFemaleBeardName : defaultBeardName) is { Length: > 0 } beard)
            ActiveBeard = figure.Owner.FindShallowest(beard);
    }

    /// <summary>
    /// The recorded model and number go in as the current ones and come back either replaced or
    /// unchanged, so a refused number needs no handling here.
    /// </summary>
    public void UpdateHairModel(int hairItem) => (ActiveHair, ActiveHairId) = ShowFeature(
        new(hairModels, internalHairModels, parentSlot, materials.internalHairMat, KeepsOffset: true),
        hairItem, ActiveHair, ActiveHairId);

    public void UpdateBeardModel(int hairItem) => (ActiveBeard, ActiveBeardId) = ShowFeature(
        new(beardModels, internalBeardModels, beardSlot, OwnOrHair(materials.internalBeardMat), KeepsOffset: true),
        hairItem, ActiveBeard, ActiveBeardId);

    public void UpdateEyebrowModel(int hairItem) => (ActiveEyebrow, ActiveEyebrowId) = ShowFeature(
        new(eyebrowModels, internalEyebrowModels, eyebrowSlot, OwnOrHair(materials.internalEyebrowMat)),
        hairItem, ActiveEyebrow, ActiveEyebrowId);

    public void UpdateMouthModel(int itemNumber) => (ActiveMouth, ActiveMouthId) = ShowFeature(
        new(mouthModels, internalMouthModels, mouthSlot, materials.internalMouthMat, PaintsBoth: true),
        itemNumber, ActiveMouth, ActiveMouthId);

    public void UpdateEyeModel(int itemNumber) => (ActiveEye, ActiveEyeId) = ShowFeature(
        new(eyeModels, internalEyeModels, eyeSlot, materials.internalEyeMat, PaintsBoth: true),
        itemNumber, ActiveEye, ActiveEyeId);

    public void UpdateEarModel(int itemNumber) => (ActiveEar, ActiveEarId) = ShowFeature(
        new(earModels, internalEarModels, earSlot, materials.internalMat, PaintsBoth: true),
        itemNumber, ActiveEar, ActiveEarId);

    public void UpdateTuskModel(int itemNumber)
    {
        // Checked before anything is put away, because ShowFeature makes the same check only after
        // the old tusks would be gone.
        if (!tuskModels.Holds(itemNumber))
            return;
        var tusks = new Feature(tuskModels, internalTuskModels, mouthSlot, materials.internalMat, PaintsBoth: true);
        ActiveTusk.ForEach(tusks.PutAway);
        // Copies have just been destroyed, so their entries must go. The character's own tusks are
        // only hidden and stay listed until another model takes their place.
        ActiveTusk.RemoveAll(_ => !internalTuskModels);
        (SceneObject? shown, ActiveTuskId) = ShowFeature(tusks, itemNumber, null, ActiveTuskId);
        if (shown is not null)
            ActiveTusk.Refill(shown);
    }

    /// <summary>
    /// The position is stored before the update runs, so it moves even onto an empty entry. If
    /// entry 2 is empty and model 1 is shown, switchHair becomes 2 while ActiveHairId stays 1.
    /// </summary>
    public void SwitchHairForward() => UpdateHairModel(switchHair = hairModels.Step(switchHair));

    public void SwitchHairBack() => UpdateHairModel(switchHair = hairModels.Step(switchHair, reverse: true));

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

    /// <summary>
    /// Beard and eyebrows take the hair's material unless different colours are allowed. If they
    /// are allowed and the feature has no material of its own, the result is null and the model
    /// goes unpainted.
    /// </summary>
    Material? OwnOrHair(Material? own) => materials.allowDifferentHairColors ? own : materials.internalHairMat;

    /// <summary>Gives the model and the number to record.</summary>
    (SceneObject? Model, int Number) ShowFeature(Feature feature, int number, SceneObject? current, int currentNumber)
    {
        if (!feature.Models.Holds(number))
            return (current, currentNumber);
        // The old model goes first, even when the same number is picked again: an own object is
        // hidden and shown once more, a copy is destroyed and made anew.
        if (current.Alive)
            feature.PutAway(current!);
        // An empty entry takes the feature off. The hidden own object stays recorded, but a
        // destroyed copy must not, so null is given instead. The number remains that of the last
        // model shown.
        if (feature.Models[number].OrNone is not { } model)
            return (feature.InPlace ? current : null, currentNumber);

        if (feature.InPlace)
            model.Active = true;
        else
            model = CopyToSocket(model, feature);
        // Without a material for the feature the model keeps the look it came with.
        if (!materials.completelyDisableInstancedMaterials && feature.Material is { } material)
            Paint(model, material, feature.PaintsBoth);
        return (model, number);
    }

    /// <summary>
    /// The template itself is left unchanged; the caller records the copy, which the next update
    /// destroys.
    /// </summary>
    SceneObject CopyToSocket(SceneObject template, Feature feature)
    {
        // Without an appearance, or when it gives no transform for the socket, the copy hangs on
        // the character's own object.
        SceneObject copy = template.Clone(zuvanMobAppearance?.GetSocketTransform(feature.Socket) ?? figure.Owner);
        copy.Name = template.Name;
        copy.LocalRotation = Quaternion.Identity;
        if (feature.KeepsOffset)
        {
            // Switched on explicitly, so the copy shows even if its template is kept hidden.
            // Position and scale stay as cloned; only the rotation has been reset.
            copy.Active = true;
        }
        else
        {
            copy.LocalPosition = Vector3.Zero;
            copy.LocalScale = Vector3.One;
        }

        return copy;
    }

    /// <summary>
    /// Paints the first skinned renderer, or the first rigid one if none is skinned. Any further
    /// renderers of the same kind keep their materials.
    /// </summary>
    static void Paint(SceneObject model, Material material, bool both)
    {
        List<MeshRenderer> renderers = model.GetAllInChildren<MeshRenderer>();
        MeshRenderer? rigid = renderers.Find(renderer => renderer is not SkinnedRenderer);
        // A renderer without material slots ends the whole step, so an empty skinned renderer
        // leaves the rigid one unpainted too.
        if ((renderers.Find(renderer => renderer is SkinnedRenderer) ?? rigid) is not { Materials.Length: > 0 } painted)
            return;
        painted.Material = material;
        // Hands over the whole material array, not just the new material, so a rigid renderer
        // beside a skinned one with two materials ends up with those two. If the rigid one was
        // itself painted, this changes nothing.
        if (both)
            rigid?.Materials = painted.Materials;
    }

    /// <param name="KeepsOffset">A copy keeps its template's position and scale, instead of sitting right on the socket.</param>
    /// <param name="PaintsBoth">A model with a skinned and a rigid renderer gets the material on both.</param>
    readonly record struct Feature(
        List<SceneObject?> Models, bool InPlace, string? Socket, Material? Material,
        bool KeepsOffset = false, bool PaintsBoth = false)
    {
        /// <summary>
        /// Goes by the mode of the update now running, not the one that brought the model in. If an
        /// internal flag is turned off while an own object is shown, the next update destroys that
        /// object instead of hiding it.
        /// </summary>
        public void PutAway(SceneObject model)
        {
            if (InPlace)
                model.Active = false;
            else
                model.Destroy();
        }
    }
}
