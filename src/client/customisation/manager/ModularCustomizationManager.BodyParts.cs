using Zuvan;

namespace Quenmark.Zuvan;

// The character carries every model of every body part, most of them hidden. A value names those to show.
public sealed partial class ModularCustomizationManager
{
    const char NameSeparator = '|';

    static readonly BodyType[] bodyParts =
    [
        BodyType.Head, BodyType.Hands, BodyType.LowerArms, BodyType.Upperarms,
        BodyType.Torso, BodyType.Hips, BodyType.LowerLegs, BodyType.Feet,
    ];

    public List<SceneObject?> headModels = [], faceModels = [], helmetModels = [], torsoModels = [];
    public List<SceneObject?> upperArmModels = [], lowerArmModels = [], handModels = [];
    public List<SceneObject?> hipModels = [], lowerLegModels = [], feetModels = [];

    // The models that now show each part. The lists are refilled and never replaced, so others may keep them.
    public List<SceneObject> ActiveHead { get; set; } = [];
    public List<SceneObject> ActiveHands { get; set; } = [];
    public List<SceneObject> ActiveLowerArms { get; set; } = [];
    public List<SceneObject> ActiveUpperArms { get; set; } = [];
    public List<SceneObject> ActiveTorso { get; set; } = [];
    public List<SceneObject> ActiveHips { get; set; } = [];
    public List<SceneObject> ActiveLowerLegs { get; set; } = [];
    public List<SceneObject> ActiveFeet { get; set; } = [];

    // While one of these is none, the objects of the part's default names count as shown.
    public List<SceneObject>? ActiveFace { get; set; }
    public List<SceneObject>? ActiveCape { get; set; }

    /// <summary>The value that names these models.</summary>
    public static string NamesOf(IEnumerable<SceneObject> models) =>
        string.Join(NameSeparator, models.Select(model => model.Name));

    /// <summary>The models that can be chosen for a part.</summary>
    public List<SceneObject?> Models(BodyType part) => part switch
    {
        BodyType.Head => headModels,
        BodyType.Face => faceModels,
        BodyType.Helmet => helmetModels,
        BodyType.Hands => handModels,
        BodyType.LowerArms => lowerArmModels,
        BodyType.Upperarms => upperArmModels,
        BodyType.Torso => torsoModels,
        BodyType.Hips => hipModels,
        BodyType.LowerLegs => lowerLegModels,
        BodyType.Feet => feetModels,
        _ => [],
    };

    public List<SceneObject>? ActiveModels(BodyType part) => part switch
    {
        BodyType.Head => ActiveHead,
        BodyType.Hands => ActiveHands,
        BodyType.LowerArms => ActiveLowerArms,
        BodyType.Upperarms => ActiveUpperArms,
        BodyType.Torso => ActiveTorso,
        BodyType.Hips => ActiveHips,
        BodyType.LowerLegs => ActiveLowerLegs,
        BodyType.Feet => ActiveFeet,
        BodyType.Face => ActiveFace,
        BodyType.Cape => ActiveCape,
        _ => null,
    };

    /// <summary>Shows the models whose names are joined by "|", and lays the equipment over them again.</summary>
    public void UpdateBodyModel(string? value, BodyType bodyType)
    {
        string[] names = (value ?? "").Split(NameSeparator);
        List<SceneObject> wanted = FindAll(names);
        if (bodyType == BodyType.Torso)
            SwapTorso(names);
        if (bodyType == BodyType.Cape && DefaultNames(bodyType) is [] and var firstCape)
            firstCape.AddRange(names);

        List<SceneObject> current = ActiveModels(bodyType) ?? FindAll(DefaultNames(bodyType));
        if (wanted.Count > 0 && current.Exists(model => !names.Contains(model.Name)))
            ReplacePart(bodyType, current, wanted);
        Get<ZuvanMobAppearance>()?.ReApplyEquipDisplay();
    }

    /// <summary>
    /// Hides a body part under armour, or shows it again. After a body swap, that means the object that wears its mesh.
    /// </summary>
    public void ShowPart(BodyType part, bool shown)
    {
        SceneObject? wearer = swappedParts.GetValueOrDefault(part);
        SetActive(ActiveModels(part) ?? [], shown && wearer is null);
        wearer?.Active = shown;
    }

    List<SceneObject> FindAll(IEnumerable<string> names) =>
        [.. names.Where(name => name != "").Select(FindDeepChild).OfType<SceneObject>()];

    void ReplacePart(BodyType part, List<SceneObject> current, List<SceneObject> wanted)
    {
        SetActive(current, false);
        if (swappedParts.Remove(part, out SceneObject? wearer))
            wearer.Active = false;
        SetActive(wanted.SelectMany(model => model.Children.Prepend(model)), true);

        if (part == BodyType.Face)
            ActiveFace ??= [];
        if (part != BodyType.Cape)
            Refill(ActiveModels(part)!, wanted);
    }

    /// <summary>After a body swap the lists may hold a template's objects, which every character shares.</summary>
    void SetActive(IEnumerable<SceneObject> models, bool active)
    {
        foreach (SceneObject model in models.Where(model => model.IsWithin(Owner)))
            model.Active = active;
    }

    static void Refill(List<SceneObject> list, params IEnumerable<SceneObject> models)
    {
        list.Clear();
        list.AddRange(models);
    }
}
