/*
 * Tests that typed chat lines become requests and that group and guild state follows the server's
 * messages. The constructor puts the standard commands, one group and one guild manager on a
 * single object and then enters the world. From there a test feeds in a command line or a received
 * message and reads what was sent, logged or stored. Broken messages are handed straight to the
 * handlers, so that the exception can be caught and the old state checked afterwards.
 */
namespace Zuvan.Tests;

public sealed class SocialManagersTests : ClientTest
{
    readonly ZuvanGroup group;
    readonly ZuvanGuild guild;

    public SocialManagersTests()
    {
        SceneObject managers = SceneObject.Create("Managers").With<StandardCommands>();
        // The group test loads another scene and then reads the same manager, so this object has
        // to outlive a scene change.
        managers.KeepAcrossScenes();
        group = managers.Add<ZuvanGroup>();
        guild = managers.Add<ZuvanGuild>();
        Step();
        EnterWorld();
    }

    /// <summary>
    /// Only the first blank ends the command word, so "/p  two blanks" sends a message that still
    /// starts with a blank. A null value prints as nothing, so "targetOid=" stands for null as well
    /// as for empty text.
    /// </summary>
    [Theory]
    [InlineData("/wave", "zv.PLAY_COORD_EFFECT", "coordEffect=PlayWaveAnimation hasTarget=False")]
    [InlineData("/arena", "arena.joinQueue", "arenaType=1")]
    [InlineData("/purchaseSkillPoint", "combat.PURCHASE_SKILL_POINT", "")]
    [InlineData("/claim 12", "voxel.CREATE_CLAIM", "loc=<0, 0, 0> size=12")]
    [InlineData("/p  two blanks", "zv.GROUP_CHAT", "message= two blanks")]
    [InlineData("/gdisband now", "guild.guildCommand", "commandType=disband targetOid= data=now")]
    public void CommandsBecomeRequests(string line, string subtype, string properties)
    {
        ZuvanCommand.HandleCommand(line);
        Assert.Equal(properties, Listed(Assert.Single(Sent(subtype)).Properties));
    }

    [Fact]
    public void UnknownWordsGoToTheServerAndFailuresNowhere()
    {
        // The word is already taken, so a second registration throws. Matching respects case:
        // "/Say hi" below counts as unknown and goes to the server whole.
        Assert.Throws<ArgumentException>(() => ZuvanCommand.RegisterCommandHandler("say", _ => { }));
        Array.ForEach(["", "/", "/claim abc", "/ginvite", "/say", "hello"], ZuvanCommand.HandleCommand);
        SpawnMob(9);
        ClientAPI.SetTarget(9);
        ZuvanCommand.HandleCommand("/Say hi");

        // An unknown command is addressed to the current target, here 9, and to the player while
        // nothing is targeted.
        Assert.Equal([(PlayerOid, "/"), (9, "/Say hi")], Sent<CommandMessage>().Select(sent => (sent.ObjectId, sent.Command)));
        Assert.Equal(["", "hello"], Sent<CommMessage>().Select(said => said.Message));
        Assert.Empty(Sent("voxel.CREATE_CLAIM").Concat(Sent("guild.guildCommand")));
        Assert.Contains("Failed to run command handler claim for command line: /claim abc", Logged.Warnings);
    }

    [Theory]
    [InlineData(4, 0)]
    [InlineData(5, 2)]
    public void OnlyAnAdminListsProperties(int level, int lines)
    {
        List<string> written = Heard("CHAT_MSG_SYSTEM");
        Receive(Properties(PlayerOid, new() { ["adminLevel"] = level, ["health"] = 3 }));
        // A health_t entry also contains "hea" and would add a line to the listing.
        Player.Properties.Remove("health_t");
        ZuvanCommand.HandleCommand("/prop hea");
        Receive();
        // The slice keeps none of the expected lines for level 4 and both for level 5, the lowest
        // level shown to be enough.
        Assert.Equal(new[] { "Properties for: Object 7 (7) matching: hea", "health: 3" }[..lines], written);
    }

    [Fact]
    public void TheGroupFollowsWholeAndPartialUpdatesButNoBrokenOne()
    {
        static Props Member(long oid) => new()
        {
            ["memberOid"] = OID.fromLong(oid),
            ["status"] = 1,
            ["name"] = "Ann",
            ["level"] = 3,
            ["statCount"] = 2,
            ["stat0"] = "health",
            ["stat0Value"] = 5,
            ["stat1"] = "effects",
            ["stat1Value"] = 1,
        };

        var update = new Props { ["a"] = Member(PlayerOid), ["b"] = Member(9), ["groupLeaderOid"] = OID.fromLong(9) };
        update["roll"] = 2;
        Receive(Extension("zv.GROUP_UPDATE", update));
        // Two members were sent, but the player is left out of the list. Of the other's two stats
        // only health is stored, with the level beside it; effects is dropped.
        Assert.Equal("health=5 level=3", Listed(Assert.Single(group.members).properties));

        // With statCount 1 only stat0 is read. Health falls to 4 and gains a health_t entry with
        // the current clock value, while the level stays.
        Receive(Extension("zv.GROUP_PROPERTY_UPDATE", new(Member(9)) { ["statCount"] = 1, ["stat0Value"] = 4, ["status"] = 0 }));
        // This update has a member but no leader or roll. It must throw before the list is
        // touched, or member 9 would be missing from the next assertion.
        Assert.Throws<PropertyException>(() => group.HandleGroupUpdate(new() { ["b"] = Member(10) }));
        Assert.Equal($"health=4 level=3 health_t={Clock.Now}", Listed(group.members[0].properties));
        Assert.Equal(0, group.members[0].status);

        List<string> dice = Heard("GROUP_DICE");
        Receive(Extension("zv.GROUP_DICE", new() { ["itemId"] = 11, ["time"] = 20, ["mob"] = OID.fromLong(30) }));
        group.Pass();
        group.SetLootGroup(false, false, false, false, false, 5);
        Assert.Equal(["20|11"], dice);
        // Pass takes its target from the dice message received before it: mob 30 is 1e in
        // hexadecimal, padded to sixteen digits.
        Assert.Equal("roll=0 loottarget=000000000000001e", Listed(Sent("inventory.LOOT_ROLL")[0].Properties));
        Assert.Equal("roll=2 dice=1 grade=5", Listed(Sent("zv.GROUP_SETTINGS")[0].Properties));

        Scenes.Load("CharacterSelection");
        // Leaving for character selection empties the members and the leader, but the roll setting
        // of 2 survives.
        Assert.Equal((0, null, 2), (group.members.Count, group.leaderOid, group.GetRoll));
    }

    [Fact]
    public void TheGuildFollowsItsMessagesButNoBrokenOne()
    {
        // One record serves both messages: sendGuildData ends each key with the member's index, as
        // in memberOid0, and guildMemberUpdate uses the bare key.
        static Props Member(string suffix, long oid, string name) => new()
        {
            [$"memberOid{suffix}"] = OID.fromLong(oid),
            [$"memberName{suffix}"] = name,
            [$"memberRank{suffix}"] = 0,
            [$"memberLevel{suffix}"] = 2,
            [$"memberZone{suffix}"] = "",
            [$"memberNote{suffix}"] = "",
            [$"memberStatus{suffix}"] = 1,
        };

        var data = new Props(Member("0", 9, "Ann"))
        {
            ["guildName"] = "Owls",
            ["motd"] = "Hoot",
            ["omotd"] = "",
            ["level"] = 3,
            ["numMembers"] = 1,
            ["resource"] = "12|3|7",
            ["req"] = "",
            ["numRanks"] = 1,
            ["rankLevel0"] = 0,
            ["rankName0"] = "Master",
            ["rankNumPermissions0"] = 1,
            ["rankNum0Permission0"] = "whGet",
        };
        Receive(Extension("sendGuildData", data));
        // The three bad values are a permission name that is not accepted, a permission given as a
        // number, and item 1 required twice. Each message also renames the guild to "Bats", so a
        // half-applied one would show in GuildName.
        foreach (var (key, value) in new[] { ("rankNum0Permission0", "Chat"), ("rankNum0Permission0", "1"), ("req", "1|2|1|3") })
            Assert.ThrowsAny<Exception>(() => guild.HandleGuildData(new(data) { ["guildName"] = "Bats", [key] = value }));
        Assert.Equal(("Owls", "3", 0), (guild.GuildName, guild.Level, guild.RequiredItems.Count));
        Assert.Equal(new(12, 3), Assert.Single(guild.Items));
        Assert.Equal([ZuvanGuildRankPermission.whGet], guild.Ranks[0].permissions);

        (string, int, string)[] changes = [("Add", 10, "Bob"), ("Update", 10, "Rob"), ("Remove", 9, ""), ("Remove", 99, "")];
        // Bob joins as 10 and is renamed Rob, then 9 leaves. Removing 99, who is no member,
        // changes nothing, so Rob alone remains.
        foreach (var (action, oid, name) in changes)
            Receive(Extension("guildMemberUpdate", new(Member("", oid, name)) { ["action"] = action }));
        Assert.Equal("Rob", Assert.Single(guild.Members).name);

        // A null name means having no guild: name and members are cleared, yet the message of the
        // day stays.
        Receive(Extension("sendGuildData", new() { ["guildName"] = null }));
        Assert.Equal(("", 0, "Hoot"), (guild.GuildName, guild.Members.Count, guild.Motd));
    }

    /// <summary>
    /// Half of 255 is 127.5 and gives 7F; 0.999 gives 254.7 and so FE. Values below 0 or above 1
    /// become 00 and FF.
    /// </summary>
    [Fact]
    public void ColoursAreClampedAndRoundedDown() => Assert.Equal(
        ["#FF7F00", "#00FFFE"], new Color[] { new(1, 0.5f, 0), new(-0.2f, 1.7f, 0.999f) }.Select(ColorTypeConverter.ToRGBHex));

    /// <summary>
    /// Keeps the order in which the properties are enumerated, so the expected strings fix that
    /// order too. The subtype is left out because callers already select by it.
    /// </summary>
    static string Listed(Props props) => string.Join(
        ' ', props.Where(entry => entry.Key != ExtensionMessage.SubtypeKey).Select(entry => $"{entry.Key}={entry.Value}"));
}
