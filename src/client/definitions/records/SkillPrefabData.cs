/*
 * Carries one skill's definition as plain fields, held by id in ZuvanPrefabData.skills; the
 * aspects, type and parent skill start at -1, so an unset one differs from 0.
 */
namespace Zuvan;

public sealed class SkillPrefabData : IconRecord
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
    public long date;
}
