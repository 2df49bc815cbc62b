/*
 * Keeps what a player has learned in a saved Lessons object, and derives skill levels and free
 * points from it whenever they are needed. LevelIn adds up points spent, practice, bestowed levels
 * and a starting level, and PointsLeft takes the points spent from those earned. Spend and Bestow
 * alter the record first, then have Progression work the stats out again, and send the client its
 * new skill list last. Progression in turn reads LevelIn, and calls SendSkills when the level
 * changes.
 */
namespace Vorlesk.StandIn;

/// <summary>The abilities that a player knows, and the points spent on skills and talents.</summary>
public sealed class Training : CombatFeature
{
    const int TalentPointsPerLevel = 3, HighestSkillLevel = 50;

    /// <summary>In experience.</summary>
    const int SkillPointCost = 100;

    /// <summary>The experience in a crafting skill that makes one of its levels.</summary>
    const int PracticePerLevel = 20;

    /// <summary>The player knows it, or holds a weapon that grants it.</summary>
    public bool MayUse(Player player, int ability) => Known(player).Contains(ability)
        || (World.Feature<Equipment>().Weapon(player) is { } weapon
            && World.Feature<WeaponProfileTable>().Find(weapon.WeaponProfile) is { } profile
            && profile.Actions.Any(action => action.Ability == ability));

    /// <summary>Talents start at 0, and the other skills at 1.</summary>
    public static int LevelIn(Player player, int skill) =>
        player.Saved<Lessons>().Raised.GetValueOrDefault(skill) + PracticeIn(player, skill) / PracticePerLevel
        + player.Saved<Lessons>().Bestowed.GetValueOrDefault(skill)
        + (skill == CombatClass.Of(player).Skill || IsCraft(skill) ? 1 : 0);

    /// <summary>Gives experience in a crafting skill, up to its highest level. Other skills gain nothing by use.</summary>
    public void Practise(Player player, int skill, int experience)
    {
        if (!IsCraft(skill))
            return;
        // The room left, in experience. At level 49 this is 20, so a gain of 100 is cut to 20 and
        // reaches level 50; at level 50 it is 0.
        int most = Math.Max(HighestSkillLevel - LevelIn(player, skill), 0) * PracticePerLevel;
        player.Saved<Lessons>().Practice[skill] = PracticeIn(player, skill) + Math.Min(experience, most);
        SendSkills(player);
    }

    /// <summary>Adds an ability to those of the player's class.</summary>
    public void Teach(Player player, int ability)
    {
        player.Saved<Lessons>().Abilities.Add(AbilityRows[ability].Id);
        player.Set("abilities", AbilityList(player));
    }

    /// <summary>Raises a skill without using up the player's own points.</summary>
    public void Bestow(Player player, SkillRow skill, int levels)
    {
        Lessons lessons = player.Saved<Lessons>();
        // Held at 0 or more because points and bestowed levels together can pass the highest
        // level, and Clamp throws if its upper bound is below its lower. At level 48, a request
        // for 5 gives 2.
        int levelsLeft = Math.Max(0, HighestSkillLevel - LevelIn(player, skill.Id));
        int gained = Math.Clamp(levels, 0, levelsLeft);
        lessons.Bestowed[skill.Id] = lessons.Bestowed.GetValueOrDefault(skill.Id) + gained;
        Progression.Refresh(player);
        SendSkills(player);
    }

    public void SendSkills(Player player) => player.Send("skills", new Props
    {
        ["skillPoints"] = PointsLeft(player, talents: false),
        ["totalSkillPoints"] = PointsEarned(player, talents: false),
        ["talentPoints"] = PointsLeft(player, talents: true),
        ["totalTalentPoints"] = PointsEarned(player, talents: true),
        ["skillPointCost"] = SkillPointCost,
    }.SetList("numSkills", SkillsOf(player), (props, i, skill) =>
    {
        int level = LevelIn(player, skill.Id);
        props[$"skill{i}ID"] = skill.Id;
        props[$"skill{i}Current"] = level;
        props[$"skill{i}Level"] = level;
        props[$"skill{i}Max"] = HighestSkillLevel;
        // Progress within the current level: 47 experience is two whole levels of 20, and shows as
        // 7.
        props[$"skill{i}Xp"] = PracticeIn(player, skill.Id) % PracticePerLevel;
        props[$"skill{i}XpMax"] = IsCraft(skill.Id) ? PracticePerLevel : 0;
    }));

    protected internal override void SetUp()
    {
        OnCommand("/skillIncrease", (player, command) => Spend(player, command, 1));
        OnCommand("/skillDecrease", (player, command) => Spend(player, command, -1));
        OnExtension("combat.PURCHASE_SKILL_POINT", (player, _) => BuyPoint(player));
    }

    protected internal override void OnJoining(Player player)
    {
        player.Properties["abilities"] = AbilityList(player);
        player.Properties["combat.autoability"] = CombatClass.Of(player).Abilities[0];
    }

    protected internal override void OnEntered(Player player) => SendSkills(player);

    static bool IsCraft(int skill) => skill is SkillIds.Mining or SkillIds.Smithing or SkillIds.Herblore;

    static int PracticeIn(Player player, int skill) => player.Saved<Lessons>().Practice.GetValueOrDefault(skill);

    /// <summary>
    /// Union drops duplicates and keeps the class's abilities first, in their own order.
    /// </summary>
    static IEnumerable<int> Known(Player player) => CombatClass.Of(player).Abilities.Union(player.Saved<Lessons>().Abilities);

    static List<object?> AbilityList(Player player) => [.. Known(player).Cast<object>()];

    /// <summary>
    /// At level 5 with two points bought, a player has earned 15 talent points and 4 + 2 = 6 skill
    /// points.
    /// </summary>
    static int PointsEarned(Player player, bool talents) => talents
        ? TalentPointsPerLevel * player.Stat(Stats.Level)
        : player.Stat(Stats.Level) - 1 + player.Saved<Lessons>().PointsBought;

    /// <summary>
    /// Talents are listed even at level 0. The skill of another class stays out until it has a
    /// level, for instance a bestowed one.
    /// </summary>
    List<SkillRow> SkillsOf(Player player) =>
        [.. World.Feature<SkillTable>().Rows.Where(skill => skill.IsTalent || LevelIn(player, skill.Id) > 0)];

    /// <summary>
    /// Reckoned from Raised alone, so bestowed levels and practice use up no points, and lowering a
    /// skill frees its point without further bookkeeping.
    /// </summary>
    int PointsLeft(Player player, bool talents) => PointsEarned(player, talents) - SkillsOf(player)
        .Where(skill => skill.IsTalent == talents).Sum(skill => player.Saved<Lessons>().Raised.GetValueOrDefault(skill.Id));

    void Spend(Player player, Command command, int points)
    {
        if (SkillsOf(player).Find(skill => skill.Id == command.FirstNumber) is not { } skill)
            return;
        Dictionary<int, int> raised = player.Saved<Lessons>().Raised;
        int after = raised.GetValueOrDefault(skill.Id) + points;
        // The limit is on points spent, not on the level: at most 49, which with the starting
        // level of a class skill makes 50. A decrease passes the second test even with no points
        // left, since -1 is not more than 0.
        if (after is < 0 or >= HighestSkillLevel || points > PointsLeft(player, skill.IsTalent))
        {
            player.Decline("You have no points for that");
            return;
        }

        raised[skill.Id] = after;
        Progression.Refresh(player);
        SendSkills(player);
    }

    void BuyPoint(Player player)
    {
        if (!Progression.TrySpend(player, SkillPointCost))
        {
            player.Decline("You do not have enough experience");
            return;
        }

        // Counted only once TrySpend has taken the experience. An unspent point changes no stat,
        // so only the skill list is sent again.
        player.Saved<Lessons>().PointsBought++;
        SendSkills(player);
    }

    sealed class Lessons
    {
        public HashSet<int> Abilities { get; init; } = [];

        /// <summary>The points spent on each skill.</summary>
        public Dictionary<int, int> Raised { get; init; } = [];

        /// <summary>The experience in each crafting skill.</summary>
        public Dictionary<int, int> Practice { get; init; } = [];

        /// <summary>The levels that an administrator has added.</summary>
        public Dictionary<int, int> Bestowed { get; init; } = [];

        public int PointsBought { get; set; }
    }
}
