/*
 * Holds the skill definitions and the player's progress on the client, answers lookups on them and
 * sends the player's point requests to the server. OnStart claims the singleton and subscribes to
 * the server's messages, whose handlers fill the lists and counters. Sending a request changes no
 * level or counter here; the next skill update does that and ends the waits of the requests.
 */
namespace Zuvan;

/// <summary>The skills manager: the definitions, the player's progress in them and the points left to spend.</summary>
public sealed partial class Skills : Component
{
    const int CraftingType = 0;
    const string Increase = "/skillIncrease", Decrease = "/skillDecrease", PurchasePoint = "combat.PURCHASE_SKILL_POINT";

    public static Skills? Instance => Singleton<Skills>.Instance;

    /// <summary>The definitions, by identifier.</summary>
    public OrderedDictionary<int, Skill> SkillsList { get; } = [];

    /// <summary>The player's skills, in the server's order.</summary>
    public OrderedDictionary<int, Skill> PlayerSkills { get; } = [];

    public int CurrentSkillPoints { get; private set; }

    public int TotalSkillPoints { get; private set; }

    public int CurrentTalentPoints { get; private set; }

    public int TotalTalentPoints { get; private set; }

    public int SkillPointCost { get; private set; }

    static ZuvanPrefabManager Cache => ZuvanPrefabManager.Required;

    /// <summary>
    /// Tries the cache for an identifier that SkillsList lacks. The result can still be null, so
    /// callers have to check it.
    /// </summary>
    public Skill? GetSkillByID(int id) => SkillsList.GetOrLoad(id, missing => Cache.LoadSkill(missing));

    public List<Skill> GetAllKnownCraftSkills() => [.. PlayerSkills.Values.Where(IsCraft)];

    public List<int> GetAllKnownCraftSkillsID() => GetAllKnownCraftSkills().ConvertAll(skill => skill.id);

    public List<int> GetAllCraftSkillsID() => [.. SkillsList.Values.Where(IsCraft).Select(skill => skill.id)];

    /// <summary>
    /// A skill that the player lacks counts as level 0, and so fails a requirement of 1 or more.
    /// </summary>
    public int GetPlayerSkillLevel(int id) => PlayerSkills.GetValueOrDefault(id)?.currentLevel ?? 0;

    /// <summary>
    /// Compares the name exactly, case included, and takes the first match in the server's order.
    /// </summary>
    public int GetPlayerSkillLevel(string name) =>
        PlayerSkills.Values.FirstOrDefault(skill => skill.skillname == name)?.currentLevel ?? 0;

    /// <summary>
    /// Searches the definitions, so the result may be a skill that the player has not learned.
    /// </summary>
    public Skill? GetSkillOfAbility(int abilityID) =>
        SkillsList.Values.FirstOrDefault(skill => skill.abilities.Contains(abilityID));

    /// <summary>Each click stands for a point, however late the server answers, until all points are on their way.</summary>
    public void IncreaseSkill(int skillID)
    {
        // Talents and ordinary skills draw on separate points, so their waits are counted apart. A
        // skill that is not found counts as ordinary.
        bool isTalent = GetSkillByID(skillID) is { talent: true };
        int underWay = NetworkAPI.CountWaiting(Increase, isTalent);
        // With 3 points and 2 requests waiting a click still goes out; with 3 waiting it is
        // dropped. With none waiting it goes out even at 0 points, and the answer is left to the
        // server.
        if (underWay > 0 && underWay >= (isTalent ? CurrentTalentPoints : CurrentSkillPoints))
            return;
        NetworkAPI.BeginWait(Increase, isTalent);
        NetworkAPI.SendCommand($"{Increase} {skillID}");
    }

    public void DecreaseSkill(int skillID) => NetworkAPI.SendCommandOnce($"{Decrease} {skillID}");

    public void PurchaseSkillPoint() => NetworkAPI.SendForPlayerOnce(PurchasePoint);

    /// <summary>No request exists for this, so the points stay spent.</summary>
    public void ResetSkills(bool talents)
    {
    }

    public void ClientReady()
    {
        ZuvanLogger.LogDebugMessage("Skill ClientReady");
        this.ListenForDefinitions("Skill", HandleSkillsPrefabData);
        this.ListenForDefinitions("SkillIcon", HandleSkillIcon);
    }

    protected override void OnStart()
    {
        // An instance that fails to claim the singleton subscribes to nothing, so messages are not
        // handled twice.
        if (!Singleton<Skills>.Claim(this))
            return;
        this.ListenToServer("skills", HandleSkillUpdate);
        this.ListenToServer("SkillsPrefabData", HandleSkillsPrefabData);
        this.ListenToServer("SkillIcon", HandleSkillIcon);
        // This refills SkillsList but does not set skilldataloaded, so held skill updates stay
        // held.
        this.Listen(ClientEvents.LoadPrefab, TakeSkillsFromCache);
    }

    static bool IsCraft(Skill skill) => skill.type == CraftingType;
}
