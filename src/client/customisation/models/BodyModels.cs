namespace Quenmark.Zuvan;

public enum characterGender
{
    Male,
    Female,
}

/// <summary>A character carries every model of every body part, most of them hidden. This knows which show each part.</summary>
public sealed class BodyModels(Component figure)
{
    const char NameSeparator = '|';

    static readonly BodyType[] listedParts =
    [
        BodyType.Head, BodyType.Hands, BodyType.LowerArms, BodyType.Upperarms,
        BodyType.Torso, BodyType.Hips, BodyType.LowerLegs, BodyType.Feet,
    ];

    /// <summary>Chooses between the two sets of default names.</summary>
    public characterGender gender;

    // The equipment slots whose armour covers each body part.
    public string? headSlot, torsoSlot, upperarmSlot, lowerarmSlot, hipSlot, lowerlegSlot, handsSlot, feetSlot;

    // The names of the objects that show each part at first.
    public List<string> defaultHeadName = [], defaultFemaleHeadName = [];
    public List<string> defaultFaceName = [], defaultFemaleFaceName = [];
    public List<string> defaultTorsoName = [], defaultFemaleTorsoName = [];
    public List<string> defaultUpperArmName = [], defaultFemaleUpperArmName = [];
    public List<string> defaultLowerArmName = [], defaultFemaleLowerArmName = [];
    public List<string> defaultHandName = [], defaultFemaleHandName = [];
    public List<string> defaultHipsName = [], defaultFemaleHipsName = [];
    public List<string> defaultLowerLegName = [], defaultFemaleLowerLegName = [];
    public List<string> defaultFeetName = [], defaultFemaleFeetName = [];
    public List<string> defaultCapeName = [], defaultFemaleCapeName = [];
    public List<SceneObject?> headModels = [], faceModels = [], helmetModels = [], torsoModels = [];
    public List<SceneObject?> upperArmModels = [], lowerArmModels = [], handModels = [];
    public List<SceneObject?> hipModels = [], lowerLegModels = [], feetModels = [];

    /// <summary>For each part whose list names a swap's source, the object that really shows it.</summary>
    readonly Dictionary<BodyType, SceneObject> wearers = [];

    /// <summary>The parts that can have a material of their own. A model that several of them list is the first one's.</summary>
    public static IReadOnlyList<BodyType> Dyeable { get; } =
    [
        BodyType.Helmet, BodyType.Head, BodyType.Feet, BodyType.LowerLegs, BodyType.Hips,
        BodyType.Upperarms, BodyType.LowerArms, BodyType.Hands, BodyType.Torso,
    ];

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

    bool IsFemale => gender == characterGender.Female;

    /// <summary>The value that names these models.</summary>
    public static string NamesOf(IEnumerable<SceneObject> models) =>
        string.Join(NameSeparator, models.Select(model => model.Name));

    public static string[] NamesIn(string? value) => (value ?? "").Split(NameSeparator);

    /// <summary>The value, less the names that do not pass a test.</summary>
    public static string Filter(string value, Func<string, bool> keeps) =>
        string.Join(NameSeparator, NamesIn(value).Where(keeps));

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

    /// <summary>The names of the objects that show a part at first, for this character's gender.</summary>
    public List<string> DefaultNames(BodyType part) => part switch
    {
        BodyType.Head => IsFemale ? defaultFemaleHeadName : defaultHeadName,
        BodyType.Face => IsFemale ? defaultFemaleFaceName : defaultFaceName,
        BodyType.Hands => IsFemale ? defaultFemaleHandName : defaultHandName,
        BodyType.LowerArms => IsFemale ? defaultFemaleLowerArmName : defaultLowerArmName,
        BodyType.Upperarms => IsFemale ? defaultFemaleUpperArmName : defaultUpperArmName,
        BodyType.Torso => IsFemale ? defaultFemaleTorsoName : defaultTorsoName,
        BodyType.Hips => IsFemale ? defaultFemaleHipsName : defaultHipsName,
        BodyType.LowerLegs => IsFemale ? defaultFemaleLowerLegName : defaultLowerLegName,
        BodyType.Feet => IsFemale ? defaultFemaleFeetName : defaultFeetName,
        BodyType.Cape => IsFemale ? defaultFemaleCapeName : defaultCapeName,
        _ => [],
    };

    public BodyType PartOf(SceneObject model) => Dyeable.FirstOrDefault(part => Models(part).Contains(model), BodyType.None);

    public IEnumerable<BodyType> PartsCoveredBy(string slot)
    {
        (string? Slot, BodyType Part)[] covers =
        [
            (handsSlot, BodyType.Hands), (torsoSlot, BodyType.Torso), (upperarmSlot, BodyType.Upperarms),
            (lowerarmSlot, BodyType.LowerArms), (headSlot, BodyType.Head), (hipSlot, BodyType.Hips),
            (lowerlegSlot, BodyType.LowerLegs), (feetSlot, BodyType.Feet),
        ];
        return covers.Where(cover => cover.Slot == slot).Select(cover => cover.Part);
    }

    /// <summary>Whether a model of that name is one of the part's own.</summary>
    public bool Offers(BodyType part, string name) =>
        Models(part).Exists(model => model?.Name == name) || DefaultNames(part).Contains(name);

    /// <summary>The shallowest object of that name in the character, hidden ones too.</summary>
    public SceneObject? FindDeepChild(string aName) => figure.Owner.FindShallowest(aName);

    public List<SceneObject> FindAll(IEnumerable<string> names) =>
        [.. names.Where(name => name != "").Select(FindDeepChild).OfType<SceneObject>()];

    /// <summary>Fills the lists with the objects of the default names.</summary>
    public void CollectDefaults()
    {
        foreach (BodyType part in listedParts)
        {
            foreach (string name in DefaultNames(part).Where(name => name != ""))
            {
                if (FindDeepChild(name) is { } model)
                    ActiveModels(part)!.Add(model);
                else if (part == BodyType.Torso && !IsFemale)
                    Log.Error($" Not Found {name}");
            }
        }
    }

    /// <summary>Shows the models found under some names in place of a part's, unless the names cover all of those.</summary>
    public void Replace(BodyType part, string[] names, List<SceneObject> found)
    {
        if (part == BodyType.Cape && DefaultNames(part) is [] and var firstCape)
            firstCape.AddRange(names);
        List<SceneObject> current = ActiveModels(part) ?? FindAll(DefaultNames(part));
        if (found.Count == 0 || current.TrueForAll(model => names.Contains(model.Name)))
            return;

        SetActive(current, false);
        if (wearers.Remove(part, out SceneObject? wearer))
            wearer.Active = false;
        SetActive(found.SelectMany(model => model.Children.Prepend(model)), true);

        if (part == BodyType.Face)
            ActiveFace ??= [];
        if (part != BodyType.Cape)
            ActiveModels(part)!.Refill(found);
    }

    /// <summary>Lists a swap's source as the part's one model, and hides those that it had.</summary>
    /// <param name="wearer">The object that has taken on the source's mesh, if any has.</param>
    public void Substitute(BodyType part, SceneObject source, SceneObject? wearer)
    {
        List<SceneObject> models = ActiveModels(part)!;
        SetActive(models, false);
        models.Refill(source);
        if (wearer == source)
            wearers.Remove(part);
        else if (wearer is not null)
            wearers[part] = wearer;
    }

    /// <summary>
    /// Hides a body part under armour, or shows it again. After a body swap, that means the object that wears its mesh.
    /// </summary>
    public void ShowPart(BodyType part, bool shown)
    {
        SceneObject? wearer = wearers.GetValueOrDefault(part);
        SetActive(ActiveModels(part) ?? [], shown && wearer is null);
        wearer?.Active = shown;
    }

    /// <summary>After a body swap the lists may hold a template's objects, which every character shares.</summary>
    public void SetActive(IEnumerable<SceneObject> models, bool active)
    {
        foreach (SceneObject model in models.Where(model => model.IsWithin(figure.Owner)))
            model.Active = active;
    }
}
