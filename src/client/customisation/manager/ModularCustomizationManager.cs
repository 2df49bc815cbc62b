using Zuvan;

namespace Quenmark.Zuvan;

public enum characterGender
{
    Male,
    Female,
}

/// <summary>
/// On every character that is put together from parts. It gives the character materials of its own, and shows the models and
/// colours that its properties name. The character screens, which have no node, call the same operations directly.
/// </summary>
public sealed partial class ModularCustomizationManager : Component
{
    /// <summary>Chooses between the two sets of default names.</summary>
    public characterGender gender;

    /// <summary>Its sockets hold the head features that are made from templates.</summary>
    public ZuvanMobAppearance? zuvanMobAppearance;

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
    public string defaultHairName = "", defaultFemaleHairName = "";
    public string defaultBeardName = "", defaultFemaleBeardName = "";

    /// <summary>
    /// Model parts, and from <see cref="Skin"/> to <see cref="Mouth"/> the kinds of material that can be switched.
    /// </summary>
    public enum BodyType
    {
        Hands,
        LowerArms,
        Upperarms,
        Torso,
        Hips,
        LowerLegs,
        Head,
        None,
        Helmet,
        Cape,
        Feet,
        Face,
        Skin,
        Eye,
        Hair,
        Mouth,
        FullBody,
    }

    public string? ActiveFaith { get; set; }

    public int ActiveBlendshapePreset { get; set; }

    public string? ActiveBlendshapes { get; set; }

    bool IsFemale => gender == characterGender.Female;

    public static BodyType ReturnBodyType(string? sentBodyType) => sentBodyType switch
    {
        "Hands" => BodyType.Hands,
        "LowerArms" => BodyType.LowerArms,
        "Upperarms" => BodyType.Upperarms,
        "Torso" => BodyType.Torso,
        "Hips" => BodyType.Hips,
        "LowerLegs" => BodyType.LowerLegs,
        "Head" or "Helmet" => BodyType.Head,
        "Feet" => BodyType.Feet,
        _ => BodyType.None,
    };

    /// <summary>The first descendant of that name, depth first. The parent itself is never found.</summary>
    public static SceneObject? FindDeepChild(SceneObject aParent, string aName) =>
        aParent.Children.Select(child => child.FindInTree(aName)).FirstOrDefault(found => found is not null);

    /// <summary>The shallowest object of that name in the character, hidden ones too.</summary>
    public SceneObject? FindDeepChild(string aName) => Owner.FindShallowest(aName);

    public void SetFaith(string? value) => ActiveFaith = value;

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

    protected override void OnCreate()
    {
        myGUID = Guid.NewGuid();
        zuvanMobAppearance ??= Get<ZuvanMobAppearance>();
        CreateInstancedMaterials();
        RecordDefaultColors();
        CollectDefaultParts();
        if (!completelyDisableInstancedMaterials)
            ReplaceAllModelShaders();
    }

    void CollectDefaultParts()
    {
        foreach (BodyType part in bodyParts)
        {
            foreach (string name in DefaultNames(part).Where(name => name != ""))
            {
                if (FindDeepChild(name) is { } model)
                    ActiveModels(part)!.Add(model);
                else if (part == BodyType.Torso && !IsFemale)
                    Log.Error($" Not Found {name}");
            }
        }

        if ((IsFemale ? defaultFemaleHairName : defaultHairName) is { Length: > 0 } hair)
            ActiveHair = FindDeepChild(hair);
        if ((IsFemale ? defaultFemaleBeardName : defaultBeardName) is { Length: > 0 } beard)
            ActiveBeard = FindDeepChild(beard);
    }
}
