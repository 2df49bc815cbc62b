/*
 * Feeds server messages to the client and checks the outcome: client events, commands, visible
 * characters and stored skills. A test puts its definitions into Cache and starts listening with
 * Heard, then passes messages through Receive and compares. Happened builds the combat messages;
 * the managers that answer them are set up by the CombatTest constructor, which runs before the
 * test body.
 */
namespace Zuvan.Tests;

public sealed class CombatEventTests : CombatTest
{
    const string Caster = "0000000000000007";

    /// <summary>
    /// The expected text lists kind, caster, target, value1, value2, ability, effect, value3 and
    /// value4; the empty field is the null target. A miss has the word Missed in place of its
    /// amount. Cast times arrive in milliseconds and leave in seconds, so 1500 becomes 1.5, while 0
    /// raises nothing.
    /// </summary>
    [Theory]
    [InlineData("CombatHeal", 12, "COMBAT_EVENT", $"CombatHeal|{Caster}||12|2|5|6|health|fire")]
    [InlineData("CombatMissed", 0, "COMBAT_EVENT", $"CombatMissed|{Caster}||Missed|2|5|6|health|fire")]
    [InlineData("CombatDodged", 1, "COMBAT_EVENT", null)]
    [InlineData("CastingStarted", 1500, "CASTING_STARTED", $"1.5|{Caster}|5")]
    [InlineData("CastingStarted", 0, "CASTING_STARTED", null)]
    [InlineData("CastingCancelled", 0, "CASTING_CANCELLED", $"5|{Caster}")]
    public void CombatEventsBecomeClientEvents(string kind, int amount, string clientEvent, string? expected)
    {
        List<string> heard = Heard(clientEvent);

        Receive(Happened(kind, PlayerOid, amount));

        // SingleOrDefault gives null when nothing was heard and throws when the event was raised
        // twice.
        Assert.Equal(expected, heard.SingleOrDefault());
    }

    [Fact]
    public void AnAbilityIsNotAskedForAgainBeforeTheServerHasToldOfIt()
    {
        AbilityCommand.Send(PlayerOid, abilityId: 5);
        // Select is lazy, so the comparison itself receives a message, asks for ability 5 again
        // and counts. The start of the cast, another caster's damage and damage from ability 55
        // leave the count at 1; the player's damage with ability 5 raises it to 2, and the error
        // to 3.
        Assert.Equal([1, 1, 1, 2, 3], new[]
        {
            Happened("CastingStarted", PlayerOid, 1500),
            Happened("CombatDamage", caster: 20, 5),
            Happened("CombatDamage", PlayerOid, 5, ability: 55),
            Happened("CombatDamage", PlayerOid, 5),
            Extension("ability_error", new() { ["ErrorText"] = 2 }),
        }.Select(news =>
        {
            Receive(news);
            AbilityCommand.Send(PlayerOid, abilityId: 5);
            return Commands.Count;
        }));
    }

    [Theory]
    [InlineData("", false, "5")]
    [InlineData("Fire", false, "Fire")]
    [InlineData("Fire", true, "Fire", "GLOBAL")]
    public void ACooldownThatAnAbilityStartsIsTheServersAnswerToIt(string own, bool global, params string[] answers)
    {
        Cache.SaveAbility(new() { id = 5, cooldownType = own, globalcd = global });
        Manager.AbilitiesPrefabHandler(Complete);
        Receive(Properties(PlayerOid, new() { ["abilities"] = new List<object?> { 5 } }));
        AbilityCommand.Send(PlayerOid, abilityId: 5);
        // A name is an answer if the command goes out again after its cooldown has arrived. That
        // command then waits in turn, so the next name also meets an open request. Without a
        // cooldown type the ability answers to its id, 5.
        Assert.Equal(answers, new[] { "5", "55", "Ice", "Fire", "GLOBAL" }.Where(name =>
        {
            int sent = Commands.Count;
            StartCooldown(name, 500);
            AbilityCommand.Send(PlayerOid, abilityId: 5);
            return Commands.Count > sent;
        }));
    }

    /// <summary>
    /// The val of 2 is the id of Mining. The article depends on a lower-case vowel, hence "an axe"
    /// but "a Axe". An unknown general code still raises an event, with empty text, whereas null
    /// stands for no event.
    /// </summary>
    [Theory]
    [InlineData("error_event", "EquipMissing", "axe", "ERROR_MESSAGE", "Requires an axe equipped")]
    [InlineData("error_event", "EquipMissing", "Axe", "ERROR_MESSAGE", "Requires a Axe equipped")]
    [InlineData("error_event", "SkillLevelTooLow", "0", "ERROR_MESSAGE", "Requires Skill: Mining")]
    [InlineData("error_event", "SkillLevelTooLow", "25", "ERROR_MESSAGE", "Requires level 25 Mining")]
    [InlineData("requirement_failed_event", "RequirementResultSkillTooLow", "Mining", "ERROR_MESSAGE",
        "You already maxed that skill!")]
    [InlineData("requirement_failed_event", "Anything", "", "ERROR_MESSAGE", "Anything")]
    [InlineData("general_event", "DuelStart", "", "TimerStart", "120")]
    [InlineData("general_event", "DuelVictory", "Object 7,Bo", "ANNOUNCEMENT", "Victory!")]
    [InlineData("general_event", "DuelVictory", "Al,Bo", "ANNOUNCEMENT", null)]
    [InlineData("general_event", "GuildMemberLeft", "<link=a>", "CHAT_MSG_SYSTEM", "<lt>link=a> has left the Guild.|System|")]
    [InlineData("general_event", "Unheard of", "", "ANNOUNCEMENT", "")]
    public void CodesBecomeTexts(string subtype, string code, string data, string clientEvent, string? expected)
    {
        Cache.SaveSkill(new() { id = 2, skillname = "Mining" });
        List<string> heard = Heard(clientEvent);

        Receive(Extension(subtype, new() { ["event"] = code, ["val"] = 2, ["data"] = data }));

        Assert.Equal(expected, heard.SingleOrDefault());
    }

    [Fact]
    public void OnlyOtherSpiritsAreHidden()
    {
        SceneObject other = SpawnMob(20).GameObject!;
        Receive(Properties(20, new() { ["state"] = "spirit" }), Properties(PlayerOid, new() { ["state"] = "spirit" }));
        Assert.Equal((false, true), (other.Active, Player.GameObject!.Active));

        Receive(Properties(20, new() { ["state"] = "" }));
        Assert.True(other.Active);
    }

    [Fact]
    public void ADoubleTapDodgesOnceAndNotDuringTheCooldown()
    {
        Keys.dodgeDoubleTap = true;
        Keys.moveForward.key = Key.W;
        ZuvanSettings.Required.maxTimeBetweenDoubleTap = 1;
        Manager.dodgeAbility = Define(new() { id = 9, cooldownType = "Dodge" }).id;
        Tap(Key.W);
        // This pause is longer than the window of 1 second, so the two taps around it make no
        // dodge.
        StepSeconds(1.1f);
        Tap(Key.W);
        Assert.Empty(Sent("combat.DODGE"));

        Tap(Key.W);
        Tap(Key.W);
        // The cooldown arrives between two pairs of taps, so the second pair adds nothing. It
        // lasts 500 ms and has run out after the half second below.
        StartCooldown("Dodge", 500);
        Tap(Key.W);
        Tap(Key.W);
        Assert.Single(Sent("combat.DODGE"));

        StepSeconds(0.5f);
        Tap(Key.W);
        Tap(Key.W);
        Assert.Equal(2, Sent("combat.DODGE").Count);
    }

    [Fact]
    public void SkillsWaitForTheirDefinitionsAndAreAppliedOnce()
    {
        Skills skills = Skills.Instance!;
        List<string> updates = Heard("SKILL_ICON_UPDATE");
        Receive(Extension("skills", new()
        {
            ["skillPoints"] = 1,
            ["totalSkillPoints"] = 2,
            ["talentPoints"] = 3,
            ["totalTalentPoints"] = 4,
            ["skillPointCost"] = 5,
            ["numSkills"] = 2,
            ["skill0ID"] = 404,
            ["skill1ID"] = 2,
            ["skill1Current"] = 6,
            ["skill1Level"] = 7,
            ["skill1Max"] = 8,
            ["skill1Xp"] = 9,
            ["skill1XpMax"] = 10,
        }));
        Assert.Empty(updates);

        // Both messages say that the definitions are complete, yet one update is expected. Skill
        // 404 is not defined here and must not hold up skill 2.
        Receive(Extension("SkillsPrefabData", new()
        {
            ["num"] = 1,
            ["all"] = true,
            ["i0id"] = 2,
            ["i0name"] = "Mining",
            ["i0mAsp"] = -1,
            ["i0icon"] = "",
            ["i0opose"] = -1,
            ["i0mAspO"] = false,
            ["i0pskill"] = -1,
            ["i0pskilllevreq"] = -1,
            ["i0plylevreq"] = 1,
            ["i0pcost"] = 1,
            ["i0talent"] = false,
            ["i0type"] = 0,
            ["i0abilites"] = ";4;;5;",
            ["i0abilitesLev"] = "1;2",
            ["i0date"] = 1L,
        }), Extension("SkillsPrefabData", Complete));

        Assert.Single(updates);
        Assert.Equal([2], skills.GetAllKnownCraftSkillsID());
        // 7 is skill1Level and 3 is talentPoints. Ability 5 is found despite the empty entries in
        // the list, and the skill returned for it has level 0, not the player's 7.
        Assert.Equal((7, 0, 3),
            (skills.GetPlayerSkillLevel("Mining"), skills.GetSkillOfAbility(5)!.currentLevel, skills.CurrentTalentPoints));
    }

    static ExtensionMessage Happened(string kind, long caster, int amount, int ability = 5) => Extension("combat_event", new()
    {
        ["event"] = kind,
        ["caster"] = OID.fromLong(caster),
        ["target"] = null,
        ["abilityID"] = ability,
        ["effectID"] = 6,
        ["value1"] = amount,
        ["value2"] = 2,
        ["value3"] = "health",
        ["value4"] = "fire",
    });
}
