/*
 * Turns the server's skill messages into the state that the rest of the class reads: definitions
 * in SkillsList, the player's own copies in PlayerSkills, and the point counters. Definitions go
 * through the prefab cache first, and a skill update that arrives before they are complete is held
 * and replayed afterwards. The update and icon handlers finish by dispatching an event on which
 * labels and windows redraw.
 */
namespace Zuvan;

public sealed partial class Skills
{
    readonly HeldMessages skillMsgQueue = new();
    bool skilldataloaded;

    public void HandleSkillUpdate(Props props)
    {
        if (!skilldataloaded)
        {
            // Without definitions AddPlayerSkill would find nothing to clone and would drop every
            // row, so the message waits for HandleSkillsPrefabData.
            Cache.LoadSkillsPrefabData();
            skillMsgQueue.Hold(props);
            ZuvanLogger.LogDebugMessage("HandleSkillUpdate skilldata not loaded add queue");
            return;
        }

        // IncreaseSkill weighs the open waits against the point counters, so the waits end in the
        // same step that brings new counters.
        NetworkAPI.EndWait(Increase, Decrease, PurchasePoint);
        // The message replaces the whole set: a skill that it leaves out is gone afterwards.
        PlayerSkills.Clear();
        CurrentSkillPoints = props.Int("skillPoints");
        TotalSkillPoints = props.Int("totalSkillPoints");
        CurrentTalentPoints = props.Int("talentPoints");
        TotalTalentPoints = props.Int("totalTalentPoints");
        SkillPointCost = props.Int("skillPointCost");
        ZuvanLogger.LogDebugMessage($"Got skill update with numSkills: {props.Int("numSkills")}");
        props.Rows("numSkills", "skill#*").HandleEach(AddPlayerSkill);
        ZuvanEventSystem.DispatchEvent(ClientEvents.SkillIconUpdate);
        ZuvanLogger.LogDebugMessage("HandleSkillUpdate end");
    }

    public void HandleSkillsPrefabData(Props props) => MessageGuard.Run("Exception loading skill prefab data ", () =>
    {
        if (!props.CompletesKind("skills", row => Cache.SaveSkill(ReadSkill(row)), Cache.DeleteSkill, Cache.LoadSkillsPrefabData))
            return;

        // Both the flag and SkillsList must be in place before the replay, or HandleSkillUpdate
        // would hold the message again or find no definitions.
        skilldataloaded = true;
        TakeSkillsFromCache();
        skillMsgQueue.Replay(HandleSkillUpdate, "Running Queued Skill update message");
        Cache.CountCompleted("All data received. Running Queued Skills update message.");
    });

    public void HandleSkillIcon(Props props) => MessageGuard.Run("Exception loading skill icon prefab data ", () =>
    {
        props.ApplyIcons(Cache.SaveSkillIcon);
        ZuvanEventSystem.DispatchEvent(ClientEvents.SkillUpdate);
    });

    void TakeSkillsFromCache() => SkillsList.Refill(Cache.LoadAllSkill(), skill => skill.id);

    void AddPlayerSkill(MessageRow row)
    {
        int id = row.Int("ID");
        // Progress is written to a clone, so the definition in SkillsList keeps its own values. An
        // unknown identifier is logged and only that row is skipped.
        if (SkillsList.GetValueOrDefault(id)?.Clone() is not { } skill)
        {
            Log.Warning($"Skill {id} does not exist");
            return;
        }

        skill.currentPoints = row.Int("Current");
        skill.currentLevel = row.Int("Level");
        skill.maximumLevel = row.Int("Max");
        skill.exp = row.Int("Xp");
        skill.expMax = row.Int("XpMax");
        PlayerSkills[id] = skill;
    }

    static SkillPrefabData ReadSkill(MessageRow row) => new()
    {
        id = row.Int("id"),
        skillname = row.String("name"),
        mainAspect = row.Int("mAsp"),
        iconPath = row.String("icon"),
        oppositeAspect = row.Int("opose"),
        mainAspectOnly = row.Bool("mAspO"),
        parentSkill = row.Int("pskill"),
        parentSkillLevelReq = row.Int("pskilllevreq"),
        playerLevelReq = row.Int("plylevreq"),
        pcost = row.Int("pcost"),
        talent = row.Bool("talent"),
        type = row.Int("type"),
        abilities = row.Joined<int>("abilites"),
        abilityLevelReqs = row.Joined<int>("abilitesLev"),
        date = row.Long("date"),
    };
}
