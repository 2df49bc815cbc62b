using static Vorlesk.StandIn.ItemIds;

namespace Vorlesk.Journeys;

public sealed class GuildJourney : SocialJourney
{
    const string Window = "Guild window", Resources = "Guild resources";

    /// <summary>
    /// Both names contain markup, so comparing them with PlainText proves that the tag is shown as
    /// text and not obeyed.
    /// </summary>
    static readonly string owls = MarkupCheck.Baited("Owls"), recruit = MarkupCheck.Baited("Recruit");

    static ZuvanGuild Guild => ZuvanGuild.Instance!;

    static UGUIGuildPanel Panel => Scenes.Find<UGUIGuildPanel>()!;

    static GuildRanksWindow RankEditor => Panel.rankPopup;

    /// <summary>
    /// One string per row in panel order, its visible texts joined by spaces: name, rank, level,
    /// status, as in "Maren Guild Master 1 Online".
    /// </summary>
    List<string> Roster => Panel.cells.ConvertAll(row => Player.TextOf(row));

    /// <summary>
    /// Joins type and data with a space, so a command with empty data ends in one: "promote ".
    /// </summary>
    List<string> Commands =>
        [.. Received.Extensions("guild.guildCommand").Select(sent => $"{sent.String("commandType")} {sent.String("data")}")];

    /// <summary>
    /// The level changes between two halves of a typed name. The field must hold "Ilsevet" whole,
    /// so refreshing the roster may neither clear it nor take its focus.
    /// </summary>
    [Fact]
    public void TheRosterFollowsThePlayersLevelWhileANameIsTyped()
    {
        EnterAmongPlayers();
        Player.Press(Key.LeftAlt, Key.G);
        Found(owls);
        Choose("Invite player");
        Player.Type("Ils");
        // An award of 100 is enough for level 2, which the hero's single roster row must then
        // show.
        StandIn.World.Feature<Progression>().Award(Hero, 100);
        StepUntil(() => Roster.Single().Contains('2'));
        Player.Type("evet");
        Assert.Equal("Ilsevet", Panel.invitePopup.input.Text);
    }

    [Fact]
    public void AGuildIsFoundedRunAndDisbanded()
    {
        EnterAmongPlayers();
        Player.Press(Key.LeftAlt, Key.G);
        Screenshot("founding");
        Assert.False(Panel.createPopup.confirmButton.Interactable);
        // The first click shuts the prompt that Alt+G opened, and the client must no longer count
        // a window as open. The second click brings it back for the answer below.
        Choose("Guild button");
        Assert.Equal((false, false), (Player.Sees("Found a guild"), ZuvanSettings.Required.isWindowOpened()));
        Choose("Guild button");
        Answer("wardens of the gate");
        Player.WaitFor("A guild of that name exists already.");
        // A refused founding has to leave nothing open, because Found starts again with Alt+G.
        Assert.False(ZuvanSettings.Required.isWindowOpened());

        Found(owls);
        Invite("Ilsevet");
        // With a player targeted, the invitation goes out without asking for a name, so the next
        // click can go straight to Edit.
        ClientAPI.SetTarget(Person("Morwick").Oid);
        Choose("Invite player", $"{Window} > Edit");
        Screenshot("motd");
        Answer("Meet at the <color=red>well");
        Assert.Equal(owls, Panel.titleBar!.titleText!.PlainText);
        Assert.Equal("Meet at the <color=red>well", Panel.guildMotd.PlainText);
        // Founder, Ilsevet and Morwick make 3 of 4 places. The limit grows with the guild's level:
        // it is 6 at level 2.
        Assert.Equal("3/4", Player.TextOf("Member count"));

        // Morwick goes from Member to Officer and back, so the second demotion finds him at the
        // bottom and is refused. Ilsevet stays Officer.
        Manage("Ilsevet", "Promote");
        Manage("Morwick", "Promote");
        Manage("Morwick", "Demote");
        Manage("Morwick", "Demote");
        Player.WaitFor("That member has the lowest rank already.");
        Assert.Equal(["Maren Guild Master 1 Online", "Ilsevet Officer 8 Online", "Morwick Member 11 Online"], Roster);

        // Yes acts on the member whom the question named, not on the one clicked since.
        Manage("Morwick", "Kick");
        Player.WaitFor("Are you sure you want kick Morwick from Guild ?");
        Player.Click($"{Window} > Ilsevet");
        Screenshot("roster");
        AnswerYes();
        Assert.Equal(["Maren", "Ilsevet"], Guild.Members.Select(member => member.name));

        Assert.Equal((owls, ""), (GuildOnPlate("Ilsevet"), GuildOnPlate("Morwick")));
        Choose("Disband");
        AnswerYes();
        // Disbanding clears the name from the former member's properties but must not touch
        // Brannoch, who belongs to another guild.
        Assert.Equal(("", MakeBelievers.GuildName), (GuildOnPlate("Ilsevet"), GuildOnPlate("Brannoch")));
        Assert.Equal(("", false), (Guild.GuildName, ZuvanSettings.Required.isWindowOpened()));
    }

    /// <summary>
    /// Maren is tried in two positions: as lowest member of a guild that exists already, and as a
    /// founder who has handed the mastership to Tashka.
    /// </summary>
    [Fact]
    public void OnlyTheMasterHasTheMastersControls()
    {
        EnterAmongPlayers();
        Send("/lfguild");
        AnswerYes();
        Choose("Guild button", "Ranks button");
        Assert.Equal(["Brannoch Guild Master 8 Online", "Osric Officer 6 Offline", "Maren Member 1 Online"], Roster);
        Control[] locked =
        [
            Panel.disbandButton, Panel.editMOTDButton, .. RankEditor.rankPermissionsPanel.GetAllInChildren<Toggle>(true),
            .. RankEditor.guildRanks.Take(3).SelectMany(row => new Control[] { row.input, row.deleteButton }),
        ];
        Assert.DoesNotContain(locked, control => control.Interactable);
        Choose("Leave");
        AnswerYes();

        Found("Owls");
        Invite("Tashka");
        Choose($"{Window} > Tashka");

        // Only the first asks for nothing, whenever the news of it comes.
        StepUntil(() =>
        {
            // Called directly and repeatedly, since the step at which the client learns of the new
            // rank varies. Once Tashka is known to be an Officer, the next call raises the
            // question instead of sending.
            Panel.PromoteMemberClicked();
            return Question.showing;
        });
        // Calls made before the news arrived must not have sent a second promotion: exactly one
        // command equals "promote " with its trailing space.
        Assert.Single(Commands, "promote ");
        Player.WaitFor("Are you sure you want promote Tashka to Guild Master?");
        AnswerYes();
        // A guild has one master here, so raising Tashka lowers Maren to Officer. She loses
        // Disband and gains Leave.
        Assert.Equal(["Maren Officer 1 Online", "Tashka Guild Master 5 Online"], Roster);
        Assert.Equal((false, true), (Panel.disbandButton.Interactable, Panel.leaveButton.Interactable));
    }

    [Fact]
    public void RanksAreEditedAndSurviveARestart()
    {
        PacketLoss = 0;
        EnterAmongPlayers();
        UseSmallestScreen();
        Found("Owls");
        Player.DoubleClick("Ranks button");
        Screenshot("about-ranks");
        Player.Choose(RankEditor.settingsDropdown, "Rank names");
        // The three ranks present take indexes 0 to 2, so the new ones land at 3 and 4. Index 3 is
        // renamed, while 4 keeps the name "NewRank" until it is deleted below.
        Choose("Add rank", "Add rank", RankEditor.guildRanks[3].input);
        Answer(recruit);
        Screenshot("rank-names");

        Player.Choose(RankEditor.settingsDropdown, "Permissions");
        // Counting before the dropdown is used means that the exact list below also proves that
        // choosing a rank sends nothing.
        int sent = Commands.Count;
        Player.Choose(RankEditor.rankModDropdown, "Officer");
        Player.Choose(RankEditor.rankModDropdown, recruit);
        Choose("Edit public notes", "Speak in the chat", "Edit objects", "Use objects");
        // The data reads rank index, permission, new state. Chat was on for the new rank, so its
        // click sends 0, and the other three send 1.
        Assert.Equal(
            ["editRank 3;editpublic;1", "editRank 3;chat;0", "editRank 3;claimEdit;1", "editRank 3;claimAction;1"],
            Commands[sent..]);
        Assert.Equal(recruit, RankEditor.rankModDropdown.Caption!.PlainText);
        Assert.Equal((false, true), (RankEditor.guildChatListen.Value, RankEditor.claimAdd.Value));
        Screenshot("permissions");

        // Any update puts back a switch that the server has not taken.
        RankEditor.promote.SetSilently(true);
        Push("guildMotd", new() { ["motd"] = "", ["omotd"] = "" });
        Assert.False(RankEditor.promote.Value);

        // The rank is selected before it is deleted, so that the dropdown loses its current choice
        // and has to fall back to the first rank.
        Player.Choose(RankEditor.rankModDropdown, "NewRank");
        Player.Choose(RankEditor.settingsDropdown, "Rank names");
        Choose(RankEditor.guildRanks[4].deleteButton);
        Assert.Equal("Guild Master", RankEditor.rankModDropdown.Text);

        Restart();
        EnterAmongPlayers();
        Assert.Equal(["Guild Master", "Officer", "Member", recruit], Guild.Ranks.Select(rank => rank.rankName));
        // Sorting makes the check independent of the order in which permissions are stored. Chat
        // is absent because it was switched off.
        Assert.Equal("editPublic claimEdit claimAction", string.Join(' ', Guild.Ranks[3].permissions.Order()));
    }

    [Fact]
    public void APromptBringsItsWindowBackOnScreen()
    {
        EnterAmongPlayers();
        Found("Owls");
        float editHeight = Player.PointAt($"{Window} > Edit").Y;
        // Moves the window by the difference that puts Edit at height 30: from 400, say, the drag
        // is -370. The prompt's Cancel can then be clicked only if the window comes back.
        Player.DragBy(Panel.titleBar!.titleText, new(0, 30 - editHeight));
        Choose($"{Window} > Edit", "Message of the day prompt > Cancel");
        Assert.False(Panel.editMOTD.Owner.Active);
    }

    [Fact]
    public void ItemsAreHandedInUntilTheGuildLevelsUp()
    {
        EnterAmongPlayers();
        UseSmallestScreen();
        Found("Owls");
        Player.Press(Key.B);
        AwaitAnswer();
        Panel.Show();
        Choose("Resources button");
        Assert.False(Scenes.Find<UGUIBank>()!.showing);

        Offer(Ruby);
        Player.WaitFor("Wrong Item");
        Offer(HealingDraught);
        // Five clicks on Plus stop at 3, so the count is capped. Those 3 meet the need, and the
        // next draught offered is refused.
        Choose([.. Enumerable.Repeat<Target>("Count dialog > Plus", 5)]);
        Assert.Equal("3", Panel.resourcesWindow.TMPCountText.Text);
        Screenshot("count");
        Choose("Hand in");
        Offer(HealingDraught);
        Player.WaitFor("Healing Draught is no longer required");
        Assert.False(Panel.resourcesWindow.levelUpButton.Interactable);

        Offer(IronOre);
        Player.Fill("Count dialog > Count[1]", "500");
        Choose("Hand in");
        // The client sends the typed 500 as it stands. That 2 iron ore remain shows that the
        // amount taken is settled on the server.
        Assert.Equal(500, Received.Extensions("guild.addResource")[^1].Int("itCount"));
        Assert.Equal([2, 10, 2], new[] { Ruby, HealingDraught, IronOre }.Select(Items.GetCountOfItem));
        Assert.Equal(Panel.levelProgressSlider.Max, Panel.levelProgressSlider.Value);
        Screenshot("resources");

        // With 11 handed in for a need of 10, the requirement must count as met, or Level up could
        // not be clicked.
        Push("guildResource", new() { ["level"] = 1, ["req"] = $"{IronOre}|10", ["resource"] = $"{IronOre}|11" });
        Choose($"{Resources} > Level up");
        Assert.Equal(("2", "1/6"), (Panel.TMPLevel.Text, Player.TextOf("Member count")));

        Player.Press(Key.B);
        AwaitAnswer();
        Assert.False(Player.Sees(Resources));
    }

    /// <summary>
    /// An update must change its row in place. Rebuilding the list would replace the row objects
    /// and could lose the scroll position.
    /// </summary>
    [Fact]
    public void ALongRosterKeepsItsRowsAndItsPlaceOnAnUpdate()
    {
        Enter();
        Found("Owls");
        for (int i = 1; i <= 30; i++)
            Hero.Send("guildMemberUpdate", Member(i, "Add"));
        AwaitAnswer();
        var list = Player.Find<ScrollView>($"{Window} > List");
        Player.Scroll(list, -3);
        float position = list.Position;
        List<UGUIGuildMemberEntry> rows = [.. Panel.cells];

        // Member 5 is at index 5 because the founder holds index 0. Rank 9 does not exist, so the
        // row has no rank text: name, level 5, Away.
        Push("guildMemberUpdate", Member(5, "Update").SetAll([new("memberStatus", 3), new("memberRank", 9)]));
        Assert.Equal(rows, Panel.cells);
        Assert.Equal(("<b>M5 5 Away", position), (Roster[5], list.Position));

        static Props Member(int number, string action) => new()
        {
            ["action"] = action,
            ["memberOid"] = OID.fromLong(number),
            ["memberName"] = $"<b>M{number}",
            ["memberRank"] = 2,
            ["memberLevel"] = number,
            ["memberZone"] = "",
            ["memberNote"] = "",
            ["memberStatus"] = 1,
        };
    }

    /// <summary>
    /// Reads what other players see, from the person's node in the scene. A missing property counts
    /// as no guild.
    /// </summary>
    string GuildOnPlate(string name) => AwaitNode(Person(name)).Properties.String("guildName", "");

    /// <summary>
    /// Needs a hero without a guild, since Alt+G then asks for a name. Returns once the guild
    /// window is visible.
    /// </summary>
    void Found(string name)
    {
        Player.Press(Key.LeftAlt, Key.G);
        Answer(name);
        Player.WaitFor(Window);
    }

    void Invite(string name)
    {
        Choose("Invite player");
        Answer(name);
    }

    void Manage(string member, string entry) => Choose($"{Window} > {member}", $"Member menu > {entry}");

    /// <summary>
    /// Right-clicks the first bag slot that holds the template, skipping empty ones. First throws
    /// if the bags hold none.
    /// </summary>
    void Offer(int template) => Player.RightClick(
        UGUIInventory.Instance!.slots.Select(slot => slot.UguiActivatable).First(icon => icon?.Item?.templateId == template)!);
}
