/*
 * Takes the friends window, the block list, friend invitations and the report form through whole
 * visits. Players are reached in three ways: by a typed name, as the current target, or through
 * the target's menu. The checks compare the rows on screen with the client's ZuvanSocial and with
 * the replies the server received. Restarts and changes of scene come in between, to show what
 * lasts.
 */
namespace Vorlesk.Journeys;

public sealed class FriendsJourney : SocialJourney
{
    const string Window = "Friends window", Report = "Report window";

    static readonly string rook = MarkupCheck.Baited("Rook");

    static ZuvanSocial Social => ZuvanSocial.Instance!;

    static UGUISocialPanel Panel => Scenes.Find<UGUISocialPanel>()!;

    /// <summary>
    /// Gives each row's full text, the name followed by Online or Offline, so one comparison covers
    /// order, names and status.
    /// </summary>
    List<string> Friends => [.. Panel.friendList.Select(row => Player.TextOf(row))];

    List<string> Responses => [.. Received.Extensions("social.INVITE_RESPONSE").Select(sent => sent.String("response"))];

    [Fact]
    public void FriendsAreAddedInvitedAndRemoved()
    {
        EnterAmongPlayers();
        UseSmallestScreen();
        Player.Press(Key.Return);
        Player.Press(Key.LeftAlt, Key.M);
        Player.Press(Key.LeftAlt, Key.G);
        // Return has put the focus in the chat field, so the two shortcuts must not open windows.
        // After the next Return the same keys do.
        Assert.False(ZuvanSettings.Required.isWindowOpened());
        Player.Press(Key.Return);

        Player.Press(Key.LeftAlt, Key.M);
        Screenshot("empty");
        Choose($"{Window} > Add friend");
        Screenshot("name");
        Answer("Nobody");
        Player.WaitFor("There is no player of that name.");
        Choose($"{Window} > Add friend");
        // Typed in small letters and listed as "Osric", so the name is found whatever its case.
        Answer("osric");
        ClientAPI.SetTarget(Person("Tashka").Oid);
        // No name is typed this time: with Tashka as the target, the button adds her directly.
        Choose($"{Window} > Add friend");
        UseTargetMenu("Morwick", "Add friend");
        Assert.Equal(["Osric Offline", "Tashka Online", "Morwick Online"], Friends);

        Player.Click($"{Window} > Tashka");
        // The entry appears only once the player has a guild, which is why one is founded before
        // the menu is opened again.
        Assert.False(Player.Sees("Member menu > Invite to guild"));
        ZuvanGuild.Instance!.CreateGuild("Owls");
        Choose("Member menu > Invite to group", $"{Window} > Tashka");
        Screenshot("menu");
        Choose("Member menu > Invite to guild");
        Assert.Equal(("Tashka", "Tashka"), (ZuvanGroup.Instance!.members[0].name, ZuvanGuild.Instance.Members[1].name));

        Choose($"{Window} > Osric", "Member menu > Remove", $"{Window} > Tashka", "Invite to private instance");
        AwaitScene(WorldScene.Hollow.Name);
        StepUntil(() => LoadingScreen.sceneReady);
        AwaitNode(Person("Tashka"));
        // Gives Tashka time to catch up with the player before the distance is measured.
        StepSeconds(4);
        Screenshot("together");
        Assert.True(Person("Tashka").IsWithin(3, Hero));
        Choose("Leave button");
        AnswerYes();
        AwaitScene(WorldScene.Valley.Name);
        AwaitNode(Person("Tashka"));
        StepSeconds(2);
        Screenshot("back");
        Restart();
        EnterAmongPlayers();
        // Osric was removed before the restart and must not return; the other two come back in the
        // order they were added.
        Assert.Equal(["Tashka", "Morwick"], Social.Friends.Select(friend => friend.name));
    }

    [Fact]
    public void ABlockedPlayerIsNotHeardUntilUnblocked()
    {
        Enter();
        Meet(rook, "Elf_Male_Warrior", east: -3);
        foreach (string entry in new[] { "Invite to group", "Inspect", "Add friend" })
            UseTargetMenu(rook, entry);
        Assert.True(Player.Sees($"Member frame > {rook}") && Player.Sees($"Inspect window > {rook.ToUpperInvariant()}"));
        Player.Click("Inspect window > Close");
        ClientAPI.ClearTarget();
        Choose("More button", "Friends button", $"{Window} > {rook}", "Block list");
        // Clicking the friend opened the member menu, and going over to the block list has to
        // close it.
        Assert.False(Player.Sees("Member menu"));
        Choose("Block player");
        Answer("Brannoch");
        Hear("buy gold");
        Assert.DoesNotContain(Shown, line => line.Contains("buy gold"));

        // Announces one blocked player but leaves out the entry. The client logs an error and
        // keeps both lists as they were, although the message also says that there are no friends.
        Push("zv.friedList", new() { ["friendsCount"] = 0, ["blockCount"] = 1 });
        Logged.ExpectError("blockOID0");
        Assert.True(Social.IsFriend(rook, out _) && Social.IsBlocked("Brannoch", out _));
        // The lookup of a blocked name is exact, capitals included.
        Assert.False(Social.IsBlocked("brannoch", out _));

        Player.Click($"{Window} > Brannoch");
        Assert.Equal("Brannoch Remove", Player.TextOf("Member menu"));
        Choose("Member menu > Remove");
        Hear("sorry");
        Assert.Contains("sorry", Shown[^1]);

        UseTargetMenu(rook, "Block");
        Assert.Equal(rook, Player.TextOf(Assert.Single(Panel.blockList)));
    }

    [Fact]
    public void InvitationsRunOutAreWithdrawnAndAreAccepted()
    {
        Enter();
        Send("/lffriend");
        Player.WaitFor("Brannoch has invited you to be a friend");
        StepSeconds(31);
        Assert.Equal(["decline"], Responses);

        Send("/lffriend");
        Send("/lffriend");
        // The second command leaves no question open. This pair sends no reply either, as the
        // count of declines below shows.
        Assert.False(Question.showing);

        Send("/lffriend");
        Send("/lfguild");
        // One decline is from the invitation that ran out and one from the friend invitation that
        // the guild's replaced.
        Assert.Equal(["decline", "decline"], Responses);
        Push("social.CANCEL_FRIENDS", []);
        Push("zv.GROUP_CANCEL_INVITE_REQUEST", []);
        // Withdrawing a friend or group invitation must not close the question of another kind
        // that is now up.
        Assert.True(Player.Sees("join their Guild"));

        Send("/lffriend");
        AnswerYes();
        Assert.Equal(["decline", "decline", "accept"], Responses);
        Assert.Equal("Brannoch", Assert.Single(Social.Friends).name);

        // The same command has another effect once the two are friends: Brannoch now invites the
        // player to a private instance.
        Send("/lffriend");
        Player.WaitFor("Brannoch has invited you to join Private Instance");
        AnswerYes();
        AwaitScene(WorldScene.Hollow.Name);
        AwaitNode(Brannoch);
    }

    /// <summary>
    /// Each step fills in one thing more and names the complaint expected next. "Ali" has just the
    /// 3 characters needed and "Sells gold." just the 11, so both limits are met exactly.
    /// </summary>
    [Fact]
    public void AReportIsCheckedStepByStepAndSaysThatItWasNotSent()
    {
        Enter();
        Player.Press(Key.LeftAlt, Key.M);
        Player.Click($"{Window} > Report a player");
        ReportPlayer form = ReportPlayer.Instance!;
        (Action Enter, string Shows)[] steps =
        [
            (() => Player.Fill(form.playerName, "Al"), "at least 3 characters"),
            (() => Player.Fill(form.playerName, "Ali"), "at least 11 characters"),
            (() => Player.Fill(form.additionalDetails, "Sells gold."), "Confirm that the report is true."),
            (() => Player.Click(form.confirmToggle), "Nothing was sent"),
        ];
        foreach ((Action enter, string shows) in steps)
        {
            enter();
            // The message may appear only after the click on Report, not while the form is being
            // filled in.
            Assert.False(Player.Sees(shows));
            Player.Click($"{Report} > Report");
            Assert.True(Player.Sees(shows));
        }

        Screenshot("report-confirmed");
        Player.Click($"{Report} > OK");
        UseTargetMenu("Brannoch", "Report");
        // Opened from the target's menu, the form has the name filled in and locked, and the
        // earlier error is gone.
        Assert.Equal(("Brannoch", false, false), (form.playerName.Text, form.playerName.Interactable, form.errorConfirm.Active));
        Screenshot("report");
    }
}
