namespace Vorlesk.Journeys;

public sealed class CompanyJourney : SocialJourney
{
    static ZuvanGroup Group => ZuvanGroup.Instance!;

    static ZuvanGuild Guild => ZuvanGuild.Instance!;

    [Fact]
    public void AGroupIsJoinedTalkedToAndLeft()
    {
        Enter();
        Send("/lfg");
        Player.WaitFor("Brannoch has invited you to join their group");
        Screenshot("invitation");
        Player.Click(Question.yesButton!);
        AwaitAnswer();
        Assert.Equal(("Brannoch", Brannoch.Oid), (Group.members[0].name, Group.leaderOid!.ToLong()));

        Send("/p ready");
        // Has no command, so it goes to the group because "/p" left that channel selected.
        Send("go");
        Player.Click("Group tab");
        Assert.Equal(["[Group] Maren: ready", "[Group] Maren: go"], Shown);
        Send("/leave");
        Assert.Equal((0, null), (Group.members.Count, Group.leaderOid));
    }

    /// <summary>
    /// Ends an invitation in five ways and checks after each that it no longer counts as an open
    /// window. The 31 seconds let it run out.
    /// </summary>
    [Fact]
    public void AnInvitationCountsAsAnOpenWindowOnlyWhileItShows()
    {
        Enter();
        Action[] endings =
        [
            Question.CancelClicked,
            Question.Hide,
            () => Question.Ask("Another question", 1, (_, _) => { }),
            () => Push("zv.GROUP_CANCEL_INVITE_REQUEST", []),
            () => StepSeconds(31),
        ];
        foreach (Action end in endings)
        {
            Invite();
            // Invites a second time while the first invitation stands. One ending must still be
            // enough, so the repeat may not be counted as another window.
            Invite();
            Assert.True(ZuvanSettings.Required.isWindowOpened());
            end();
            AwaitAnswer();
            Assert.False(ZuvanSettings.Required.isWindowOpened());
        }

        // This question refuses to be replaced, so the invitation cannot show and is declined with
        // a line in the chat. A plain question does not count as an open window.
        Question.Ask("A question that stays", 1, (_, _) => { }, traits: QuestionTraits.CannotBeReplaced);
        Invite();
        Assert.False(ZuvanSettings.Required.isWindowOpened());
        Assert.EndsWith("Declined while you were busy: Brannoch has invited you to join their group", Shown[^1]);
        // Five endings and the busy case make six rounds but four replies, so not every ending
        // answers the server.
        Assert.Equal(
            ["decline", "decline", "decline", "decline"],
            Received.Extensions("zv.GROUP_INVITE_RESPONSE").Select(sent => sent.String("response")));

        void Invite()
        {
            StandIn.World.Feature<Groups>().Invite(Hero, Brannoch);
            AwaitAnswer();
        }
    }

    /// <summary>
    /// Each invitation pushes out the one before it: duel, trade, guild, friend, then a plain
    /// question. Every one replaced must be refused on its own channel, or the server would go on
    /// holding the player to it.
    /// </summary>
    [Fact]
    public void AnInvitationWhoseQuestionIsReplacedIsDeclined()
    {
        Enter();
        var trades = StandIn.World.Feature<Trades>();
        var duels = StandIn.World.Feature<Duels>();
        duels.Challenge(Brannoch, Hero);
        Player.WaitFor("Brannoch has challenged you to a Duel");
        Send("/lftrade");
        Player.WaitFor("Brannoch has invited you to trade");
        Assert.False(duels.Involves(Hero));
        StandIn.World.Feature<Guilds>().Invite(Hero, Brannoch);
        Player.WaitFor("Brannoch has invited you to join their Guild");
        Assert.False(trades.Involves(Hero));
        StandIn.World.Feature<Friends>().Invite(Hero, Brannoch);
        Player.WaitFor("Brannoch has invited you to be a friend");
        Question.Ask("Another question", 1, (_, _) => { });
        AwaitAnswer();
        Assert.False(Assert.Single(Received.Extensions("guild.inviteResponse")).Bool("response"));
        Assert.Equal("decline", Assert.Single(Received.Extensions("social.INVITE_RESPONSE")).String("response"));
        Assert.Equal(Brannoch.Oid, Assert.Single(Received.Extensions("zv.TRADE_OFFER_REQ")).Oid("partnerOid").ToLong());
    }

    [Fact]
    public void AGuildIsJoinedAndLeftAndAnotherFounded()
    {
        Enter();
        Send("/lfguild");
        Player.WaitFor("Brannoch has invited you to join their Guild: Wardens of the Gate");
        Player.Click(Question.yesButton!);
        AwaitAnswer();
        Send("/g hail");
        Assert.Equal(("Wardens of the Gate", "[Guild] Maren: hail"), (Guild.GuildName, Shown[^1]));

        // The old guild has to be left first, since the player then founds one. Ilsevet is invited
        // by name and Brannoch through the target menu.
        Send("/gquit");
        Send("/gcreate Night Owls");
        Meet("Ilsevet", "Elf_Female_Hunter", east: -3);
        Send("/ginvite Ilsevet");
        ClientAPI.SetTarget(Brannoch.Oid);
        AwaitAnswer();
        foreach (string entry in new[] { "Invite to guild", "Invite to group" })
        {
            // Choosing an entry closes the menu, so it is opened again for each one.
            Player.Click(Scenes.Find<UGUITargetPortrait>()!.menuPopupButton);
            Screenshot("target-menu");
            Player.Click(entry);
            AwaitAnswer();
        }

        Assert.Equal(["Maren", "Ilsevet", "Brannoch"], Guild.Members.Select(member => member.name));
        Assert.Equal(Hero.Oid, Group.leaderOid!.ToLong());
    }
}
