/*
 * Joins a skill's fixed definition with the player's progress in it. From builds a skill out of a
 * definition with its progress at zero, and Clone makes such a fresh one out of a skill already in
 * use.
 */
namespace Zuvan;

/// <summary>A skill's definition, and the player's progress in it.</summary>
[Shared]
public sealed class Skill
{
    public int id;
    public string skillname = "";
    public int mainAspect = -1;
    public int type = -1;
    public int oppositeAspect = -1;
    public bool mainAspectOnly;
    public int parentSkill = -1;
    public int parentSkillLevelReq = -1;
    public int playerLevelReq = 1;
    public int pcost;
    public bool talent;
    public List<int> abilities = [];
    public List<int> abilityLevelReqs = [];
    /// <summary>
    /// When this and expMax are both 0, SkillProgress measures the skill by levels: level 4 of 10
    /// shows as 4/10, but experience 30 of 100 shows as 30/100.
    /// </summary>
    public int exp;
    public int expMax;
    public int currentPoints;
    public int currentLevel;
    public int maximumLevel;

    public int CurrentPoints { get => currentPoints; set => currentPoints = value; }

    public int CurrentLevel { get => currentLevel; set => currentLevel = value; }

    public int MaximumLevel { get => maximumLevel; set => maximumLevel = value; }

    public Sprite? Icon => (ZuvanPrefabManager.Instance?.GetSkillIconByID(id)).OrDefaultIcon;

    /// <summary>
    /// Copies field by field, so a new field of the definition must be added here too. The ability
    /// lists are the definition's own objects, and a change to them through the skill changes the
    /// definition.
    /// </summary>
    public static Skill From(SkillPrefabData definition) => new()
    {
        id = definition.id,
        skillname = definition.skillname,
        mainAspect = definition.mainAspect,
        type = definition.type,
        oppositeAspect = definition.oppositeAspect,
        mainAspectOnly = definition.mainAspectOnly,
        parentSkill = definition.parentSkill,
        parentSkillLevelReq = definition.parentSkillLevelReq,
        playerLevelReq = definition.playerLevelReq,
        pcost = definition.pcost,
        talent = definition.talent,
        abilities = definition.abilities,
        abilityLevelReqs = definition.abilityLevelReqs,
    };

    /// <summary>The definition without the player's progress. The two lists are shared.</summary>
    public Skill Clone()
    {
        // The memberwise copy takes in new fields by itself, but a new field for progress must
        // also be zeroed in the next statement, or the copy would carry the player's value.
        var copy = (Skill)MemberwiseClone();
        copy.exp = copy.expMax = copy.currentPoints = copy.currentLevel = copy.maximumLevel = 0;
        return copy;
    }
}
