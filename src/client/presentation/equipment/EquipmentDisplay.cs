namespace Zuvan;

public enum EquipDisplayType
{
    /// <summary>A copy of a model hangs on the slot's socket.</summary>
    AttachedObject,

    /// <summary>A hidden part of the character's model is shown.</summary>
    ActivatedModel,

    /// <summary>A part of the character's model gets another material.</summary>
    BaseTextureSwap,

    /// <summary>Hidden parts are shown in place of the body parts that the slot covers.</summary>
    ModularArmor,
}

public enum GearType
{
    AttachedObjectArmor,
    AttachedObjectWeapon,
}

public enum HeadDisables
{
    None,
    Hair,
    Eyebrows,
    Beard,
    HairEyebrows,
    HairBeard,
    BeardEyebrows,
    HairEyebrowsBeard,
}

public enum BodyPartDisables
{
    None,
    UpperArms,
    UpperAndLowerArms,
    LowerArms,
    Hands,
    Torso,
    Hips,
    LowerLegs,
    Head,
    Helmet,
    Cape,
    Feet,
    Face,
}

/// <summary>How an equipped item looks on a character. It sits on a template, which may carry several.</summary>
public sealed class EquipmentDisplay : Component
{
    /// <summary>The race, class or gender whose definition serves all that have none of their own.</summary>
    public const int Fallback = 0;

    public EquipDisplayType equipDisplayType;
    public GearType gearType;

    /// <summary>The part of the character's model that is acted on.</summary>
    public string? modelName;

    /// <summary>The template to attach. Its name also stands in for a missing <see cref="modelName"/>.</summary>
    public SceneObject? model;

    public Material? material;

    // Two parallel lists.
    public List<int> raceIds = [];
    public List<RaceDef> raceDef = [];

    /// <summary>The slot at which it is seated and recorded, if not that of its property.</summary>
    public string overrideSlot = "";

    /// <summary>Without it, a weapon always belongs in the hand.</summary>
    public bool useRestSlot;

    /// <summary>The weapon starts at rest, and stays there in combat until it is drawn.</summary>
    public bool defaultRestSlot;

    /// <summary>The weapon goes to the hand while its wearer's "weaponIsDrawn" is true.</summary>
    public bool checkWeaponIsDrawn;

    public HeadDisables headDisables;
    public BodyPartDisables bodyPartDisables, bodyPartEnables;

    public bool isOverrideSlot() => overrideSlot is not ("" or "None");

    public RaceDef? GetRaceDisplayDef(int race) => Find(raceIds, raceDef, race);

    /// <summary>A race that is listed must have the class or its own fallback: the search never climbs back.</summary>
    public ClassDef? GetClassDisplayDef(int race, int aspect) =>
        GetRaceDisplayDef(race) is { } def ? Find(def.aspectIds, def.aspectDef, aspect) : null;

    public GenderDef? GetGanderDisplayDef(int race, int aspect, int gender) =>
        GetClassDisplayDef(race, aspect) is { } def ? Find(def.genderIds, def.genderDef, gender) : null;

    public List<GenderDef> GetGanderFromAllRaceClassDef() =>
        [.. raceDef.SelectMany(race => race.aspectDef).SelectMany(aspect => aspect.genderDef).OfType<GenderDef>()];

    /// <summary>For authoring. It creates nothing, and gives none, if a level that is missing has a number below 1.</summary>
    public GenderDef? GetGanderOrCreateDef(int race, int aspect, int gender)
    {
        RaceDef? ofRace = Listed(raceIds, raceDef, race);
        ClassDef? ofClass = ofRace is null ? null : Listed(ofRace.aspectIds, ofRace.aspectDef, aspect);
        if (ofClass?.genderIds.Contains(gender) == true)
            return Listed(ofClass.genderIds, ofClass.genderDef, gender);
        if ((ofRace is null && race < 1) || (ofClass is null && aspect < 1) || gender < 1)
            return null;

        ofRace ??= Append(raceIds, raceDef, race, new RaceDef { raceId = race });
        ofClass ??= Append(ofRace.aspectIds, ofRace.aspectDef, aspect, new ClassDef { aspectId = aspect });
        return Append(ofClass.genderIds, ofClass.genderDef, gender, new GenderDef { ganderId = gender });
    }

    static T? Find<T>(List<int> ids, List<T> defs, int id) => Listed(ids, defs, ids.Contains(id) ? id : Fallback);

    static T? Listed<T>(List<int> ids, List<T> defs, int id) => defs.ElementAtOrDefault(ids.IndexOf(id));

    static T Append<T>(List<int> ids, List<T> defs, int id, T def)
    {
        ids.Add(id);
        defs.Add(def);
        return def;
    }
}
